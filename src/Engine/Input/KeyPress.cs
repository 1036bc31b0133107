using System.Numerics;

namespace Parlune.Engine;

/// <summary>A key that presses its node as the pointer would: not while something covers it, and held as long as the key.</summary>
public sealed class KeyPress : Component, IUpdate
{
    readonly PointerNotice notice = new();
    string? key;
    bool down;

    public string? Key { get => key; set => key = value; }

    void IUpdate.Update()
    {
        if (key == null)
            return;
        if (!down && Stage.Keys.Pressed(key) && IsFree())
        {
            down = true;
            notice.Tell<IPointerDown>(Node, static (listener, notice) => listener.PointerDown(notice));
        }
        else if (down && !Stage.Keys.IsDown(key))
        {
            down = false;
            bool free = IsFree();
            notice.Tell<IPointerUp>(Node, static (listener, notice) => listener.PointerUp(notice));
            if (free)
                notice.Tell<IPointerClick>(Node, static (listener, notice) => listener.PointerClick(notice));
        }
    }

    bool IsFree()
    {
        var middle = Node.Layout is { } layout ? (layout.Min + layout.Max) / 2 : Vector2.Zero;
        return Stage.Pointer.HitAt(Node.ToWorld(middle))?.IsBelow(Node) == true;
    }

    protected override void OnDisabled() => down = false;

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Shared(ref key);
    }
}
