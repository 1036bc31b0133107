using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>The result of one panel.</summary>
public class PanelInfo : IJsonParseable
{
    /// <summary>Symbol ids by column and row.</summary>
    public List<List<int>>? panel;

    /// <summary>Wins on paylines; null when there are none.</summary>
    public List<WinLineInfo>? winLines;
    public WinInfo? winInfo;

    /// <summary>Wins that are no paylines: for each, the rows that take part by column.</summary>
    public Dictionary<string, List<List<int>>>? winLineMap;
    public List<JackpotWinInfo>? jackpotWinInfos;

    public void Parse(JsonNode? json)
    {
        if (json is not JsonObject record)
            return;
        panel = JsonHelper.ParseListList("panel", 0, record)!;
        winLines = JsonHelper.ResolveEntityList<WinLineInfo>("winLines", record);
        winInfo = JsonHelper.ResolveEntity<WinInfo>("winInfo", record);
        winLineMap = JsonHelper.ParseDict<List<List<int>>>("winLineMap", [], record, cells => JsonHelper.ParseListListValue(0, cells)!);
        jackpotWinInfos = JsonHelper.ResolveEntityList<JackpotWinInfo>("jackpotWinInfos", record);
    }
}

/// <summary>A win on a payline.</summary>
public class WinLineInfo
{
    public int lineIndex;

    /// <summary>Columns that the win covers, from the left; on classic panels the pay table that paid.</summary>
    public int num;
    public double winRate;
    public int matchColMask;
}

public class WinInfo
{
    public long winChips;
    public float winRate;

    /// <summary>One of <see cref="WinLevel"/>.</summary>
    public int winLevel;
}

public class JackpotWinInfo : IJsonParseable
{
    public int jackpotId;
    public int jackpotType;
    public int jackpotLevel;
    public long winChips;
    public int winRate;

    public void Parse(JsonNode? json)
    {
        jackpotId = JsonHelper.Parse("jackpotId", 0, json);
        jackpotType = JsonHelper.Parse("jackpotType", 0, json);
        jackpotLevel = JsonHelper.Parse("jackpotLevel", 0, json);
        winChips = JsonHelper.Parse("winChips", 0L, json);
        winRate = JsonHelper.Parse("winRate", 0, json);
    }
}
