/*
 * Holds the day's missions and score track as the server reports them, and sends the claims.
 * SyncRemoteFeatureInfo replaces the state, SyncFeatureUpdateData passes on progress, and the
 * answers to claims change what they carry. Views read the properties and redraw on events that
 * are dispatched after the state has changed. Chips from a milestone wait in unshownChips until
 * ShowMilestoneChips reports them.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>
/// Cast from the server's numbers, from UNDEFINED = 0 to CLAIMED = 3, so the order must not change.
/// </summary>
public enum FeatureDailyMissionStatusType { UNDEFINED, ACTIVE, FINISH, CLAIMED }

/// <summary>The day's missions, which the player works through one after the other, and the score track that they fill.</summary>
public class FeatureDailyMission(Client client) : LevelLockedFeature(FeatureType.MISSION, client, int.MaxValue)
{
    const string Source = "DailyMission";

    // The title bar is told of a milestone's chips only when the player sees them.
    readonly List<FeatureItemChipsSettlement> unshownChips = [];
    FeatureDailyMissionStatusType status;
    /// <summary>
    /// Infinite until the first sync, so that PeriodEnd doesn't lie in the past before any data has
    /// come.
    /// </summary>
    double endTime = double.PositiveInfinity;

    public List<FeatureTask> taskList { get; private set; } = [];
    public int taskIndex { get; private set; }
    public ScoreInfo scoreInfo { get; private set; } = new([], double.PositiveInfinity);

    public bool IsComplete() => status == FeatureDailyMissionStatusType.CLAIMED;
    /// <summary>
    /// Null when the index lies outside the list, as it does before the first sync, when the list
    /// is empty.
    /// </summary>
    public FeatureTask? GetCurrentTask() => taskList.ElementAtOrDefault(taskIndex);
    public int GetUnFinishedTaskCount() => taskList.Count(task => !task.IsClaimed());

    /// <summary>
    /// The earlier end counts: with 3600 seconds left for the missions and 600 for the track, the
    /// period ends in 600.
    /// </summary>
    protected override double PeriodEnd => Math.Min(endTime, scoreInfo.endTime);

    /// <summary>Seconds until the day ends.</summary>
    public int GetLeftTime() => SecondsUntil(endTime);

    public int GetScoreLeftTime() => SecondsUntil(scoreInfo.endTime);

    public void UpdateScoreInfo(JsonObject info) => scoreInfo.UpdateScoreInfo(info);

    public override void SyncRemoteFeatureInfo(JsonObject? featureInfo)
    {
        if (featureInfo == null)
            return;
        base.SyncRemoteFeatureInfo(featureInfo);
        status = (FeatureDailyMissionStatusType)JsonHelper.Parse("status", 0, featureInfo);
        endTime = EndOf(featureInfo);
        taskIndex = JsonHelper.Parse("taskIndex", 0, featureInfo);
        taskList = FeatureTaskFactory.CreateTasks(featureInfo["taskList"]);
        // A new object, because a ScoreInfo takes its end time on construction. Without this entry
        // the previous track stays.
        if (featureInfo["scoreInfo"] is JsonObject score)
            scoreInfo = new ScoreInfo(score, EndOf(score));
    }

    public override void SyncFeatureUpdateData(JsonObject? syncData)
    {
        if (JsonHelper.Parse("type", 0, syncData) != FeatureResultType.MISSION_TASK_UPDATE
            || syncData!["taskUpdateInfo"] is not JsonObject update)
            return;
        FeatureTask.UpdateAll(taskList, update);
        EventBus.Dispatch(new EventDailyMissionUpdate());
    }

    /// <summary>
    /// The order matters to the views: first the new state, then the caller's callback, then the
    /// event on which they redraw.
    /// </summary>
    public void ClaimMissionReward(int taskId, int index, Action? callBack, Action? errorCallBack) =>
        Ask(FeatureActionType.MISSION_CLAIM_TASK_REWARD, new JsonObject { ["taskIndex"] = index, ["taskId"] = taskId }, result =>
        {
            if (result.ContainsKey("missionStatus"))
                ApplyClaim(result);
            callBack?.Invoke();
            EventBus.Dispatch(new EventDailyMissionClaimSuccess());
        }, errorCallBack);

    /// <summary>Claims the first milestone that is reached and not paid; false when there is none.</summary>
    public bool CheckHaveScoreClaim()
    {
        // One milestone per call; a further one waits for the next call. True means that a claim
        // was sent, not that it succeeded.
        int index = scoreInfo.pointList.FindIndex(point => point.IsFinish());
        if (index >= 0)
            ClaimScoreReward(index);
        return index >= 0;
    }

    /// <summary>Lets the title bar count the chips of the milestones that were claimed and not shown yet.</summary>
    public void ShowMilestoneChips()
    {
        foreach (var chips in unshownChips)
            EventBus.Dispatch(new EventBalanceUpdate(chips.DeltaToShow, "DailyMissionScoreClaim", hasAnimation: true, mute: true));
        // Emptied so that the reward dialog and the closing mission dialog can both call this
        // without the chips being counted twice.
        unshownChips.Clear();
    }

    protected override void OnRefreshed() => EventBus.Dispatch(new EventDailyMissionRefresh());

    void ApplyClaim(JsonObject result)
    {
        status = (FeatureDailyMissionStatusType)JsonHelper.Parse("missionStatus", 0, result);
        // The claimed task is found by the answer's own index and updated before taskIndex moves
        // on. After claiming the first of three, taskStatus goes to task 0, then taskIndex becomes
        // 1 and nextTask updates that one.
        taskList.ElementAtOrDefault(JsonHelper.Parse("taskIndex", 0, result))?.UpdateStatus("taskStatus", result);
        if (result["nextTask"] is JsonObject nextTask)
        {
            taskIndex = JsonHelper.Parse("nextTaskIndex", 0, result);
            GetCurrentTask()?.UpdateTask(nextTask);
        }
        Settle(result, Source);
    }

    void ClaimScoreReward(int pointIndex) =>
        Ask(FeatureActionType.MISSION_CLAIM_SCORE_REWARD, new JsonObject { ["pointIndex"] = pointIndex }, result =>
        {
            if (result["scoreInfo"] is JsonObject score)
                UpdateScoreInfo(score);
            unshownChips.AddRange(Settle(result, Source).OfType<FeatureItemChipsSettlement>());
            // With no mission dialog open, nothing would show the chips later, so they are
            // reported right away.
            if (!DialogManager.HasDialog(typeof(DailyMissionDialog)))
                ShowMilestoneChips();
            // Comes after the new score is stored, as the dialog's routine draws the track from
            // scoreInfo.
            EventBus.Dispatch(new EventDailyMissionClaimScoreSuccess(JsonHelper.Parse("pointIndex", 0, result)));
        });
}
