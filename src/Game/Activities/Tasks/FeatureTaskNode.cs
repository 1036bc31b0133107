using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>One stop of the quest: a few tasks and one reward for all of them.</summary>
public sealed class FeatureTaskNode : FeatureGoal
{
    public FeatureTaskNode(JsonObject taskInfo)
    {
        nodeId = JsonHelper.Parse("nodeId", 0, taskInfo);
        taskList = FeatureTaskFactory.CreateTasks(taskInfo["taskList"]);
        UpdateStatus("status", taskInfo);
        UpdateRewards(taskInfo, "FeatureTaskNode");
    }

    public int nodeId { get; private set; }
    public List<FeatureTask> taskList { get; }

    public void UpdateTaskNode(JsonObject updateInfo)
    {
        nodeId = JsonHelper.Parse("nodeId", nodeId, updateInfo);
        UpdateStatus("nodeStatus", updateInfo);
        foreach (var update in (updateInfo["taskUpdateList"] as JsonArray ?? []).OfType<JsonObject>())
            FeatureTask.UpdateAll(taskList, update);
    }

    public FeatureTask? GetTask(int index) => taskList.ElementAtOrDefault(index);

    /// <summary>From 0 to 1.</summary>
    public float GetProgress() => taskList.Count == 0 ? 0 : taskList.Average(task => task.GetProgress());
}
