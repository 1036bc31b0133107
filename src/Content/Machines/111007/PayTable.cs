/*
 * Puts together the pay table's pages: symbol pays, three pages of rules and the paylines. Most
 * numbers in the texts are read from the machine's odds as the cards are built, so they follow the
 * odds file. Other facts are plain words, and those must be changed by hand together with the
 * classes that they describe.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    /// <summary>
    /// Picks the odds file as well as the tables, so both speak of the same machine.
    /// </summary>
    const int Id = 111007;

    /// <summary>
    /// Read once, when the class is first used, and shared by the three methods that make cards. A
    /// failure here makes the whole class unusable, not just one page.
    /// </summary>
    static readonly JsonNode odds = MachineFiles.Odds(Id);

    public static IEnumerable<Node> All => Templates(new PayTables(Id, Sprites.Panel + "garden-normal"));

    /// <summary>
    /// The order of the arguments is the order in which the pages are handed over, with each group
    /// of cards under its own heading.
    /// </summary>
    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("FREE SPINS", FreeSpins()),
        table.Rules("THE WAY TO THE BALL", Way()),
        table.Rules("ROYAL BALL", Picks()),
        table.Paylines());

    /// <summary>
    /// The clock has three ids, and each has its own card: the plain one starts the free spins, the
    /// gold one stays as a wild, and the silver one adds spins.
    /// </summary>
    static Card[] FreeSpins() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Wild), "WILD", "Stands for every symbol except clocks and slippers."),
        Rule(Symbols.SpriteOf(Symbols.Clock), "FREE SPINS",
            $"{odds.NumberAt("freeSpins/clocks")} or more clocks on neighbouring reels from the left "
            + $"win {odds.NumberAt("freeSpins/won")} free spins."),
        Rule(Symbols.SpriteOf(Symbols.GoldClock), "GOLD CLOCKS",
            "The winning clocks turn to gold and stay as wilds to the last free spin. A reel full of them stands still."),
        Rule(Symbols.SpriteOf(Symbols.SilverClock), "EXTRA SPINS",
            $"{odds.NumberAt("freeSpins/clocksForMore")} or more clocks anywhere in a free spin "
            + $"add {odds.NumberAt("freeSpins/added")} spins and turn to gold."),
    ];

    /// <summary>
    /// "Every fifth" and "after the fourth" are fixed words that match Map.PalaceEvery and its
    /// twenty positions; changing the map does not change them.
    /// </summary>
    static Card[] Way() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Slipper), "SLIPPERS",
            $"{odds.NumberAt("map/slippers")} slippers fill the meter and move the coach one place on the map. None land in free spins."),
        Rule(Sprites.Feature + "map-heart", "HEARTS",
            $"A heart pays {FromTo(odds.ValuesAt("map/coins"))} times the average of the bets that filled the meter."),
        Rule(Sprites.Feature + "palace-grand", "PALACES",
            "Every fifth place opens the royal ball, at the average bet since the last palace. After the fourth the map begins anew."),
    ];

    /// <summary>
    /// "SIX ROWS" matches the six entries of PickBoard.Gifts, and the four jackpots named match
    /// Reels.JackpotNames. Neither is taken from there, so keep them in step by hand.
    /// </summary>
    static Card[] Picks() =>
    [
        Rule(Sprites.Feature + "pick-exit", "SIX ROWS",
            $"Pick one gift in each row. Coins are {FromTo(odds.ValuesAt("picks/chips"))} times the average bet. "
            + "The clock ends the game."),
        Rule(Sprites.Feature + "pick-mult", "MULTIPLIERS", "They add up, and multiply all coins at the end. Jackpots are not multiplied."),
        Rule(Sprites.Feature + "pick-win-row", "WIN THE ROW", "Wins every gift of its row except the clock."),
        Rule(Sprites.Feature + "pick-small-wheel", "JACKPOT WHEEL",
            "Wins the mini, minor, major or grand jackpot, once in a game and at any bet. Then the picks go on."),
    ];
}
