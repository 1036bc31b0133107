namespace Parlune.Engine;

/// <summary>
/// The game's content by address or label: templates, atlases, sounds and data out of the bundles that a catalog
/// lists. What the folders lack comes from the content server.
/// </summary>
public sealed class Assets : IDisposable
{
    readonly Stage stage;
    readonly CatalogStore catalogs;
    readonly BundleStore bundles;
    readonly Shelf shelf;
    readonly List<AssetLoad> loads = [];
    Catalog? catalog;

    internal Assets(Stage stage, IReadOnlyList<string> folders, string downloads, bool decodeAhead)
    {
        this.stage = stage;
        catalogs = new CatalogStore(folders, downloads);
        bundles = new BundleStore(folders, downloads);
        shelf = new Shelf(bundles, decodeAhead);
        ImageMemory.GiveBackAtOnce();
    }

    /// <summary>Address of the content server; without one the game plays what lies beside it.</summary>
    public string Server { get => bundles.Server; set => bundles.Server = value; }

    /// <summary>The public key (base64) of those whose catalogs count when they come from the content server.</summary>
    public string Key { get; set; } = "";

    /// <summary>Reads the catalog. Everything else needs it.</summary>
    public AssetLoad Open() => Begin("The content can't be opened", _ =>
    {
        var found = catalogs.Read(Key, complaint => stage.Post(() => stage.Log.Warning(complaint)));
        stage.Post(() => catalog = found);
        return Task.FromResult<IReadOnlyList<Asset>>([]);
    });

    /// <summary>
    /// Asks the content server for newer content and takes it as a whole, new bundles included, or not at all: a
    /// catalog without a good signature or a bundle with a wrong hash leaves everything as it is.
    /// </summary>
    public AssetLoad Update() => Begin("The content was not updated", async load =>
    {
        var json = await bundles.AskForAsync(Catalog.FileName);
        var signature = await bundles.AskForAsync(Catalog.SignatureName);
        var next = Catalog.ReadSigned(json, signature, Key);
        if (next.Created <= (catalog?.Created ?? 0))
            return [];
        // A label that the player has never had comes when it is asked for.
        await FetchAsync(load, next.Bundles.Where(bundle => catalog?.FindLabel(bundle.Label) is not { } old || bundles.Has(old)));
        catalogs.Keep(json, signature);
        stage.Post(() => catalog = next);
        return [];
    });

    public bool Has(string address) => catalog?.Find(address) != null;

    public bool HasLabel(string label) => catalog?.FindLabel(label) != null;

    /// <summary>All that the label needs is on the disk.</summary>
    public bool IsAtHand(string label) => catalog?.FindLabel(label) is { } bundle && catalog.BundlesOf(bundle).All(bundles.Has);

    public AssetLoad Load(string address) =>
        Load($"'{address}' can't be loaded", catalog?.Find(address) is { } entry ? [entry] : []);

    public AssetLoad LoadLabel(string label) =>
        Load($"The label '{label}' can't be loaded", catalog?.FindLabel(label)?.Assets ?? []);

    /// <summary>Fetches the label's bundles that the disk lacks; with nothing to fetch the total is 0 bytes.</summary>
    public AssetLoad Download(string label)
    {
        var bundle = catalog?.FindLabel(label);
        BundleEntry[] missing = bundle == null ? [] : [.. catalog!.BundlesOf(bundle).Where(item => !bundles.Has(item))];
        var load = Begin($"The label '{label}' can't be downloaded", async load =>
        {
            if (bundle == null)
                throw new InvalidDataException("the catalog lacks it");
            await FetchAsync(load, missing);
            return [];
        });
        load.TotalBytes = missing.Sum(item => item.Size);
        return load;
    }

    /// <summary>Drops everything that was loaded and all loads under way. The catalog stays.</summary>
    internal void Clear()
    {
        foreach (var load in loads.ToArray())
            load.Release();
        bundles.Close();
    }

    public void Dispose()
    {
        Clear();
        bundles.Dispose();
    }

    AssetLoad Load(string complaint, IReadOnlyList<AssetEntry> entries)
    {
        Shelf.Holding[] holdings = [.. entries.Select(entry => shelf.Take(entry, catalog!))];
        var load = Begin(complaint, async load =>
        {
            if (holdings.Length == 0)
                throw new InvalidDataException("the catalog lacks it");
            var items = new List<Asset>(holdings.Length);
            foreach (var holding in holdings)
            {
                items.Add(await holding.Content);
                load.LoadedBytes += holding.Entry.Size;
            }
            return items;
        }, () => Array.ForEach(holdings, shelf.GiveBack));
        load.TotalBytes = entries.Sum(entry => entry.Size);
        return load;
    }

    async Task FetchAsync(AssetLoad load, IEnumerable<BundleEntry> wanted)
    {
        BundleEntry[] missing = [.. wanted.Where(bundle => !bundles.Has(bundle))];
        load.TotalBytes = missing.Sum(bundle => bundle.Size);
        foreach (var bundle in missing)
            await bundles.FetchAsync(bundle, count => load.LoadedBytes += count);
    }

    /// <summary>Runs on a worker thread and completes the load on a later frame.</summary>
    AssetLoad Begin(string complaint, Func<AssetLoad, Task<IReadOnlyList<Asset>>> work, Action? released = null)
    {
        var load = new AssetLoad(load =>
        {
            loads.Remove(load);
            released?.Invoke();
        });
        loads.Add(load);
        stage.BeginWork();
        _ = Task.Run(async () =>
        {
            IReadOnlyList<Asset> items = [];
            string? error = null;
            bool refused = false;
            try
            {
                items = await work(load);
            }
            catch (Exception exception)
            {
                error = $"{complaint}: {exception.Message}.";
                refused = exception is InvalidDataException;
            }
            stage.Post(() => End(load, items, error, refused));
            stage.EndWork();
        });
        return load;
    }

    void End(AssetLoad load, IReadOnlyList<Asset> items, string? error, bool refused)
    {
        if (load.Released)
            return;
        if (error != null)
            stage.Log.Error(error);
        stage.Guard(() => load.Complete(items, error, refused));
        if (error != null)
            load.Release();
    }
}
