/*
 * Two dialogs that ask the player to bind an e-mail address or a social account, each with its own
 * layout for portrait. The e-mail dialog checks the shape of the input, locks itself while
 * Client.Inbox sends it, and then either pays out and closes or unlocks for another try. The
 * account dialog only closes and dispatches the event that asks for the binding. Both send an end
 * event on closing and on a failed load, because RateAndBindLogic holds its event chain until one
 * arrives.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Offers coins for the player's e-mail address.</summary>
public sealed partial class RemindBindEmailDialog(string address) : BaseDialog(address)
{
    const float WarningTime = 2;
    const float WarningFadeTime = .1f;

    TextInput inputTxt = null!;
    Button submitButton = null!;
    Label warningTip = null!;

    public static void Open() => DialogManager.ShowDialog<RemindBindEmailDialog>(GetEmailDialogAddress());

    static string GetEmailDialogAddress() => Client.ViewCtrl.IsPortrait ? "RemindBindEmailDialog_v" : "RemindBindEmailDialog";

    /// <summary>Catches slips of the hand only; the server decides.</summary>
    public static bool CheckEmail(string emailAddress) => EmailShape().IsMatch(emailAddress);

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        inputTxt = Get<TextInput>("InputField");
        inputTxt.Submitted = _ => OnSubmitClicked();
        submitButton = BindClick("SubmitBtn", OnSubmitClicked);
        warningTip = Get<Label>("WarningTip");
    }

    public override void OnViewReady()
    {
        // Text, coin and sum each move left by half the sum's width, so a sum 80 wide shifts them
        // by 40. The shift is relative: running it twice would move them twice.
        var sum = Get<Label>("SubmitBtn/CheckBtn_JinbiTxt");
        sum.Text = Client.Inbox.bindEmailChips.GetAbbreviationFormat();
        // The template has the line in the middle as it is without the sum.
        foreach (string part in (string[])["Text", "Coin", "CheckBtn_JinbiTxt"])
            Get($"SubmitBtn/{part}").Position -= new Vector3(sum.PreferredSize.X / 2, 0, 0);
    }

    void OnSubmitClicked()
    {
        string email = inputTxt.Text.Trim();
        if (CheckEmail(email))
        {
            // Stays locked until the answer, so one address is not sent twice. Only a failure
            // unlocks it.
            SetInteractable(false);
            Client.Inbox.BindEmail(email, BindEmailSuccess, BindEmailFail);
        }
        else
        {
            // A fade left from an earlier wrong input would go on changing the alpha that is set
            // next.
            Launch.Stage.Tweens.Stop(warningTip);
            (warningTip.Node.Active, warningTip.Alpha) = (true, 1);
            warningTip.TweenAlpha(0, WarningFadeTime).After(WarningTime).OnEnd(() => warningTip.Node.Active = false);
        }
        SoundManager.PlaySlotClickSound();
    }

    void SetInteractable(bool interactable)
    {
        // The answer can arrive after the dialog is gone.
        if (!isDestroyed)
            submitButton.Interactable = inputTxt.Enabled = interactable;
    }

    void BindEmailFail() => SetInteractable(true);

    void BindEmailSuccess(FeatureItemSettlement? reward)
    {
        // Comes before the check for a destroyed dialog, so the balance is updated even if the
        // player has closed it meanwhile.
        if (reward is FeatureItemChipsSettlement chips)
            EventBus.Dispatch(new EventBalanceUpdate(chips.delta, "BindInbox", hasAnimation: true, mute: true));
        if (!isDestroyed)
            FlyUtils.Fly(submitButton.Node, OnCloseClicked);
    }

    public override void OnCloseClicked()
    {
        EventBus.Dispatch(new EventBindEmailEnd());
        OnCloseClickedNoSound();
    }

    /// <summary>
    /// A dialog that did not load has no close button to send this.
    /// </summary>
    protected override void OnLoadFailed() => EventBus.Dispatch(new EventBindEmailEnd());

    [GeneratedRegex(@"^[^@\s]+@[^@\s.]+(\.[^@\s.]+)+$")]
    private static partial Regex EmailShape();
}

/// <summary>Suggests connecting a social account.</summary>
public sealed class RemindBindFackbookDialog(string address) : BaseDialog(address)
{
    public static void Open() => DialogManager.ShowDialog<RemindBindFackbookDialog>(GetFacebookDialogAddress());

    static string GetFacebookDialogAddress() => Client.ViewCtrl.IsPortrait ? "RemindBindFackbookDialog_v" : "RemindBindFackbookDialog";

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindClick("ConnectBtn", OnConnectClicked);
    }

    void OnConnectClicked()
    {
        // Closing first lets the waiting chain go on before the binding starts.
        OnCloseClicked();
        EventBus.Dispatch(new EventBindingFaceBook());
    }

    public override void OnCloseClicked()
    {
        EventBus.Dispatch(new EventRateAndBindEnd());
        base.OnCloseClicked();
    }

    protected override void OnLoadFailed() => EventBus.Dispatch(new EventRateAndBindEnd());
}
