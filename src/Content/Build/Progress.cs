using System.Diagnostics;

namespace Parlune.Content.Build;

/// <summary>Reports the progress of a long build about once a second; a short build prints nothing.</summary>
sealed class Progress(TextWriter output, int total)
{
    readonly Lock gate = new();
    readonly long start = Stopwatch.GetTimestamp();
    double next = 1;
    int done;

    public void Done(string part)
    {
        lock (gate)
        {
            done++;
            double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            if (seconds < next)
                return;
            next = seconds + 1;
            output.WriteLine($"Content: {done} of {total} done, {part}");
        }
    }

    public void End()
    {
        if (total > 0)
            output.WriteLine($"Content: {done} assets made in {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s");
    }
}
