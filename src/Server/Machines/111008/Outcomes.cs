/*
 * Builds the forced outcomes from the machine's odds, so that the lengths of the sequences follow
 * the tables. Each name gives a list of forces whose tests read the state and the extra data of a
 * finished turn.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Boltbelly;

/// <summary>The outcomes that can be forced while developing.</summary>
static class Outcomes
{
    public static IReadOnlyDictionary<string, Force[]> Of(Odds odds)
    {
        // The first entry is the award for exactly three bulbs. Sequences below repeat an empty
        // spin this many times, which is why freeSpins accepts only a run of this length.
        int fewestSpins = odds.FreeSpins[0];
        int mostWilds = odds.LockedWilds.Max(count => count.Value);
        var respins = Force.Bonus(Robots.Type);
        var freeSpins = new Force(SpinKind.Paid, turn => turn.State is { FreeSpins: { } run, Bonus: null } && run.Total == fewestSpins);
        var emptyFreeSpin = new Force(SpinKind.Free, turn => turn.Gains.Length == 0 && !turn.StartsFeature);
        var emptyRespin = new Force(SpinKind.Bonus, turn => ExtraOf(turn).NewLinkInfos is null);

        // The robot of the wanted kind must be there from the start, as none may land in between
        // and reset the count. With 3 respins that makes the trigger, 2 empty respins and the last
        // one, whose mini spins are tested.
        Force[] Jackpot(int kind) =>
        [
            respins with { Fits = turn => turn.State.Bonus?.Locked!.Any(robot => Robots.KindOf(robot) == kind) == true },
            .. emptyRespin.Times(odds.Robots.Respins - 1),
            new(SpinKind.Bonus, turn => StateOf(turn).MiniSpins.Any(spin => spin.IsJackpot && spin.Kind == kind)),
        ];

        return new Dictionary<string, Force[]>(Force.Wins)
        {
            ["free_spins"] = [freeSpins],
            ["free_spins_no_win"] = [freeSpins, .. emptyFreeSpin.Times(fewestSpins)],
            ["most_wilds"] = [new(SpinKind.Paid, turn => StateOf(turn).LockedWilds.Length == mostWilds)],
            ["respins"] = [respins, new(SpinKind.Bonus, turn => ExtraOf(turn).NewLinkInfos is not null)],
            ["respins_and_free_spins"] = [new(SpinKind.Paid, turn => turn.State is { FreeSpins: not null, Bonus: not null })],
            ["respins_in_free_spins"] = [freeSpins, respins],
            ["respins_in_last_free_spin"] = [freeSpins, .. emptyFreeSpin.Times(fewestSpins - 1), respins],
            ["jackpot_2x"] = Jackpot(0),
            ["jackpot_3x"] = Jackpot(1),
            ["jackpot_5x"] = Jackpot(2),
            ["jackpot_grand"] = [respins, new(SpinKind.Bonus, turn => StateOf(turn).Grand > 0, Robots.FullBoard)],
        };
    }

    static State StateOf(Turn turn) => (State)turn.State;

    static Extra ExtraOf(Turn turn) => (Extra)turn.Panel.ExtraInfo;
}
