using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>What the stage, so many design pixels large, is drawn on. With a context it is a graphics card's, else it lies in memory.</summary>
readonly record struct Surface(int Width, int Height, Vector2 Design, GRRecordingContext? Context)
{
    /// <summary>Pixels of the surface for one unit of the world: as many as the proportions allow.</summary>
    public float Scale { get; } = Math.Min(Width / Design.X, Height / Design.Y) * Screen.PixelsPerUnit;

    /// <summary>From the world to the surface.</summary>
    public Matrix3x2 View => new(Scale, 0, 0, -Scale, Width / 2f, Height / 2f);

    /// <summary>The picture's place; <see cref="Margins"/> fills what is left round it.</summary>
    public SKRectI Picture
    {
        get
        {
            var half = Design * Scale / (2 * Screen.PixelsPerUnit);
            return new SKRectI(
                (int)MathF.Round(Width / 2f - half.X), (int)MathF.Round(Height / 2f - half.Y),
                (int)MathF.Round(Width / 2f + half.X), (int)MathF.Round(Height / 2f + half.Y));
        }
    }

    /// <summary>Another surface of the same kind; one in memory where the graphics card has no room.</summary>
    public SKSurface Create(int width, int height)
    {
        var info = new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        var own = Context == null ? null : SKSurface.Create(Context, true, info);
        if (own != null)
            return own;
        var inMemory = SKSurface.Create(info);
        using var pixels = inMemory.PeekPixels();
        ImageMemory.UseLargePages(pixels);
        return inMemory;
    }
}
