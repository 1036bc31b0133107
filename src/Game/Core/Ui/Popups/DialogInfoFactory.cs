namespace Hotfix;

public sealed record DialogInfo(int id, Type? type, string address, string? portraitAddress, bool allowMultiInstance);

/// <summary>What a dialog id stands for. Classes are found by name, so that no feature has to be known here.</summary>
public static class DialogInfoFactory
{
    static readonly Dictionary<int, DialogInfo> infos = new DialogInfo[]
    {
        new(DialogId.DIALOG_POOL, null, "", null, true),
        new(DialogId.FENCE, null, "", null, true),
        new(DialogId.LEVEL_UP, Find("LevelUpDialog"), "LevelUpDialog", "LevelUpDialogV", false),
        new(DialogId.COMMON_DIALOG, typeof(CommonDialog), "CommonDialog", null, true),
        new(DialogId.VIP_LEVEL_UP, Find("VipLevelUpDialog"), "VipLevelUp", "VipLevelUpV", false),
        new(DialogId.VIP_DETAIL_INFO, Find("VipDetailDialog"), "Vip_Detail", null, false),
        new(DialogId.NOTICE_COIN_ADDITION, Find("LevelUpCoinAdditionNoticeDialog"), "LevelUpPopup", "LevelUpPopupV", false),
        new(DialogId.SETTING_DIALOG, Find("SettingDialog"), "SettingDialog", null, false),
        new(DialogId.IAP_MAIN_STORE, Find("MainShopDialog"), "ShopView_h", "ShopView_v", false),
        new(DialogId.IAP_PIGGY, Find("PiggyForcePopupDialog"), "PiggyPopup", "PiggyPopupV", false),
        new(DialogId.ONE_TIME_OFFER, Find("OneTimeOfferDialog"), "OnetimeOfferView", "OnetimeOfferView_v", false),
        new(DialogId.SPECIAL_OFFER, Find("SpecialOfferDialog"), "SpecialOfferView", "SpecialOfferView_v", false),
        new(DialogId.MISSION_MAIN, Find("DailyMissionDialog"), "DailyMissionDialog", null, false),
        new(DialogId.HotDay, Find("HotDayDialog"), "HotDayDialog", null, false),
    }.ToDictionary(info => info.id);

    static Type? Find(string name) => typeof(DialogInfo).Assembly.GetType($"{nameof(Hotfix)}.{name}");

    public static DialogInfo? GetInfo(int id) => infos.GetValueOrDefault(id);
}
