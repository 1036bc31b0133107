/*
 * Builds one template for each symbol of the main reels. Make derives both the node's name and its
 * sprite from the id, and the richer symbols then add children and clips to what it returns. Sizes
 * that depend on the reels come from Reels.Window, so the piles and the queen follow its cells.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.QueenNereb;

/// <summary>The symbols of the main reels by their ids in the machine file, and how each moves when it wins.</summary>
static class Symbols
{
    /// <summary>
    /// These ids become names: 1002 gives the node Slot_111004_S1002 and the sprite S1002, so a
    /// changed id needs a sprite to match.
    /// </summary>
    public const int Wild = 1, Pyramid = 2, Mask = 1000, TallWild = 1101;
    public const int Falcon = 1002, Scarab = 1004, Lotus = 1006;
    const int Jackal = 1001, Cat = 1003, Eye = 1005;
    const float PileWinTime = 2;
    static readonly int[] Ranks = [1007, 1008, 1009, 1010, 1011];

    public static IEnumerable<Node> All =>
    [
        Make(Jackal, WinMove.Shake),
        Make(Falcon, WinMove.Hop),
        Make(Cat, WinMove.Hop),
        Make(Scarab, WinMove.Gleam),
        Make(Eye, WinMove.Flip),
        Make(Lotus, WinMove.Swing),
        .. Ranks.Select(id => Make(id, WinMove.Pulse)),
        Make(Wild, WinMove.Pulse, shines: true).WithPile(rows: 2, Sprites.Symbols + "pile-of-two").WithPile(rows: 3, SpriteOf(TallWild)),
        Make(Pyramid, WinMove.Gleam, shines: true).AlsoPlays(Loop("Loop", Pulse("Art", 1.05f, time: 1.6f))),
        RingingMask(),
        Queen(),
    ];

    public static string SpriteOf(int id) => $"{Sprites.Symbols}S{id}";

    static Node Make(int id, WinMove move, bool shines = false) => Symbol($"Slot_111004_S{id}", SpriteOf(id), move, shines);

    /// <summary>
    /// The ring is hidden until Appear flares it; Normal has no tracks.
    /// </summary>
    static Node RingingMask() => Make(Mask, WinMove.Gleam, shines: true).With(
        Spot("Slot_111004_BNcoffin",
            Spot("BNcoffin", Image("Ring", Effects.Ring, 130).Tinted(Effects.Gold).Hidden().OnStage())
                .Plays(Once("Normal"), Once("Appear", Flare("Ring")))));

    /// <summary>She is as large as her reel, so she gleams where others swell.</summary>
    static Node Queen()
    {
        // One shine serves both clips, so the looped win and the single Filled take the same time
        // to gleam.
        var gleam = Through("Art", Channel.Shine, WinMoves.Time, 0, 1);
        return Reels.Window.Tall(Make(TallWild, WinMove.Gleam), rows: 3).AlsoPlays(
            Loop("Win", gleam, Pulse("Art", 1.03f, WinMoves.Time), Show("Sparks")),
            Once("Filled", gleam, Bump("Art", 1.06f), Show("Sparks", until: WinMoves.Time)));
    }

    /// <summary>The top wild of a pile grows into a queen who hangs down over the others.</summary>
    static Node WithPile(this Node wild, int rows, string sprite)
    {
        string pile = $"Pile{rows}";
        float cell = Reels.Window.Cell.Y;
        // The wild stays in the top cell, so the picture's middle must drop by half of the rows
        // below it: half a cell for two rows, (1 - 3) / 2 = -1 cell for three. Y counts upwards,
        // hence the minus.
        var queen = Image(pile, sprite).At(0, (1 - rows) * cell / 2);
        // The row count is part of the picture's and the clips' names, which lets one wild carry
        // both piles. Both clips hide the wild's own art first, or it would show along with the
        // queen.
        return wild.With(queen.Hidden().OnStage()).AlsoPlays(
            Once($"WD{rows}cleopatraPopup", Hide("Art"), Show(pile), Grow(pile, from: .5f)),
            Once($"WD{rows}cleopatraWin", Hide("Art"), Show(pile), Pulse(pile, time: PileWinTime)));
    }
}
