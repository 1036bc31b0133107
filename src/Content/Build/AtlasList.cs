using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Content.Build;

/// <summary>
/// The sprites of an atlas, from the file NAME.atlas. A line has a sprite's name, its width and height on the screen
/// and its drawing; "x1" at the end gives it one image pixel for a screen pixel in place of two. With "rolls" at the end
/// there is another sprite, NAME-rolling: the same picture with motion blur.
/// </summary>
sealed partial class AtlasList
{
    static readonly ConcurrentDictionary<string, AtlasList> all = [];

    readonly Dictionary<string, Entry> entries = [];

    AtlasList(string name)
    {
        Name = name;
        string file = Sources.Find($"{name}.atlas");
        foreach (var (index, line) in File.ReadLines(file).Index())
        {
            if (line.Length == 0 || line[0] == '#')
                continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (!EntryLine().IsMatch(line) || !entries.TryAdd(words[0], new Entry(this, words)))
                throw new ContentException($"'{line}' is no new sprite.", $"{file}({index + 1})");
            if (words[^1] == "rolls")
                entries.Add($"{words[0]}-rolling", new Entry(this, words, rolling: true));
        }
    }

    public string Name { get; }
    public IEnumerable<Entry> Entries => entries.Values;

    public static AtlasList Named(string name) => all.GetOrAdd(name, name => new AtlasList(name));

    public Sprite this[string sprite] => entries.TryGetValue(sprite, out var entry)
        ? entry.Sprite
        : throw new ContentException($"{Name}.atlas has no sprite '{sprite}'. It has {string.Join(", ", entries.Keys.Order())}.");

    /// <summary>More than 0.</summary>
    const string Size = @"(?![0.]+( |$))\d+(\.\d+)?";

    [GeneratedRegex($@"^\S+ +{Size} +{Size} +\S+( +x{Size})?( +rolls)? *$")]
    private static partial Regex EntryLine();

    public sealed class Entry(AtlasList atlas, string[] words, bool rolling = false)
    {
        readonly Lazy<Sprite> sprite = new(() => rolling ? Streak(atlas.Name, words) : Measured(atlas.Name, words));

        public string Drawing => words[3];

        /// <summary>As the templates name it: without an image.</summary>
        public Sprite Sprite => sprite.Value;
        public int Width => Pixels(Sprite.Size.X);
        public int Height => Pixels(Sprite.Size.Y);

        public SKBitmap Render() => rolling
            ? Build.Drawing.RenderStreak(Drawing, Width, Height)
            : Build.Drawing.Render(Drawing, Width, Height);

        int Pixels(float length) => (int)MathF.Ceiling(length * (rolling ? 1 : words.Length > 4 && words[4][0] == 'x' ? Number(words[4][1..]) : 2));

        static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

        static Sprite Streak(string atlas, string[] words) => new(atlas, $"{words[0]}-rolling")
        {
            Size = new Vector2(Number(words[1]), Number(words[2]) * Build.Drawing.StreakLength), Pivot = new Vector2(.5f),
        };

        static Sprite Measured(string atlas, string[] words)
        {
            var size = new Vector2(Number(words[1]), Number(words[2]));
            var (own, pivot, border) = Build.Drawing.Measure(words[3]);
            var scale = size / own;
            return new Sprite(atlas, words[0])
            {
                Size = size,
                Pivot = pivot,
                Border = new Border(border.Left * scale.X, border.Top * scale.Y, border.Right * scale.X, border.Bottom * scale.Y),
            };
        }
    }
}
