/*
 * Lists the outcomes a developer can force by name and turns a force's hint into a wish for
 * Reels.Draw. The hints are the link between the two: All stores them in the forces, WishOf reads
 * them back. LastMark and StarJackpot are public because Machine111001 acts on them itself.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.SevensAglow;

/// <summary>The outcomes that can be forced while developing, and how the reels are helped towards the rare ones.</summary>
static class Outcomes
{
    public const string LastMark = "last mark";
    public const string StarJackpot = "star jackpot";

    const string rapidHits = "rapid hits";
    const string oneStar = "one star";
    const string threeStars = "three stars";
    const string allStars = "all stars";
    const int epicWinLevel = 7;

    public static readonly IReadOnlyDictionary<string, Force[]> All = new Dictionary<string, Force[]>(Force.Wins)
    {
        ["anticipation"] = [Force.Anticipation(Force.MainReels, firstReel: 0, secondReel: 1)],
        ["free_spins"] = [Force.FreeSpins],
        ["super_free_spins"] = [new(SpinKind.Paid, turn => turn.State.FreeSpins?.Type == Machine111001.SuperSeries, LastMark)],
        ["retrigger"] = [Force.Retrigger],
        ["rapid_hit_5"] = RapidHits(5),
        ["rapid_hit_6"] = RapidHits(6),
        ["rapid_hit_7"] = RapidHits(7),
        ["rapid_hit_8"] = RapidHits(8),
        ["rapid_hit_9"] = RapidHits(9),
        ["super_bonus"] = [Force.Bonus(Machine111001.SuperBonus, threeStars)],
        ["super_bonus_all"] = [Force.Bonus(Machine111001.SuperBonus, allStars)],
        ["star_mini"] = Star(0),
        ["star_minor"] = Star(1),
        ["star_major"] = Star(2),
        ["star_maxi"] = Star(3),
        ["star_grand"] = Star(4),
    };

    /// <summary>
    /// Without a hint the reels are left to chance. Three stars share one kind, as it is drawn once
    /// and then repeated. The seven of allStars cover every kind, with 0 and 3 twice, and leave out
    /// rapid hits to keep room.
    /// </summary>
    public static Wish WishOf(Force? force, Chance chance) => force?.Hint switch
    {
        null => default,
        rapidHits => new Wish(RapidHits: force.Amount),
        oneStar => new Wish(Stars: [force.Amount]),
        threeStars => new Wish(Stars: [.. Enumerable.Repeat(chance.Below(Reels.StarKinds), 3)]),
        allStars => new Wish(RapidHits: 0, Stars: [0, 1, 2, 3, 4, 0, 3]),
        Force.BigWin => new Wish(RapidHits: 0, Stacks: force.Amount >= epicWinLevel),
        _ => new Wish(RapidHits: 0),
    };

    /// <summary>
    /// Count must be at least five; 7 hits are rank 2 and so jackpot level 4.
    /// </summary>
    static Force[] RapidHits(int count) =>
        [Force.Jackpot(Force.MainReels, Odds.RapidHitLevel(count - Reels.RapidHitsForJackpot), rapidHits, count)];

    /// <summary>
    /// Two steps in order: win a star of this kind, then hit its jackpot in the bonus.
    /// </summary>
    static Force[] Star(int kind) =>
        [Force.Bonus(Machine111001.SuperBonus, oneStar, kind), Force.Jackpot(SpinKind.Bonus, Odds.StarLevel(kind), StarJackpot)];
}
