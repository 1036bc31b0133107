using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>A rectangle on the stage that takes the pointer. Without a size of its own it is as large as the node's picture.</summary>
public sealed class HitBox : Component
{
    Vector2 size;
    Vector2 center;

    /// <summary>In the node's units.</summary>
    public Vector2 Size { get => size; set => size = value; }
    public Vector2 Center { get => center; set => center = value; }

    public SKRect WorldBounds => SKRect.Create(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y).In(Node.World);

    protected override void OnCreated()
    {
        if (size != Vector2.Zero || Node.Get<Visual>() is not { } visual)
            return;
        var bounds = visual.Bounds;
        size = new Vector2(bounds.Width, bounds.Height);
        center = new Vector2(bounds.MidX, bounds.MidY);
    }

    public bool Contains(Vector2 world)
    {
        var local = Vector2.Abs(Node.ToLocal(world) - center) * 2;
        return local.X <= size.X && local.Y <= size.Y;
    }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Value(ref size);
        transfer.Value(ref center);
    }
}
