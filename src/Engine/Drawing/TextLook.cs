using SkiaSharp;

namespace Parlune.Engine;

/// <summary>A text style's font and paints, made once.</summary>
sealed class TextLook
{
    const float LineSpacing = 1.2f;

    readonly TextStyle style;
    readonly SKFont font;
    readonly SKPaint? shadow;
    readonly SKPaint? outline;
    readonly SKPaint fill;

    public TextLook(TextStyle style)
    {
        this.style = style;
        font = new SKFont(Fonts.Of(style.Weight), style.Size) { Subpixel = true, Hinting = SKFontHinting.None };
        CapHeight = font.Metrics.CapHeight;
        fill = new SKPaint { IsAntialias = true, Color = style.Top };
        if (style.Top != style.Middle || style.Middle != style.Bottom)
        {
            fill.Color = SKColors.White;
            fill.Shader = SKShader.CreateLinearGradient(
                new SKPoint(0, -CapHeight), new SKPoint(0, 0), [style.Top, style.Middle, style.Bottom], SKShaderTileMode.Clamp);
        }
        if (style.OutlineWidth > 0)
            outline = Rim(style.Outline);
        if (style.Shadow > 0)
            shadow = Rim(style.OutlineWidth > 0 ? style.Outline : new SKColor(0, 0, 0, 100));
    }

    public float CapHeight { get; }
    public float LineHeight => style.Size * LineSpacing;

    public float Measure(ReadOnlySpan<char> text) => font.MeasureText(text);

    /// <summary>Draws a line whose letters stand on y = 0 and begin at x = 0.</summary>
    public void Draw(Brush brush, SKTextBlob line)
    {
        if (shadow != null)
            Draw(brush, line, shadow, style.Shadow);
        if (outline != null)
            Draw(brush, line, outline, 0);
        Draw(brush, line, fill, 0);
    }

    /// <summary>How many letters fit into a width.</summary>
    public int Count(ReadOnlySpan<char> text, float width) => font.BreakText(text, width);

    public SKTextBlob? Set(ReadOnlySpan<char> text) => SKTextBlob.Create(text, font);

    static void Draw(Brush brush, SKTextBlob line, SKPaint paint, float lower)
    {
        var color = paint.ColorF;
        paint.ColorF = color.WithAlpha(color.Alpha * brush.Color.Alpha);
        brush.Canvas.DrawText(line, 0, lower, paint);
        paint.ColorF = color;
    }

    SKPaint Rim(SKColor color) => new()
    {
        IsAntialias = true, Color = color, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = style.OutlineWidth,
        StrokeJoin = SKStrokeJoin.Round,
    };
}
