using Parlune.Engine;

namespace Hotfix;

/// <summary>
/// A load and what it brought. Whoever asked for it releases it; after that it calls nobody and holds nothing.
/// </summary>
public sealed class AssetLoadingTask
{
    readonly AssetsManager manager;
    readonly AssetLoad handle;
    readonly Action<AssetLoadingTask>? loadFailed;
    Action<AssetLoadingTask>? loadComplete;

    internal AssetLoadingTask(
        string address, AssetsManager manager, AssetLoad handle,
        Action<AssetLoadingTask>? loadComplete, Action<AssetLoadingTask>? loadFailed)
    {
        Address = address;
        this.manager = manager;
        this.handle = handle;
        this.loadComplete = loadComplete;
        this.loadFailed = loadFailed;
        handle.Completed += OnLoadComplete;
    }

    public string Address { get; }

    /// <summary>It has loaded and its callback has run.</summary>
    public bool IsLoadComplete { get; private set; }

    bool Holds => handle is { Done: true, Failed: false, Released: false };

    /// <summary>The engine's load, for its byte counts.</summary>
    public AssetLoad GetHandle() => handle;

    public float GetCompleteProgress() => handle.Released ? 0 : handle.Progress;

    /// <summary>All loaded things; none while it loads and after its release.</summary>
    public IReadOnlyList<Asset> GetAssets() => Holds ? handle.Items : [];

    /// <summary>The one loaded thing, or the one of this name out of a group; null when it is no T.</summary>
    public T? GetAsset<T>(string? assetName = null) where T : class
    {
        foreach (var asset in GetAssets())
        {
            if (assetName == null || handle.Items.Count == 1 || asset.Name == assetName)
                return asset.Content as T;
        }
        return null;
    }

    /// <summary>A copy of a loaded template, not yet on the stage.</summary>
    public Node? InstantiateAsset(string? assetName = null)
    {
        PTS.Bugyly?.LogDebug($"InstantiateAsset: {Address},{Holds}");
        return GetAsset<Node>(assetName)?.Copy();
    }

    /// <summary>Adds a callback after those that are set. Once the load is complete, this has no effect.</summary>
    public void AppendLoadCompleteAction(Action<AssetLoadingTask> onLoadingComplete) => loadComplete += onLoadingComplete;

    public void Release()
    {
        if (handle.Released)
            return;
        manager.ReleaseTask(this);
        handle.Release();
    }

    /// <summary>From now on it calls nobody, but holds what it loads until it is released.</summary>
    public void MakeInvalid() => handle.Completed -= OnLoadComplete;

    void OnLoadComplete(AssetLoad load)
    {
        if (load.Failed)
        {
            PTS.Bugyly?.ReportException(new InvalidDataException(load.Error), $"LoadAssetsFailed:{Address}");
            Release();
            loadFailed?.Invoke(this);
            return;
        }
        loadComplete?.Invoke(this);
        IsLoadComplete = true;
    }
}
