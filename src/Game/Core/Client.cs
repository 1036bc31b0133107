using Hotfix.Slot;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// The root of the game: its services, the registry of its logic, and the lists of what wants to be updated. There is
/// one for each run of the module.
/// </summary>
public sealed class Client
{
    const double SecondInterval = 1;
    const double HalfSecondInterval = .5;

    // A connection that never reports its close must not block the restart.
    const float LongestClose = 3;

    static readonly Dictionary<Type, LogicBase> logicDict = [];
    static readonly UpdateList<IUpdateable> updateableList = new(item => item.Update());
    static readonly UpdateList<IUpdateable> secondIntervalUpdateableList = new(item => item.Update());
    static readonly UpdateList<IUpdateable> halfSecondIntervalUpdateableList = new(item => item.Update());
    static readonly UpdateList<ILateUpdateable> lateUpdateableList = new(item => item.LateUpdate());
    static readonly UpdateList<IFixedUpdateable> fixedUpdateableList = new(item => item.FixedUpdate());

    double secondIntervalUpdaterNextActionTime;
    double halfSecondIntervalUpdaterNextActionTime;
    bool restarting;

    public static Log Log { get; private set; } = null!;
    public static INetWork Net { get; private set; } = null!;
    public static IStorage Storage { get; private set; } = null!;
    public static AssetsManager Assets { get; private set; } = null!;
    public static ViewController ViewCtrl { get; private set; } = null!;
    public static bool ApplicationIsPaused { get; private set; }

    // The features are there after the login, when the server has named them.
    public static ClientPlayer Player => Get<ClientPlayer>()!;
    public static FeatureVip Vip => Get<FeatureVip>()!;
    public static FeatureSlot Slot => Get<FeatureSlot>()!;
    public static FeatureLevel Level => Get<FeatureLevel>()!;
    public static FeatureIap Iap => Get<FeatureIap>()!;
    public static FeatureInbox Inbox => Get<FeatureInbox>()!;
    public static FeatureDailyMission Mission => Get<FeatureDailyMission>()!;
    public static FeatureFreeBonus FreeBonus => Get<FeatureFreeBonus>()!;
    public static FeatureHotDay HotDay => Get<FeatureHotDay>()!;
    public static FeatureQuest Quest => Get<FeatureQuest>()!;

    public void RunGame()
    {
        CleanUp();
        InitializeFundamental();
        RegisterBaseLogic();
        BindingLaunchDelegate();
        EventBus.Subscribe<EventRequestGameRestart>(OnRequestGameRestart);
        EventBus.Subscribe<EventRequestReconnect>(OnRequestReconnect);
        EventBus.Dispatch(new EventSwitchScene(SceneType.TYPE_LOADING));
    }

    static void CleanUp()
    {
        EventBus.Reset();
        UnbindLaunchDelegate();
        logicDict.Clear();
        CleanUpdateList();
        SoundManager.Destroy();
        Assets?.Destroy();
    }

    static void CleanUpdateList()
    {
        updateableList.Clear();
        secondIntervalUpdateableList.Clear();
        halfSecondIntervalUpdateableList.Clear();
        lateUpdateableList.Clear();
        fixedUpdateableList.Clear();
    }

    static void InitializeFundamental()
    {
        Storage = new Storage();
        Net = new PomeloNetWork();
        Assets = new AssetsManager();
        ViewCtrl = new ViewController();
        PTS.InitThirdSupport();
        PTS.OnAfterLaunch();
        DialogManager.Initialize();
        SoundManager.Initialization();
        Log = new Log();
    }

    void RegisterBaseLogic()
    {
        _ = new SceneDirector(this);
        _ = new LoginLogic(this);
        _ = new ClientPlayer(this);
        _ = new JumpLogic(this);
        _ = new LobbyBoardLogic(this);
        _ = new FeatureMan(this);
        _ = new MiscLogic(this);
        _ = new PopupLogic(this);
        _ = new TrackLogic(this);
        _ = new RateAndBindLogic(this);
        _ = new LocalPushLogic(this);
    }

    void BindingLaunchDelegate()
    {
        Launch.OnUpdate = Update;
        Launch.OnLateUpdate = lateUpdateableList.Run;
        Launch.OnFixedUpdate = fixedUpdateableList.Run;
        Launch.OnApplicationQuitAction = OnApplicationQuit;
        Launch.OnApplicationFocusAction = OnApplicationFocus;
        Launch.OnApplicationPauseAction = OnApplicationPause;
    }

    static void UnbindLaunchDelegate() => Launch.Unbind();

    /// <summary>The logic of exactly this class; null when there is none.</summary>
    public static T? Get<T>() where T : LogicBase => logicDict.GetValueOrDefault(typeof(T)) as T;

    /// <summary>Takes a new logic in; one of its class must not be there yet.</summary>
    internal void RegisterLogic(LogicBase logic) => logicDict.Add(logic.GetType(), logic);

    public void RemoveLogic(LogicBase logic) => logicDict.Remove(logic.GetType());

    public static void HookUpdate(IUpdateable item) => updateableList.Add(item);
    public static void HookSecondUpdate(IUpdateable item) => secondIntervalUpdateableList.Add(item);
    public static void HookHalfSecondUpdate(IUpdateable item) => halfSecondIntervalUpdateableList.Add(item);
    public static void HookLateUpdate(ILateUpdateable item) => lateUpdateableList.Add(item);
    public static void HookFixedUpdate(IFixedUpdateable item) => fixedUpdateableList.Add(item);
    public static void UnhookLateUpdate(ILateUpdateable item) => lateUpdateableList.Remove(item);
    public static void UnhookFixedUpdate(IFixedUpdateable item) => fixedUpdateableList.Remove(item);

    /// <summary>Takes it off the frame, second and half-second lists.</summary>
    public static void UnhookUpdate(IUpdateable item)
    {
        updateableList.Remove(item);
        secondIntervalUpdateableList.Remove(item);
        halfSecondIntervalUpdateableList.Remove(item);
    }

    /// <summary>Runs what is due in this frame.</summary>
    public void Update()
    {
        updateableList.Run();
        double now = Launch.Stage.Clock.Time;
        if (now > secondIntervalUpdaterNextActionTime)
        {
            secondIntervalUpdaterNextActionTime = now + SecondInterval;
            secondIntervalUpdateableList.Run();
        }
        if (now > halfSecondIntervalUpdaterNextActionTime)
        {
            halfSecondIntervalUpdaterNextActionTime = now + HalfSecondInterval;
            halfSecondIntervalUpdateableList.Run();
        }
    }

    // A window without focus is still seen and goes on spinning, so only gaining the focus changes anything.
    void OnApplicationFocus(bool hasFocus)
    {
        if (hasFocus)
            OnApplicationPause(false);
    }

    // Everything is saved when it changes, so nothing is left to do.
    static void OnApplicationQuit()
    {
    }

    // A connection is never reopened within a run: after losing it, the game restarts.
    static void OnRequestReconnect(EventRequestReconnect request)
    {
    }

    void OnApplicationPause(bool pauseStatus)
    {
        if (pauseStatus == ApplicationIsPaused)
            return;
        ApplicationIsPaused = pauseStatus;
        if (pauseStatus)
            EventBus.Dispatch(new EventGameOnPause());
        else
            EventBus.Dispatch(new EventGameOnFocus());
    }

    /// <summary>The shell calls this by name when a deep link comes while the game runs.</summary>
    public static void SendDeepLink() => EventBus.Dispatch(new EventOnApplicationDeepLink(), null);

    void OnRequestGameRestart(EventRequestGameRestart request)
    {
        if (restarting)
            return;
        restarting = true;
        bool closed = false;
        Net.Disconnected(GoOn);
        Launch.Stage.Tweens.Call(null, LongestClose, GoOn);

        void GoOn()
        {
            if (closed)
                return;
            closed = true;
            Launch.Stage.Guard(() => CloseDown(request.autoLogin));
            UnbindLaunchDelegate();
            ViewCtrl.UpdateViewToLandscape(Launch.Restart);
        }
    }

    static void CloseDown(bool autoLogin)
    {
        Log.LogBenchmark("GameRestart");
        Get<LoginLogic>()!.SetAutoLogin(autoLogin);
        DialogManager.CloseAllDialog();
        ViewCtrl.RemoveSceneView();
        ViewCtrl.RemoveAllSpecialView();
        SoundManager.Destroy();
        Assets.Destroy();
        PTS.OnDestroy();
    }
}
