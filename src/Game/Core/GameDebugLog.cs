using Parlune.Shell;

namespace Hotfix;

/// <summary>The game's lines in the engine's log.</summary>
public static class GameDebugLog
{
    public static void Log(string msg) => Launch.Stage.Log.Info(msg);
    public static void LogWarning(string msg) => Launch.Stage.Log.Warning(msg);
    public static void LogError(string msg) => Launch.Stage.Log.Error(msg);
}
