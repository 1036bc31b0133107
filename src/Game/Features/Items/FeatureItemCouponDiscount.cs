/*
 * Carries a coupon's discount as an offer and as a result, and puts it into effect by handing the
 * nested feature updates to FeatureMan.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

public sealed class FeatureCouponDiscountInfo() : FeatureItemInfo(FeatureItemType.DISCOUNT)
{
    public float delta;

    /// <summary>
    /// An update without "delta" keeps the present discount.
    /// </summary>
    public override void UpdateItem(JsonObject? serverObj) => delta = JsonHelper.Parse("delta", delta, serverObj);
}

public sealed class FeatureItemCouponDiscountResult() : FeatureItemResult(FeatureItemType.DISCOUNT)
{
    public float delta;

    public override void Initialize(JsonObject serverObj) => delta = JsonHelper.Parse("delta", 0f, serverObj);

    public override bool IsNumber() => true;
}

/// <summary>A coupon takes effect in the shop, through that feature's own update.</summary>
public sealed class FeatureItemCouponDiscountSettlement() : FeatureItemSettlement(FeatureItemType.DISCOUNT)
{
    JsonObject? featureResults;

    public override void Initialize(JsonObject serverObj) => featureResults = serverObj["featureResults"] as JsonObject;

    /// <summary>
    /// SyncFeaturesResults passes each entry to the feature whose number is its key; null results
    /// change nothing.
    /// </summary>
    protected override void PerformSettleAction() => Client.Get<FeatureMan>()?.SyncFeaturesResults(featureResults);
}
