/*
 * Gives a test its own temporary root with content, downloaded data and a signing key, so that
 * tests do not disturb each other's files. Build writes groups and returns the catalog as read
 * back from the disk, and Play opens a player that is given the matching public key. Dispose
 * deletes the whole root.
 */
using Parlune.Content.Build;
using Parlune.Engine;

namespace Parlune.Content.Tests;

/// <summary>A folder with content of its own, and stages that play it.</summary>
sealed class TestFolder : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("content-").FullName;
    readonly Signer signer;

    public TestFolder() => signer = new Signer(Path.Combine(root, "key.pem"));

    public string Content => Path.Combine(root, "content");

    /// <summary>Where a stage keeps what it downloads.</summary>
    public string Data => Path.Combine(root, "data");
    public string Key => signer.PublicKey;

    public Catalog Build(params Group[] groups) => Build(Content, signer, groups);

    public Catalog Build(string folder, params Group[] groups) => Build(folder, signer, groups);

    /// <summary>
    /// Signs with a second key, while Play still hands out the first, so a player has grounds to
    /// refuse the result.
    /// </summary>
    public Catalog BuildBySomeoneElse(string folder, params Group[] groups)
    {
        using var other = new Signer(Path.Combine(root, "other.pem"));
        return Build(folder, other, groups);
    }

    public TestPlayer Play() => new(Content, Data, Key);

    public void Dispose()
    {
        signer.Dispose();
        Directory.Delete(root, recursive: true);
    }

    static Catalog Build(string folder, Signer signer, Group[] groups)
    {
        // The cache is not under root: it is the default one, shared with other builds and kept
        // after Dispose.
        new Builder(folder, new Cache(Cache.DefaultFolder), signer, TextWriter.Null).Build(groups, module: null, onlySome: false);
        return Catalog.Read(File.ReadAllBytes(Path.Combine(folder, Catalog.FileName)));
    }
}
