/*
 * Maps outcome names to sequences of forces, which test the turns and in some cases carry a hint.
 * Machine111003.Spin and PlayPaidSpin and ChiliBonus.Respin compare the hint with the constants
 * here and bend the spin towards the outcome. Most bonus outcomes share a script: trigger the
 * bonus, let the respins run out empty, then open pots.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.PepperNoon;

/// <summary>The outcomes that can be forced while developing, and the hints that help the rules towards the rare ones.</summary>
static class Outcomes
{
    public const string LastSun = "last sun";
    public const string Chilis = "chilis";
    public const string FullBoard = "full board";

    /// <summary>
    /// Has to agree with the respin count in the odds, or the scripts expect the first pick at the
    /// wrong turn.
    /// </summary>
    const int respins = 3;
    const int fewestFreeSpins = 9;

    /// <summary>
    /// This and the forces below must be set before All, which copies them as it is built.
    /// </summary>
    static readonly Force bonus = Trigger(ChiliBonus.LowestRung);
    static readonly Force emptyRespin = new(SpinKind.Bonus, turn => ExtraOf(turn).NewLinkInfos is null);
    /// <summary>
    /// Picks appears with the respin that ends the stage, here because the hint fills the board.
    /// </summary>
    static readonly Force fullBoard = new(SpinKind.Bonus, turn => StateOf(turn).Picks is not null, FullBoard);
    static readonly Force coin = Pick(PickType.Coin);

    public static readonly IReadOnlyDictionary<string, Force[]> All = new Dictionary<string, Force[]>(Force.Wins)
    {
        ["free_spins"] = [Force.FreeSpins],
        ["empty_free_spins"] =
            [new(SpinKind.Paid, turn => turn.State.FreeSpins?.Total == fewestFreeSpins), .. Force.LostFreeSpin.Times(fewestFreeSpins)],
        ["super_free_spins"] = [new(SpinKind.Paid, turn => turn.State.FreeSpins?.Type == Machine111003.SuperSeries, LastSun)],
        ["retrigger"] = [Force.Retrigger],
        ["respins"] = [bonus, new(SpinKind.Bonus, turn => ExtraOf(turn).NewLinkInfos is not null)],
        ["respins_in_free_spins"] = [Force.FreeSpins, bonus with { When = SpinKind.Free }],
        ["full_board"] = [bonus, fullBoard],
        ["prize_boost"] = Picking(coin, Pick(PickType.PrizeBoost)),
        ["add_picks"] = Picking(Pick(PickType.AddPicks)),
        ["move_up"] = Picking(Pick(PickType.MoveUp)),
        ["jackpot_multiplier"] = Picking(Pick(PickType.JackpotMultiplier)),
        ["every_pick"] = Picking(
            coin, Pick(PickType.AddPicks), Pick(PickType.PrizeBoost), Pick(PickType.MoveUp), Pick(PickType.JackpotMultiplier)),
        ["jackpot_7"] = Jackpot(7),
        ["jackpot_8"] = Jackpot(8),
        ["jackpot_9"] = Jackpot(9),
        ["jackpot_10"] = Jackpot(10),
        ["jackpot_11"] = Jackpot(11),
        ["jackpot_12"] = Jackpot(12),
        ["jackpot_13"] = Jackpot(13),
        ["jackpot_14"] = Jackpot(14),
    };

    /// <summary>
    /// The amount sets the fewest chilis Spin lays; more may land by themselves, so the test asks
    /// for the exact number.
    /// </summary>
    static Force Trigger(int chilis) => new(Force.MainReels, turn => turn.State.Bonus?.Locked!.Length == chilis, Chilis, chilis);

    static Force Pick(PickType type) => new(SpinKind.Bonus, turn => ExtraOf(turn).PickLinkInfo?.Type == type);

    /// <summary>
    /// Seven chilis give four picks, so "every_pick", which needs five, takes AddPicks early. A
    /// coin comes before PrizeBoost because a boost with no opened pot turns into a coin.
    /// </summary>
    static Force[] Picking(params Force[] picks) => [bonus, .. emptyRespin.Times(respins), .. picks];

    /// <summary>Nothing lands and every pot holds only coins, so the rung stays where it began.</summary>
    static Force[] Jackpot(int rung) =>
        [Trigger(rung), .. emptyRespin.Times(respins), .. coin.Times(ChiliBonus.PicksFor(rung))];

    static State StateOf(Turn turn) => (State)turn.State;

    static Extra ExtraOf(Turn turn) => (Extra)turn.Panel.ExtraInfo;
}
