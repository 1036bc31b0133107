/*
 * Writes the pages of the pay table: symbol pays, three pages of rules and the paylines. The rule
 * texts take their counts, values and bets from the odds file, so these follow a change of the
 * odds. Reel numbers, row counts and the rest of the wording are fixed text and must be checked by
 * hand when the machine's rules change.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.Pearldeep;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 112002;

    /// <summary>
    /// Read once for the class and shared by the rule pages. Values are found by paths such as
    /// freeSpins/won, so a key renamed in the file must be renamed here too.
    /// </summary>
    static readonly JsonNode odds = MachineFiles.Odds(Id);
    static readonly string Pearl = Symbols.SpriteOf(Symbols.Pearl);
    static readonly string Scatter = Symbols.SpriteOf(Symbols.Scatter);

    public static IEnumerable<Node> All =>
        Templates(new PayTables(Id, Sprites.Panel + "background-free", Sprites.Feature + "board", Paint.Pink));

    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("FREE SPINS", FreeSpins()),
        table.Rules("RESPINS", Respins()),
        table.Rules("JACKPOTS", JackpotRules()),
        table.Paylines());

    /// <summary>
    /// The first win and the extra one have separate keys: won is what starts the feature, added is
    /// what a win during it brings.
    /// </summary>
    static Card[] FreeSpins() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Wild), "WILD",
            "Lands on reels 2 to 5. Stands for every symbol except scatters and pearls."),
        Rule(Scatter, "FREE SPINS",
            $"Scatters on reels 1, 3 and 5 together win {odds.NumberAt("freeSpins/won")} free spins, played at the bet that won them."),
        Rule(Scatter, "EXTRA FREE SPINS",
            $"During free spins, {odds.NumberAt("freeSpins/scatters")} scatters add {odds.NumberAt("freeSpins/added")} more."),
        Rule(Symbols.SpriteOf(Symbols.Wild), "STACKED WILDS",
            "The reels of free spins have many more wilds. Pearls start respins there too."),
    ];

    /// <summary>
    /// The count of respins stands in two texts and comes from the same key, so they agree. The
    /// picture count-3 is fixed and does not follow that key.
    /// </summary>
    static Card[] Respins() =>
    [
        Rule(Pearl, "RESPINS",
            $"{odds.NumberAt("respins/pearls")} or more pearls anywhere win {odds.NumberAt("respins/count")} respins "
            + "on reels of 3 to 7 rows."),
        Rule(Sprites.Panel + "count-3", "PEARLS STAY",
            $"Each new pearl stays too, and sets the respins back to {odds.NumberAt("respins/count")}. Other symbols pay nothing."),
        Rule(Pearl, "EVERY PEARL PAYS",
            $"When no respin or cell is left, each pearl pays what it shows: {FromTo(odds.ValuesAt("pearlValues"))} times your total bet."),
        Rule(Sprites.Panel + "title-grand", "FILL A REEL",
            "A reel full of pearls wins its jackpot on top of them. Jackpots grow with your bet; grey ones are locked."),
    ];

    /// <summary>
    /// The index of a name serves twice: level 0, Mini, belongs to reel 2 and reads
    /// unlockTotalBets/0, and level 3, Grand, belongs to reel 5. A new order of the names would
    /// therefore change which reel and bet each card states.
    /// </summary>
    static Card[] JackpotRules() =>
    [
        .. Jackpots.Names.Select((name, level) => Rule(
            $"{Sprites.Panel}title-{name.ToLowerInvariant()}",
            $"{name.ToUpperInvariant()} JACKPOT",
            $"In respins, fill reel {level + 2} with pearls at a total bet of {odds.NumberAt($"unlockTotalBets/{level}")} or more.")),
    ];
}
