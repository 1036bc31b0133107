/*
 * Decides which symbols fill the marked places of the strips and which chips the link symbols
 * show. Values come from three sources: random or fixed ones while the reels spin, the server's
 * list for the result, and the stored trigger panel when the grid is first built. Each value is
 * wrapped in a SymbolExtraInfo112003, which writes it on the symbol's label. Rolling values are
 * shared by amount, so such an object must not change once it is made.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>The chips on a link symbol; with 0 its field is empty.</summary>
public class SymbolExtraInfo112003(MachineState state, long chips) : SymbolExtraInfo(state.Context.ResourceProvider)
{
    /// <summary>
    /// Formatted once here, since the same object may be applied to many symbols while the reels
    /// spin.
    /// </summary>
    readonly string text = Machine112003.Abbreviated(chips);

    public long winChips { get; } = chips;

    public override void UpdateExtraInfo(SymbolView symbolView)
    {
        if (symbolView.Transform.Find<Label>("CCNode/WinLabel") is not { } label)
            return;
        // Set both ways, so that a symbol view that hid its label before shows it again, and the
        // reverse.
        label.Node.Active = winChips > 0;
        if (winChips > 0)
            label.Text = text;
    }
}

/// <summary>Gives the link symbols their values, and fills the marked places of the strips.</summary>
public class PanelState112003(MachineState state, int inPanelIndex) : PanelState(state, inPanelIndex)
{
    const int FirstOrdinary = 1001, OrdinaryCount = 8;

    /// <summary>In total bets.</summary>
    static readonly double[] RollingValues = [.1, .2, .5, 1, 2, 3, 4, 5, 10, 20, 50, 100];

    /// <summary>By chips. They are kept, so that spinning reels allocate nothing.</summary>
    readonly Dictionary<long, SymbolExtraInfo112003> rolling = [];

    long TotalBet => machineState.Bet.TotalBet;

    /// <summary>The reels as they stood when the running feature was won.</summary>
    public TriggerSymbolConfig? Trigger => machineState.FreeSpin.triggerSymbolPanels?.FirstOrDefault()
        ?? machineState.StepSpin.stepSpinInfo?.triggerSymbolPanels?.FirstOrDefault();

    /// <summary>
    /// Coins must be priced at the bet that won them, not at the current one: a coin of 2 won at a
    /// total bet of 500 is worth 1000 after a bet change too. Free spins come first, as in Trigger.
    /// </summary>
    long TriggerBet => machineState.FreeSpin.triggerSymbolPanels is { Count: > 0 }
        ? machineState.FreeSpin.TotalBet
        : machineState.StepSpin.stepSpinInfo?.totalBet ?? TotalBet;

    public override void UpdateStateOnRoundEnd() => specialSymbolId = 0;

    /// <summary>
    /// Without a special symbol the draw is 1001 plus 0 to 7, so 1001 to 1008.
    /// </summary>
    public override int GetSimulateFlagSymbol(int col) =>
        specialSymbolId > 0 ? specialSymbolId : FirstOrdinary + Launch.Stage.Random.Next(OrdinaryCount);

    /// <summary>
    /// During respins rolling coins get 0, which leaves their labels empty.
    /// </summary>
    public override SymbolExtraInfo? GenerateSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        HighSymbolType.HasValue(symbolConfig.SymbolId) ? Rolling(machineState.LinkGame.IsLinkNotEnd ? 0 : RandomChips()) : null;

    /// <summary>
    /// Only cells in the server's list get a value; for the others the result is null.
    /// </summary>
    public override SymbolExtraInfo? GetResultSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row) =>
        LinkItemInfo.At(machineState.Choice().newLinkInfos, reelView.ReelIndex, row) is { } item
            ? new SymbolExtraInfo112003(machineState, item.Chips(TotalBet))
            : null;

    /// <summary>The grid that won a feature comes back with the values that its coins had.</summary>
    public override SymbolExtraInfo? GetInitializeSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row)
    {
        if (!HighSymbolType.HasValue(symbolConfig.SymbolId))
            return null;
        if (Trigger?.Extra?.GetValueOrDefault("newLinkInfos") is not { } coins)
            return Rolling(RandomChips());
        // A value symbol whose cell is not in the stored list gets 0 and thus an empty label.
        double param = coins.Find(coin => coin.Col == reelView.ReelIndex && coin.Row == row)?.Param ?? 0;
        return new SymbolExtraInfo112003(machineState, LinkItemInfo.Chips(param, TriggerBet));
    }

    public SymbolExtraInfo112003 Rolling(long chips)
    {
        if (rolling.TryGetValue(chips, out var value))
            return value;
        return rolling[chips] = new SymbolExtraInfo112003(machineState, chips);
    }

    /// <summary>
    /// In free spins a positive rollingFreeWinChips goes on each rolling coin. Otherwise one of the
    /// twelve values is drawn: 0.2 at a total bet of 1000 gives 200 chips.
    /// </summary>
    long RandomChips() => machineState.FreeSpin.isFreeSpin && machineState.Choice().rollingFreeWinChips is > 0 and var chips
        ? chips
        : LinkItemInfo.Chips(RollingValues[Launch.Stage.Random.Next(RollingValues.Length)], TotalBet);
}
