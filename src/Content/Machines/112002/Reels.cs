/*
 * Builds the three stage nodes of the base reels: the wheel itself, a light for one winning cell
 * and a light with bubbles for a whole reel. The lights and bubbles take their sizes from Window,
 * so they follow when its box or rows change. Light is also the outline that RespinReels draws
 * round its own cells and reels.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Pearldeep;

/// <summary>The base reels, and the mermaid's rock behind them.</summary>
static class Reels
{
    static readonly Box Rock = new(247, 531, 323, 119);
    /// <summary>
    /// Reaches 26 beyond Window on every side (32 - 26 = 6, 704 + 2 * 26 = 756), so it must be
    /// changed together with that box.
    /// </summary>
    static readonly Box Frame = new(6, 626, 756, 500);
    static readonly ReelWindow Window = new(new Box(32, 652, 704, 448), Box.Portrait, rows: [3, 3, 3, 3, 3]);

    public static IEnumerable<Node> All => [Wheel(), WinFrame(), AnticipationFrame()];

    /// <summary>A line of light round something of this size.</summary>
    public static Node Light(string name, Vector2 size, string sprite = "light")
    {
        // Added on both sides: a size of 100 by 80 gives an image of 126 by 106.
        const float glow = 13;
        return Image(name, Sprites.Panel + sprite, size.X + 2 * glow, size.Y + 2 * glow);
    }

    static Node Wheel() => Spot("Slot_112002_Wheel_0",
        Lagoon.Piece("Rock", "rock", Rock).OnStage(Orders.Backdrop),
        Window.Look("DayLook", Sprites.Panel + "reel-normal"),
        Window.Look("NightLook", Sprites.Panel + "reel-free").Hidden(),
        Lagoon.Piece("Frame", "frame", Frame).OnStage(ReelWindow.ShadeOrder + 1, Layers.SlotSymbol))
        .With(Window.Nodes())
        .Plays(
            Once("Normal"),
            Once("Free", Hide("DayLook"), Show("NightLook")));

    static Node WinFrame() => Spot("Slot_112002_Frame",
        Light("Light", Window.Cell).Twinkling(time: .42f, dimmest: .6f).OnStage(layer: Layers.SlotSymbol));

    static Node AnticipationFrame() => Spot("Slot_112002_0_DrumMode",
        Light("Light", Window.ReelSize(0)).Twinkling(time: .4f, dimmest: .55f).OnStage(ReelWindow.AnticipationOrder, Layers.SlotSymbol),
        CutScenes.Bubbles("Bubbles", Window.Cell.X * .7f, Window.Height * .7f, rate: 10)
            .OnStage(ReelWindow.AnticipationOrder, Layers.SlotSymbol));
}
