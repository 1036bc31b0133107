/*
 * Shows VIP points and credits them to the player. Info and result put a plus sign before the
 * amount, while the settlement shows the bare number. Settling either syncs the feature results
 * from the server or adds the points locally, and the settle effect then handles a level-up.
 */
using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

public sealed class FeatureItemVipPointInfo() : FeatureItemAmountInfo(FeatureItemType.VIP_POINTS)
{
    public override string GetDescText() => "+" + base.GetDescText();
}

public sealed class FeatureItemVipPointResult() : FeatureItemAmountResult(FeatureItemType.VIP_POINTS)
{
    public override string GetDescText() => "+" + base.GetDescText();
}

/// <summary>VIP points. When they bring a new level, the feature's own update comes along and holds the new points.</summary>
public sealed class FeatureItemVipPointSettlement() : FeatureItemSettlement(FeatureItemType.VIP_POINTS)
{
    public long delta;
    public long current;
    public JsonObject? featureResults;

    public override void Initialize(JsonObject serverObj)
    {
        delta = JsonHelper.Parse("delta", 0L, serverObj);
        current = JsonHelper.Parse("current", 0L, serverObj);
        featureResults = JsonHelper.Parse<JsonObject?>("featureResults", null, serverObj);
    }

    public override string GetDescText() => delta.GetCommaFormat();

    public override void ShowSettleEffect(Action? endCallback)
    {
        // The callback has to be passed on or called in both cases, or whoever waits for the
        // effect would never continue.
        if (Client.Vip is { } vip)
            vip.ProcessLevelUp(endCallback);
        else
            endCallback?.Invoke();
    }

    protected override void PerformSettleAction()
    {
        // One way or the other, not both: the synced results already hold the new points, and
        // adding delta as well would count them twice.
        if (featureResults != null)
            Client.Get<FeatureMan>()?.SyncFeaturesResults(featureResults);
        else
            Client.Vip?.AddVipPoint(delta);
    }
}
