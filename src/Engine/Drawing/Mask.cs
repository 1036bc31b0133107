using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// An axis-aligned window that clips stage visuals in its range: back &lt; order &lt;= front. A sorting group counts by its own
/// order; a mask inside a group acts in that group only.
/// </summary>
public sealed class Mask : Component
{
    Vector2 size = Vector2.One;
    int backLayer;
    int backOrder = int.MinValue;
    int frontLayer = int.MaxValue;
    int frontOrder = int.MaxValue;

    /// <summary>Width and height in the node's units, around its origin.</summary>
    public Vector2 Size { get => size; set => size = value; }

    public int BackLayer { get => backLayer; set => Sort(ref backLayer, value); }
    public int BackOrder { get => backOrder; set => Sort(ref backOrder, value); }
    public int FrontLayer { get => frontLayer; set => Sort(ref frontLayer, value); }
    public int FrontOrder { get => frontOrder; set => Sort(ref frontOrder, value); }

    /// <summary>The window in the world.</summary>
    public SKRect WorldBounds => SKRect.Create(-size.X / 2, -size.Y / 2, size.X, size.Y).In(Node.World);

    internal bool Covers(long rank) =>
        rank > DrawOrder.Rank(backLayer, backOrder) && rank <= DrawOrder.Rank(frontLayer, frontOrder);

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Value(ref size);
        transfer.Value(ref backLayer);
        transfer.Value(ref backOrder);
        transfer.Value(ref frontLayer);
        transfer.Value(ref frontOrder);
    }
}
