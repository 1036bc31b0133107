using System.Security.Cryptography;
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Build;

/// <summary>One asset before it is made. The key changes with whatever it is made from.</summary>
sealed record Part(string Address, AssetKind Kind, string Key, Func<byte[]> Make)
{
    static readonly string studio = Path.Combine(Sources.Folder, "Audio");
    static readonly Lazy<string> instruments = new(() => Sources.Hash(Directory.GetFiles(studio, "*.cs")
        .Concat(Directory.GetFiles(Path.Combine(studio, "Effects"), "*.cs"))
        .Order(StringComparer.Ordinal).Select(File.ReadAllText)));

    public IReadOnlyList<string> Needs { get; init; } = [];

    public static IEnumerable<Part> Of(Group group, Cache cache) =>
    [
        .. group.Atlases.Select(name => Atlas(AtlasList.Named(name), cache)),
        .. group.Templates.Select(Template),
        .. group.Sounds.Select(recipe => Sound(recipe, cache)),
        .. group.Data.Select(name => Data(name, File.ReadAllBytes(Sources.Find($"{name}.json")))),
    ];

    public static Part Data(string address, byte[] bytes, AssetKind kind = AssetKind.Data) =>
        new(address, kind, Convert.ToHexStringLower(SHA256.HashData(bytes)), () => bytes);

    static Part Template(Node template) =>
        Data(template.Name, TemplateFile.Write(template), AssetKind.Template) with { Needs = TemplateFile.NeedsOf(template) };

    static Part Atlas(AtlasList list, Cache cache)
    {
        string key = AtlasPainter.KeyOf(list);
        return new Part(list.Name, AssetKind.Atlas, key, () => cache.Get(key, () => AtlasPainter.Paint(list)));
    }

    public static Part Sound(Recipe recipe, Cache cache)
    {
        // "Lounge.Bgm" is written in Lounge.cs; effects have their text and the instruments only.
        var pieces = Sources.All.Where(file => file.EndsWith(".cs") && recipe.Text.Contains($"{Path.GetFileNameWithoutExtension(file)}."));
        string key = Sources.Hash(pieces.Select(File.ReadAllText).Prepend(recipe.Text).Prepend(instruments.Value));
        return new Part(recipe.Name, AssetKind.Sound, key, () => cache.Get(key, () =>
        {
            var sound = recipe.Make();
            return SoundFile.Write((float)sound.Seconds, sound.ToVorbis());
        }));
    }
}
