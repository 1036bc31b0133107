/*
 * Splits one reel into a column of one-row reels, so each row can show and move its symbol by
 * itself. BuildSymbolContainerViews must run first, since the other methods forward to the reels
 * it creates. Movement also goes to the link layer, if there is one.
 */
using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>A reel whose rows are independent one-cell reels. The reel itself stands still and has no cells of its own.</summary>
public class CellUnrelatedReelView(Node node, bool sortingOrderUpOverlapDown, bool needLinkLayer)
    : ReelView(node, sortingOrderUpOverlapDown, needLinkLayer)
{
    SingleCellReelView[] singleCellReelViews = [];

    public override void BuildSymbolContainerViews() => singleCellReelViews = [.. Enumerable.Range(0, rowCount).Select(BuildRow)];

    SingleCellReelView BuildRow(int row)
    {
        var cell = transform.Need("CellTemplate").Copy(transform);
        // Rows are stacked upwards around the reel's centre: with three rows of height 100 in a
        // content height of 300, their centres lie at -100, 0 and 100.
        cell.Position = new Vector3(0, (row + .5f) * symbolCellHeight - reelContentSize.Y / 2, 0);
        // Numbers run on across reels, and stay unique only while rowCount is at most
        // MAX_COUNT_PER_COL.
        int index = row + ReelIndex * SingleCellReelView.MAX_COUNT_PER_COL;
        var reel = new SingleCellReelView(cell, index, sortingOrderUpOverlapDown, isLinkLayerCell: false);
        reel.BuilderReel(PanelId, ReelIndex, 1, reelContentSize with { Y = symbolCellHeight }, sequenceProvider);
        return reel;
    }

    /// <summary>
    /// Row n gets a one-item list with entry n, so a sequence needs at least rowCount entries; null
    /// is passed on to each row.
    /// </summary>
    public override void UpdateSymbolSequence(List<int>? sequence)
    {
        for (int row = 0; row < rowCount; row++)
            singleCellReelViews[row].UpdateSymbolSequence(sequence == null ? null : [sequence[row]]);
    }

    public override void UpdateSymbol(int index, SymbolView? symbolView) => singleCellReelViews[index].UpdateSymbol(0, symbolView);

    public override void UpdateSymbolDisplacement(float newDisplacement)
    {
        foreach (var reel in singleCellReelViews)
            reel.UpdateSymbolDisplacement(newDisplacement);
        linkLayerView?.UpdateSymbolDisplacement(newDisplacement);
    }

    public override void AdvanceOneRow(int leftRollingStep)
    {
        foreach (var reel in singleCellReelViews)
            reel.AdvanceOneRow(leftRollingStep);
        linkLayerView?.AdvanceOneRow(leftRollingStep);
    }

    public override SymbolContainerView GetContainerByLogicIndex(int row) => singleCellReelViews[row].GetContainerByLogicIndex(0);

    public override void ResetSymbolContainerDoneActionTag()
    {
        foreach (var reel in singleCellReelViews)
            reel.ResetSymbolContainerDoneActionTag();
    }

    /// <summary>
    /// Left empty because the cells belong to the one-row reels.
    /// </summary>
    public override void UpdateSymbolContainerReferenceView()
    {
    }
}
