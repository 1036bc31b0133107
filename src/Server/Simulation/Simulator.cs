using Parlune.Server.Slots;

namespace Parlune.Server.Simulation;

/// <summary>Plays a machine's rules for many rounds and counts the results.</summary>
public static class Simulator
{
    /// <summary>The same on every computer, so that a seeded simulation is repeatable.</summary>
    public const int Players = 32;

    const int mostRequestsInRound = 100_000;

    /// <param name="chance">The random numbers for each of the players who share the rounds, by his number.</param>
    /// <param name="preferred">The name of the choice to take whenever it is on offer. All others are made at random.</param>
    public static Report Run(IMachine machine, long rounds, long totalBet, Func<int, Chance> chance, string? preferred = null)
    {
        var reports = new Report[Players];
        Parallel.For(0, Players, player =>
        {
            long share = rounds / Players + (player < rounds % Players ? 1 : 0);
            reports[player] = Play(machine, share, totalBet, chance(player), preferred);
        });
        return reports.Aggregate((all, one) => all.Add(one));
    }

    /// <summary>A round is a paid spin with all that it leads to, including whatever can be redeemed after it.</summary>
    static Report Play(IMachine machine, long rounds, long totalBet, Chance chance, string? preferred)
    {
        var report = new Report();
        var state = machine.Load(null);
        IReadOnlyList<Choice> offered = [];
        for (long round = 0; round < rounds; round++)
        {
            long won = 0;
            int requests = 0;
            do
            {
                if (++requests > mostRequestsInRound)
                    throw new InvalidOperationException($"A round does not end: {machine.Save(state)}");
                // The ticker is equally likely to stand anywhere between its ends.
                double jackpot = machine.Jackpot.BaseValue + chance.Unit() * (machine.Jackpot.MaxValue - machine.Jackpot.BaseValue);
                var turn = machine.Play(state, new Play(totalBet, jackpot, chance, Choose(offered, preferred, chance)));
                report.Count(turn, totalBet, offered);
                won += turn.Paid;
                state = turn.State;
                offered = machine.Choices(state);
            }
            while (machine.Next(state) != SpinKind.Paid || offered.Count > 0);
            report.CountRound((double)won / totalBet);
        }
        return report;
    }

    static Choice? Choose(IReadOnlyList<Choice> offered, string? preferred, Chance chance)
    {
        if (offered.Count == 0)
            return null;
        Choice[] named = [.. offered.Where(choice => choice.Name == preferred)];
        return chance.OneOf(named.Length > 0 ? named : offered);
    }
}
