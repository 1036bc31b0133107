using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>A rectangle of a sprite's image, and where it is drawn.</summary>
readonly record struct Slice(SKRect From, SKRect To);

/// <summary>Cuts sprites for drawing: whole, or in nine parts when their borders keep their size.</summary>
static class Slices
{
    public const int Most = 9;

    const float LargestShrinking = 16;

    /// <summary>The sprite with the smallest image that still has a pixel for each of the surface's.</summary>
    public static Sprite Reduced(Sprite sprite, float shrinking) => sprite.Halved((int)MathF.Log2(Math.Clamp(shrinking, 1, LargestShrinking)));

    /// <summary>
    /// Cuts a sprite to fill a place, with borders of so many units for one design pixel, and returns the number of slices.
    /// One unit takes <paramref name="scale"/> pixels of the surface. The sprite is replaced by the one the slices refer to.
    /// </summary>
    public static int Cut(ref Sprite sprite, SKRect place, float borders, float scale, Span<Slice> slices)
    {
        var border = sprite.Border;
        borders = Math.Min(borders, Math.Min(place.Width / Math.Max(border.Left + border.Right, 1), place.Height / Math.Max(border.Top + border.Bottom, 1)));
        // Each part would choose a mipmap of its own, and the seams would show.
        float shrinking = sprite.Source.Width / sprite.Size.X / (borders * scale);
        sprite = Reduced(sprite, shrinking);
        var source = sprite.Source;
        float pixels = source.Width / sprite.Size.X;
        ReadOnlySpan<float> fromX = [source.Left, source.Left + border.Left * pixels, source.Right - border.Right * pixels, source.Right];
        ReadOnlySpan<float> fromY = [source.Top, source.Top + border.Top * pixels, source.Bottom - border.Bottom * pixels, source.Bottom];
        ReadOnlySpan<float> toX = [place.Left, place.Left + border.Left * borders, place.Right - border.Right * borders, place.Right];
        ReadOnlySpan<float> toY = [place.Top, place.Top + border.Top * borders, place.Bottom - border.Bottom * borders, place.Bottom];
        int count = 0;
        for (int y = 0; y < 3; y++)
        {
            for (int x = 0; x < 3; x++)
            {
                var from = new SKRect(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]);
                var to = new SKRect(toX[x], toY[y], toX[x + 1], toY[y + 1]);
                if (to.Width <= 0 || to.Height <= 0)
                    continue;
                // What is stretched begins in the middle of a pixel: none of the border is drawn out with it.
                from.Inflate(x == 1 ? -Math.Min(.5f, from.Width * .49f) : 0, y == 1 ? -Math.Min(.5f, from.Height * .49f) : 0);
                slices[count++] = new Slice(from, to);
            }
        }
        return count;
    }

    /// <summary>Moves the edges that a slice shares with others between two pixels: within one, what lies behind would show through.</summary>
    public static SKRect Joined(SKRect slice, SKRect whole, Matrix3x2 transform)
    {
        if (transform.M12 != 0 || transform.M21 != 0)
            return slice;
        float X(float x) => Snap(x, whole.Left, whole.Right, transform.M11, transform.M31);
        float Y(float y) => Snap(y, whole.Top, whole.Bottom, transform.M22, transform.M32);
        return new SKRect(X(slice.Left), Y(slice.Top), X(slice.Right), Y(slice.Bottom));
    }

    static float Snap(float edge, float first, float last, float scale, float offset) =>
        edge <= first || edge >= last ? edge : Math.Clamp((MathF.Round(edge * scale + offset) - offset) / scale, first, last);
}
