namespace Hotfix;

/// <summary>What a dialog id stands for. The class is found by its name, so that no feature has to be known here.</summary>
public sealed record DialogInfo(int id, string? typeName, string address, string? portraitAddress, bool allowMultiInstance)
{
    public Type? type { get; } = typeName == null ? null : typeof(DialogInfo).Assembly.GetType($"{nameof(Hotfix)}.{typeName}");
}

public static class DialogInfoFactory
{
    static readonly Dictionary<int, DialogInfo> infos = new DialogInfo[]
    {
        new(DialogId.DIALOG_POOL, null, "", null, true),
        new(DialogId.FENCE, null, "", null, true),
        new(DialogId.LEVEL_UP, "LevelUpDialog", "LevelUpDialog", "LevelUpDialogV", false),
        new(DialogId.COMMON_DIALOG, nameof(CommonDialog), "CommonDialog", null, true),
        new(DialogId.VIP_LEVEL_UP, "VipLevelUpDialog", "VipLevelUp", "VipLevelUpV", false),
        new(DialogId.VIP_DETAIL_INFO, "VipDetailDialog", "Vip_Detail", null, false),
        new(DialogId.NOTICE_COIN_ADDITION, "LevelUpCoinAdditionNoticeDialog", "LevelUpPopup", "LevelUpPopupV", false),
        new(DialogId.SETTING_DIALOG, "SettingDialog", "SettingDialog", null, false),
        new(DialogId.IAP_MAIN_STORE, "MainShopDialog", "ShopView_h", "ShopView_v", false),
        new(DialogId.IAP_PIGGY, "PiggyForcePopupDialog", "PiggyPopup", "PiggyPopupV", false),
        new(DialogId.ONE_TIME_OFFER, "OneTimeOfferDialog", "OnetimeOfferView", "OnetimeOfferView_v", false),
        new(DialogId.SPECIAL_OFFER, "SpecialOfferDialog", "SpecialOfferView", "SpecialOfferView_v", false),
        new(DialogId.MISSION_MAIN, "DailyMissionDialog", "DailyMissionDialog", null, false),
        new(DialogId.HotDay, "HotDayDialog", "HotDayDialog", null, false),
    }.ToDictionary(info => info.id);

    public static DialogInfo? GetInfo(int id) => infos.GetValueOrDefault(id);
}
