using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Parlune.Engine;

/// <summary>
/// What there is to load, and in which bundle. Beside the program it is trusted; from a content server it counts only
/// with the signature that lies beside it.
/// </summary>
public sealed class Catalog
{
    public const string FileName = "catalog.json";
    public const string SignatureName = "catalog.sig";

    readonly Dictionary<string, AssetEntry> byAddress = [];

    /// <summary>See <see cref="TemplateFile.Format"/>.</summary>
    public required string Format { get; init; }

    /// <summary>Seconds since 1970. Of two catalogs the newer one counts.</summary>
    public required long Created { get; init; }
    public required IReadOnlyList<BundleEntry> Bundles { get; init; }

    public static Catalog Read(ReadOnlySpan<byte> json)
    {
        var catalog = JsonSerializer.Deserialize(json, CatalogJson.Default.Catalog) ?? throw new InvalidDataException("the catalog is empty");
        foreach (var bundle in catalog.Bundles)
        {
            if (Path.GetFileName(bundle.File) != bundle.File)
                throw new InvalidDataException($"'{bundle.Label}' can't be the name of a bundle");
            foreach (var asset in bundle.Assets)
            {
                asset.Bundle = bundle;
                catalog.byAddress.TryAdd(asset.Address, asset);
                catalog.byAddress[$"{bundle.Label}/{asset.Address}"] = asset;
            }
        }
        return catalog;
    }

    public byte[] Write() => JsonSerializer.SerializeToUtf8Bytes(this, CatalogJson.Default.Catalog);

    public BundleEntry? FindLabel(string label) => Bundles.FirstOrDefault(bundle => bundle.Label == label);

    /// <summary>The asset with this address; of several, the one in the asker's own bundle.</summary>
    public AssetEntry? Find(string address, BundleEntry? asker = null) =>
        asker != null && byAddress.TryGetValue($"{asker.Label}/{address}", out var own) ? own : byAddress.GetValueOrDefault(address);

    /// <summary>The bundles that loading a label touches, its own first.</summary>
    internal IEnumerable<BundleEntry> BundlesOf(BundleEntry bundle) => bundle.Assets
        .SelectMany(asset => asset.Needs).Distinct()
        .Select(need => Find(need, bundle)?.Bundle).OfType<BundleEntry>()
        .Prepend(bundle).Distinct();

    /// <summary>A catalog from outside: it must be signed by the owner of the public key, and meant for this program.</summary>
    internal static Catalog ReadSigned(byte[] json, byte[] signature, string key)
    {
        if (!IsSigned(json, signature, key))
            throw new InvalidDataException("the catalog has no valid signature");
        var catalog = Read(json);
        return catalog.Format == TemplateFile.Format
            ? catalog
            : throw new InvalidDataException("the catalog is meant for another version of the program");
    }

    static bool IsSigned(byte[] json, byte[] signature, string key)
    {
        try
        {
            using var owner = ECDsa.Create();
            owner.ImportSubjectPublicKeyInfo(Convert.FromBase64String(key), out _);
            return owner.VerifyData(json, signature, HashAlgorithmName.SHA256);
        }
        catch (Exception exception) when (exception is CryptographicException or FormatException)
        {
            return false;
        }
    }
}

[JsonSourceGenerationOptions(WriteIndented = true, UseStringEnumConverter = true, PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase)]
[JsonSerializable(typeof(Catalog))]
sealed partial class CatalogJson : JsonSerializerContext;
