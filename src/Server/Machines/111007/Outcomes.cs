/*
 * Maps each name to a sequence of forces, which pair a kind of spin with a test on the finished
 * turn and, in some cases, a hint. The tests read the saved state, above all the pick board. Hints
 * act earlier, while the turn is played: LayClocks changes the grid for the two clock hints, and
 * the map reads the slipper hint to put the player just before a position.
 */
using Parlune.Server.Slots;
using static Parlune.Server.Machines.ElevenChimes.ItemType;

namespace Parlune.Server.Machines.ElevenChimes;

/// <summary>The outcomes that can be forced while developing.</summary>
static class Outcomes
{
    /// <summary>The hint that lets the next slipper fill the meter; its amount is the position that the coach then reaches.</summary>
    public const string LastSlipper = "last slipper";

    const string strayClocksHint = "stray clocks", blockingClocksHint = "blocking clocks";
    const int rows = 4, freeSpins = 6;

    /// <summary>Two gold clocks on a line always pay. These share only two lines, which begin on the blocking cells.</summary>
    static readonly Cell[] strayCells = [new(0, 0), new(1, 3), new(2, 3), new(3, 0), new(3, 1), new(4, 0)];
    static readonly Cell[] blockingCells = [new(0, 2), new(0, 3)];

    static readonly Force collectJackpot = new(SpinKind.Bonus, _ => true);
    /// <summary>
    /// The count must equal the laid cells, so a spin on which further gold clocks landed does not
    /// fit.
    /// </summary>
    static readonly Force strayClocks =
        new(SpinKind.Paid, turn => turn.State.Bonus is null && StateOf(turn).Gold.Length == strayCells.Length, strayClocksHint);
    static readonly Force emptyFreeSpin = Force.LostFreeSpin with { Hint = blockingClocksHint };

    /// <summary>
    /// Static fields are initialised in the order they are written, so this one must stay below the
    /// forces that its arrays copy.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Force[]> All = new Dictionary<string, Force[]>(Force.Wins)
    {
        ["free_spins"] = [Force.FreeSpins],
        ["full_reel"] = [new(SpinKind.Paid, turn => StateOf(turn).Gold.CountBy(cell => cell.Col).Any(reel => reel.Value == rows))],
        ["retrigger"] = [Force.Retrigger],
        ["better_luck"] = [strayClocks, .. emptyFreeSpin.Times(freeSpins)],
        ["slippers"] = [new(SpinKind.Paid, turn => !turn.StartsFeature && turn.Panel.ExtraInfo is Extra { BonusList.Length: > 1 })],
        ["heart"] = [Reach(1)],
        ["heart_and_free_spins"] = [Reach(2, withFreeSpins: true)],
        ["palace_and_free_spins"] = [Reach(5, withFreeSpins: true)],
        ["palace_and_line_win"] = [Reach(5) with { Fits = turn => Reach(5).Fits(turn) && turn.Gains.Length > 0 }],
        ["early_exit"] = [Reach(5), Pick(Chips), Pick(Exit)],
        ["all_rows"] = [Reach(20), Pick(WinRow), Pick(Multiplier), Pick(Chips), Pick(WinRow), Pick(Chips), Pick(Multiplier)],
        ["mini"] = Jackpot(level: 0, Wheel),
        ["minor"] = Jackpot(level: 1, WinRow),
        ["major"] = Jackpot(level: 2, Wheel),
        ["grand"] = Jackpot(level: 3, WinRow),
    };

    public static void LayClocks(Force? force, int[][] grid)
    {
        if (force?.Hint == strayClocksHint)
            grid.Fill(strayCells, Symbol.Scatter);
        else if (force?.Hint == blockingClocksHint)
            grid.Fill(blockingCells, Machine111007.SilverClock);
    }

    /// <summary>
    /// The test does not look at the position, which only travels as the amount of the hint. Free
    /// spins must match exactly: without the flag, a turn that also has them is refused.
    /// </summary>
    static Force Reach(int position, bool withFreeSpins = false) => new(SpinKind.Paid,
        turn => turn.State.Bonus is not null && (turn.State.FreeSpins is not null) == withFreeSpins, LastSlipper, position);

    static Force Pick(ItemType type) =>
        new(SpinKind.Bonus, turn => StateOf(turn).Board is { } board && board.Played[^1][board.Picked[^1]].Type == type);

    /// <summary>
    /// Level 2 aims at position 15, the third palace. The third pick has to bring up the wheel,
    /// alone or within a won row; the next turn spins it, and the one after only leaves the wheel's
    /// reward, so any result fits there.
    /// </summary>
    static Force[] Jackpot(int level, ItemType thirdPick) =>
    [
        Reach((level + 1) * Map.PalaceEvery), Pick(Chips), Pick(Multiplier), Pick(thirdPick),
        new(SpinKind.Bonus, turn => StateOf(turn).Board?.JackpotLevel == level), collectJackpot, Pick(Exit),
    ];

    static State StateOf(Turn turn) => (State)turn.State;
}
