/*
 * Names the outcomes that can be forced and gives the two halves of reaching one on the main
 * reels. Wish steers a draw towards the force, and Fits judges whether the reels that came to rest
 * will do. Both switch on the same text in What, so a new outcome has to be considered in each;
 * their default arms take whatever isn't listed.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines;

/// <summary>The outcomes that can be forced while developing, and how the reels are brought to them.</summary>
static class Outcomes111001
{
    public const string SuperFreeSpins = "super free spins";
    public const string Jackpot = "jackpot";

    const string freeSpins = "free spins";
    const string rapidHits = "rapid hits";
    const string star = "star";
    const string stars = "stars";
    const string allStars = "all stars";
    const string winLevel = "win level";
    const string smallWin = "small win";
    const string loss = "loss";
    const string anticipation = "anticipation";

    /// <summary>
    /// The flags are combined, so such a force is meant for paid and free spins alike.
    /// </summary>
    const SpinKind mainReels = SpinKind.Paid | SpinKind.Free;

    public static readonly IReadOnlyDictionary<string, Force[]> All = new Dictionary<string, Force[]>
    {
        ["loss"] = [new(mainReels, loss)],
        ["small_win"] = [new(mainReels, smallWin)],
        ["big_win"] = [new(mainReels, winLevel, 5)],
        ["mega_win"] = [new(mainReels, winLevel, 6)],
        ["epic_win"] = [new(mainReels, winLevel, 7)],
        ["ultra_win"] = [new(mainReels, winLevel, 8)],
        ["anticipation"] = [new(mainReels, anticipation)],
        ["free_spins"] = [new(SpinKind.Paid, freeSpins)],
        ["super_free_spins"] = [new(SpinKind.Paid, SuperFreeSpins)],
        ["retrigger"] = [new(SpinKind.Free, freeSpins)],
        ["rapid_hit_5"] = [new(mainReels, rapidHits, 5)],
        ["rapid_hit_6"] = [new(mainReels, rapidHits, 6)],
        ["rapid_hit_7"] = [new(mainReels, rapidHits, 7)],
        ["rapid_hit_8"] = [new(mainReels, rapidHits, 8)],
        ["rapid_hit_9"] = [new(mainReels, rapidHits, 9)],
        ["super_bonus"] = [new(mainReels, stars)],
        ["super_bonus_all"] = [new(mainReels, allStars)],
        ["star_mini"] = StarJackpot(0),
        ["star_minor"] = StarJackpot(1),
        ["star_major"] = StarJackpot(2),
        ["star_maxi"] = StarJackpot(3),
        ["star_grand"] = StarJackpot(4),
    };

    /// <summary>
    /// The star has to land first, because the jackpot belongs to a bonus spin. Amount carries the
    /// kind of star in the first step.
    /// </summary>
    static Force[] StarJackpot(int kind) => [new(mainReels, star, kind), new(SpinKind.Bonus, Jackpot)];

    /// <summary>
    /// Where RapidHits stays null, as for the stars, their number is left to chance; 0 rules them
    /// out. Win levels 7 and 8 also ask for stacks, while 5 and 6 rely on an ordinary draw.
    /// </summary>
    public static Wish111001 Wish(Force force, Chance chance) => force.What switch
    {
        rapidHits => new Wish111001(RapidHits: force.Amount),
        star => new Wish111001(Stars: [force.Amount]),
        stars => new Wish111001(Stars: [.. Enumerable.Repeat(chance.Below(Reels111001.StarKinds), 3)]),
        allStars => new Wish111001(Stars: [0, 1, 2, 3, 4, 0, 3]),
        winLevel => new Wish111001(RapidHits: 0, Stacked: force.Amount > 6),
        _ => new Wish111001(RapidHits: 0),
    };

    public static bool Fits(Force force, StoppedReels111001 reels, long totalBet)
    {
        // Any feature spoils the outcomes that don't ask for one, even if the win is right.
        bool feature = reels.WinFreeSpins || reels.Stars is not null;
        int level = WinInfo.Of(reels.Win, totalBet).WinLevel;
        // Wished stars can still be missing, since three gems keep Draw from laying them; such
        // reels are refused. The kinds and the number of rapid hits aren't checked, as the wish
        // sets them. Anticipation needs exactly two gems, on the first and second reels.
        return force.What switch
        {
            freeSpins or SuperFreeSpins => reels.WinFreeSpins,
            star or stars or allStars => reels.Stars is not null,
            winLevel => !feature && level == force.Amount,
            smallWin => !feature && level is 1 or 2,
            loss => !feature && reels.Win == 0,
            anticipation => !feature && reels.Gems == 2 && reels.CellsOf(Symbol.Scatter) is [{ Col: 0 }, { Col: 1 }],
            _ => !feature,
        };
    }
}
