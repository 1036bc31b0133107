namespace Hotfix.Slot;

/// <summary>Decides which symbols a panel's reels show, while they spin and at rest.</summary>
public interface IReelSymbolSequenceProvider
{
    /// <summary>Fills the cell that enters next; see <see cref="ReelView.AdvanceOneRow"/> for the count.</summary>
    void UpdateNextShowingSymbol(ReelView reelView, SymbolContainerView symbolView, int leftRollingStep);
    void UpdateNextCellReelShowingSymbol(SingleCellReelView reelView, SymbolContainerView symbolView, int leftRollingStep);
    void ClearSymbolSequence(ReelView reelView);

    /// <summary>Fills a reel at rest, with these symbols from the bottom up or at random.</summary>
    void InitializeSymbolOnReelView(List<int>? inSequence, ReelView reelView);
    int GetSymbolMaxHeight();

    /// <summary>Rows by which the spin must be longer for the result to fit in.</summary>
    int GetExtraSpinStepForFixSpinResult(ReelView reelView, int leftRollingStep);
    void UpdateSymbolConfigSet(int symbolIndex, int simulateReelIndex);
}
