/*
 * Draws a frame's items in list order, so later ones cover earlier ones. The constructor paints
 * each text to an image once, and Draw then only places finished pictures: a text, a plain sprite,
 * or a bordered sprite that Stretch cuts into nine pieces. Texts are found by the index of their
 * item, so the list has to stay as it was at construction.
 */
using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Bench;

/// <summary>A frame drawn the way one would without an engine: a loop of Skia calls, texts painted once beforehand.</summary>
sealed class Bare
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);
    static readonly SKTypeface typeface = ReadTypeface();

    readonly Frame frame;
    readonly SKImage?[] texts;

    public Bare(Frame frame)
    {
        this.frame = frame;
        texts = [.. frame.Items.Select(Write)];
    }

    public void Draw(SKCanvas canvas, double time)
    {
        canvas.Clear(SKColors.Black);
        for (int i = 0; i < frame.Items.Count; i++)
        {
            var item = frame.Items[i];
            var place = item.At(time);
            canvas.Save();
            // The origin goes to the middle of the screen first, as windows and places are
            // measured from there. The clip comes before the item's own move, so the window stands
            // still while the item passes through it.
            canvas.Translate(Screen.Long / 2f, Screen.Short / 2f);
            if (item.Window is { } window)
                canvas.ClipRect(window);
            // Skia's y points down and its angles grow clockwise, so both signs are turned: a Turn
            // of 90 is a quarter counterclockwise.
            canvas.Translate(place.X, -place.Y);
            if (place.Turn != 0)
                canvas.RotateDegrees(-place.Turn);
            if (texts[i] is { } text)
                canvas.DrawImage(text, -text.Width / 2, -text.Height / 2, SKSamplingOptions.Default);
            else if (item.Sprite!.Border.IsEmpty)
                canvas.DrawImage(item.Sprite.Image, item.Sprite.Source, Middle(item.Width, item.Height), smooth);
            else
                Stretch(canvas, item);
            canvas.Restore();
        }
    }

    static SKRect Middle(float width, float height) => SKRect.Create(-width / 2, -height / 2, width, height);

    static void Stretch(SKCanvas canvas, Item item)
    {
        var sprite = item.Sprite!;
        // The left border serves for all four sides, so they have to be equal. An image 400 pixels
        // wide for a size of 200 gives 2 pixels a unit.
        float edge = sprite.Border.Left, pixels = sprite.Image!.Width / sprite.Size.X;
        // Borders shrink where two of them don't fit: a button 70 high with an edge of 40 gets 70
        // / 40 / 2 = 0.875, so each edge becomes 35 and the middle row has no height.
        float scale = Math.Min(1, Math.Min(item.Width, item.Height) / edge / 2);
        Span<float> fromX = [0, edge * pixels, sprite.Image.Width - edge * pixels, sprite.Image.Width];
        Span<float> fromY = [0, edge * pixels, sprite.Image.Height - edge * pixels, sprite.Image.Height];
        Span<float> toX = [-item.Width / 2, edge * scale - item.Width / 2, item.Width / 2 - edge * scale, item.Width / 2];
        Span<float> toY = [-item.Height / 2, edge * scale - item.Height / 2, item.Height / 2 - edge * scale, item.Height / 2];
        for (int y = 0; y < 3; y++)
        {
            for (int x = 0; x < 3; x++)
            {
                canvas.DrawImage(sprite.Image, new SKRect(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]),
                    new SKRect(toX[x], toY[y], toX[x + 1], toY[y + 1]), smooth);
            }
        }
    }

    static SKImage? Write(Item item)
    {
        if (item.Text == null)
            return null;
        var style = item.Style!;
        using var font = new SKFont(typeface, style.Size);
        using var rim = new SKPaint { IsAntialias = true, Color = style.Outline, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = style.OutlineWidth };
        using var fill = new SKPaint { IsAntialias = true };
        fill.Shader = SKShader.CreateLinearGradient(new SKPoint(0, style.Size * .3f), new SKPoint(0, style.Size), [style.Top, style.Bottom], SKShaderTileMode.Clamp);
        float margin = style.OutlineWidth;
        using var surface = SKSurface.Create(new SKImageInfo((int)(font.MeasureText(item.Text) + margin * 2), (int)(style.Size * 1.3f)));
        // The order matters: the shadow is the rim moved down, the rim covers it, and the fill
        // lies on top.
        surface.Canvas.DrawText(item.Text, margin, style.Size + style.Shadow, SKTextAlign.Left, font, rim);
        surface.Canvas.DrawText(item.Text, margin, style.Size, SKTextAlign.Left, font, rim);
        surface.Canvas.DrawText(item.Text, margin, style.Size, SKTextAlign.Left, font, fill);
        return surface.Snapshot();
    }

    static SKTypeface ReadTypeface()
    {
        using var file = typeof(Stage).Assembly.GetManifestResourceStream("Black.ttf")!;
        return SKTypeface.FromStream(file);
    }
}
