using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>A text broken into lines, measured and set; anew only when something changed.</summary>
sealed class TextBlock
{
    const float SmallestScale = .3f;

    readonly record struct Line(SKTextBlob? Letters, float Width);

    readonly List<Line> lines = [];
    string? text;
    TextLook? look;
    float width;

    /// <summary>Width and height in design pixels.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Breaks the text at a width; 0 leaves its lines as they are.</summary>
    public void Set(string text, TextLook look, float width)
    {
        if (text == this.text && look == this.look && width == this.width)
            return;
        (this.text, this.look, this.width) = (text, look, width);
        foreach (var line in lines)
            line.Letters?.Dispose();
        lines.Clear();
        float widest = 0;
        foreach (var paragraph in text.AsSpan().EnumerateLines())
        {
            var rest = paragraph;
            do
            {
                int length = width > 0 ? Break(rest, look, width) : rest.Length;
                var letters = rest[..length].TrimEnd();
                float size = look.Measure(letters);
                lines.Add(new Line(letters.IsEmpty ? null : look.Set(letters), size));
                widest = Math.Max(widest, size);
                rest = rest[length..].TrimStart();
            }
            while (!rest.IsEmpty);
        }
        Size = new Vector2(widest, lines.Count * look.LineHeight);
    }

    /// <summary>The scale at which the text fits into a room; sides of 0 don't count.</summary>
    public float Fit(Vector2 room)
    {
        float scale = 1;
        if (room.X > 0 && Size.X > room.X)
            scale = room.X / Size.X;
        return Math.Max(scale, SmallestScale);
    }

    /// <summary>Draws below y = 0; the lines start, have their middle or end at x = 0.</summary>
    public void Draw(Brush brush, float part)
    {
        if (look == null)
            return;
        float height = look.LineHeight;
        float y = (height + look.CapHeight) / 2;
        float x = 0;
        foreach (var line in lines)
        {
            if (line.Letters != null)
            {
                brush.Canvas.Translate(-line.Width * part - x, y);
                x = -line.Width * part;
                look.Draw(brush, line.Letters);
                y = height;
            }
            else
                y += height;
        }
    }

    /// <summary>How many letters go into a line: up to the last blank that fits, else as many as do.</summary>
    static int Break(ReadOnlySpan<char> rest, TextLook look, float width)
    {
        int fits = look.Count(rest, width);
        if (fits >= rest.Length)
            return rest.Length;
        int blank = rest[..(fits + 1)].LastIndexOf(' ');
        return blank > 0 ? blank : Math.Max(fits, 1);
    }
}
