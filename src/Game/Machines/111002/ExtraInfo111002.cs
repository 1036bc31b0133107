/*
 * Turns the server's extra JSON for this machine into typed fields. Parse reads the battle's
 * fields from the outer object and most of the duel's result from the nested "rewardInfo".
 * BonusGameState111002 then copies the duel's part, on entering the room and after each spin, and
 * puts empty lists in place of null ones.
 */
using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.Plumepaw;

/// <summary>What the server tells of duel and battle. The states that take these fields explain them.</summary>
public class ExtraInfo111002 : ExtraInfo
{
    public List<Coordinate>? cavalierPositions;
    public List<KillSymbolPositionsInfo>? killSymbolPositions;
    public int freeGameFinishType;
    public List<int>? finalKillList;
    public List<long>? killRewardChips;
    public List<int>? initKillList;
    public List<KillSymbolPositionsInfo>? vsSymbolPositions;
    public JsonObject? rewardInfo;
    public List<int>? vsRewardList;
    /// <summary>
    /// Any value but 0 makes BonusGameState111002 work out the wheel's final column from
    /// vsRewardList and rewardIndex, so the three belong together.
    /// </summary>
    public int rewardValue;
    public List<int>? vsFinalRewardList;
    public long rewardWinChips;
    public int leftVsGameTimes;
    public bool isOverVsGame;
    public int vsSymbolId;
    public int rewardIndex;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        cavalierPositions = JsonHelper.ParseList<Coordinate>("cavalierPositions", null!, json);
        killSymbolPositions = JsonHelper.ParseList<KillSymbolPositionsInfo>("killSymbolPositions", null!, json);
        freeGameFinishType = JsonHelper.Parse("freeGameFinishType", 0, json);
        finalKillList = JsonHelper.ParseList("finalKillList", 0, json);
        killRewardChips = JsonHelper.ParseList("killRewardChips", 0L, json);
        initKillList = JsonHelper.ParseList("initKillList", 0, json);
        vsSymbolPositions = JsonHelper.ParseList<KillSymbolPositionsInfo>("vsSymbolPositions", null!, json);
        // Has to come before the reads that use it. It becomes null when the entry is missing or
        // isn't an object.
        rewardInfo = (json as JsonObject)?["rewardInfo"] as JsonObject;
        vsRewardList = JsonHelper.ParseList("vsRewardList", 0, rewardInfo);
        rewardValue = JsonHelper.Parse("rewardValue", 0, rewardInfo);
        rewardWinChips = JsonHelper.Parse("rewardWinChips", 0L, rewardInfo);
        vsFinalRewardList = JsonHelper.ParseList("vsFinalRewardList", 0, rewardInfo);
        // These two belong to the duel but stand in the outer object, not in "rewardInfo".
        leftVsGameTimes = JsonHelper.Parse("leftVsGameTimes", 0, json);
        isOverVsGame = JsonHelper.Parse("isOverVsGame", false, json);
        vsSymbolId = JsonHelper.Parse("vsSymbolId", 0, rewardInfo);
        // The key is "index", unlike the field's name. It is a place in vsRewardList, counted from
        // 0.
        rewardIndex = JsonHelper.Parse("index", 0, rewardInfo);
    }
}

/// <summary>An enemy on the reels.</summary>
public class KillSymbolPositionsInfo : IJsonParseable
{
    public int col;
    public int row;
    public int symbolId;

    public void Parse(JsonNode? json)
    {
        col = JsonHelper.Parse("col", 0, json);
        row = JsonHelper.Parse("row", 0, json);
        symbolId = JsonHelper.Parse("symbolId", 0, json);
    }
}
