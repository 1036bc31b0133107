using System.Diagnostics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// Runs a stage without a window, as fast as the machine can. Its clock moves only when told, and stands still while
/// an answer from outside is due, so that a run goes the same way each time.
/// </summary>
public sealed class HeadlessHost : IDisposable
{
    public const double FrameTime = 1 / 60d;

    // Much faster than the default, for files that are a little larger.
    static readonly SKPngEncoderOptions quickPng = new(SKPngEncoderFilterFlags.Up, 1);

    readonly List<string> complaints = [];
    int silent;

    public HeadlessHost(StageOptions options)
    {
        options.Log.Written += Note;
        Stage = new Stage(options);
    }

    public Stage Stage { get; }

    /// <summary>An outside that stays silent for this long in real time is taken for silent in game time too.</summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(2);

    /// <summary>Says that the outside waits for game time to pass, so frames go on without its answer.</summary>
    public Func<bool>? OutsideWaits { get; init; }

    /// <summary>Before and after each frame, for those who measure it.</summary>
    public event Action? FrameBegins, FrameEnded;

    /// <summary>The warnings and errors that the stage has logged so far.</summary>
    public IReadOnlyList<string> Complaints
    {
        get
        {
            lock (complaints)
                return [.. complaints];
        }
    }

    /// <summary>One frame.</summary>
    public void Step(double seconds = FrameTime)
    {
        FrameBegins?.Invoke();
        AwaitOutside();
        Stage.Step(seconds);
        FrameEnded?.Invoke();
    }

    public void Run(double seconds)
    {
        for (double end = Stage.Clock.Time + seconds - FrameTime / 2; Stage.Clock.Time < end;)
            Step();
    }

    /// <summary>Runs until the condition holds; false when it does not within so many seconds of game time.</summary>
    public bool RunUntil(Func<bool> condition, double seconds = 10)
    {
        double end = Stage.Clock.Time + seconds;
        while (!condition())
        {
            if (Stage.Clock.Time >= end)
                return false;
            Step();
        }
        return true;
    }

    /// <summary>As if a window had been minimised for so long.</summary>
    public void Minimise(double seconds)
    {
        Stage.Pause(true);
        Stage.Clock.Skip(seconds);
        Stage.Linger(Stage.Clock.Now);
        Stage.Pause(false);
    }

    /// <summary>The stage as it stands, at a multiple of its design size.</summary>
    public SKImage Picture(float scale = 1)
    {
        int width = (int)(Stage.Screen.Width * scale);
        int height = (int)(Stage.Screen.Height * scale);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        Stage.Draw(surface.Canvas, width, height);
        return surface.Snapshot();
    }

    public void SavePicture(string file, float scale = 1)
    {
        using var picture = Picture(scale);
        using var pixels = picture.PeekPixels();
        using var data = pixels.Encode(quickPng)!;
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder)
            Directory.CreateDirectory(folder);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    void Note(LogLevel level, string text)
    {
        if (level == LogLevel.Info)
            return;
        lock (complaints)
            complaints.Add(text);
    }

    void AwaitOutside()
    {
        while (Stage.Working > 0)
            Stage.AwaitPosted(TimeSpan.FromMilliseconds(20));
        silent = Math.Min(silent, Stage.Outstanding);
        if (Stage.Outstanding == silent)
            return;
        long start = Stopwatch.GetTimestamp();
        while (Stage.Outstanding > silent && Stopwatch.GetElapsedTime(start) < Patience)
        {
            if (OutsideWaits?.Invoke() == true)
                return;
            Stage.AwaitPosted(TimeSpan.FromMilliseconds(20));
        }
        silent = Stage.Outstanding;
    }

    public void Dispose() => Stage.Dispose();
}
