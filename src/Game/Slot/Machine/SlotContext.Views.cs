/*
 * Keeps the machine's views in one list and, beside it, in typed lists and properties for quick
 * access. AddView and RemoveView are where both are kept in step, so the lists shouldn't be
 * changed directly. Update and BroadcastViewEvent, which work on the full list, reach the views in
 * the order in which they were added.
 */
using Parlune.Engine;

namespace Hotfix.Slot;

public partial class SlotContext
{
    readonly List<SlotView> slotViews = [];

    /// <summary>All views, in the order in which they came.</summary>
    public List<SlotView> SlotViews => slotViews;
    public List<PanelView> PanelViews { get; } = [];
    public List<AnimationView> AnimationViews { get; } = [];
    public List<JackpotView> JackpotViews { get; } = [];
    public PanelView ActivePanelView { get; set; } = null!;
    public SpinUiView SpinUiView { get; private set; } = null!;
    public SceneBackgroundView? BackgroundView { get; private set; }
    public List<Node> UICanvas { get; } = [];
    public Node? DialogCanvas { get; set; }

    public T? GetView<T>() where T : SlotView => slotViews.OfType<T>().FirstOrDefault();

    /// <summary>
    /// The id is an index into PanelViews, so it fits only if panels are added in the order of
    /// their ids. An id past the end leaves the active panel as it was.
    /// </summary>
    public void SetActivePanelView(int panelId)
    {
        if (panelId < PanelViews.Count)
            ActivePanelView = PanelViews[panelId];
    }

    public void AddView(SlotView? view)
    {
        if (view == null)
            return;
        slotViews.Add(view);
        // A view of another kind, such as the title, gets no place of its own here and is found
        // with GetView.
        switch (view)
        {
            case SpinUiView spinUi: SpinUiView = spinUi; break;
            case JackpotView jackpot: JackpotViews.Add(jackpot); break;
            case SceneBackgroundView background: BackgroundView = background; break;
            case AnimationView animation: AnimationViews.Add(animation); break;
            case PanelView panel: PanelViews.Add(panel); break;
        }
    }

    public void RemoveView(SlotView? view)
    {
        // A view that isn't in the list, for example one removed before, is not destroyed a second
        // time.
        if (view == null || !slotViews.Remove(view))
            return;
        view.DestroyView();
        switch (view)
        {
            case SpinUiView _: SpinUiView = null!; break;
            case JackpotView jackpot: JackpotViews.Remove(jackpot); break;
            case SceneBackgroundView _: BackgroundView = null; break;
            case AnimationView animation: AnimationViews.Remove(animation); break;
            case PanelView panel: PanelViews.Remove(panel); break;
        }
    }

    public void BroadcastViewEvent(SlotEventType eventType, params object[] args)
    {
        // Counting by index lets a view add another one while it handles the event; a foreach
        // would throw then.
        for (int i = 0; i < slotViews.Count; i++)
            slotViews[i].HandleEvent(eventType, args);
    }
}
