/*
 * Fetches a machine's assets in two phases, then answers lookups by name from one shared map.
 * LoadingResource starts the common label and the machine's own; when both have arrived, OnLoaded
 * has the optional video label checked, and the scene switch is told that the content is ready
 * once the videos are in or turn out not to exist. Lookups go through Find, and symbol views come
 * from pools built on templates in the map. ReleaseResources gives back the tasks, the pools and
 * their container.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>
/// Loads a machine's content and hands it out by name. It belongs to the running machine, and before that to the scene
/// switch that has made it; whoever owns it releases it.
/// </summary>
public class SlotResourceProvider : ISlotResourceProvider
{
    const string CommonLabel = "Slot_Common";

    /// <summary>The loading bar's part for the content; the rest is not this one's.</summary>
    const float LoadingShare = .7f;
    const int PooledSymbols = 8;

    readonly Dictionary<string, object> nameToResourceMap = [];
    readonly HashSet<string> reported = [];
    readonly List<AssetLoadingTask> tasks = [];
    readonly Dictionary<string, SymbolPool> symbolPools = [];
    readonly Node poolContainerTransform;
    readonly int switchActionId;
    int missing;
    bool isResourceRelease;

    public SlotResourceProvider(int subjectId, int switchActionId)
    {
        SubjectId = subjectId;
        this.switchActionId = switchActionId;
        // The container joins the stage here, so even a provider that never loads anything has to
        // be released.
        poolContainerTransform = new Node("SymbolPoolContainer", Launch.Stage.Root) { Active = false };
    }

    public int SubjectId { get; }

    string Label => $"Slot_{SubjectId}";
    string VideoLabel => $"{Label}_Video";

    public void LoadingResource()
    {
        // Set before either load starts, so that the first label to finish counts down to 1 and
        // can't end the phase alone.
        missing = 2;
        Load(CommonLabel);
        Load(Label);
    }

    void Load(string label) => tasks.Add(Client.Assets.LoadAssets(label, OnLoaded, _ => OnLoadFailed()));

    void OnLoaded(AssetLoadingTask task)
    {
        // When two labels bring the same name, the one that finishes last wins.
        foreach (var asset in task.GetAssets())
            nameToResourceMap[asset.Name] = asset.Content;
        if (--missing > 0)
            return;
        // The address tells the phases apart: the count also reaches 0 after the first one, when
        // the videos are still to be checked.
        if (task.Address == VideoLabel)
            TellReady();
        else
            LoadVideos();
    }

    /// <summary>Only few machines have any.</summary>
    void LoadVideos() => Client.Assets.CheckHasResources(VideoLabel, exists =>
    {
        // A release may come while the check is under way; a load started after it would never be
        // released.
        if (isResourceRelease)
            return;
        missing = 1;
        if (exists)
            Load(VideoLabel);
        else
            TellReady();
    });

    void TellReady() => EventBus.Dispatch(new EventSceneSwitchMask(SwitchMask.MASK_RESOURCE_READY, switchActionId));

    void OnLoadFailed()
    {
        if (!isResourceRelease)
            SlotMachines.ReturnToLobby(switchActionId);
    }

    public float GetCompleteProgress()
    {
        long total = 0;
        long loaded = 0;
        foreach (var task in tasks)
        {
            total += task.GetHandle().TotalBytes;
            loaded += task.GetHandle().LoadedBytes;
        }
        // With 50 of 200 bytes loaded this gives 0.175. While no sizes are known the total is 0,
        // and so is the result.
        return total > 0 ? (float)loaded / total * LoadingShare : 0;
    }

    public bool Has(string name) => nameToResourceMap.ContainsKey(name);

    /// <summary>
    /// An asset of another type than T counts as missing too.
    /// </summary>
    T? Find<T>(string name) where T : class => nameToResourceMap.GetValueOrDefault(name) as T ?? Missing<T>(name);

    /// <summary>The game goes on without it. An empty name is how a machine's file says "none".</summary>
    T? Missing<T>(string name) where T : class
    {
        // The name is recorded last, so only a real gap uses up its single report.
        if (name.Length > 0 && !isResourceRelease && reported.Add(name))
            GameDebugLog.LogError($"Machine {SubjectId} has no {(typeof(T) == typeof(Node) ? "template" : typeof(T).Name)} '{name}'.");
        return null;
    }

    public MachineConfig? GetMachineConfig() =>
        Find<DataAsset>($"SlotConfig_{SubjectId}") is { } file ? MachineConfig.Read(file.Text) : null;

    public Node? GetSpinPanel(int panelId) => GetSlotPrefab($"{Label}_Wheel_{panelId}");

    public Node? GetSpinUI(string viewAddress) => GetSlotPrefab(viewAddress);

    public Node? GetSlotPrefab(string address) => Find<Node>(address)?.Copy();

    /// <summary>Loads a template that is not among the machine's own and hands over a copy. It stays loaded as long as they do.</summary>
    public void GetPrefabAsync(string address, Action<Node?> callback) =>
        tasks.Add(Client.Assets.LoadAsset(address, task => callback(task.InstantiateAsset())));

    public SoundClip? GetAudioClip(string audioName) => Find<SoundClip>(audioName);

    public Node? GetVideoClip(string videoName) => GetSlotPrefab(videoName);

    /// <summary>
    /// A missing atlas is reported by Find, and then once more here together with the sprite's
    /// name.
    /// </summary>
    public Sprite? GetSpriteFromAtlas(string atlasName, string spriteName) =>
        Find<Atlas>(atlasName)?[spriteName] ?? Missing<Sprite>($"{atlasName}/{spriteName}");

    public void PrepareResource(List<SymbolConfig> symbols)
    {
        foreach (var config in symbols)
            FindPool(config, PooledSymbols);
    }

    public SymbolView? GetSlotSymbol(SymbolConfig config)
    {
        var view = FindPool(config, 1)?.GetSymbolView();
        // A shared pool may hand out a view that last showed another symbol.
        if (view != null && view.SymbolId != config.SymbolId)
            view.UpdateConfig(config);
        return view;
    }

    /// <summary>Symbols with the same template share a pool.</summary>
    SymbolPool? FindPool(SymbolConfig config, int size)
    {
        // An existing pool keeps its size, so a symbol prepared with 8 is not affected by the 1
        // that GetSlotSymbol passes.
        if (symbolPools.TryGetValue(config.PrefabName, out var pool))
            return pool;
        if (Find<Node>(config.PrefabName) is not { } template)
            return null;
        pool = new SymbolPool(poolContainerTransform, template, config, size);
        symbolPools.Add(config.PrefabName, pool);
        return pool;
    }

    public void ReleaseResources()
    {
        if (isResourceRelease)
            return;
        // Set before anything is freed, so that late failures no longer send the player to the
        // lobby and lookups no longer log.
        isResourceRelease = true;
        foreach (var task in tasks)
            task.Release();
        foreach (var pool in symbolPools.Values)
            pool.ClearPool();
        symbolPools.Clear();
        nameToResourceMap.Clear();
        poolContainerTransform.Destroy();
    }
}
