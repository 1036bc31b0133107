/*
 * Makes one template for each reel symbol, pairing its id with a win move and, for some, a shine,
 * and gives other classes the ids and sprite paths.
 */
using Parlune.Engine;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>The symbols of the reels by their ids in the machine file, and how each moves.</summary>
static class Symbols
{
    /// <summary>
    /// FirstRobot opens a run of three ids in the order of Respins.Kinds: 1008 is 2x, 1009 is 3x
    /// and 1010 is 5x.
    /// </summary>
    public const int Wild = 1, Bulb = 2, FirstRobot = 1008;
    public const int Lady = 1000, Dog = 1001, Rocket = 1002, OilCan = 1003, Top = 1004;

    /// <summary>
    /// The gap from 1008 to 1010 belongs to the robots.
    /// </summary>
    static readonly int[] Ranks = [1005, 1006, 1007, 1011, 1012];

    public static IEnumerable<Node> All =>
    [
        Make(Wild, WinMove.Shake, shines: true),
        Make(Bulb, WinMove.Gleam, shines: true),
        Make(Lady, WinMove.Swing, shines: true),
        Make(Dog, WinMove.Hop),
        Make(Rocket, WinMove.Shake),
        Make(OilCan, WinMove.Swing),
        Make(Top, WinMove.Flip),
        .. Enumerable.Range(FirstRobot, 3).Select(id => Make(id, WinMove.Hop, shines: true)),
        .. Ranks.Select(id => Make(id, WinMove.Pulse)),
    ];

    /// <summary>
    /// Only formats the id and checks nothing, so it serves the mini slots' ids too: 2000 gives a
    /// name ending in S2000.
    /// </summary>
    public static string SpriteOf(int id) => $"{Sprites.Symbols}S{id}";

    static Node Make(int id, WinMove move, bool shines = false) => Symbol($"Slot_111008_S{id}", SpriteOf(id), move, shines);
}
