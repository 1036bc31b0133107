/*
 * Builds the nodes of the reel symbols, one for each id, with the move that each makes in a win.
 * All of them go through Make, which derives both the node's name and its sprite from the id, so
 * an id has to match the number in the atlas.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Coinscale;

/// <summary>The symbols by their ids in the machine file.</summary>
static class Symbols
{
    public const int Wild = 1, Scatter = 2, Coin = 1000;
    const int Tiger = 1001, Toad = 1002, Ingot = 1003, Peach = 1004, Vase = 1005;
    static readonly int[] Ranks = [1006, 1007, 1008, 1009, 1010];

    /// <summary>
    /// The coin's shine goes from 0 to 1 in the first third of its 2 s loop, about .67 s, and rests
    /// at 1 for the other two thirds.
    /// </summary>
    public static IEnumerable<Node> All =>
    [
        .. Ranks.Select(id => Make(id, WinMove.Pulse)),
        Make(Tiger, WinMove.Shake),
        Make(Toad, WinMove.Hop),
        Make(Ingot, WinMove.Gleam),
        Make(Peach, WinMove.Hop),
        Make(Vase, WinMove.Swing),
        Make(Wild, WinMove.Shake, shines: true),
        Make(Scatter, WinMove.Gleam, shines: true).AlsoPlays(Loop("Loop", Pulse("Art", 1.06f))),
        Make(Coin, WinMove.Gleam, shines: true)
            .With(Badge().OnStage())
            .AlsoPlays(Loop("Loop", Through("Art", Channel.Shine, time: 2, 0, 1, 1, 1))),
    ];

    public static string SpriteOf(int id) => $"{Sprites.Symbols}S{id}";

    /// <summary>The game shows a coin's sum or its jackpot.</summary>
    public static Node Badge() => Area("Node",
        Area("Node2",
            Text("WinText", "", Styles.White(34), width: 114).At(0, -1).Hidden(),
            Image("JackpotSprite", Sprites.Symbols + "Slot_112001_BNgems_mini").Hidden()));

    static Node Make(int id, WinMove move, bool shines = false) => Symbol($"Slot_112001_S{id}", SpriteOf(id), move, shines);
}
