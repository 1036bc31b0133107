/*
 * Fills a classic reel before it spins and keeps symbols and blanks alternating when the result
 * rolls in. InitializeSymbolOnReelView places a given sequence or a random alternating one;
 * GetExtraSpinStepForFixSpinResult compares parities to decide whether one more row must enter.
 */
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>For classic reels, on which symbols and blank stops take turns.</summary>
public class ClassicSymbolSequenceProvider(int inSubjectId, PanelState inPanelState, ISlotResourceProvider slotResourceProvider)
    : SymbolSequenceProvider(inSubjectId, inPanelState, slotResourceProvider)
{
    public static readonly int EMPTY_SYMBOL_ID = SymbolId.SYMBOL_ID_EMPTY;

    /// <summary>At rest the middle row of three shows a symbol.</summary>
    public bool NoEmptySymbolInMiddleLine { get; set; }

    public override void InitializeSymbolOnReelView(List<int>? inSequence, ReelView reelView)
    {
        ClearCells(reelView);
        var sequence = inSequence is { Count: > 0 } ? Frame(inSequence, reelView) : Alternate(reelView);
        int start = reelView.GetLogicRowStartIndex();
        // Index 0 lands start rows above the window, and whatever exceeds the reel's cells is
        // dropped. Blanks and unknown ids leave their cell cleared.
        for (int i = 0; i < Math.Min(sequence.Count, reelView.ReelSymbolCount); i++)
        {
            if (sequence[i] != EMPTY_SYMBOL_ID && symbolConfigSet.GetSymbol(sequence[i]) is { } config)
                UpdateInitializeSymbol(reelView, i - start, i - start, config);
        }
    }

    List<int> Alternate(ReelView reelView)
    {
        var sequence = new List<int>();
        // With the property set, index 0 is a symbol, and so is each even index. If one row waits
        // above the window, the middle of three is index 2.
        bool blank = !NoEmptySymbolInMiddleLine && Launch.Stage.Random.Next(2) == 1;
        for (int i = 0; i < reelView.ReelSymbolCount; i++, blank = !blank)
            sequence.Add(blank ? EMPTY_SYMBOL_ID : RandomId(reelView));
        return sequence;
    }

    List<int> Frame(List<int> given, ReelView reelView)
    {
        // A copy, so the caller's list doesn't grow.
        var sequence = new List<int>(given);
        if (given.Count >= reelView.RowCount)
            return sequence;
        if (given[0] != EMPTY_SYMBOL_ID)
            sequence.Insert(0, RandomId(reelView));
        if (given[^1] != EMPTY_SYMBOL_ID)
            sequence.Add(RandomId(reelView));
        return sequence;
    }

    int RandomId(ReelView reelView) =>
        GenerateNextShowingSymbolConfig(reelView, AnyHeight)?.SymbolId ?? EMPTY_SYMBOL_ID;

    /// <summary>One row more when otherwise the blanks of the reel would meet the symbols of the result.</summary>
    public override int GetExtraSpinStepForFixSpinResult(ReelView reelView, int leftRollingStep)
    {
        int rowsUntilResult = leftRollingStep - (reelView.ReelSymbolCount - reelView.GetLogicRowStartIndex());
        bool symbolComesNext = reelView.SymbolContainerViews[^1].IsEmpty;
        // With 8 rows left, 5 cells and start 1, 4 rows come before the result. That is even, so
        // the result's first row gets the kind that comes next; if it is the other kind, one extra
        // row flips the parity.
        bool symbolComesThen = rowsUntilResult % 2 == 0 ? symbolComesNext : !symbolComesNext;
        bool resultIsSymbol = panelState.At(reelView.ReelIndex, 0) != EMPTY_SYMBOL_ID;
        return symbolComesThen == resultIsSymbol ? 0 : 1;
    }
}
