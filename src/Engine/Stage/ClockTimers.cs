namespace Parlune.Engine;

/// <summary>
/// Timers on game time: none fires while the window is minimised, and all speed up in a fast run. They fire on
/// other threads, as timers do.
/// </summary>
sealed class ClockTimers
{
    readonly Lock gate = new();
    readonly List<Timer> timers = [];
    double now;

    public ITimer Create(TimerCallback callback, object? state, TimeSpan due, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(due, period);
        return timer;
    }

    public void Advance(double time)
    {
        lock (gate)
        {
            now = time;
            for (int i = timers.Count - 1; i >= 0; i--)
            {
                if (timers[i].Due > now)
                    continue;
                ThreadPool.QueueUserWorkItem(static timer => timer.Ring(), timers[i], preferLocal: false);
                if (timers[i].Repeat())
                    timers.RemoveAt(i);
            }
        }
    }

    sealed class Timer(ClockTimers owner, TimerCallback callback, object? state) : ITimer
    {
        double period;

        public double Due { get; private set; }

        public void Ring() => callback(state);

        /// <summary>Sets the next time; true when there is none.</summary>
        public bool Repeat()
        {
            Due += period;
            return period <= 0;
        }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (owner.gate)
            {
                owner.timers.Remove(this);
                if (dueTime >= TimeSpan.Zero)
                    owner.timers.Add(this);
                Due = owner.now + dueTime.TotalSeconds;
                this.period = period.TotalSeconds;
            }
            return true;
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
