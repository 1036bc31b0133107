/*
 * Forwards the engine's drag and drop calls on a node to delegates that other code binds. Each
 * stage of a drag, and the drop, has a single slot: binding again replaces the earlier receiver,
 * and binding null removes it. A call whose slot is empty does nothing, and the notice is passed
 * on as it came.
 */
using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Reports how its node is dragged, and what is dropped on it.</summary>
public sealed class DragDropEventCustomHandler : Component, IPointerDrag, IPointerDrop
{
    Action<PointerNotice>? onInitializePotentialDragAction;
    Action<PointerNotice>? onBeginDragAction;
    Action<PointerNotice>? onDragAction;
    Action<PointerNotice>? onEndDragAction;
    Action<PointerNotice>? onDropAction;

    public void BindingOnInitializePotentialDragAction(Action<PointerNotice>? action) => onInitializePotentialDragAction = action;
    public void BindingBeginDragAction(Action<PointerNotice>? action) => onBeginDragAction = action;
    public void BindingDragAction(Action<PointerNotice>? action) => onDragAction = action;
    public void BindingEndDragAction(Action<PointerNotice>? action) => onEndDragAction = action;
    public void BindingDropAction(Action<PointerNotice>? action) => onDropAction = action;

    /// <summary>
    /// The chained assignment empties the five slots in one go; a slot added later must join the
    /// chain, or its receiver outlives a reset.
    /// </summary>
    public void ResetBindingAction() =>
        onInitializePotentialDragAction = onBeginDragAction = onDragAction = onEndDragAction = onDropAction = null;

    void IPointerDrag.MayDrag(PointerNotice notice) => onInitializePotentialDragAction?.Invoke(notice);
    void IPointerDrag.BeginDrag(PointerNotice notice) => onBeginDragAction?.Invoke(notice);
    void IPointerDrag.Drag(PointerNotice notice) => onDragAction?.Invoke(notice);
    void IPointerDrag.EndDrag(PointerNotice notice) => onEndDragAction?.Invoke(notice);
    void IPointerDrop.PointerDrop(PointerNotice notice) => onDropAction?.Invoke(notice);
}
