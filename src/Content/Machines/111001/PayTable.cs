/*
 * Builds the pages of the pay table. Spins, bets and jackpots are read from the odds file, while
 * the wording of the rules is written by hand here. All creates the table and Templates fills it;
 * both jackpot pages run over jackpotBets and make one card for each bet.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 111001;


    /// <summary>
    /// Has to stay above jackpotBets: static fields are initialised in the order they are written,
    /// and the bets are read from this one.
    /// </summary>
    static readonly JsonNode odds = MachineFiles.Odds(Id);
    static readonly string Gem = Symbols.SpriteOf(Symbols.Gem);

    /// <summary>From the lowest jackpot to the highest, for rapid hits and stars alike.</summary>
    static readonly double[] jackpotBets = odds.At<double[]>("unlockTotalBets");

    /// <summary>
    /// In the order of JackpotStars.Names and jackpotBets, since StarJackpot uses one index for
    /// them. With fewer entries than bets the lookup would run out of range.
    /// </summary>
    static readonly string[] starWilds = ["Plain", "2x", "3x", "5x", "2x, 3x, 5x"];

    public static IEnumerable<Node> All => Templates(new PayTables(Id, Sprites.Panel + "avenue-normal", Sprites.Panel + "cabinet-blue"));

    public static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("FREE SPINS", FreeSpins()),
        new Page("RAPID HIT", $"{RapidHits.FewestHits} or more rapid hits anywhere win a jackpot, times your total bet.",
            Columns: jackpotBets.Length, [.. jackpotBets.Select(RapidHitJackpot)]),
        new Page("SUPER BONUS", "Each star that lands wins a spin on its small machine. Three wilds win its jackpot, times your bet.",
            Columns: jackpotBets.Length, [.. jackpotBets.Select(StarJackpot)]),
        table.Paylines());

    static Card[] FreeSpins() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Wild), "WILD",
            "Stands for every symbol except gems, rapid hits and stars."),
        Rule(Gem, "FREE SPINS",
            $"3, 4 or 5 gems anywhere win {OneOf(odds.At<double[]>("freeSpins/won"))} free spins, played at the bet that won them."),
        Rule(Gem, "EXTRA FREE SPINS",
            $"During free spins, 3, 4 or 5 gems add {OneOf(odds.At<double[]>("freeSpins/added"))} more."),
        Rule(Sprites.Panel + "gem-on", "SUPER FREE SPINS",
            "In every tenth round of free spins no fruit lands. It is played at the average of the ten bets that won them."),
    ];

    // The odds list the jackpots of rapid hits and stars in turn.
    static Card RapidHitJackpot(double bet, int rank) =>
        Prize($"{Sprites.Panel}hits-{RapidHits.FewestHits + rank}", LeastJackpot(odds, 2 * rank), $"From a bet\nof {Number(bet)}");

    /// <summary>
    /// Stars take the odd entries: MINI, kind 0, reads entry 1 and GRAND, kind 4, entry 9, between
    /// the even ones of the rapid hits.
    /// </summary>
    static Card StarJackpot(double bet, int kind) => Prize($"{Sprites.Panel}star-won-{kind + 1}", LeastJackpot(odds, 2 * kind + 1),
        $"{starWilds[kind]} wilds\n{JackpotStars.Names[kind]} from a\nbet of {Number(bet)}");
}
