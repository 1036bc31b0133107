using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

public static class GlobalData
{
    public const float BET_TOTAL_RATIO = .025f;
    public const float BET_RECOMMEND_RATIO = .0067f;
    public const string Empty = "Empty";

    static long serverTimeStamp;
    static long startLocalTime;

    /// <summary>The height of the scenes' canvas, in its own pixels.</summary>
    public static float ReferenceResolutionHeight => Launch.Stage.Root.Need<Canvas>("Global/SceneContextView/CanvasView").Resolution.Y;

    /// <summary>In seconds. It runs on from the time that was set, plus one second for that time's way here.</summary>
    public static long currentServerTime
    {
        get => serverTimeStamp + LocalSeconds - startLocalTime;
        set => (serverTimeStamp, startLocalTime) = (value + 1, LocalSeconds);
    }

    static long LocalSeconds => Launch.Stage.Clock.Now.ToUnixTimeSeconds();
}
