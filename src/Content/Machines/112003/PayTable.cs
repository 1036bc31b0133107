/*
 * Builds the pages of the pay table and fills numbers from the machine's odds into their texts.
 * All passes the table's look to Templates, which sets the order of the pages: symbol pays, three
 * pages of rules, paylines. Each page of rules comes from a method that returns its cards. Only
 * the interpolated numbers follow the odds; the rest of the wording has to be kept true by hand.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.Jadelight.Symbols;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 112003;

    /// <summary>
    /// Loaded once, by the static initializer. If loading throws, whoever first touches the class's
    /// static members gets a TypeInitializationException.
    /// </summary>
    static readonly JsonNode odds = MachineFiles.Odds(Id);

    /// <summary>
    /// This and AddedSpins are strings, ready to stand in a sentence, and look up their path on
    /// each access.
    /// </summary>
    public static string IngotsForMore => odds.NumberAt("freeSpins/ingotsForMore");
    public static string AddedSpins => odds.NumberAt("freeSpins/added");

    public static IEnumerable<Node> All =>
        Templates(new PayTables(Id, Sprites.Panel + "background-free", Sprites.Panel + "board-red", Paint.Green));

    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(SpriteOf),
        table.Rules("WILDS AND JACKPOTS", JackpotRules()),
        table.Rules("COINS AND FREE SPINS", FreeSpins()),
        table.Rules("RESPINS", Respins()),
        table.Paylines());

    /// <summary>
    /// The paths into the odds are plain strings that the compiler can't check, so renaming an
    /// entry there means renaming it here.
    /// </summary>
    static Card[] FreeSpins() =>
    [
        Rule(SpriteOf(Bronze), "BRONZE COINS",
            $"Each lands with {FromTo(odds.ValuesAt("coinValues"))} times your total bet. They pay only in respins."),
        Rule(Sprites.Feature + "coin", "YOUR CHOICE",
            $"{odds.NumberAt("coinsForChoice")} or more coins anywhere let you choose free spins or respins, "
            + "played at the bet that won them."),
        Rule(SpriteOf(GoldTeaser), $"{odds.NumberAt("freeSpins/won")} FREE SPINS",
            "Lines pay as usual, and every gold ingot pays the sum of your coins at once."),
        Rule(Sprites.Feature + "ingot", "EXTRA SPINS", $"{IngotsForMore} or more ingots in one spin add {AddedSpins} free spins."),
        Rule(SpriteOf(Pagoda), "PAGODA", "Pays the grand jackpot."),
    ];

    /// <summary>
    /// By these rules, bronze coins worth 2 and 3 make a gold worth 5, and a jade that lands later
    /// is worth 2 + 3 + 5 = 10.
    /// </summary>
    static Card[] Respins() =>
    [
        Rule(SpriteOf(Bronze), $"{odds.NumberAt("respins/count")} RESPINS",
            "Your coins stay, and so does what lands. When no respin or no cell is left, all of them pay."),
        Rule(SpriteOf(GoldTeaser), "GOLD", "Is worth the sum of your bronze coins."),
        Rule(SpriteOf(JadeTeaser), "JADE", "Is worth the sum of all bronze, gold and earlier jade on the board."),
        Rule(SpriteOf(Drum), "+1 SPIN", "The drum adds a respin and leaves its cell. Gold and jade may bring one too."),
        Rule(SpriteOf(Pagoda), "PAGODA", "Pays the grand jackpot at the end. Only one can land."),
    ];

    /// <summary>
    /// No number here comes from the odds. The twelve cards, for one, must agree with
    /// PickGame.Cards.
    /// </summary>
    static Card[] JackpotRules() =>
    [
        Rule(SpriteOf(Wild), "WILD", "Lands on reels 2 to 5. Stands for every symbol that pays on a line."),
        Rule(Sprites.Panel + "pot", "THE POT",
            "All wilds fly into the pot. In paid spins each has the same chance to open it, however full it is."),
        Rule(Sprites.Feature + "card-back", "MATCH THREE",
            "The open pot deals twelve cards. Turn them until three are alike. Which ones you turn doesn't change your chances."),
        Rule(Sprites.Feature + "card-grand", "FOUR JACKPOTS",
            "Three alike win their jackpot: mini, minor, major or grand. Every bet can win them all, and they grow with it."),
    ];
}
