using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>The symbols by their ids in the machine file, and how each moves when it wins.</summary>
static class Symbols
{
    public const int Wild = 1, Sun = 2, Chili = 1000;
    const int Skull = 1001, Pinata = 1002, Guitar = 1003, Maracas = 1004, Cactus = 1005;
    const int Ace = 1006, Ranks = 5;

    /// <summary>The sprites of the paying symbols are numbered from this on.</summary>
    const int SkullSprite = 3;

    public static IEnumerable<Node> All =>
    [
        Make(Wild, WinMove.Hop, shines: true),
        Make(Sun, WinMove.Spin, shines: true),
        Make(Chili, WinMove.Pulse, shines: true).With(Text("TextMesh", "", Styles.White(34), width: 50).At(36, -34).Hidden().OnStage()),
        Make(Skull, WinMove.Gleam),
        Make(Pinata, WinMove.Hop),
        Make(Guitar, WinMove.Swing),
        Make(Maracas, WinMove.Shake),
        Make(Cactus, WinMove.Hop),
        .. Enumerable.Range(Ace, Ranks).Select(id => Make(id, WinMove.Pulse)),
    ];

    public static string SpriteOf(int id) => $"{Sprites.Symbols}S{(id < Skull ? id : id - Skull + SkullSprite)}";

    static Node Make(int id, WinMove move, bool shines = false) => Symbol($"Slot_111003_S{id}", SpriteOf(id), move, shines);
}
