using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>
/// A reel on which symbols and blank stops take turns. Its cells sit on the lines between the rows, so that half of the
/// outer two can be seen.
/// </summary>
public class ClassicReelView : ReelView
{
    const int ExtraCells = 3;

    /// <summary>Made like every reel, but never with a link layer.</summary>
    public ClassicReelView(Node node, bool sortingOrderUpOverlapDown, bool needLinkLayer)
        : base(node, sortingOrderUpOverlapDown, needLinkLayer: false)
    {
    }

    public override void PreCalculateSortingOder()
    {
        reelSymbolCount = rowCount + ExtraCells;
        base.PreCalculateSortingOder();
    }

    public override void BuildSymbolContainerViews()
    {
        symbolCellHeight = reelContentSize.Y / (rowCount + 1);
        BuildCells(-reelContentSize.Y / 2);
    }

    public override int GetLogicRowStartIndex() => 1;

    public override void UpdateSymbolContainerReferenceView()
    {
    }

    public override void AdvanceOneRow(int leftRollingStep)
    {
        if (symbolContainerViews[^1].IsEmpty)
            sequenceProvider.UpdateNextShowingSymbol(this, symbolContainerViews[0], leftRollingStep);
        else
            UpdateSymbol(symbolContainerViews[0], null);
        RotateCells();
        UpdateSymbolContainerViewsSortingOrder();
    }
}
