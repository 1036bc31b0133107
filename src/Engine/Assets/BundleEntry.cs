using System.Text.Json.Serialization;

namespace Parlune.Engine;

public enum AssetKind { Template, Atlas, Sound, Data }

/// <summary>One thing in a bundle.</summary>
public sealed class AssetEntry
{
    public required string Address { get; init; }
    public required AssetKind Kind { get; init; }

    /// <summary>SHA-256 of its bytes.</summary>
    public required string Hash { get; init; }
    public required long Size { get; init; }

    /// <summary>The atlases and sounds that a template names.</summary>
    public IReadOnlyList<string> Needs { get; init; } = [];

    [JsonIgnore]
    public BundleEntry Bundle { get; internal set; } = null!;
}

/// <summary>All assets of one label, in one zip whose name changes with its content.</summary>
public sealed class BundleEntry
{
    public required string Label { get; init; }

    /// <summary>SHA-256 of the file.</summary>
    public required string Hash { get; init; }
    public required long Size { get; init; }
    public required IReadOnlyList<AssetEntry> Assets { get; init; }

    [JsonIgnore]
    public string File => $"{Label}.{Hash[..12]}.zip";
}
