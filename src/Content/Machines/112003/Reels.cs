/*
 * Lays out the reel panel and the templates that belong to it. Wheel gathers the pot, the
 * children, the jackpots, the boards and the looks of the reels in one node, and adds the nodes
 * that Window makes for the reels. Its "Free" state trades the day look for the night look. The
 * other methods make the win and anticipation frames and the flying pieces. Boxes are given in
 * screen positions and placed relative to Panel, so Panel has to match where the game puts the
 * wheel.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>The panel: the reels, all that stands over them, and what flies between the two.</summary>
static class Reels
{
    /// <summary>The game stands the panel below the screen's middle.</summary>
    public static readonly Box Panel = Box.Portrait.Moved(down: 240);

    static readonly Box Frame = new(6, 626, 756, 500);
    /// <summary>
    /// Five reels of three rows. The window lies 26 inside Frame on all four sides, for instance 32
    /// - 6 on the left.
    /// </summary>
    static readonly ReelWindow Window = new(new Box(32, 652, 704, 448), Panel, rows: [3, 3, 3, 3, 3]);

    public static IEnumerable<Node> All =>
    [
        Wheel(),
        WinFrame(),
        AnticipationFrame(),
        Charm(),
        Effects.Flying("Slot_112003_LinkWinFly", Sprites.Feature + "coin", size: 56, "#ffd040"),
        Effects.Flying("Slot_112003_FreeLinkFly", Sprites.Feature + "light-jade", size: 60, "#4affb0", spins: false),
    ];

    /// <summary>Puts a piece of the panel with its pivot on a point of the screen.</summary>
    public static Node OnPanel(this Node piece, float x, float y) => piece.At(x - Panel.MiddleX, Panel.MiddleY - y);

    /// <summary>
    /// The frame's order is one above ReelWindow.ShadeOrder on the symbols' layer, so the shade
    /// doesn't darken it. The night look starts hidden, and "Normal" therefore needs no tracks.
    /// </summary>
    static Node Wheel() => Spot("Slot_112003_Wheel_0",
            Pot.Meter(),
            Pot.OpenEffects(),
            Children.BesideThePot(),
            Jackpots.Plates(),
            Boards.FreeSpins(),
            Boards.Respins(),
            Boards.CoinSum(),
            Window.Look("DayLook", Sprites.Panel + "reel-normal"),
            Window.Look("NightLook", Sprites.Panel + "reel-free").Hidden(),
            Image("Frame", Sprites.Panel + "frame").Place(Frame, Panel).OnStage(ReelWindow.ShadeOrder + 1, Layers.SlotSymbol))
        .With(Window.Nodes(
            Window.Cover("blackLayer", "#0c2018"),
            Window.LinkLayer(Image("Bed", Sprites.Panel + "cell").OnStage(ReelWindow.LinkCellBackOrder, Layers.CellSymbol))))
        .Plays(
            Once("Normal"),
            Once("Free", Hide("DayLook"), Show("NightLook")));

    /// <summary>
    /// Rings a single cell; AnticipationFrame uses the same light at the height of the whole
    /// window, round a full reel.
    /// </summary>
    static Node WinFrame() => Spot("Slot_112003_Frame",
        Light(Window.Cell.Y).Twinkling(time: .42f, dimmest: .6f).OnStage(layer: Layers.SlotSymbol));

    static Node AnticipationFrame() => Window.AnticipationFrame("Slot_112003_0_DrumMode",
        Light(Window.Height), sparks: 12);

    /// <summary>A line of light round a piece of a reel.</summary>
    static Node Light(float height)
    {
        // The glow reaches past the cell by this much on each side, so it counts twice in width
        // and height.
        const float glow = 13;
        return Image("Light", Sprites.Panel + "light", Window.Cell.X + 2 * glow, height + 2 * glow);
    }

    /// <summary>
    /// The light has order 0 and the charm 1, which keeps the charm in front of its glow.
    /// </summary>
    static Node Charm() => Spot("Slot_112003_WDfu_fly",
            Image("Light", Sprites.Feature + "light-gold", width: 96).OnStage(0, Layers.LocalFx),
            Image("Art", Sprites.Feature + "charm", width: 54).OnStage(1, Layers.LocalFx))
        .Plays(Once("default", Grow("Art"), Grow("Light")));
}
