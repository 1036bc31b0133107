using System.Numerics;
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

    string? text = "";
    TextStyle? style = plain;
    Align across = Align.Middle;
    Align down = Align.Middle;
    bool wraps;
    bool shrinks = true;
    readonly TextBlock block = new();

    public string Text
    {
        get => text!;
        set
        {
            if (text == value)
                return;
            text = value;
            Changed();
        }
    }

    public TextStyle Style
    {
        get => style!;
        set
        {
            style = value;
            Changed();
        }
    }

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
            block.Set(Text, Style.Look, new Vector2(Room.X, 0), wraps, shrinks: false);
            return block.Size * Unit;
        }
    }

    /// <summary>The node's rectangle; without a layout, the text's own.</summary>
    public override SKRect Bounds
    {
        get
        {
            if (Node.Layout is { } layout)
                return new SKRect(layout.Min.X, layout.Min.Y, layout.Max.X, layout.Max.Y);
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
            block.Set(Text, Style.Look, Room, wraps, shrinks);
            var size = block.Size * block.Scale * Unit;
            float left = bounds.Left + (bounds.Width - size.X) * Part(across);
            float top = bounds.Bottom - (bounds.Height - size.Y) * Part(down);
            float margin = Style.Look.Margin * Unit;
            return new SKRect(left - margin, top - size.Y - margin, left + size.X + margin, top + margin);
        }
    }

    Vector2 Room => Node.Layout?.Size ?? Vector2.Zero;

    // On the stage 100 pixels are one unit.
    float Unit => Node.Layout == null ? .01f : 1;

    static float Part(Align align) => (int)align / 2f;

    internal override void Draw(Brush brush)
    {
        if (Text.Length == 0)
            return;
        var place = Bounds.Down();
        block.Set(Text, Style.Look, Room, wraps, shrinks);
        float scale = block.Scale * Unit;
        var corner = new Vector2(place.Left + place.Width * Part(across), place.Top + (place.Height - block.Size.Y * scale) * Part(down));
        brush.EnterBelow(Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(corner));
        block.Draw(brush, Part(across));
    }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Shared(ref text);
        transfer.Shared(ref style);
        transfer.Value(ref across);
        transfer.Value(ref down);
        transfer.Value(ref wraps);
        transfer.Value(ref shrinks);
        if (!transfer.Writing)
            Changed();
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        Changed();
    }
}
