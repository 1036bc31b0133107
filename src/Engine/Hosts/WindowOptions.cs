namespace Parlune.Engine;

/// <summary>How the window looks.</summary>
public sealed record WindowOptions
{
    public required string Title { get; init; }

    /// <summary>A square picture: the bytes of its file.</summary>
    public byte[]? Icon { get; init; }

    /// <summary>Draws with the processor even where there is a graphics card.</summary>
    public bool Software { get; init; }
}
