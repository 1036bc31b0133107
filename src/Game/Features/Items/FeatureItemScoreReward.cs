/*
 * Carries mission points from the server to the mission logic. The result keeps the score and its
 * change for display. The settlement keeps the server's score object and passes it on when the
 * item is settled.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

public sealed class FeatureItemScoreRewardInfo() : FeatureItemAmountInfo(FeatureItemType.SCORE_REWARD);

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
        // Null when the field is missing or no object; settling then does nothing. The node still
        // belongs to serverObj, so it can't be put into another JSON tree without a clone.
        scoreInfo = serverObj["scoreInfo"] as JsonObject;
    }

    protected override void PerformSettleAction()
    {
        if (scoreInfo != null)
            Client.Mission?.UpdateScoreInfo(scoreInfo);
    }
}
