using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>The machine's own part of an answer. What it leaves out is null.</summary>
public class ExtraInfo111007 : ExtraInfo
{
    public MapInfo? mapInfo;
    public LinkInfo? linkInfo;
    public List<Coordinate>? scatterGolds;
    public FixSymbols? fixSymbols;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        bonusLines = JsonHelper.ParseList<Coordinate>("bonusList", null!, json);
        mapInfo = JsonHelper.Parse<MapInfo?>("mapInfo", null, json);
        linkInfo = JsonHelper.Parse<LinkInfo?>("linkInfo", null, json);
        scatterGolds = JsonHelper.ParseList<Coordinate>("scatterGolds", null!, json);
        fixSymbols = JsonHelper.Parse<FixSymbols?>("fixedSymbols", null, json);
    }
}

public enum LinkGameType { UNDEFINED, COIN_REWARD, START, PICK, WHEEL, REWARD, WHEELREWARD, COIN_FINISH, FINISH }

public enum PickResultType { Chips = 1, MULTIPLIER = -1, WIN_ROW = -2, WHEEL = -3, EXIT = -4 }

public class MapInfo : IJsonParseable
{
    public int position;

    public void Parse(JsonNode? json) => position = JsonHelper.Parse("position", 0, json);
}

/// <summary>All gold clocks, and those of them that are new in this spin.</summary>
public class FixSymbols : IJsonParseable
{
    public List<Coordinate> goldScatterSymbols = [];
    public List<Coordinate> addGoldScatterSymbols = [];

    public void Parse(JsonNode? json)
    {
        goldScatterSymbols = JsonHelper.ParseList<Coordinate>("goldScatterSymbols", null!, json) ?? [];
        addGoldScatterSymbols = JsonHelper.ParseList<Coordinate>("addGoldScatterSymbols", null!, json) ?? [];
    }
}

/// <summary>The meter, and the feature that a full one starts.</summary>
public class LinkInfo : IJsonParseable
{
    public LinkGameType status;
    public int triggerBonusCount;
    public int currentBonusCount;
    public long jackpotWinChips;
    public long accumulativeWinChips;
    /// <summary>0 for none.</summary>
    public int accumulativeMultiple;
    public int jackpotLevel;
    public PickInfo pickInfo = new();

    public long PickWinChips => accumulativeWinChips * Math.Max(1, accumulativeMultiple);
    public float FillLevel => triggerBonusCount > 0 ? Math.Min(1, (float)currentBonusCount / triggerBonusCount) : 0;

    public void Parse(JsonNode? json)
    {
        status = (LinkGameType)JsonHelper.Parse("status", 0, json);
        triggerBonusCount = JsonHelper.Parse("triggerBonusCount", 0, json);
        currentBonusCount = JsonHelper.Parse("currentBonusCount", 0, json);
        jackpotWinChips = JsonHelper.Parse("jackpotWinChips", 0L, json);
        accumulativeWinChips = JsonHelper.Parse("accumulativeWinChips", 0L, json);
        accumulativeMultiple = JsonHelper.Parse("accumulativeMultiple", 0, json);
        jackpotLevel = JsonHelper.Parse("jackpotLevel", 0, json);
        pickInfo = JsonHelper.Parse<PickInfo?>("pickInfo", null, json) ?? new();
    }
}

public class PickInfo : IJsonParseable
{
    /// <summary>The rows played so far, the last one included.</summary>
    public List<List<PickResultInfo>> historyRowList = [];
    /// <summary>The index that was picked in each of them.</summary>
    public List<int> historySelectedIndexList = [];
    /// <summary>The index picked in the last row; -1 in an answer that is not a pick.</summary>
    public int selectedRowIndex;
    public List<PickResultInfo> selectedRowList = [];
    /// <summary>The rows that were never reached.</summary>
    public List<List<PickResultInfo>> unPickRowList = [];

    public void Parse(JsonNode? json)
    {
        historyRowList = Rows(json?["historyRowList"]);
        historySelectedIndexList = JsonHelper.ParseList("historySelectedIndexList", 0, json) ?? [];
        selectedRowIndex = JsonHelper.Parse("selectedRowIndex", 0, json);
        selectedRowList = Row(json?["selectedRowList"]);
        unPickRowList = Rows(json?["unPickRowList"]);
    }

    static List<List<PickResultInfo>> Rows(JsonNode? json) => [.. (json as JsonArray ?? []).Select(Row)];

    static List<PickResultInfo> Row(JsonNode? json) => [.. (json as JsonArray ?? []).Select(PickResultInfo.Of)];
}

/// <param name="Param">The chips or the factor.</param>
public record PickResultInfo(PickResultType Type, long Param)
{
    public static PickResultInfo Of(JsonNode? json) =>
        new((PickResultType)JsonHelper.Parse("type", 0, json), JsonHelper.Parse("param", 0L, json));
}
