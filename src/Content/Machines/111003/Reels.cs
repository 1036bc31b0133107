/*
 * Builds the reels with their frame, the covers for the bonus, the glowing frames for wins and
 * anticipation, and Pepe. Positions derive from Opening: the frame grows from it, the corner suns
 * sit on its corners, and Window divides it into cells. Other classes depend on this one, since
 * Pots sizes its hit box by Window.Cell and Dialogs places its own Pepe. The bonus cells come from
 * Pots and are attached through Window.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>The reels in their frame, and Pepe, the chili who dances beside them.</summary>
static class Reels
{
    /// <summary>
    /// Added once to the full width and height, so it makes 14 on each side.
    /// </summary>
    const float GlowMargin = 28;
    const float CornerSunSize = 62;

    /// <summary>Beside the reels he leaves room above his hat for the tallest widget.</summary>
    const float PepeScale = .88f;

    /// <summary>The game puts the panel's origin here.</summary>
    static readonly Box Origin = Box.Around(533, 412, 0, 0);

    static readonly Box Opening = new(200, 164, 750, 472);
    static readonly Box Frame = Opening.Grown(28);
    /// <summary>
    /// Ends at 186, which leaves 14 free before the opening of the reels.
    /// </summary>
    static readonly Box PepeBox = new(-6, 415, 192, 272);

    /// <summary>
    /// Must stay below Opening and Origin, which have to be set before this line reads them.
    /// </summary>
    public static readonly ReelWindow Window = new(Opening, Origin, rows: [4, 4, 4, 4, 4]);

    public static IEnumerable<Node> All => [Wheel(), WinFrame(), AnticipationFrame()];

    static Node Wheel() => Spot("Slot_111003_Wheel_0",
        Window.Look("Reels", Sprites.Panel + "reel-normal"),
        Image("Frame", Sprites.Panel + "pepper-frame").Place(Frame, within: Origin).OnStage(Orders.Board),
        Pepe().Place(PepeBox, within: Origin).Scaled(PepeScale).OnStage(Orders.Sign),
        Covering("Mask_Black", Window.EachCell(Tile)),
        Covering("BonusCross", [.. Studs(), .. CornerSuns()]))
        .With(Window.Nodes(Window.LinkLayer(Pots.Cover(), Pots.Item())));

    /// <summary>
    /// Puts the pieces at one common order over the symbols. The whole cover starts hidden.
    /// </summary>
    static Node Covering(string name, IEnumerable<Node> pieces) =>
        Spot(name, pieces.Select(piece => piece.OnStage(ReelWindow.CoverOrder, Layers.SlotSymbol))).Hidden();

    /// <summary>
    /// Makes a chequerboard: reel 0, row 0 is red, its neighbours are plum, and reel 1, row 1 is
    /// red again.
    /// </summary>
    static Node Tile(int reel, int row) => Image($"Tile{reel}{row}", Sprites.Panel + ((reel + row) % 2 == 0 ? "tile-red" : "tile-plum"));

    /// <summary>One wherever four tiles meet.</summary>
    static IEnumerable<Node> Studs() =>
        from cell in Window.Cells
        where cell.Reel > 0 && cell.Row > 0
        select Image($"Stud{cell.Reel}{cell.Row}", Sprites.Panel + "stud").At(Window.CellMiddle(cell.Reel, cell.Row) - Window.Cell / 2);

    /// <summary>The tiles cut into the frame's own suns.</summary>
    static IEnumerable<Node> CornerSuns() =>
        from x in new[] { Opening.X, Opening.Right }
        from y in new[] { Opening.Y, Opening.Bottom }
        select Image("Sun", Sprites.Panel + "sun-on").Place(Box.Around(x, y, CornerSunSize, CornerSunSize), within: Origin);

    /// <summary>
    /// Makes a new figure at each call. The parts fill the same box, so their pictures line up
    /// without offsets of their own, and a caller moves only the whole.
    /// </summary>
    public static Node Pepe()
    {
        // A dance lasts 3.6 s. The arms rock six times in it, once a beat, and the hat three
        // times, once in two beats.
        const float beat = .6f, cheer = 1.2f, dance = 6 * beat;
        Node Part(string name) => Image(name, $"{Sprites.Feature}pepe-{name}").Place(PepeBox, within: PepeBox);
        Track[] Rock(string path, float degrees, int times, float time) => Beats(path, Channel.Rotation, time, times, degrees, -degrees);

        // The lids show for .14 s in each round of the dance, which makes a blink. In the dance
        // both arms get the same sign and swing the same way. In the cheer the right one gets the
        // opposite sign, so they swing against each other, and the dance then resumes by itself.
        return Area("Pepe",
            Part("left"),
            Part("right"),
            Part("body"),
            Part("shout").Hidden(),
            Part("lids").Hidden(),
            Part("hat"))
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
        Glow(Window.Cell.Y).Twinkling(WinMoves.Time, dimmest: .6f).OnStage(layer: Layers.SlotSymbol));

    /// <summary>Stands over a reel that may still complete a feature.</summary>
    static Node AnticipationFrame() => Window.AnticipationFrame("Slot_111003_0_DrumMode", Glow(Window.Height), sparks: 16);

    /// <summary>
    /// One cell high it frames a win, and as high as the window it frames a whole reel. The width
    /// is that of one cell in both cases.
    /// </summary>
    static Node Glow(float height) =>
        Image("Glow", Sprites.Panel + "glow-frame", Window.Cell.X + GlowMargin, height + GlowMargin).BordersScaled(.5f);
}
