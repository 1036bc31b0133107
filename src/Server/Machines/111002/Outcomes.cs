/*
 * Maps outcome names to sequences of forces, where a force pairs a kind of spin with a test on the
 * resulting turn. The tests read the grid, the state and the answer that Duel and Battle have
 * filled in, and change nothing. Longer outcomes are built from shared pieces, such as a duel
 * followed by a fight with a given wheel value.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Plumepaw;

/// <summary>The outcomes that can be forced while developing. Jackpots above the mini need a bet that unlocks them.</summary>
static class Outcomes
{
    /// <summary>
    /// Static fields are set in the order they are written, so this and clash must stay above All,
    /// which would otherwise store nulls.
    /// </summary>
    static readonly Force duel = Force.Bonus(Duel.Type);
    /// <summary>
    /// Exactly one strike was paid and at least two enemies landed.
    /// </summary>
    static readonly Force clash = Free(turn => ExtraOf(turn) is { KillRewardChips: [_], KillSymbolPositions.Length: > 1 });

    public static readonly IReadOnlyDictionary<string, Force[]> All = new Dictionary<string, Force[]>(Force.Wins)
    {
        ["anticipation"] = [new(SpinKind.Paid, turn => !turn.StartsFeature && Challengers(turn) is [{ Col: 2 }, ..])],
        ["duel"] = [duel],
        ["long_duel"] = [new(SpinKind.Paid, turn => turn.State.Bonus?.Total >= 5)],
        ["one_more_fight"] = [duel, StopsOn(Duel.OneMoreFight)],
        ["jackpot_mini"] = Jackpot(0, andFight: false),
        ["jackpot_minor"] = Jackpot(1, andFight: false),
        ["jackpot_major"] = Jackpot(2, andFight: false),
        ["jackpot_grand"] = Jackpot(3, andFight: false),
        ["mini_and_fight"] = Jackpot(0, andFight: true),
        ["minor_and_fight"] = Jackpot(1, andFight: true),
        ["major_and_fight"] = Jackpot(2, andFight: true),
        ["grand_and_fight"] = Jackpot(3, andFight: true),
        ["free_spins"] = [Force.FreeSpins],
        ["victory"] = [Force.FreeSpins, clash, Ends(BattleEnd.Victory)],
        ["defeat"] = [Force.FreeSpins, clash, Ends(BattleEnd.Defeat)],
        ["empty_defeat"] = [Force.FreeSpins, Free(turn => End(turn) == BattleEnd.Defeat && turn.Gains.Length == 0)],
        ["full_queue"] = [Force.FreeSpins, clash, Free(turn => StateOf(turn).Queue.Length == Battle.FullQueue)],
    };

    /// <summary>
    /// Jackpot(1, andFight: true) wants a duel, then a fight whose wheel value is -210.
    /// </summary>
    static Force[] Jackpot(int level, bool andFight) => [duel, StopsOn(Duel.JackpotValue(level, andFight))];

    /// <summary>
    /// Duel.Fight sets RewardInfo, so the test holds only for bonus turns.
    /// </summary>
    static Force StopsOn(int value) => new(SpinKind.Bonus, turn => ExtraOf(turn).RewardInfo!.RewardValue == value);

    static Force Free(Func<Turn, bool> fits) => new(SpinKind.Free, fits);

    static Force Ends(BattleEnd end) => Free(turn => End(turn) == end);

    static BattleEnd End(Turn turn) => StateOf(turn).BattleEnd;

    static Enemy[] Challengers(Turn turn) => Enemy.On(turn.Grid, Duel.FirstChallenger);

    static State StateOf(Turn turn) => (State)turn.State;

    static Extra ExtraOf(Turn turn) => (Extra)turn.Panel.ExtraInfo;
}
