using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>A text broken into lines and fitted into a room; done anew only when something changed.</summary>
sealed class TextBlock
{
    const float SmallestScale = .5f;
    const float ScaleStep = .94f;

    record struct Line(int Start, int End, float Width, SKTextBlob? Letters = null);
    readonly record struct Order(int Version, TextLook? Look, Vector2 Room, bool Wraps, bool Shrinks);

    readonly List<Line> lines = [];
    readonly List<ushort> glyphs = [];
    readonly List<float> places = [];
    Order order;

    /// <summary>Width and height at the text's own size.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>How much smaller it must be drawn to fit.</summary>
    public float Scale { get; private set; }

    /// <summary>Sides of the room that are 0 don't count. The version tells one text from the next.</summary>
    public void Set(ReadOnlySpan<char> text, int version, TextLook look, Vector2 room, bool wraps, bool shrinks)
    {
        wraps &= room.X > 0;
        shrinks &= room.X > 0;
        // A side that is ignored must not trigger a new layout.
        var wanted = new Order(version, look, wraps || shrinks ? room : default, wraps, shrinks);
        if (wanted == order)
            return;
        order = wanted;
        Scale = 1;
        if (!wraps)
        {
            Break(text, 0);
            if (shrinks && Size.X > room.X)
                Narrow(text, room.X);
            return;
        }
        Break(text, room.X);
        while (shrinks && room.Y > 0 && Size.Y * Scale > room.Y && Scale > SmallestScale)
        {
            Scale *= ScaleStep;
            Break(text, room.X / Scale);
        }
    }

    void Narrow(ReadOnlySpan<char> text, float width)
    {
        Scale = Math.Max(width / Size.X, SmallestScale);
        if (Size.X * Scale <= width + 1 || text.Contains('\n'))
            return;
        int fits = order.Look!.Count(text, width / Scale - order.Look.Measure("…"));
        Break(string.Concat(text[..fits].TrimEnd(), "…"), 0);
    }

    void Break(ReadOnlySpan<char> text, float width)
    {
        var look = order.Look!;
        foreach (var line in lines)
            line.Letters?.Dispose();
        lines.Clear();
        glyphs.Clear();
        places.Clear();
        float widest = 0;
        foreach (var paragraph in text.EnumerateLines())
        {
            var rest = paragraph;
            do
            {
                int length = width > 0 ? LineEnd(rest, look, width) : rest.Length;
                int start = glyphs.Count;
                float size = look.Set(rest[..length].TrimEnd(), glyphs, places);
                lines.Add(new Line(start, glyphs.Count, size));
                widest = Math.Max(widest, size);
                rest = rest[length..].TrimStart();
            }
            while (!rest.IsEmpty);
        }
        Size = new Vector2(widest, lines.Count * look.LineHeight);
    }

    /// <summary>How many letters go into a line: up to the last blank that fits, else as many as do.</summary>
    static int LineEnd(ReadOnlySpan<char> rest, TextLook look, float width)
    {
        int fits = look.Count(rest, width);
        if (fits >= rest.Length)
            return rest.Length;
        int blank = rest[..(fits + 1)].LastIndexOf(' ');
        return blank > 0 ? blank : Math.Max(fits, 1);
    }

    /// <summary>Draws below y = 0, with the lines' starts, middles or ends (<paramref name="part"/> of their width) at x = 0.</summary>
    public void Draw(Brush brush, float part)
    {
        var look = order.Look!;
        bool layered = !look.Plain && brush.Color != new SKColorF(1, 1, 1, 1);
        int before = layered ? brush.Save() : 0;
        if (layered)
            brush.BeginLayer(new SKRect(-Size.X * part - look.Margin, -look.Margin, Size.X * (1 - part) + look.Margin, Size.Y + look.Margin));
        var letters = CollectionsMarshal.AsSpan(glyphs);
        var starts = CollectionsMarshal.AsSpan(places);
        var origin = brush.Place;
        float y = (look.LineHeight + look.CapHeight) / 2;
        foreach (ref var line in CollectionsMarshal.AsSpan(lines))
        {
            brush.Place = Matrix3x2.CreateTranslation(-line.Width * part, y) * origin;
            var row = letters[line.Start..line.End];
            if (look.Plain || !brush.Letters(look, row, starts[line.Start..line.End]))
                look.Draw(brush, line.Letters ??= look.Join(row));
            y += look.LineHeight;
        }
        if (layered)
            brush.Restore(before);
    }
}
