/*
 * Turns a group's lists into assets, each with a key hashed from its content and a function that
 * yields its bytes. Of is the way in: templates and data files are written or read at once and
 * keyed by their bytes. Atlases and sounds get only their key there, worked out from their
 * sources, and leave the costly work to Make, which goes through the cache under that key.
 */
using System.Collections.Concurrent;
using System.Security.Cryptography;
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Build;

/// <summary>One asset before it is made. The key changes with whatever it is made from.</summary>
sealed record Part(string Address, AssetKind Kind, string Key, Func<byte[]> Make)
{
    static readonly string synthesiser = Path.Combine(Sources.Folder, "Audio");
    static readonly string effects = Path.Combine(synthesiser, "Effects");
    static readonly ConcurrentDictionary<string, string> codeHashes = [];

    public IReadOnlyList<string> Needs { get; init; } = [];

    /// <summary>Takes seconds to make: an atlas or a piece of music.</summary>
    public bool IsSlow { get; init; }

    public static IEnumerable<Part> Of(Group group, Cache cache) =>
    [
        .. group.Atlases.Select(name => Atlas(AtlasList.Named(name), cache)),
        .. group.Templates.Select(Template),
        .. group.Sounds.Select(recipe => Sound(recipe, cache)),
        .. group.Data.Select(name => Data(name, File.ReadAllBytes(Sources.Find($"{name}.json")))),
    ];

    /// <summary>
    /// The key covers the bytes alone, not address or kind, so equal content under two addresses
    /// has the same key.
    /// </summary>
    public static Part Data(string address, byte[] bytes, AssetKind kind = AssetKind.Data) =>
        new(address, kind, Convert.ToHexStringLower(SHA256.HashData(bytes)), () => bytes);

    static Part Template(Node template) =>
        Data(template.Name, TemplateFile.Write(template), AssetKind.Template) with { Needs = TemplateFile.NeedsOf(template) };

    static Part Atlas(AtlasList list, Cache cache)
    {
        string key = AtlasPainter.KeyOf(list);
        return new Part(list.Name, AssetKind.Atlas, key, () => cache.Get(key, () => AtlasPainter.Paint(list))) { IsSlow = true };
    }

    public static Part Sound(Recipe recipe, Cache cache)
    {
        // A recipe may call the synthesiser and the code in its own folder; only effects use the shared effects.
        string key = Sources.Hash(
            recipe.Text,
            CodeIn(Path.GetDirectoryName(recipe.File)!),
            CodeIn(synthesiser),
            recipe.Score == null ? CodeIn(effects) : "");
        return new Part(recipe.Name, AssetKind.Sound, key, () => cache.Get(key, () =>
        {
            var sound = recipe.Make();
            return SoundFile.Write((float)sound.Seconds, sound.ToVorbis());
        })) { IsSlow = recipe.Score != null };
    }

    /// <summary>
    /// Takes only the files directly in the folder, so the hash of Audio leaves out Audio/Effects.
    /// The fixed order keeps the hash from depending on how the folder is listed, and each folder
    /// is hashed once per run.
    /// </summary>
    static string CodeIn(string folder) => codeHashes.GetOrAdd(folder, _ =>
        Sources.Hash(Directory.GetFiles(folder, "*.cs").Order(StringComparer.Ordinal).Select(File.ReadAllText)));
}
