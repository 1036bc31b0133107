namespace Parlune.Engine;

/// <summary>A key that presses its node, wherever the pointer could press it too, and holds it as long as the key.</summary>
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
            bool free = !Stage.Keys.Lost && IsFree();
            notice.Tell<IPointerUp>(Node, static (listener, notice) => listener.PointerUp(notice));
            if (free)
                notice.Tell<IPointerClick>(Node, static (listener, notice) => listener.PointerClick(notice));
        }
    }

    bool IsFree() => Stage.Pointer.HitOn(Node)?.IsBelow(Node) == true;

    protected override void OnDisabled() => down = false;

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Shared(ref key);
    }
}
