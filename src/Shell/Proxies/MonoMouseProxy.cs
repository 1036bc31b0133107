/*
 * Turns pointer calls into bound actions and remembers in two flags whether the pointer is over
 * the node and whether it is pressed. The pointer calls set the flags, and Update reads them to
 * repeat the hover and drag actions in every frame. The flags are kept even where no action is
 * bound.
 */
using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Reports the pointer on a <see cref="HitBox"/> of the stage, also in every frame while it hovers or stays pressed.</summary>
public sealed class MonoMouseProxy : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, IUpdate
{
    bool pressed;
    bool hovered;
    Action? mouseDownAction;
    Action? mouseUpAction;
    Action? mouseDragAction;
    Action? mouseEnterAction;
    Action? mouseOverAction;
    Action? mouseExitAction;

    public void BindingMouseDownAction(Action? action) => mouseDownAction = action;
    public void BindingMouseUpAction(Action? action) => mouseUpAction = action;
    public void BindingMouseDragAction(Action? action) => mouseDragAction = action;
    public void BindingMouseEnterAction(Action? action) => mouseEnterAction = action;
    public void BindingMouseOverAction(Action? action) => mouseOverAction = action;
    public void BindingMouseExitAction(Action? action) => mouseExitAction = action;

    void IPointerDown.PointerDown(PointerNotice notice) => Change(out pressed, true, mouseDownAction);
    void IPointerUp.PointerUp(PointerNotice notice) => Change(out pressed, false, mouseUpAction);
    void IPointerEnter.PointerEnter(PointerNotice notice) => Change(out hovered, true, mouseEnterAction);
    void IPointerExit.PointerExit(PointerNotice notice) => Change(out hovered, false, mouseExitAction);

    void IUpdate.Update()
    {
        if (hovered)
            mouseOverAction?.Invoke();
        // Tested after the hover action has run, so the drag report is dropped if that action led
        // to OnDisabled. A press goes on being reported after the pointer has left, since only the
        // release clears it.
        if (pressed)
            mouseDragAction?.Invoke();
    }

    /// <summary>
    /// Clears the flags without running the up or exit action; receivers that track state must
    /// reset it themselves.
    /// </summary>
    protected override void OnDisabled() => pressed = hovered = false;

    static void Change(out bool state, bool value, Action? action)
    {
        // Set before the action runs, so that a reset made during the action isn't overwritten
        // afterwards.
        state = value;
        action?.Invoke();
    }
}
