using System.Text.Json.Nodes;

namespace Hotfix;

public enum FeatureTaskType
{
    UNDEFINED = 0,
    AUTO_FINISH_TASK = 1,
    LEVEL_UP_TO = 1002,
    SPIN_COUNT = 3001,
    SPIN_WIN_COUNT = 3002,
    SPIN_BIG_WIN_COUNT = 3003,
    SPIN_COST_CHIPS = 3004,
    SPIN_WIN_CHIPS = 3005,
    SPIN_BIG_WIN_CHIP = 3006,
    SPIN_SPECIFIC_WIN_COUNT = 3007,
    SPIN_WIN_CHIPS_IN_COUNT = 3008,
}

/// <summary>How far a task, a quest's node or a milestone has come. At FINISH its reward can be claimed.</summary>
public enum FeatureTaskStatusType { UNDEFINED, INACTIVE, ACTIVE, FINISH, CLAIMED }

/// <summary>What tasks, nodes and milestones have in common: the server says how far they are, and what they pay.</summary>
public abstract class FeatureGoal
{
    public FeatureTaskStatusType status { get; private set; }
    public List<FeatureItemInfo> rewardItems { get; private set; } = [];

    public long RewardChips => RewardAmount(FeatureItemType.CHIPS);

    public void UpdateStatus(FeatureTaskStatusType newStatus) => status = newStatus;

    /// <summary>Takes the status that the server names under this key, if it names one.</summary>
    public void UpdateStatus(string key, JsonObject json) => status = (FeatureTaskStatusType)JsonHelper.Parse(key, (int)status, json);

    public bool IsFinish() => status == FeatureTaskStatusType.FINISH;
    public bool IsClaimed() => status == FeatureTaskStatusType.CLAIMED;
    public bool IsReached() => IsFinish() || IsClaimed();

    public FeatureItemInfo? GetRewardByType(FeatureItemType itemType) => rewardItems.Find(item => item.itemType == itemType);

    public long RewardAmount(FeatureItemType itemType) => (GetRewardByType(itemType) as FeatureItemAmountInfo)?.delta ?? 0;

    /// <summary>Without rewards in the object the old ones stay.</summary>
    protected void UpdateRewards(JsonObject json, string source) =>
        rewardItems = FeatureItemFactory.InstantiateItemInfos(json["rewardItems"] as JsonArray, source) ?? rewardItems;
}

/// <summary>Something the player has to do for the guide, a mission or the quest. Only the server counts.</summary>
public class FeatureTask(FeatureTaskType type) : FeatureGoal
{
    public FeatureTaskType taskType { get; } = type;
    public int taskId { get; private set; }
    public long currentCount { get; private set; }
    public long finishCount { get; private set; } = 1;

    public virtual void Initialize(JsonObject taskInfo)
    {
        taskId = JsonHelper.Parse("taskId", 0, taskInfo);
        UpdateTask(taskInfo);
    }

    /// <summary>Takes those values over that the update holds.</summary>
    public virtual void UpdateTask(JsonObject updateInfo)
    {
        currentCount = JsonHelper.Parse("currentCount", currentCount, updateInfo);
        finishCount = JsonHelper.Parse("finishCount", finishCount, updateInfo);
        UpdateStatus("status", updateInfo);
        UpdateRewards(updateInfo, $"FeatureTask.{taskType}");
    }

    public virtual string GetDescText() => "";

    public string GetDescLine() => GetDescText().Replace('\n', ' ');

    /// <summary>From 0 to 1.</summary>
    public float GetProgress() => currentCount >= finishCount ? 1 : (float)currentCount / finishCount;

    /// <summary>Hands an update to the tasks whose id it names.</summary>
    public static void UpdateAll(List<FeatureTask> tasks, JsonObject updateInfo)
    {
        int id = JsonHelper.Parse("taskId", 0, updateInfo);
        foreach (var task in tasks.Where(task => task.taskId == id))
            task.UpdateTask(updateInfo);
    }

    /// <summary>Rounded down, so that only what is done reads 100%. The small addition keeps 0.29 from reading 28%.</summary>
    public static string Percent(float progress) => $"{(int)(progress * 100 + .0001f)}%";
}
