using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Stonehiss;

/// <summary>The reels of both panels, and the frame that grows round those that spin as one.</summary>
static class Reels
{
    /// <summary>In the layer SlotSymbol: over the symbols, under win frames and big symbols.</summary>
    public const int FrameOrder = ReelWindow.CoverOrder + 10;
    const int SelectOrder = 600;

    /// <summary>How far the picture of a glowing frame reaches beyond its line.</summary>
    const float Glow = 22;
    const float GrowTime = .3333f;

    /// <summary>The game stands the base panel here.</summary>
    static readonly Box Panel = Box.Around(382, 928, 0, 0);
    static readonly Box Glass = new(32, 584, 704, 500);

    /// <summary>The link panel stands a little lower.</summary>
    public static readonly Box LinkGlass = Glass.Moved(down: 32);
    public static readonly ReelWindow Window = new(Glass, Panel, rows: [4, 4, 4, 4, 4]);

    /// <summary>The numbers of reels that can spin as one.</summary>
    public static readonly int[] Widths = [2, 3, 4, 5];

    public static IEnumerable<Node> All => [Wheel(), WinFrame(), ColumnSelect()];

    static Node Wheel() => Spot("Slot_112006_Wheel_0",
        Shade("Backing", "#0c1424").Pinned(.5f, .5f).Place(Glass.Grown(12), within: Panel).OnStage(Orders.Cabinet),
        Window.Look("NormalLook", Sprites.Panel + "reel-normal"),
        Window.Look("FreeLook", Sprites.Panel + "reel-free").Hidden(),
        Window.Look("LinkLook", Sprites.Panel + "reel-link").Hidden(),
        Image("Frame", Sprites.Panel + "frame").Place(Glass.Grown(26), within: Panel).OnStage(FrameOrder, Layers.SlotSymbol))
        .With(Window.Nodes())
        .Plays(
            Once("Normal"),
            Once("Free", Hide("NormalLook"), Show("FreeLook")),
            Once("Link", Hide("NormalLook"), Show("LinkLook")));

    static Node WinFrame() => Spot("Slot_112006_Frame",
        Image("Glow", Sprites.Panel + "select", Window.Cell.X + Glow, Window.Cell.Y + Glow)
            .BordersScaled(.5f)
            .Twinkling(WinMoves.Time, dimmest: .6f)
            .OnStage(layer: Layers.SlotSymbol));

    /// <summary>It is drawn for no reel at all; each state spreads it to its width.</summary>
    static Node ColumnSelect() => Spot("Slot_112006_ColumnSelect",
        Area("Select",
            Image("Line", Sprites.Panel + "select", 2 * Glow, Glass.Height + 2 * Glow),
            Serpent("Left", time: 1.1f),
            Serpent("Right", time: 1.3f).Scaled(-1, 1))
            .OnStage(SelectOrder, Layers.SlotSymbol))
        .Plays([Once("Hidden", Hide("Select")), .. Widths.Select(Appear), .. Widths.Select(Disappear)]);

    static Node Serpent(string name, float time) => Area(name,
        Image("Body", Sprites.Panel + "serpent", 64, Glass.Height).Plays(Loop("Wind", Through("", Channel.ScaleX, time, 1, .7f, 1))),
        Effects.Glitter("Sparks", 30, Glass.Height, rate: 5));

    static AnimatorState Appear(int reels) => reels == Widths[0]
        ? Once($"{reels}_Appear", Spread(reels - .6f, reels), FadeIn("Select"))
        : Once($"{reels}_Appear", Spread(reels - 1, reels));

    static AnimatorState Disappear(int reels) =>
        Once($"{reels}_Disappear", Spread(reels, reels), FadeOut("Select", time: GrowTime), Show("Select", until: GrowTime));

    static Track[] Spread(float from, float to)
    {
        Track[] By(string path, Channel channel, float share) => Move(path, channel,
            new Key(0, from * Window.Cell.X * share), new Key(GrowTime, to * Window.Cell.X * share, KeyCurve.Out));
        return [.. By("Select/Line", Channel.Width, 1), .. By("Select/Left", Channel.X, -.5f), .. By("Select/Right", Channel.X, .5f)];
    }
}
