using System.Runtime;
using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Bench;

/// <summary>Draws every frame of a game as the software renderer does, and notes what it costs.</summary>
sealed class FrameMeter : IDisposable
{
    const double FrameBudget = 16.7;

    /// <summary>A frame with several kinds of one-off work is counted under the first of them.</summary>
    static readonly OneOff[] kinds = [OneOff.Message, OneOff.Step, OneOff.Animation, OneOff.FirstUse];

    readonly HeadlessHost host;
    readonly SKSurface surface;
    readonly List<Cost> frames = [];
    readonly List<Cost> reported = [];
    Counters begin;

    readonly record struct Cost(double Milliseconds, long Bytes, bool Spinning, OneOff Work);

    readonly record struct Counters(TimeSpan Time, long Bytes, long CompiledMethods, TimeSpan CollectorPauses)
    {
        public static Counters Now => new(ThreadTime.Now, GC.GetAllocatedBytesForCurrentThread(),
            JitInfo.GetCompiledMethodCount(currentThread: true), GC.GetTotalPauseDuration());
    }

    public FrameMeter(HeadlessHost host)
    {
        this.host = host;
        var screen = host.Stage.Screen;
        surface = SKSurface.Create(new SKImageInfo(screen.Width, screen.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        host.FrameBegins += Begin;
        host.FrameEnded += End;
    }

    public static void PrintHeading(string title) => Console.WriteLine(
        $"\n{title,-24}{"frames",8}{"median ms",11}{"99 % ms",9}{"most ms",9}{"spinning",10}{"allocate once",15}{"otherwise",11}");

    /// <summary>Leaves the frames so far out of all that is printed from now on.</summary>
    public void Forget()
    {
        frames.Clear();
        reported.Clear();
    }

    /// <summary>Prints the times of frames that have no budget.</summary>
    public void PrintUnjudged(string name)
    {
        Console.WriteLine(Times(name, out _));
        frames.Clear();
    }

    /// <summary>Prints a line for the frames since the last one. False when a budget is missed.</summary>
    /// <param name="excused">The work for which a frame of spinning reels may allocate.</param>
    public bool Report(string name, bool spins, OneOff excused = ~OneOff.None)
    {
        string times = Times(name, out double slow);
        int spinning = frames.Count(frame => frame.Spinning);
        var allocating = frames.Where(frame => frame.Spinning && frame.Bytes > 0).ToLookup(frame => (frame.Work & excused) != 0);
        var (once, otherwise) = (allocating[true], allocating[false]);
        string?[] excesses =
        [
            slow > FrameBudget ? $"above {FrameBudget} ms" : null,
            spins && spinning == 0 ? "no spinning was seen" : null,
            otherwise.Any() ? $"allocates {otherwise.Sum(frame => frame.Bytes)} bytes" : null,
        ];
        string excess = string.Join(", ", excesses.OfType<string>());
        Console.WriteLine($"{times}{spinning,10}{once.Count(),15}{otherwise.Count(),11}  {excess}");
        reported.AddRange(once);
        frames.Clear();
        return excess == "";
    }

    /// <summary>What the one-off work in all reported frames of spinning reels has allocated, shared out among so many spins.</summary>
    public void PrintBytes(int spins)
    {
        var byKind = reported.ToLookup(frame => kinds.First(kind => frame.Work.HasFlag(kind)), frame => frame.Bytes);
        Console.WriteLine($"bytes a spin: {reported.Sum(frame => frame.Bytes) / spins} in {(double)reported.Count / spins:f1} frames ("
            + $"{string.Join(", ", kinds.Select(kind => $"{kind} {byKind[kind].Sum() / spins}"))})");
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

    void Begin()
    {
        OneOffWork.Take();
        begin = Counters.Now;
    }

    void End()
    {
        var stage = host.Stage;
        stage.Draw(surface.Canvas, stage.Screen.Width, stage.Screen.Height);
        var end = Counters.Now;
        // A background collection books the unused rest of the thread's 8 KB block as allocated, so such a frame can't be counted.
        long bytes = end.CollectorPauses == begin.CollectorPauses ? end.Bytes - begin.Bytes : 0;
        // Code that runs for the first time makes its static fields and delegates.
        if (end.CompiledMethods > begin.CompiledMethods)
            OneOffWork.Note(OneOff.FirstUse);
        frames.Add(new Cost((end.Time - begin.Time).TotalMilliseconds, bytes, Spinning: ShowsBlur(stage.Root), OneOffWork.Take()));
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
