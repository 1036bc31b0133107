using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Reports what the pointer does on its node. Each action has at most one receiver.</summary>
public sealed class PointerEventCustomHandler : Component, IPointerClick, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, IPointerScroll
{
    public Action<PointerNotice>? onPointerClickAction { get; set; }
    public Action<PointerNotice>? onPointerDownAction { get; set; }
    public Action<PointerNotice>? onPointerUpAction { get; set; }
    public Action<PointerNotice>? onPointerEnterAction { get; set; }
    public Action<PointerNotice>? onPointerExitAction { get; set; }
    public Action<PointerNotice>? onScrollAction { get; set; }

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
        if (onScrollAction != null)
            onScrollAction(notice);
        else
            Node.Parent?.GetAbove<IPointerScroll>()?.PointerScroll(notice);
    }
}
