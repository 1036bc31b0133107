namespace Hotfix;

/// <summary>Offers the ways to log in; the login itself follows the events.</summary>
public sealed class LoginView(string address) : SceneView(address)
{
    public override void BindingViewVariable()
    {
        BindClick("guestBtn", OnGuestLoginClicked);
        BindClick("facebookBtn", OnFBLoginClicked);
        if (transform.Find("ContactUsBtn") != null)
            BindClick("ContactUsBtn", OnContactUsClicked);
    }

    public override void OnViewReady()
    {
        EventBus.Dispatch(new EventEnterLoginScene());
        Log.LogStateEvent("EnterLoginScene", null, StepId.ID_ENTER_LOGIN);
    }

    static void OnGuestLoginClicked()
    {
        Log.LogUiClickEvent("GuestLogin");
        EventBus.Dispatch(new EventGuestLogin());
        SoundManager.PlaySlotClickSound();
    }

    static void OnFBLoginClicked()
    {
        Log.LogUiClickEvent("FaceBookLogin");
        EventBus.Dispatch(new EventFbLogin());
        SoundManager.PlaySlotClickSound();
    }

    static void OnContactUsClicked()
    {
        Log.LogUiClickEvent("LoadingContactUs", null, StepId.ID_LOADING_CONTACT_US);
        PTS.Get<HelpShiftSupport>()?.ShowContactUs();
        SoundManager.PlaySlotClickSound();
    }
}
