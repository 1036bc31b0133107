/*
 * Starts, plays and pays the respins. Trigger locks the robots of a grid if there are enough;
 * Respin then gives each open cell a chance to land another. When the run reaches its award, the
 * mini slots are played and their results stored in the state. Collect pays those stored results
 * and draws nothing itself.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Boltbelly.State, Parlune.Server.Machines.Boltbelly.Extra>;

namespace Parlune.Server.Machines.Boltbelly;

/// <summary>The respins in which robots lock. With the last one each robot spins its mini slot.</summary>
sealed class Robots(Odds.RobotOdds odds, MiniSlots miniSlots, int[] rows)
{
    public const int Type = 1;

    /// <summary>The hint that lands a robot in every open cell.</summary>
    public const string FullBoard = "full board";

    const int firstRobot = 1008, lastRobot = 1010;
    const int grandLevel = 3;

    /// <summary>What the reels stop on while the respin board hides them.</summary>
    const int hiddenSymbol = 1012;

    readonly int[][] hiddenReels = [.. rows.Select(height => Enumerable.Repeat(hiddenSymbol, height).ToArray())];

    /// <summary>
    /// Symbols 1008 to 1010 give kinds 0 to 2, which also serve as jackpot levels.
    /// </summary>
    public static int KindOf(LockedCell robot) => robot.SymbolId - firstRobot;

    /// <summary>Starts the respins if the grid has enough robots.</summary>
    public void Trigger(Step step, int[][] grid)
    {
        var cells = grid.CellsOf(id => id is >= firstRobot and <= lastRobot);
        if (cells.Length < odds.Trigger)
            return;
        step.Extra.NewLinkInfos = [.. cells.Select(cell => new LockedCell(cell.Col, cell.Row, grid[cell.Col][cell.Row]))];
        step.StartRespins(Type, odds.Respins, step.Extra.NewLinkInfos);
    }

    public void Respin(Step step)
    {
        // Taken before the landed robots are locked, because the grand jackpot below compares
        // their number with the cells that were open until now.
        var open = step.Bonus.OpenCells(rows);
        LockedCell[] landed =
        [
            .. open.Where(_ => step.Force?.Hint == FullBoard || step.Chance.Happens(odds.Landing))
                .Select(cell => new LockedCell(cell.Col, cell.Row, firstRobot + step.Chance.Pick(odds.Kinds))),
        ];
        step.Bonus = step.Bonus.Respun(landed, resets: true, cells: rows.Sum());
        step.Extra.NewLinkInfos = landed.NullIfEmpty();
        step.Show(hiddenReels);
        if (step.Bonus.Stage != RunStage.Award)
            return;
        // Mini slots play in order of kind, and robots of one kind keep their locked order. The
        // grand jackpot needs every open cell filled by this respin: with 4 open, 4 must land.
        step.State = step.State with
        {
            MiniSpins = [.. step.Bonus.Locked!.OrderBy(KindOf).Select(robot => miniSlots.Play(step, robot))],
            Grand = landed.Length == open.Count ? step.JackpotOf(grandLevel).WinChips : 0,
        };
    }

    public static void Collect(Step step)
    {
        if (step.State.Grand > 0)
            step.WinShownJackpot(grandLevel, step.State.Grand);
        foreach (var spin in step.State.MiniSpins)
        {
            if (spin.IsJackpot)
                step.WinShownJackpot(spin.Kind, spin.WinChips);
            else
                step.Win(spin.WinChips);
        }
        // Cleared once paid, so that the award does not linger in the saved state.
        step.State = step.State with { MiniSpins = [], Grand = 0 };
    }
}
