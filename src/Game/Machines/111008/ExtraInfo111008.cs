using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.Boltbelly;

/// <summary>This machine's own part of the server's answers. What an answer leaves out is null.</summary>
public class ExtraInfo111008 : ExtraInfo
{
    /// <summary>The robots that have landed with this answer.</summary>
    public List<NewLinkInfos111008>? newLinkInfos;

    /// <summary>On entering the room and at the award: all robots that are locked.</summary>
    public List<NewLinkInfos111008>? currentLinkInfos;
    public List<Coordinate>? LockWildPositions;

    /// <summary>At the award: a spin for each robot, the 2x ones first and the 5x ones last.</summary>
    public List<ParseSmallGameJson>? parseSmallGameJsons;
    public WinInfo? grandJackpotRewardInfo;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        LockWildPositions = JsonHelper.ParseList<Coordinate>("lockWildPositions", null!, json);
        newLinkInfos = JsonHelper.ParseList<NewLinkInfos111008>("newLinkInfos", null!, json);
        currentLinkInfos = JsonHelper.ParseList<NewLinkInfos111008>("currentLinkInfos", null!, json);
        parseSmallGameJsons = JsonHelper.ParseList<ParseSmallGameJson>("smallGameSpinResult", null!, json);
        grandJackpotRewardInfo = JsonHelper.ResolveEntity<WinInfo>("grandJackpotRewardInfo", json as JsonObject);
    }
}

/// <summary>A robot on a cell.</summary>
public class NewLinkInfos111008 : IJsonParseable
{
    public const int FirstSymbolId = 1008, Kinds = 3;

    public int col;
    public int row;
    public int symbolId;

    /// <summary>1, 2 or 3 for a 2x, 3x or 5x robot.</summary>
    public int Kind => symbolId - FirstSymbolId + 1;

    public void Parse(JsonNode? json)
    {
        col = JsonHelper.Parse("col", 0, json);
        row = JsonHelper.Parse("row", 0, json);
        symbolId = JsonHelper.Parse("symbolId", 0, json);
    }
}

/// <summary>The spin of one mini slot.</summary>
public class ParseSmallGameJson : IJsonParseable
{
    public long totalBet;
    public SpinResult smallGameSpinResultInfos = new();

    public List<List<int>> Panel => smallGameSpinResultInfos.panelInfos![0].panel!;
    public long WinChips => smallGameSpinResultInfos.totalWinInfo!.winChips;

    public void Parse(JsonNode? json)
    {
        totalBet = JsonHelper.Parse("totalBet", 0L, json);
        smallGameSpinResultInfos.Parse(json?["spinPanel"]);
    }
}
