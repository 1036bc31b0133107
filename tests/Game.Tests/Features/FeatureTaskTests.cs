/*
 * Checks feature tasks without a running game: FeatureTaskFactory turns a task's JSON into its
 * wording, and FeatureTaskNode builds a task list that later updates change in place.
 */
using System.Text.Json.Nodes;
using Hotfix;
using Xunit;

namespace Parlune.Game.Tests;

public class FeatureTaskTests
{
    static JsonObject Json(string text) => JsonNode.Parse(text)!.AsObject();

    /// <summary>
    /// Number styles differ by task: a spin count stays 1500, coins are grouped as 2,500,000, and a
    /// billion shrinks to 1B.
    /// </summary>
    [Theory]
    [InlineData("""{"taskType":1002,"targetLevel":1200}""", "REACH LEVEL 1,200")]
    [InlineData("""{"taskType":3001,"finishCount":1500}""", "Spin 1500 Times")]
    [InlineData("""{"taskType":3005,"finishCount":2500000}""", "Win 2,500,000 Coins")]
    [InlineData("""{"taskType":3004,"finishCount":1000000000}""", "Bet 1B Coins")]
    [InlineData("""{"taskType":3007,"finishCount":3,"specificWin":5000}""", "Win Over\n5,000 Coins\n3 Times")]
    [InlineData("""{"taskType":3008,"finishCount":9000,"targetSpinCount":20}""", "Win 9,000 Coins In 20 Spins")]
    public void A_task_says_what_it_asks_for(string task, string text) => Assert.Equal(text, FeatureTaskFactory.CreateTask(Json(task))!.GetDescText());

    [Fact]
    public void A_node_leaves_out_unknown_tasks_and_an_update_changes_only_what_it_names()
    {
        var node = new FeatureTaskNode(Json("""
            {"status":2,"taskList":[
                {"taskType":9999,"taskId":1},
                {"taskType":3001,"taskId":2,"finishCount":10,"rewardItems":[{"type":1,"delta":70}]},
                {"taskType":3002,"taskId":3,"finishCount":0}]}
            """));
        node.UpdateTaskNode(Json("""{"taskUpdateList":[{"taskId":2,"currentCount":5,"rewardItems":[]}]}"""));
        // Task 9999 is dropped, so GetTask(0) is task 2. Its 5 of 10 gives .5, the task with
        // finishCount 0 counts as 1, and their mean is .75. The empty rewardItems leaves the 70
        // chips.
        Assert.Equal((2, .75f, 70, FeatureTaskStatusType.ACTIVE), (node.taskList.Count, node.GetProgress(), node.GetTask(0)!.RewardChips, node.status));
    }
}
