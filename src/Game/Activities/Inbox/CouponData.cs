using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

public enum FeatureCouponType
{
    CHIPS = 1,
    SYSTEM_MESSAGE = 2,
    DISCOUNT = 3,
    SALE = 4,
}

/// <summary>An entry of the player's inbox.</summary>
public sealed class CouponData(JsonObject json)
{
    readonly double endTime = Launch.Stage.Clock.RealTime + JsonHelper.Parse("leftTime", 0L, json) / 1000;

    public int couponId { get; } = JsonHelper.Parse("couponId", 0, json);
    public FeatureCouponType type { get; } = (FeatureCouponType)JsonHelper.Parse("type", 0, json);
    public long validBeginTime { get; } = JsonHelper.Parse("validBeginTime", 0L, json);
    public string resource { get; } = JsonHelper.Parse("resource", "", json);
    public string message { get; } = JsonHelper.Parse("message", "", json);
    public FeatureItemInfo? primaryItem { get; } = FeatureItemFactory.InstantiateItemInfo(json["primaryItem"] as JsonObject, "Inbox");

    /// <summary>The place among the coupons that were seen before: messages, gifts, discounts, sales.</summary>
    public int sortType => type switch
    {
        FeatureCouponType.SYSTEM_MESSAGE => 1,
        FeatureCouponType.CHIPS => 2,
        _ => (int)type,
    };

    /// <summary>Whole seconds; 0 or less once it has expired.</summary>
    public long GetLeftTime() => (long)Math.Ceiling(endTime - Launch.Stage.Clock.RealTime);
}

/// <summary>What the server answers when a coupon is claimed.</summary>
public sealed class CouponClaimResult(JsonObject? json)
{
    public int couponId { get; } = JsonHelper.Parse("couponId", 0, json);
    public FeatureCouponType type { get; } = (FeatureCouponType)JsonHelper.Parse("type", 0, json);

    /// <summary>A message has none.</summary>
    public FeatureItemSettlement? primaryItem { get; } =
        FeatureItemFactory.InstantiateItemSettlement(json?["primaryItem"] as JsonObject, "Coupon");

    public void SettleAllItem() => primaryItem?.SettleItem();
}
