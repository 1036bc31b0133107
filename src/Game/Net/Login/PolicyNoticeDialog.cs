/*
 * Shows the terms with two answers and two links. The opener may bind an action to each answer, as
 * LoginLogic does right after ShowDialog; without one, a button only logs the click and closes the
 * dialog. The links open their pages and leave the dialog waiting for an answer.
 */
namespace Hotfix;

/// <summary>Asks the player to accept the current terms, and shows them on request.</summary>
public sealed class PolicyNoticeDialog(string address) : BaseDialog(address)
{
    Action? agreeAction;
    Action? disAgreeAction;

    /// <summary>
    /// A second call replaces the action and doesn't add to it.
    /// </summary>
    public void BindingAgreeAction(Action inAgreeAction) => agreeAction = inAgreeAction;

    public void BindingDisAgreeAction(Action inDisAgreeAction) => disAgreeAction = inDisAgreeAction;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindClick("AgreeBtn", OnAgreeButtonClicked);
        BindClick("DisagreeBtn", OnDisAgreeButtonClicked);
        BindClick("PrivacyBtn", "OpenPrivacyPolicy", OnPrivacyButtonClicked);
        BindClick("TremBtn", "OpenTermOfService", OnTermOfServiceButtonClicked);
    }

    public override void Show()
    {
        base.Show();
        Log.LogStateEvent("ShowPolicy", null, StepId.ID_SHOW_POLICY);
    }

    static void OnPrivacyButtonClicked() => MiscUtil.OpenUrl(GlobalSetting.GetPolicyVersionUrl());

    static void OnTermOfServiceButtonClicked() => MiscUtil.OpenUrl(GlobalSetting.GetServicePageUrl());

    void OnAgreeButtonClicked()
    {
        agreeAction?.Invoke();
        Log.LogUiClickEvent("AcceptPolicy", null, StepId.ID_ACCEPT_POLICY);
        OnCloseClicked();
    }

    void OnDisAgreeButtonClicked()
    {
        // The action runs before the dialog closes, so LoginLogic has already requested the login
        // view by then.
        disAgreeAction?.Invoke();
        Log.LogUiClickEvent("RejectPolicy", null, StepId.ID_REJECT_POLICY);
        OnCloseClicked();
    }
}
