using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Bench;

/// <summary>Draws every frame of a game as the software renderer does, and notes what it costs.</summary>
sealed class FrameMeter : IDisposable
{
    const double FrameBudget = 16.7;
    const long SpinBudget = 64 << 10;

    readonly HeadlessHost host;
    readonly SKSurface surface;
    readonly List<Cost> frames = [];
    TimeSpan beginTime;
    long beginBytes;
    long spinningBytes;

    readonly record struct Cost(double Milliseconds, long Bytes, bool Spinning);

    public FrameMeter(HeadlessHost host)
    {
        this.host = host;
        var screen = host.Stage.Screen;
        surface = SKSurface.Create(new SKImageInfo(screen.Width, screen.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        host.FrameBegins += Begin;
        host.FrameEnded += End;
    }

    public static void PrintHeading(string title) => Console.WriteLine(
        $"\n{title,-24}{"frames",8}{"median ms",11}{"99 % ms",9}{"most ms",9}{"spinning",10}{"allocating",12}");

    /// <summary>Leaves the frames so far out of all that is printed from now on.</summary>
    public void Forget()
    {
        frames.Clear();
        spinningBytes = 0;
    }

    /// <summary>Prints the times of frames that have no budget.</summary>
    public void PrintUnjudged(string name)
    {
        Console.WriteLine(Times(name, out _));
        Forget();
    }

    /// <summary>Prints a line for the frames since the last one. False when a budget is missed.</summary>
    /// <param name="mostAllocating">Which part of the frames with spinning reels may allocate; null where none spin.</param>
    public bool Report(string name, double? mostAllocating = null)
    {
        string times = Times(name, out double slow);
        var spinning = frames.FindAll(frame => frame.Spinning);
        int allocating = spinning.Count(frame => frame.Bytes > 0);
        string?[] excesses =
        [
            slow > FrameBudget ? $"above {FrameBudget} ms" : null,
            mostAllocating != null && spinning.Count == 0 ? "no spinning was seen" : null,
            allocating > mostAllocating * spinning.Count ? "allocates too often" : null,
        ];
        string excess = string.Join(", ", excesses.OfType<string>());
        Console.WriteLine($"{times}{spinning.Count,10}{allocating,12}  {excess}");
        spinningBytes += spinning.Sum(frame => frame.Bytes);
        frames.Clear();
        return excess == "";
    }

    /// <summary>Shares out what all reported frames of spinning reels have allocated. False when that is above the budget.</summary>
    public bool ReportBytes(int spins)
    {
        long bytes = spinningBytes / spins;
        Console.WriteLine($"bytes a spin: {bytes}{(bytes > SpinBudget ? $"  above {SpinBudget}" : "")}");
        return bytes <= SpinBudget;
    }

    public void Dispose()
    {
        host.FrameBegins -= Begin;
        host.FrameEnded -= End;
        surface.Dispose();
    }

    /// <param name="slow">The time that 99 of 100 frames stay under.</param>
    string Times(string name, out double slow)
    {
        double[] times = [.. frames.Select(frame => frame.Milliseconds).Order()];
        slow = times[(int)(times.Length * .99)];
        return $"{name,-24}{times.Length,8}{times[times.Length / 2],11:f1}{slow,9:f1}{times[^1],9:f1}";
    }

    void Begin() => (beginTime, beginBytes) = (ThreadTime.Now, GC.GetAllocatedBytesForCurrentThread());

    void End()
    {
        var stage = host.Stage;
        stage.Draw(surface.Canvas, stage.Screen.Width, stage.Screen.Height);
        var time = ThreadTime.Now - beginTime;
        long bytes = GC.GetAllocatedBytesForCurrentThread() - beginBytes;
        frames.Add(new Cost(time.TotalMilliseconds, bytes, Spinning: ShowsBlur(stage.Root)));
    }

    /// <summary>Symbols roll by blurred. The stop button would miss respins, and count the wins that it skips.</summary>
    static bool ShowsBlur(Node node)
    {
        if (!node.ActiveInTree)
            return false;
        bool blurred = node.Get<Picture>()?.Sprite?.Name.EndsWith("-rolling", StringComparison.Ordinal) == true;
        for (int i = 0; i < node.Children.Count && !blurred; i++)
            blurred = ShowsBlur(node.Children[i]);
        return blurred;
    }
}
