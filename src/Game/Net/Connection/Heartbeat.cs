namespace Hotfix;

/// <summary>When to send a sign of life, and whether the server still gives any. Without an interval there is none.</summary>
sealed class Heartbeat(int interval)
{
    volatile bool heard = true;
    double lastHeard;
    double next;

    /// <summary>Set on the socket's thread when data arrives; the game's thread then notes the time.</summary>
    public void Hear() => heard = true;

    /// <summary>To be asked in every frame.</summary>
    public bool IsDue(double now)
    {
        if (next == 0)
            next = now + interval;
        if (heard)
            lastHeard = now;
        heard = false;
        if (interval <= 0 || now < next)
            return false;
        next = now + interval;
        return true;
    }

    public bool IsSilent(double now) => now - lastHeard > 2 * interval;
}
