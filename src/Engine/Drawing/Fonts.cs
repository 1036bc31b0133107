/*
 * Loads each weight's typeface once from embedded resources, then shares it.
 */
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>The game's typeface in its four weights.</summary>
static class Fonts
{
    /// <summary>
    /// Indexed by enum value, so weights must count up from zero without gaps.
    /// </summary>
    static readonly SKTypeface[] faces = [.. Enum.GetValues<FontWeight>().Select(Read)];

    public static SKTypeface Of(FontWeight weight) => faces[(int)weight];

    static SKTypeface Read(FontWeight weight)
    {
        // The enum member's name must match the resource's.
        using var file = typeof(Fonts).Assembly.GetManifestResourceStream($"{weight}.ttf")!;
        return SKTypeface.FromStream(file);
    }
}
