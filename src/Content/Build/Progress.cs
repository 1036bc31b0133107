using System.Diagnostics;

namespace Parlune.Content.Build;

/// <summary>Reports the progress of a long build about once a second; a short build prints nothing.</summary>
sealed class Progress(TextWriter output, Part[] parts)
{
    /// <summary>A slow part takes about as long as so many others.</summary>
    const int SlowWeight = 50;

    readonly int total = parts.Sum(Weight);
    readonly Lock gate = new();
    readonly long start = Stopwatch.GetTimestamp();
    double next = 1;
    int done;

    public void Done(Part part)
    {
        lock (gate)
        {
            done += Weight(part);
            double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            if (seconds < next)
                return;
            next = seconds + 1;
            output.WriteLine($"Content: {done * 100 / total} %, {part.Address}");
        }
    }

    public void End()
    {
        if (total > 0)
            output.WriteLine($"Content: {parts.Length} assets made in {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s");
    }

    static int Weight(Part part) => part.IsSlow ? SlowWeight : 1;
}
