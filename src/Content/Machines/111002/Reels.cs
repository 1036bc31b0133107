/*
 * Builds the panel of the reels and the light frames for a win and for anticipation. Opening sets
 * the measure: Frame, Window and the lights derive from it. Panel also carries the jackpots, their
 * board and the battle's rampart and origin, so its state Free moves them together with the reels.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>The reels in their frame. The panel's origin is the middle of the screen.</summary>
static class Reels
{
    /// <summary>In a battle the panel shrinks and sinks, to make room for the queue on top of it.</summary>
    const float BattleScale = .81f, BattleSink = 54;

    static readonly Box Opening = new(260, 160, 860, 480);

    /// <summary>
    /// Frame and Window are computed from Opening, so they have to stay below it: static fields are
    /// set in the order they are written.
    /// </summary>
    public static readonly Box Frame = Opening.Grown(28);
    static readonly ReelWindow Window = new(Opening, Box.Landscape, rows: [3, 3, 3, 3, 3]);

    public static IEnumerable<Node> All => [Panel(), WinFrame(), AnticipationFrame()];

    /// <summary>
    /// The rampart is built hidden, and Free shows it. The empty paths in Free mean the panel
    /// itself, and since a node's Y grows upwards, the sink is negative.
    /// </summary>
    static Node Panel() => Spot("Slot_111002_Wheel_0",
        Window.Look("Reels", Sprites.Panel + "reel"),
        Image("bg", Sprites.Panel + "Slot_111002_wheel").Place(Frame).OnStage(Orders.Board),
        Battle.Rampart().Hidden().OnStage(Orders.BehindCabinet),
        Clash(),
        Jackpots.Title(),
        Jackpots.BetTips(),
        Battle.Origin())
        .With(Window.Nodes(Window.Cover("blackLayer", ReelWindow.ShadeColor).DrawnAt(ReelWindow.ShadeOrder, Layers.SlotSymbol)))
        .Plays(
            Once("Normal"),
            Once("Free", Scale("", new Key(0, BattleScale)), Move("", Channel.Y, new Key(0, -Units(BattleSink))), Show("Rampart")));

    /// <summary>Lights the frame when the cavalier lands among enemies.</summary>
    static Node Clash() => Area("wheelEffect",
        Light("Light", Opening.Width, Opening.Height),
        Image("Slash", Sprites.Feature + "slash", width: 700))
        .Place(Opening)
        .Plays(Once("WheelEffect", Flare("Slash", to: 1.2f), Through("Light", Channel.Alpha, time: 1, 0, 1, .3f, 1, .6f)))
        .Hidden()
        .OnStage(ReelWindow.CoverOrder, Layers.SlotSymbol);

    /// <summary>
    /// The size of one cell, so it fits round a single symbol.
    /// </summary>
    static Node WinFrame() => Spot("Slot_111002_Frame",
        Light("Light", Window.Cell.X, Window.Cell.Y).Twinkling(WinMoves.Time, dimmest: .45f).OnStage(layer: Layers.SlotSymbol));

    /// <summary>
    /// One cell wide but as high as the window, so it encloses a whole reel.
    /// </summary>
    static Node AnticipationFrame() => Window.AnticipationFrame("Slot_111002_0_DrumMode",
        Light("Light", Window.Cell.X, Window.Height), sparks: 16);

    static Node Light(string name, float width, float height) => Effects.Outline(name, width, height, thickness: 6);
}
