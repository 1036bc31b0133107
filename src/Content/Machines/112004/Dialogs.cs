/*
 * Builds the dialogs that open and close the free spins, and the dance of the pigs over the reels.
 * Both dialogs go through Board, which sets three floating figures and a picture of words above
 * the parts that the caller passes in. Dance builds its own scene instead and fades it out by
 * DanceTime.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.FeatureDialogs;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ThreeRoofs;

/// <summary>The way into the house game and out of it.</summary>
static class Dialogs
{
    /// <summary>The dialogs stand lower than usual, so that the wolf can be seen.</summary>
    const float Lowered = 150;
    /// <summary>
    /// Board sets its figures at -200, 0 and 200 from the middle; Dancer adds 20 to the gap.
    /// </summary>
    const float FigureGap = 200;
    const float DanceTime = 4.8f;

    static readonly Box Words = Line(y: 282, height: 100, width: 533);
    static readonly Box Figure = Line(y: 160, height: 160, width: 160);
    /// <summary>
    /// From left to right, so the second name stands in the middle. The same holds for Pigs, in the
    /// end dialog and in the dance.
    /// </summary>
    static readonly string[] Homes = ["house-1", "house-3", "house-2"];
    static readonly string[] Pigs = ["pig-farmer", "pig-mason", "pig-carpenter"];

    static readonly DialogStyle Style = new(Sprites.Feature + "plank", Sprites.Feature + "board")
    {
        HeadBox = Line(y: 270, height: 130, width: 720),
        Holder = "Node/UI",
        CloseState = "Finish",
    };

    public static IEnumerable<Node> All =>
    [
        Board("Slot_112004_FreespinBegin", "word-free", Homes,
            [.. Won(), SmallLine("Rule", "EVERY SCATTER BUILDS A HOUSE", y: 554), Start()]),
        Board("Slot_112004_FreespinEnd", "word-total", Pigs, [.. Sum("FreeNumTxt"), Note("IN THE FREE SPINS"), Collect("StartBtn")]),
        Dance(),
    ];

    /// <summary>
    /// Subtracting 1 from the index centres the row only if there are three figures. Their floating
    /// times are .8, .95 and 1.1 seconds, so they drift out of step.
    /// </summary>
    static Node Board(string name, string words, string[] figures, Node[] parts)
    {
        var dialog = Make(name, Style, title: "",
        [
            .. figures.Select((sprite, i) => Image(sprite, Sprites.Feature + sprite)
                .Place(Figure.Moved(right: (i - 1) * FigureGap))
                .Floating(height: 10, time: .8f + .15f * i)),
            Image("Words", Sprites.Feature + words).Place(Words),
            .. parts,
        ]);
        dialog.Find("Node")!.At(0, -Lowered);
        return dialog;
    }

    /// <summary>The pigs have got away once more: they hop in front of the reels among coins.</summary>
    static Node Dance()
    {
        // Kept apart from the shade, so that the dancers can grow into view while the shade
        // already covers the reels; the fade at the end takes both.
        var floor = Area("Floor",
        [
            Image("Light", "glow", 720, 440),
            Effects.CoinFountain("Coins", height: 420, handful: 14, rate: 9),
            .. Pigs.Select(Dancer),
            Text("Cheer", "WELL BUILT!", Styles.Gold(76), width: 640).At(0, -140),
        ]);
        var scene = Area("Scene", Shade("Shade", "#d012042a"), floor).Place(Reels.Glass, portrait: true);
        return Spot("Slot_112004_Dance", scene.OnStage(ReelWindow.CoverOrder, Layers.SlotSymbol))
            .Plays(Once("Default",
                Grow("Scene/Floor", at: .15f, time: .4f),
                FadeOut("Scene", at: DanceTime - .4f, time: .4f)));
    }

    /// <summary>
    /// The middle pig is up when its neighbours are down and swings the other way. Each list ends
    /// on the height it began with, so the loop has no jump.
    /// </summary>
    static Node Dancer(string pig, int index) => Image(pig, Sprites.Feature + pig)
        .At((index - 1) * (FigureGap + 20), 10)
        .Plays(Loop("Hop",
            Through("", Channel.Y, 1, index == 1 ? [60, 0, 60, 0, 60] : [0, 60, 0, 60, 0]),
            Swing(degrees: index == 1 ? -12 : 12)));
}
