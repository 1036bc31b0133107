using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>One cell of a reel and the symbol in it.</summary>
public class SymbolContainerView : SlotView
{
    bool rolling;

    public SymbolContainerView(Node node) : base(node) => sortingGroup = node.GetOrAdd<SortingGroup>();

    public SortingGroup sortingGroup { get; }
    public SymbolView? symbolView { get; private set; }

    /// <summary>For an empty cell that a tall symbol covers: the cell that holds the symbol.</summary>
    public SymbolContainerView? ReferenceContainerView { get; set; }

    /// <summary>The cell was handled in this pass, so that a tall symbol plays once though it covers several cells.</summary>
    public bool DoneActionTag { get; set; }

    /// <summary>Motion blur for the cell's symbol, and for each one it gets later.</summary>
    public bool Rolling
    {
        set
        {
            rolling = value;
            if (symbolView != null)
                symbolView.Rolling = value;
        }
    }

    public bool IsEmpty => symbolView == null;

    public Node? GetSymbolGameObject() => symbolView?.Symbol;

    public void UpdateSymbol(SymbolView? view)
    {
        // The cell keeps its drawing order, which a machine may have lifted; only the symbol's own offset changes.
        sortingGroup.Order += (view?.ZOffset ?? 0) - (symbolView?.ZOffset ?? 0);
        symbolView?.Recycle();
        symbolView = view;
        ReferenceContainerView = null;
        if (view == null)
            return;
        view.Rolling = rolling;
        view.UpdateParent(transform);
    }

    public void PlayAnimation(string timeLine, bool visibleOutside, Action? onEnd = null) =>
        symbolView?.PlayAnimation(timeLine, visibleOutside, onEnd);

    public void StopAnimation() => symbolView?.StopAnimation();

    public bool CheckAnimationExist(string timeLine) => symbolView?.CheckAnimationExist(timeLine) ?? false;

    public void UpdateMaskInteraction(Masking interaction) => symbolView?.UpdateMaskInteraction(interaction);

    public void UpdateSortingLayer(string layerName) => sortingGroup.Layer = Layers.Named(layerName);

    public void UpdateSortingOrder(int order) => sortingGroup.Order = order + (symbolView?.ZOffset ?? 0);
}
