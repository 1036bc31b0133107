/*
 * Counts the users of each loaded asset. Take starts a load on a worker or joins the one that is
 * there; GiveBack undoes one Take and unloads after the last. The table and the counts have no
 * lock, so both must be called from one thread at a time.
 */
namespace Parlune.Engine;

/// <summary>All that is loaded or being loaded, each thing once. What nobody uses any more is unloaded.</summary>
sealed class Shelf(BundleStore bundles, bool decodeAhead)
{
    /// <summary>A thing with the number of loads and templates that use it.</summary>
    public sealed class Holding(AssetEntry entry, Holding[] needs, Task<Asset> content)
    {
        public AssetEntry Entry { get; } = entry;
        public Holding[] Needs { get; } = needs;
        public Task<Asset> Content { get; } = content;
        public int Users { get; set; }
    }

    /// <summary>
    /// The key is the entry object itself: the same address in another bundle is another thing.
    /// </summary>
    readonly Dictionary<AssetEntry, Holding> held = [];

    /// <summary>Begins to load a thing with all that it needs, unless someone holds it already.</summary>
    public Holding Take(AssetEntry entry, Catalog catalog)
    {
        if (!held.TryGetValue(entry, out var holding))
        {
            // A need that the catalog lacks is dropped here; reading the template then reports
            // what is missing.
            Holding[] needs = [.. entry.Needs.Select(need => catalog.Find(need, entry.Bundle)).OfType<AssetEntry>().Select(need => Take(need, catalog))];
            held[entry] = holding = new Holding(entry, needs, Task.Run(() => ReadAsync(entry, needs)));
        }
        holding.Users++;
        return holding;
    }

    /// <summary>
    /// Needs are counted once per holding, not per user: two Takes of a template leave its atlas at
    /// 1, and only the second GiveBack brings that to 0.
    /// </summary>
    public void GiveBack(Holding holding)
    {
        if (--holding.Users > 0)
            return;
        held.Remove(holding.Entry);
        Array.ForEach(holding.Needs, GiveBack);
        // A load still running is unloaded when it ends; a failed one has nothing to unload.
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
                return new Asset(name, AtlasFile.Read(name, bytes, decodeAhead));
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
}
