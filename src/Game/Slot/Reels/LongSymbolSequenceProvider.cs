namespace Hotfix.Slot;

/// <summary>
/// For panels with tall symbols. Such a symbol sits in the cell of its lowest row and covers the ones above, which stay
/// empty; at the edges of the window a part of it may be cut off.
/// </summary>
public class LongSymbolSequenceProvider(int inSubjectId, PanelState inPanelState, ISlotResourceProvider slotResourceProvider)
    : SymbolSequenceProvider(inSubjectId, inPanelState, slotResourceProvider)
{
    protected override bool CheckSymbolValid(int mask, int reelIndex, int limitHeight, SymbolConfig config) =>
        base.CheckSymbolValid(mask, reelIndex, limitHeight, config) && (limitHeight < 0 || config.Height <= limitHeight);

    public override void UpdateNextShowingSymbol(ReelView reelView, SymbolContainerView symbolView, int leftRollingStep)
    {
        if (reelView.PlaceHolderCount > 0)
        {
            reelView.PlaceHolderCount--;
            reelView.UpdateSymbol(symbolView, null);
            return;
        }
        if (!IsResultInReach(reelView, leftRollingStep))
        {
            ShowFiller(reelView, symbolView, leftRollingStep, leftRollingStep - reelView.ReelSymbolCount);
            return;
        }
        int row = GetSpinResultRowIndex(reelView, leftRollingStep);
        // A symbol that the window cuts off at the bottom enters so many rows before row 0 is due.
        int cutOff = row < 0 ? GetSymbolCountNeedToFillBeforeSpinResult(reelView) : 0;
        if (row >= reelView.RowCount)
            ShowFiller(reelView, symbolView, leftRollingStep, AnyHeight);
        else if (row + cutOff < 0)
            ShowFiller(reelView, symbolView, leftRollingStep, -row - cutOff);
        else if (GetNextResultSymbolConfig(reelView, Math.Max(row, 0)) is { } result)
            Place(reelView, symbolView, result, GetResultExtraData(reelView, result, Math.Max(row, 0)));
    }

    void ShowFiller(ReelView reelView, SymbolContainerView cell, int leftRollingStep, int limitHeight)
    {
        if (GenerateNextShowingSymbolConfig(reelView, limitHeight) is { } filler)
            Place(reelView, cell, filler, GetRollingExtraData(reelView, filler, leftRollingStep));
        // Without a new symbol the old one may stay, but a tall one would reach into the rows that come next.
        else if (cell.symbolView?.SymbolConfig.Height > 1)
            reelView.UpdateSymbol(cell, null);
    }

    void Place(ReelView reelView, SymbolContainerView cell, SymbolConfig config, SymbolExtraInfo? extraInfo)
    {
        if (config.Height > 1)
        {
            reelView.PlaceHolderSymbolConfig = config;
            reelView.PlaceHolderCount = config.Height - 1;
        }
        Show(reelView, cell, config, extraInfo);
    }

    /// <summary>Rows of the lowest symbol that lie below the window.</summary>
    protected int GetSymbolCountNeedToFillBeforeSpinResult(ReelView reelView)
    {
        if (GetNextResultSymbolConfig(reelView, 0) is not { } config)
        {
            GameDebugLog.Log("can't find symbol config");
            return 0;
        }
        int rows = 1;
        while (rows < reelView.RowCount && panelState.At(reelView.ReelIndex, rows) == config.SymbolId)
            rows++;
        return rows < reelView.RowCount ? CutOff(rows, config.Height) : 0;
    }

    static int CutOff(int rows, int height) => rows % height == 0 ? 0 : height - rows % height;

    public override void InitializeSymbolOnReelView(List<int>? inSequence, ReelView reelView)
    {
        ClearCells(reelView);
        var last = default(SymbolConfig);
        int row = 0;
        if (inSequence != null && CheckSequenceIsValid(inSequence))
        {
            for (; row < inSequence.Count && row <= reelView.RowCount; row += last.Height)
            {
                last = symbolConfigSet.GetSymbol(inSequence[row])!;
                if (row == 0)
                    row = -RowsBelow(inSequence, last.Height);
                UpdateInitializeSymbol(reelView, Math.Max(row, 0), row, last);
            }
        }
        for (; row <= reelView.RowCount; row += last?.Height ?? 1)
        {
            last = GenerateNextShowingSymbolConfig(reelView, AnyHeight);
            if (last != null)
                UpdateInitializeSymbol(reelView, row, row, last);
        }
        reelView.PlaceHolderCount = row - reelView.RowCount - 1;
        reelView.PlaceHolderSymbolConfig = reelView.PlaceHolderCount > 0 ? last : null;
        reelView.UpdateSymbolContainerReferenceView();
    }

    static int RowsBelow(List<int> sequence, int height)
    {
        int rows = RunLength(sequence, 0);
        return rows < height || rows < sequence.Count ? CutOff(rows, height) : 0;
    }

    /// <summary>Every tall symbol must be whole, except at the ends, where the window may cut it off.</summary>
    protected bool CheckSequenceIsValid(List<int> sequence)
    {
        for (int i = 0; i < sequence.Count;)
        {
            if (symbolConfigSet.GetSymbol(sequence[i]) is not { } config)
                return false;
            int rows = RunLength(sequence, i);
            if (i > 0 && i + rows < sequence.Count && rows % config.Height != 0)
                return false;
            i += rows;
        }
        return true;
    }

    static int RunLength(List<int> sequence, int from)
    {
        int end = from + 1;
        while (end < sequence.Count && sequence[end] == sequence[from])
            end++;
        return end - from;
    }
}
