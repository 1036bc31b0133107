using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>Widths of the edges that keep their size when a picture is stretched, in design pixels.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom)
{
    public bool IsEmpty => this == default;
}

/// <summary>A part of an atlas. The content build makes it without an image; loading an atlas brings the image.</summary>
public sealed class Sprite(string atlas, string name)
{
    SKImage? image;
    Sprite? half;

    public string Atlas { get; } = atlas;
    public string Name { get; } = name;

    /// <summary>Width and height in design pixels.</summary>
    public Vector2 Size { get; init; }

    /// <summary>The point that lies on the node, in parts of the size from the upper left corner.</summary>
    public Vector2 Pivot { get; init; } = new(.5f);

    public Border Border { get; init; }

    /// <summary>None in the content build, and none any more once the atlas was released.</summary>
    public SKImage? Image { get => image ?? Page?.Image; init => image = value; }

    /// <summary>Where the image of a loaded sprite comes from.</summary>
    internal AtlasPage? Page { get; init; }

    /// <summary>Where the sprite lies in the image, in its pixels.</summary>
    public SKRect Source { get; init; }

    /// <summary>The same sprite with an image of half as many pixels across, so many times over.</summary>
    internal Sprite Halved(int times) => times == 0 || Image is not { } whole || Math.Min(Source.Width, Source.Height) < 2
        ? this
        : (half ??= Halve(whole)).Halved(times - 1);

    Sprite Halve(SKImage image)
    {
        var place = new SKRect(0, 0, Source.Width / 2, Source.Height / 2);
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(place.Right), (int)MathF.Ceiling(place.Bottom)));
        // At half the size each pixel is the mean of four. With mipmaps Skia would first reduce the whole atlas page, many times over.
        surface.Canvas.DrawImage(image, Source, place, new SKSamplingOptions(SKFilterMode.Linear));
        return new Sprite(Atlas, Name) { Size = Size, Pivot = Pivot, Border = Border, Image = surface.Snapshot(), Source = place };
    }

    internal void Unload()
    {
        image = null;
        Page?.Dispose();
        half?.image?.Dispose();
        half?.Unload();
        half = null;
    }

    public override string ToString() => $"{Atlas}/{Name}";
}
