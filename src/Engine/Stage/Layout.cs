using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// A rectangle inside its parent's rectangle: each edge keeps its distance to an anchor, given in parts of the
/// parent's size from the lower left corner.
/// </summary>
public sealed class Layout
{
    readonly Node node;
    Vector2 anchorMin = new(.5f);
    Vector2 anchorMax = new(.5f);
    Vector2 pivot = new(.5f);
    Vector2 anchored;
    Vector2 sizeDelta;
    Vector2 size;
    bool known;

    internal Layout(Node node) => this.node = node;

    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    /// <summary>The point of the rectangle that is the node's origin, in parts of its size.</summary>
    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>The origin's distance from its anchor point.</summary>
    public Vector2 Anchored { get => anchored; set => Change(ref anchored, value); }

    /// <summary>The size beyond the distance of the anchors: the size itself where both anchors are one point.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    public Vector2 Size
    {
        get
        {
            if (!known)
            {
                size = (node.Parent?.Layout?.Size ?? Vector2.Zero) * (anchorMax - anchorMin) + sizeDelta;
                known = true;
            }
            return size;
        }
        set => SizeDelta = value - (Size - sizeDelta);
    }

    public float Width { get => Size.X; set => Size = new Vector2(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new Vector2(Size.X, value); }

    /// <summary>The lower left corner in the node's own space.</summary>
    public Vector2 Min => -Size * pivot;

    /// <summary>The upper right corner in the node's own space.</summary>
    public Vector2 Max => Size * (Vector2.One - pivot);

    /// <summary>The rectangle in the node's own space.</summary>
    internal SKRect Bounds => new(Min.X, Min.Y, Max.X, Max.Y);

    /// <summary>Distance of the lower left corner from its anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchored - sizeDelta * pivot;
        set
        {
            var upper = OffsetMax;
            SetOffsets(value, upper);
        }
    }

    /// <summary>Distance of the upper right corner from its anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchored + sizeDelta * (Vector2.One - pivot);
        set
        {
            var lower = OffsetMin;
            SetOffsets(lower, value);
        }
    }

    /// <summary>Fills the parent, with a margin if wanted.</summary>
    public void Stretch(float margin = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SetOffsets(new Vector2(margin), new Vector2(-margin));
    }

    internal Vector2 AnchorPoint
    {
        get
        {
            var parent = node.Parent?.Layout;
            return parent == null ? Vector2.Zero : parent.Min + parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        }
    }

    void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        Anchored = min + sizeDelta * pivot;
    }

    void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        known = false;
        node.MarkMoved();
        ForgetBelow(node);
    }

    // A child may have been marked as moved before its parent's size was read again.
    internal static void ForgetBelow(Node node)
    {
        for (int i = 0; i < node.Children.Count; i++)
        {
            if (node.Children[i].Layout is not { known: true } layout)
                continue;
            layout.known = false;
            ForgetBelow(node.Children[i]);
        }
    }

    internal void Forget() => known = false;

    internal void Transfer(Transfer transfer)
    {
        transfer.Value(ref anchorMin);
        transfer.Value(ref anchorMax);
        transfer.Value(ref pivot);
        transfer.Value(ref anchored);
        transfer.Value(ref sizeDelta);
        known = false;
    }
}
