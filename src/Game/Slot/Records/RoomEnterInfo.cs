using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>What the server tells when the player enters a machine, including running features.</summary>
public class RoomEnterInfo : IJsonParseable
{
    public int subjectId = -1;
    public FreeSpinInfo? freeSpinInfo;
    public LinkBonusInfo? linkBonusInfo;
    public StepSpinInfo? stepSpinInfo;

    /// <summary>The least total bets that unlock the jackpot levels, ascending.</summary>
    public List<long>? unlockTotalBetList;
    public bool nextNotCost;
    public Dictionary<string, double>? jackpotValueMap;

    public virtual ExtraInfo? GetExtraInfo() => null;

    public virtual void Parse(JsonNode? json)
    {
        if (json is not JsonObject record)
            return;
        subjectId = JsonHelper.Parse("subjectId", 0, record);
        freeSpinInfo = JsonHelper.Parse<FreeSpinInfo?>("freeSpinInfo", null, record);
        stepSpinInfo = JsonHelper.Parse<StepSpinInfo?>("stepSpinInfo", null, record);
        nextNotCost = JsonHelper.Parse("nextNotCost", false, record);
        unlockTotalBetList = JsonHelper.ParseList("unlockTotalBetList", 0L, record);
        jackpotValueMap = JsonHelper.ParseDict("jackpotValueMap", 0d, record);
    }
}

/// <summary>A room entry with the machine's own data.</summary>
public class RoomEnterInfo<T> : RoomEnterInfo where T : ExtraInfo
{
    public T? extraInfo;

    public override ExtraInfo? GetExtraInfo() => extraInfo;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        extraInfo = JsonHelper.Parse<T?>("enterExtra", null, json);
        if (extraInfo != null)
            linkBonusInfo = extraInfo.linkBonusInfo;
    }
}
