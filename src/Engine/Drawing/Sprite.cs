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

    public string Atlas { get; } = atlas;
    public string Name { get; } = name;

    /// <summary>Width and height in design pixels.</summary>
    public Vector2 Size { get; init; }

    /// <summary>The point that lies on the node, in parts of the size from the upper left corner.</summary>
    public Vector2 Pivot { get; init; } = new(.5f);

    public Border Border { get; init; }

    /// <summary>None in the content build, and none any more once the atlas was released.</summary>
    public SKImage? Image { get => image; init => image = value; }

    /// <summary>Where the sprite lies in the image, in its pixels.</summary>
    public SKRect Source { get; init; }

    internal void Unload() => image = null;

    public override string ToString() => $"{Atlas}/{Name}";
}
