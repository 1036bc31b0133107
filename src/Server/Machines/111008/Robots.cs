using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Boltbelly.State, Parlune.Server.Machines.Boltbelly.Extra>;

namespace Parlune.Server.Machines.Boltbelly;

/// <summary>What the small machine of one robot stops on, and what that pays.</summary>
sealed record MiniSpin(int Col, int Row, int Kind, int[] Symbols, long WinChips, bool IsJackpot);

/// <summary>The respins in which robots lock, and the small machines that they play afterwards.</summary>
sealed class Robots(Odds.RobotOdds odds, int[] rows)
{
    public const int Type = 1, GrandLevel = 3;
    public const string FullBoard = "full board", LastRobot = "last robot";
    const int firstRobot = 1008, lastRobot = 1010, star = 2000, underCover = 1012;

    public static LockedCell[] On(int[][] grid) =>
        [.. grid.CellsOf(id => id is >= firstRobot and <= lastRobot).Select(at => new LockedCell(at.Col, at.Row, grid[at.Col][at.Row]))];

    public void Respin(Step step)
    {
        var open = step.Bonus.OpenCells(rows);
        string? hint = step.Force?.Hint;
        LockedCell[] landed = hint == LastRobot
            ? [new(open[0].Col, open[0].Row, firstRobot + step.Force!.Amount)]
            : [.. open.Where(_ => hint == FullBoard || step.Chance.Happens(odds.Landing))
                .Select(cell => new LockedCell(cell.Col, cell.Row, firstRobot + step.Chance.Pick(odds.Kinds)))];
        step.Bonus = step.Bonus.Respun(landed, resets: true, cells: rows.Sum());
        if (hint == LastRobot)
            step.Bonus = step.Bonus.Ended();
        step.Extra.NewLinkInfos = landed;
        step.Show(step.Bonus.LockedGrid(rows, underCover));
        if (step.Bonus.Stage != RunStage.Award)
            return;
        step.State = step.State with
        {
            MiniSpins = [.. step.Bonus.Locked!.OrderBy(robot => robot.SymbolId).Select(robot => Play(step, robot))],
            Grand = landed.Length == open.Count ? step.JackpotOf(GrandLevel).WinChips : 0,
        };
    }

    public static void Collect(Step step)
    {
        if (step.State.Grand > 0)
            step.WinJackpot(GrandLevel);
        foreach (var spin in step.State.MiniSpins)
        {
            if (spin.IsJackpot)
                step.WinJackpot(spin.Kind);
            else
                step.Win(spin.WinChips);
        }
        step.State = step.State with { MiniSpins = [], Grand = 0 };
    }

    MiniSpin Play(Step step, LockedCell robot)
    {
        int kind = robot.SymbolId - firstRobot;
        if (step.Chance.Happens(odds.JackpotChance))
            return new(robot.Col, robot.Row, kind, [star, star, star], step.JackpotOf(kind).WinChips, IsJackpot: true);
        var prize = step.Chance.Pick(odds.Prizes);
        long chips = (long)(prize.Pay * odds.Multipliers[kind] * step.TotalBet);
        return new(robot.Col, robot.Row, kind, step.Chance.Take(prize.Symbols, prize.Symbols.Length), chips, IsJackpot: false);
    }
}
