using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>The reels in their frame, and Pepe, the chili who dances beside them.</summary>
static class Reels
{
    /// <summary>The game puts the panel's origin here.</summary>
    static readonly Box Origin = Box.Around(533, 412, 0, 0);

    static readonly Box Opening = new(200, 164, 750, 472);
    static readonly Box Frame = Opening.Grown(28);
    static readonly Box PepeBox = new(-4, 400, 192, 272);

    public static readonly ReelWindow Window = new(Opening, Origin, rows: [4, 4, 4, 4, 4]);

    public static IEnumerable<Node> All => [Wheel(), WinFrame(), AnticipationFrame()];

    static Node Wheel() => Spot("Slot_111003_Wheel_0",
        Window.Look("Reels", Sprites.Panel + "reel-normal"),
        Image("Frame", Sprites.Panel + "pepper-frame").Place(Frame, within: Origin).OnStage(Orders.Board),
        Pepe().OnStage(Orders.Sign),
        Covering("Mask_Black", Window.EachReel(i => Image($"Reel{i}", Sprites.Panel + "reel-link"))),
        Covering("BonusCross", Enumerable.Range(1, Window.Rows[0] - 1).Select(RowLine)))
        .With(Window.Nodes(Window.LinkLayer(Pots.Cover(), Pots.Item())));

    static Node Covering(string name, IEnumerable<Node> pieces) =>
        Spot(name, pieces.Select(piece => piece.OnStage(ReelWindow.CoverOrder, Layers.SlotSymbol))).Hidden();

    static Node RowLine(int row) => Shade($"Line{row}", "#60ffb060").Pinned(.5f, .5f)
        .Place(Opening with { Y = Opening.Y + row * Window.Cell.Y - 1, Height = 2 }, within: Origin);

    static Node Pepe()
    {
        const float beat = .6f, cheer = 1.2f, dance = 6 * beat;
        Node Part(string name) => Image(name, $"{Sprites.Feature}pepe-{name}").Place(PepeBox, within: PepeBox);
        Track[] Rock(string path, float degrees, int times, float time) => Beats(path, Channel.Rotation, time, times, degrees, -degrees);

        return Area("Pepe",
            Part("left"),
            Part("right"),
            Part("body"),
            Part("shout").Hidden(),
            Part("lids").Hidden(),
            Part("hat"))
            .Place(PepeBox, within: Origin)
            .Plays(
                Loop("Dance",
                    Rock("left", degrees: 12, times: 6, dance),
                    Rock("right", degrees: 12, times: 6, dance),
                    Rock("hat", degrees: 3, times: 3, dance),
                    Show("lids", from: 2, until: 2.14f)),
                Then("Cheer", next: "Dance",
                    Rock("left", degrees: 18, times: 5, cheer),
                    Rock("right", degrees: -18, times: 5, cheer),
                    Through("hat", Channel.Y, cheer, 0, 46, 0, 28, 0),
                    Show("shout")));
    }

    /// <summary>Shines round a winning cell.</summary>
    static Node WinFrame() => Spot("Slot_111003_Frame",
        Effects.Outline("Light", Window.Cell.X, Window.Cell.Y, thickness: 4).Twinkling(WinMoves.Time, dimmest: .45f).OnStage(layer: Layers.SlotSymbol));

    /// <summary>Stands over a reel that may still complete a feature.</summary>
    static Node AnticipationFrame() => Window.AnticipationFrame("Slot_111003_0_DrumMode",
        Effects.Outline("Light", Window.Cell.X, Window.Height, thickness: 7), sparks: 16);
}
