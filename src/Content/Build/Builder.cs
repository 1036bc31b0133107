/*
 * Turns groups of assets into bundle files, and lists them in a signed catalog in the same folder.
 * Build collects the parts of each label, checks names and references before any slow work, and
 * asks the cache which bundles are already there. Only the parts of the other labels are made, all
 * in one parallel run, and then bundled. Write comes last: it replaces the catalog if the set of
 * bundles differs, and removes zip files that the new one does not list.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using Parlune.Engine;

namespace Parlune.Content.Build;

/// <summary>Makes the bundles and the catalog of a folder, and each bundle only when something in it has changed.</summary>
sealed class Builder(string folder, Cache cache, Signer signer, TextWriter output)
{
    public const string ModuleLabel = "HotFix";

    /// <summary>The public key, for the settings of games that are to take this content from a server.</summary>
    const string KeyName = "content-key.txt";

    /// <summary>Labels outside the groups stay as they are: all of them when only some groups are built, else the game module's.</summary>
    public void Build(IEnumerable<Group> groups, string? module, bool onlySome)
    {
        Directory.CreateDirectory(folder);
        var before = ReadCatalog();
        var mistakes = new ConcurrentQueue<Exception>();
        // PartsOf catches its exceptions and returns no parts, so that each group gets its turn
        // and all mistakes are thrown together below.
        var labels = groups.AsParallel().ToDictionary(group => group.Label, PartsOf);
        if (!mistakes.IsEmpty)
            throw new AggregateException(mistakes);
        if (module != null)
            labels.Add(ModuleLabel, [Part.Data(ModuleLabel, File.ReadAllBytes(module))]);
        // A label that is built now replaces its old entry. In a full build, the entry of a group
        // that no longer exists is dropped here, and Write then deletes its file.
        BundleEntry[] kept = [.. (before?.Bundles ?? []).Where(bundle =>
            !labels.ContainsKey(bundle.Label) && (onlySome || bundle.Label == ModuleLabel))];
        Check(labels, kept);

        var found = labels.AsParallel().ToDictionary(label => label.Key, label => Find(label.Key, label.Value));
        var assets = Make([.. labels.Where(label => found[label.Key] == null).SelectMany(label => label.Value)]);
        // This query is lazy and runs only when Write's argument is put together; by then Make has
        // finished all the parts that Bundle looks up.
        var bundles = labels.AsParallel().Select(label => found[label.Key] ?? Bundle(label.Key, label.Value, assets));
        Write([.. bundles.Concat(kept.AsParallel()).OrderBy(bundle => bundle.Label, StringComparer.Ordinal)], before);

        // The first mistake would hide those in other groups.
        Part[] PartsOf(Group group)
        {
            try
            {
                return [.. Part.Of(group, cache)];
            }
            catch (Exception exception)
            {
                mistakes.Enqueue(exception);
                return [];
            }
        }
    }

    static void Check(Dictionary<string, Part[]> labels, BundleEntry[] kept)
    {
        // Kept bundles count too, so a part may need an asset whose label is not built this time.
        var known = labels.Values.SelectMany(parts => parts.Select(part => part.Address))
            .Concat(kept.SelectMany(bundle => bundle.Assets.Select(asset => asset.Address))).ToHashSet();
        foreach (var (label, parts) in labels)
        {
            // Without a duplicate, FirstOrDefault gives an empty pair whose key is null, and the
            // pattern does not match. Addresses are compared within one label only.
            if (parts.CountBy(part => part.Address).FirstOrDefault(name => name.Value > 1).Key is { } twice)
                throw new ContentException($"The label '{label}' has two assets called '{twice}'.");
            foreach (var part in parts)
            {
                if (part.Needs.FirstOrDefault(need => !known.Contains(need)) is { } missing)
                    throw new ContentException($"'{part.Address}' in '{label}' names '{missing}', which is in no label.");
            }
        }
    }

    // The number goes up when bundles or their catalog entries are written in another way.
    static string KeyOf(string label, Part[] parts) =>
        Sources.Hash(["bundle 2", TemplateFile.Format, label, .. parts.Select(part => $"{part.Kind} {part.Address} {part.Key}")]);

    BundleEntry? Find(string label, Part[] parts)
    {
        // The cache holds the bundle's catalog entry, not the bundle itself. As other folders can
        // share the cache, a known entry counts only if this folder has the file.
        if (cache.Find(KeyOf(label, parts)) is not { } bytes)
            return null;
        var bundle = JsonSerializer.Deserialize<BundleEntry>(bytes)!;
        return File.Exists(Path.Combine(folder, bundle.File)) ? bundle : null;
    }

    /// <summary>Each core takes one part after another, the slow ones first, so that none is left alone with a long one at the end.</summary>
    ConcurrentDictionary<Part, byte[]> Make(Part[] parts)
    {
        var progress = new Progress(output, parts);
        var made = new ConcurrentDictionary<Part, byte[]>();
        // Without buffering a worker takes one part at a time; with it, one worker could claim
        // several slow parts while others run idle.
        var queue = Partitioner.Create(parts.OrderByDescending(part => part.IsSlow), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(queue, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, part =>
        {
            made[part] = part.Make();
            progress.Done(part);
        });
        progress.End();
        return made;
    }

    BundleEntry Bundle(string label, Part[] parts, ConcurrentDictionary<Part, byte[]> made)
    {
        var bundle = BundleFile.Write(folder, label, [.. parts.Select(part => new NewAsset(part.Address, part.Kind, made[part], part.Needs))]);
        // Stored only after the bundle is written, so a failed write leaves no entry behind.
        cache.Put(KeyOf(label, parts), JsonSerializer.SerializeToUtf8Bytes(bundle));
        return bundle;
    }

    Catalog? ReadCatalog()
    {
        string file = Path.Combine(folder, Catalog.FileName);
        try
        {
            return File.Exists(file) ? Catalog.Read(File.ReadAllBytes(file)) : null;
        }
        catch (Exception exception) when (exception is InvalidDataException or JsonException)
        {
            // An unreadable catalog counts as none: no old bundles are kept, and a new catalog is
            // written.
            return null;
        }
    }

    void Write(BundleEntry[] bundles, Catalog? before)
    {
        string keyFile = Path.Combine(folder, KeyName), signatureFile = Path.Combine(folder, Catalog.SignatureName);
        // The same files in the same order leave the old catalog with its time and signature. This
        // relies on Build sorting the bundles by label.
        if (before != null && File.Exists(keyFile) && File.Exists(signatureFile)
            && before.Bundles.Select(bundle => bundle.File).SequenceEqual(bundles.Select(bundle => bundle.File)))
            return;
        long now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        // Always later than the catalog before, even if the clock went back: with 1000 before and
        // 990 now, it becomes 1001.
        var catalog = new Catalog { Format = TemplateFile.Format, Created = Math.Max(now, before?.Created + 1 ?? 0), Bundles = bundles };
        var json = catalog.Write();
        File.WriteAllText(keyFile, signer.PublicKey);
        File.WriteAllBytes(signatureFile, signer.Sign(json));
        File.WriteAllBytes(Path.Combine(folder, Catalog.FileName), json);
        // Old bundles go only after the new catalog is in place, so the one on disk does not lose
        // files it still lists.
        var current = bundles.Select(bundle => bundle.File).ToHashSet();
        foreach (string file in Directory.GetFiles(folder, "*.zip"))
        {
            if (!current.Contains(Path.GetFileName(file)))
                File.Delete(file);
        }
    }
}
