using Parlune.Engine;

namespace Parlune.Content.Build;

/// <summary>
/// Remembers in the built folder what it was built from and which files it has, so that the next build is over at once when
/// nothing has changed.
/// </summary>
sealed class Stamp(string folder, string? module)
{
    const string FileName = "sources.stamp";

    readonly string sources = Sources.Hash(Sources.All
        .Append(typeof(Stamp).Assembly.Location).Append(typeof(Node).Assembly.Location).Append(module ?? "")
        .Where(file => file.Length > 0)
        .Select(file => $"{file} {File.GetLastWriteTimeUtc(file).Ticks}"));

    public bool IsCurrent => File.Exists(FileOf) && File.ReadAllText(FileOf) == Now;

    string Now => Sources.Hash([sources, .. Directory.GetFiles(folder).Where(file => file != FileOf).Order(StringComparer.Ordinal)]);

    string FileOf => Path.Combine(folder, FileName);

    public void Write() => File.WriteAllText(FileOf, Now);
}
