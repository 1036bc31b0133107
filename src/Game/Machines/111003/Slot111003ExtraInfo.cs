using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.PepperNoon;

/// <summary>This machine's own part of the server's answers.</summary>
public class Slot111003ExtraInfo : ExtraInfo
{
    /// <summary>Suns collected, 0 to 10.</summary>
    public int freeSpinCount;

    /// <summary>The marked rung of the ladder, 7 to 14.</summary>
    public int jackpotCount;

    /// <summary>On entering the room: every locked chili.</summary>
    public List<Coordinate>? linkSymbolInfos;

    public int leftPickTimes;
    public Slot111003PickLinkInfo? pickLinkInfo;
    public List<Slot111003PickLinkInfo>? unPickedList;
    public long jackPotWinChips;
    public long totalWinChips;
    public List<Slot111003HasPickSymbolInfo>? hasPickSymbolInfo;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        bonusLines = JsonHelper.ParseList<Coordinate>("newLinkInfos", null!, json);
        freeSpinCount = JsonHelper.Parse("freeSpinCount", 0, json);
        jackpotCount = JsonHelper.Parse("jackpotCount", 0, json);
        linkSymbolInfos = JsonHelper.ParseList<Coordinate>("linkSymbolInfos", null!, json);
        leftPickTimes = JsonHelper.Parse("leftPickTimes", 0, json);
        pickLinkInfo = JsonHelper.Parse<Slot111003PickLinkInfo?>("pickLinkInfo", null, json);
        unPickedList = JsonHelper.ParseList<Slot111003PickLinkInfo>("unPickCoinList", null!, json);
        jackPotWinChips = JsonHelper.Parse("jackpotWinChips", 0L, json);
        totalWinChips = JsonHelper.Parse("linkTotalWinChips", 0L, json);
        hasPickSymbolInfo = JsonHelper.ParseList<Slot111003HasPickSymbolInfo>("hasPickSymbolInfo", null!, json);
    }
}

/// <summary>What a pot holds: coins, in total bets, and perhaps something more.</summary>
public class Slot111003PickLinkInfo : IJsonParseable
{
    public enum PickType
    {
        Undefine = 0,
        Coin = 1,
        PrizeBoost = -1,
        AddPicks = -2,
        MoveUp = -3,
        JackPotMult = -4,
    }

    public PickType type;
    public double param;
    public double coinMulti;

    public void Parse(JsonNode? json)
    {
        type = (PickType)JsonHelper.Parse("type", 0, json);
        param = JsonHelper.Parse("param", 0d, json);
        coinMulti = JsonHelper.Parse("coinMulti", 0d, json);
    }
}

/// <summary>An opened pot and its coins in total bets, boosts included.</summary>
public class Slot111003HasPickSymbolInfo : IJsonParseable
{
    public int col;
    public int row;
    public double coinMulti;

    public void Parse(JsonNode? json)
    {
        col = JsonHelper.Parse("col", 0, json);
        row = JsonHelper.Parse("row", 0, json);
        coinMulti = JsonHelper.Parse("coinMulti", 0d, json);
    }
}
