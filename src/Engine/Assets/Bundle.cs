/*
 * Opens one zip and gives out single entries as byte arrays. The archive stays open until Dispose,
 * and a lock lets workers take turns at it. A wrong length, a wrong hash and an unreadable zip end
 * in the same exception.
 */
using System.IO.Compression;
using System.Security.Cryptography;

namespace Parlune.Engine;

/// <summary>An open bundle. It gives out only bytes whose hash is the catalog's.</summary>
sealed class Bundle : IDisposable
{
    /// <summary>
    /// The entries share the archive's one stream, so two reads at once would move each other's
    /// position.
    /// </summary>
    readonly Lock gate = new();
    readonly ZipArchive archive;
    readonly string name;

    public Bundle(string file)
    {
        name = Path.GetFileName(file);
        var stream = File.OpenRead(file);
        try
        {
            archive = new ZipArchive(stream);
        }
        catch (InvalidDataException)
        {
            stream.Dispose();
            throw Damaged();
        }
    }

    /// <summary>May be called by several workers at once.</summary>
    public byte[] Read(AssetEntry asset)
    {
        var bytes = new byte[asset.Size];
        try
        {
            lock (gate)
            {
                // A missing entry becomes an empty stream, which ReadExactly reports as too short.
                using var stream = archive.GetEntry(asset.Address)?.Open() ?? Stream.Null;
                stream.ReadExactly(bytes);
            }
        }
        catch (Exception exception) when (exception is InvalidDataException or EndOfStreamException)
        {
            throw Damaged();
        }
        // Hashing needs only the own array, so it happens outside the lock.
        return Convert.ToHexStringLower(SHA256.HashData(bytes)) == asset.Hash ? bytes : throw Damaged();
    }

    public void Dispose()
    {
        lock (gate)
            archive.Dispose();
    }

    InvalidDataException Damaged() => new($"the bundle '{name}' is damaged");
}
