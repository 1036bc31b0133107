/*
 * Builds the pay table and its rule pages, and gives Banner and Dialogs the two numbers that they
 * quote. The odds are loaded once into a static field, and texts are filled from them by path, so
 * a changed path breaks the text that reads it. Other numbers stand in the sentences themselves
 * and have to be kept right by hand.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    /// <summary>
    /// Machine111003 gives the same number to its base class, so the two must change together.
    /// </summary>
    const int Id = 111003;

    /// <summary>
    /// If loading fails here, the whole class is unusable, and with it the banner and the bonus
    /// notice that read from it.
    /// </summary>
    static readonly JsonNode odds = MachineFiles.Odds(Id);
    static readonly string Sun = Symbols.SpriteOf(Symbols.Sun);
    static readonly string Chili = Symbols.SpriteOf(Symbols.Chili);

    /// <summary>The total bet from which suns are collected.</summary>
    public static string SunBet => odds.NumberAt("unlockTotalBets/0");

    public static int Respins => odds.At<int>("respins/count");

    public static IEnumerable<Node> All => Templates(new PayTables(Id, Sprites.Panel + "town-normal", Sprites.Feature + "pepper-board"));

    /// <summary>
    /// The order matters: the coins rule in the chili bonus sends the player to the next page,
    /// which has to be the one about the pots.
    /// </summary>
    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("FREE SPINS", FreeSpins()),
        table.Rules("CHILI BONUS", Bonus()),
        table.Rules("IN THE POTS", InThePots()),
        table.Paylines());

    /// <summary>
    /// Spin counts and the bet come from the odds. The 3, 4 or 5 suns, reels 2 to 5 and the tenth
    /// sun are plain text.
    /// </summary>
    static Card[] FreeSpins() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Wild), "WILD",
            "Lands on reels 2 to 5, and stands for every symbol except suns and chilis."),
        Rule(Sun, "FREE SPINS",
            $"3, 4 or 5 suns win {OneOf(odds.At<double[]>("freeSpins/won"))} free spins with more wilds, at the bet that won them."),
        Rule(Sun, "EXTRA FREE SPINS",
            $"During free spins, 3, 4 or 5 suns add {OneOf(odds.At<double[]>("freeSpins/added"))} more."),
        Rule(Sprites.Panel + "sun-on", "SUPER FREE SPINS",
            $"Free spins won at a total bet of {SunBet} or more collect a sun. The tenth makes them super: "
            + "most wilds, no Q, J or 10, and the average of the ten bets."),
    ];

    /// <summary>
    /// The range of the ladder comes from Ladder, but the picture of its top rung is named by
    /// number. By the picks rule, 7 pots give 4 picks.
    /// </summary>
    static Card[] Bonus() =>
    [
        Rule(Chili, "RESPINS",
            $"{Ladder.Lowest} or more chilis, in free spins too, stay in place and win {Respins} respins. Each new chili resets them."),
        Rule(Sprites.Panel + "lajiao_14", "JACKPOT LADDER",
            $"The chilis that start the bonus mark a jackpot, from {Ladder.Lowest} to {Ladder.Highest}. You win it at the end."),
        Rule(Sprites.Feature + "pot", "PICKS",
            "When the respins are over or the reels are full, every chili becomes a pot. You get a pick for every two pots, rounded up."),
        Rule(Sprites.Feature + "pick-coins", "COINS",
            $"Every pot holds {FromTo(odds.ValuesAt("picks/coins"))} times your total bet. Some hold more: see the next page."),
    ];

    /// <summary>
    /// The pictures are those that Pots shows on a broken pot, so a player meets them again in the
    /// bonus.
    /// </summary>
    static Card[] InThePots() =>
    [
        Rule(Sprites.Feature + "pick-boost", "PRIZE BOOST", "Adds your total bet to every pot that you have broken before."),
        Rule(Sprites.Feature + "pick-add-2", "MORE PICKS", "Gives you 1 or 2 more picks."),
        Rule(Sprites.Feature + "pick-move-up", "MOVE UP", "Moves your mark one jackpot up the ladder."),
        Rule(Sprites.Feature + "pick-times-2", "JACKPOT MULTIPLIER", "Doubles all jackpots, once in a bonus at most."),
    ];
}
