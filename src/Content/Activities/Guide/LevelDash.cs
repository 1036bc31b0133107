/*
 * Builds one widget in two layouts, a tall one for landscape and a flat one for portrait. Widget
 * takes every position from a Shape, so both layouts have the same tree below the root, and one
 * set of paths and clips serves both. Content holds the board, the host and the reward icons with
 * their own clips; the texts lie beside it and have theirs on the root.
 */
using Parlune.Engine;
using static Parlune.Content.Activities.GoalPieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Guide;

/// <summary>The guide's widget beside the reels: the host and a board with the next level and its reward.</summary>
static class LevelDash
{
    /// <summary>
    /// The old icon shrinks during the first half, .55 seconds, and the new one grows during the
    /// second. Both halves come from this number, so they can't overlap.
    /// </summary>
    const float SwapTime = 1.1f;

    /// <summary>Where the pieces stand, from the widget's upper left corner.</summary>
    sealed record Shape(Box Whole, Box Board, Box Host, Box Level, Box Icon, Box Task);

    /// <summary>
    /// All boxes are measured from the corner of Whole, not of Board. The board ends at the
    /// widget's lower edge, 104 + 226 = 330 here and 14 + 122 = 136 in the flat shape, so a change
    /// to one of these numbers calls for another. The host reaches 16 into the board here.
    /// </summary>
    static readonly Shape tall = new(
        Whole: new(0, 0, 150, 330),
        Host: new(15, 0, 120, 120),
        Board: new(0, 104, 150, 226),
        Level: new(15, 116, 120, 42),
        Icon: new(33, 154, 84, 84),
        Task: new(14, 232, 122, 88));

    // In portrait the reels fill the width, and little height is left between them and the jackpots.
    static readonly Shape flat = new(
        Whole: new(0, 0, 216, 136),
        Host: new(2, 0, 70, 70),
        Board: new(0, 14, 216, 122),
        Level: new(68, 26, 80, 40),
        Icon: new(146, 8, 64, 64),
        Task: new(10, 68, 196, 58));

    /// <summary>
    /// The place in the list gives the name, from "Tip1" to "Tip3", on both sides. A new order
    /// would therefore put other words under the same name.
    /// </summary>
    static readonly string[] tips =
    [
        "Reach the level on my board, and its reward is yours!",
        "The more you bet, the faster you level up!",
        "Great job! Level 30 brings a free piggy!",
    ];

    public static Node Landscape() => Widget("LevelDash", tall);

    public static Node Portrait() => Widget("LevelDashV", flat);

    /// <summary>
    /// "Switch" squeezes both texts flat and opens them again, which can cover a change of words.
    /// The tips start 16 inside the widget's edge, and SideBubble adds a gap of 26, so a bubble
    /// begins 10 outside it: at 85 from the middle in the tall shape, whose edge is at 75.
    /// </summary>
    static Node Widget(string name, Shape shape) => Area(name,
            Area("Canvas",
                Content(shape),
                Text("LevelText", "", Styles.Gold(32), shape.Level.Width).Place(shape.Level, within: shape.Whole),
                Text("TaskDesc", "", Styles.White(Styles.SmallestInPortrait), wraps: true)
                    .Sized(shape.Task.Width, shape.Task.Height).Place(shape.Task, within: shape.Whole),
                Tips("TipLeft", shape, toRight: false),
                Tips("TipRight", shape, toRight: true))
            .With(BelowBars()))
        .Plays(
            Once("Rest"),
            Once("Switch", Through("Canvas/LevelText", Channel.ScaleY, .5f, 1, 0, 1), Through("Canvas/TaskDesc", Channel.ScaleY, .5f, 1, 0, 1)));

    /// <summary>
    /// "Icons01" and "Icons02" lie on the same spot with the same pictures, one for the present
    /// reward and one for the next. "Huan02" swaps them and leaves the first at scale 0, so it has
    /// to be brought back before it can be seen again.
    /// </summary>
    static Node Content(Shape shape) => Area("Content",
            Panel("Board", shape.Board.Width, shape.Board.Height).BordersScaled(.45f).Place(shape.Board, within: shape.Whole),
            Image("DashNpcLeft", "GuideAtlas/host-2", shape.Host.Width).Place(shape.Host, within: shape.Whole).Blocking(),
            Image("DashNpcRight", "GuideAtlas/host", shape.Host.Width).Place(shape.Host, within: shape.Whole).Blocking(),
            Image("Light", "glow", shape.Icon.Width).Place(shape.Icon, within: shape.Whole),
            Icons("Icons01", shape),
            Icons("Icons02", shape).Hidden(),
            Area("Sparks", CoinBurst.Sparks("Burst")).Place(shape.Icon, within: shape.Whole).Hidden())
        .Sized(shape.Whole.Width, shape.Whole.Height)
        .Plays(
            Loop("Normal", Pulse("Icons01", to: 1.07f, time: 2), Pulse("Light", to: 1.15f, time: 2)),
            Once("Huan01", Blink("Icons01"), Show("Sparks"), Bump("Light", to: 1.8f, time: .8f)),
            Once("Huan02",
                Scale("Icons01", new Key(0, 1), new Key(SwapTime / 2, 0, KeyCurve.InBack)),
                Show("Icons02"),
                Grow("Icons02", at: SwapTime / 2, time: SwapTime / 2)));

    /// <summary>
    /// Only the coin starts visible in each set. Another reward needs its picture shown and the
    /// coin hidden, or the two overlap.
    /// </summary>
    static Node Icons(string name, Shape shape) => Area(name,
        Image("Coin", "GuideAtlas/coins", shape.Icon.Width),
        Image("Piggy", "GuideAtlas/piggy", shape.Icon.Width).Hidden(),
        Image("DailyMission", "GuideAtlas/missions", shape.Icon.Width).Hidden(),
        Image("FreePiggy", "GuideAtlas/free-piggy", shape.Icon.Width).Hidden()).Place(shape.Icon, within: shape.Whole);

    /// <summary>The host speaks them, at the height of her mouth.</summary>
    static Node Tips(string name, Shape shape, bool toRight) => Area(name, tips.Select((text, i) =>
        SideBubble($"Tip{i + 1}", text, width: 246, height: 104, toRight)
            .At((shape.Whole.Width / 2 - 16) * (toRight ? 1 : -1), shape.Whole.Height / 2 - shape.Host.Height * .7f).Hidden()));
}
