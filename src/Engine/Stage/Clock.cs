namespace Parlune.Engine;

/// <summary>
/// All the time there is for the game: seconds since the start, frame times and the wall clock. It moves once a
/// frame, and only by what the host says, so a run without a window can be faster than life. The embedded server may
/// read it from any thread.
/// </summary>
public sealed class Clock : TimeProvider
{
    /// <summary>Seconds between two fixed steps.</summary>
    public const double FixedStep = 1 / 50d;

    // Frames can count a little faster than the computer's clock, but never by so many seconds.
    const double LargestLead = 30;

    readonly DateTimeOffset start;
    readonly TimeZoneInfo? zone;
    readonly ClockTimers timers = new();
    double skipped;

    // By how many seconds the computer's clock was set back since the start.
    double setBack;
    long ticks;

    /// <param name="zone">Where the player's days begin and end; the computer's own zone unless given.</param>
    public Clock(DateTimeOffset start, TimeZoneInfo? zone = null) => (this.start, this.zone) = (start.ToUniversalTime(), zone);

    /// <summary>Seconds since the start, as frames have counted them.</summary>
    public double Time { get; private set; }

    /// <summary>Seconds since the start, those included in which the window was minimised or the computer slept.</summary>
    public double RealTime => Time + skipped;

    /// <summary>Seconds since the last frame.</summary>
    public float Delta { get; private set; }

    /// <summary>The frame time without single jumps: what moves at an even speed uses this one.</summary>
    public float SmoothDelta { get; private set; } = 1 / 60f;

    /// <summary>Seconds between the last two pictures in the window: more than <see cref="Delta"/> when drawing can't keep up.</summary>
    public double PictureTime { get; internal set; } = 1 / 60d;

    /// <summary>Number of this frame.</summary>
    public long Frame { get; private set; }

    public DateTimeOffset Now => start + TimeSpan.FromTicks(Volatile.Read(ref ticks));
    public DateTimeOffset LocalNow => GetLocalNow();
    public long UtcMilliseconds => Now.ToUnixTimeMilliseconds();

    public override DateTimeOffset GetUtcNow() => Now;
    public override TimeZoneInfo LocalTimeZone => zone ?? TimeZoneInfo.Local;
    public override long GetTimestamp() => Volatile.Read(ref ticks);
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        timers.Create(callback, state, dueTime, period);

    internal void Advance(double seconds)
    {
        Time += seconds;
        Delta = (float)seconds;
        SmoothDelta += (Delta - SmoothDelta) * .2f;
        Frame++;
        CountTicks();
        timers.Advance(Time);
    }

    /// <summary>For how many seconds the computer's clock, which shows so late now, went on without frames.</summary>
    internal double Missed(DateTimeOffset now) => (now - Now).TotalSeconds + setBack;

    /// <summary>Catches up with the computer's clock when that went on without frames. When it is set back, this one just goes on.</summary>
    internal void Follow(DateTimeOffset now)
    {
        double missed = Missed(now);
        if (missed >= 1)
            Skip(missed);
        else if (missed < -LargestLead)
            setBack -= missed;
    }

    /// <summary>Lets the wall clock go on without frames, as while a computer sleeps.</summary>
    public void Skip(double seconds)
    {
        skipped += seconds;
        CountTicks();
    }

    void CountTicks() => Volatile.Write(ref ticks, (long)(RealTime * TimeSpan.TicksPerSecond));
}
