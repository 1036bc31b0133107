namespace Hotfix;

/// <summary>Asks the player to accept the current terms, and shows them on request.</summary>
public sealed class PolicyNoticeDialog(string address) : BaseDialog(address)
{
    public Action? agreeAction { get; set; }
    public Action? disAgreeAction { get; set; }

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindClick("AgreeBtn", OnAgreeButtonClicked);
        BindClick("DisagreeBtn", OnDisAgreeButtonClicked);
        BindClick("PrivacyBtn", "OpenPrivacyPolicy", static () => MiscUtil.OpenUrl(GlobalSetting.GetPolicyVersionUrl()));
        BindClick("TremBtn", "OpenTermOfService", static () => MiscUtil.OpenUrl(GlobalSetting.GetServicePageUrl()));
    }

    public override void Show()
    {
        base.Show();
        Log.LogStateEvent("ShowPolicy", null, StepId.ID_SHOW_POLICY);
    }

    void OnAgreeButtonClicked()
    {
        agreeAction?.Invoke();
        Log.LogUiClickEvent("AcceptPolicy", null, StepId.ID_ACCEPT_POLICY);
        OnCloseClicked();
    }

    void OnDisAgreeButtonClicked()
    {
        disAgreeAction?.Invoke();
        Log.LogUiClickEvent("RejectPolicy", null, StepId.ID_REJECT_POLICY);
        OnCloseClicked();
    }
}
