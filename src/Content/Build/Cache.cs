namespace Parlune.Content.Build;

/// <summary>
/// What took long to make, by the hash of what it was made from. All work trees of a user share it; what nobody has
/// used for a month goes.
/// </summary>
sealed class Cache(string folder)
{
    static readonly TimeSpan kept = TimeSpan.FromDays(30);

    public static string DefaultFolder { get; } = Environment.GetEnvironmentVariable("PARLUNE_CONTENT_CACHE") ??
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Parlune.Content", "cache");

    public byte[] Get(string key, Func<byte[]> make)
    {
        if (Find(key) is { } known)
            return known;
        var bytes = make();
        Put(key, bytes);
        return bytes;
    }

    public byte[]? Find(string key)
    {
        string file = FileOf(key);
        if (!File.Exists(file))
            return null;
        if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) > kept / 10)
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
        return File.ReadAllBytes(file);
    }

    // Another build may write the same file at the same time, with the same content.
    public void Put(string key, byte[] bytes)
    {
        string file = FileOf(key);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string part = $"{file}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        File.WriteAllBytes(part, bytes);
        File.Move(part, file, overwrite: true);
    }

    public void Tidy()
    {
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories))
        {
            if (DateTime.UtcNow - file.LastWriteTimeUtc > kept)
                file.Delete();
        }
    }

    string FileOf(string key) => Path.Combine(folder, key[..2], key);
}
