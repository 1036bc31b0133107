/*
 * Makes a template for each symbol from its id, which goes into both the node's name and the
 * sprite's. Most symbols need only a win move, while the fairy also carries a jackpot label and
 * states of her own. PayTable takes its pictures from SpriteOf, so it shows the same symbols as
 * the reels.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Driftbloom;

/// <summary>The symbols by their ids in the machine file, and how each moves when it wins.</summary>
static class Symbols
{
    /// <summary>
    /// Within this class Fairy means the id 1000 and not the class of that name.
    /// </summary>
    public const int Wild = 1, Scatter = 2, Fairy = 1000, Fox = 1001, Bird = 1002, Butterfly = 1003, Teapot = 1004, Cherries = 1005;

    /// <summary>Where a jackpot label lies on its cell.</summary>
    public const float LabelY = -27;

    /// <summary>
    /// Each serves as node name, sprite name and track path at once.
    /// </summary>
    const string Word = "Slot_112007_WD_Grand", Plate = Word + "bg";

    static readonly int[] Ranks = [1006, 1007, 1008, 1009, 1010];

    public static IEnumerable<Node> All =>
    [
        Make(Wild, WinMove.Gleam, shines: true),
        Make(Scatter, WinMove.Swing, shines: true),
        LabelledFairy(),
        Make(Fox, WinMove.Hop),
        Make(Bird, WinMove.Hop),
        Make(Butterfly, WinMove.Flip),
        Make(Teapot, WinMove.Swing),
        Make(Cherries, WinMove.Swing),
        .. Ranks.Select(id => Make(id, WinMove.Pulse)),
    ];

    /// <summary>
    /// For the fairy this gives SlotSymbolAtlas_112007/S1000.
    /// </summary>
    public static string SpriteOf(int id) => $"{Sprites.Symbols}S{id}";

    static Node Make(int id, WinMove move, bool shines = false) => Symbol($"Slot_112007_S{id}", SpriteOf(id), move, shines);

    /// <summary>The game never stops her animation, so her wins end by themselves.</summary>
    static Node LabelledFairy()
    {
        // She rocks between 9 and -9 degrees and ends upright, so the change to the next state
        // doesn't jerk. JackpotWin adds the blinking label and returns to JackpotNormal, where the
        // label goes on pulsing.
        Track[] winning = [.. Through("Art", Channel.Rotation, 2 * WinMoves.Time, 0, 9, -9, 9, -9, 0), .. Blink("Art"), .. Show("Sparks")];
        return Make(Fairy, WinMove.Pulse)
            .With(
                Image(Plate, Sprites.Symbols + Plate).At(0, LabelY).Hidden().OnStage(),
                Image(Word, Sprites.Symbols + Word).At(0, LabelY).Hidden().OnStage())
            .AlsoPlays(
                Then("Win", next: "Normal", winning),
                Loop("JackpotNormal", Pulse(Word, 1.08f)),
                Then("JackpotWin", next: "JackpotNormal", winning, Blink(Word), Blink(Plate)));
    }
}
