using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>The prize reel of one kind of block: where on its strip it is, and the sums on its faces.</summary>
public class PanelConffinState111004(MachineState state, int inPanelIndex) : MultiActivePanelState(state, inPanelIndex)
{
    readonly ShapeKind kind = ShapeKind.All.First(kind => kind.PanelId == inPanelIndex);
    int simulateRandomIndex;

    /// <summary>The face that comes next. The strip moves on when its sum has been asked for.</summary>
    public int NextSymbolId => kind.SymbolFor(kind.Strip[simulateRandomIndex]);

    /// <summary>Starts somewhere on the strip, and will stop on this prize.</summary>
    public void Aim(RewardSymbolInfo prize)
    {
        simulateRandomIndex = 1 + Launch.Stage.Random.Next(kind.Strip.Length - 1);
        panel = [[kind.SymbolFor(prize.winRate)]];
    }

    public override SymbolExtraInfo GenerateSymbolExtraData(
        int panelId, ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) => NextSum();

    public override SymbolExtraInfo GetInitializeSymbolExtraData(int panelId, ReelView reelView, SymbolConfig symbolConfig, int row) =>
        NextSum();

    public override SymbolExtraInfo? GetResultSymbolExtraData(int panelId, ReelView reelView, SymbolConfig symbolConfig, int row) =>
        machineState.Link().nowConffinRewardInfo is { } spinning ? Sum(spinning.reward.winChips) : null;

    SymbolExtraInfo111004 NextSum()
    {
        int prize = kind.Strip[simulateRandomIndex];
        simulateRandomIndex = (simulateRandomIndex + 1) % kind.Strip.Length;
        return Sum(Math.Max(0, prize) * machineState.Bet.TotalBet);
    }

    SymbolExtraInfo111004 Sum(long chips) => new(machineState.Context.ResourceProvider, chips);
}

/// <summary>The sum on a face of a prize reel. A jackpot's face has no place for one.</summary>
public class SymbolExtraInfo111004(ISlotResourceProvider provider, long winChips) : SymbolExtraInfo(provider)
{
    public override void UpdateExtraInfo(SymbolView symbolView) =>
        symbolView.Symbol.GetBelow<Label>(hidden: true)?.Text = winChips.GetAbbreviationFormat();
}

/// <summary>Feeds a prize reel from its strip.</summary>
public class SymbolSequenceProvider111004(int subjectId, PanelConffinState111004 reel, ISlotResourceProvider provider)
    : MultiActivePanelSymbolSequenceProvider(subjectId, reel, provider)
{
    protected override SymbolConfig? GenerateNextShowingSymbolConfig(ReelView reelView, int limitHeight) =>
        symbolConfigSet.GetSymbol(reel.NextSymbolId);
}
