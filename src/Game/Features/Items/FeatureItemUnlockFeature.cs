/*
 * Carries the name of an unlocked feature through info, result and settlement, and each shows that
 * name as its text. The info can be updated again later, while the other two are filled by
 * Initialize. Settling changes nothing here, and the settle effect calls its callback at once.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

public sealed class FeatureItemUnlockFeatureInfo() : FeatureItemInfo(FeatureItemType.UNLOCK_FEATURE)
{
    public string unlockFeature = "";

    /// <summary>
    /// The present name is the fallback, so an update without the field doesn't clear it.
    /// </summary>
    public override void UpdateItem(JsonObject? serverObj) =>
        unlockFeature = JsonHelper.Parse("unlockFeature", unlockFeature, serverObj);

    public override string GetDescText() => unlockFeature;
}

public sealed class FeatureItemUnlockFeatureResult() : FeatureItemResult(FeatureItemType.UNLOCK_FEATURE)
{
    public string unlockFeature = "";

    public override void Initialize(JsonObject serverObj) => unlockFeature = JsonHelper.Parse("unlockFeature", "", serverObj);

    public override string GetDescText() => unlockFeature;
}

/// <summary>Nothing to settle: the feature itself is told by the server.</summary>
public sealed class FeatureItemUnlockFeatureSettlement() : FeatureItemSettlement(FeatureItemType.UNLOCK_FEATURE)
{
    public string unlockFeature = "";

    public override void Initialize(JsonObject serverObj) => unlockFeature = JsonHelper.Parse("unlockFeature", "", serverObj);

    public override string GetDescText() => unlockFeature;
}
