/*
 * Builds the reels with their frame and two backgrounds, the gold clock that lies over a cell, the
 * frames for wins and anticipation, and the row of jackpot plates. Nearly all sizes come from
 * Window, so the cells, frames and sparks follow it when it changes. JackpotNames is the shared
 * list of levels: the map's palaces and the pick board read it too, by index or by name.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>The reels in their frame, the gold clocks that lie over them, and the jackpots above.</summary>
static class Reels
{
    /// <summary>By level.</summary>
    public static readonly string[] JackpotNames = ["Mini", "Minor", "Major", "Grand"];

    /// <summary>
    /// FrameMargin counts on both sides, so the frame is 864 + 52 = 916 wide and 480 + 52 = 532
    /// high.
    /// </summary>
    const float FrameMargin = 26, PlateStep = 226, PlatesX = 5;
    const float ClockWinTime = 1.6f;

    /// <summary>
    /// Six reels of four rows; shared out evenly, 864 by 480 makes 144 by 120 for a cell.
    /// </summary>
    static readonly ReelWindow Window = new(X: 0, Y: 0, Width: 864, Height: 480, Rows: [4, 4, 4, 4, 4, 4]);

    public static IEnumerable<Node> All => [Wheel(), GoldClock(), WinFrame(), AnticipationFrame(), Jackpots()];

    /// <summary>A jackpot's plate, name and amount, round this place.</summary>
    public static Node[] Plate(string name, float x, float y, float scale = 1) =>
    [
        Image(name, $"{Sprites.Panel}jackpot-{name.ToLowerInvariant()}").At(x, y).Scaled(scale),
        Text($"{name}Word", name.ToUpperInvariant(), Styles.White(18 * scale), width: 120 * scale).At(x, y + 14 * scale),
        Text($"Num_{name}", "", Styles.Gold(25 * scale), width: 184 * scale).At(x, y - 11 * scale),
    ];

    /// <summary>
    /// The free look starts hidden, and "Free" swaps the two backgrounds. "Normal" has no tracks of
    /// its own, so it adds nothing to the nodes as they were built.
    /// </summary>
    static Node Wheel() => Spot("Slot_111007_Wheel_0",
            Window.Look("NormalLook", Sprites.Panel + "reel-normal"),
            Window.Look("FreeLook", Sprites.Panel + "reel-free").Hidden(),
            Image("Frame", Sprites.Panel + "frame", Window.Width + 2 * FrameMargin, Window.Height + 2 * FrameMargin).OnStage(Orders.Board))
        .With(Window.Nodes(Spot("LockLayer")))
        .Plays(
            Once("Normal"),
            Once("Free", Hide("NormalLook"), Show("FreeLook")));

    /// <summary>
    /// Cell, art and sparks take orders 0, 1 and 2 on the symbols' layer. The turning swings less
    /// and less and ends at 0, so the clock stands upright again just as its pulse ends, both after
    /// 1.6 seconds.
    /// </summary>
    static Node GoldClock() => Spot("Slot_111007_LockItem",
            Image("Cell", Sprites.Panel + "lock-cell").OnStage(0, Layers.SlotSymbol),
            Image("Art", Symbols.SpriteOf(Symbols.GoldClock)).OnStage(1, Layers.SlotSymbol),
            Effects.Glitter("Sparks", Window.Cell.X, Window.Cell.Y).Hidden().OnStage(2, Layers.SlotSymbol))
        .Plays(
            Once("Normal"),
            Once("Win",
                Pulse("Art", to: 1.16f, ClockWinTime),
                Through("Art", Channel.Rotation, ClockWinTime, 0, 12, -12, 9, -9, 5, 0),
                Show("Sparks")));

    /// <summary>
    /// Outlines a single cell, while the anticipation frame is one cell wide and as high as the
    /// whole window.
    /// </summary>
    static Node WinFrame() => Spot("Slot_111007_Frame",
        Effects.Outline("Light", Window.Cell.X, Window.Cell.Y, thickness: 4).Twinkling(time: .42f, dimmest: .6f)
            .OnStage(layer: Layers.SlotSymbol));

    static Node AnticipationFrame() => Window.AnticipationFrame("Slot_111007_0_DrumMode",
        Effects.Outline("Light", Window.Cell.X, Window.Height, thickness: 7), sparks: 10);

    /// <summary>
    /// A higher level lies further left: Mini is at 5 + 1.5 * 226 = 344, Minor at 118, Major at
    /// -108 and Grand at -334. The 1.5 centres four plates and would have to change with their
    /// number.
    /// </summary>
    static Node Jackpots() => Staged("Slot_111007_Jackpot", Orders.Sign,
        JackpotNames.SelectMany((name, level) => Plate(name, x: PlatesX + (1.5f - level) * PlateStep, y: 0)));
}
