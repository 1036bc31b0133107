using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// Leads the player from one scene to the next, one switch at a time: the old scene is left, the new one entered, and
/// each of the two may wait until what it needs is ready.
/// </summary>
public sealed class SceneDirector(Client client) : LogicBase(client)
{
    // A switch that the player can't cancel.
    const float LongestSwitch = 30;

    static bool inSwitching;

    readonly Dictionary<SceneType, SceneSwitchAction> switchActions = [];
    SceneType switchingSceneType;
    string? switchViewAddress;
    Tween? timeOut;

    public static SceneType ActiveSceneType { get; private set; }

    /// <summary>The scene before the active one.</summary>
    public static SceneType LastSceneType { get; private set; }

    /// <summary>The number of the latest switch; what makes a scene ready sends it along.</summary>
    public static int SwitchActionId { get; private set; }

    /// <summary>Where the running switch leads, TYPE_INVALID when none runs.</summary>
    public SceneType GetSwitchSceneType() => switchingSceneType;

    /// <summary>The scene is still there, but the player is on his way to another one.</summary>
    public static bool IsLeaving(SceneType scene) => inSwitching && ActiveSceneType == scene;

    protected override void InitializeLogic()
    {
        inSwitching = false;
        ActiveSceneType = SceneType.TYPE_LAUNCH;
        SwitchActionId = 0;
        Add(new LaunchSceneSwitchAction(this));
        Add(new LoadingSceneSwitchAction(this));
        Add(new LoginSceneSwitchAction(this));
        Add(new LobbySceneSwitchAction(this));
        Add(new SlotSceneSwitchAction(this));
    }

    void Add(SceneSwitchAction action) => switchActions.Add(action.SceneType, action);

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        listeners.Add(EventBus.Subscribe<EventSwitchScene>(OnSwitchScene));
        listeners.Add(EventBus.Subscribe<EventSceneSwitchMask>(OnSceneSwitchMask));
    }

    void OnSwitchScene(EventSwitchScene request) => SwitchToScene(request.sceneType);

    /// <summary>Starts a switch. While one runs, and for what is no scene, the request is dropped.</summary>
    public void SwitchToScene(SceneType target)
    {
        if (inSwitching || !switchActions.TryGetValue(target, out var to))
            return;
        GameDebugLog.Log($"SwitchToScene: {target}");
        Log.LogBenchmark($"SceneSwitchStart:{target}");
        inSwitching = true;
        int number = ++SwitchActionId;
        var from = switchActions[ActiveSceneType];
        from.SwitchActionId = to.SwitchActionId = number;
        switchingSceneType = target;
        switchViewAddress = to.GetTargetSceneSwitchViewAddress(ActiveSceneType);
        if (switchViewAddress != null)
        {
            Client.ViewCtrl.ShowSceneSwitchView(switchViewAddress, to.IsPortraitScene(), view =>
            {
                EventBus.Dispatch(new EventSwitchSceneBegin());
                view.BindingSwitchAction(from, to);
            });
            return;
        }
        if (to.ShowLoadingScreenView())
            MiscUtil.ShowLoadingView();
        Client.ViewCtrl.UpdateScreenOrientation(to.IsPortraitScene());
        timeOut = Launch.Stage.Tweens.Call(null, LongestSwitch, MiscUtil.OfferRestart);
        from.LeaveScene(() => MiscUtil.DelayFrameCall(to.EnterScene, 1));
    }

    /// <summary>The running switch can't end, and the caller tells the player why: nothing may cover that message.</summary>
    public void GiveUpSwitch()
    {
        timeOut?.Stop();
        MiscUtil.HideLoadingView();
    }

    void OnSceneSwitchMask(EventSceneSwitchMask ready)
    {
        if (ready.switchActionId != SwitchActionId)
            return;
        switchActions[ActiveSceneType].OnSceneSwitchMask(ready.mask);
        if (inSwitching)
            switchActions[switchingSceneType].OnSceneSwitchMask(ready.mask);
    }

    /// <summary>The target scene is ready, or the player has cancelled the switch.</summary>
    public void OnSwitchSceneEnd(bool isAbort)
    {
        timeOut?.Stop();
        if (switchViewAddress == null)
            MiscUtil.HideLoadingView();
        else if (!isAbort)
            Client.ViewCtrl.RemoveSpecialView<SceneSwitchView>();
        LastSceneType = ActiveSceneType;
        ActiveSceneType = switchingSceneType;
        switchingSceneType = SceneType.TYPE_INVALID;
        inSwitching = false;
        Log.LogBenchmark($"SceneSwitchEnd:{ActiveSceneType}:{isAbort}");
        if (!isAbort)
            EventBus.Dispatch(new EventSwitchSceneEnd(ActiveSceneType));
    }
}
