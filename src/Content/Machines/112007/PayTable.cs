/*
 * Builds the pages of the pay table: symbol pays, two pages of rules and the paylines. The odds
 * are loaded once, when the class is first used, and the rule texts take their numbers from them,
 * so a change in the odds reaches the texts by itself. Only sentences without an inserted number
 * have to be kept true by hand.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.Driftbloom;

/// <summary>What the machine pays and how its bubbles work. The numbers are those of the server's odds.</summary>
static class PayTable
{
    /// <summary>
    /// Selects both the odds and the pay table, so it has to equal the id that Machine112007 passes
    /// to its base.
    /// </summary>
    const int Id = 112007;

    static readonly JsonNode odds = MachineFiles.Odds(Id);

    /// <summary>
    /// The first entry of the list of unlocking bets; the rules quote it as the bet from which the
    /// tree blooms.
    /// </summary>
    public static double TreeBet => odds.At<double>("unlockTotalBets/0");

    public static IEnumerable<Node> All =>
        Templates(new PayTables(Id, Sprites.Panel + "background-normal", Sprites.Feature + "board", Paint.Purple));

    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("BUBBLES", Bubbles()),
        table.Rules("BONUS", Bonus()),
        table.Paylines());

    /// <summary>
    /// Each card pairs a sprite with a title and a text. The threshold for the tree is read from
    /// the odds, while the row sunk per spin and the four cells are plain words.
    /// </summary>
    static Card[] Bubbles() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Wild), "WILD", "Stands for every symbol except BONUS. A line of wilds pays as the fairy."),
        Rule(Sprites.Symbols + "bubble-big", "BUBBLES",
            "Sink one row with each spin and turn the cells under them wild, except BONUS. Big ones cover four cells."),
        Rule(Sprites.Symbols + "burst", "BURSTS", "Any bubble may burst and turn the cells around it wild too. Then it drifts on."),
        Rule(Sprites.Panel + "bloom", "THE TREE",
            $"From a total bet of {Number(TreeBet)} it blooms now and then and sends several bubbles at once. "
            + "At lower bets more come one by one."),
        Rule(Sprites.Panel + "bubble", "YOUR BET", "Each bet keeps its own bubbles. They wait for you while you play another."),
    ];

    /// <summary>
    /// The list of picks is indexed by the number of BONUS symbols, so the slice from 3 leaves the
    /// wins for 3, 4 and 5; a list shorter than three would throw. Prizes splits one list by sign:
    /// a value of 5 counts as 5 free spins, a value of -2 becomes 2 picks, and a zero appears in
    /// neither.
    /// </summary>
    static Card[] Bonus() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Scatter), "BONUS",
            $"3, 4 or 5 anywhere win {OneOf(odds.At<double[]>("picks")[3..])} picks, "
            + $"and {odds.NumberAt("startGames")} free spins are guaranteed."),
        Rule(Sprites.Feature + "pick-pink", "THE PICK",
            $"Each bubble that you pick holds {OneOf(Prizes(sign: 1))} more free spins, or {OneOf(Prizes(sign: -1))} more picks."),
        Rule(Sprites.Symbols + "S3", "FREE SPINS",
            "Are played at the bet that won them, with many more bubbles of their own. BONUS can be won again."),
        Rule(Symbols.SpriteOf(Symbols.Fairy), "JACKPOTS",
            "The fairy may wear MINI, MINOR, MAJOR or GRAND. When a bubble turns her wild, you win that jackpot, at any bet."),
    ];

    /// <summary>In the odds a negative prize stands for more picks.</summary>
    static double[] Prizes(int sign) =>
        [.. odds.EntriesAt("pickPrizes").Select(prize => sign * prize.At<double>("value")).Where(value => value > 0)];
}
