/*
 * Lists named scripts of forced turns and gives Machine112007 the hooks that make rare ones
 * likely. Each Force has a test that its turn must pass, and some carry a hint. While a spin is
 * played, the machine hands the current force to BubbleOddsOf, StartsBare, CutFreeSpinsShort,
 * LayWilds and LayJackpots, which compare the hint and change odds, run or grid. Without a
 * matching hint the odds and the labels stay as usual.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Driftbloom.State, Parlune.Server.Machines.Driftbloom.Extra>;

namespace Parlune.Server.Machines.Driftbloom;

/// <summary>The outcomes that can be forced while developing, and how reels and bubbles are helped towards the rare ones.</summary>
static class Outcomes
{
    const string bloom = "the tree blooms";
    const string burst = "all bubbles burst";
    const string jackpot = "a jackpot under a bubble";
    const string allJackpots = "every jackpot under a bubble";
    const string bareStart = "free spins without bubbles";
    const string lastSpin = "the last free spin";
    const string fullOfWilds = "reels full of wilds";
    const int jackpotLevels = 4;
    const int mostLaidWilds = 28;

    /// <summary>
    /// Static fields are initialised from top to bottom, so these must stay above All, which would
    /// otherwise be built from nulls.
    /// </summary>
    static readonly Force pick = new(SpinKind.Paid, turn => turn.StartsFeature);
    static readonly Force pickAgain = new(SpinKind.Free, turn => turn.StartsFeature);
    static readonly Force smallBubble = Paid(shown => shown.NewBaseBubbles is [{ Type: Bubble.Small }]);
    static readonly Force bigBubble = Paid(shown => shown.NewBaseBubbles is [{ Type: Bubble.Big }]);
    /// <summary>
    /// Lets a waiting bubble sink one row further. Announced at row 6, it is at row 5 after this
    /// spin and at row 4 on the next, where a burst has a full row above it.
    /// </summary>
    static readonly Force anySpin = Paid(_ => true);
    static readonly Force bursts = Paid(_ => true, burst);
    /// <summary>
    /// Without starting bubbles there are no wilds from them to spoil the losing spin that ends
    /// these scripts.
    /// </summary>
    static readonly Force barePick = pick with { Hint = bareStart };
    static readonly Force allWild = new(SpinKind.Free, turn => turn.Gains.Length > 0, fullOfWilds);
    static readonly Force lastLoss = Force.LostFreeSpin with { Hint = lastSpin };

    public static readonly IReadOnlyDictionary<string, Force[]> All = new Dictionary<string, Force[]>(Force.Wins)
    {
        // Reels full of wilds pay a mega win; greater ones take several such free spins.
        ["epic_win"] = [barePick, .. allWild.Times(2), lastLoss],
        ["ultra_win"] = [barePick, .. allWild.Times(3), lastLoss],
        ["anticipation"] = [Force.Anticipation(SpinKind.Paid, firstReel: 0, secondReel: 1)],
        ["small_burst"] = [smallBubble, anySpin, bursts],
        ["big_burst"] = [bigBubble, anySpin, bursts],
        ["small_bloom"] = [Paid(shown => shown.NewSpecialBubbles is [{ Type: Bubble.Small }, ..], bloom), anySpin],
        ["big_bloom"] = [Paid(shown => shown.NewSpecialBubbles is [{ Type: Bubble.Big }, _, _], bloom), anySpin, bursts],
        ["label"] = [Paid(shown => shown.JackpotSymbolInfos is [{ IsTrigger: false }])],
        ["jackpot_mini"] = Jackpot(0),
        ["jackpot_minor"] = Jackpot(1),
        ["jackpot_major"] = Jackpot(2),
        ["jackpot_grand"] = Jackpot(3),
        ["all_jackpots"] = [bigBubble, anySpin, Paid(shown => shown.JackpotSymbolInfos!.Length == jackpotLevels, allJackpots)],
        ["free_spins"] = [pick],
        ["more_picks"] = [pick, Picked(-1), Picked(-2), Picked(1), Picked(5)],
        ["retrigger"] = [pick, pickAgain],
        ["last_spin_retrigger"] = [pick, pickAgain with { Hint = lastSpin }],
        ["free_jackpot"] = [pick, Force.Jackpot(SpinKind.Free, 1, jackpot, 1)],
        ["free_spins_no_win"] = [barePick, lastLoss],
    };

    /// <summary>
    /// A chance of 1 makes the event certain. Reels full of wilds send no new bubbles, so that the
    /// losing spin after them isn't helped by any.
    /// </summary>
    public static BubbleOdds BubbleOddsOf(Force? force, BubbleOdds usual) => force?.Hint switch
    {
        bloom => usual with { Bloom = 1 },
        burst => usual with { Burst = 1 },
        fullOfWilds => usual with { Bubble = 0, Bloom = 0 },
        _ => usual,
    };

    public static bool StartsBare(Force? force) => force?.Hint == bareStart;

    public static void CutFreeSpinsShort(Step step)
    {
        // Takes the unplayed spins out of the total: 10 with 7 left becomes 3. Both numbers are
        // read before the run is replaced.
        if (step.Force?.Hint == lastSpin)
            step.FreeSpins = step.FreeSpins.Ended() with { Total = step.FreeSpins.Total - step.FreeSpins.Left };
    }

    public static void LayWilds(Step step, int[][] grid)
    {
        step.HelpBigWin(grid, wilds: _ => step.Chance.Below(mostLaidWilds));
        // Overwrites scatters too, so such a spin can't open another pick.
        if (step.Force?.Hint == fullOfWilds)
            Array.ForEach(grid, reel => Array.Fill(reel, Symbol.Wild));
    }

    /// <summary>Puts fairies under the bubbles and returns their labels; null unless a jackpot is forced.</summary>
    public static (Cell Cell, int Level)[]? LayJackpots(Force? force, int[][] grid, Cell[] wilds)
    {
        // Null leaves the labels to chance; an empty array, when no cell is wild, means no labels
        // at all. Zip stops at the shorter side, so one jackpot takes the first wild cell and all
        // of them need four. A big bubble covers four cells only from row 4 down, two spins after
        // it was announced.
        if (force?.Hint is not (jackpot or allJackpots))
            return null;
        (Cell Cell, int Level)[] labels = [.. wilds.Zip(force.Hint == jackpot ? [force.Amount] : Enumerable.Range(0, jackpotLevels))];
        grid.Fill(labels.Select(label => label.Cell), Machine112007.Fairy);
        return labels;
    }

    /// <summary>
    /// Turns that open a pick are refused, since the script's next paid spin would have to wait for
    /// it.
    /// </summary>
    static Force Paid(Func<BubbleInfo, bool> fits, string hint = "") =>
        new(SpinKind.Paid, turn => !turn.StartsFeature && fits(((Extra)turn.Panel.ExtraInfo).WildBubbleExtraInfo!), hint);

    /// <summary>
    /// Compares the signed prize, so -2 stands for two more picks.
    /// </summary>
    static Force Picked(int value) => new(SpinKind.Bonus, turn => ((Extra)turn.Panel.ExtraInfo).PickExtraInfo!.PickValue == value);

    /// <summary>
    /// The small bubble of the first spin covers one cell in the next, and the label is laid there.
    /// </summary>
    static Force[] Jackpot(int level) => [smallBubble, Force.Jackpot(SpinKind.Paid, level, jackpot, level)];
}
