/*
 * Runs the settings dialog: switches for sound, music and notifications, links to support, store,
 * fan page and policies, and the account's log-in and log-out. ArrangeLinks hides the links that
 * are not available, closes the gaps and passes the saved height to Shorten. The log-in and
 * log-out buttons share one place, and OnAccountBindingStatusChanged picks between them at the
 * start and on each EventBindStatusChanged. LogOut ends in a request to restart the game.
 */
using System.Globalization;
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>All settings, the player's id, and the ways to the people behind the game.</summary>
[Popup(DialogId.SETTING_DIALOG, "SettingDialog")]
public sealed class SettingDialog(string address) : BaseDialog(address)
{
    /// <summary>
    /// A prefix for the paths of children, hence the slash at the end; BindSwitches trims it to get
    /// the node itself.
    /// </summary>
    const string Content = "ScrollView/Viewport/Content/";
    const float CopiedTime = 1;

    // The server must hear of a log-out before the game starts again, but the player won't wait for a silent connection.
    const float LongestLogOut = 2;

    static bool IsLoggedIn => PTS.FaceBook?.IsLoginIn() == true;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        ShrinkOnNarrowScreen();
        Get<ScrollView>("ScrollView").Enabled = false;
        SetActive("ScrollView/Scrollbar Vertical", false);
        BindSwitches();
        BindButtons();
        ArrangeLinks();
        Get<Label>(Content + "TextId").Text = $"ID: {PlayerId}";
        Get<Label>("TextVersion").Text = $"Version:{PackageSetting.packageVersion} ({GlobalSetting.bundleVersion})";
    }

    public override void OnViewReady() => SubscribeEvent<EventBindStatusChanged>(_ => OnAccountBindingStatusChanged());

    /// <summary>
    /// Label and copy button both read this, so the player pastes just what he sees. The invariant
    /// culture keeps the device's language out of the digits.
    /// </summary>
    static string PlayerId => Client.Player.id.ToString(CultureInfo.InvariantCulture);

    void BindSwitches()
    {
        var content = Get(Content.TrimEnd('/'));
        // The switches need no field: the click handlers they set on the buttons keep them alive.
        _ = new SoundSwitches(content, "Setting");
        _ = new SettingSwitch(content, "Jackpot", static () => Client.Player.jackpotNotificationEnabled, static enabled =>
        {
            Client.Player.SetJackpotNotificationEnabled(enabled);
            EventBus.Dispatch(new EventJackpotNotificationEnabled(enabled));
        }, "SettingJackpotNotification");
        _ = new SettingSwitch(content, "Notification", static () => Client.Player.systemNotificationEnabled,
            static enabled => Client.Player.SetSystemNotificationEnabled(enabled), "SettingSystemNotification");
    }

    void BindButtons()
    {
        BindClick(Content + "CopyBtn", "SettingCopyUid", OnClickCopyUserId);
        BindClick(Content + "VisitBtn", "SettingFanPage", OnFanPageClicked);
        BindClick(Content + "RateBtn", "SettingRateUs", OnRateUsClicked);
        BindClick(Content + "SupportBtn", "SettingContactUs", OnSupportClicked);
        BindClick(Content + "FbBtn", "SettingFaceBookConnected", OnFaceBookConnectedClicked);
        BindClick(Content + "LogOutBtn", "SettingFaceBookLogout", OnFaceBookLogoutClicked);
        BindClick("PrivacyBtn", "OpenPrivacyPolicy", OnPrivacyClicked);
        BindClick("TermBtn", "OpenTermOfService", OnTermClicked);
    }

    static void OnClickCopyUserId()
    {
        Launch.Stage.Screen.Window?.CopyText(PlayerId);
        MiscUtil.ShowSystemTextTips("Your UID has been copied.", CopiedTime);
    }

    static void OnFanPageClicked() => MiscUtil.OpenUrl(GlobalSetting.fanPageUrl);
    static void OnRateUsClicked() => Launch.Stage.Screen.Window?.OpenAddress(GlobalSetting.storeUrl);
    static void OnSupportClicked() => PTS.Get<HelpShiftSupport>()?.ShowContactUs();
    static void OnFaceBookConnectedClicked() => EventBus.Dispatch(new EventBindingFaceBook());
    /// <summary>
    /// The button only asks; LogOut is handed to the common dialog as an action.
    /// </summary>
    static void OnFaceBookLogoutClicked() => MiscUtil.ShowCommonDialog(LogOut, null, "UI_FB_LOGOUT_WARNING");
    static void OnPrivacyClicked() => MiscUtil.OpenUrl(GlobalSetting.GetPolicyVersionUrl());
    static void OnTermClicked() => MiscUtil.OpenUrl(GlobalSetting.GetServicePageUrl());

    /// <summary>What leads nowhere in this build is left out; the others move up, and the dialog gets shorter.</summary>
    void ArrangeLinks()
    {
        (string[] Buttons, bool Offered)[] links =
        [
            (["SupportBtn"], PTS.Get<HelpShiftSupport>()?.IsAvailable == true),
            (["RateBtn"], GlobalSetting.storeUrl.Length > 0),
            (["VisitBtn"], GlobalSetting.fanPageUrl.Length > 0),
            (["FbBtn", "LogOutBtn"], PTS.FaceBook?.IsAvailable == true),
        ];
        // All places are read before the loop, which overwrites the positions. Each link's place
        // is that of its first button, so "LogOutBtn" is moved to the place of "FbBtn".
        var places = Array.ConvertAll(links, link => Get(Content + link.Buttons[0]).Position);
        int shown = 0;
        foreach (var (buttons, offered) in links)
        {
            foreach (string button in buttons)
            {
                Get(Content + button).Active = offered;
                // A link that is not offered also gets this place, but it is hidden and the next
                // one offered takes the same place. Without "RateBtn", support stands at place 0,
                // the fan page at 1 and the account at 2. shown never runs ahead of the loop, so
                // the index stays in range.
                Get(Content + button).Position = places[shown];
            }
            if (offered)
                shown++;
        }
        // Must follow the loop, which has switched on both account buttons; this leaves one of
        // them.
        OnAccountBindingStatusChanged();
        // Links stand two to a row, and whole-number division counts only empty rows: one missing
        // link saves nothing, two or three save one row, four save two. The height of a row is the
        // distance from place 0 to place 2, the one right below it.
        Shorten((links.Length - shown) / 2 * (places[0].Y - places[2].Y));
    }

    void Shorten(float height)
    {
        if (transform.Find("Panel")?.Layout is not { } panel)
            return;
        panel.Height -= height;
        // These stand outside the scrolled content, so they have to follow the panel's lower edge
        // by themselves.
        foreach (string name in (string[])["TextVersion", "PrivacyBtn", "TermBtn"])
            Get(name).Position += new Vector3(0, height, 0);
        // Going down by half of the saved height shares the change between top and bottom, instead
        // of leaving it all at the foot.
        transform.Position -= new Vector3(0, height / 2, 0);
    }

    void OnAccountBindingStatusChanged()
    {
        // Without an available log-in both buttons stay hidden, as ArrangeLinks left them.
        if (PTS.FaceBook?.IsAvailable != true)
            return;
        Get(Content + "FbBtn").Active = !IsLoggedIn;
        Get(Content + "LogOutBtn").Active = IsLoggedIn;
    }

    static void LogOut()
    {
        // At once: it must also hold when the connection breaks, or the program ends, before the game starts again.
        PTS.FaceBook?.LogOut();
        // Both the server's answer and the timer call Leave. The first to come sets this, and the
        // later one returns, so the restart is requested only once.
        bool gone = false;
        new ProtocolManualLogOut().Send(_ => Leave());
        Launch.Stage.Tweens.Call(null, LongestLogOut, Leave);

        void Leave()
        {
            if (gone)
                return;
            gone = true;
            Log.LogStateEvent("SettingFbLogOut");
            EventBus.Dispatch(new EventRequestGameRestart(false));
        }
    }

    public override void OnCloseClicked()
    {
        base.OnCloseClicked();
        Log.LogUiClickEvent("SettingClose");
    }
}
