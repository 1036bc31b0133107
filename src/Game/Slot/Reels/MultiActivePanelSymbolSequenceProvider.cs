/*
 * Feeds reels like the base class, but passes the reel's PanelId along whenever extra data or a
 * link result is looked up. The overrides are hooks that the base calls while it fills a reel at
 * rest or in motion; choosing symbols and timing the result stay there. If a state is not of the
 * multi-panel type, its cast gives null and the lookups yield no data.
 */
namespace Hotfix.Slot;

/// <summary>For machines that play several panels at once: the states are told which panel a symbol's extra data is for.</summary>
public class MultiActivePanelSymbolSequenceProvider(int inSubjectId, PanelState inPanelState, ISlotResourceProvider slotResourceProvider)
    : SymbolSequenceProvider(inSubjectId, inPanelState, slotResourceProvider)
{
    /// <summary>
    /// Cast from the constructor parameter because field initializers run before the base
    /// constructor sets panelState.
    /// </summary>
    protected readonly MultiActivePanelState? multiActivePanelState = inPanelState as MultiActivePanelState;

    MultiActiveLinkGameState? LinkGame => linkGameState as MultiActiveLinkGameState;

    /// <summary>
    /// Here the view gets its data before it enters the cell, the reverse of the base order.
    /// </summary>
    protected override void Show(ReelView reelView, SymbolContainerView cell, SymbolConfig config, SymbolExtraInfo? extraInfo)
    {
        var view = resourceProvider.GetSlotSymbol(config);
        view?.UpdateSymbolExtraData(extraInfo);
        cell.UpdateSymbol(view);
    }

    protected override SymbolExtraInfo? GetInitialExtraData(ReelView reelView, SymbolConfig config, int row) =>
        multiActivePanelState?.GetInitializeSymbolExtraData(reelView.PanelId, reelView, config, row);

    protected override SymbolExtraInfo? GetRollingExtraData(ReelView reelView, SymbolConfig config, int leftRollingStep) =>
        multiActivePanelState?.GenerateSymbolExtraData(reelView.PanelId, reelView, config, leftRollingStep);

    protected override SymbolExtraInfo? GetResultExtraData(ReelView reelView, SymbolConfig config, int row) =>
        multiActivePanelState?.GetResultSymbolExtraData(reelView.PanelId, reelView, config, row);

    /// <summary>
    /// Without a multi-panel link game this gives the id that also marks a gap, so no result is
    /// shown.
    /// </summary>
    protected override int GetLinkResultSymbol(SingleCellReelView reelView) =>
        LinkGame?.GetLinkResultSymbol(reelView.PanelId, reelView.ReelIndex, reelView.GetLogicRowIndex()) ?? SymbolId.SYMBOL_ID_INVALID;

    protected override SymbolExtraInfo? GetLinkResultExtraData(SingleCellReelView reelView, SymbolConfig config, int leftRollingStep) =>
        LinkGame?.GetLinkResultSymbolExtraData(reelView.PanelId, reelView, config, leftRollingStep);

    protected override SymbolExtraInfo? RandomLinkExtraData(SingleCellReelView reelView, SymbolConfig config, int leftRollingStep) =>
        LinkGame?.RandomNextSymbolExtraData(reelView.PanelId, reelView, config, leftRollingStep);
}
