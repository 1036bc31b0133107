/*
 * Adds three hooks that can supply extra data for a symbol on a given panel and reel, by rolling
 * step or by row. Each returns null until a machine overrides it.
 */
namespace Hotfix.Slot;

/// <summary>For machines that play several panels at once.</summary>
public class MultiActivePanelState(MachineState state, int inPanelIndex) : PanelState(state, inPanelIndex)
{
    public virtual SymbolExtraInfo? GenerateSymbolExtraData(
        int panelId, ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) => null;

    public virtual SymbolExtraInfo? GetResultSymbolExtraData(
        int panelId, ReelView reelView, SymbolConfig symbolConfig, int row) => null;

    public virtual SymbolExtraInfo? GetInitializeSymbolExtraData(
        int panelId, ReelView reelView, SymbolConfig symbolConfig, int row) => null;
}
