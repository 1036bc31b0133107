namespace Hotfix;

/// <summary>What the "type" of a feature's update can say: the feature's type times 100, and a running number.</summary>
public static class FeatureResultType
{
    public const int LEVEL_EXP = 101;
    public const int VIP_VIP_POINTS = 201;
    public const int SLOTS_BET_LIST = 301;
    public const int FREE_BONUS_MULTIPLIER = 401;
    public const int FREE_BONUS_BASE_INFO = 402;
    public const int SHOP_PIGGY_BANK = 501;
    public const int SHOP_SHOP_INFO = 502;
    public const int CLAIM_DISCOUNT = 503;
    public const int CLAIM_SALE = 504;
    public const int INBOX_COUPON_UPDATE = 601;
    public const int MISSION_TASK_UPDATE = 701;
    public const int GUIDE_TASK_UPDATE = 801;
    public const int BILLBOARD_BONUS_UPDATE = 1001;
    public const int QUEST_NODE_UPDATE = 1101;
    public const int QUEST_MODE_REWARDS = 1102;
}
