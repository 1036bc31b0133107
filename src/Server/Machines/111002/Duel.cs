/*
 * Plays the wheel bonus from a queue of enemy ids kept in State.Challengers. Start fills the
 * queue, then Fight takes its head, turns the wheel and may append another enemy, until no turns
 * are left. The wheel tries the jackpots first and the enemy's own prize table after that. Fight
 * needs a started bonus and a non-empty queue.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Plumepaw.State, Parlune.Server.Machines.Plumepaw.Extra>;

namespace Parlune.Server.Machines.Plumepaw;

/// <summary>One fight for each VS symbol, and each fight a turn of the wheel.</summary>
sealed class Duel(Odds odds)
{
    public const int Type = 1;
    public const int FirstChallenger = 1011;
    public const int OneMoreFight = -10;

    /// <summary>
    /// Level 0 with a fight gives -110 and level 3 gives -410; both are below OneMoreFight, so
    /// Fight adds an enemy.
    /// </summary>
    public static int JackpotValue(int level, bool andFight) => andFight ? -100 * (level + 1) + OneMoreFight : Prize.OfJackpot(level);

    public static void Start(Step step, Cell[] cavaliers, Enemy[] challengers)
    {
        step.Extra.CavalierPositions = cavaliers;
        step.Extra.VsSymbolPositions = challengers;
        step.StartBonus(Type, challengers.Length);
        step.State = step.State with { Challengers = [.. challengers.Select(enemy => enemy.SymbolId)] };
    }

    public void Fight(Step step)
    {
        int enemy = step.State.Challengers[0];
        var (value, chips) = TurnWheel(step, enemy);
        int[] joining = value <= OneMoreFight ? [FirstChallenger + step.Chance.Below(Enemy.Kinds)] : [];
        step.State = step.State with { Challengers = [.. step.State.Challengers[1..], .. joining] };

        var run = step.Bonus.Played(added: joining.Length);
        step.Bonus = run.Left > 0 ? run : run.Finished();

        int[] ring = odds.Duel.Ring;
        // A value may stand on the ring more than once; one that is missing would leave nothing to
        // choose from.
        int index = step.Chance.OneOf(Enumerable.Range(0, ring.Length).Where(i => ring[i] == value).ToList());
        step.Extra.RewardInfo = new Fight(ring, index, value, chips, enemy);
        step.Extra.LeftVsGameTimes = run.Left;
        step.Extra.IsOverVsGame = run.Left == 0;
    }

    (int Value, long Chips) TurnWheel(Step step, int enemy)
    {
        if (DrawJackpot(step.Chance, step.TotalBet) is { } level)
            return (JackpotValue(level, step.Chance.Happens(odds.Duel.JackpotAndFight)), step.WinJackpot(level).WinChips);
        int value = step.Chance.Pick(odds.Duel.Prizes[enemy - FirstChallenger]);
        // Negative values are codes and pay no chips here.
        long chips = Math.Max(0, value) * step.TotalBet;
        step.Win(chips);
        return (value, chips);
    }

    int? DrawJackpot(Chance chance, long totalBet)
    {
        int best = odds.UnlockTotalBets.Count(least => least <= totalBet);
        double[] worth = odds.Jackpot.JackpotLevelRatios;
        double left = chance.Unit();
        for (int level = 0; level < worth.Length; level++)
        {
            int paid = Math.Min(level, best);
            // A locked level pays the best unlocked one, more often in proportion: chance 0.001 at
            // worth 50 becomes 0.005 at worth 10, so the average payout stays equal.
            left -= odds.Duel.JackpotChances[level] * worth[level] / worth[paid];
            if (left < 0)
                return paid;
        }
        return null;
    }
}
