using System.Numerics;

namespace Parlune.Engine;

/// <summary>
/// Moves its content below a window, by drag, wheel and code. The content is the node "Viewport/Content", or
/// "Content", unless it is set.
/// </summary>
public sealed class ScrollView : Component, IPointerDrag, IPointerScroll, ILateUpdate
{
    bool horizontal;
    bool vertical = true;
    Vector2 velocity;

    public Node? Content { get; set; }
    public bool Horizontal { get => horizontal; set => horizontal = value; }
    public bool Vertical { get => vertical; set => vertical = value; }

    /// <summary>Pixels a second.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    /// <summary>The content was moved.</summary>
    public Action? Changed { get; set; }

    /// <summary>0 at the left or lower end, 1 at the right or upper end.</summary>
    public Vector2 Normalized
    {
        get => throw new NotImplementedException();
        set => throw new NotImplementedException();
    }

    public void StopMovement() => velocity = Vector2.Zero;

    void IPointerDrag.BeginDrag(PointerNotice notice) { }

    void IPointerDrag.Drag(PointerNotice notice) { }

    void IPointerDrag.EndDrag(PointerNotice notice) { }

    void IPointerScroll.PointerScroll(PointerNotice notice) { }

    void ILateUpdate.LateUpdate() { }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Value(ref horizontal);
        transfer.Value(ref vertical);
    }
}
