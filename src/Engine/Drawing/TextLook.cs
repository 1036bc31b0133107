using System.Runtime.InteropServices;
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

    /// <summary>Finds the letters' glyphs and where each one begins; the row's width comes back.</summary>
    public float Set(ReadOnlySpan<char> text, List<ushort> glyphs, List<float> places)
    {
        int count = font.CountGlyphs(text);
        int start = glyphs.Count;
        CollectionsMarshal.SetCount(glyphs, start + count);
        CollectionsMarshal.SetCount(places, start + count);
        var row = CollectionsMarshal.AsSpan(glyphs)[start..];
        var widths = CollectionsMarshal.AsSpan(places)[start..];
        font.GetGlyphs(text, row);
        font.GetGlyphWidths(row, widths, [], null);
        float x = 0;
        foreach (ref float width in widths)
            (width, x) = (x, x + width);
        return x;
    }

    /// <summary>Draws letters that stand on y = 0.</summary>
    public void Draw(Brush brush, SKTextBlob? letters)
    {
        if (letters == null)
            return;
        DrawRim(brush.Canvas, letters);
        DrawFill(brush.Canvas, letters, brush.Color);
    }

    /// <summary>Glyphs in a row, to be drawn again and again; none where they show nothing.</summary>
    public SKTextBlob? Join(ReadOnlySpan<ushort> glyphs) =>
        glyphs.IsEmpty ? null : SKTextBlob.Create(MemoryMarshal.AsBytes(glyphs), SKTextEncoding.GlyphId, font);

    /// <summary>Makes the image of one letter, or of its rim and shadow.</summary>
    public Stamp Paint(Letter letter)
    {
        ReadOnlySpan<ushort> glyph = [letter.Glyph];
        Span<SKRect> bounds = [default];
        font.GetGlyphWidths(glyph, [], bounds, null);
        if (bounds[0].IsEmpty || (letter.Rim && rim == null && shadow == null))
            return new Stamp(null);
        var place = bounds[0];
        place.Inflate(Margin, Margin);
        var box = SKRectI.Ceiling(new SKRect(place.Left * letter.Scale, place.Top * letter.Scale, place.Right * letter.Scale + 1, place.Bottom * letter.Scale), true);
        using var surface = SKSurface.Create(new SKImageInfo(box.Width, box.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var letters = Join(glyph);
        surface.Canvas.Translate(letter.Quarter / 4f - box.Left, -box.Top);
        surface.Canvas.Scale(letter.Scale);
        if (letter.Rim)
            DrawRim(surface.Canvas, letters!);
        else
            DrawFill(surface.Canvas, letters!, new SKColorF(1, 1, 1));
        return new Stamp(surface.Snapshot(), box.Left, box.Top);
    }

    void DrawRim(SKCanvas canvas, SKTextBlob letters)
    {
        if (shadow != null)
            canvas.DrawText(letters, 0, drop, shadow);
        if (rim != null)
            canvas.DrawText(letters, 0, 0, rim);
    }

    void DrawFill(SKCanvas canvas, SKTextBlob letters, SKColorF tint)
    {
        fill.ColorF = new SKColorF(color.Red * tint.Red, color.Green * tint.Green, color.Blue * tint.Blue, color.Alpha * tint.Alpha);
        canvas.DrawText(letters, 0, 0, fill);
    }

    static SKPaint Pen(SKColor color, float width) => new()
    {
        IsAntialias = true, Color = color, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round,
    };
}

/// <summary>A glyph of a look at a scale, so many quarters of a pixel right of a whole one: its fill, or its rim and shadow.</summary>
readonly record struct Letter(TextLook Look, ushort Glyph, float Scale, int Quarter, bool Rim);
