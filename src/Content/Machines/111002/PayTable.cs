using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 111002;

    static readonly JsonNode odds = MachineFiles.Odds(Id);
    static readonly string Cavalier = Symbols.SpriteOf(Symbols.Cavalier);

    public static IEnumerable<Node> All => Templates(new PayTables(Id, Sprites.Panel + "roofs-normal", "panel"));

    /// <summary>The total bet that unlocks a jackpot from the minor up.</summary>
    public static string UnlockBet(int level) => odds.NumberAt($"unlockTotalBets/{level - 1}");

    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("WILD AND DUEL", DuelRules()),
        table.Rules("JACKPOTS", JackpotRules()),
        table.Rules("THE BATTLE", BattleRules()),
        table.Rules("WHAT A STRIKE PAYS", [.. Fighters.Enemies.Select(Ladder)]),
        table.Paylines());

    static Card[] DuelRules() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Wild), "WILD", "Lands on reels 2 to 5, and stands for every symbol that pays on a line."),
        Rule(Cavalier, "THE DUEL", "Plumepaw anywhere, together with VS symbols on reels 3 to 5, starts a duel: one fight for each VS symbol."),
        Rule(Symbols.SpriteOf(Symbols.FirstChallenger), "THE WHEEL",
            $"Each fight turns the wheel, for {FromTo(Prizes)} times your total bet or a jackpot. "
            + "The cardinal pays best, then king, noble and commander."),
        Rule(Sprites.Feature + "versus", "MORE FIGHTS", "+1 FIGHT adds a fight. JACKPOT + FIGHT pays the jackpot and adds one too."),
    ];

    static double[] Prizes => [.. Fighters.Enemies.SelectMany((_, kind) => odds.ValuesAt($"duel/prizes/{kind}"))];

    static Card[] JackpotRules() =>
    [
        Rule(Jackpots.PlateOf(0), "MINI", "Can be won on the wheel at every bet. All jackpots grow with your bet."),
        Rule(Jackpots.PlateOf(1), "MINOR", $"Needs a total bet of {UnlockBet(1)} or more."),
        Rule(Jackpots.PlateOf(2), "MAJOR", $"Needs a total bet of {UnlockBet(2)} or more."),
        Rule(Jackpots.PlateOf(3), "GRAND", $"Needs a total bet of {UnlockBet(3)} or more. The wheel never stops on a locked jackpot."),
    ];

    static Card[] BattleRules() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Seal), "FREE SPINS",
            "3 or more seals start free spins that last until victory or defeat. With 4 or 5 the queue begins with larger groups."),
        Rule(Symbols.SpriteOf(Symbols.FirstEnemy), "THE QUEUE", "Enemies who land together with Plumepaw join the group of their kind."),
        Rule(Cavalier, "STRIKES", "Then each Plumepaw on the reels strikes the whole group at the head of the queue, and wins its value."),
        Rule(Sprites.Feature + "cat-head-hurt", "THE END",
            $"An empty queue is victory. A queue of 16, or {odds.At<int>("battle/ambush")} or more enemies landing with Plumepaw, "
            + "defeat him before he strikes. You keep all wins."),
    ];

    static Card Ladder(string who, int kind)
    {
        double[] steps = odds.At<double[]>($"battle/ladders/{kind}");
        return Rule(Symbols.SpriteOf(Symbols.FirstEnemy + kind), $"{who.ToUpperInvariant()}S",
            $"A group of 1, 2 and so on up to {steps.Length} or more pays {OneOf(steps)} times your total bet.");
    }
}
