using static Hotfix.Slot.Machines.Pearldeep.Machine112002;

namespace Hotfix.Slot.Machines.Pearldeep;

/// <summary>What a pearl is worth.</summary>
public class SymbolExtraInfo112002(MachineState state, double ratio, long totalBet)
    : SymbolValue(state.Context.ResourceProvider, "Txt/TxtRedChips", ratio * totalBet)
{
    /// <summary>In total bets.</summary>
    public double ratio { get; } = ratio;
}

/// <summary>The pearls that are held, and what rolls by in the cells between them.</summary>
public class LinkGameState112002(MachineState state) : RespinState(state)
{
    /// <summary>For the reels from 1 on; the first has no jackpot.</summary>
    public bool IsReelJackpotLocked(int reelIndex) => machineState.Bet.IsJackpotLocked(reelIndex - 1);

    /// <summary>Null where no pearl is held.</summary>
    public SymbolExtraInfo112002? ValueAt(int col, int row) =>
        GetReceivedExtraSpinResult(col, row) is { } pearl ? new SymbolExtraInfo112002(machineState, pearl.Param, machineState.Bet.TotalBet) : null;

    public override int RandomNextSymbolId() => NeedGenerateNextLinkSymbol() ? Pearl : SymbolId.SYMBOL_ID_INVALID;

    public override SymbolExtraInfo? RandomNextSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        machineState.LinkPanelState().GenerateExtraInfo(symbolConfig);

    public override SymbolExtraInfo? GetLinkResultSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        ValueAt(reelView.ReelIndex, ((SingleCellReelView)reelView).GetLogicRowIndex());
}

/// <summary>Gives the pearls of a panel their values, and counts how full the link reels are.</summary>
public class PanelState112002(MachineState state, int inPanelIndex) : PanelState(state, inPanelIndex)
{
    /// <summary>More than the weights' sum: what is drawn above it is the smallest value.</summary>
    const int TotalWeight = 1948;

    static readonly List<int> listWeight = [500, 200, 20, 100, 20, 5, 2, 1];
    static readonly float[] listRatio = [.5f, 1, 2, 3, 4, 5, 6, 10];

    /// <summary>Made once for each bet, so that spinning reels allocate nothing.</summary>
    SymbolExtraInfo112002[] rollingValues = [];
    long rollingValuesBet = -1;

    LinkGameState112002 Link => machineState.Link();

    /// <summary>A respin's answer has only the link panel's grid.</summary>
    protected override PanelInfo? FindInfo(List<PanelInfo>? infos) => Link.IsInLinkGame ? infos?.FirstOrDefault() : base.FindInfo(infos);

    public override SymbolExtraInfo? GenerateSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        GenerateExtraInfo(symbolConfig);

    /// <summary>The grid that won a feature comes back with the values that its pearls had.</summary>
    public override SymbolExtraInfo? GetInitializeSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row) =>
        GetResultSymbolExtraData(reelView, symbolConfig, row)
        ?? (symbolConfig.SymbolId == Pearl && machineState.FreeSpin.TriggerValueAt(reelView.ReelIndex, row) is { } pearl
            ? new SymbolExtraInfo112002(machineState, pearl.Param, machineState.FreeSpin.TotalBet)
            : GenerateExtraInfo(symbolConfig));

    public override SymbolExtraInfo? GetResultSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row) =>
        Link.ValueAt(reelView.ReelIndex, row);

    /// <summary>A value for a pearl that only rolls by.</summary>
    public SymbolExtraInfo112002? GenerateExtraInfo(SymbolConfig config)
    {
        if (config.SymbolId != Pearl)
            return null;
        if (rollingValuesBet != machineState.Bet.TotalBet)
        {
            rollingValuesBet = machineState.Bet.TotalBet;
            rollingValues = Array.ConvertAll(listRatio, ratio => new SymbolExtraInfo112002(machineState, ratio, rollingValuesBet));
        }
        return rollingValues[GameUtils.RandomSelect(listWeight, TotalWeight)];
    }

    public int GetReelLockCount(int reelIndex) => Link.Held.Count(pearl => pearl.Col == reelIndex);

    public bool IsTriggerJackpot(int reelIndex) => reelIndex > 0 && GetReelLockCount(reelIndex) == panelConfig.RowsOf(reelIndex);

    /// <summary>One more pearl would win the reel's jackpot.</summary>
    public bool CheckColHasDrum(int reelIndex) =>
        reelIndex > 0 && !Link.IsReelJackpotLocked(reelIndex) && GetReelLockCount(reelIndex) + 1 == panelConfig.RowsOf(reelIndex);
}
