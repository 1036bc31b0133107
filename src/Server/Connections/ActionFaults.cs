using System.Collections.Concurrent;

namespace Parlune.Server.Connections;

/// <summary>Refusals and late answers that a developer has ordered, each for the next request with an action's number.</summary>
sealed class ActionFaults(TimeProvider clock)
{
    // A scenario's clock moves with its frames, which no timer follows.
    static readonly TimeSpan lookAtClock = TimeSpan.FromMilliseconds(5);

    // Real time. The clock goes on while an answer is held, and the one before it may still be on its way.
    static readonly TimeSpan longestWay = TimeSpan.FromMilliseconds(100);

    readonly ConcurrentDictionary<int, int> refusals = [];
    readonly ConcurrentDictionary<int, TimeSpan> delays = [];
    long heldUntil;

    public bool HoldsAnswer => clock.GetUtcNow().UtcTicks < Volatile.Read(ref heldUntil);

    public void Refuse(int action, int code) => refusals[action] = code;

    public void Delay(int action, TimeSpan time) => delays[action] = time;

    public TimeSpan TakeDelay(int action) => delays.TryRemove(action, out var time) ? time : TimeSpan.Zero;

    public void ThrowIfRefused(int action)
    {
        if (refusals.TryRemove(action, out int code))
            throw new RefusedException($"action {action}, on command", code);
    }

    public async Task HoldAsync(TimeSpan time, Func<bool> isGone)
    {
        await Task.Delay(longestWay);
        Volatile.Write(ref heldUntil, (clock.GetUtcNow() + time).UtcTicks);
        while (HoldsAnswer && !isGone())
            await Task.Delay(lookAtClock);
        Volatile.Write(ref heldUntil, 0);
    }
}
