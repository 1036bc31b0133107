namespace Parlune.Server.Connections;

/// <summary>How much a connection may send: a store that fills at an even rate and empties by one a request or heartbeat.</summary>
sealed class RateLimiter(TimeProvider clock, int perSecond)
{
    const int seconds = 10;

    double left = perSecond * seconds;
    DateTimeOffset last = clock.GetUtcNow();

    public bool Take()
    {
        if (perSecond == 0)
            return true;
        var now = clock.GetUtcNow();
        if (now > last)
            left = Math.Min(perSecond * seconds, left + (now - last).TotalSeconds * perSecond);
        last = now;
        return --left >= 0;
    }
}
