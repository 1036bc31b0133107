namespace Parlune.Engine;

/// <summary>What a host makes a stage of.</summary>
public sealed record StageOptions
{
    /// <summary>Where this player's files lie.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Where bundles lie, the first folder that has one wins.</summary>
    public IReadOnlyList<string> ContentFolders { get; init; } = [];

    public Log Log { get; init; } = new();

    /// <summary>Others may read the same clock, also before there is a stage.</summary>
    public Clock Clock { get; init; } = new(TimeProvider.System.GetUtcNow());

    /// <summary>Makes chance repeatable.</summary>
    public int Seed { get; init; } = Environment.TickCount;

    /// <summary>
    /// Images are decoded while they load, so that no frame waits for one. A run that hardly ever draws is several times as
    /// fast without.
    /// </summary>
    public bool DecodeAhead { get; init; } = true;

    public IWindow? Window { get; init; }
    public ISpeaker? Speaker { get; init; }
}
