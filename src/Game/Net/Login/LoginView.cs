namespace Hotfix;

/// <summary>Offers the ways to log in; the login itself follows the events.</summary>
public sealed class LoginView(string address) : SceneView(address)
{
    public override void BindingViewVariable()
    {
        BindClick("guestBtn", "GuestLogin", static () => EventBus.Dispatch(new EventGuestLogin()));
        BindClick("facebookBtn", "FaceBookLogin", static () => EventBus.Dispatch(new EventFbLogin()));
        if (PTS.FaceBook?.IsAvailable != true)
            OfferGuestsOnly();
        BindContactUs();
    }

    /// <summary>Without a social network there is one way in, and it stands in the middle.</summary>
    void OfferGuestsOnly()
    {
        Get("facebookBtn").Active = false;
        var guest = Get("guestBtn");
        guest.Position = guest.Position with { X = 0 };
    }

    public override void OnViewReady()
    {
        EventBus.Dispatch(new EventEnterLoginScene());
        Log.LogStateEvent("EnterLoginScene", null, StepId.ID_ENTER_LOGIN);
    }
}
