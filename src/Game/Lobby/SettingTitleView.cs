/*
 * Opens and closes the small settings menu under the title bar and shows marks for mail and
 * support messages. A press on the settings button unfolds the panel and gives it the focus;
 * losing that focus, or the close button, folds it again. Every way of closing ends in
 * HideSettingPanel, which also brings the settings button back. The tween on settingPanel doubles
 * as the state: while it plays, IsFolding turns further presses on the settings button away.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The title bar's settings button, with its marks and the menu that folds out below it.</summary>
public sealed class SettingTitleView(Node node) : UIView(node)
{
    const float FoldTime = .25f;
    const float FocusTime = .1f;
    const float FlashTime = 2;

    Button settingBtn = null!;
    Button closeBtn = null!;
    Node settingPanel = null!;
    SoundSwitches switches = null!;

    /// <summary>
    /// True while the panel unfolds as well as while it folds, since both tweens run on the same
    /// node.
    /// </summary>
    bool IsFolding => Launch.Stage.Tweens.IsPlaying(settingPanel);

    static HelpShiftSupport? HelpDesk => PTS.Get<HelpShiftSupport>();

    public override void BindingViewVariable()
    {
        settingBtn = BindClick("SettingBtn", OnSettingClick);
        closeBtn = BindClick("CloseBtn", "TitleSettingClose", () =>
        {
            // Here the buttons change at once; when the focus is lost they wait until the panel is
            // hidden.
            ShowButton(open: false);
            Fold();
        });
        settingPanel = Get("MainMenuSetting");
        switches = new SoundSwitches(Get("MainMenuSetting/Node"), "TitleSetting");
        BindEntry("InboxBtn", "TitleSettingInbox", OnInboxClick);
        BindEntry("SettingBtn", "TitleSettingSettingDialog", OnPanelSettingButtonClick);
        BindEntry("GameInfoBtn", "TitleSettingGameRules", OnGameInfoClicked);
        // Support is looked up once, at binding. The entry leaves the menu open, unlike the
        // others.
        if (HelpDesk is { IsAvailable: true } helpDesk)
            BindEntry("ContactBtn", "TitleSettingContactUs", helpDesk.ShowContactUs, closesMenu: false);
        else
            LeaveOutContact();
        settingPanel.GetOrAdd<SelectEventCustomHandler>().BindingDeselectedAction(OnFocusLost);
        // Sets the closed state to start from. It needs both buttons and the panel, so it comes
        // after they are bound.
        HideSettingPanel();
        if (transform.Get<Canvas>() is { } canvas && Client.ViewCtrl.InLobbyView())
            canvas.SortsItself = false;
    }

    static void OnInboxClick() => DialogManager.ShowDialog<InboxDialog>("InboxMain");

    static void OnPanelSettingButtonClick() =>
        DialogManager.ShowDialog<SettingDialog>(Client.ViewCtrl.IsPortrait ? "SettingDialogV" : "SettingDialog");

    static void OnGameInfoClicked() => EventBus.Dispatch(new EventShowGameInfo());

    /// <summary>Menus differ in what they offer.</summary>
    void BindEntry(string name, string uiName, Action open, bool closesMenu = true)
    {
        string path = $"MainMenuSetting/Node/{name}";
        if (transform.Find(path) == null)
            return;
        BindClick(path, uiName, () =>
        {
            // The menu goes at once, without folding, before the entry opens what it leads to.
            if (closesMenu)
                HideSettingPanel();
            open();
        });
    }

    /// <summary>Contact is the last row, so the menu gets shorter by it.</summary>
    void LeaveOutContact()
    {
        if (settingPanel.Find("Node/ContactBtn") is not { } contact)
            return;
        contact.Active = false;
        settingPanel.Layout!.Height -= contact.Layout!.Height;
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventInboxUpdate>(_ => UpdateInboxStatus());
        SubscribeEvent<EventContactUsHasNewMessage>(_ => UpdateInboxStatus());
        SubscribeEvent<EventPrizeMailUpdate>(_ => Flash("NewPrize"));
        SubscribeEvent<EventMailUpdate>(_ => Flash("NewMail"));
        UpdateInboxStatus();
    }

    void Flash(string mark)
    {
        SetShown(mark, true);
        SoundManager.Instance?.PlaySfx("Inbox_Arrive");
        DelayCall(FlashTime, () => SetShown(mark, false));
    }

    /// <summary>In the lobby the bar at the foot has the number, and here a dot is enough.</summary>
    void UpdateInboxStatus()
    {
        int coupons = Client.Inbox?.GetInboxList().Count ?? 0;
        bool news = HelpDesk?.HasNewMessage() == true;
        bool inLobby = Client.ViewCtrl.InLobbyView();
        string count = FeatureInbox.CountText(coupons);
        // With three coupons the lobby shows the dot and a machine shows the number instead. With
        // no coupons the dot stands for a new support message, in either place.
        SetShown("red", coupons > 0 ? inLobby : news);
        SetShown("num", coupons > 0 && !inLobby, count);
        SetShown("MainMenuSetting/Node/InboxNum", coupons > 0, count);
        SetShown("MainMenuSetting/Node/ContactNotice", news);
    }

    void SetShown(string path, bool shown, string? text = null)
    {
        // Layouts differ in their marks, so a missing one is passed over.
        if (transform.Find(path) is not { } mark)
            return;
        mark.Active = shown;
        // A null text leaves the label alone, which suits marks that are only a dot.
        if (text != null && mark.GetBelow<Label>(hidden: true) is { } label)
            label.Text = text;
    }

    void OnSettingClick()
    {
        if (IsFolding)
            return;
        Log.LogUiClickEvent("TitleSetting");
        ShowButton(open: true);
        // The settings dialog changes the same sound and music values, so the switches read them
        // again before they are seen.
        switches.Refresh();
        settingPanel.Active = true;
        // Starts flat, so that the tween unfolds the panel from no height; OutBack goes a little
        // past full size and settles.
        settingPanel.Scale = new Vector3(1, 0, 1);
        settingPanel.TweenScaleY(1, FoldTime).Along(Curves.OutBack);
        // The menu learns of a press elsewhere only by losing the focus, so it must have it first.
        Launch.Stage.Pointer.Select(settingPanel);
        SoundManager.PlaySlotClickSound();
    }

    /// <summary>A press inside the menu takes the focus from it for a moment, one elsewhere for good.</summary>
    void OnFocusLost() => DelayCall(FocusTime, () =>
    {
        // An entry may have hidden the menu during the delay.
        if (!settingPanel.Active)
            return;
        // The focus went to something inside the menu, such as a switch. The panel takes it back,
        // so that the next press elsewhere is noticed too.
        if (Launch.Stage.Pointer.Selected?.IsBelow(settingPanel) == true)
            Launch.Stage.Pointer.Select(settingPanel);
        else
            Fold();
    });

    /// <summary>A slow press on the close button takes the focus first, so the button stays until the menu is gone.</summary>
    void Fold()
    {
        // The panel may still be unfolding, and two tweens would fight over its scale.
        Launch.Stage.Tweens.Stop(settingPanel);
        settingPanel.TweenScaleY(0, FoldTime).Along(Curves.InBack).OnEnd(HideSettingPanel);
    }

    void HideSettingPanel()
    {
        // An entry can call this in the middle of a tween. Left running, it would keep IsFolding
        // true and block the settings button.
        Launch.Stage.Tweens.Stop(settingPanel);
        ShowButton(open: false);
        settingPanel.Active = false;
    }

    void ShowButton(bool open)
    {
        // One of the two buttons is shown at any time, never both.
        settingBtn.Node.Active = !open;
        closeBtn.Node.Active = open;
    }
}
