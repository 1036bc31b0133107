using System.Collections.Immutable;
using Parlune.Server.Players;
using Parlune.Server.Slots;

namespace Parlune.Server.Features;

/// <summary>Follows a round over its requests. Its bet is saved, because a round can be left and finished days later.</summary>
sealed class RoundTracker
{
    readonly Saved<OpenRounds> saved = new("rounds");

    /// <summary>Counts one request, and returns the round if it was the last.</summary>
    public Round? Count(Request request, in Spin spin, Turn turn)
    {
        var before = saved.Get(request).ByMachine;
        var round = before.GetValueOrDefault(spin.SubjectId) ?? new OpenRound(BetOf(turn), 0);
        round = round with { Win = round.Win + turn.Paid };

        bool goesOn = turn.RoundGoesOn || turn.Panel.NextNotCost;
        var after = goesOn ? before.SetItem(spin.SubjectId, round) : before.Remove(spin.SubjectId);
        if (after != before)
            saved.Set(request, new OpenRounds { ByMachine = after });
        return goesOn || round.Bet == 0 ? null : new Round(spin.SubjectId, round.Bet, round.Win);
    }

    // Free spins can also begin without a paid spin. What has no bet at all, such as a choice while idle, is no round.
    static long BetOf(Turn turn) => turn.Cost > 0 ? turn.Cost : turn.Panel.FreeSpinInfo?.TotalBet ?? turn.Panel.StepSpinInfo?.TotalBet ?? 0;

    sealed record OpenRounds
    {
        public ImmutableDictionary<int, OpenRound> ByMachine { get; init; } = ImmutableDictionary<int, OpenRound>.Empty;
    }

    sealed record OpenRound(long Bet, long Win);
}
