using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>A text style's font and paints, made once.</summary>
sealed class TextLook
{
    const float LineSpacing = 1.2f;

    readonly SKFont font;
    readonly SKPaint fill = new() { IsAntialias = true };
    readonly SKPaint? rim;
    readonly SKPaint? shadow;
    readonly SKColorF color;
    readonly float drop;

    public TextLook(TextStyle style)
    {
        font = new SKFont(Fonts.Of(style.Weight), style.Size) { Subpixel = true, Hinting = SKFontHinting.None };
        CapHeight = font.Metrics.CapHeight;
        LineHeight = style.Size * LineSpacing;
        color = style.Top;
        drop = style.Shadow;
        if (style.Top != style.Middle || style.Middle != style.Bottom)
        {
            fill.Shader = SKShader.CreateLinearGradient(new SKPoint(0, -CapHeight), new SKPoint(0, 0),
                [style.Top, style.Middle, style.Bottom], SKShaderTileMode.Clamp);
        }
        if (style.OutlineWidth > 0)
            rim = Pen(style.Outline, style.OutlineWidth);
        if (style.Shadow > 0)
            shadow = rim ?? Pen(new SKColor(0, 0, 0, 100), 0);
        Margin = style.OutlineWidth / 2 + style.Shadow + 1;
    }

    public float CapHeight { get; }
    public float LineHeight { get; }

    /// <summary>How far rim and shadow reach beyond the letters.</summary>
    public float Margin { get; }

    /// <summary>One colour and nothing round it: drawn in one go.</summary>
    public bool Plain => rim == null && shadow == null && fill.Shader == null;

    public float Measure(ReadOnlySpan<char> text) => font.MeasureText(text);

    /// <summary>How many letters fit into a width.</summary>
    public int Count(ReadOnlySpan<char> text, float width) => font.BreakText(text, width);

    public SKTextBlob? Set(ReadOnlySpan<char> text) => text.IsEmpty ? null : SKTextBlob.Create(text, font);

    /// <summary>Draws letters that stand on y = 0.</summary>
    public void Draw(Brush brush, SKTextBlob letters)
    {
        var canvas = brush.Canvas;
        if (shadow != null)
            canvas.DrawText(letters, 0, drop, shadow);
        if (rim != null)
            canvas.DrawText(letters, 0, 0, rim);
        var tint = brush.Color;
        fill.ColorF = new SKColorF(color.Red * tint.Red, color.Green * tint.Green, color.Blue * tint.Blue, color.Alpha * tint.Alpha);
        canvas.DrawText(letters, 0, 0, fill);
    }

    static SKPaint Pen(SKColor color, float width) => new()
    {
        IsAntialias = true, Color = color, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round,
    };
}
