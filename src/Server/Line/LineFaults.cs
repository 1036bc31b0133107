namespace Parlune.Server.Line;

/// <summary>What can be wrong with a line, for trying out how the game copes.</summary>
public enum LineFault
{
    None,
    /// <summary>Everything is heard, nothing is answered.</summary>
    Silent,
    /// <summary>The next answer is noise.</summary>
    Garbage,
    /// <summary>The line ends in the middle of the next answer.</summary>
    Cut,
}

sealed class LineFaults
{
    volatile int current;

    public LineFault Current
    {
        get => (LineFault)current;
        set => current = (int)value;
    }

    /// <summary>The fault of the answer about to be sent; all but silence happen once.</summary>
    public LineFault Next() => Current is LineFault.None or LineFault.Silent
        ? Current
        : (LineFault)Interlocked.Exchange(ref current, (int)LineFault.None);
}
