using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>A reel of one visible cell that spins on its own, with a second cell waiting above.</summary>
public class SingleCellReelView : ReelView
{
    public const int MAX_COUNT_PER_COL = 15;

    const string CellLayer = "CellSymbol";
    const int LinkLayerCells = 100;
    const int OrdersPerCell = 100;

    public SingleCellReelView(Node node, int cellIndex, bool sortingOrderUpOverlapDown, bool isLinkLayerCell)
        : base(node, sortingOrderUpOverlapDown, needLinkLayer: false)
    {
        CellIndex = cellIndex + (isLinkLayerCell ? LinkLayerCells : 0);
        IsLinkLayerCell = isLinkLayerCell;
        node.Active = true;
        // The cell's node and its mask stay in place; only this child moves.
        BindTransform(new Node("Reel", node));
        originalLocalPos = Vector3.Zero;
    }

    /// <summary>The cell's number in its panel; cells of the link layer start at 100.</summary>
    public int CellIndex { get; }
    public bool IsLinkLayerCell { get; }

    public override void BuilderReel(int panelId, int reelIndex, int rowNum, Vector2 contentSize, IReelSymbolSequenceProvider provider)
    {
        base.BuilderReel(panelId, reelIndex, rowNum, contentSize, provider);
        if (transform.Parent!.Find<Mask>("CellMask") is not { } mask)
            return;
        mask.BackLayer = mask.FrontLayer = Layers.CellSymbol;
        mask.BackOrder = CellIndex * OrdersPerCell;
        mask.FrontOrder = (CellIndex + 1) * OrdersPerCell;
    }

    public override void PreCalculateSortingOder()
    {
        reelSymbolCount = 2;
        maxSymbolHeight = 1;
        symbolContainerSortOrder = new int[reelSymbolCount];
        for (int i = 0; i < reelSymbolCount; i++)
            symbolContainerSortOrder[i] = CellIndex * OrdersPerCell + 1 + (sortingOrderUpOverlapDown ? i : rowCount - i);
    }

    public override void InitializeContainerViewSortingLayerAndOrder(SymbolContainerView cell, int index)
    {
        cell.UpdateSortingLayer(CellLayer);
        cell.UpdateSortingOrder(symbolContainerSortOrder[index]);
    }

    public override SymbolContainerView GetContainerByLogicIndex(int row) => symbolContainerViews[0];

    /// <summary>The row of the panel that this cell stands for.</summary>
    public int GetLogicRowIndex() => CellIndex - (IsLinkLayerCell ? LinkLayerCells : 0) - ReelIndex * MAX_COUNT_PER_COL;

    public void ClearSymbolView()
    {
        foreach (var cell in symbolContainerViews)
            cell.UpdateSymbol(null);
    }

    public override void AdvanceOneRow(int leftRollingStep)
    {
        sequenceProvider.UpdateNextCellReelShowingSymbol(this, symbolContainerViews[0], leftRollingStep);
        RotateCells();
    }
}
