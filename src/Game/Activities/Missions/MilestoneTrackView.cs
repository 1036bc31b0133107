/*
 * Draws the score track from Client.Mission.scoreInfo. DailyMissionDialog decides when:
 * UpdateScore moves the bar and its spark, PlayPointEffect plays a chest's effect, and
 * UpdateMileStonePointStatus places the chests and shows which are claimed. Spark and chests get
 * their X from PlaceOf, so they line up with the bar. One tip serves the three chests, and
 * tipPoint tells whose it is.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The score track in the mission dialog: the cup, the bar, and three chests that tell what they hold.</summary>
public sealed class MilestoneTrackView(Node node) : UIView(node)
{
    /// <summary>
    /// Public because the mission dialog waits this long between moving the bar and playing the
    /// chest's effect.
    /// </summary>
    public const float FillTime = 1;

    const int Points = 3;

    Picture progressBar = null!;
    Animator tip = null!;
    int tipPoint;

    public Node Cup => Get("DailyMission_Jiangbei");

    static ScoreInfo Score => Client.Mission.scoreInfo;

    public override void BindingViewVariable()
    {
        progressBar = Get<Picture>("MilestoneBar_Jindu");
        tip = Get<Animator>("MilestonePo");
        foreach (int point in Enumerable.Range(0, Points))
            BindClick(PathOf(point), () => OnMileStonePointClick(point)).OnDeselected(CloseTip);
        SubscribeEvent<EventDailyMissionCupCanvas>(SetCupCanvas);
    }

    public void UpdateTime() =>
        Get<Label>("DailyMission_Jiangbei/LeftTime_Txt").Text = Utils.SecToTime(Client.Mission.GetScoreLeftTime());

    public void UpdateScore()
    {
        float progress = Score.GetProgress();
        // The shown score stops at the full one: 1250 points read 1000/1000.
        Get<Label>("Score_Txt").Text = $"{Math.Min(Score.currentScore, ScoreInfo.FullScore)}/{ScoreInfo.FullScore}";
        progressBar.TweenFill(progress, FillTime);
        var spark = Get("jindutiao");
        // A full bar has no moving end, so the spark is hidden.
        spark.Active = progress < 1;
        spark.TweenX(PlaceOf(progress), FillTime);
    }

    public void UpdateMileStonePointStatus()
    {
        // The smaller count keeps both sides in range: with two milestones the third chest stays
        // as it was, and a fourth milestone isn't drawn.
        for (int i = 0; i < Math.Min(Points, Score.pointList.Count); i++)
        {
            var point = Score.pointList[i];
            var button = Get(PathOf(i));
            button.Position = button.Position with { X = PlaceOf((float)point.score / ScoreInfo.FullScore) };
            button.Need<Label>("Score").Text = point.label;
            Chest(i).Play(point.IsClaimed() ? "JinbiComplete" : "JinbiIdle");
        }
    }

    public void PlayPointEffect(int point)
    {
        // The index comes from the server's answer and may have no chest here; the sound plays
        // anyway.
        if (point is >= 0 and < Points)
            Chest(point).Play("JinbiEffect");
        SoundManager.Instance?.PlaySfx("Mission_Milestone");
    }

    static string PathOf(int point) => $"Milestone_Dikuang{point + 1}";

    Animator Chest(int point) => Get<Animator>($"{PathOf(point)}/Milestone{point + 1}");

    /// <summary>
    /// Treats the bar's position as its middle: at X 0 and width 600, progress .25 gives -150 and 1
    /// gives 300.
    /// </summary>
    float PlaceOf(float progress) => progressBar.Node.Position.X + progressBar.Node.Layout!.Width * (progress - .5f);

    void OnMileStonePointClick(int point)
    {
        SoundManager.PlaySlotClickSound();
        // Pressing the same chest again closes the tip; another chest moves it there and plays it
        // anew.
        if (tip.State == "Appear" && tipPoint == point)
        {
            CloseTip();
            return;
        }
        tipPoint = point;
        tip.Node.Position = tip.Node.Position with { X = Get(PathOf(point)).Position.X };
        // A chest without a milestone shows 0.
        Get<Label>("MilestonePo/Bubble/Text").Text = (Score.pointList.ElementAtOrDefault(point)?.RewardChips ?? 0).GetAbbreviationFormat();
        tip.Play("Appear");
    }

    void CloseTip()
    {
        if (tip.State == "Appear")
            tip.Play("Close");
    }

    void SetCupCanvas(EventDailyMissionCupCanvas e)
    {
        // Order 0 switches the cup's own sorting off; another order lifts it to the system dialog
        // layer.
        var canvas = Cup.Get<Canvas>()!;
        (canvas.SortsItself, canvas.Layer, canvas.Order) = (e.order != 0, Layers.SystemDialog, e.order);
    }
}
