using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Parlune.Engine;

public enum Align { Start, Middle, End }

/// <summary>
/// A text. With a layout it stands in the node's rectangle and shrinks to fit its width; without, it stands around
/// the node's origin, 100 pixels a unit.
/// </summary>
public sealed class Label : Visual
{
    static readonly TextStyle plain = new();

    // The text, or the letters of one that changes too often to be made a string of.
    string? text = "";
    char[] letters = [];
    int count;
    TextStyle? style = plain;
    Align across = Align.Middle;
    Align down = Align.Middle;
    bool wraps;
    bool shrinks = true;
    readonly TextBlock block = new();

    public string Text
    {
        get => text ??= new string(letters, 0, count);
        set
        {
            if (Letters.SequenceEqual(value))
                return;
            text = value;
            Changed();
        }
    }

    ReadOnlySpan<char> Letters => text != null ? text : letters.AsSpan(0, count);

    /// <summary>Shows a text without making a string of it, for numbers that run: <c>label.Write($"{chips:N0}")</c>.</summary>
    public void Write(ref DefaultInterpolatedStringHandler written)
    {
        var now = written.Text;
        if (!Letters.SequenceEqual(now))
        {
            if (letters.Length < now.Length)
                letters = new char[now.Length + 8];
            now.CopyTo(letters);
            count = now.Length;
            text = null;
            Changed();
        }
        written.Clear();
    }

    public TextStyle Style { get => style!; set => Change(ref style, value); }

    public Align Across { get => across; set => Change(ref across, value); }
    public Align Down { get => down; set => Change(ref down, value); }

    /// <summary>Breaks lines at the rectangle's width.</summary>
    public bool Wraps { get => wraps; set => Change(ref wraps, value); }

    /// <summary>Gets smaller where the rectangle is too small for the text.</summary>
    public bool Shrinks { get => shrinks; set => Change(ref shrinks, value); }

    /// <summary>The size the text needs, right at once after it was set; in the node's units.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            block.Set(Letters, Version, Style.Look, new Vector2(Room.X, 0), wraps, shrinks: false);
            return block.Size * Unit;
        }
    }

    /// <summary>How much smaller the text is drawn to fit its rectangle.</summary>
    internal float FittingScale
    {
        get
        {
            block.Set(Letters, Version, Style.Look, Room, wraps, shrinks);
            return block.Scale;
        }
    }

    /// <summary>The node's rectangle; without a layout, the text's own.</summary>
    public override SKRect Bounds
    {
        get
        {
            if (Node.Layout is { } layout)
                return layout.Bounds;
            var size = PreferredSize;
            return SKRect.Create(-size.X * Part(across), -size.Y * (1 - Part(down)), size.X, size.Y);
        }
    }

    /// <summary>The text may be larger than its rectangle, and its rim is.</summary>
    internal override SKRect Extent
    {
        get
        {
            var bounds = Bounds;
            var size = FittingScale * block.Size * Unit;
            float left = bounds.Left + (bounds.Width - size.X) * Part(across);
            float top = bounds.Bottom - (bounds.Height - size.Y) * Part(down);
            float margin = Style.Look.Margin * Unit;
            return new SKRect(left - margin, top - size.Y - margin, left + size.X + margin, top + margin);
        }
    }

    Vector2 Room => Node.Layout?.Size ?? Vector2.Zero;

    static float Part(Align align) => (int)align / 2f;

    internal override void Draw(Brush brush)
    {
        if (Letters.IsEmpty)
            return;
        var place = Bounds.Down();
        float scale = FittingScale * Unit;
        var corner = new Vector2(place.Left + place.Width * Part(across), place.Top + (place.Height - block.Size.Y * scale) * Part(down));
        brush.EnterBelow(Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(corner));
        block.Draw(brush, Part(across));
    }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        text = Text;
        transfer.Shared(ref text);
        transfer.Shared(ref style);
        transfer.Value(ref across);
        transfer.Value(ref down);
        transfer.Value(ref wraps);
        transfer.Value(ref shrinks);
        if (!transfer.Writing)
            Changed();
    }
}
