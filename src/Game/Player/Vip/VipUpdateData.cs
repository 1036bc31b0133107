/*
 * Parses a server result into the new VIP level, points and gifts, beside the old points that the
 * level-up dialog's first bar needs.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>A new VIP level, with the points from before for the way there.</summary>
public sealed class VipUpdateData(JsonObject result, long oldVipPoints, long oldLevelVipPoints)
{
    public readonly int vipLevel = JsonHelper.Parse("vipLevel", 0, result);
    public readonly long vipPoints = JsonHelper.Parse("vipPoints", 0L, result);
    public readonly long levelVipPoints = JsonHelper.Parse("levelVipPoints", 0L, result);

    public readonly List<FeatureItemSettlement>? settlements =
        FeatureItemFactory.InstantiateItemSettlements(result["settlements"] as JsonArray, "vipLevelUp");

    /// <summary>
    /// FeatureVip must create this object before overwriting its own points, or the old values are
    /// lost.
    /// </summary>
    public readonly long oldVipPoints = oldVipPoints;
    public readonly long oldLevelVipPoints = oldLevelVipPoints;
}
