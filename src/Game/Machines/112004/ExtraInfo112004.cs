using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.ThreeRoofs;

/// <summary>This machine's own part of the server's answers.</summary>
public class ExtraInfo112004 : ExtraInfo
{
    /// <summary>For each reel, the symbol on the marked places of its strip.</summary>
    public List<int>? specialSymbolIds;

    /// <summary>The wolf howls before the reels stop.</summary>
    public bool triggerSpecialFeature;
    public List<LinkRewardInfos112004>? LinkRewardInfos;
    public List<ChangeHouses112004>? changeHousesInfo;
    public List<ChangeHouses112004>? currentLockHouseInfo;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        specialSymbolIds = JsonHelper.ParseList("specialSymbolIds", 0, json);
        triggerSpecialFeature = JsonHelper.Parse("triggerSpecialFeature", false, json);
        LinkRewardInfos = JsonHelper.ParseList<LinkRewardInfos112004>("linkRewardInfos", null!, json);
        changeHousesInfo = JsonHelper.ParseList<ChangeHouses112004>("changeHouses", null!, json);
        currentLockHouseInfo = JsonHelper.ParseList<ChangeHouses112004>("currentLockHouseStatus", null!, json);
    }
}

/// <summary>A house that is built on a cell, or the coins that the cell pays at once.</summary>
public class ChangeHouses112004 : IJsonParseable
{
    public const int Straw = 1;
    public const int Brick = 3;

    /// <summary>A scatter on a brick house: it builds nothing.</summary>
    public const int Coins = 4;

    public int col;
    public int row;
    public int type;
    public long winChips;

    public void Parse(JsonNode? json)
    {
        col = JsonHelper.Parse("col", 0, json);
        row = JsonHelper.Parse("row", 0, json);
        type = JsonHelper.Parse("type", 0, json);
        winChips = JsonHelper.Parse("winChips", 0L, json);
    }
}

/// <summary>What a house pays when the wolf has blown it away.</summary>
public class LinkRewardInfos112004 : IJsonParseable
{
    public int col;
    public int row;
    public float winRate;

    /// <summary>Holds a jackpot's amount too.</summary>
    public long winChips;
    public JackpotWinInfo? jackpotWinInfo;

    public void Parse(JsonNode? json)
    {
        col = JsonHelper.Parse("col", 0, json);
        row = JsonHelper.Parse("row", 0, json);
        winRate = JsonHelper.Parse("winRate", 0f, json);
        winChips = JsonHelper.Parse("winChips", 0L, json);
        jackpotWinInfo = JsonHelper.Parse<JackpotWinInfo?>("jackpotWinInfo", null, json);
    }
}
