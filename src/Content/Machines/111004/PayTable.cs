/*
 * Builds the pages of the pay table: symbol pays, the rules of both features, the prize reels and
 * the paylines. Counts and prizes are read from the odds, directly or through Blocks.Kinds, and so
 * follow the server's file. What the rule texts spell out, such as the reels on which a symbol
 * lands, has to be kept in step by hand.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;
using static Parlune.Content.Machines.QueenNereb.Symbols;

namespace Parlune.Content.Machines.QueenNereb;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 111004;

    /// <summary>
    /// Has to stand above masks and respins: static fields are set in the order in which they are
    /// written, and both read from it.
    /// </summary>
    static readonly JsonNode odds = MachineFiles.Odds(Id);
    static readonly int masks = odds.At<int>("respins/masks");
    static readonly int respins = odds.At<int>("respins/count");
    /// <summary>
    /// Indexed by -prize - 1, so -1 is MINI and -4 is GRAND; the order must stay that of the prize
    /// codes.
    /// </summary>
    static readonly string[] jackpots = ["MINI", "MINOR", "MAJOR", "GRAND"];

    public static IEnumerable<Node> All =>
        Templates(new PayTables(Id, Sprites.Panel + "background-normal", Dialogs.Board, ribbon: Paint.Blue));

    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(SpriteOf),
        table.Rules("FREE SPINS", FreeSpins()),
        table.Rules("TOMB RESPINS", Respins()),
        new Page("PRIZE REELS", "Blocks by rows and columns. Prizes are times your total bet.", Columns: 2,
            [.. Blocks.Kinds.Where(kind => kind.Panel > 0).Select(PrizeReel)]),
        table.Paylines());

    static Card[] FreeSpins() =>
    [
        Rule(SpriteOf(Wild), "WILD",
            "Lands on reels 2 to 5. Stands for every symbol except pyramids and masks. Stacked wilds in a win join into one queen."),
        Rule(SpriteOf(Pyramid), "CHOOSE ONE",
            $"Pyramids on reels 1, 3 and 5 let you choose: {odds.At<int>("freeSpins")} free spins, "
            + $"or {respins} respins with {masks} masks."),
        Rule(SpriteOf(TallWild), "TALL WILD", "In free spins, a tall queen who shows only in part is nudged until she fills her reel."),
        Rule(Sprites.Feature + "card-free", "FREE SPINS", "Played at the bet that won them. No pyramids or masks land in free spins."),
    ];

    /// <summary>
    /// S2003 is written out here, but it is the name that Kind.Sprite builds for the 2 x 2 block,
    /// so a new symbol id there needs a change here.
    /// </summary>
    static Card[] Respins() =>
    [
        Rule(SpriteOf(Symbols.Mask), "RESPINS",
            $"{masks} or more masks start {respins} respins. Masks stay in place; a full board ends the respins."),
        Rule(Sprites.Feature + "S2003", "BLOCKS",
            "Masks and whole blocks that fill a rectangle at least 2 rows high merge into one block."),
        Rule(Sprites.Feature + "coin", "COINS",
            $"At the end a single mask pays {Coins(1)} times your total bet, two in a column {Coins(2)}, three {Coins(3)}."),
        Rule(Sprites.Feature + "prize-grand", "PRIZE REELS",
            "Tap each wider block to spin its prize reel. Jackpots can be won at any bet, and grow with it."),
    ];

    /// <summary>
    /// Names the jackpots in the order of the prize list: 5, 20, -1, -2 gives the range of 5 and
    /// 20, then MINI, MINOR.
    /// </summary>
    static Card PrizeReel(Blocks.Kind kind)
    {
        var names = kind.Prizes.Where(prize => prize < 0).Select(prize => jackpots[-prize - 1]);
        return Rule(kind.Sprite, $"{kind.Rows} x {kind.Columns}", $"{Range(kind)}, or a jackpot: {string.Join(", ", names)}");
    }

    /// <summary>
    /// First throws if no kind fits; Kinds holds one-column blocks of one, two and three rows,
    /// which are the sizes asked for.
    /// </summary>
    static string Coins(int rows) => Range(Blocks.Kinds.First(kind => kind.Rows == rows && kind.Columns == 1));

    /// <summary>
    /// The jackpot codes are dropped first, or they would count as the lowest pays of the range.
    /// </summary>
    static string Range(Blocks.Kind kind) => FromTo([.. kind.Prizes.Where(prize => prize > 0)]);
}
