using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Boltbelly.State, Parlune.Server.Machines.Boltbelly.Extra>;

namespace Parlune.Server.Machines.Boltbelly;

/// <summary>
/// Boltbelly. Three bulbs start free spins with wilds that stay locked to the end; six robots start respins, in free spins too.
/// </summary>
sealed class Machine111008 : Machine<State, Extra>
{
    const int bulbsForFreeSpins = 3;
    const int baseStrips = 0, freeStrips = 1;

    readonly Odds odds = JsonTable.Load<Odds>("Odds_111008.json");
    readonly Strips strips;
    readonly Paylines paylines;
    readonly Cell[] wildCells;
    readonly Robots robots;

    public Machine111008()
    {
        var file = MachineFile.Load(SubjectId);
        strips = new Strips(file, panel: 0, group: 0);
        paylines = new Paylines(file, panel: 0, odds.Pays);
        robots = new Robots(odds.Robots, new MiniSlots(odds.MiniSlots), strips.Rows);
        wildCells = [.. Grids.Cells(strips.Rows).Where(cell => cell.Col > 0)];
        Outcomes = Boltbelly.Outcomes.Of(odds);
    }

    public override int SubjectId => 111008;
    public override Jackpot Jackpot => odds.Jackpot;
    public override IReadOnlyDictionary<string, Force[]> Outcomes { get; }
    protected override long[] UnlockTotalBets => [0];

    protected override void PlayPaidSpin(Step step)
    {
        int[][] grid = Spin(step, baseStrips);
        int bulbs = grid.CountOf(Symbol.Scatter);
        if (bulbs < bulbsForFreeSpins)
            return;
        step.Extra.Scatters = grid.CellsOf(Symbol.Scatter);
        step.StartFreeSpins(odds.FreeSpins[bulbs - bulbsForFreeSpins]);
        step.State = step.State with { LockedWilds = step.Chance.Take(wildCells, step.Chance.Pick(odds.LockedWilds)) };
    }

    protected override void PlayFreeSpin(Step step) => Spin(step, freeStrips);

    protected override void CollectFreeSpins(Step step) => step.State = step.State with { LockedWilds = [] };

    protected override void PlayBonus(Step step) => robots.Respin(step);

    protected override void CollectBonus(Step step) => Robots.Collect(step);

    protected override void Describe(State state, Extra extra)
    {
        extra.LockWildPositions = state.LockedWilds.Length > 0 ? state.LockedWilds : null;
        if (state.Bonus is not { Stage: RunStage.Award } respins)
            return;
        extra.CurrentLinkInfos = respins.Locked;
        extra.SmallGameSpinResult = [.. state.MiniSpins.Select(spin => SmallGame.Of(spin, respins.TotalBet))];
        extra.GrandJackpotRewardInfo = state.Grand > 0 ? WinInfo.Of(state.Grand, respins.TotalBet) : null;
    }

    protected override void DescribeEntry(State state, Extra extra) => extra.CurrentLinkInfos = state.Bonus?.Locked;

    protected override string BonusName(int type) => "respins";

    /// <summary>Spins the reels, pays their lines and lets their robots start respins.</summary>
    int[][] Spin(Step step, int set)
    {
        int[][] grid = strips.Spin(set, step.Chance);
        if (step.Force is { Hint: Force.BigWin } big)
            grid.Fill(step.Chance.Take(wildCells, big.Amount), Symbol.Wild);
        grid.Fill(step.State.LockedWilds, Symbol.Wild);
        step.Show(grid, paylines.Evaluate(grid, step.TotalBet));
        robots.Trigger(step, grid);
        return grid;
    }
}
