using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>The machine's own part of an answer. A shape is the list of a block's cells.</summary>
public class ExtraInfo111004 : ExtraInfo
{
    public int triggerFreeSpinTimes;
    public int triggerRespinCount;
    public List<List<Coordinate>>? currentLinkShapes;
    public List<LinkSymbolConfig>? newLinkInfos;

    /// <summary>The shapes that formed or grew in this spin.</summary>
    public List<List<Coordinate>>? changeShapes;
    public List<List<Coordinate>>? finalRespinLinkShapes;
    public List<RewardSymbolInfo>? linkRewardInfos;

    /// <summary>The rows of the piles of wilds, by column.</summary>
    public Dictionary<string, List<int>>? pileSymbolPosMap;
    public long linkTotalWinChips;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        pileSymbolPosMap = JsonHelper.ParseDict<List<int>>("pileSymbolPosMap", [], json, rows => JsonHelper.ParseListValue(0, rows) ?? []);
        newLinkInfos = JsonHelper.ParseList<LinkSymbolConfig>("newLinkInfos", null!, json);
        triggerFreeSpinTimes = JsonHelper.Parse("triggerFreeSpinTimes", 0, json);
        triggerRespinCount = JsonHelper.Parse("triggerRespinCount", 0, json);
        currentLinkShapes = ParseShapes("currentLinkShapes", json);
        changeShapes = ParseShapes("changeShapes", json);
        linkRewardInfos = JsonHelper.ParseList<RewardSymbolInfo>("linkRewardInfos", null!, json);
        // The server spells this key so.
        finalRespinLinkShapes = ParseShapes("finalRespinLinkSahpes", json);
        linkTotalWinChips = JsonHelper.Parse("linkTotalWinChips", 0L, json);
    }

    static List<List<Coordinate>>? ParseShapes(string key, JsonNode? json) =>
        JsonHelper.ParseListList<Coordinate>(key, null!, json)?.OfType<List<Coordinate>>().Where(cells => cells.Count > 0).ToList();
}

/// <summary>The prize of one shape.</summary>
public class RewardSymbolInfo : IJsonParseable
{
    /// <summary>Total bets, or -1 to -4 for the jackpots from mini to grand.</summary>
    public int winRate;
    public long winChips;

    public void Parse(JsonNode? json)
    {
        winRate = JsonHelper.Parse("winRate", 0, json);
        winChips = JsonHelper.Parse("winChips", 0L, json);
    }
}

/// <summary>A prize on the panel: the centre of its shape in cells, and the shape's size key, such as "2x3".</summary>
public record RewardInfo(float col, float row, string backGroundId, RewardSymbolInfo reward);
