using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>What an answer says beyond the common records. Machines read their own keys in a subclass, after these.</summary>
public class ExtraInfo : IJsonParseable
{
    public LinkBonusInfo? linkBonusInfo;

    /// <summary>Jackpots as they stood when one was won, by id.</summary>
    public Dictionary<string, double>? recordJackpotValues;
    public Dictionary<string, double>? refreshJackpotValues;
    public List<Coordinate>? scatters;
    public List<Coordinate>? bonusLines;
    public List<long>? unlockTotalBetList;
    public int specialSymbolId;
    public CollectExtraInfo? collectExtraInfo;
    public int maxWildMulti;

    public virtual void Parse(JsonNode? json)
    {
        linkBonusInfo = JsonHelper.Parse<LinkBonusInfo?>("linkBonus", null, json);
        recordJackpotValues = JsonHelper.ParseDict("recordJackpotValues", 0d, json);
        refreshJackpotValues = JsonHelper.ParseDict("refreshJackpotValues", 0d, json);
        scatters = JsonHelper.ParseList<Coordinate>("scatters", null!, json);
        bonusLines = JsonHelper.ParseList<Coordinate>("bonusLines", null!, json);
        unlockTotalBetList = JsonHelper.ParseList("unlockTotalBetList", 0L, json);
        specialSymbolId = JsonHelper.Parse("specialSymbolId", -1, json);
        collectExtraInfo = JsonHelper.Parse<CollectExtraInfo?>("collectExtraInfo", null, json);
        maxWildMulti = JsonHelper.Parse("maxWildMulti", -1, json);
    }
}
