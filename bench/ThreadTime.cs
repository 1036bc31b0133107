using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Parlune.Bench;

/// <summary>How long this thread has worked, so that other programs add nothing. Outside Linux it is the time that has passed.</summary>
static class ThreadTime
{
    const int ThreadClock = 3;

    public static TimeSpan Now => OperatingSystem.IsLinux() && clock_gettime(ThreadClock, out var time) == 0
        ? TimeSpan.FromTicks(time.Seconds * TimeSpan.TicksPerSecond + time.Nanoseconds / TimeSpan.NanosecondsPerTick)
        : Stopwatch.GetElapsedTime(0);

    readonly record struct Time(long Seconds, long Nanoseconds);

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out Time time);
}
