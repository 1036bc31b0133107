/*
 * Chooses what each cell of a panel's reels shows. ReelView.AdvanceOneRow asks for the entering
 * cell's symbol on every row step, and the steps left decide between filler and result; one-cell
 * reels take a separate path with their own timing. Symbols are looked up in the current
 * symbolConfigSet, results come from panelState or the link game, and views from resourceProvider.
 * Subclasses change the outcome through the virtual hooks for height, extra data and placing.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>
/// Feeds a panel's reels: symbols at random, or those of the reel strips, until the result is due; then the result
/// from its lowest row up.
/// </summary>
public class SymbolSequenceProvider : IReelSymbolSequenceProvider
{
    /// <summary>No limit on a symbol's height.</summary>
    protected const int AnyHeight = -1;

    /// <summary>The reel has no stop target yet.</summary>
    protected const int NoEnd = -1;

    /// <summary>A one-cell reel gets its result with two rows to go; the last row stays above the window.</summary>
    protected const int CellResultStep = 2;

    protected readonly int subjectId;
    protected readonly PanelState panelState;
    protected readonly FreeSpinState? freeSpinState;
    protected readonly LinkGameState? linkGameState;
    protected readonly ISlotResourceProvider resourceProvider;
    protected readonly bool hasReelSymbolSeq;
    /// <summary>
    /// Not readonly, since UpdateSymbolConfigSet swaps it. A reel reads the maximum height only in
    /// BuilderReel, so a swap does not resize reels already built.
    /// </summary>
    protected SymbolConfigSet symbolConfigSet;

    public SymbolSequenceProvider(int inSubjectId, PanelState inPanelState, ISlotResourceProvider slotResourceProvider)
    {
        subjectId = inSubjectId;
        panelState = inPanelState;
        resourceProvider = slotResourceProvider;
        freeSpinState = panelState.GetMachineState().FreeSpin;
        linkGameState = panelState.GetMachineState().LinkGame;
        symbolConfigSet = panelState.GetSymbolConfigSet();
        hasReelSymbolSeq = panelState.IsHaveReelSymbolSeqConfig();
    }

    public int GetSymbolMaxHeight() => symbolConfigSet.SymbolMaxHeight;

    public void UpdateSymbolConfigSet(int symbolIndex, int simulateReelIndex) =>
        symbolConfigSet = panelState.UpdateSymbolConfigSet(symbolIndex, simulateReelIndex);

    public virtual int GetExtraSpinStepForFixSpinResult(ReelView reelView, int leftRollingStep) => 0;

    /// <summary>
    /// Nothing to clear here, as no sequence is kept per reel.
    /// </summary>
    public virtual void ClearSymbolSequence(ReelView reelView)
    {
    }

    public virtual void InitializeSymbolOnReelView(List<int>? inSequence, ReelView reelView)
    {
        ClearCells(reelView);
        int lowest = -reelView.GetLogicRowStartIndex();
        // Covers the cells outside the window too: with 3 rows and a maximum height of 3 there are
        // 6 cells, rows -2 to 3.
        for (int row = lowest; row < lowest + reelView.ReelSymbolCount; row++)
        {
            // A null sequence makes the comparison false, so every row gets a random symbol; a
            // short one is filled up the same way.
            var config = row >= 0 && row < inSequence?.Count
                ? symbolConfigSet.GetSymbol(inSequence[row])
                : GenerateNextShowingSymbolConfig(reelView, AnyHeight);
            if (config != null)
                UpdateInitializeSymbol(reelView, row, row, config);
        }
    }

    protected static void ClearCells(ReelView reelView)
    {
        for (int i = 0; i < reelView.ReelSymbolCount; i++)
            reelView.UpdateSymbol(i, null);
    }

    /// <summary>Puts a symbol into a row of a reel at rest; rows outside of the window are fine.</summary>
    protected virtual void UpdateInitializeSymbol(ReelView reelView, int extraDataIndex, int index, SymbolConfig config)
    {
        // The two indexes may differ: a tall symbol cut off at the bottom is placed at a negative
        // row but takes the data of row 0. Rows outside the window have no initial data and get
        // rolling data instead.
        var extraInfo = extraDataIndex < 0 || extraDataIndex >= reelView.RowCount
            ? GetRollingExtraData(reelView, config, NoEnd)
            : GetInitialExtraData(reelView, config, extraDataIndex);
        var view = resourceProvider.GetSlotSymbol(config);
        reelView.UpdateSymbol(index + reelView.GetLogicRowStartIndex(), view);
        view?.UpdateSymbolExtraData(extraInfo);
    }

    public virtual void UpdateNextShowingSymbol(ReelView reelView, SymbolContainerView symbolView, int leftRollingStep)
    {
        // NoEnd serves here as a row outside the window, which leads to the filler below.
        int row = IsResultInReach(reelView, leftRollingStep) ? GetSpinResultRowIndex(reelView, leftRollingStep) : NoEnd;
        if (row >= 0 && row < reelView.RowCount)
        {
            if (GetNextResultSymbolConfig(reelView, row) is { } result)
                Show(reelView, symbolView, result, GetResultExtraData(reelView, result, row));
            // If the result id has no config, the cell keeps what it held; no filler takes its
            // place.
            return;
        }
        // Counts the rows, this one included, that enter before the result is in reach: with 10
        // steps left and 4 cells, 6. Without a stop target it is negative, which means no limit.
        int limitHeight = IsResultInReach(reelView, leftRollingStep) ? 1 : leftRollingStep - reelView.ReelSymbolCount;
        if (GenerateNextShowingSymbolConfig(reelView, limitHeight) is { } filler)
            Show(reelView, symbolView, filler, GetRollingExtraData(reelView, filler, leftRollingStep));
    }

    /// <summary>
    /// The lower bound keeps out 0 and the negative count of a reel without a stop target.
    /// </summary>
    protected static bool IsResultInReach(ReelView reelView, int leftRollingStep) =>
        leftRollingStep >= 1 && leftRollingStep <= reelView.ReelSymbolCount;

    protected virtual void Show(ReelView reelView, SymbolContainerView cell, SymbolConfig config, SymbolExtraInfo? extraInfo)
    {
        var view = resourceProvider.GetSlotSymbol(config);
        reelView.UpdateSymbol(cell, view);
        view?.UpdateSymbolExtraData(extraInfo);
    }

    protected virtual SymbolExtraInfo? GetInitialExtraData(ReelView reelView, SymbolConfig config, int row) =>
        panelState.GetInitializeSymbolExtraData(reelView, config, row);

    protected virtual SymbolExtraInfo? GetRollingExtraData(ReelView reelView, SymbolConfig config, int leftRollingStep) =>
        panelState.GenerateSymbolExtraData(reelView, config, leftRollingStep);

    protected virtual SymbolExtraInfo? GetResultExtraData(ReelView reelView, SymbolConfig config, int row) =>
        panelState.GetResultSymbolExtraData(reelView, config, row);

    /// <summary>The row in which the cell that enters now will come to rest.</summary>
    protected virtual int GetSpinResultRowIndex(ReelView reelView, int leftRollingStep) =>
        reelView.ReelSymbolCount - leftRollingStep - reelView.GetLogicRowStartIndex();

    public SymbolConfig? GetNextResultSymbolConfig(ReelView reelView, int rowIndex) =>
        symbolConfigSet.GetSymbol(panelState.At(reelView.ReelIndex, rowIndex));

    /// <summary>A filler symbol no taller than the limit; null when the reel may show none.</summary>
    protected virtual SymbolConfig? GenerateNextShowingSymbolConfig(ReelView reelView, int limitHeight) =>
        GetNextRandomSymbolConfig(reelView, limitHeight);

    /// <summary>
    /// Starts at a random index and wraps around: with 5 symbols and start 3 it tries 3, 4, 0, 1,
    /// 2. With reel strips each try asks the strip first and uses the indexed symbol only if that
    /// id has no config. Null means that no try passed the check.
    /// </summary>
    protected SymbolConfig? GetNextRandomSymbolConfig(ReelView reelView, int limitHeight)
    {
        int count = symbolConfigSet.GetSymbolCount();
        if (count == 0)
            return null;
        int start = Launch.Stage.Random.Next(count);
        for (int i = 0; i < count; i++)
        {
            var candidate = hasReelSymbolSeq
                ? symbolConfigSet.GetSymbol(panelState.GetSimulateReelSymbolId(reelView.ReelIndex))
                : null;
            candidate ??= symbolConfigSet.GetSymbolByIndex((start + i) % count);
            if (CheckSymbolValid(MaskOf(candidate), reelView.ReelIndex, limitHeight, candidate))
                return candidate;
        }
        return null;
    }

    /// <summary>
    /// A running link game takes precedence over free spins.
    /// </summary>
    int MaskOf(SymbolConfig config)
    {
        if (linkGameState is { HasLinkGame: true })
            return config.LinkMask;
        return freeSpinState is { isFreeSpin: true } ? config.FreeMask : config.BaseMask;
    }

    /// <summary>
    /// Bit n of the mask allows the symbol on reel n: mask 5 is binary 101 and allows reels 0 and
    /// 2. The height limit is ignored here and left to overrides.
    /// </summary>
    protected virtual bool CheckSymbolValid(int mask, int reelIndex, int limitHeight, SymbolConfig config) =>
        (mask & 1 << reelIndex) != 0;

    /// <summary>
    /// A cell entering with 2 steps left goes on top of the two cells, and the last step brings it
    /// down into view. Unlike on a full reel, a cell that finds no symbol is emptied.
    /// </summary>
    public virtual void UpdateNextCellReelShowingSymbol(SingleCellReelView reelView, SymbolContainerView symbolView, int leftRollingStep)
    {
        if (reelView.IsLinkLayerCell)
            ShowLinkSymbol(reelView, symbolView, leftRollingStep);
        else if (leftRollingStep == CellResultStep)
            ShowCellResult(reelView, symbolView);
        else if (GenerateNextShowingSymbolConfig(reelView, 1) is { } filler)
            Show(reelView, symbolView, filler, GetRollingExtraData(reelView, filler, leftRollingStep));
        else
            reelView.UpdateSymbol(symbolView, null);
    }

    void ShowCellResult(SingleCellReelView reelView, SymbolContainerView cell)
    {
        // The row comes from the cell's number, not from the steps left, because each of these
        // reels shows just one row of the panel.
        int row = reelView.GetLogicRowIndex();
        if (GetNextResultSymbolConfig(reelView, row) is { } result)
            Show(reelView, cell, result, GetResultExtraData(reelView, result, row));
        else
            reelView.UpdateSymbol(cell, null);
    }

    void ShowLinkSymbol(SingleCellReelView reelView, SymbolContainerView cell, int leftRollingStep)
    {
        // Around its result the cell is empty, so that the symbol stands alone.
        bool isResult = leftRollingStep == CellResultStep;
        // Steps 3, 1 and 0 are gaps: from step 4 on the cell gets random, empty, result, empty. A
        // negative count is no gap, so symbols keep coming until a stop target is set.
        bool isGap = !isResult && leftRollingStep is >= 0 and < 4;
        int id = isGap || linkGameState == null ? SymbolId.SYMBOL_ID_INVALID
            : isResult ? GetLinkResultSymbol(reelView)
            : linkGameState.RandomNextSymbolId();
        if (id < 0 || symbolConfigSet.GetSymbol(id) is not { } config)
        {
            reelView.UpdateSymbol(cell, null);
            return;
        }
        Show(reelView, cell, config, isResult
            ? GetLinkResultExtraData(reelView, config, leftRollingStep)
            : RandomLinkExtraData(reelView, config, leftRollingStep));
    }

    /// <summary>
    /// The null-forgiving access in this and the next two methods relies on ShowLinkSymbol, which
    /// calls them only when there is a link game.
    /// </summary>
    protected virtual int GetLinkResultSymbol(SingleCellReelView reelView) =>
        linkGameState!.GetLinkResultSymbol(reelView.ReelIndex, reelView.GetLogicRowIndex());

    protected virtual SymbolExtraInfo? GetLinkResultExtraData(SingleCellReelView reelView, SymbolConfig config, int leftRollingStep) =>
        linkGameState!.GetLinkResultSymbolExtraData(reelView, config, leftRollingStep);

    protected virtual SymbolExtraInfo? RandomLinkExtraData(SingleCellReelView reelView, SymbolConfig config, int leftRollingStep) =>
        linkGameState!.RandomNextSymbolExtraData(reelView, config, leftRollingStep);
}
