namespace Hotfix;

public class LobbyView(string address) : SceneView(address)
{
    // What the lobby's arrival sets off comes once the scene switch is over.
    const float EntryDelay = .02f;

    public override void BindingViewVariable() =>
        Client.ViewCtrl.RegisterCommonTitleView(AddChildView(new CommonTitleView(Get("MainMenuTop"))));

    public override void OnViewReady()
    {
        SoundManager.Instance?.PlayBgMusic("Lobby_Bgm");
        Log.LogStateEvent("EnterLobbyView", null, StepId.ID_ENTER_LOBBY);
        DelayCall(EntryDelay, () =>
        {
            var entry = new EventEnterLobbyScene(SceneDirector.LastSceneType);
            EventBus.Dispatch(entry, null);
            EventBus.Dispatch(entry);
        });
    }

    public override void Destroy()
    {
        base.Destroy();
        SoundManager.Instance?.StopBgMusic();
    }
}
