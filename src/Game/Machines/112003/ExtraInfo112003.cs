using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>The machine's own keys in an answer.</summary>
public class ExtraInfo112003 : ExtraInfo
{
    public List<Coordinate>? wildPositions;

    /// <summary>The pot's level; below 0 it stays as it is.</summary>
    public int collectLevel = -1;
    public int pickValue;
    public bool pickIsFinish;
    public Dictionary<string, int>? hasPickInfos;

    /// <summary>Reel by reel from the left, each from the top down.</summary>
    public List<LinkItemInfo>? newLinkInfos;
    public List<LinkItemInfo>? currentLinkInfos;
    public bool isTriggerSpecialGame;
    public long baseLinkWinChips;
    public int triggerFreeSpinTimes;
    public long starBonusWinChips;
    public JackpotWinInfo? jackpotWinInfo;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        wildPositions = JsonHelper.ParseList<Coordinate>("wildPositions", null!, json);
        collectLevel = JsonHelper.Parse("collectLevel", -1, json);
        pickValue = JsonHelper.Parse("pickValue", 0, json);
        pickIsFinish = JsonHelper.Parse("pickIsFinish", false, json);
        hasPickInfos = JsonHelper.ParseDict("hasPickInfos", 0, json);
        newLinkInfos = JsonHelper.ParseList<LinkItemInfo>("newLinkInfos", null!, json);
        newLinkInfos?.Sort(LinkItemInfo.ByCell);
        currentLinkInfos = JsonHelper.ParseList<LinkItemInfo>("currentLinkInfos", null!, json);
        isTriggerSpecialGame = JsonHelper.Parse("isTriggerSpecialGame", false, json);
        baseLinkWinChips = JsonHelper.Parse("baseLinkWinChips", 0L, json);
        triggerFreeSpinTimes = JsonHelper.Parse("triggerFreeSpinTimes", 0, json);
        starBonusWinChips = JsonHelper.Parse("starBonusWinChips", 0L, json);
        jackpotWinInfo = JsonHelper.Parse<JackpotWinInfo?>("jackpotWinInfo", null, json);
    }
}

/// <summary>A link symbol on the panel.</summary>
public class LinkItemInfo : IJsonParseable
{
    public int symbolId;

    /// <summary>Its value in total bets.</summary>
    public double param;
    public int col;
    public int row;

    /// <summary>The respins that it adds.</summary>
    public int addTimes;
    public JackpotWinInfo? jackpotWinInfo;

    /// <summary>In decimals: floating point would lose chips at high bets.</summary>
    public static long Chips(double param, long totalBet) => (long)((decimal)param * totalBet);

    /// <summary>From the left, and from the top down.</summary>
    public static int ByCell(LinkItemInfo a, LinkItemInfo b) => a.col != b.col ? a.col - b.col : b.row - a.row;

    /// <summary>Bronze, gold, jade, grand, added respins; each kind by cell.</summary>
    public static int ByKind(LinkItemInfo a, LinkItemInfo b) => a.symbolId != b.symbolId ? a.symbolId - b.symbolId : ByCell(a, b);

    public static LinkItemInfo? At(List<LinkItemInfo>? items, int col, int row) =>
        items.At(col, row, static item => (item.col, item.row));

    public long Chips(long totalBet) => Chips(param, totalBet);

    public void Parse(JsonNode? json)
    {
        symbolId = JsonHelper.Parse("symbolId", 0, json);
        param = JsonHelper.Parse("param", 0d, json);
        col = JsonHelper.Parse("col", 0, json);
        row = JsonHelper.Parse("row", 0, json);
        addTimes = JsonHelper.Parse("addTimes", 0, json);
        jackpotWinInfo = JsonHelper.Parse<JackpotWinInfo?>("jackpotWinInfo", null, json);
    }
}
