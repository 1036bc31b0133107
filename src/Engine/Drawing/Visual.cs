using SkiaSharp;

namespace Parlune.Engine;

/// <summary>Which side of the masks a visual shows on; none, and they leave it whole.</summary>
public enum Masking { None, Inside, Outside }

/// <summary>
/// What can be seen. Inside a canvas its place in the tree orders it; on the stage its own layer and order do.
/// </summary>
public abstract class Visual : Component
{
    SKColorF color = new(1, 1, 1, 1);
    int layer;
    int order;
    Masking masking;
    bool takesHits;
    bool covers;
    int version;

    /// <summary>Multiplies the picture's own colours; its alpha makes it see-through.</summary>
    public SKColorF Color { get => color; set => color = value; }

    public float Alpha
    {
        get => color.Alpha;
        set => Color = new SKColorF(color.Red, color.Green, color.Blue, value);
    }

    /// <summary>One of <see cref="Layers"/>.</summary>
    public int Layer { get => layer; set => Sort(ref layer, value); }
    public int Order { get => order; set => Sort(ref order, value); }

    /// <summary>How masks in whose range the visual lies act on it.</summary>
    public Masking Masking { get => masking; set => Sort(ref masking, value); }

    /// <summary>Takes the pointer, at alpha 0 too, and so covers what lies behind.</summary>
    public bool TakesHits { get => takesHits; set => takesHits = value; }

    /// <summary>Takes the pointer only while it hides more than it lets through, so that it can wait and fade without being in the way.</summary>
    public bool Covers { get => covers; set => covers = value; }

    /// <summary>The rectangle it fills in its node's space (y up).</summary>
    public abstract SKRect Bounds { get; }

    /// <summary>Counts the changes of what is drawn, apart from place and colour.</summary>
    internal virtual int Version => version;

    /// <summary>The rectangle in which it draws, in its node's space (y up).</summary>
    internal virtual SKRect Extent => Bounds;

    /// <summary>The axis-aligned rectangle round it in the world.</summary>
    public SKRect WorldBounds => Bounds.In(Node.World);

    /// <summary>A design pixel in the node's space: canvases count in pixels, the stage in units.</summary>
    private protected float Unit => Node.Layout == null ? 1 / Screen.PixelsPerUnit : 1;

    /// <summary>Can be kept as a picture while it stands still; light only together with all that lies below it.</summary>
    internal virtual bool Keeps(bool lowest) => true;

    /// <summary>Brightness that is added while the pointer is over its button, 0 to 1.</summary>
    internal float Highlight { get; set; }

    internal Trace Trace;

    /// <summary>Draws in the node's space with y turned down; the brush stands ready.</summary>
    internal abstract void Draw(Brush brush);

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Value(ref color);
        transfer.Value(ref layer);
        transfer.Value(ref order);
        transfer.Value(ref masking);
        transfer.Value(ref takesHits);
        transfer.Value(ref covers);
    }

    private protected void Changed() => version++;

    /// <summary>Sets a field that changes the picture.</summary>
    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed();
    }
}
