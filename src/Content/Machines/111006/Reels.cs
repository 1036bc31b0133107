using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.EmberRoost;

/// <summary>The main reels in their frame, and the places between which the phoenix flies.</summary>
static class Reels
{
    /// <summary>The game stands the panel a little below the screen's middle.</summary>
    public static readonly Box Panel = Box.Landscape.Moved(down: 48);
    public static readonly ReelWindow Window = new(new Box(260, 152, 860, 480), Panel, rows: [4, 4, 4, 4, 4]);

    /// <summary>Over the faces of the small wheels, under the burning frames.</summary>
    const int FrameOrder = 370;

    static readonly Box Frame = new(232, 124, 916, 536);

    public static IEnumerable<Node> All => [Wheel(), WinFrame(), AnticipationFrame()];

    static Node Wheel() => Spot("Slot_111006_Wheel_0",
        Window.Look("NormalLook", Sprites.Panel + "reel-normal"),
        Window.Look("FreeLook", Sprites.Panel + "reel-free").Hidden(),
        Image("Frame", Sprites.Panel + "frame").Place(Frame, within: Panel).OnStage(FrameOrder, Layers.SlotSymbol),
        Counters.Jackpots(),
        Counters.Spins(),
        Counters.Respins(),
        Counters.SuperBonus(),
        Brood.Make(),
        RefillLight(),
        Point("FlyEnd0", 1620, 130),
        Point("FlyEnd1", 1620, 260),
        Point("FlyStart0", -260, 90),
        Point("FlyStart1", -260, 200),
        Point("BornPoint", 400, 250))
        .With(Window.Nodes())
        .Plays(
            Once("Normal"),
            Once("Free", Hide("NormalLook"), Show("FreeLook")));

    static Node Point(string name, float x, float y) => Spot(name).At(Units(x - Panel.MiddleX), Units(Panel.MiddleY - y));

    /// <summary>A line of light round something of this size.</summary>
    static Node Light(string name, float width, float height) => Image(name, Sprites.Panel + "light", width + 26, height + 26);

    /// <summary>Runs over the reels from left to right when the respins are back at three.</summary>
    static Node RefillLight()
    {
        const float step = .08f;
        var reels = Enumerable.Range(0, Window.Rows.Length);
        Node Reel(int reel) => Light($"Reel{reel}", Window.Cell.X, Window.Height).At(Window.ReelMiddle(reel));
        Track[] Flash(int reel) =>
            Move($"Reel{reel}", Channel.Alpha, new Key(reel * step, 0), new Key(reel * step + .12f, 1), new Key(reel * step + .45f, 0));

        return Area("Slot_111006_RespinWheelParticle", reels.Select(Reel))
            .Hidden()
            .Plays(Once("Win", reels.Select(Flash)))
            .OnStage(0, Layers.LocalFx);
    }

    static Node WinFrame() => Spot("Slot_111006_Frame",
        Light("Light", Window.Cell.X - 8, Window.Cell.Y - 8).Twinkling(time: .42f, dimmest: .6f).OnStage(layer: Layers.SlotSymbol));

    static Node AnticipationFrame() => Window.AnticipationFrame("Slot_111006_0_DrumMode",
        Light("Light", Window.Cell.X, Window.Height), sparks: 10);
}
