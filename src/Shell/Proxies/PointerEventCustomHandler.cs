using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Tells what the pointer does on its node. Each action has one receiver; null means nobody cares.</summary>
public sealed class PointerEventCustomHandler : Component, IPointerClick, IPointerDown, IPointerUp
{
    public Action<PointerNotice>? onPointerClickAction { get; set; }
    public Action<PointerNotice>? onPointerDownAction { get; set; }
    public Action<PointerNotice>? onPointerUpAction { get; set; }

    void IPointerClick.PointerClick(PointerNotice notice) => onPointerClickAction?.Invoke(notice);
    void IPointerDown.PointerDown(PointerNotice notice) => onPointerDownAction?.Invoke(notice);
    void IPointerUp.PointerUp(PointerNotice notice) => onPointerUpAction?.Invoke(notice);
}
