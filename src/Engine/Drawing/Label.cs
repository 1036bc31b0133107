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

    public Align Across { get => across; set => across = value; }
    public Align Down { get => down; set => down = value; }

    /// <summary>Breaks lines at the rectangle's width.</summary>
    public bool Wraps { get => wraps; set => wraps = value; }

    /// <summary>Gets smaller where the rectangle is too narrow for the text.</summary>
    public bool Shrinks { get => shrinks; set => shrinks = value; }

    /// <summary>The size of the text as it stands, right at once after it was set; in the node's units.</summary>
    public Vector2 PreferredSize => throw new NotImplementedException();

    public override SKRect Bounds => throw new NotImplementedException();

    internal override void Draw(SKCanvas canvas, in Ink ink) => throw new NotImplementedException();

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Shared(ref text);
        transfer.Shared(ref style);
        transfer.Value(ref across);
        transfer.Value(ref down);
        transfer.Value(ref wraps);
        transfer.Value(ref shrinks);
        Changed();
    }
}
