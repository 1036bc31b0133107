/*
 * Builds the widget as an icon with a progress bar, a task panel that folds out below the bar, and
 * tips to either side. TaskPanel stacks three tasks, and each Task joins a Gauge with a
 * description for the left and one for the right. The panel, tasks, gauges and tips each have
 * their own clips, so they can be played independently. The sizes at the top tie the parts
 * together: panel, masks and gauges are placed from them.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Activities.GoalPieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Quest;

/// <summary>The quest's widget beside the reels: its icon and a bar, and below them a panel with a gauge for each task.</summary>
static class QuestWidget
{
    const float Width = 112;
    /// <summary>
    /// The two masks give the widget's extent folded and unfolded. Both have their top at 66: the
    /// tall one is 132 + 300 - 10 = 422 high with its middle at -145. It ends at -356, which is 10
    /// below the panel's foot at -346.
    /// </summary>
    const float FoldedHeight = 132;
    const float BarY = -46;
    const float PanelHeight = 300;
    const float GaugeSize = 72;
    const float GaugeStep = 76;
    const float FoldTime = .25f;
    const string Tasks = "_nodeChallenge";

    public static Node Widget() => Area("dovid_quest_widget",
        Area("_maskHide").Sized(Width, FoldedHeight),
        Area("_maskShow").Sized(Width, FoldedHeight + PanelHeight - 10).At(0, -PanelHeight / 2 + 5),
        Area("_nodeAll",
                TaskPanel().At(0, BarY),
                IconButton("clicked", "icon-quest", 100).At(0, 14).Shining(),
                Bar("progressBar", Paint.Green, Width - 4, height: 36).Blocking().At(0, BarY).With(Image("ProgressFx", "spark", 30)),
                Text("_lbProgress", "", Styles.White(Styles.SmallestInPortrait), width: 80).At(0, BarY),
                Area("_node_spinning", SpinningTip("left", toRight: false), SpinningTip("right", toRight: true)))
            .With(BelowBars()));

    /// <summary>
    /// The panel hangs down from y 0 of the tasks node, so scaling that node in y folds it up
    /// towards the bar. It's built hidden, which is why "hide" needs no tracks. "disappear" has to
    /// show it until FoldTime, or the folding couldn't be seen.
    /// </summary>
    static Node TaskPanel() => Area("_node_task_panel",
            Area(Tasks,
            [
                Panel("Panel", Width - 8, PanelHeight).BordersScaled(.35f).At(0, -PanelHeight / 2),
                .. Enumerable.Range(1, 3).Select(Task),
                IconButton("_btnUp", "round-up", 48).At(0, 16 - PanelHeight),
            ]).Hidden())
        .Plays(
            Once("hide"),
            Once("normal", Show(Tasks)),
            Once("appear", Show(Tasks), Move(Tasks, Channel.ScaleY, new Key(0, 0), new Key(FoldTime, 1, KeyCurve.Back))),
            Once("disappear", Show(Tasks, until: FoldTime), Move(Tasks, Channel.ScaleY, new Key(0, 1), new Key(FoldTime, 0, KeyCurve.In))));

    /// <summary>
    /// Numbers start at 1, which puts the gauges at -62, -138 and -214. The step of 76 leaves 4
    /// between gauges of 72.
    /// </summary>
    static Node Task(int number) => Area($"CCNode_{number}",
            Gauge(),
            Area("Desc", Beside("left", "", toRight: false), Beside("right", "", toRight: true)).Hidden())
        .At(0, 14 - GaugeStep * number)
        .Plays(Once("rest"), Once("desc_appear", TipOpens("Desc")), Once("desc_disappear", TipCloses("Desc")));

    /// <summary>The game raises the bar from below the clipped area into it.</summary>
    static Node Gauge()
    {
        const float inside = GaugeSize - 18;
        var bar = Shade("_progressBar", "#3fc428").Pinned(.5f, 0).Sized(inside, inside);
        // The bar's top is pinned to the clip's bottom, so at y 0 it's wholly outside. Raising it
        // by inside (72 - 18 = 54) fills the gauge, and by 27 fills half.
        bar.Layout!.Pivot = new Vector2(.5f, 1);
        var clip = Area("clipLayer", bar.At(0, 0)).Sized(inside, inside).With(new ClipArea());
        // With its pivot at the bottom, the clip must start half its height below the middle to be
        // centred in the field.
        clip.Layout!.Pivot = new Vector2(.5f, 0);
        return Field("_ccbProgress", GaugeSize, GaugeSize).Blocking().With(new Button()).With(
                clip.At(0, -inside / 2),
                Text("_lbProgress", "", Styles.White(Styles.SmallestInPortrait), GaugeSize - 8),
                Image("Check", "check", 54).Hidden())
            .Plays(
                Once("normal"),
                Once("finish", Show("Check"), Hide("_lbProgress")),
                Once("normal_finish", Show("Check"), Hide("_lbProgress"), Grow("Check")));
    }

    static Node SpinningTip(string name, bool toRight) => Area(name,
            Beside("Bubble", "Tap again after this spin to see the map.", toRight).Hidden())
        .Plays(Once("rest"), Once("appear", TipOpens("Bubble")), Once("disappear", TipCloses("Bubble")));

    /// <summary>
    /// Starts the bubble at the gauge's edge, 36 to the right or left of the middle, so that it
    /// doesn't cover the gauge.
    /// </summary>
    static Node Beside(string name, string text, bool toRight) =>
        SideBubble(name, text, width: 290, height: 74, toRight).At(toRight ? GaugeSize / 2 : -GaugeSize / 2, 0);
}
