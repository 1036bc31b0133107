using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Tells how its node is dragged.</summary>
public sealed class DragDropEventCustomHandler : Component, IPointerDrag
{
    public Action<PointerNotice>? onBeginDragAction { get; set; }
    public Action<PointerNotice>? onDragAction { get; set; }
    public Action<PointerNotice>? onEndDragAction { get; set; }

    void IPointerDrag.BeginDrag(PointerNotice notice) => onBeginDragAction?.Invoke(notice);
    void IPointerDrag.Drag(PointerNotice notice) => onDragAction?.Invoke(notice);
    void IPointerDrag.EndDrag(PointerNotice notice) => onEndDragAction?.Invoke(notice);
}
