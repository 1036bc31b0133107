/*
 * Shows the current mission's reward and claims it when the button is pressed. On success the
 * coins are reported to the title bar and two flights start, the coins' and the points'; the
 * dialog closes when the coins have landed. On failure it closes at once and has the missions
 * refreshed.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Claims the current mission. Its coins fly to the title bar, its points into the mission dialog's cup.</summary>
public sealed class DailyMissionRewardDialog : BaseDialog
{
    public const float ScaleInPortrait = .68f;

    const float ScoreFlightTime = 1.6f;
    static readonly Vector3 bow = new(-50, 50, 0);

    /// <summary>
    /// Kept from construction on, because a successful claim moves the feature's taskIndex to the
    /// next mission before OnClaimed runs. Looking the task up there would report the next
    /// mission's chips.
    /// </summary>
    readonly FeatureTask task = Client.Mission.GetCurrentTask()!;
    readonly int taskIndex = Client.Mission.taskIndex;
    Button claimBtn = null!;

    public DailyMissionRewardDialog(string address) : base(address) => SetPortraitScale(ScaleInPortrait);

    public override void BindingViewVariable() => claimBtn = BindClick("UI/ClaimBtnAll/ClaimBtn", OnClaimClick);

    public override void OnViewReady()
    {
        Get<Label>("UI/JinBi/Jinbi_Txt").Text = task.RewardChips.GetCommaFormat();
        Get<Label>("UI/Jiangbei/Jiangbei_Txt").Text = task.RewardAmount(FeatureItemType.SCORE_REWARD).GetCommaFormat();
    }

    void OnClaimClick()
    {
        claimBtn.Interactable = false;
        Client.Mission.ClaimMissionReward(task.taskId, taskIndex, OnClaimed, OnClaimFailed);
    }

    /// <summary>The day is over, most likely; the mission dialog then shows the new one.</summary>
    void OnClaimFailed()
    {
        OnCloseClickedNoSound();
        Client.Mission.Refresh();
    }

    void OnClaimed()
    {
        // Comes before the isDestroyed check, so the title bar learns of the coins even when the
        // dialog is gone.
        EventBus.Dispatch(new EventBalanceUpdate(task.RewardChips, "DailyMissionClaim", hasAnimation: true, mute: true));
        if (isDestroyed)
            return;
        FlyReward();
        // Order 1 gives the cup its own sorting on the system dialog layer during the flight;
        // FlyComplete ends that with 0.
        EventBus.Dispatch(new EventDailyMissionCupCanvas(1));
        FlyUtils.Fly(Get("UI/JinBi"), FlyComplete);
    }

    void FlyComplete()
    {
        EventBus.Dispatch(new EventDailyMissionCupCanvas(0));
        OnCloseClickedNoSound();
    }

    void FlyReward()
    {
        // Without the mission dialog there is no cup to aim at, and just the coins fly.
        if (DialogManager.GetDialog(typeof(DailyMissionDialog)) is not DailyMissionDialog missions)
            return;
        var (score, cup) = (Get("UIParticle3"), missions.Cup);
        // The cup belongs to another dialog, so its place goes through world space into this one's
        // local space.
        var end = new Vector3(transform.ToLocal(cup.ToWorld(Vector2.Zero)), 0);
        score.Active = true;
        // The middle point is half the way plus the bow: from (0, 0) to (200, 100) the route
        // passes (50, 100).
        score.TweenAlong(Route.Smooth([score.Position, (score.Position + end) / 2 + bow, end]), ScoreFlightTime).OnEnd(() =>
        {
            score.Active = false;
            FlyUtils.Bump(cup);
        });
    }
}
