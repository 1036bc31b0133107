/*
 * Names the symbol ids and turns them into winning symbol templates. All sorts the ids into groups
 * by the way they move, Make builds one node for each id of a group, and SpriteOf finds its
 * picture. SuperBonus uses the same ids and SpriteOf for its prize lines.
 */
using Parlune.Engine;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>The symbols by their ids in the machine file, and how each moves when it wins.</summary>
static class Symbols
{
    public const int Wild = 1, Gem = 2, RapidHit = 6, WildRapidHit = 1201;
    public const int RedSeven = 1000, BlueSeven = 1001, GreenSeven = 1010, Bell = 1002;
    public const int TripleBar = 1003, DoubleBar = 1004, SingleBar = 1005;
    public const int Melon = 1006, Grapes = 1007, Lemon = 1008, Cherries = 1009;
    public const int DoubleWild = 1101, TripleWild = 1102, FivefoldWild = 1103;

    /// <summary>From mini to grand.</summary>
    public static readonly int[] Stars = [2001, 2002, 2003, 2004, 2005];

    /// <summary>
    /// Each id stands in one group only; in two it would give two nodes of the same name.
    /// </summary>
    public static IEnumerable<Node> All =>
    [
        .. Make([RedSeven, BlueSeven, GreenSeven], WinMove.Gleam),
        .. Make([Bell, Cherries], WinMove.Swing),
        .. Make([TripleBar, DoubleBar, SingleBar], WinMove.Flip),
        .. Make([Melon, Grapes, Lemon], WinMove.Hop),
        .. Make([Wild, DoubleWild, TripleWild, FivefoldWild], WinMove.Pulse, shines: true),
        .. Make([RapidHit, WildRapidHit], WinMove.Shake, shines: true),
        .. Make([Gem], WinMove.Gleam, shines: true),
        .. Make(Stars, WinMove.Spin, shines: true),
    ];

    /// <summary>
    /// The switch binds tighter than the plus, so the atlas prefix goes before all three results:
    /// RedSeven becomes the prefix and "S1000".
    /// </summary>
    public static string SpriteOf(int id) => Sprites.Symbols + id switch
    {
        RapidHit => "Slot_111001_JPrapidHit",
        WildRapidHit => "Slot_111001_WDrapidHit",
        _ => $"S{id}",
    };

    static IEnumerable<Node> Make(int[] ids, WinMove move, bool shines = false) =>
        ids.Select(id => Standing.Symbol($"Slot_111001_S{id}", SpriteOf(id), move, shines));
}
