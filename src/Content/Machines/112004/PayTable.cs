/*
 * Builds the pay table: what the symbols pay, two pages of rules and the paylines. FreeSpins and
 * HousePrizes write the rules and take their figures from the odds, which are loaded once and
 * shared. The words around the figures are fixed, such as which house can hide which jackpot, so
 * they must be changed by hand when the game changes.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.ThreeRoofs;

/// <summary>What the machine pays and how the house game goes. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 112004;

    /// <summary>
    /// Loaded when the class is first used, so a failure to load comes up there as a
    /// TypeInitializationException.
    /// </summary>
    static readonly JsonNode odds = MachineFiles.Odds(Id);
    static readonly string Scatter = Symbols.SpriteOf(Symbols.Scatter);

    public static IEnumerable<Node> All => Templates(new PayTables(Id, Sprites.Panel + "background-normal", Sprites.Feature + "board"));

    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("FREE SPINS", FreeSpins()),
        table.Rules("THE HOUSES", HousePrizes()),
        table.Paylines());

    static Card[] FreeSpins()
    {
        // This table and "spinsWon" are indexed by the number of scatters, so [4..] starts at four
        // of them and [3..] at three. A table shorter than the start of its range throws.
        double[] added = odds.At<double[]>("spinsAdded");
        return
        [
            Rule(Symbols.SpriteOf(Symbols.Wild), "WILD",
                "Lands on reels 2 to 5 and stands for every symbol except the scatter."),
            Rule(Scatter, "FREE SPINS",
                $"3, 4 or 5 scatters win {OneOf(odds.At<double[]>("spinsWon")[3..])} free spins, played at the bet that won them."),
            Rule(Sprites.Feature + "lock-1", "BUILDING",
                "Each of these scatters, and each one in a free spin, builds on its cell: first straw, then wood, then brick."),
            Rule(Scatter, "EXTRA SPINS",
                $"During free spins, 4 or 5 scatters add {OneOf(added[4..])} more."),
            Rule(Symbols.SpriteOf(Symbols.Wolf), "THE WOLF",
                "When he howls, free spins or a big win are coming. After the last free spin he blows all houses away."),
        ];
    }

    /// <summary>
    /// The tables count from 0 and the houses from 1: "housePrizes/0" belongs to house-1.
    /// </summary>
    static Card[] HousePrizes() =>
    [
        Rule(Sprites.Feature + "house-1", "STRAW", $"Hides {Range("housePrizes/0")}."),
        Rule(Sprites.Feature + "house-2", "WOOD", $"Hides {Range("housePrizes/1")}, or the MINI or MINOR jackpot."),
        Rule(Sprites.Feature + "house-3", "BRICK", $"Hides {Range("housePrizes/2")}, or any of the four jackpots."),
        Rule(Sprites.Feature + "prize", "SCATTER ON BRICK", $"Pays {Range("brickCoins")} at once."),
        Rule(Sprites.Feature + "Slot_112004_jinbi_grand", "JACKPOTS",
            "Can be won at every bet and grow with it. They pay what they showed when the free spins were won."),
    ];

    /// <summary>
    /// Takes a path into the odds and boils the values there down to their span, as multiples of
    /// the total bet.
    /// </summary>
    static string Range(string table) => $"{FromTo(odds.ValuesAt(table))} times your total bet";
}
