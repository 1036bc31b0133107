/*
 * Builds the pages of the pay table: symbol pays, three pages of rules and the paylines, in that
 * order. A page of rules is an array of cards, each with a sprite, a title and a text. Some
 * numbers in the texts are read from the machine's odds by path and others are written out, so a
 * change of the odds reaches only the first kind by itself.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Machines.PayTables;

namespace Parlune.Content.Machines.EmberRoost;

/// <summary>What the machine pays and how its features go. The numbers are those of the server's odds.</summary>
static class PayTable
{
    const int Id = 111006;

    /// <summary>
    /// Read once, when the class is first used. If reading fails, the class can't be used at all,
    /// and not just the cards that need a number.
    /// </summary>
    static readonly JsonNode odds = MachineFiles.Odds(Id);

    public static IEnumerable<Node> All => Templates(new PayTables(Id, Sprites.Panel + "roost-normal", Sprites.Feature + "board"));

    /// <summary>
    /// SymbolPays gets the method SpriteOf itself and not a sprite, so it can ask for the picture
    /// of any id it lists.
    /// </summary>
    static Node[] Templates(PayTables table) => table.Templates(
        table.SymbolPays(Symbols.SpriteOf),
        table.Rules("BURNING FRAMES", BurningFrames()),
        table.Rules("RUBY RESPINS", Respins()),
        table.Rules("FREE SPINS", FreeSpins()),
        table.Paylines());

    /// <summary>
    /// This page takes nothing from the odds: the 10 spins, the tenth spin and the pay of a line of
    /// wilds are plain text.
    /// </summary>
    static Card[] BurningFrames() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Ruby), "RUBIES",
            "Each ruby leaves a burning frame on its cell. Frames gather over 10 spins. Every bet keeps its own frames and its own count."),
        Rule(Sprites.Feature + "phoenix", "THE PHOENIX",
            "It may fly by in any spin, and drops rubies on cells that have no frame yet."),
        Rule(Sprites.Panel + "cell-frame-1", "THE TENTH SPIN",
            "Every frame spins and stops on a wild or a link ruby. Then the lines are paid, and the frames are gone."),
        Rule(Symbols.SpriteOf(Symbols.Wild), "WILD",
            "Stands for every symbol except rubies and scatters. A line of wilds pays as hatchlings."),
    ];

    /// <summary>
    /// The count of respins is read twice from the same path, so the number won and the number
    /// reset to can't differ. The range of ruby values comes from the whole list in the odds, but
    /// the 20 cells of the grand jackpot are written out.
    /// </summary>
    static Card[] Respins() =>
    [
        Rule(Symbols.SpriteOf(Symbols.LinkRuby), "LINK RUBIES",
            $"They come {odds.NumberAt("respins/rubies")} or more at once and win {odds.NumberAt("respins/count")} respins. "
            + $"Each new one stays too, and sets the respins back to {odds.NumberAt("respins/count")}."),
        Rule(Sprites.Feature + "gem", "EVERY RUBY PAYS",
            $"When no respin or cell is left, each pays what it shows: {FromTo(odds.ValuesAt("rubyValues"))} times your total bet."),
        Rule(Symbols.JackpotRuby("Major"), "JACKPOT RUBIES",
            "A mini, minor or major ruby pays that jackpot. Jackpots can be won at any bet, and grow with it."),
        Rule(Sprites.Panel + "plate-grand", "GRAND JACKPOT",
            "Fill all 20 cells to win it on top of the rubies."),
    ];

    /// <summary>
    /// Scatters needed, frames at the start and eggs for the super bonus come from the odds under
    /// freeSpins. The 10 free spins are written into the text.
    /// </summary>
    static Card[] FreeSpins() =>
    [
        Rule(Symbols.SpriteOf(Symbols.Scatter), "FREE SPINS",
            $"{odds.NumberAt("freeSpins/scatters")} or more scatters anywhere win 10 free spins at the same bet. "
            + "No scatters land in them."),
        Rule(Sprites.Panel + "cell-frame-1", "FRAMES OF THEIR OWN",
            $"Free spins begin with {odds.NumberAt("freeSpins/frames")} frames, and all spin in the last one. "
            + "The frames of your bet wait for you."),
        Rule(Sprites.Panel + "meter-egg", "SUPER BONUS",
            $"Each win of free spins lays an egg. With {odds.NumberAt("freeSpins/marksForSuper")} eggs they begin with "
            + $"{odds.NumberAt("freeSpins/superFrames")} frames, at the average of the bets that laid the eggs."),
    ];
}
