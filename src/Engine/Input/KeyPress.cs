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
        var hit = Stage.Pointer.HitOn(Node);
        bool free = hit?.IsBelow(Node) == true;
        // What is covered comes into sight afterwards.
        if (!free && !Pointer.IsUnseen(hit) && Pointer.ControlOf(hit) != Pointer.ControlOf(Node))
            Node.Appear();
        if (!down && free && !Node.IsNew && Stage.Keys.Pressed(key))
        {
            down = true;
            notice.Tell<IPointerDown>(Node, static (listener, notice) => listener.PointerDown(notice));
        }
        else if (down && !Stage.Keys.IsDown(key))
        {
            down = false;
            notice.Tell<IPointerUp>(Node, static (listener, notice) => listener.PointerUp(notice));
            if (free && !Stage.Keys.Lost)
                notice.Tell<IPointerClick>(Node, static (listener, notice) => listener.PointerClick(notice));
        }
    }

    protected override void OnDisabled() => down = false;

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Shared(ref key);
    }
}
