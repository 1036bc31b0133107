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
        var labels = groups.AsParallel().ToDictionary(group => group.Label, group => Part.Of(group, cache).ToArray());
        if (module != null)
            labels.Add(ModuleLabel, [Part.Data(ModuleLabel, File.ReadAllBytes(module))]);
        BundleEntry[] kept = [.. (before?.Bundles ?? []).Where(bundle =>
            !labels.ContainsKey(bundle.Label) && (onlySome || bundle.Label == ModuleLabel))];
        Check(labels, kept);

        var progress = new Progress(output);
        var made = labels.AsParallel().Select(label => Find(label.Key, label.Value) ?? Make(label.Key, label.Value, progress));
        Write([.. made.Concat(kept.AsParallel()).OrderBy(bundle => bundle.Label, StringComparer.Ordinal)], before);
        progress.End();
    }

    static void Check(Dictionary<string, Part[]> labels, BundleEntry[] kept)
    {
        var known = labels.Values.SelectMany(parts => parts.Select(part => part.Address))
            .Concat(kept.SelectMany(bundle => bundle.Assets.Select(asset => asset.Address))).ToHashSet();
        foreach (var (label, parts) in labels)
        {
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
        if (cache.Find(KeyOf(label, parts)) is not { } bytes)
            return null;
        var bundle = JsonSerializer.Deserialize<BundleEntry>(bytes)!;
        return File.Exists(Path.Combine(folder, bundle.File)) ? bundle : null;
    }

    BundleEntry Make(string label, Part[] parts, Progress progress)
    {
        progress.Begin(parts.Length);
        var assets = new NewAsset[parts.Length];
        Parallel.For(0, parts.Length, i =>
        {
            assets[i] = new NewAsset(parts[i].Address, parts[i].Kind, parts[i].Make(), parts[i].Needs);
            progress.Done(parts[i].Address);
        });
        var bundle = BundleFile.Write(folder, label, assets);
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
            return null;
        }
    }

    void Write(BundleEntry[] bundles, Catalog? before)
    {
        if (before != null && before.Bundles.Select(bundle => bundle.File).SequenceEqual(bundles.Select(bundle => bundle.File)))
            return;
        long now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        var catalog = new Catalog { Format = TemplateFile.Format, Created = Math.Max(now, before?.Created + 1 ?? 0), Bundles = bundles };
        var json = catalog.Write();
        File.WriteAllText(Path.Combine(folder, KeyName), signer.PublicKey);
        File.WriteAllBytes(Path.Combine(folder, Catalog.SignatureName), signer.Sign(json));
        File.WriteAllBytes(Path.Combine(folder, Catalog.FileName), json);
        var current = bundles.Select(bundle => bundle.File).ToHashSet();
        foreach (string file in Directory.GetFiles(folder, "*.zip"))
        {
            if (!current.Contains(Path.GetFileName(file)))
                File.Delete(file);
        }
    }
}
