using System.Diagnostics;
using System.Runtime;
using SDL;

namespace Parlune.Engine;

/// <summary>
/// Runs a stage in a desktop window with sound, at 60 frames a second on every monitor. While the window is
/// minimised the stage stands still and is told so.
/// </summary>
public sealed class WindowHost : IDisposable
{
    const double FrameTime = 1 / 60d;

    // A frame that took about as long as one of ours was paced by the monitor: counted as exactly one, motion is even.
    const double Snap = FrameTime * .08;

    // After a longer halt the missed frames are not made up for.
    const int MostFrames = 4;

    readonly SdlWindow window;
    readonly SdlSpeaker? speaker;

    public WindowHost(StageOptions options, WindowOptions look)
    {
        window = new SdlWindow(look.Title, look.Icon, look.Software, options.Log);
        speaker = SdlSpeaker.Open(options.Log);
        Stage = new Stage(options with { Window = window, Speaker = speaker });
    }

    public Stage Stage { get; }

    /// <summary>Runs until the player closes the window or the game quits.</summary>
    public void Run()
    {
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        double owed = FrameTime;
        long last = Stopwatch.GetTimestamp();
        long painted = last;
        while (!Stage.QuitRequested)
        {
            Stage.FollowClock(TimeProvider.System.GetUtcNow());
            window.Poll(Stage);
            if (Stage.IsPaused != window.Minimised)
            {
                speaker?.Pause(window.Minimised);
                Stage.Pause(window.Minimised);
                last = painted = Stopwatch.GetTimestamp();
            }
            if (Stage.IsPaused)
            {
                Stage.Linger(Stage.Clock.Now);
                SdlWindow.Await(200);
                continue;
            }
            long now = Stopwatch.GetTimestamp();
            double passed = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            owed += Math.Abs(passed - FrameTime) < Snap ? FrameTime : passed;
            if (owed < FrameTime)
            {
                SDL3.SDL_DelayPrecise((ulong)((FrameTime - owed) * 1e9));
                continue;
            }
            for (int i = 0; i < MostFrames && owed >= FrameTime; i++, owed -= FrameTime)
                Stage.Step(FrameTime);
            owed = Math.Min(owed, FrameTime);
            window.Paint(Stage);
            long before = painted;
            painted = Stopwatch.GetTimestamp();
            Stage.Clock.PictureTime = Stopwatch.GetElapsedTime(before, painted).TotalSeconds;
        }
    }

    /// <summary>Asks the game to end, as if the player had closed the window. Any thread may call.</summary>
    public static void Close() => Push(SDL_EventType.SDL_EVENT_QUIT);

    /// <summary>Shows the window above all others, also when it is minimised. Any thread may call.</summary>
    public static void BringToFront() => Push(SdlWindow.BringToFront);

    /// <summary>Shows a message box of the system's and waits until it is closed. No other window is needed.</summary>
    public static unsafe void ShowMessage(string title, string text) =>
        SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, text, null);

    static unsafe void Push(SDL_EventType type)
    {
        var happening = new SDL_Event { type = (uint)type };
        SDL3.SDL_PushEvent(&happening);
    }

    public void Dispose()
    {
        Stage.Dispose();
        window.Dispose();
    }
}
