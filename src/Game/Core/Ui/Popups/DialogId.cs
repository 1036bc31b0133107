namespace Hotfix;

public static class DialogId
{
    /// <summary>An action that waits for its turn among the dialogs.</summary>
    public const int FENCE = -2;

    /// <summary>One dialog out of a server pool, picked when its turn comes.</summary>
    public const int DIALOG_POOL = -1;

    public const int EMPTY = 0;
    public const int COMMON_DIALOG = 1;
    public const int SETTING_DIALOG = 2;
    public const int LEVEL_UP = 1000;
    public const int REACH_LEVEL_INCENTIVE = 1001;
    public const int NOTICE_COIN_ADDITION = 1002;
    public const int NOTICE_COIN_ADDITION_ADDED = 1003;
    public const int NOTICE_UNLOCK_SLOTS = 1004;
    public const int VIP_LEVEL_UP = 2000;
    public const int VIP_DETAIL_INFO = 2001;
    public const int IAP_MAIN_STORE = 5000;
    public const int ONE_TIME_OFFER = 5010;
    public const int SPECIAL_OFFER = 5020;
    public const int IAP_PIGGY = 5030;
    public const int INBOX = 6000;
    public const int MISSION_MAIN = 7000;
    public const int HotDay = 9500;
}
