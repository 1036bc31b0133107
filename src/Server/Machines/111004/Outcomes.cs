/*
 * Maps the name of each outcome to the steps that reach it, where a step names a kind of spin, a
 * test of the turn and, for some, a hint. Machine111004 acts on the hints: LayBlock puts the
 * wanted masks on a paid grid, and its respins read LastRespin to end the run or FullBoard to fill
 * the panel. Block and jackpot outcomes take two steps, first the block and then a respin whose
 * prizes are tested.
 */
using Parlune.Server.Slots;
using static Parlune.Server.Machines.QueenNereb.Machine111004;

namespace Parlune.Server.Machines.QueenNereb;

/// <summary>The outcomes that can be forced while developing, and how the reels are helped towards the rare ones.</summary>
static class Outcomes
{
    public const string LastRespin = "last respin";
    public const string FullBoard = "full board";
    const string twoRows = "two rows", threeRows = "three rows";
    const int mini = -1, minor = -2, major = -3, grand = -4;

    public static readonly IReadOnlyDictionary<string, Force[]> All = new Dictionary<string, Force[]>(Force.Wins)
    {
        ["anticipation"] = [Force.Anticipation(SpinKind.Paid, firstReel: 0, secondReel: 2)],
        ["choice"] = [Force.Bonus(FeatureRun.WaitingChoice) with { When = SpinKind.Paid }],
        ["piles"] = [new(SpinKind.Paid, HasPilesOfBothHeights)],
        ["nudge"] = [new(SpinKind.Free, NudgesBothWays)],
        ["respins"] = [Force.Bonus(RespinsFromMasks) with { When = SpinKind.Paid }],
        ["block_2x2"] = Pays(rows: 2, columns: 2),
        ["block_2x3"] = Pays(rows: 2, columns: 3),
        ["block_2x4"] = Pays(rows: 2, columns: 4),
        ["block_2x5"] = Pays(rows: 2, columns: 5),
        ["block_3x1"] = Pays(rows: 3, columns: 1),
        ["block_3x2"] = Pays(rows: 3, columns: 2),
        ["block_3x3"] = Pays(rows: 3, columns: 3),
        ["block_3x4"] = Pays(rows: 3, columns: 4),
        ["block_3x5"] = PaysFullBoard(prize => prize > 0),
        ["mini"] = Pays(rows: 2, columns: 2, jackpot: mini),
        ["minor"] = Pays(rows: 3, columns: 3, jackpot: minor),
        ["major"] = Pays(rows: 2, columns: 5, jackpot: major),
        ["grand"] = PaysFullBoard(prize => prize == grand),
    };

    /// <summary>Lays on the reels of a paid spin the block that a forced outcome needs.</summary>
    public static void LayBlock(int[][] grid, Force? force)
    {
        // The amount is the block's width, so two rows with amount 3 lay six masks on columns 0 to
        // 2. The machine counts its masks after this call, so they can start the respins.
        if (force?.Hint is twoRows or threeRows)
            grid.Fill(new Block(0, 0, force.Hint == twoRows ? 2 : 3, force.Amount).Cells(), Mask);
    }

    static Force[] Pays(int rows, int columns, int? jackpot = null)
    {
        var block = new Block(0, 0, rows, columns);
        bool Fits(int prize) => jackpot is null ? prize > 0 : prize == jackpot;
        // Prizes are drawn in the order of Blocks, so Zip pairs each block with its own. Until the
        // award Prizes is empty and nothing fits.
        bool Paid(State state) => state.Blocks.Zip(state.Prizes).Any(won => won.First == block && Fits(won.Second));
        return [Lands(block), Respin(LastRespin, Paid)];
    }

    static Force[] PaysFullBoard(Func<int, bool> fits) =>
        [Lands(new Block(0, 0, Rows: 3, Columns: 4)), Respin(FullBoard, state => state.Prizes.Any(fits))];

    /// <summary>
    /// Needs exactly this block: one that further masks made larger is a different value and fails
    /// the test.
    /// </summary>
    static Force Lands(Block block) =>
        new(SpinKind.Paid, turn => ((State)turn.State).Blocks.Contains(block), block.Rows == 2 ? twoRows : threeRows, block.Columns);

    static Force Respin(string hint, Func<State, bool> fits) =>
        new(SpinKind.Bonus, turn => fits((State)turn.State), hint) { BonusType = RespinsFromMasks };

    static bool HasPilesOfBothHeights(Turn turn) =>
        ((Extra)turn.Panel.ExtraInfo).PileSymbolPosMap?.Values.DistinctBy(rows => rows.Length).Count() == 2;

    /// <summary>
    /// Row 0 is the lowest, so one reel must hold the tall wild at the bottom but not the top, and
    /// another the reverse.
    /// </summary>
    static bool NudgesBothWays(Turn turn) =>
        turn.Grid.Any(reel => reel is [TallWild, _, not TallWild]) && turn.Grid.Any(reel => reel is [not TallWild, _, TallWild]);
}
