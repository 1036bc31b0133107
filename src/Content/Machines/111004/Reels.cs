/*
 * Builds the five-by-three reel window of the main game and what is fixed to it. Window is the
 * shared measure: the wheel takes its looks, cover and link layer from it, both gilded frames are
 * sized by it, and the symbols read its cells too. All hands out three templates, and Wheel
 * carries the jackpot plates, the respin counter and the empty cells as children under "Node".
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.QueenNereb;

/// <summary>The main reels in their frame, with the jackpots above and the respin counter beside them.</summary>
static class Reels
{
    /// <summary>The game puts the panel a little below the middle of the screen.</summary>
    static readonly Box Panel = Box.Landscape.Moved(down: 35);
    static readonly Box WindowBox = new(260, 152, 860, 480);
    /// <summary>
    /// Leaves a border of 28 round the window: 260 - 28 = 232 at the left, and 860 + 2 * 28 = 916
    /// across.
    /// </summary>
    static readonly Box FrameBox = new(232, 124, 916, 536);
    static readonly Box JackpotRow = new(234, 59, 912, 66);
    static readonly Box CounterBox = Box.Around(1264, 348, 230, 230);
    static readonly string[] Jackpots = ["mini", "minor", "major", "grand"];
    static readonly string[] Glyphs = ["ankh", "eye", "bird", "water"];

    /// <summary>
    /// Static fields are set from top to bottom, so this must stay below WindowBox and Panel, which
    /// it reads.
    /// </summary>
    public static readonly ReelWindow Window = new(WindowBox, Panel, rows: [3, 3, 3, 3, 3]);

    public static IEnumerable<Node> All => [Wheel(), WinFrame(), AnticipationFrame()];

    /// <summary>
    /// The frame's order is one above that of the empty cells, so it covers their edges. Win moves
    /// the frame from 0 back to 0, which leaves no offset behind. The counter and the empty cells
    /// start hidden, and none of these clips shows them.
    /// </summary>
    static Node Wheel() => Spot("Slot_111004_Wheel_0",
            Window.Look("DayReels", Sprites.Panel + "reel-normal"),
            Window.Look("NightReels", Sprites.Panel + "reel-free").Hidden(),
            Image("Frame", Sprites.Panel + "frame").Place(FrameBox, Panel).OnStage(ReelWindow.CoverOrder + 2, Layers.SlotSymbol),
            Spot("Node",
                JackpotPlates(),
                Counter().Hidden(),
                EmptyCells().Hidden()))
        .With(Window.Nodes(Window.Cover("blackLayer", "#ff14062e"), Window.LinkLayer()))
        .Plays(
            Once("Normal"),
            Once("Free", Hide("DayReels"), Show("NightReels")),
            Once("Win", Through("Frame", Channel.Y, .4f, 0, Units(-6), Units(5), Units(-3), 0)));

    /// <summary>The grand stands at the left.</summary>
    static Node JackpotPlates()
    {
        // Levels count from the mini at 0, columns from the left: mini is 4 - 1 - 0 = 3, grand is
        // 0. The sums are named from 1, so the mini's is jackpotLevel1.
        Box Plate(int level) => JackpotRow.Column(Jackpots.Length - 1 - level, Jackpots.Length).Resized(226, JackpotRow.Height);
        Box Sum(int level) => Plate(level).Resized(166, 30).Moved(down: 9);
        return Staged("Slot_111004_Jackpot", Orders.Sign,
        [
            .. Jackpots.Select((name, level) => Image(name, $"{Sprites.Panel}jackpot-{name}").Place(Plate(level), Panel)),
            .. Jackpots.Select((_, level) => Text($"jackpotLevel{level + 1}", "", Styles.Gold(24)).Place(Sum(level), Panel)),
        ]);
    }

    static Node Counter() => Staged("Slot_111004_RespinTitle", Orders.Sign,
            Image("Plate", Sprites.Panel + "respin-counter").Place(CounterBox, Panel),
            Text("respin_num", "", Styles.White(92)).Place(CounterBox.Resized(110, 110).Moved(down: 6), Panel))
        .Plays(Once("Count", Bump("respin_num", to: 1.5f)));

    static Node EmptyCells() => Spot("linkLine",
        Window.EachCell(EmptyCell).Select(cell => cell.OnStage(ReelWindow.CoverOrder + 1, Layers.SlotSymbol)));

    /// <summary>
    /// A step along a row moves one glyph on and a step down moves two, so neighbours differ. Reel
    /// 3, row 1 gives (3 + 2) % 4 = 1, the eye.
    /// </summary>
    static Node EmptyCell(int reel, int row) =>
        Image($"Cell{reel}{row}", $"{Sprites.Panel}cell-{Glyphs[(reel + 2 * row) % Glyphs.Length]}");

    static Node WinFrame() => Spot("Slot_111004_Frame",
        Gilding(Window.Cell.Y).Twinkling(WinMoves.Time, dimmest: .55f).OnStage(layer: Layers.SlotSymbol));

    static Node AnticipationFrame() => Window.AnticipationFrame("Slot_111004_0_DrumMode", Gilding(Window.Height), sparks: 16);

    static Node Gilding(float height) => Image("Gilding", Sprites.Feature + "prize-frame", Window.Cell.X, height).BordersScaled(.5f);
}
