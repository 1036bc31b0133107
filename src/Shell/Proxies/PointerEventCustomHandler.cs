/*
 * Forwards the pointer calls on a node to delegates, one slot for each kind of call. Binding
 * replaces the earlier receiver, and null removes it. Calls without a receiver end here, except
 * for the wheel, which is handed up the tree.
 */
using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Reports what the pointer does on its node. Each action has at most one receiver.</summary>
public sealed class PointerEventCustomHandler : Component, IPointerClick, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, IPointerScroll
{
    Action<PointerNotice>? onPointerClickAction;
    Action<PointerNotice>? onPointerDownAction;
    Action<PointerNotice>? onPointerUpAction;
    Action<PointerNotice>? onPointerEnterAction;
    Action<PointerNotice>? onPointerExitAction;
    Action<PointerNotice>? onScrollAction;

    /// <summary>
    /// This and the methods below store the delegate without combining, so a second caller
    /// displaces the first.
    /// </summary>
    public void BindingPointerClick(Action<PointerNotice>? action) => onPointerClickAction = action;
    public void BindingPointerDown(Action<PointerNotice>? action) => onPointerDownAction = action;
    public void BindingPointerUp(Action<PointerNotice>? action) => onPointerUpAction = action;
    public void BindingPointerEnter(Action<PointerNotice>? action) => onPointerEnterAction = action;
    public void BindingPointerExit(Action<PointerNotice>? action) => onPointerExitAction = action;
    public void BindingPointerScroll(Action<PointerNotice>? action) => onScrollAction = action;

    /// <summary>
    /// Also empties the scroll slot, and from then on the wheel goes to the nodes above again.
    /// </summary>
    public void ResetBindingAction() =>
        onPointerClickAction = onPointerDownAction = onPointerUpAction = onPointerEnterAction = onPointerExitAction = onScrollAction = null;

    void IPointerClick.PointerClick(PointerNotice notice) => onPointerClickAction?.Invoke(notice);
    void IPointerDown.PointerDown(PointerNotice notice) => onPointerDownAction?.Invoke(notice);
    void IPointerUp.PointerUp(PointerNotice notice) => onPointerUpAction?.Invoke(notice);
    void IPointerEnter.PointerEnter(PointerNotice notice) => onPointerEnterAction?.Invoke(notice);
    void IPointerExit.PointerExit(PointerNotice notice) => onPointerExitAction?.Invoke(notice);

    // Without a receiver the wheel still belongs to the list that the node lies in.
    void IPointerScroll.PointerScroll(PointerNotice notice)
    {
        // A bound receiver uses up the notice, and nothing above hears of it. Otherwise the search
        // begins at the parent, which keeps this component from finding itself and calling itself
        // without end. A handler of this type found there, also without a receiver, passes the
        // notice on in the same way; with no taker above, it is dropped.
        if (onScrollAction != null)
            onScrollAction(notice);
        else
            Node.Parent?.GetAbove<IPointerScroll>()?.PointerScroll(notice);
    }
}
