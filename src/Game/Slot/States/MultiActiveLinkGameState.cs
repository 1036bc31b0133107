/*
 * Adds overloads of the link game's symbol queries that also take a panel id; until a subclass
 * overrides them, they give no extra data and the invalid symbol, which leaves the cell empty.
 */
namespace Hotfix.Slot;

/// <summary>For machines that play several panels at once.</summary>
public class MultiActiveLinkGameState(MachineState state) : LinkGameState(state)
{
    public virtual SymbolExtraInfo? RandomNextSymbolExtraData(
        int panelId, SingleCellReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) => null;

    public virtual int GetLinkResultSymbol(int panelId, int reel, int row) => SymbolId.SYMBOL_ID_INVALID;

    public virtual SymbolExtraInfo? GetLinkResultSymbolExtraData(
        int panelId, SingleCellReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) => null;
}
