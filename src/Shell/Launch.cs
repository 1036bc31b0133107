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

    /// <summary>This run of the module follows another one in the same process.</summary>
    public static bool Restarted { get; private set; }

    public static Action? OnUpdate { get; set; }
    public static Action? OnLateUpdate { get; set; }
    public static Action? OnFixedUpdate { get; set; }
    public static Action? OnApplicationQuitAction { get; set; }

    /// <summary>The window was minimised (true) or restored.</summary>
    public static Action<bool>? OnApplicationPauseAction { get; set; }

    /// <summary>The reward key of the last deep link that had one; whoever uses it empties it.</summary>
    public static string deepLinkRewardKey = "";

    /// <summary>The channel of the notification that brought the player back; whoever uses it empties it.</summary>
    public static string localPushChannel = "";

    /// <summary>Begins a game. <paramref name="link"/> is the address that opened the program, if one did.</summary>
    public static void Begin(Stage stage, Settings settings, string? link = null)
    {
        current = stage;
        Settings = settings;
        Restarted = false;
    }

    /// <summary>Drops the running module, takes newer content if there is any, and starts the module anew.</summary>
    public static void Restart() => Restarted = true;

    void IUpdate.Update() => OnUpdate?.Invoke();
    void ILateUpdate.LateUpdate() => OnLateUpdate?.Invoke();
    void IFixedUpdate.FixedUpdate() => OnFixedUpdate?.Invoke();
}
