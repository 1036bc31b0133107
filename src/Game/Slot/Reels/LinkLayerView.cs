/*
 * Runs a column of independent one-cell reels on top of a normal reel. The owning ReelView builds
 * it at the end of BuilderReel, since the row count, content size and resting cells are read here,
 * and then passes on its displacement, row steps and blur. Two parallel lists, indexed by row,
 * hold the cells and their locks. Without a template node both stay empty and the loops do
 * nothing.
 */
using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>A layer over a reel for respin games: each row is a reel of one cell, which moves with the reel unless it is locked.</summary>
public class LinkLayerView
{
    readonly ReelView reelView;
    readonly Node? linkLayer;
    readonly List<bool> linkCellLocked = [];
    readonly List<SingleCellReelView> linkCellViews = [];

    public LinkLayerView(ReelView reel)
    {
        reelView = reel;
        linkLayer = reel.Transform.Parent?.Parent?.Find("LinkLayer");
        if (linkLayer?.Find("CellTemplate") is not { } template)
            return;
        for (int row = 0; row < reel.RowCount; row++)
        {
            linkCellLocked.Add(false);
            linkCellViews.Add(BuildCell(template.Copy(linkLayer), row));
        }
    }

    public IReadOnlyList<SingleCellReelView> LinkCellViews => linkCellViews;

    SingleCellReelView BuildCell(Node node, int row)
    {
        // Gives each reel a block of 15 numbers, from which the cell later works out its row: reel
        // 2, row 1 gives 31, stored as 131 for the link layer, and 131 - 100 - 30 is 1 again.
        int index = row + reelView.ReelIndex * SingleCellReelView.MAX_COUNT_PER_COL;
        var cell = new SingleCellReelView(node, index, reelView.SortingOrderUpOverlapDown, isLinkLayerCell: true);
        var size = new Vector2(reelView.ReelContentSize.X, reelView.ReelContentSize.Y / reelView.RowCount);
        cell.BuilderReel(reelView.PanelId, reelView.ReelIndex, 1, size, reelView.SequenceProvider);
        // Taken from the reel's own cell while the reel is still at rest, so that both layers line
        // up.
        node.WorldPosition = reelView.GetContainerByLogicIndex(row).Transform.WorldPosition;
        return cell;
    }

    public void UpdateSymbolDisplacement(float displacement)
    {
        if (linkLayer is not { Active: true })
            return;
        for (int row = 0; row < linkCellViews.Count; row++)
        {
            if (!linkCellLocked[row])
                linkCellViews[row].UpdateSymbolDisplacement(displacement);
        }
    }

    /// <summary>Motion blur for the cells that are not locked.</summary>
    public void Blur(bool blurred)
    {
        for (int row = 0; row < linkCellViews.Count; row++)
            linkCellViews[row].Blurred = blurred && !linkCellLocked[row];
    }

    public void AdvanceOneRow(int leftRollingStep)
    {
        // Covers a missing layer as well as a hidden one.
        if (linkLayer is not { Active: true })
            return;
        for (int row = 0; row < linkCellViews.Count; row++)
        {
            if (!linkCellLocked[row])
                linkCellViews[row].AdvanceOneRow(leftRollingStep);
        }
    }

    public void SetLinkLayerEnabled(bool enabled)
    {
        if (linkLayer != null)
            linkLayer.Active = enabled;
    }

    /// <summary>A locked cell keeps its symbol and its place.</summary>
    public void SetLinkCellLocked(int row, bool locked)
    {
        // Calls for a reel without link cells end here, as the list is empty.
        if (row < linkCellLocked.Count)
            linkCellLocked[row] = locked;
    }

    /// <summary>
    /// Locked cells are emptied too, and their locks stay set.
    /// </summary>
    public void ClearAllLinkCells()
    {
        foreach (var cell in linkCellViews)
            cell.ClearSymbolView();
    }
}
