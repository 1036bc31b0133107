using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// Where the game gets its content from. A load belongs to whoever asked for it; the manager only knows them all, to
/// give everything back at the end. Callbacks come on a later frame, and never after the manager's end.
/// </summary>
public sealed class AssetsManager
{
    static readonly string[] residentAssetsAddress = [AtlasName.MainUIAtlas, "CoinFlyParticles", "ScreenLoadingView"];

    readonly Assets assets = Launch.Stage.Assets;
    readonly List<AssetLoadingTask> taskList = [];
    readonly List<AssetLoad> downloads = [];
    readonly Dictionary<string, object> residentAssets = [];
    bool destroyed;

    /// <summary>Loads the asset at an address.</summary>
    public AssetLoadingTask LoadAsset(
        string address, Action<AssetLoadingTask>? loadComplete = null, Action<AssetLoadingTask>? loadFailed = null) =>
        Keep(nameof(LoadAsset), new AssetLoadingTask(address, this, assets.Load(address), loadComplete, loadFailed));

    /// <summary>Loads all assets with a label.</summary>
    public AssetLoadingTask LoadAssets(
        string label, Action<AssetLoadingTask>? loadComplete = null, Action<AssetLoadingTask>? loadFailed = null) =>
        Keep(nameof(LoadAssets), new AssetLoadingTask(label, this, assets.LoadLabel(label), loadComplete, loadFailed));

    /// <summary>Loads what is needed everywhere and stays for the whole run.</summary>
    public void LoadResidentAssets(Action finishCallback, Action? failedCallback = null)
    {
        int missing = residentAssetsAddress.Length;
        foreach (string address in residentAssetsAddress)
        {
            LoadAsset(address, task =>
            {
                foreach (var asset in task.GetAssets())
                    residentAssets.TryAdd(asset.Name, asset.Content);
                if (--missing == 0)
                    finishCallback();
            }, _ => failedCallback?.Invoke());
        }
    }

    public T? GetResidentAsset<T>(string name) where T : class => residentAssets.GetValueOrDefault(name) as T;

    /// <summary>A copy of a resident template, not yet on the stage.</summary>
    public Node? InstantiateResidentAsset(string name) => GetResidentAsset<Node>(name)?.Copy();

    /// <summary>Tells whether there is anything under a label.</summary>
    public void CheckHasResources(string label, Action<bool> completeCallBack) => Launch.Stage.Post(() =>
    {
        if (!destroyed)
            completeCallBack(assets.HasLabel(label));
    });

    /// <summary>Fetches what a label needs and this device lacks. The answer tells how far it is.</summary>
    public AssetLoad DownloadDependenciesAsync(string label, Action? completeCallBack = null, Action? failedCallBack = null)
    {
        var download = assets.Download(label);
        downloads.Add(download);
        download.Completed += load =>
        {
            downloads.Remove(load);
            (load.Failed ? failedCallBack : completeCallBack)?.Invoke();
        };
        return download;
    }

    public void Destroy()
    {
        destroyed = true;
        ReleaseAllTask();
        foreach (var download in downloads)
            download.Release();
        downloads.Clear();
        residentAssets.Clear();
    }

    public void ReleaseAllTask()
    {
        foreach (var task in taskList.ToArray())
            task.Release();
    }

    internal void ReleaseTask(AssetLoadingTask task) => taskList.Remove(task);

    AssetLoadingTask Keep(string operation, AssetLoadingTask task)
    {
        PTS.Bugyly?.LogDebug($"{operation}: {task.Address}");
        taskList.Add(task);
        return task;
    }
}
