using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>This machine's own part of the server's answers.</summary>
public class ExtraInfo112005 : ExtraInfo
{
    public WheelRewardInfo? wheelRewardInfo;
    public RefitRhinoInfo? refitRhinoInfo;
    public List<WildPosition>? wildPositions;

    /// <summary>The wheel game and the gold rhinos that a player comes back to.</summary>
    public FreeWheelInfo? freeWheelInfo;
    public RefitRhinoInfo? collectGoldRhinoInfo;

    /// <summary>The free spins at stake in the wheel game.</summary>
    public int newFreeCount;
    public long totalCollectItemCount;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        wheelRewardInfo = JsonHelper.Parse<WheelRewardInfo?>("wheelRewardInfo", null, json);
        refitRhinoInfo = JsonHelper.Parse<RefitRhinoInfo?>("refitRhinoInfo", null, json);
        wildPositions = JsonHelper.ParseList<WildPosition>("wildPositions", null!, json);
        freeWheelInfo = JsonHelper.Parse<FreeWheelInfo?>("freeWheelInfo", null, json);
        collectGoldRhinoInfo = JsonHelper.Parse<RefitRhinoInfo?>("collectGoldRhinoInfo", null, json);
        newFreeCount = JsonHelper.Parse("newFreeCount", 0, json);
        totalCollectItemCount = JsonHelper.Parse("totalCollectItemCount", 0L, json);
    }
}

/// <summary>What one roll of the wheel has won.</summary>
public class WheelRewardInfo : IJsonParseable
{
    public int rewardIndex = -1;
    public int rewardValue = -100;
    public JackpotWinInfo? jackpotWinInfo;
    public int goldRhinoCount;
    public bool isTriggerFreeSpin;

    /// <summary>Holds a jackpot's amount too.</summary>
    public long rewardWinChips;

    public void Parse(JsonNode? json)
    {
        rewardIndex = JsonHelper.Parse("rewardIndex", rewardIndex, json);
        rewardValue = JsonHelper.Parse("rewardValue", rewardValue, json);
        jackpotWinInfo = JsonHelper.Parse<JackpotWinInfo?>("jackpotWinInfo", null, json);
        goldRhinoCount = JsonHelper.Parse("goldRhinoCount", 0, json);
        isTriggerFreeSpin = JsonHelper.Parse("isTriggerFreeSpin", false, json);
        rewardWinChips = JsonHelper.Parse("rewardWinChips", 0L, json);
    }
}

/// <summary>The gold rhinos of a run of free spins, after the last spin.</summary>
public class RefitRhinoInfo : IJsonParseable
{
    public int goldRhinoCount;

    /// <summary>From -1, with no animal turned into rhinos, to 3, with all four.</summary>
    public int collectLevel;

    /// <summary>The gold rhinos that the next level still needs.</summary>
    public int upLevelRhinoCount;
    public List<Coordinate>? goldRhinoPositions;
    public long collectItemCount;

    public void Parse(JsonNode? json)
    {
        goldRhinoCount = JsonHelper.Parse("goldRhinoCount", 0, json);
        collectLevel = JsonHelper.Parse("collectLevel", 0, json);
        upLevelRhinoCount = JsonHelper.Parse("upLevelRhinoCount", 0, json);
        goldRhinoPositions = JsonHelper.ParseList<Coordinate>("goldRhinoPositions", null!, json);
        collectItemCount = JsonHelper.Parse("collectItemCount", 0L, json);
    }
}

/// <summary>A wild that multiplies its lines.</summary>
public class WildPosition : IJsonParseable
{
    public int col;
    public int row;
    public int multi;

    public void Parse(JsonNode? json)
    {
        col = JsonHelper.Parse("col", 0, json);
        row = JsonHelper.Parse("row", 0, json);
        multi = JsonHelper.Parse("multi", 0, json);
    }
}

public class FreeWheelInfo : IJsonParseable
{
    /// <summary>The rolls that have been made.</summary>
    public int wheelCount;
    public int collectGoldRhinoCount;

    public void Parse(JsonNode? json)
    {
        wheelCount = JsonHelper.Parse("wheelCount", 0, json);
        collectGoldRhinoCount = JsonHelper.Parse("collectGoldRhinoCount", 0, json);
    }
}
