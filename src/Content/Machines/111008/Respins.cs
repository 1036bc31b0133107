/*
 * Builds the pieces of the robot respins: locked robots, flying bolts and coins, the respin
 * counter and a board of sockets over the reels. All lists only the templates that stand alone,
 * while Counter and Board are called by Reels, which nests them in its panel. The order of Kinds
 * is shared: a kind's index picks the robot's art here, and in MiniSlots the number of the cabinet
 * and pay board and the wild's symbol. The board takes its cells from Reels.Window, so it follows
 * the reels when they are resized.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>What the robot respins put on and round the reels.</summary>
static class Respins
{
    /// <summary>Seconds for which a robot dances when it is locked.</summary>
    const float DanceTime = 2.6f;
    /// <summary>
    /// Serves the art, the ring and the field of sparks alike, so that they stay matched.
    /// </summary>
    const float RobotSize = 140;
    const string Electric = "#70e8ff";


    /// <summary>The robots' kinds as their sprites are named.</summary>
    public static readonly string[] Kinds = ["2x", "3x", "5x"];

    /// <summary>
    /// Centred on x 1262 like the boiler in Hall (1142 + 240 / 2) and its gauge, so move them
    /// together.
    /// </summary>
    static readonly Box CounterBox = Box.Around(1262, 388, 190, 203);

    public static IEnumerable<Node> All =>
    [
        .. Kinds.Select(LockedRobot),
        Effects.Flying("Slot_111008_BoltFly", Sprites.Feature + "bolt", size: 70, Electric, spins: false),
        Effects.Flying("Slot_111008_WinFly", "coin", size: 70, Effects.Gold).DrawnAt(Orders.CutScene, Layers.UI),
    ];

    /// <summary>
    /// Built hidden, so something has to show it before its states can be seen. The "3" is only the
    /// text it is built with and does not come from the odds.
    /// </summary>
    public static Node Counter() => Area("Slot_111008_RespinCount",
        Image("Dial", Sprites.Panel + "counter"),
        Text("Text", "3", Styles.White(78), width: 100).At(0, 13))
        .Plays(Once("Appear", Grow()), Once("Reset", Bump(to: 1.25f), Through("Text", Channel.Rotation, time: .5f, 0, 14, -10, 0)))
        .Place(CounterBox)
        .Hidden()
        .OnStage(Orders.Sign);

    /// <summary>Hides the reels behind an empty socket for each robot.</summary>
    public static Node Board() => Reels.Window.Cover("blackLayer", "#ff0c2430")
        .With(Reels.Window.Rows.Select(Sockets))
        .Plays(Once("Appear", FadeIn(time: .3f)));

    /// <summary>The sockets of one reel. Their fans whirl while it spins.</summary>
    static Node Sockets(int rows, int reel)
    {
        // A copy moved to the origin, so that CellMiddle gives places within the window, without
        // the window's own offset. Reels.Window itself stays as it is.
        var window = Reels.Window with { X = 0, Y = 0 };
        Node Socket(int row) => Area($"Socket{row}",
            Image("Plate", Sprites.Panel + "socket"),
            Image("Fan", Sprites.Panel + "fan"))
            .At(window.CellMiddle(reel, row))
            .OnStage(ReelWindow.CoverOrder, Layers.SlotSymbol);
        // These paths must match the names given in Socket: row 0 is reached as Socket0/Fan.
        string[] fans = [.. Enumerable.Range(0, rows).Select(row => $"Socket{row}/Fan")];
        // One node for each reel, so that each reel's fans can start and stop on their own. "Stop"
        // ends the whirl with a short swing to -12 degrees and back to 0.
        return Spot($"Sockets{reel}", Enumerable.Range(0, rows).Select(Socket)).Plays(
            Once("Rest"),
            Loop("Spin", fans.Select(fan => Turn(fan, time: .8f))),
            Once("Stop", fans.Select(fan => Through(fan, Channel.Rotation, time: .3f, 0, -12, 0))));
    }

    /// <summary>"Win" locks it, and it then rocks until its mini slot covers it ("Normal").</summary>
    static Node LockedRobot(string kind, int index) => Staged($"Slot_111008_BNminislot{kind}", order: 0,
        Image("Plate", $"{Sprites.Panel}locked-{kind}"),
        Image("Art", Symbols.SpriteOf(Symbols.FirstRobot + index), RobotSize),
        Image("Ring", Effects.Ring, RobotSize).Tinted(Effects.Gold).Hidden(),
        Hall.Scrap("Scrap", radius: 150, count: 4).Hidden(),
        Effects.Glitter("Sparks", RobotSize, RobotSize, rate: 3).Hidden())
        .Plays(
            Once("Normal"),
            Then("Win", next: "Wait",
                Grow("Plate", from: .8f),
                Flare("Ring", to: 1.8f),
                Show("Scrap", until: Effects.BurstTime),
                Show("Sparks", until: DanceTime),
                Grow("Art", from: 1.4f),
                Through("Art", Channel.Y, DanceTime, [.. new float[] { 0, 0, 12, 0, 12, 0, 12, 0, 6, 0 }.Select(Units)]),
                Through("Art", Channel.Rotation, DanceTime, 0, 0, 9, 0, -9, 0, 9, 0, -5, 0)),
            Loop("Wait", Through("Art", Channel.Rotation, time: 2.4f, 0, 3, 0, -3, 0)));
}
