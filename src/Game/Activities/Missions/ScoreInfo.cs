using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>The score track of the daily missions, with its milestones.</summary>
public sealed class ScoreInfo
{
    public const int FullScore = 1000;

    public ScoreInfo(JsonObject info, double end)
    {
        endTime = end;
        UpdateScoreInfo(info);
    }

    /// <summary>On the stage's clock of real time.</summary>
    public double endTime { get; }

    public int currentScore { get; private set; }
    public FeatureTaskStatusType status { get; private set; }

    /// <summary>The points that were gained last.</summary>
    public int delta { get; private set; }

    public List<DailyMissionPointInfo> pointList { get; private set; } = [];

    /// <summary>From 0 to 1.</summary>
    public float GetProgress() => Math.Min(1, (float)currentScore / FullScore);

    public void UpdateScoreInfo(JsonObject info)
    {
        currentScore = JsonHelper.Parse("currentScore", 0, info);
        status = (FeatureTaskStatusType)JsonHelper.Parse("status", 0, info);
        delta = JsonHelper.Parse("delta", delta, info);
        pointList = [.. (info["pointList"] as JsonArray ?? []).OfType<JsonObject>().Select(point => new DailyMissionPointInfo(point))];
    }
}

/// <summary>A milestone of the score track.</summary>
public sealed class DailyMissionPointInfo : FeatureGoal
{
    public DailyMissionPointInfo(JsonObject info)
    {
        score = JsonHelper.Parse("score", 0, info);
        label = JsonHelper.Parse("label", "", info);
        UpdateStatus("status", info);
        UpdateRewards(info, "DailyMission");
    }

    public int score { get; }
    public string label { get; }
}
