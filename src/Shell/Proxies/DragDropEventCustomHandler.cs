using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Reports how its node is dragged, and what is dropped on it.</summary>
public sealed class DragDropEventCustomHandler : Component, IPointerDrag, IPointerDrop
{
    public Action<PointerNotice>? onInitializePotentialDragAction { get; set; }
    public Action<PointerNotice>? onBeginDragAction { get; set; }
    public Action<PointerNotice>? onDragAction { get; set; }
    public Action<PointerNotice>? onEndDragAction { get; set; }
    public Action<PointerNotice>? onDropAction { get; set; }

    public void ResetBindingAction() =>
        onInitializePotentialDragAction = onBeginDragAction = onDragAction = onEndDragAction = onDropAction = null;

    void IPointerDrag.MayDrag(PointerNotice notice) => onInitializePotentialDragAction?.Invoke(notice);
    void IPointerDrag.BeginDrag(PointerNotice notice) => onBeginDragAction?.Invoke(notice);
    void IPointerDrag.Drag(PointerNotice notice) => onDragAction?.Invoke(notice);
    void IPointerDrag.EndDrag(PointerNotice notice) => onEndDragAction?.Invoke(notice);
    void IPointerDrop.PointerDrop(PointerNotice notice) => onDropAction?.Invoke(notice);
}
