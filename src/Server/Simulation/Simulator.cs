using Parlune.Server.Slots;

namespace Parlune.Server.Simulation;

/// <summary>Plays a machine's rules for a long time and counts what comes of it.</summary>
public static class Simulator
{
    /// <param name="chance">The source for each of the players who share the rounds, by his number.</param>
    public static Report Run(IMachine machine, long rounds, long totalBet, Func<int, Chance> chance)
    {
        int players = Environment.ProcessorCount * 4;
        var reports = new Report[players];
        Parallel.For(0, players, player =>
        {
            long share = rounds / players + (player < rounds % players ? 1 : 0);
            reports[player] = Play(machine, share, totalBet, chance(player));
        });
        return reports.Aggregate((all, one) => all.Add(one));
    }

    /// <summary>A round is a paid spin with all that it leads to.</summary>
    static Report Play(IMachine machine, long rounds, long totalBet, Chance chance)
    {
        var report = new Report();
        object state = machine.Load(null);
        for (long round = 0; round < rounds; round++)
        {
            long won = 0;
            do
            {
                // The ticker is as likely to stand anywhere between its ends.
                double jackpot = machine.Jackpot.BaseValue + chance.Unit() * (machine.Jackpot.MaxValue - machine.Jackpot.BaseValue);
                var turn = machine.Play(state, new Play(totalBet, jackpot, chance));
                state = turn.State;
                won += turn.Paid;
                report.Count(turn, totalBet);
            }
            while (machine.Next(state) != SpinKind.Paid);
            report.CountRound((double)won / totalBet);
        }
        return report;
    }
}
