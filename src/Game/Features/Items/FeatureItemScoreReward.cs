using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

public sealed class FeatureItemScoreRewardInfo() : FeatureItemInfo(FeatureItemType.SCORE_REWARD)
{
    public int delta;

    public override void Initialize(JsonObject serverObj) => UpdateItem(serverObj);

    public override void UpdateItem(JsonObject? serverObj) => delta = JsonHelper.Parse("delta", delta, serverObj);

    public override string GetDescText() => delta.GetCommaFormat();
}

public sealed class FeatureItemScoreRewardResult() : FeatureItemResult(FeatureItemType.SCORE_REWARD)
{
    public int score;
    public int delta;

    public override void Initialize(JsonObject serverObj)
    {
        score = JsonHelper.Parse("score", 0, serverObj);
        delta = JsonHelper.Parse("delta", 0, serverObj);
    }

    public override bool IsNumber() => true;
}

/// <summary>Points for the daily missions.</summary>
public sealed class FeatureItemScoreRewardSettlement() : FeatureItemSettlement(FeatureItemType.SCORE_REWARD)
{
    public int delta;
    JsonObject? scoreInfo;

    public override void Initialize(JsonObject serverObj)
    {
        delta = JsonHelper.Parse("delta", 0, serverObj);
        scoreInfo = serverObj["scoreInfo"] as JsonObject;
    }

    protected override void PerformSettleAction()
    {
        if (scoreInfo != null)
            Client.Mission?.UpdateScoreInfo(scoreInfo);
    }
}
