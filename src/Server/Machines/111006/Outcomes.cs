/*
 * Lists named outcomes as chains of steps, each with a kind of spin, a test of the turn and
 * perhaps a hint. Machine111006 acts on the hints: endCycle through FramesToEndWith, FillBoard in
 * PlayBonus and LastMark in StartFreeSpins. Many tests look at the answer's Extra, where the
 * machine leaves null instead of an empty list, so a list that is present means that something
 * landed or dropped.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.EmberRoost;

/// <summary>The outcomes that can be forced while developing, and how the reels are helped towards the rare ones.</summary>
static class Outcomes
{
    public const string FillBoard = "fill board";
    public const string LastMark = "last mark";

    /// <summary>The cycle ends with this spin; the phoenix makes up the hint's amount of frames.</summary>
    const string endCycle = "end cycle";
    /// <summary>
    /// Respins need at least odds.Respins.Rubies frames, so a number below that could leave the
    /// forced respins without a chance to start.
    /// </summary>
    const int someFrames = 7;

    static readonly Force respins = Force.Bonus(Machine111006.Respins, endCycle, someFrames);
    /// <summary>
    /// Takes any result; nine of them lead a free run up to its tenth spin, which ends the cycle.
    /// </summary>
    static readonly Force anyFreeSpin = new(SpinKind.Free, _ => true);
    /// <summary>
    /// No frame may be added either, as each would become a wild or a link ruby when the cycle
    /// ends.
    /// </summary>
    static readonly Force lostFreeSpin = new(SpinKind.Free, turn => Force.LostFreeSpin.Fits(turn)
        && ExtraOf(turn) is { NewLockFrameIndexes: null, TipOutRubyPosIndexes: null });

    /// <summary>Their frames lie on the right half, where wilds need not win.</summary>
    static readonly Force poorFreeSpins = new(SpinKind.Paid,
        turn => turn.State.Bonus is null && ExtraOf(turn).FreeInintLockFrameIndexes?.Min() >= Machine111006.Cells / 2);

    public static readonly Dictionary<string, Force[]> All = new(Force.Wins)
    {
        ["anticipation"] = [new(SpinKind.Paid, turn => !turn.StartsFeature && turn.Grid.CellsOf(Symbol.Scatter) is [_, { Col: < 3 }])],
        ["ruby"] = [new(Force.MainReels, turn => !turn.StartsFeature && ExtraOf(turn).NewLockFrameIndexes is not null)],
        ["phoenix"] = [new(Force.MainReels, turn => !turn.StartsFeature && ExtraOf(turn).TipOutRubyPosIndexes is not null)],
        ["wild_frames"] = [new(SpinKind.Paid, turn => !turn.StartsFeature && turn.Gains.Length > 0, endCycle, someFrames)],
        ["all_frames"] = [new(SpinKind.Paid, turn => !turn.StartsFeature, endCycle, Machine111006.Cells)],
        ["respins"] = [respins],
        ["mini"] = JackpotRuby(-1),
        ["minor"] = JackpotRuby(-2),
        ["major"] = JackpotRuby(-3),
        ["grand"] = [respins, new(SpinKind.Bonus, turn => ExtraOf(turn).GrandJackpotRewardInfo is not null, FillBoard)],
        ["free_spins"] = [Force.FreeSpins],
        ["super_free_spins"] = [Force.FreeSpins with { Hint = LastMark }],
        ["free_spins_no_win"] = [poorFreeSpins, .. lostFreeSpin.Times(Cycle.Spins)],
        ["respins_in_free_spins"] = [Force.FreeSpins, .. anyFreeSpin.Times(Cycle.Spins - 1), respins],
        ["respins_and_free_spins"] =
            [new(SpinKind.Paid, turn => turn.State is { Bonus: not null, FreeSpins: not null }, endCycle, someFrames)],
    };

    /// <summary>0 where the cycle runs its course.</summary>
    public static int FramesToEndWith(Force? force) => force?.Hint == endCycle ? force.Amount : 0;

    /// <summary>
    /// A ruby that came with the first step doesn't count: a respin itself has to land one of this
    /// value.
    /// </summary>
    static Force[] JackpotRuby(int value) =>
        [respins, new(SpinKind.Bonus, turn => ExtraOf(turn).NewLinkInfos?.Any(ruby => ruby.Param == value) == true)];

    static Extra ExtraOf(Turn turn) => (Extra)turn.Panel.ExtraInfo;
}
