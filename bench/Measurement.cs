/*
 * Draws the same frame through the stage and as bare Skia calls, one after the other at each time,
 * on two surfaces of equal size in memory. Of collects the times, the stage's bytes and the
 * difference of the last pictures; Excess then names the first limit that is broken, looks before
 * speed before memory.
 */
using System.Diagnostics;
using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Bench;

/// <summary>Medians of many frames, both ways in turns, so that what else the machine does meets both.</summary>
readonly record struct Measurement(double Stage, double Bare, long Bytes, double Difference)
{
    const double HighestRatio = 1.2;

    /// <summary>Of 255, as an average over all pixels: texts may stand a little differently.</summary>
    const double HighestDifference = 4;

    /// <summary>
    /// These frames have negative numbers and are drawn but not counted, so the first measured one
    /// is at time 0.
    /// </summary>
    const int WarmUp = 60;
    const int Frames = 240;

    public double Ratio => Stage / Bare;

    /// <summary>What the frame costs too much; null when it keeps its budget.</summary>
    public string? Excess(Frame frame) =>
        Difference > HighestDifference ? $"the pictures differ by {Difference:f1}"
        : Ratio > HighestRatio ? $"ratio above {HighestRatio}"
        : Bytes > 0 && frame.AllocatesNothing ? "allocates"
        : null;

    public static Measurement Of(Frame frame)
    {
        using var staged = new Staged(frame);
        var bare = new Bare(frame);
        using var one = SKSurface.Create(new SKImageInfo(Screen.Long, Screen.Short));
        using var other = SKSurface.Create(new SKImageInfo(Screen.Long, Screen.Short));
        var stageTimes = new double[Frames];
        var bareTimes = new double[Frames];
        long bytes = 0;
        for (int i = -WarmUp; i < Frames; i++)
        {
            double time = i * HeadlessHost.FrameTime;
            long before = GC.GetAllocatedBytesForCurrentThread();
            long start = Stopwatch.GetTimestamp();
            staged.Draw(one.Canvas, time);
            long middle = Stopwatch.GetTimestamp();
            // Read before Bare draws, so that only the stage's allocations count, and only those
            // on this thread.
            long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            bare.Draw(other.Canvas, time);
            long end = Stopwatch.GetTimestamp();
            if (i < 0)
                continue;
            bytes += allocated;
            stageTimes[i] = Stopwatch.GetElapsedTime(start, middle).TotalMilliseconds;
            bareTimes[i] = Stopwatch.GetElapsedTime(middle, end).TotalMilliseconds;
        }
        // The division drops the remainder: fewer than 240 bytes over all frames count as none.
        return new Measurement(Median(stageTimes), Median(bareTimes), bytes / Frames, Apart(one, other));
    }

    static double Median(double[] times)
    {
        Array.Sort(times);
        // With 240 times this is the upper of the two in the middle.
        return times[times.Length / 2];
    }

    static double Apart(SKSurface one, SKSurface other)
    {
        using var pixels = one.PeekPixels();
        using var others = other.PeekPixels();
        var (first, second) = (pixels.GetPixelSpan<byte>().ToArray(), others.GetPixelSpan<byte>().ToArray());
        // The average runs over single bytes, alpha included: a pixel that is off by 8 in one of
        // its four bytes adds an average of 2.
        return first.Zip(second, (a, b) => Math.Abs(a - b)).Average();
    }
}
