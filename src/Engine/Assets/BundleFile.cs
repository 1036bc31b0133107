/*
 * Packs assets into a zip and describes it for the catalog. The name contains the hash of the
 * finished zip, so the bytes go to a draft first, are read back for the hash, and then the draft
 * is renamed. Assets are written in the order given, which therefore counts for the hash too.
 */
using System.IO.Compression;
using System.Security.Cryptography;

namespace Parlune.Engine;

/// <summary>An asset on its way into a bundle.</summary>
public sealed record NewAsset(string Address, AssetKind Kind, byte[] Bytes, IReadOnlyList<string> Needs);

/// <summary>Writes bundles. The same assets always make the same file.</summary>
public static class BundleFile
{
    /// <summary>
    /// The earliest time that a zip can store. The current time would change the hash with each
    /// run.
    /// </summary>
    static readonly DateTimeOffset epoch = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Puts the bundle into a folder and answers with its entry for the catalog.</summary>
    public static BundleEntry Write(string folder, string label, params IReadOnlyList<NewAsset> assets)
    {
        string draft = Path.Combine(folder, $"{label}.new");
        using (var zip = new ZipArchive(File.Create(draft), ZipArchiveMode.Create))
        {
            foreach (var asset in assets)
            {
                bool packed = asset.Kind is AssetKind.Atlas or AssetKind.Sound;
                var entry = zip.CreateEntry(asset.Address, packed ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                entry.LastWriteTime = epoch;
                using var stream = entry.Open();
                stream.Write(asset.Bytes);
            }
        }
        // Only now is the zip complete: its directory is written when the archive is disposed.
        using var written = File.OpenRead(draft);
        var bundle = new BundleEntry
        {
            Label = label,
            Hash = Convert.ToHexStringLower(SHA256.HashData(written)),
            Size = written.Length,
            Assets =
            [
                .. assets.Select(asset => new AssetEntry
                {
                    Address = asset.Address, Kind = asset.Kind, Needs = asset.Needs,
                    Hash = Convert.ToHexStringLower(SHA256.HashData(asset.Bytes)), Size = asset.Bytes.Length,
                }),
            ],
        };
        // Windows doesn't rename a file that is still open like this.
        written.Close();
        File.Move(draft, Path.Combine(folder, bundle.File), overwrite: true);
        return bundle;
    }
}
