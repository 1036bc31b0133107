using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>The reels in their frame. The panel's origin is the middle of the screen.</summary>
static class Reels
{
    const int Columns = 5, Rows = 3;

    static readonly Box Opening = new(260, 152, 860, 480);
    static readonly ReelWindow Window = new(Opening, Box.Landscape, rows: [Rows, Rows, Rows, Rows, Rows]);

    public static IEnumerable<Node> All => [Panel(), WinFrame(), AnticipationFrame()];

    static Node Panel() => Spot("Slot_111008_Wheel_0",
        Staged("NormalReels", Orders.Cabinet, Window.EachReel(i => Image($"Reel{i}", Sprites.Panel + "reel-normal"))),
        Staged("FreeReels", Orders.Cabinet, Window.EachReel(i => Image($"Reel{i}", Sprites.Panel + "reel-free"))).Hidden(),
        Image("Frame", Sprites.Panel + "frame").Place(Opening.Grown(28)).OnStage(Orders.Board),
        Respins.Counter(),
        Respins.Jackpots())
        .With(Window.Nodes(
            Spot("specialLayer", Cells.Select(LockedWild)),
            Window.Cover("blackLayer", "#ff0c2430"),
            Window.LinkLayer(),
            Spot("MiniSlots", Cells.Select(cell => Respins.MiniSlot(cell, X(cell), Y(cell))))))
        .Plays(Once("Normal"), Once("Free", Hide("NormalReels"), Show("FreeReels")));

    static IEnumerable<int> Cells => Enumerable.Range(0, Columns * Rows);

    static float X(int cell) => (cell / Rows - Columns / 2) * Window.Cell.X;

    static float Y(int cell) => (cell % Rows - Rows / 2) * Window.Cell.Y;

    static Node LockedWild(int cell)
    {
        return Area($"SlotLinkCell_{cell}",
            Image("Plate", Sprites.Panel + "locked-wild"),
            Image("Art", Symbols.SpriteOf(Symbols.Wild)))
            .At(X(cell), Y(cell))
            .Plays(Loop("LockWild_Normal", Pulse("Art")), Then("LockWild", next: "LockWild_Normal", Grow("Plate"), Grow("Art", from: 2)))
            .Hidden()
            .OnStage(ReelWindow.CoverOrder, Layers.SlotSymbol);
    }

    static Node WinFrame() => Spot("Slot_111008_Frame",
        Light(Window.Cell.Y).Twinkling(WinMoves.Time, dimmest: .45f).OnStage(layer: Layers.SlotSymbol));

    static Node AnticipationFrame() => Spot("Slot_111008_0_DrumMode",
        Light(Window.Height).Twinkling(time: .4f, dimmest: .55f).OnStage(layer: Layers.SlotSymbol),
        Effects.Glitter("Sparks", Window.Cell.X, Window.Height, rate: 16).OnStage(layer: Layers.SlotSymbol));

    static Node Light(float height) => Effects.Outline("Light", Window.Cell.X, height, thickness: 6);
}
