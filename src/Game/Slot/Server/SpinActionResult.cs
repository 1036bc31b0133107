using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>The server's whole answer to a spin; the machine reads only the spin result in it.</summary>
public readonly record struct SpinActionResult(
    int subjectId, JsonObject? spinResult, Dictionary<string, double>? jackpotValueMap,
    List<FeatureItemSettlement>? settlements, long spinCount, long msgId)
{
    public static SpinActionResult Parse(JsonObject? json) => new(
        JsonHelper.Parse("subjectId", 0, json),
        JsonHelper.Parse<JsonObject?>("spinPanel", null, json),
        JsonHelper.ParseDict("jackpotValueMap", 0d, json),
        FeatureItemFactory.InstantiateItemSettlements(json?["settlements"] as JsonArray, "spin"),
        JsonHelper.Parse("spinCount", 0L, json),
        JsonHelper.Parse("msgId", 0L, json));
}
