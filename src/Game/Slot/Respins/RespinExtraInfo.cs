using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>The keys of a respin game whose symbols carry values. What an answer leaves out is null.</summary>
public class RespinExtraInfo : ExtraInfo
{
    /// <summary>The symbols with a value that have landed with this answer.</summary>
    public List<LinkSymbolConfig>? newLinkInfos;

    /// <summary>On entering the room: all that are held.</summary>
    public List<LinkSymbolConfig>? currentLinkInfos;

    /// <summary>At the award: what each held symbol pays.</summary>
    public List<LinkRewardConfig>? linkRewardInfos;
    public List<JackpotWinInfo>? jackpotWinInfos;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        newLinkInfos = JsonHelper.ParseList<LinkSymbolConfig>("newLinkInfos", null!, json);
        currentLinkInfos = JsonHelper.ParseList<LinkSymbolConfig>("currentLinkInfos", null!, json);
        linkRewardInfos = JsonHelper.ParseList<LinkRewardConfig>("linkRewardInfos", null!, json);
        jackpotWinInfos = JsonHelper.ParseList<JackpotWinInfo>("jackpotWinInfos", null!, json);
    }
}
