using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Reports the pointer on a <see cref="HitBox"/> of the stage, also in every frame while it hovers or stays pressed.</summary>
public sealed class MonoMouseProxy : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, IUpdate
{
    bool pressed;
    bool hovered;

    public Action? mouseDownAction { get; set; }
    public Action? mouseUpAction { get; set; }
    public Action? mouseDragAction { get; set; }
    public Action? mouseEnterAction { get; set; }
    public Action? mouseOverAction { get; set; }
    public Action? mouseExitAction { get; set; }

    void IPointerDown.PointerDown(PointerNotice notice) => Change(out pressed, true, mouseDownAction);
    void IPointerUp.PointerUp(PointerNotice notice) => Change(out pressed, false, mouseUpAction);
    void IPointerEnter.PointerEnter(PointerNotice notice) => Change(out hovered, true, mouseEnterAction);
    void IPointerExit.PointerExit(PointerNotice notice) => Change(out hovered, false, mouseExitAction);

    void IUpdate.Update()
    {
        if (hovered)
            mouseOverAction?.Invoke();
        if (pressed)
            mouseDragAction?.Invoke();
    }

    protected override void OnDisabled() => pressed = hovered = false;

    static void Change(out bool state, bool value, Action? action)
    {
        state = value;
        action?.Invoke();
    }
}
