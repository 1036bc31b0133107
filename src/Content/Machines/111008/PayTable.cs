/*
 * Loads the machine's odds and builds the pages that explain its pays and features. Templates
 * hands the cards of the three rule methods to the shared PayTables, between the symbol pays and
 * the paylines. Numbers put in from Odds or MiniSlots follow the odds file, but those written out
 * in the sentences, such as reels 2 to 5, 15 cells or 2X, 3X and 5X, have to be changed by hand.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 111008;

    /// <summary>
    /// Read once, when the class initialises. The static fields of MiniSlots read it in their own
    /// initialisers, so this one must not come to depend on MiniSlots, or one class would see the
    /// other's fields unset.
    /// </summary>
    public static readonly JsonNode Odds = MachineFiles.Odds(Id);

    public static IEnumerable<Node> All => Templates(new PayTables(Id, Sprites.Panel + "background-normal", Sprites.Board));

    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("WILDS AND FREE SPINS", FreeSpinRules()),
        table.Rules("ROBOT RESPINS", RobotRules()),
        table.Rules("MINI SLOT PAYS", MiniSlotRules()) with { Note = $"Any other line pays x{MiniSlots.MixedPay}: every mini slot wins." },
        table.Paylines());

    static Card[] FreeSpinRules() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Wild), "WILD", "Lands on reels 2 to 5, and stands for every symbol but bulbs and robots."),
        Rule(Symbols.SpriteOf(Symbols.Bulb), "FREE SPINS",
            $"3, 4 or 5 bulbs anywhere win {OneOf(Odds.At<double[]>("freeSpins"))} free spins, at the bet that won them."),
        Rule(Symbols.SpriteOf(Symbols.Wild), "LOCKED WILDS",
            $"{OneOf(Odds.ValuesAt("lockedWilds"))} wilds lock on reels 2 to 5 until the free spins end."),
        Rule(Symbols.SpriteOf(Symbols.FirstRobot), "ROBOTS IN FREE SPINS", "Robots can start their respins here too. No bulbs land."),
    ];

    static Card[] RobotRules()
    {
        // Used by two cards, the start of the respins and their reset, so both tell the same
        // number.
        int respins = Odds.At<int>("robots/respins");
        return
        [
            Rule(Symbols.SpriteOf(Symbols.FirstRobot), "RESPINS",
                $"{Odds.At<int>("robots/trigger")} or more robots anywhere lock and start {respins} respins."),
            Rule(Sprites.Feature + "bolt", "NEW ROBOTS", $"Each new robot locks too, and sets the respins back to {respins}."),
            Rule(Symbols.SpriteOf(Symbols.FirstRobot + 1), "MINI SLOTS",
                "When the respins are over, each robot opens as a 2X, 3X or 5X mini slot and spins once."),
            Rule(Symbols.SpriteOf(Symbols.FirstRobot + 2), "GRAND JACKPOT", "Robots in all 15 cells win the grand jackpot as well."),
        ];
    }

    /// <summary>
    /// The last cards come from MiniSlots.Pays, one for each entry and in its order, so a pay added
    /// to the odds gets its card without a change here.
    /// </summary>
    static Card[] MiniSlotRules() =>
    [
        Rule(Symbols.SpriteOf(MiniSlots.Star), "THREE STARS", "win the jackpot of the robot's kind: 2X, 3X or 5X."),
        Rule(Symbols.SpriteOf(MiniSlots.FirstWild + 1), "EACH WILD",
            $"multiplies by {OneOf(Odds.At<double[]>("miniSlots/multipliers"))}, and stands for any symbol but the star."),
        .. MiniSlots.Pays.Select(pay => Rule(Symbols.SpriteOf(pay.Key), "THREE OF THESE", $"pay {pay.Value} times your total bet.")),
    ];
}
