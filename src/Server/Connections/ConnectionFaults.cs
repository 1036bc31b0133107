namespace Parlune.Server.Connections;

/// <summary>What can be wrong with a connection, for trying out how the game copes.</summary>
public enum ConnectionFault
{
    None,
    /// <summary>Everything is heard, nothing is answered.</summary>
    Silent,
    /// <summary>The next answer is noise.</summary>
    Garbage,
    /// <summary>The connection ends in the middle of the next answer.</summary>
    Cut,
}

sealed class ConnectionFaults
{
    volatile int current;

    public ConnectionFault Current
    {
        get => (ConnectionFault)current;
        set => current = (int)value;
    }

    /// <summary>The fault of the answer about to be sent; all but silence happen once.</summary>
    public ConnectionFault Next() => Current is ConnectionFault.None or ConnectionFault.Silent
        ? Current
        : (ConnectionFault)Interlocked.Exchange(ref current, (int)ConnectionFault.None);
}
