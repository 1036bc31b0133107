/*
 * Makes a node for each symbol of the machine, with its winning movement, and gives other classes
 * the ids and sprite paths. One id yields both names: 9 becomes the node "Slot_111007_S9" and the
 * sprite "S9" in the symbols' atlas. The plain and silver clocks also pass through Morphing, which
 * lets them turn into the gold one.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>The symbols by their ids in the machine file.</summary>
static class Symbols
{
    /// <summary>
    /// The public ids are those that the pay table, the reels or the pick board ask for by name.
    /// They are part of node and sprite names, so changing one needs a sprite of that number.
    /// </summary>
    public const int Wild = 1, Clock = 2, Slipper = 4, GoldClock = 9, SilverClock = 10;
    public const int Princess = 1000, Prince = 1001;
    const int Coach = 1002, Mouse = 1003, Bluebird = 1004, Fan = 1005;
    /// <summary>
    /// The whole turn; each side of the clock gets half, .35 seconds.
    /// </summary>
    const float MorphTime = .7f;

    static readonly int[] Ranks = [1006, 1007, 1008, 1009, 1010];

    /// <summary>
    /// The gold clock is not wrapped in Morphing, since it is already what the others turn into.
    /// </summary>
    public static IEnumerable<Node> All =>
    [
        .. Ranks.Select(id => Make(id, WinMove.Pulse)),
        Make(Princess, WinMove.Gleam),
        Make(Prince, WinMove.Gleam),
        Make(Coach, WinMove.Shake),
        Make(Mouse, WinMove.Hop),
        Make(Bluebird, WinMove.Hop),
        Make(Fan, WinMove.Swing),
        Make(Wild, WinMove.Pulse, shines: true),
        Make(Slipper, WinMove.Gleam, shines: true),
        Make(GoldClock, WinMove.Pulse),
        Morphing(Make(Clock, WinMove.Swing, shines: true)),
        Morphing(Make(SilverClock, WinMove.Swing, shines: true)),
    ];

    public static string SpriteOf(int id) => $"{Sprites.Symbols}S{id}";

    static Node Make(int id, WinMove move, bool shines = false) => Symbol($"Slot_111007_S{id}", SpriteOf(id), move, shines);

    /// <summary>The clock turns over like a coin, and its other side is gold.</summary>
    static Node Morphing(Node clock) => clock
        .With(Image("Gold", SpriteOf(GoldClock)).Hidden().OnStage())
        .AlsoPlays(Once("Morph",
            Move("Art", Channel.ScaleX, new Key(0, 1), new Key(MorphTime / 2, 0, KeyCurve.In)),
            Show("Gold", from: MorphTime / 2),
            Move("Gold", Channel.ScaleX, new Key(MorphTime / 2, 0), new Key(MorphTime, 1, KeyCurve.Back)),
            Flare("Light", time: MorphTime),
            Show("Sparks")));
}
