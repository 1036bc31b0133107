namespace Hotfix;

/// <summary>A dialog's class and its templates for landscape and, where it has one, for portrait.</summary>
public sealed record DialogInfo(int id, Type type, string address, string? portraitAddress, bool allowMultiInstance);

/// <summary>What a dialog id stands for.</summary>
public static class DialogInfoFactory
{
    static readonly Dictionary<int, DialogInfo> infos = new DialogInfo[]
    {
        new(DialogId.LEVEL_UP, typeof(LevelUpDialog), "LevelUpDialog", "LevelUpDialogV", false),
        new(DialogId.COMMON_DIALOG, typeof(CommonDialog), "CommonDialog", null, true),
        new(DialogId.VIP_LEVEL_UP, typeof(VipLevelUpDialog), "VipLevelUp", "VipLevelUpV", false),
        new(DialogId.VIP_DETAIL_INFO, typeof(VipDetailDialog), "Vip_Detail", null, false),
        new(DialogId.NOTICE_COIN_ADDITION, typeof(LevelUpCoinAdditionNoticeDialog), "LevelUpPopup", "LevelUpPopupV", false),
        new(DialogId.SETTING_DIALOG, typeof(SettingDialog), "SettingDialog", null, false),
    }.ToDictionary(info => info.id);

    public static DialogInfo? GetInfo(int id) => infos.GetValueOrDefault(id);
}
