namespace Parlune.Engine;

/// <summary>
/// A load under way. It always completes on a later frame than it was asked for, well or badly, unless it was released.
/// </summary>
public sealed class AssetLoad
{
    Action<AssetLoad>? release;

    internal AssetLoad(Action<AssetLoad> release) => this.release = release;

    public bool Done { get; private set; }
    public string? Error { get; private set; }
    public bool Failed => Error != null;

    /// <summary>The download was damaged or not signed by us, so a retry would not help.</summary>
    public bool Refused { get; private set; }
    public bool Released => release == null;

    /// <summary>0 to 1.</summary>
    public float Progress => Done ? 1 : TotalBytes > 0 ? (float)LoadedBytes / TotalBytes : 0;
    public long TotalBytes { get; internal set; }
    public long LoadedBytes { get; internal set; }

    /// <summary>All that was loaded; one entry for a load by address.</summary>
    public IReadOnlyList<Asset> Items { get; private set; } = [];

    /// <summary>The first item as this type; null when it is something else or missing.</summary>
    public T? Get<T>() where T : class => Items.Count > 0 ? Items[0].Content as T : null;

    /// <summary>Called once, when the load is done or has failed.</summary>
    public event Action<AssetLoad>? Completed;

    /// <summary>Gives the assets back and silences the callback. Twice is harmless.</summary>
    public void Release()
    {
        if (release is not { } giveBack)
            return;
        // Whoever still knows this load must not keep a machine's sounds and templates alive through it.
        release = null;
        Items = [];
        Completed = null;
        giveBack(this);
    }

    internal void Complete(IReadOnlyList<Asset> items, string? error, bool refused)
    {
        Items = items;
        Error = error;
        Refused = refused;
        Done = true;
        Completed?.Invoke(this);
    }
}
