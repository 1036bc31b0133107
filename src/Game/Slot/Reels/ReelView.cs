using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>
/// One column of a panel: a ring of cells a little longer than the window. It moves down; the cell that leaves at the
/// bottom gets its next symbol and comes back on top. Cell 0 is the lowest one, row 0 the lowest that can be seen.
/// </summary>
public class ReelView : SlotView
{
    protected const string SymbolLayer = "SlotSymbol";

    /// <summary>The size of each reel's own range of drawing orders.</summary>
    public const int OrdersPerReel = 20;

    /// <summary>What rests above the symbols of all five reels, and still under the shade that darkens what doesn't win.</summary>
    public const int HighestRestingOrder = 99;

    protected readonly bool sortingOrderUpOverlapDown;
    protected readonly bool needLinkLayer;
    protected SymbolContainerView[] symbolContainerViews = [];
    protected float[] symbolContainerInitializePosition = [];
    protected int[] symbolContainerSortOrder = [];
    protected int reelSymbolCount;
    protected int maxSymbolHeight = 1;
    protected int rowCount;
    protected float symbolCellHeight = 1;
    protected float displacement;
    bool blurred;
    protected Vector2 reelContentSize;
    protected IReelSymbolSequenceProvider sequenceProvider = null!;
    protected LinkLayerView? linkLayerView;

    public ReelView(Node node, bool sortingOrderUpOverlapDown, bool needLinkLayer) : base(node)
    {
        this.sortingOrderUpOverlapDown = sortingOrderUpOverlapDown;
        this.needLinkLayer = needLinkLayer;
        originalLocalPos = node.Position;
    }

    /// <summary>Where the reel rests.</summary>
    public Vector3 originalLocalPos { get; protected set; }

    public int ReelIndex { get; set; }
    public int PanelId { get; set; }

    /// <summary>A locked reel takes no part in a spin.</summary>
    public bool IsLocked { get; set; }

    /// <summary>How many of the next cells stay empty because the tall symbol that came in last covers them.</summary>
    public int PlaceHolderCount { get; set; }
    public SymbolConfig? PlaceHolderSymbolConfig { get; set; }

    public SymbolContainerView[] SymbolContainerViews => symbolContainerViews;
    public int ReelSymbolCount => reelSymbolCount;
    public int MaxSymbolHeight => maxSymbolHeight;
    public int RowCount => rowCount;
    public float SymbolCellHeight => symbolCellHeight;
    public float Displacement => displacement;
    public Vector2 ReelContentSize => reelContentSize;
    public IReelSymbolSequenceProvider SequenceProvider => sequenceProvider;
    public bool SortingOrderUpOverlapDown => sortingOrderUpOverlapDown;
    public LinkLayerView? LinkLayerView => linkLayerView;

    public virtual void BuilderReel(int panelId, int reelIndex, int rowNum, Vector2 contentSize, IReelSymbolSequenceProvider provider)
    {
        PanelId = panelId;
        ReelIndex = reelIndex;
        rowCount = rowNum;
        reelContentSize = contentSize;
        maxSymbolHeight = provider.GetSymbolMaxHeight();
        symbolCellHeight = contentSize.Y / rowNum;
        sequenceProvider = provider;
        reelSymbolCount = rowNum + maxSymbolHeight;
        PreCalculateSortingOder();
        BuildSymbolContainerViews();
        if (needLinkLayer)
            linkLayerView = new LinkLayerView(this);
    }

    public virtual void PreCalculateSortingOder()
    {
        symbolContainerSortOrder = new int[reelSymbolCount];
        for (int i = 0; i < reelSymbolCount; i++)
            symbolContainerSortOrder[i] = ReelIndex * OrdersPerReel + 1 + (sortingOrderUpOverlapDown ? reelSymbolCount - i : i);
    }

    public virtual void BuildSymbolContainerViews() =>
        BuildCells(symbolCellHeight * (1.5f - maxSymbolHeight) - reelContentSize.Y / 2);

    /// <summary>Makes the cells, the lowest one at this height.</summary>
    protected void BuildCells(float lowest)
    {
        symbolContainerViews = new SymbolContainerView[reelSymbolCount];
        symbolContainerInitializePosition = new float[reelSymbolCount];
        for (int i = 0; i < reelSymbolCount; i++)
        {
            symbolContainerInitializePosition[i] = lowest + symbolCellHeight * i;
            var cell = new SymbolContainerView(new Node("SymbolContainerView", transform));
            cell.Transform.Position = new Vector3(0, symbolContainerInitializePosition[i], 0);
            symbolContainerViews[i] = cell;
            InitializeContainerViewSortingLayerAndOrder(cell, i);
        }
    }

    public virtual void InitializeContainerViewSortingLayerAndOrder(SymbolContainerView cell, int index)
    {
        cell.UpdateSortingLayer(SymbolLayer);
        cell.UpdateSortingOrder(symbolContainerSortOrder[index]);
    }

    public virtual void UpdateContainerViewSortingOrder(SymbolContainerView cell, int index) =>
        cell.UpdateSortingOrder(symbolContainerSortOrder[index]);

    /// <summary>Lifts a winning cell above all others, or puts it back.</summary>
    public virtual void UpdateContainerWinSortingOrder(SymbolContainerView cell, bool win, int baseOrderValue)
    {
        int index = Array.IndexOf(symbolContainerViews, cell);
        if (index >= 0)
            cell.UpdateSortingOrder(symbolContainerSortOrder[index] + (win ? baseOrderValue + rowCount : 0));
    }

    public virtual void UpdateSymbolContainerViewsSortingOrder()
    {
        for (int i = 0; i < symbolContainerViews.Length; i++)
            UpdateContainerViewSortingOrder(symbolContainerViews[i], i);
    }

    public virtual void AdjustSortingLayer(Node node, int layer)
    {
        foreach (var visual in node.GetAllBelow<Visual>(hidden: true))
            visual.Layer = layer;
    }

    public virtual void UpdateSymbol(int index, SymbolView? symbolView) => symbolContainerViews[index].UpdateSymbol(symbolView);

    public virtual void UpdateSymbol(SymbolContainerView cell, SymbolView? symbolView) => cell.UpdateSymbol(symbolView);

    public virtual void ClearSymbolSequence() => sequenceProvider.ClearSymbolSequence(this);

    /// <summary>Fills the reel at rest, with these symbols from the bottom up or at random.</summary>
    public virtual void UpdateSymbolSequence(List<int>? sequence) => sequenceProvider.InitializeSymbolOnReelView(sequence, this);

    public void SetAllSymbolStatus(bool active)
    {
        foreach (var cell in symbolContainerViews)
        {
            if (cell.GetSymbolGameObject() is { } symbol)
                symbol.Active = active;
        }
    }

    /// <summary>Shows the symbols with motion blur.</summary>
    public bool Blurred
    {
        set
        {
            if (blurred == value)
                return;
            blurred = value;
            foreach (var cell in symbolContainerViews)
                cell.Rolling = value;
            linkLayerView?.Blur(value);
        }
    }

    public virtual void UpdateSymbolDisplacement(float newDisplacement)
    {
        displacement = newDisplacement;
        transform.Position = originalLocalPos with { Y = originalLocalPos.Y - newDisplacement };
        linkLayerView?.UpdateSymbolDisplacement(newDisplacement);
    }

    /// <summary>
    /// Brings the lowest cell to the top with a new symbol. <paramref name="leftRollingStep"/> counts the rows that
    /// enter until the reel rests, this one included; it is below 0 while the reel has no stop target.
    /// </summary>
    public virtual void AdvanceOneRow(int leftRollingStep)
    {
        sequenceProvider.UpdateNextShowingSymbol(this, symbolContainerViews[0], leftRollingStep);
        RotateCells();
        UpdateSymbolContainerViewsSortingOrder();
        linkLayerView?.AdvanceOneRow(leftRollingStep);
    }

    protected void RotateCells()
    {
        var entering = symbolContainerViews[0];
        Array.Copy(symbolContainerViews, 1, symbolContainerViews, 0, reelSymbolCount - 1);
        symbolContainerViews[^1] = entering;
        for (int i = 0; i < reelSymbolCount; i++)
            symbolContainerViews[i].Transform.Position = new Vector3(0, symbolContainerInitializePosition[i], 0);
    }

    public int GetExtraSpinStepForFixSpinResult(int leftRollingStep) =>
        sequenceProvider.GetExtraSpinStepForFixSpinResult(this, leftRollingStep);

    /// <summary>The cell of a visible row.</summary>
    public virtual SymbolContainerView GetContainerByLogicIndex(int row) => symbolContainerViews[GetLogicRowStartIndex() + row];

    public virtual int GetReelTopInvisibleRowCount() => 1;

    /// <summary>The cell that is row 0 of the window.</summary>
    public virtual int GetLogicRowStartIndex() => maxSymbolHeight - 1;

    /// <summary>Tells the empty cells which tall symbol covers them.</summary>
    public virtual void UpdateSymbolContainerReferenceView()
    {
        var holder = symbolContainerViews[0];
        foreach (var cell in symbolContainerViews)
        {
            if (cell.IsEmpty)
                cell.ReferenceContainerView = holder;
            else
                holder = cell;
        }
    }

    public virtual void ResetSymbolContainerDoneActionTag()
    {
        foreach (var cell in symbolContainerViews)
            cell.DoneActionTag = false;
    }

    public void SetEnableLinkLayer(bool enabled) => linkLayerView?.SetLinkLayerEnabled(enabled);

    public void SetLinkCellLocked(int row, bool locked) => linkLayerView?.SetLinkCellLocked(row, locked);
}
