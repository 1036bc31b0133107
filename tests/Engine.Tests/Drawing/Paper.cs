using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine.Tests;

/// <summary>Small coloured scenes to draw, and the colours that come out at chosen points.</summary>
static class Paper
{
    /// <summary>A coloured square on the stage, one unit wide unless it is said otherwise.</summary>
    public static Picture Square(this Node parent, SKColor color, float x = 0, float y = 0, float size = 1, int layer = 0, int order = 0)
    {
        var picture = new Picture { Color = color, Layer = layer, Order = order };
        var node = new Node($"{color}", parent) { Position = new Vector3(x, y, 0), Scale = new Vector3(size, size, 1) };
        node.Add(picture);
        return picture;
    }

    /// <summary>A coloured rectangle in a canvas, placed from its parent's middle.</summary>
    public static Picture Field(this Node parent, SKColor color, float x = 0, float y = 0, float width = 100, float height = 100)
    {
        var picture = new Picture { Color = color };
        var node = new Node($"{color}", parent);
        (node.AddLayout().Anchored, node.AddLayout().Size) = (new Vector2(x, y), new Vector2(width, height));
        node.Add(picture);
        return picture;
    }

    public static Node Canvas(this TestStage stage, int layer = Layers.UI, int order = 0, string name = "Canvas")
    {
        var node = stage.Add(name);
        node.Add(new Canvas { Layer = layer, Order = order });
        return node;
    }

    /// <summary>A sprite painted by hand; its image has more pixels than its design size.</summary>
    public static Sprite Paint(int width, int height, Action<SKCanvas> paint, Border border = default, int sharpness = 2)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width * sharpness, height * sharpness));
        surface.Canvas.Scale(sharpness);
        paint(surface.Canvas);
        return new Sprite("test", "painted")
        {
            Size = new Vector2(width, height), Border = border, Image = surface.Snapshot(),
            Source = new SKRect(0, 0, width * sharpness, height * sharpness),
        };
    }

    public static SKBitmap Draw(this TestStage stage, float scale = 1)
    {
        using var picture = stage.Host.Picture(scale);
        return SKBitmap.FromImage(picture);
    }

    /// <summary>The colour at a point of the world.</summary>
    public static SKColor At(this SKBitmap picture, float x, float y) =>
        picture.GetPixel((int)(picture.Width / 2f + x * 100 * picture.Height / Screen.Short), (int)(picture.Height / 2f - y * 100 * picture.Height / Screen.Short));

    public static SKColor ColorAt(this TestStage stage, float x, float y)
    {
        using var picture = stage.Draw();
        return picture.At(x, y);
    }
}
