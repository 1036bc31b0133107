using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 111001;

    const int FewestRapidHits = 5;
    const int FirstStar = 2001;
    const string Wild = Sprites.Symbols + "S1";
    const string Gem = Sprites.Symbols + "S2";
    const string RapidHit = Sprites.Symbols + "Slot_111001_JPrapidHit";

    static readonly JsonNode odds = MachineFiles.Odds(Id);

    /// <summary>From the lowest jackpot to the highest, for rapid hits and stars alike.</summary>
    static readonly double[] jackpotBets = odds.At<double[]>("unlockTotalBets");

    static readonly (string Jackpot, string Wilds)[] stars =
        [("MINI", "plain wilds"), ("MINOR", "2x wilds"), ("MAJOR", "3x wilds"), ("MAXI", "5x wilds"), ("GRAND", "2x, 3x and 5x wilds")];

    public static IEnumerable<Node> All => Templates(new PayTables(Id, Sprites.Panel + "avenue-normal", Sprites.Panel + "cabinet-blue"));

    public static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbol),
        table.Rules("FREE SPINS", FreeSpins()),
        table.Rules("RAPID HIT", RapidHits()),
        table.Rules("SUPER BONUS", SuperBonus()),
        table.Paylines());

    static string Symbol(int id) => $"{Sprites.Symbols}S{id}";

    static Card[] FreeSpins() =>
    [
        Rule(Wild, "WILD",
            "Stands for every symbol except gems, rapid hits and stars."),
        Rule(Gem, "FREE SPINS",
            $"3, 4 or 5 gems anywhere win {OneOf(odds.At<double[]>("freeSpins/won"))} free spins, played at the bet that won them."),
        Rule(Gem, "MORE FREE SPINS",
            $"During free spins, 3, 4 or 5 gems add {OneOf(odds.At<double[]>("freeSpins/added"))} more."),
        Rule(Sprites.Panel + "gem-on", "SUPER FREE SPINS",
            "Every tenth round of free spins has no fruit on its reels, and is played at the average of the ten bets that won them."),
    ];

    static Card[] RapidHits() =>
    [
        Rule(RapidHit, "RAPID HIT JACKPOTS",
            "5 or more anywhere win a jackpot. Higher jackpots need a higher bet, and all grow with your bet."),
        .. jackpotBets.Select((bet, i) => Rule(RapidHit, $"{FewestRapidHits + i} RAPID HITS",
            $"Win their jackpot at a total bet of {Number(bet)} or more.")),
    ];

    static Card[] SuperBonus() =>
    [
        Rule(Sprites.Feature + "slot-gold", "STARS",
            "Each star that lands wins a spin on its own small machine. Three wilds in a row win its jackpot."),
        .. stars.Select((star, i) => Rule(Symbol(FirstStar + i), $"{star.Jackpot} STAR",
            $"Plays with {star.Wilds}. The jackpot needs a total bet of {Number(jackpotBets[i])} or more.")),
    ];
}
