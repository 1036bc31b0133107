using Parlune.Shell;

namespace Hotfix;

/// <summary>The splash picture, before the game has anything of its own.</summary>
sealed class LaunchSceneSwitchAction(SceneDirector director) : SceneSwitchAction(director, SceneType.TYPE_LAUNCH)
{
    protected override void DoLeaveSceneAction() =>
        Log.LogStateEvent("LoadLoadingView", stepId: StepId.ID_START_LOAD_LOADING);

    protected override void CreateAndRunTargetScene(Action complete) => complete();
}

/// <summary>Fetches what the game needs. Its view stays until the next scene has one.</summary>
sealed class LoadingSceneSwitchAction(SceneDirector director) : SceneSwitchAction(director, SceneType.TYPE_LOADING)
{
    public override bool ShowLoadingScreenView() => false;

    protected override void DoLeaveSceneAction() { }

    protected override void CreateAndRunTargetScene(Action complete) =>
        Client.ViewCtrl.ShowSceneView<LoadingView>("LoadingView", callback: _ => complete());
}

/// <summary>
/// The login, without a view when it goes by itself. Leaving it waits for the player's data.
/// </summary>
sealed class LoginSceneSwitchAction(SceneDirector director) : SceneSwitchAction(director, SceneType.TYPE_LOGIN)
{
    protected override SwitchMask InitializeLeaveMask() => SwitchMask.MASK_SERVER_READY;

    protected override void DoLeaveSceneAction() { }

    protected override void CreateAndRunTargetScene(Action complete)
    {
        if (Client.Get<LoginLogic>()!.NeedShowLoginView())
        {
            Client.ViewCtrl.ShowSceneView<LoginView>("LoginView", callback: _ => complete());
            return;
        }
        complete();
        EventBus.Dispatch(new EventEnterLoginScene());
        Log.LogStateEvent("EnterLoginScene", new() { ["AutoLogin:"] = true }, StepId.ID_ENTER_LOGIN);
    }
}

sealed class LobbySceneSwitchAction(SceneDirector director) : SceneSwitchAction(director, SceneType.TYPE_LOBBY)
{
    // The lobby builds its tiles in its first frames; the cover from a machine stays until then.
    const int FramesToBuild = 3;

    public override string? GetTargetSceneSwitchViewAddress(SceneType fromSceneType) =>
        fromSceneType == SceneType.TYPE_SLOT ? "LoadingView" : null;

    protected override void CreateAndRunTargetScene(Action complete) =>
        Client.ViewCtrl.ShowSceneView<LobbyView>("LobbyView", callback: _ =>
        {
            if (SceneDirector.ActiveSceneType != SceneType.TYPE_SLOT)
            {
                complete();
                return;
            }
            // The machine is gone, and the cover hides the pause.
            Launch.Stage.TrimMemory();
            MiscUtil.DelayFrameCall(complete, FramesToBuild);
        });
}
