using System.Collections.Concurrent;
using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Content;

/// <summary>
/// The text styles of the game by size: a bright gradient with a dark rim. Gold is for titles and sums of chips,
/// white for everything to read, ink on light ground, lilac for small notes, the others go with the colour of what they stand on.
/// </summary>
public static class Styles
{
    /// <summary>A portrait window is shown at about half its size on a small monitor, where smaller letters can't be read.</summary>
    public const float SmallestInPortrait = 22;

    static readonly ConcurrentDictionary<(string, float), TextStyle> made = [];

    public static TextStyle Gold(float size) => Make(size, "#fff4a8", "#ffc63a", "#ffa024", "#4a1206");
    public static TextStyle White(float size) => Make(size, "#ffffff", "#ffffff", "#e4dcff", "#2a0f4d");
    public static TextStyle Lilac(float size) => Make(size, "#cdb6ff", "#cdb6ff", "#cdb6ff", "#2a0f4d");
    public static TextStyle Green(float size) => Make(size, "#ffffff", "#f8ffeb", "#f2ffd8", "#0c4a12");
    public static TextStyle Cyan(float size) => Make(size, "#f0ffff", "#6fe8ff", "#23a4ff", "#0a1f5c");
    public static TextStyle Pink(float size) => Make(size, "#fff0fb", "#ff9be0", "#ff3fae", "#4d0640");
    public static TextStyle Red(float size) => Make(size, "#fff2c8", "#ff8a4a", "#f0261a", "#400408");

    /// <summary>For light ground; its rim is nearly that of a bubble.</summary>
    public static TextStyle Ink(float size) => Make(size, "#5b2a9c", "#4a1a86", "#3a1068", "#fff6dc");

    /// <summary>A style of one's own: the colours of the letters from top to bottom, then that of the rim.</summary>
    public static TextStyle Make(float size, string top, string middle, string bottom, string rim) =>
        made.GetOrAdd(($"{top}{middle}{bottom}{rim}", size), _ => new TextStyle
        {
            Size = size,
            Top = SKColor.Parse(top),
            Middle = SKColor.Parse(middle),
            Bottom = SKColor.Parse(bottom),
            Outline = SKColor.Parse(rim),
            OutlineWidth = Math.Clamp(size * .17f, 2, 9),
            Shadow = size * .06f,
        });
}
