/*
 * Maps names to chains of Force, each a kind of spin with a test that its turn has to pass, and in
 * some a hint and an amount. The hints tie the table to the methods below it: MoveStops acts on
 * the stops of the strips, LayScatters on the grid and PrizeOf on the prize of a cell. With no
 * force, or with another hint, the first two change nothing and PrizeOf returns null.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.ThreeRoofs;

/// <summary>The outcomes that can be forced while developing, and how the reels are helped towards the rare ones.</summary>
static class Outcomes
{
    const string scatterRow = "a row of scatters";
    const string middleScatter = "a scatter in the middle";
    const string middleJackpot = "a jackpot in the middle";
    const double stackChance = .7;

    static readonly Cell middle = new(2, 1);
    static readonly Force houseGame = new(SpinKind.Paid, turn => turn.StartsFeature && !Howls(turn));

    public static readonly IReadOnlyDictionary<string, Force[]> All = new Dictionary<string, Force[]>(Force.Wins)
    {
        ["anticipation"] = [Force.Anticipation(SpinKind.Paid, firstReel: 0, secondReel: 1)],
        ["warning_win"] = [new(SpinKind.Paid, turn => !turn.StartsFeature && Howls(turn))],
        ["warning_house_game"] = [new(SpinKind.Paid, turn => turn.StartsFeature && Howls(turn))],
        ["house_game"] = [houseGame],
        ["extra_spins"] = [houseGame, Respin(scatterRow, 1)],
        ["brick_coins"] = [houseGame, .. Respin(middleScatter).Times(House.Coins)],
        ["full_board"] = [houseGame, .. new[] { 0, 1, 2, 0, 1, 0 }.Select(row => Respin(scatterRow, row))],
        ["jackpot_mini"] = Jackpot(0),
        ["jackpot_minor"] = Jackpot(1),
        ["jackpot_major"] = Jackpot(2),
        ["jackpot_grand"] = Jackpot(3),
    };

    /// <summary>Great wins need the stacks, which stand at the start of each strip.</summary>
    public static void MoveStops(Force? force, int[] stops, Chance chance)
    {
        for (int reel = 0; force?.Hint == Force.BigWin && reel < stops.Length; reel++)
        {
            // Each reel is drawn for by itself, so a stack can stand on some reels and not on
            // others.
            if (chance.Happens(stackChance))
                stops[reel] = 0;
        }
    }

    public static void LayScatters(Force? force, int[][] grid)
    {
        if (force?.Hint is middleScatter or middleJackpot)
            LayScatter(grid[middle.Col], middle.Row);
        else if (force?.Hint == scatterRow)
            Array.ForEach(grid, reel => LayScatter(reel, force.Amount));
    }

    public static double? PrizeOf(Force? force, Cell cell) =>
        force?.Hint == middleJackpot && cell == middle ? Prize.OfJackpot(force.Amount) : null;

    /// <summary>No reel shows two scatters.</summary>
    static void LayScatter(int[] reel, int row)
    {
        // The symbol in the row is read before the scatter overwrites it. With S for a scatter,
        // [S, 5, 7] and row 2 become [7, 5, S]; in the other order S would replace itself and
        // leave [S, 5, S].
        reel.AsSpan().Replace(Symbol.Scatter, reel[row]);
        reel[row] = Symbol.Scatter;
    }

    /// <summary>
    /// The test accepts any turn, because the hint itself brings the outcome about.
    /// </summary>
    static Force Respin(string hint, int amount = 0) => new(SpinKind.Bonus, _ => true, hint, amount);

    /// <summary>Builds up to brick, which keeps its prize whatever lands afterwards.</summary>
    static Force[] Jackpot(int level) =>
        [houseGame, .. Respin(middleJackpot, level).Times(House.Brick), Force.Jackpot(SpinKind.Award, level)];

    static bool Howls(Turn turn) => turn.Panel.ExtraInfo is Extra { TriggerSpecialFeature: true };
}
