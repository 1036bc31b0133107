/*
 * Writes the pages of the pay table: symbol pays, rules for free spins, respins and double power,
 * and the paylines. Numbers come from the machine's odds through slash-separated paths and are set
 * into the sentences, so those texts change with the odds. The shared PayTables object turns the
 * cards into nodes, and Machine112001 fetches them through All. Dialogs and Respins also read the
 * double power bet here.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.Coinscale;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 112001;

    /// <summary>
    /// Loaded once, when the class is first used, and kept. A failure to load would therefore
    /// surface in whichever class asks first, which may be Dialogs or Respins.
    /// </summary>
    static readonly JsonNode odds = MachineFiles.Odds(Id);
    /// <summary>
    /// The next three are sprite names, not symbol ids: SpriteOf translates the constants of the
    /// same names in Symbols.
    /// </summary>
    static readonly string Wild = Symbols.SpriteOf(Symbols.Wild);
    static readonly string Scatter = Symbols.SpriteOf(Symbols.Scatter);
    static readonly string Coin = Symbols.SpriteOf(Symbols.Coin);

    public static string DoublePowerBet => odds.NumberAt("doublePowerBet");

    public static IEnumerable<Node> All => Templates(new PayTables(Id, Sprites.Panel + "background-free", Sprites.Panel + "board-purple"));

    /// <summary>
    /// The order of the arguments is the order in which the pages are handed over.
    /// </summary>
    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("FREE SPINS", FreeSpins()),
        table.Rules("RESPINS", RespinRules()),
        table.Rules("DOUBLE POWER", DoublePower()),
        table.Paylines());

    /// <summary>
    /// Only the counts are read from the odds. The reels named in the sentences, 2 to 5 for wilds
    /// and 1, 3 and 5 for scatters, are plain text and have to be edited by hand if the game
    /// changes.
    /// </summary>
    static Card[] FreeSpins() =>
    [
        Rule(Wild, "WILD", "Lands on reels 2 to 5. Stands for every symbol except scatters and coins."),
        Rule(Scatter, "FREE SPINS",
            $"Scatters on reels 1, 3 and 5 together win {odds.NumberAt("freeSpins/won")} free spins, played at the bet that won them."),
        Rule(Scatter, "EXTRA SPINS",
            $"During free spins, {odds.NumberAt("freeSpins/scatters")} scatters add {odds.NumberAt("freeSpins/added")} more."),
        Rule(Wild, "STACKED WILDS", "The reels of free spins have many more wilds. Coins start respins there too."),
    ];

    /// <summary>
    /// coinValues and respins/picks are lists, so they are read with ValuesAt and joined by OneOf,
    /// while the single numbers go through NumberAt.
    /// </summary>
    static Card[] RespinRules() =>
    [
        Rule(Coin, "RESPINS",
            $"{odds.NumberAt("respins/coins")} or more coins anywhere win {odds.NumberAt("respins/count")} respins. "
            + "They stay, and so does each new coin."),
        Rule(Sprites.Symbols + "coin-held", "EVERY COIN PAYS",
            $"When no respin or cell is left, each coin pays its jackpot or what it shows: {OneOf(odds.ValuesAt("coinValues"))} times your total bet."),
        Rule(Sprites.Feature + "envelope", "EXTRA RESPINS",
            $"Once a game, the last respin may bring a pick that adds {OneOf(odds.ValuesAt("respins/picks"))} respins, drawn at random."),
        Rule(Sprites.Feature + "red-head", "THE DRAGONS", "In any spin the dragons may wake. They bring all the coins that respins need."),
    ];

    /// <summary>
    /// The 15 coins of a full panel are written out; they are the five reels of three rows in
    /// Reels.Window, and the text does not follow if that changes.
    /// </summary>
    static Card[] DoublePower() =>
    [
        Rule(Sprites.Panel + "power-on", "DOUBLE POWER",
            $"From a total bet of {DoublePowerBet}, the coins that start respins are copied to a second panel. Both respin and pay."),
        Rule(Sprites.Panel + "power-off", "ONE PANEL",
            "At lower bets only one panel plays, but respins come more often and bring more coins."),
        Rule(Sprites.Feature + "times-two", "FULL PANEL", "All 15 coins of a full panel pay twice, jackpots too."),
        Rule(Sprites.Symbols + "Slot_112001_BNgems_grand", "FIVE JACKPOTS",
            "Mini, Minor, Maxi, Major and Grand are won by coins in respins, at any bet. They grow with your bet."),
    ];
}
