using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using Parlune.Engine;

namespace Parlune.Content.Build;

/// <summary>
/// The sprites of an atlas, from the file NAME.atlas. A line has a sprite's name, its width and height on the screen
/// and its drawing; "x1" at the end gives it one image pixel for a screen pixel in place of two.
/// </summary>
sealed class AtlasList
{
    static readonly ConcurrentDictionary<string, AtlasList> all = [];

    readonly Dictionary<string, Entry> entries = [];

    AtlasList(string name)
    {
        Name = name;
        foreach (string line in File.ReadLines(Sources.Find($"{name}.atlas")))
        {
            if (line.Length == 0 || line[0] == '#')
                continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 4 || !entries.TryAdd(words[0], new Entry(this, words)))
                throw new ContentException($"{name}.atlas: '{line}' is no new sprite.");
        }
    }

    public string Name { get; }
    public IEnumerable<Entry> Entries => entries.Values;

    public static AtlasList Named(string name) => all.GetOrAdd(name, name => new AtlasList(name));

    public Sprite this[string sprite] => entries.TryGetValue(sprite, out var entry)
        ? entry.Sprite
        : throw new ContentException($"{Name}.atlas has no sprite '{sprite}'. It has {string.Join(", ", entries.Keys.Order())}.");

    public sealed class Entry(AtlasList atlas, string[] words)
    {
        readonly Lazy<Sprite> sprite = new(() => Measured(atlas.Name, words));

        public string Drawing => words[3];

        /// <summary>As the templates name it: without an image.</summary>
        public Sprite Sprite => sprite.Value;
        public int Width => Pixels(words[1]);
        public int Height => Pixels(words[2]);

        int Pixels(string length) => (int)MathF.Ceiling(Number(length) * (words.Length > 4 ? Number(words[4].TrimStart('x')) : 2));

        static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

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
