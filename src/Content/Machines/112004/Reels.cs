/*
 * Builds the reels with all that frames them: the wheel, the glow on a winning cell and the frame
 * of anticipation. Wheel puts the wolf, the panel and the alarm together, and Panel holds the
 * window and the signs. The sizes go back to Glass, which Dialogs and Signs also use to cover the
 * reels.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ThreeRoofs;

/// <summary>The reels in their wooden frame, with the wolf behind it and the signs above him.</summary>
static class Reels
{
    /// <summary>In the layer SlotSymbol: over the symbols and the dark sheet of the award.</summary>
    const int FrameOrder = ReelWindow.CoverOrder + 10;

    /// <summary>How far the light of a glowing frame reaches beyond what it surrounds.</summary>
    const float Glow = 32;

    public static readonly Box Glass = new(32, 652, 704, 448);
    /// <summary>
    /// Reaches 26 beyond Glass on every side, as Backing does by 12 and Alarm by 40. These are
    /// plain numbers, so moving Glass means moving all three.
    /// </summary>
    static readonly Box Frame = new(6, 626, 756, 500);
    static readonly Box Backing = new(20, 640, 728, 472);
    static readonly Box Alarm = new(-8, 612, 784, 528);
    /// <summary>
    /// Static fields are set in the order they are written, so this must stay below Glass.
    /// </summary>
    static readonly ReelWindow Window = new(Glass, Box.Portrait, rows: [3, 3, 3, 3, 3]);

    public static IEnumerable<Node> All => [Wheel(), WinFrame(), AnticipationFrame()];

    static Node Wheel() => Spot("Slot_112004_Wheel_0",
        Wolf.Make(),
        Panel(),
        Image("Alarm", Sprites.Panel + "alarm").Place(Alarm, portrait: true).Hidden().OnStage(FrameOrder + 1, Layers.SlotSymbol))
        .Plays(
            Once("Normal"),
            Loop("Drommder", Show("Alarm"), Through("Alarm", Channel.Alpha, .5f, .6f, 1, .6f)),
            Once("DrommderOut", Show("Alarm", until: .5f), FadeOut("Alarm", time: .5f)));

    /// <summary>
    /// Both looks are there from the start, and "Free" only swaps which one is seen.
    /// </summary>
    static Node Panel() => Spot("Node",
        Image("Backing", Sprites.Panel + "reel-normal").Place(Backing, portrait: true).Tinted("#404040").OnStage(Orders.Cabinet),
        Window.Look("NormalLook", Sprites.Panel + "reel-normal"),
        Window.Look("FreeLook", Sprites.Panel + "reel-free").Hidden(),
        Image("Frame", Sprites.Panel + "frame").Place(Frame, portrait: true).OnStage(FrameOrder, Layers.SlotSymbol),
        Signs.Logo(),
        Signs.Counter(),
        Signs.Sum())
        .With(Window.Nodes(Window.Cover("blackLayer", "#c00c0418"), Spot("LinkLayer")))
        .Plays(
            Once("Normal"),
            Once("Free", Hide("NormalLook"), Show("FreeLook")));

    /// <summary>
    /// Adds Glow once to the cell, so the light reaches 16 beyond it on each side, in keeping with
    /// the halved borders. The frame of anticipation adds it twice, for the full 32.
    /// </summary>
    static Node WinFrame() => Spot("Slot_112004_Frame",
        Image("Glow", Sprites.Panel + "anticipation", Window.Cell.X + Glow, Window.Cell.Y + Glow)
            .BordersScaled(.5f)
            .Twinkling(WinMoves.Time, dimmest: .6f)
            .OnStage(layer: Layers.SlotSymbol));

    static Node AnticipationFrame() => Window.AnticipationFrame("Slot_112004_0_DrumMode",
        Image("Glow", Sprites.Panel + "anticipation", Window.Cell.X + 2 * Glow, Glass.Height + 2 * Glow), sparks: 12);
}
