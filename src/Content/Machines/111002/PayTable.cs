/*
 * Writes the pages that explain the machine: symbol pays, duel, jackpots, battle, strike ladders
 * and paylines. All hands a PayTables with this machine's sprites to Templates, which lists the
 * pages. Prizes, unlocking bets and strike values are read from the odds, loaded once for the
 * class, so the pages follow them. Jackpots takes the bets on its board from here too, through
 * UnlockBet.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 111002;

    static readonly JsonNode odds = MachineFiles.Odds(Id);
    static readonly string Cavalier = Symbols.SpriteOf(Symbols.Cavalier);

    public static IEnumerable<Node> All => Templates(new PayTables(Id, Sprites.Panel + "roofs-normal", Sprites.Board));

    /// <summary>The total bet that unlocks a jackpot from the minor up.</summary>
    public static string UnlockBet(int level) => odds.NumberAt($"unlockTotalBets/{level - 1}");

    /// <summary>
    /// The four jackpot cards match the four names in Jackpots, and the ladders follow
    /// Fighters.Enemies, whose index is passed on as the kind.
    /// </summary>
    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("WILD AND DUEL", DuelRules()),
        new Page("JACKPOTS", "Won on the wheel of a duel, times your total bet. The wheel never stops on a locked jackpot.",
            Columns: 4, [.. Enumerable.Range(0, 4).Select(Jackpot)]),
        table.Rules("THE BATTLE", BattleRules()),
        new Page("WHAT A STRIKE PAYS", "The size of the group that Plumepaw strikes, and what it pays, times your total bet.",
            Columns: 1, [.. Fighters.Enemies.Select(Ladder)]),
        table.Paylines());

    /// <summary>
    /// Only the range of prizes is computed here. The reels, the added fights and the ranking of
    /// the enemies are plain text, and need new wording if the rules change.
    /// </summary>
    static Card[] DuelRules() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Wild), "WILD", "Lands on reels 2 to 5, and stands for every symbol that pays on a line."),
        Rule(Cavalier, "THE DUEL",
            "Plumepaw anywhere, together with VS symbols on reels 3 to 5, starts a duel: one fight for each VS symbol."),
        Rule(Symbols.SpriteOf(Symbols.FirstChallenger), "THE WHEEL",
            $"Each fight turns the wheel, for {FromTo(Prizes)} times your total bet or a jackpot. "
            + "The cardinal pays best, then king, noble and commander."),
        Rule(Sprites.Feature + "versus", "MORE FIGHTS", "+1 FIGHT adds a fight. JACKPOT + FIGHT pays the jackpot and adds one too."),
    ];

    /// <summary>
    /// Joins the prizes of the four kinds in one list, so that FromTo gets the range over all
    /// enemies and not over one. The names are ignored, as the index alone picks the prizes.
    /// </summary>
    static double[] Prizes => [.. Fighters.Enemies.SelectMany((_, kind) => odds.ValuesAt($"duel/prizes/{kind}"))];

    /// <summary>
    /// The list of unlocking bets starts with the minor, so level 1 reads index 0. Level 0 would
    /// ask for index -1, and therefore gets its own text.
    /// </summary>
    static Card Jackpot(int level) =>
        Prize(Jackpots.ArmsOf(level), LeastJackpot(odds, level), level == 0 ? "At every bet" : $"From a total bet of {UnlockBet(level)}");

    /// <summary>
    /// The size of the ambush comes from the odds, but the numbers of seals and the queue's limit
    /// of 16 are written into the text.
    /// </summary>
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

    /// <summary>An enemy beside what each size of his group pays.</summary>
    static Card Ladder(string who, int kind) => (width, height) =>
    {
        // The steps are counted from the card's left edge but placed from its middle, so half the
        // width is taken off. In a card 600 wide the first step lies at 166 - 300 = -134, and the
        // next at -66.
        const float portrait = 104, stepWidth = 68, firstStep = 166;
        double[] steps = odds.At<double[]>($"battle/ladders/{kind}");
        // The last step stands for larger groups too: with five steps the labels read 1, 2, 3, 4
        // and 5+.
        Node Step(double times, int index) => Area($"Step{index + 1}",
            Image("Tag", $"{Sprites.Panel}tag-{who}", stepWidth - 2, 52).At(0, -16),
            Text("Size", index + 1 == steps.Length ? $"{index + 1}+" : $"{index + 1}", Styles.Lilac(26), stepWidth).At(0, 28),
            Text("Times", $"x{Number(times)}", Styles.White(22), stepWidth - 14).At(0, -20))
            .At(firstStep + index * stepWidth - width / 2, 0);
        // The portrait is centred in a square as high as the card at its left end, and then moved
        // 6 inwards.
        return Field("Ladder", width, height).With(
        [
            Image("Enemy", Symbols.SpriteOf(Symbols.FirstEnemy + kind), portrait).At((height - width) / 2 + 6, 0),
            .. steps.Select(Step),
        ]);
    };
}
