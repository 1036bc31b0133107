/*
 * Turns a task's status into the look of its row: INACTIVE is locked, claimed is done, and the
 * rest is current and gets its details from ShowProgress. The claim button sends no request
 * itself. It plays the pick animation and then opens DailyMissionRewardDialog, where the claim is
 * made.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>One mission's row: locked, under way, ready to claim, or done.</summary>
public sealed class DailyMissionItemView(Node node) : UIView(node)
{
    // A shorter bar would lose its round ends.
    const float ShortestBar = 26f / 242;
    const float ClaimDelay = .9f;
    const float OtherRewardsAlpha = .55f;
    const int DigitsOfShortenedSum = 10;

    Button claimBtn = null!;

    public override void BindingViewVariable() => claimBtn = BindClick("ProgressingObj/ClaimBtnAll/ClaimBtn", OnClaimClick);

    /// <summary>Without a task the row is hidden.</summary>
    public void SetData(FeatureTask? task, int taskIndex)
    {
        transform.Active = task != null;
        if (task == null)
            return;
        bool locked = task.status == FeatureTaskStatusType.INACTIVE;
        // Current covers both a mission under way and one that is finished but not claimed.
        bool current = !locked && !task.IsClaimed();
        Get("LockObj").Active = locked;
        Get("CompletedObj").Active = task.IsClaimed();
        // The title and this background belong to locked rows as well as to claimed ones.
        Get("CompletedBg").Active = Get("ItemTitle").Active = !current;
        Get<Label>("ItemTitle").Text = $"MISSION {taskIndex + 1}";
        Get("Rewards").GetOrAdd<Fade>().Alpha = current ? 1 : OtherRewardsAlpha;
        Get<Label>("Rewards/Chips").Text = task.RewardChips.GetCommaOrSimplify(DigitsOfShortenedSum);
        Get<Label>("Rewards/Score").Text = $"+{task.RewardAmount(FeatureItemType.SCORE_REWARD)}";
        Get("ProgressingObj").Active = current;
        if (current)
            ShowProgress(task);
    }

    void ShowProgress(FeatureTask task)
    {
        float progress = task.GetProgress();
        // The shortest bar is 26 / 242, about .107: progress .05 is drawn as .107, .5 stays .5,
        // and 0 leaves the bar empty.
        Get<Picture>("ProgressingObj/ProgressingBar/ProgressBar").Fill = progress > 0 ? Math.Max(ShortestBar, progress) : 0;
        Get<Label>("ProgressingObj/Progress_Txt").Text = FeatureTask.Percent(progress);
        var description = Get<Label>("ProgressingObj/Progressing_Txt");
        description.Text = task.GetDescLine();
        // A finished task's description makes room for the claim button.
        description.Node.Active = !task.IsFinish();
        Get("ProgressingObj/ClaimBtnAll").Active = Get("ProgressingObj/CompleteTxtObj").Active = task.IsFinish();
        Get("ProgressingObj/FinishedBg").Active = task.IsFinish();
        // Undoes the lock from OnClaimClick, so a redrawn row can be pressed again.
        claimBtn.Interactable = true;
    }

    void OnClaimClick()
    {
        claimBtn.Interactable = false;
        transform.Get<Animator>()!.Play("ClaimPick");
        SoundManager.Instance?.PlaySfx("Slot_DailyMission");
        DelayCall(ClaimDelay, () =>
        {
            // The current task may have changed during the delay, and the reward dialog reads it
            // on construction without a null check, so it is looked up again here.
            if (Client.Mission.GetCurrentTask()?.IsFinish() == true)
                DialogManager.ShowDialog<DailyMissionRewardDialog>("DailyMissionRewardDialog", isFullScreenDialog: true);
        });
    }
}
