using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// Fills what a surface of other proportions leaves beside the picture with the scenery, enlarged, blurred and dimmed.
/// Scenery is every sprite that fills the screen, so a scene needs to do nothing for it.
/// </summary>
sealed class Margins(DrawOrder order, VisualPainter painter) : IDisposable
{
    // The part of the screen that a sprite must cover.
    const float SceneryCover = .85f;

    // Thinner margins, in pixels, stay black.
    const int Thinnest = 4;

    // The scenery is blurred on a sketch of this width.
    const int SketchWidth = 240;
    const float Blur = 2.5f;

    // A fade from one scenery to another is followed in so many steps, since each one paints the whole surface.
    const float FadeSteps = 8;

    static readonly SKColor dim = new(0, 0, 0, 130);
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    readonly record struct Layer(Sprite Sprite, float Alpha);

    readonly SKPaint copy = new() { BlendMode = SKBlendMode.Src };
    List<Layer> scenery = [];
    List<Layer> painted = [];
    Surface paintedFor;
    SKImage? image;

    public void Draw(SKCanvas canvas, in Surface surface)
    {
        var picture = surface.Picture;
        int before = canvas.Save();
        canvas.ClipRect(picture, SKClipOperation.Difference);
        if (Math.Max(picture.Left, picture.Top) < Thinnest)
            canvas.Clear(SKColors.Black);
        else
            canvas.DrawImage(Filling(surface), 0, 0, SKSamplingOptions.Default, copy);
        canvas.RestoreToCount(before);
    }

    SKImage Filling(in Surface surface)
    {
        FindScenery(surface);
        if (image == null || surface != paintedFor || !scenery.SequenceEqual(painted))
        {
            image?.Dispose();
            image = Paint(surface);
            paintedFor = surface;
            (scenery, painted) = (painted, scenery);
        }
        return image;
    }

    void FindScenery(in Surface surface)
    {
        scenery.Clear();
        float least = SceneryCover * surface.Picture.Width * surface.Picture.Height;
        foreach (ref readonly var entry in order.Visuals)
        {
            // Panels have borders, and light effects are added or turned.
            if (entry.Visual is not Picture { Sprite: { Image: not null, Border.IsEmpty: true } sprite, Additive: false } picture
                || picture.Node.World.M12 != 0)
                continue;
            var box = painter.Box(entry, surface);
            if (box.Width * box.Height >= least)
                scenery.Add(new Layer(sprite, MathF.Round(painter.Color(entry).Alpha * FadeSteps) / FadeSteps));
        }
    }

    SKImage Paint(in Surface surface)
    {
        using var sketch = Sketch(new SKSizeI(SketchWidth, Math.Max(1, SketchWidth * surface.Height / surface.Width)));
        using var whole = surface.Create(surface.Width, surface.Height);
        whole.Canvas.DrawImage(sketch, SKRect.Create(surface.Width, surface.Height), smooth, copy);
        return whole.Snapshot();
    }

    SKImage Sketch(SKSizeI size)
    {
        using var sharp = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        using var paint = new SKPaint();
        sharp.Canvas.Clear(SKColors.Black);
        foreach (var (sprite, alpha) in scenery)
        {
            paint.ColorF = new SKColorF(1, 1, 1, alpha);
            sharp.Canvas.DrawImage(sprite.Image, sprite.Source, SKRect.Create(size).AspectFill(sprite.Source.Size), smooth, paint);
        }
        sharp.Canvas.DrawColor(dim, SKBlendMode.SrcOver);
        using var blur = SKImageFilter.CreateBlur(Blur, Blur, SKShaderTileMode.Clamp, null, SKRect.Create(size));
        using var blurring = new SKPaint { ImageFilter = blur };
        using var soft = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        sharp.Draw(soft.Canvas, 0, 0, blurring);
        return soft.Snapshot();
    }

    public void Dispose()
    {
        image?.Dispose();
        copy.Dispose();
    }
}
