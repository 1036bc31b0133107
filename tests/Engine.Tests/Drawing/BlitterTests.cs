using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine.Tests;

public class BlitterTests
{
    const int Size = 300;

    [Theory]
    [InlineData(0, 1, 1, "#ffffffff", false)]
    [InlineData(0, 7.3f, 9, "#80ffffff", false)]
    [InlineData(0, -.7f, -.6f, "#ffffffff", false)]
    [InlineData(0, 1, 1, "#ffffffff", false, true)]
    [InlineData(0, 1, 1, "#c02080ff", true, true)]
    [InlineData(31, 4, 1.9f, "#ffff8020", false)]
    [InlineData(90, -1.9f, 5, "#c02080ff", true)]
    [InlineData(17, 14, 13, "#ffffffff", false)]
    [InlineData(200, .8f, .7f, "#ffffffff", true)]
    public void Draws_what_Skia_draws(float degrees, float scaleX, float scaleY, string tint, bool additive, bool onPixels = false)
    {
        using var image = Noise();
        var from = new SKRect(9, 5, 64, 64);
        var to = new SKRect(-27.5f, -29.5f, 27.5f, 29.5f);
        var place = Matrix3x2.CreateScale(scaleX, scaleY) * Matrix3x2.CreateRotation(float.DegreesToRadians(degrees));
        place.Translation = onPixels ? new Vector2(30.5f, 20.5f) : new Vector2(140.3f, 160.7f);
        SKColorF color = SKColor.Parse(tint);

        var own = Pixels(canvas =>
        {
            using var blitter = new Blitter();
            blitter.Begin(canvas);
            Assert.True(blitter.TryDraw(canvas, image, from, to, place, color, additive));
        });
        var skia = Pixels(canvas =>
        {
            using var tints = new Tints();
            using var paint = new SKPaint { ColorF = color, ColorFilter = tints.Of(color) };
            paint.BlendMode = additive ? SKBlendMode.Plus : SKBlendMode.SrcOver;
            canvas.SetMatrix(new SKMatrix(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1));
            using var part = image.Subset(SKRectI.Round(from));
            canvas.DrawImage(part, to, new SKSamplingOptions(SKFilterMode.Linear), paint);
        });

        // Skia filters in sixteenths of a pixel, and may decide otherwise on single pixels of a turned edge.
        int different = own.Zip(skia).Count(pair => Math.Abs(pair.First - pair.Second) > 24);
        Assert.InRange(different, 0, 60);
    }

    static byte[] Pixels(Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size));
        surface.Canvas.Clear(new SKColor(40, 90, 160));
        surface.Canvas.ClipRect(new SKRect(11, 7, Size - 20, Size));
        draw(surface.Canvas);
        using var pixels = surface.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }

    static SKImage Noise()
    {
        var random = new Random(1);
        using var bitmap = new SKBitmap(64, 64);
        bitmap.Pixels = [.. Enumerable.Range(0, 64 * 64).Select(_ => new SKColor((uint)random.NextInt64(1L << 32)))];
        return SKImage.FromBitmap(bitmap);
    }
}
