namespace Hotfix;

/// <summary>The module's entry.</summary>
public static class HotfixLaunch
{
    /// <summary>The shell calls this by name once the module is loaded.</summary>
    public static void Start() => RunGame();

    public static void RunGame() => new Client().RunGame();
}
