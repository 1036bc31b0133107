namespace Parlune.Engine;

/// <summary>The catalog beside the program, and a newer one that came from the content server.</summary>
sealed class CatalogStore(IReadOnlyList<string> folders, string downloads)
{
    /// <summary>Reads the newer of the two. A damaged download is ignored and logged.</summary>
    public Catalog Read(string key, Action<string> complain)
    {
        string file = folders.Select(folder => Path.Combine(folder, Catalog.FileName)).FirstOrDefault(File.Exists)
            ?? throw new FileNotFoundException($"there is no {Catalog.FileName} in '{string.Join("', '", folders)}'");
        var newest = Catalog.Read(File.ReadAllBytes(file));
        if (ReadDownloaded(key, complain) is { } later && later.Created > newest.Created)
            newest = later;
        Tidy(newest);
        return newest;
    }

    /// <summary>Keeps a catalog that came from the content server.</summary>
    public void Keep(byte[] json, byte[] signature)
    {
        Directory.CreateDirectory(downloads);
        File.WriteAllBytes(Path.Combine(downloads, Catalog.FileName), json);
        File.WriteAllBytes(Path.Combine(downloads, Catalog.SignatureName), signature);
    }

    Catalog? ReadDownloaded(string key, Action<string> complain)
    {
        string file = Path.Combine(downloads, Catalog.FileName);
        if (!File.Exists(file))
            return null;
        try
        {
            return Catalog.ReadSigned(File.ReadAllBytes(file), File.ReadAllBytes(Path.Combine(downloads, Catalog.SignatureName)), key);
        }
        catch (Exception exception)
        {
            complain($"The downloaded content is left aside: {exception.Message}.");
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
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // Another game of this player has it open; the next start tries again.
            }
        }
    }
}
