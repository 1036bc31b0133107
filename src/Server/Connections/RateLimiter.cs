namespace Parlune.Server.Connections;

/// <summary>A token bucket for one connection: it refills at an even rate, and each request or heartbeat takes one token.</summary>
sealed class RateLimiter(TimeProvider clock, int perSecond)
{
    const int burstSeconds = 10;

    double left = perSecond * burstSeconds;
    DateTimeOffset last = clock.GetUtcNow();

    public bool Take()
    {
        if (perSecond == 0)
            return true;
        var now = clock.GetUtcNow();
        if (now > last)
            left = Math.Min(perSecond * burstSeconds, left + (now - last).TotalSeconds * perSecond);
        last = now;
        return --left >= 0;
    }
}
