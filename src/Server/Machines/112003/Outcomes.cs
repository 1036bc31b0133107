/*
 * Names the outcomes and lists for each the Forces that lead to it, one for each spin to be
 * forced. A Force joins a test of the finished turn with an optional hint. Machine112003 reads
 * OpenPot and LandPagoda itself and asks Landing about each open cell of a respin, so hint and
 * test must agree on what is wanted.
 */
using Parlune.Server.Slots;
using static Parlune.Server.Machines.Jadelight.Machine112003;

namespace Parlune.Server.Machines.Jadelight;

/// <summary>
/// The outcomes that can be forced while developing, and how the reels are helped towards the rare ones. Those of free spins
/// and respins wait until the player has chosen that game.
/// </summary>
static class Outcomes
{
    public const string OpenPot = "open pot";
    public const string LandPagoda = "land pagoda";

    const string oneOfEach = "one of each";
    const string fillBoard = "fill board";
    const string landNothing = "land nothing";

    /// <summary>
    /// The order counts. "One of each" lays gold, jade and drum on cells 0, 1 and 2 and the default
    /// 0, nothing, on the rest. "Fill board" alternates the first two only, as a drum would not
    /// stay on its cell.
    /// </summary>
    static readonly int[] kinds = [Gold, Jade, Drum];
    static readonly Force choice = Force.Bonus(FeatureRun.WaitingChoice);

    /// <summary>
    /// Starts from a copy of Force.Wins, so the shared wins stay unchanged.
    /// </summary>
    public static Dictionary<string, Force[]> All(Odds odds) => new(Force.Wins)
    {
        ["anticipation"] = [new(SpinKind.Paid, turn => !turn.StartsFeature && Landed(turn).Count(coin => coin.Col < 4) == 5)],
        ["wilds"] = [new(SpinKind.Paid, turn => !turn.StartsFeature && turn.Panel.ExtraInfo is Extra { WildPositions.Length: 3 })],
        ["choice"] = [choice],
        ["retrigger"] = [Force.Retrigger],
        ["free_spins_wilds"] =
            [new(SpinKind.Free, turn => turn.Panel.ExtraInfo is Extra { WildPositions.Length: 2, NewLinkInfos.Length: 2 })],
        ["free_spins_grand"] = [new(SpinKind.Free, turn => Landed(turn).Length == 2, LandPagoda)],
        ["free_spins_no_win"] = [.. Force.LostFreeSpin.Times(odds.FreeSpins.Won)],
        ["respins_absorb"] = [Respin(oneOfEach, turn => Landed(turn).Any(item => item is { SymbolId: Gold, AddTimes: > 0 }))],
        ["respins_grand"] = [Respin(LandPagoda, turn => Landed(turn).Any(item => item.SymbolId == Pagoda))],
        ["respins_empty"] = [.. Respin(landNothing, turn => Landed(turn).Length == 0).Times(odds.Respins.Count)],
        ["full_board"] = [Respin(fillBoard, turn => turn.State.Bonus!.Stage == RunStage.Award)],
        ["mini"] = Picked(0),
        ["minor"] = Picked(1),
        ["major"] = Picked(2),
        ["grand"] = Picked(Grand),
    };

    /// <summary>What a forced respin lays on the empty cell of this number; null leaves it to chance.</summary>
    public static int? Landing(Force? force, int index) => force?.Hint switch
    {
        oneOfEach => kinds.ElementAtOrDefault(index),
        LandPagoda when index == 0 => Pagoda,
        fillBoard => kinds[index % 2],
        landNothing => 0,
        _ => null,
    };

    /// <summary>
    /// The choice and the cards are bonus spins too; BonusType keeps the test to respins.
    /// </summary>
    static Force Respin(string hint, Func<Turn, bool> fits) => new(SpinKind.Bonus, fits, hint) { BonusType = Respins };

    /// <summary>
    /// The hint opens the pot on any wild but does not set the level, so the test has to check
    /// which one was drawn.
    /// </summary>
    static Force[] Picked(int level) =>
        [new(SpinKind.Paid, turn => turn.State is State { Bonus.Type: Picks } state && state.CardsJackpot == level, OpenPot)];

    static LinkItem[] Landed(Turn turn) => ((Extra)turn.Panel.ExtraInfo).NewLinkInfos ?? [];
}
