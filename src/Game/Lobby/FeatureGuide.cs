/*
 * Keeps a map of guide steps and answers whether a hint is still due. The server's copy replaces
 * the map on each sync, and local steps are sent back on request.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>Remembers which one-time hints a new player has seen.</summary>
public class FeatureGuide(Client client) : FeatureBase(FeatureType.GUIDE, client)
{
    JsonObject guideInfo = [];

    /// <summary>The first machine comes with the game.</summary>
    protected override void InitializeLogic() => Slot.FeatureSlot.SetDownloaded("111001");

    public override void SyncRemoteFeatureInfo(JsonObject? featureInfo) =>
        guideInfo = featureInfo?["guideInfo"]?.DeepClone() as JsonObject ?? [];

    /// <summary>
    /// The key alone counts: a step stored as false also ends its hint.
    /// </summary>
    public bool CheckNeedShowTapSpin() => !guideInfo.ContainsKey("GuideTapToSpin");

    public bool NeedShowStoreBonusGuide() => !guideInfo.ContainsKey("GuideStoreBonus");

    public void UpdateGuideStepMap(string step, bool value, bool syncToServer)
    {
        guideInfo[step] = value;
        // A JSON node can have just one parent. Sending guideInfo itself would tie it to this
        // request, and the next one would throw.
        if (syncToServer)
            UseFeature(FeatureActionType.GUIDE_UPDATE_GUIDE_STEP, new JsonObject { ["guideInfo"] = guideInfo.DeepClone() });
    }
}
