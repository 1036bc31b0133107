namespace Parlune.Engine;

/// <summary>
/// The game's content by address or label: templates, atlases, sounds and data out of the bundles that a catalog
/// lists. What the folders lack comes from the content server.
/// </summary>
public sealed class Assets : IDisposable
{
    readonly Stage stage;
    readonly IReadOnlyList<string> folders;
    readonly string downloads;
    readonly BundleStore bundles;
    readonly List<AssetLoad> loads = [];
    readonly Dictionary<AssetEntry, Holding> held = [];
    Catalog? catalog;

    internal Assets(Stage stage, IReadOnlyList<string> folders, string downloads)
    {
        this.stage = stage;
        this.folders = folders;
        this.downloads = downloads;
        bundles = new BundleStore(folders, downloads);
        ImageMemory.GiveBackAtOnce();
    }

    /// <summary>Address of the content server; without one the game plays what lies beside it.</summary>
    public string Server { get => bundles.Server; set => bundles.Server = value; }

    /// <summary>The public key (base64) of those whose catalogs count when they come from the content server.</summary>
    public string Key { get; set; } = "";

    /// <summary>Reads the catalog. Everything else needs it.</summary>
    public AssetLoad Open() => Begin("The content can't be opened", _ =>
    {
        var found = FindCatalog();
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
        Directory.CreateDirectory(downloads);
        File.WriteAllBytes(Path.Combine(downloads, Catalog.FileName), json);
        File.WriteAllBytes(Path.Combine(downloads, Catalog.SignatureName), signature);
        stage.Post(() => catalog = next);
        return [];
    });

    public bool Has(string address) => catalog?.Find(address) != null;

    public bool HasLabel(string label) => catalog?.FindLabel(label) != null;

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

    // ---- loading ----

    /// <summary>A loaded thing, or one under way, with the number of loads and templates that use it.</summary>
    sealed class Holding(AssetEntry entry, Holding[] needs, Task<Asset> content)
    {
        public AssetEntry Entry { get; } = entry;
        public Holding[] Needs { get; } = needs;
        public Task<Asset> Content { get; } = content;
        public int Users { get; set; }
    }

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
        load.Complete(items, error, refused);
        if (error != null)
            load.Release();
    }

    AssetLoad Load(string complaint, IReadOnlyList<AssetEntry> entries)
    {
        Holding[] holdings = [.. entries.Select(Hold)];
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
        }, () => Array.ForEach(holdings, Drop));
        load.TotalBytes = entries.Sum(entry => entry.Size);
        return load;
    }

    Holding Hold(AssetEntry entry)
    {
        if (!held.TryGetValue(entry, out var holding))
        {
            Holding[] needs = [.. entry.Needs.Select(need => catalog!.Find(need, entry.Bundle)).OfType<AssetEntry>().Select(Hold)];
            held[entry] = holding = new Holding(entry, needs, Task.Run(() => ReadAsync(entry, needs)));
        }
        holding.Users++;
        return holding;
    }

    void Drop(Holding holding)
    {
        if (--holding.Users > 0)
            return;
        held.Remove(holding.Entry);
        Array.ForEach(holding.Needs, Drop);
        holding.Content.ContinueWith(Unload, TaskContinuationOptions.ExecuteSynchronously | TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    static void Unload(Task<Asset> content)
    {
        (content.Result.Content as Atlas)?.Unload();
        (content.Result.Content as SoundClip)?.Unload();
    }

    async Task<Asset> ReadAsync(AssetEntry entry, Holding[] needs)
    {
        string name = entry.Address;
        var bytes = await bundles.ReadAsync(entry);
        switch (entry.Kind)
        {
            case AssetKind.Atlas:
                return new Asset(name, AtlasFile.Read(name, bytes));
            case AssetKind.Sound:
                return new Asset(name, SoundFile.Read(name, bytes));
            case AssetKind.Data:
                return new Asset(name, new DataAsset(name, bytes));
            default:
                var named = new Dictionary<string, object>();
                foreach (var need in needs)
                    named[need.Entry.Address] = (await need.Content).Content;
                return new Asset(name, TemplateFile.Read(bytes, named.GetValueOrDefault));
        }
    }

    // ---- catalogs ----

    async Task FetchAsync(AssetLoad load, IEnumerable<BundleEntry> wanted)
    {
        BundleEntry[] missing = [.. wanted.Where(bundle => !bundles.Has(bundle))];
        load.TotalBytes = missing.Sum(bundle => bundle.Size);
        foreach (var bundle in missing)
            await bundles.FetchAsync(bundle, count => load.LoadedBytes += count);
    }

    /// <summary>The catalog beside the program, or a newer one that came from the content server.</summary>
    Catalog FindCatalog()
    {
        string file = folders.Select(folder => Path.Combine(folder, Catalog.FileName)).FirstOrDefault(File.Exists)
            ?? throw new FileNotFoundException($"there is no {Catalog.FileName} in '{string.Join("', '", folders)}'");
        var own = Catalog.Read(File.ReadAllBytes(file));
        if (FindDownloaded() is { } later && later.Created > own.Created)
            own = later;
        Tidy(own);
        return own;
    }

    Catalog? FindDownloaded()
    {
        string file = Path.Combine(downloads, Catalog.FileName);
        if (!File.Exists(file))
            return null;
        try
        {
            return Catalog.ReadSigned(File.ReadAllBytes(file), File.ReadAllBytes(Path.Combine(downloads, Catalog.SignatureName)), Key);
        }
        catch (Exception exception)
        {
            string complaint = $"The downloaded content is left aside: {exception.Message}.";
            stage.Post(() => stage.Log.Warning(complaint));
            return null;
        }
    }

    void Tidy(Catalog current)
    {
        if (!Directory.Exists(downloads))
            return;
        var wanted = current.Bundles.Select(bundle => bundle.File).Append(Catalog.FileName).Append(Catalog.SignatureName).ToHashSet();
        foreach (string file in Directory.GetFiles(downloads))
        {
            if (wanted.Contains(Path.GetFileName(file)))
                continue;
            try
            {
                File.Delete(file);
            }
            catch (IOException)
            {
                // Another game of this player has it open; the next start tries again.
            }
        }
    }
}
