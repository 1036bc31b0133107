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
        table.Rules("ROBOT RESPINS", RobotRules()),
        table.Rules("WHAT THE SMALL MACHINES PAY", [.. Enumerable.Range(0, 4).Select(Prize)]),
        table.Paylines());

    static Card[] RobotRules() =>
    [
        Rule(Symbols.SpriteOf(Symbols.FirstRobot), "RESPINS",
            $"{odds.At<int>("robots/trigger")} or more robots lock and start {odds.At<int>("robots/respins")} respins. "
            + "Each new robot locks and sets the count back."),
        Rule(Symbols.SpriteOf(Symbols.FirstRobot + 1), "SMALL MACHINES",
            "Then each robot spins once and multiplies its win by 2, 3 or 5. "
            + $"Mixed symbols pay {Number(odds.At<double>("robots/prizes/4/value/pay"))} times your total bet."),
        Rule(Symbols.SpriteOf(Respins.Star), "JACKPOTS", "Three stars pay the robot's own jackpot: 2X, 3X or 5X."),
        Rule(Symbols.SpriteOf(Symbols.FirstRobot + 2), "GRAND", "Robots in all 15 cells win the grand jackpot as well."),
    ];

    static Card Prize(int index) => Rule(Symbols.SpriteOf(Respins.Star + 1 + index), "THREE OF THESE",
        $"{Number(odds.At<double>($"robots/prizes/{index}/value/pay"))} times your total bet, times the robot's multiplier.");

    static Card[] FreeSpinRules() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Wild), "WILD", "Lands on reels 2 to 5, and stands for every symbol that pays on a line."),
        Rule(Symbols.SpriteOf(Symbols.Bulb), "FREE SPINS", $"3, 4 or 5 bulbs win {OneOf(odds.At<double[]>("freeSpins"))} free spins."),
        Rule(Symbols.SpriteOf(Symbols.Wild), "LOCKED WILDS", "2 to 4 wilds lock on reels 2 to 5 and stay until the free spins end."),
    ];
}
