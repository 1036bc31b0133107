/*
 * Builds the pages of the pay table: the symbol pays, three pages of rules and the paylines, in
 * that order. Each rule page is an array of cards with a sprite, a heading and a text. Most
 * numbers in the texts are read from the machine's odds, so they follow when the odds change; the
 * wording around them, such as the names of the animals, is fixed and has to be kept in step by
 * hand.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.Hornwind.Sprites;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>What the machine pays, and how wheel, free spins and album go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 112005;

    /// <summary>
    /// Read once, when the class is first used, and shared by the methods that fill in numbers.
    /// </summary>
    static readonly JsonNode odds = MachineFiles.Odds(Id);

    public static IEnumerable<Node> All => Templates(new PayTables(Id, OnPanel + "background-normal", Feature + "board"));

    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("WHEEL BONUS", Wheel()),
        table.Rules("FREE SPINS", FreeSpins()),
        table.Rules("SAFARI ALBUM", AlbumRules()),
        table.Paylines());

    /// <summary>
    /// The index in "spinsWon" is the number of scatters. The range [3..] skips 0, 1 and 2, so the
    /// text lists the entries for 3, 4 and 5. "spinsAdded" is read in the same way for the drums.
    /// </summary>
    static Card[] Wheel() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Wild), "WILD", "Stands for every symbol except the scatter and the drum."),
        Rule(Symbols.SpriteOf(Symbols.Scatter), "SCATTERS",
            $"3, 4 or 5 win the wheel and {OneOf(Numbers("spinsWon")[3..])} free spins after it."),
        Rule(OnPanel + "wheel-spin", "THE WHEEL", "Pays coins or gold rhinos, more with each turn. FREE SPINS or the fifth turn ends it."),
        Rule(OnPanel + "wheel-disc", "JACKPOTS", "MAJOR and GRAND are on the wheel. They can be won at every bet and grow with it."),
    ];

    /// <summary>
    /// The entries of "rhinosPerLevel" are joined in order, so 2 and 3 would read "2, then 3". The
    /// sentence names four animals and so expects four entries, in the order in which they turn.
    /// </summary>
    static Card[] FreeSpins() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Gold), "GOLD RHINOS", "Are collected on the wheel and in free spins, where they also pay as rhinos."),
        Rule(Symbols.SpriteOf(Symbols.Rhino), "THE HERD GROWS",
            $"{string.Join(", then ", Numbers("rhinosPerLevel"))} gold rhinos turn zebras, leopards, elephants and lions into rhinos."),
        Rule(OnReels + "Slot_112005_WDwaller_X3", "MULTIPLIERS",
            $"Each wild multiplies its lines by up to {odds.NumberAt("wheelMultiplier")}. Wilds on one line multiply each other."),
        Rule(Symbols.SpriteOf(Symbols.Drum), "EXTRA SPINS", $"3, 4 or 5 drums add {OneOf(Numbers("spinsAdded")[3..])} free spins."),
    ];

    /// <summary>
    /// The bonus card quotes the highest of its possible multipliers, not the whole list.
    /// </summary>
    static Card[] AlbumRules() =>
    [
        Rule(BadgeToken, "BADGES", $"Land at every bet. The album opens from a bet of {odds.NumberAt("unlockTotalBets/0")}."),
        Rule(Feature + "card-coins", "CARDS", "Cost more badges from page to page. Prizes follow the average bet of your badges."),
        Rule(Feature + "card-double", "2X", "The next card of the page is free and pays double."),
        Rule(Feature + "card-bonus", "FREE SPINS",
            $"The card wins {odds.NumberAt("album/bonusSpins")}, and decides how far their wilds multiply: "
            + $"up to {Number(odds.ValuesAt("album/bonusMultipliers").Max())}."),
        Rule(Head(0), "A FULL PAGE",
            $"Wins {OneOf(SuperSpins())} super spins in which its animal and those before it are rhinos, and opens the next page."),
    ];

    /// <summary>
    /// Reads one page for each animal, so the odds need as many pages as there are animals.
    /// Distinct drops repeats and keeps the order: 5, 5 and 8 would become 5 and 8.
    /// </summary>
    static double[] SuperSpins() => [.. Animals.Select((_, page) => odds.At<double>($"album/pages/{page}/spins")).Distinct()];

    static double[] Numbers(string key) => odds.At<double[]>(key);
}
