/*
 * Builds the pay table's pages: the symbol pays, two pages of rule cards and the paylines. Counts
 * of spins, respins, scatters and gems are read from the machine's odds and set into the
 * sentences, so they follow a change there. Other numbers are written out in the text and have to
 * be changed by hand. WideReels and Respins collect their lists with Each and return cards, which
 * Templates hands to the shared table.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.Stonehiss;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 112006;

    /// <summary>
    /// Read once, when the class is first used. If reading fails, the error appears at that first
    /// use as a failed type initialisation.
    /// </summary>
    static readonly JsonNode odds = MachineFiles.Odds(Id);

    public static IEnumerable<Node> All =>
        Templates(new PayTables(Id, Sprites.Panel + "background-normal", Sprites.Feature + "board", Paint.Blue));

    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("WIDE REELS", WideReels()),
        table.Rules("GEM RESPINS", Respins()),
        table.Paylines());

    /// <summary>
    /// Reads the same key from every entry of a list, in the order of the file. With "towers" and
    /// "gems" it gives one gem count for each tower.
    /// </summary>
    static double[] Each(string list, string key) => [.. odds.EntriesAt(list).Select(entry => entry.At<double>(key))];

    /// <summary>
    /// The "2 to 5 reels" in the first card is plain text and must agree with Reels.Widths.
    /// </summary>
    static Card[] WideReels()
    {
        double[] random = Each("randomOffers", "value/spinCount");
        return
        [
            Rule(Sprites.Feature + "big-1001", "THE WIDE REEL",
                "On every spin, serpents frame 2 to 5 reels. They stop on the same symbols, and one symbol can fill them all."),
            Rule(Symbols.SpriteOf(Symbols.Wild), "WILD",
                "Stands for every symbol except the scatter and the bonus symbol."),
            Rule(Symbols.SpriteOf(Symbols.Scatter), "FREE SPINS",
                $"{odds.At<int>("symbolsForFeature")} or more scatters win a choice of free spins at the same bet. "
                + "They bring no more scatters."),
            Rule(Symbols.SpriteOf(Symbols.Andromeda), "THE CHOICE",
                $"Take {OneOf(Each("offers", "spinCount"))} spins: the fewer, the richer the symbol that comes in stacks."),
            Rule(Sprites.Feature + "mystery", "MYSTERY",
                $"The fifth offer draws one of the four symbols, with {FromTo(random)} spins."),
        ];
    }

    /// <summary>
    /// The respin counts come from the odds, but "3, 4 or 5" is written out, so the text needs a
    /// change if the number of counts does.
    /// </summary>
    static Card[] Respins()
    {
        // The card joins all but the last count with commas and puts the last after "and", so the
        // list must run from Mini to Mega. An empty list would fail at the slice.
        double[] gems = Each("towers", "gems");
        return
        [
            Rule(Symbols.SpriteOf(Symbols.Bonus), "RESPINS",
                $"3, 4 or 5 bonus symbols win {OneOf(odds.At<double[]>("respins"))} respins, also during free spins."),
            Rule(Towers.GemSprite(0), "GEMS",
                "Each reel has its own gem. Every gem that lands flies into the tower above it."),
            Rule(Sprites.Panel + "tower-grand", "TOWERS",
                $"A full tower wins its jackpot. "
                + $"From MINI to MEGA they take {string.Join(", ", gems[..^1])} and {gems[^1]} gems. All start empty."),
            Rule(Sprites.Panel + "slab-major", "STONE",
                "A reel that has won turns to stone. The others spin on, so all five jackpots can be won in one game."),
            Rule(Towers.GemSprite(4), "JACKPOTS",
                "Can be won at every bet and grow with it. They pay what they showed when the respins were won."),
        ];
    }
}
