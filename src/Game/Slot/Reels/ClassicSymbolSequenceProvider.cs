/*
 * Keeps symbols and blanks in step on alternating reels. Filling a reel at rest settles what row 0
 * holds and lets parity decide the rows that were given nothing. Before a stop, the same parity
 * tells whether the spin needs one more row; feeding the moving reel is left to the base class.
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
        bool blankInRow0 = inSequence is { Count: > 0 }
            ? inSequence[0] == EMPTY_SYMBOL_ID
            : NoEmptySymbolInMiddleLine || Launch.Stage.Random.Next(2) == 0;
        int lowest = -reelView.GetLogicRowStartIndex();
        for (int row = lowest; row < lowest + reelView.ReelSymbolCount; row++)
        {
            bool given = row >= 0 && row < inSequence?.Count;
            // Parity counts from row 0 and holds for negative rows too: with a blank in row 0,
            // rows -2, 0 and 2 stay blank while -1, 1 and 3 get symbols.
            if (given ? inSequence![row] == EMPTY_SYMBOL_ID : row % 2 == 0 == blankInRow0)
                continue;
            var config = given ? symbolConfigSet.GetSymbol(inSequence![row]) : GenerateNextShowingSymbolConfig(reelView, AnyHeight);
            if (config != null)
                UpdateInitializeSymbol(reelView, row, row, config);
        }
    }

    /// <summary>One extra row when the reel's blanks would otherwise fall where the result has symbols.</summary>
    public override int GetExtraSpinStepForFixSpinResult(ReelView reelView, int leftRollingStep)
    {
        // Rows that enter before the one for row 0: with 4 cells, start index 0 and 10 steps left,
        // 10 - 4 = 6. An even count brings the same kind as the next row, an odd one the other.
        int rowsUntilResult = leftRollingStep - (reelView.ReelSymbolCount - reelView.GetLogicRowStartIndex());
        bool symbolComesNext = reelView.SymbolContainerViews[^1].IsEmpty;
        bool symbolComesThen = rowsUntilResult % 2 == 0 ? symbolComesNext : !symbolComesNext;
        bool resultIsSymbol = panelState.At(reelView.ReelIndex, 0) != EMPTY_SYMBOL_ID;
        return symbolComesThen == resultIsSymbol ? 0 : 1;
    }
}
