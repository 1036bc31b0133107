using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>What visuals draw with: the surface, the colour of the one that is being drawn, and paint to use again.</summary>
sealed class Brush : IDisposable
{
    // Without the nearest mipmap alone, software surfaces take forty times as long.
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    readonly SKPaint paint = new();
    Matrix3x2 view;

    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>The visual's own colour, its alpha times the fades above it.</summary>
    public SKColorF Color { get; set; }

    /// <summary>Stretches the picture over the surface as far as its proportions allow.</summary>
    public void Begin(SKCanvas canvas, int width, int height, Screen screen)
    {
        Canvas = canvas;
        float scale = Math.Min((float)width / screen.Width, (float)height / screen.Height) * 100;
        view = new Matrix3x2(scale, 0, 0, -scale, width / 2f, height / 2f);
    }

    /// <summary>Draws in a space of the world, with y turned down.</summary>
    public void Enter(Matrix3x2 world)
    {
        var m = world * view;
        Canvas.SetMatrix(new SKMatrix(m.M11, -m.M21, m.M31, m.M12, -m.M22, m.M32, 0, 0, 1));
    }

    public void Rectangle(SKRect place, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        paint.ColorF = Color;
        paint.BlendMode = mode;
        Canvas.DrawRect(place, paint);
    }

    public void Image(SKImage image, SKRect source, SKRect place, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        paint.ColorF = Color;
        paint.BlendMode = mode;
        Canvas.DrawImage(image, source, place, smooth, paint);
    }

    /// <summary>Stretches a sprite between its borders.</summary>
    public void Stretch(Sprite sprite, SKRect place, float borderScale, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        var border = sprite.Border;
        var source = sprite.Source;
        float pixels = source.Width / sprite.Size.X;
        float scale = borderScale * Math.Min(1, Math.Min(
            place.Width / (Math.Max(border.Left + border.Right, 1) * borderScale),
            place.Height / (Math.Max(border.Top + border.Bottom, 1) * borderScale)));
        Span<float> fromX = [source.Left, source.Left + border.Left * pixels, source.Right - border.Right * pixels, source.Right];
        Span<float> fromY = [source.Top, source.Top + border.Top * pixels, source.Bottom - border.Bottom * pixels, source.Bottom];
        Span<float> toX = [place.Left, place.Left + border.Left * scale, place.Right - border.Right * scale, place.Right];
        Span<float> toY = [place.Top, place.Top + border.Top * scale, place.Bottom - border.Bottom * scale, place.Bottom];
        for (int y = 0; y < 3; y++)
        {
            for (int x = 0; x < 3; x++)
            {
                var to = new SKRect(toX[x], toY[y], toX[x + 1], toY[y + 1]);
                if (to.Width > 0 && to.Height > 0)
                    Image(sprite.Image!, new SKRect(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]), to, mode);
            }
        }
    }

    public void Dispose() => paint.Dispose();
}
