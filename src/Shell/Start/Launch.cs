using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>
/// Starts the game on a stage: opens the content, loads the game module out of it and starts that by name. From then
/// on it passes the stage's callbacks to whatever the module has bound here.
/// </summary>
public sealed class Launch : Component, IUpdate, ILateUpdate, IFixedUpdate
{
    static Stage? current;

    /// <summary>The stage of the running game.</summary>
    public static new Stage Stage => current ?? throw new InvalidOperationException("No game has been started.");

    public static Settings Settings { get; private set; } = new();

    /// <summary>This run of the module follows another one in the same program.</summary>
    public static bool Restarted { get; private set; }

    public static Action? OnUpdate { get; set; }
    public static Action? OnLateUpdate { get; set; }
    public static Action? OnFixedUpdate { get; set; }
    public static Action? OnApplicationQuitAction { get; set; }
    public static Action<bool>? OnApplicationFocusAction { get; set; }

    /// <summary>The game went to the background (true) or came back: see <see cref="Stage.Paused"/>.</summary>
    public static Action<bool>? OnApplicationPauseAction { get; set; }

    /// <summary>The reward key of the last deep link that had one; whoever uses it empties it.</summary>
    public static string deepLinkRewardKey = "";

    /// <summary>The channel of the notification that brought the player back; whoever uses it empties it.</summary>
    public static string localPushChannel = "";

    static Dictionary<string, string?> Attribution => SdkManager.instance.adjustAdaptor.GetAdjustAttribution();

    /// <summary>
    /// Begins a game: the splash picture stands at once, the rest follows when the settings are there.
    /// <paramref name="link"/> is the address that opened the program, if one did.
    /// </summary>
    public static void Begin(Stage stage, Task<Settings> settings, string? link = null)
    {
        Prepare(stage, new Settings());
        KeepRewardKey(link);
        stage.Outside(_ => settings, Start, OnNoSettings);
    }

    /// <summary>Sets the stage for a game, without content or module yet.</summary>
    internal static void Prepare(Stage stage, Settings settings)
    {
        current = stage;
        Settings = settings;
        Restarted = false;
        deepLinkRewardKey = localPushChannel = "";
        SetScene();
    }

    static void Start(Settings settings)
    {
        Settings = settings;
        PackageSetting.url = settings.ContentAddress;
        Stage.Assets.Key = settings.ContentKey;
        PackageRunTimeLog.LogDeviceDetailInfo();
        PackageRunTimeLog.LogStateEvent("AppLaunch", Attribution, PackgeStepId.ID_LAUNCH);
        SelectResourceServer(InitAddressable);
    }

    static void SelectResourceServer(Action selected)
    {
        if (Settings.ContentServerIndex is { } index && PackageSetting.url.Length > 0)
            PackageSetting.SetResourceServerIndex(index);
        Stage.Assets.Server = PackageSetting.AddressablesUrl;
        selected();
    }

    static void OnNoSettings(Exception exception)
    {
        Stage.Log.Info($"The start has failed: {exception}");
        Halt("The game can't start", exception.Message);
    }

    /// <summary>Drops the running module and tells the player why the game can't go on; the button quits. Any thread may call.</summary>
    public static void Halt(string title, string reason) => Stage.Post(() =>
    {
        Stage.Log.Error(reason);
        SetScene();
        Stage.Screen.Turn(portrait: false, () =>
        {
            // Once more, since the canvases take their size from the screen when they are built.
            SetScene();
            BuildInSystemDialog.instance?.ShowLast(reason, Stage.Quit, title);
        });
    });

    /// <summary>Drops the running module, takes newer content if there is any, and starts the module anew.</summary>
    public static void Restart() => Stage.Post(() =>
    {
        Restarted = true;
        SetScene();
        AddressableUpdate();
    });

    /// <summary>Stops all callbacks into the module.</summary>
    public static void Unbind()
    {
        OnUpdate = OnLateUpdate = OnFixedUpdate = OnApplicationQuitAction = null;
        OnApplicationFocusAction = OnApplicationPauseAction = null;
    }

    static void SetScene()
    {
        Unbind();
        Stage.Clear();
        StartScene.Build(Stage);
        Stage.Paused += OnPaused;
        Stage.Focused += static focused => OnApplicationFocusAction?.Invoke(focused);
        Stage.Quitting += static () => OnApplicationQuitAction?.Invoke();
        Stage.Lingering += SdkManager.instance.notifications.ShowDue;
    }

    static void OnPaused(bool paused)
    {
        if (!paused && SdkManager.instance.notifications.TakeShown() is { } channel)
            localPushChannel = channel;
        OnApplicationPauseAction?.Invoke(paused);
    }

    static void InitAddressable() => Stage.Assets.Open().Completed += load =>
    {
        if (load.Failed)
        {
            PackageRunTimeLog.LogError("InitAddressableError", load.Error!);
            ShowNetWorkError(InitAddressable);
            return;
        }
        PackageRunTimeLog.LogStateEvent("InitAddressableSuccess", Attribution, PackgeStepId.ID_INIT_ADDRESSABLE_SUCCESS);
        InitializeComplete();
    };

    static void AddressableUpdate()
    {
        if (Stage.Assets.Server.Length == 0)
        {
            InitializeComplete();
            return;
        }
        var update = Stage.Assets.Update();
        StartScene.ShowDownload(Stage, update);
        update.Completed += load =>
        {
            // If the update is refused, the old content still works.
            if (load is { Failed: true, Refused: false })
                ShowNetWorkError(Restart);
            else
                InitializeComplete();
        };
    }

    static void InitializeComplete() =>
        ModuleRuntimeHost.LoadHotFix(OnModuleRuntimeInitialized, error => OnModuleFailed("LoadHotFixError", error));

    static void OnModuleRuntimeInitialized()
    {
        PackageRunTimeLog.LogStateEvent("LoadHotFixSuccess", null, PackgeStepId.ID_LOAD_HOT_FIX_SUCCESS);
        try
        {
            ModuleRuntimeHost.Call("Hotfix.HotfixLaunch", "Start", true);
        }
        catch (Exception exception)
        {
            OnModuleFailed("HotfixLaunchError", exception.ToString());
            return;
        }
        PackageRunTimeLog.LogStateEvent("HotfixLaunch", Attribution, PackgeStepId.ID_INVALID);
        if (Settings.Dev)
            StartScene.ShowFrameTime(Stage);
        if (Settings.MachineFolder.Length > 0)
            new Node("MachineTuner", Stage.Root).Add(new MachineTuner(Settings.MachineFolder));
    }

    /// <summary>The module can't be played; the player may try again, and newer content may help.</summary>
    public static void OnModuleFailed(string what, string error)
    {
        Stage.Log.Error(error);
        PackageRunTimeLog.LogError(what, error);
        ShowNetWorkError(Restart);
    }

    static void ShowNetWorkError(Action again) => BuildInSystemDialog.instance?.ShowDialog(
        "Check you internet and restart game try again", "ok", again, "Network Error");

    /// <summary>A link came while the game runs: its reward key waits here, and the game hears of it.</summary>
    public static void OnDeepLinkActivated(string url)
    {
        KeepRewardKey(url);
        ModuleRuntimeHost.Call("Hotfix.Client", "SendDeepLink");
    }

    /// <summary>Links look like "zorvala://open?rk=KEY".</summary>
    static void KeepRewardKey(string? url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var link))
            return;
        foreach (string pair in link.Query.TrimStart('?').Split('&'))
        {
            if (pair.Split('=') is not ["rk", var key, ..])
                continue;
            deepLinkRewardKey = key;
            return;
        }
    }

    void IUpdate.Update() => OnUpdate?.Invoke();
    void ILateUpdate.LateUpdate() => OnLateUpdate?.Invoke();
    void IFixedUpdate.FixedUpdate() => OnFixedUpdate?.Invoke();
}
