using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Boltbelly.State, Parlune.Server.Machines.Boltbelly.Extra>;

namespace Parlune.Server.Machines.Boltbelly;

/// <summary>What the mini slot of one robot stops on, and what that pays.</summary>
/// <param name="Kind">0, 1 or 2 for a 2x, 3x or 5x robot; also the level of its jackpot.</param>
sealed record MiniSpin(int Col, int Row, int Kind, int[] Symbols, long WinChips, bool IsJackpot);

/// <summary>The slot machine in a robot's belly: three reels, one payline, and a wild that multiplies by the robot's kind.</summary>
sealed class MiniSlots(Odds.MiniSlotOdds odds)
{
    const int star = 2000, firstWild = 2005;

    public MiniSpin Play(Step step, LockedCell robot)
    {
        int kind = Robots.KindOf(robot);
        int[] line = [.. odds.Reels.Select(weights => star + step.Chance.Pick(weights)).Select(id => id == firstWild ? id + kind : id)];
        bool isJackpot = line.All(symbol => symbol == star);
        long chips = isJackpot ? step.JackpotOf(kind).WinChips : Pay(line) * step.TotalBet;
        return new MiniSpin(robot.Col, robot.Row, kind, line, chips, isJackpot);
    }

    /// <summary>In total bets, for any line but three stars. The first reel has no wild, so it names the symbol to match.</summary>
    public int Pay(int[] line)
    {
        bool matches = line.All(symbol => symbol == line[0] || symbol >= firstWild);
        int pay = matches ? odds.Pays.GetValueOrDefault(line[0], odds.MixedPay) : odds.MixedPay;
        foreach (int wild in line.Where(symbol => symbol >= firstWild))
            pay *= odds.Multipliers[wild - firstWild];
        return pay;
    }
}
