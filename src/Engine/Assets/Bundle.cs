using System.IO.Compression;
using System.Security.Cryptography;

namespace Parlune.Engine;

/// <summary>An open bundle. It opens only when its bytes are the ones that the catalog names.</summary>
sealed class Bundle : IDisposable
{
    readonly ZipArchive archive;
    readonly string name;

    public Bundle(string file, BundleEntry entry)
    {
        name = Path.GetFileName(file);
        var stream = File.OpenRead(file);
        if (Convert.ToHexStringLower(SHA256.HashData(stream)) != entry.Hash)
        {
            stream.Dispose();
            throw new InvalidDataException($"the bundle '{name}' is damaged");
        }
        stream.Position = 0;
        archive = new ZipArchive(stream);
    }

    /// <summary>May be called by several workers at once.</summary>
    public byte[] Read(string address)
    {
        lock (archive)
        {
            var entry = archive.GetEntry(address) ?? throw new InvalidDataException($"the bundle '{name}' lacks it");
            var bytes = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(bytes);
            return bytes;
        }
    }

    public void Dispose()
    {
        lock (archive)
            archive.Dispose();
    }
}
