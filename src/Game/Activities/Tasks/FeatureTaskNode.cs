/*
 * Holds one quest stop, built from the server's JSON and then changed in place by UpdateTaskNode.
 * The task list is made once; updates are passed on to the tasks in it by id. The node's status
 * comes from the server and is not derived from its tasks.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

public enum FeatureNodeType { DEFAULT }

/// <summary>One stop of the quest: a few tasks and one reward for all of them.</summary>
public sealed class FeatureTaskNode : FeatureGoal
{
    public FeatureTaskNode(JsonObject taskInfo)
    {
        ReadIdentity(taskInfo);
        taskList = FeatureTaskFactory.CreateTasks(taskInfo["taskList"]);
        UpdateStatus("status", taskInfo);
        UpdateRewards(taskInfo, "FeatureTaskNode");
    }

    public int nodeId { get; private set; }
    public FeatureNodeType nodeType { get; private set; }
    public List<FeatureTask> taskList { get; }

    public void UpdateTaskNode(JsonObject updateInfo)
    {
        ReadIdentity(updateInfo);
        // Updates name the status "nodeStatus", while the constructor's JSON calls it "status".
        // Rewards are not read again here.
        UpdateStatus("nodeStatus", updateInfo);
        foreach (var update in (updateInfo["taskUpdateList"] as JsonArray ?? []).OfType<JsonObject>())
            FeatureTask.UpdateAll(taskList, update);
    }

    /// <summary>
    /// An index outside the list gives null, so a node may have fewer tasks than the widget has
    /// gauges.
    /// </summary>
    public FeatureTask? GetTask(int index) => taskList.ElementAtOrDefault(index);

    public FeatureTask? GetTaskByType(FeatureTaskType taskType) => taskList.Find(task => task.taskType == taskType);

    /// <summary>From 0 to 1.</summary>
    public float GetProgress() => taskList.Count == 0 ? 0 : taskList.Average(task => task.GetProgress());

    void ReadIdentity(JsonObject json)
    {
        nodeId = JsonHelper.Parse("nodeId", nodeId, json);
        nodeType = (FeatureNodeType)JsonHelper.Parse("nodeType", (int)nodeType, json);
    }
}
