using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>A machine in the server's table.</summary>
public class SubjectServerConfig : IJsonParseable
{
    public int subjectId;
    public List<int>? jackpotIdList;

    /// <summary>A total bet is a base bet times this.</summary>
    public int virtualLineNum;
    public string title = "";

    public void Parse(JsonNode? json)
    {
        subjectId = JsonHelper.Parse("subjectId", 0, json);
        jackpotIdList = JsonHelper.ParseList("jackpotIdList", 0, json);
        virtualLineNum = JsonHelper.Parse("virtualLineNum", 0, json);
        title = JsonHelper.Parse("title", "", json);
    }
}

/// <summary>A bet that the server recommends, filled by field name.</summary>
public class RecommendBetInfos
{
    /// <summary>The place in the list of all base bets.</summary>
    public int betLevel;
    public long totalBet;
}

/// <summary>The answer to a spin, around what the machine itself reads.</summary>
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
