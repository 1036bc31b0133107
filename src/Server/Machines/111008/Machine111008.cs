/*
 * Plays the paid and free spins of the machine and leaves its respins to Robots. Both kinds of
 * spin go through Spin, which settles the wilds, pays the lines and then checks the same grid for
 * robots; a paid spin goes on to count bulbs. The locked wilds are drawn once, when free spins
 * start, stay in the state for each free spin and are cleared on collection.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Boltbelly.State, Parlune.Server.Machines.Boltbelly.Extra>;

namespace Parlune.Server.Machines.Boltbelly;

/// <summary>
/// Boltbelly. Three bulbs start free spins with wilds that stay locked to the end; six robots start respins, in free spins too.
/// </summary>
sealed class Machine111008 : LineMachine<State, Extra, Odds>
{
    const int bulbsForFreeSpins = 3;
    const int baseStrips = 0, freeStrips = 1;

    readonly Cell[] wildCells;
    readonly Robots robots;

    public Machine111008() : base(111008)
    {
        robots = new Robots(odds.Robots, new MiniSlots(odds.MiniSlots), strips.Rows);
        // Leaves out the first reel, so neither locked wilds nor those of a forced big win land
        // there.
        wildCells = [.. Grids.Cells(strips.Rows).Where(cell => cell.Col > 0)];
        Outcomes = Boltbelly.Outcomes.Of(odds);
    }

    public override IReadOnlyDictionary<string, Force[]> Outcomes { get; }

    protected override void PlayPaidSpin(Step step)
    {
        int[][] grid = Spin(step, baseStrips);
        int bulbs = grid.CountOf(Symbol.Scatter);
        if (bulbs < bulbsForFreeSpins)
            return;
        step.Extra.Scatters = grid.CellsOf(Symbol.Scatter);
        // The index is the number of bulbs above three, so 4 bulbs read entry 1; the table needs
        // an entry for each count that the strips can show.
        step.StartFreeSpins(odds.FreeSpins[bulbs - bulbsForFreeSpins]);
        // This grid has already been paid, so the new wilds first count in the free spins.
        step.State = step.State with { LockedWilds = step.Chance.Take(wildCells, step.Chance.Pick(odds.LockedWilds)) };
    }

    protected override void PlayFreeSpin(Step step) => Spin(step, freeStrips);

    protected override void CollectFreeSpins(Step step) => step.State = step.State with { LockedWilds = [] };

    protected override void PlayBonus(Step step) => robots.Respin(step);

    protected override void CollectBonus(Step step) => Robots.Collect(step);

    protected override void Describe(State state, Extra extra)
    {
        extra.LockWildPositions = state.LockedWilds.NullIfEmpty();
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
        // Must come before paying, so that the wilds count in the lines, and before the robot
        // check: a robot under a locked wild is overwritten and does not count.
        grid.Fill(step.State.LockedWilds, Symbol.Wild);
        ShowAndPay(step, grid);
        robots.Trigger(step, grid);
        return grid;
    }
}
