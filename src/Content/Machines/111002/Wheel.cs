/*
 * Builds the slanted wheel of a duel: the panel with its frame, lamps and pointers, the darkness
 * laid over it, and a template for each kind of cell. Cells are named by number, and their size
 * and tilt come from RowHeight and Slant. Drawing orders decide what covers what, from the back at
 * 1 to the frame at 10. Pieces two rows high pass through Tall, which centres them on both rows.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>The slanted wheel of a duel, and its cells.</summary>
static class Wheel
{
    /// <summary>Drawing orders in the layer LocalUI. The game has its cells at 3, and lifts the winning one to 7.</summary>
    const int BackOrder = 1, DarknessOrder = 5, FrameOrder = 10;

    /// <summary>The game puts the cells so far below the panel's middle.</summary>
    const float Drop = 8;

    /// <summary>
    /// Each row of 66 upwards also goes 46 to the right, and that makes the slant. Lamps, mask and
    /// tall cells all reckon with this ratio, so changing it shifts them together.
    /// </summary>
    const float RowHeight = 66, Slant = 46, Width = 260, PointerX = 172;
    const int Rows = 7;
    /// <summary>
    /// Jackpot and JackpotAndFight are first ids, to which the level is added: 2001 to 2004 and
    /// 4001 to 4004.
    /// </summary>
    const int Chips = 2000, Jackpot = 2001, Fight = 3001, JackpotAndFight = 4001, Levels = 4;
    const string Captions = Sprites.Panel + "Slot_111002_feature_panel_jackpot";

    public static IEnumerable<Node> Templates =>
    [
        ChipsCell(),
        Spot($"Slot_111002_S{Fight}", Tall(Image("sprite", $"{Sprites.Panel}S{Fight}"))),
        .. Enumerable.Range(0, Levels).SelectMany(level => (Node[])[JackpotCell(Jackpot, level), JackpotCell(JackpotAndFight, level)]),
        Spot("Slot_111002_NumberEffect", Highlight("cell-light-1").OnStage()),
        Spot("Slot_111002_FeaturePanelJackpot", Tall(Highlight("cell-light-2"))),
    ];

    /// <summary>The game measures the cells by "Mask", but would move that one to the layer of the reels.</summary>
    public static Node Panel() => Spot("Slot_111002_FeatureWheel",
        Image("Back", Sprites.Panel + "wheel-back").At(0, -Drop).OnStage(BackOrder, Layers.LocalUI),
        Spot("Mask").With(new Mask { Size = new(Units(Width), Units(Rows * RowHeight)) }).Hidden(),
        Window(),
        Spot("PanelReelContainer", Spot("ReelLayer", Spot("ReelTemplate").Hidden())),
        Image("Frame", Sprites.Panel + "wheel-frame").At(0, -Drop).OnStage(FrameOrder, Layers.LocalUI),
        Lamps().At(0, -Drop).OnStage(FrameOrder, Layers.LocalUI),
        Image("LeftPointer", Sprites.Panel + "pointer").At(-PointerX, -Drop).OnStage(FrameOrder, Layers.LocalUI),
        Image("RightPointer", Sprites.Panel + "pointer").At(PointerX, -Drop).Scaled(-1, 1).OnStage(FrameOrder, Layers.LocalUI));

    /// <summary>
    /// At order 5 it lies above the cells at 3 and below the winning one at 7, so it dims the
    /// others and leaves the winner bright.
    /// </summary>
    public static Node Darkness() =>
        Image("BlackPanel", Sprites.Panel + "wheel-back").At(0, -Drop).Tinted("#a0000000").Hidden().OnStage(DarknessOrder, Layers.LocalUI);

    /// <summary>They chase along the two long sides of the frame.</summary>
    static Node Lamps()
    {
        const int eachWay = 5;
        const float pitch = 40, side = 145.5f;
        // The lamps follow the slant: a step of 40 up goes with 40 * 46 / 66, about 27.9, to the
        // right.
        Node Lamp(int step, float x) =>
            Image("Lamp", Sprites.Panel + "lamp").At(x + step * pitch * Slant / RowHeight, step * pitch);
        // Abs is needed because -3 % 2 is -1 in C#, which would match neither set. Steps run from
        // -5 to 5, so with both sides Even has 10 lamps and Odd has 12.
        Node Set(string name, int parity) => Area(name, Enumerable.Range(-eachWay, 2 * eachWay + 1)
            .Where(step => Math.Abs(step) % 2 == parity)
            .SelectMany(step => (Node[])[Lamp(step, -side), Lamp(step, side)]));
        return Area("Lamps", Set("Even", 0), Set("Odd", 1)).Plays(Loop("Chase", Scenery.Alternate("Even", "Odd", time: .3f, dim: .3f)));
    }

    /// <summary>
    /// The mask is wider than a cell because the slant shifts the outer rows sideways: 260 + 9 * 46
    /// = 674 wide, and 7 * 66 = 462 high. Its front order of 9 takes in the winning cell at 7 and
    /// leaves the frame at 10 uncut.
    /// </summary>
    static Node Window() => Spot("Window").At(0, -Units(Drop)).With(new Mask
    {
        Size = new(Units(Width + (Rows + 2) * Slant), Units(Rows * RowHeight)),
        BackLayer = Layers.LocalUI,
        BackOrder = BackOrder,
        FrontLayer = Layers.LocalUI,
        FrontOrder = FrameOrder - 1,
    });

    /// <summary>
    /// This cell is one row high, so unlike the others it does not pass through Tall.
    /// </summary>
    static Node ChipsCell() => Spot($"Slot_111002_S{Chips}",
        Image("sprite", $"{Sprites.Panel}S{Chips}").With(Text("chips_label", "", Styles.Gold(44), width: 200)).OnStage());

    /// <summary>
    /// Both families take their ground from the plain jackpot, so cell 4003 shows S2003. Tall adds
    /// 23 and 33 to the offsets given here, which brings the caption at -22, -34 to 1, -1.
    /// </summary>
    static Node JackpotCell(int firstId, int level) => Spot($"Slot_111002_S{firstId + level}",
        Tall(Image("Ground", $"{Sprites.Panel}S{Jackpot + level}")),
        Tall(Image("jackpot_level", $"{Captions}_mini"), x: 12, y: 20),
        Tall(Image("sprite", Captions), x: -22, y: -34),
        Tall(Area("lock",
            Image("Shade", Sprites.Panel + "cell-locked").Tinted("#a0404050"),
            Image("Padlock", Sprites.Panel + "lock", width: 72))
            .Hidden()));

    /// <summary>A tall cell is held by the lower of its two rows.</summary>
    static Node Tall(Node piece, float x = 0, float y = 0) => piece.At(x + Slant / 2, y + RowHeight / 2).OnStage();

    static Node Highlight(string sprite) => Area("Highlight",
        Image("Light", Sprites.Panel + sprite).Twinkling(time: .4f, dimmest: .4f),
        Effects.Glitter("Sparks", Width, RowHeight, rate: 5));
}
