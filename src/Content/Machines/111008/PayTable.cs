using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 111008;

    /// <summary>The odds count pays in fiftieths of the total bet.</summary>
    const float TotalBet = 50;

    static readonly JsonNode odds = MachineFiles.Odds(Id);

    public static IEnumerable<Node> All => Templates(new PayTables(Id, Sprites.Panel + "background-normal", "panel"));

    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf, TotalBet),
        table.Rules("WILDS AND FREE SPINS", FreeSpinRules()),
        table.Paylines());

    static Card[] FreeSpinRules() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Wild), "WILD", "Lands on reels 2 to 5, and stands for every symbol that pays on a line."),
        Rule(Symbols.SpriteOf(Symbols.Bulb), "FREE SPINS", $"3, 4 or 5 bulbs win {OneOf(odds.At<double[]>("freeSpins"))} free spins."),
        Rule(Symbols.SpriteOf(Symbols.Wild), "LOCKED WILDS", "2 to 4 wilds lock on reels 2 to 5 and stay until the free spins end."),
    ];
}
