using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.Coinscale;

/// <summary>The machine's own keys. Coins and rewards come in one list for each panel.</summary>
public class Slot112001ExtraInfo : ExtraInfo
{
    /// <summary>The dragons wake before the reels stop.</summary>
    public bool isHitSpecialFeature;
    public bool isTriggerDoublePanel;
    public int moreFreeSpinTimes;

    /// <summary>The coins that have landed with this answer.</summary>
    public List<List<LinkSymbolConfig>?>? newLinkInfos;

    /// <summary>On entering the room: all that are held.</summary>
    public List<List<LinkSymbolConfig>?>? currentLinkInfos;

    /// <summary>The numbers of a pick, and the one among them that is won.</summary>
    public List<int>? extraReSpinTimesList;
    public int extraReSpinTimes;

    public List<List<LinkRewardConfig>?>? linkRewardInfos;
    public long linkTotalWinChips;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        isHitSpecialFeature = JsonHelper.Parse("isHitSpecialFeature", false, json);
        isTriggerDoublePanel = JsonHelper.Parse("isTriggerDoublePanel", false, json);
        moreFreeSpinTimes = JsonHelper.Parse("moreFreeSpinTimes", 0, json);
        newLinkInfos = JsonHelper.ParseListList<LinkSymbolConfig>("newLinkInfos", null!, json);
        currentLinkInfos = JsonHelper.ParseListList<LinkSymbolConfig>("currentLinkInfos", null!, json);
        extraReSpinTimesList = JsonHelper.ParseList("extraRespinTimesList", 0, json);
        extraReSpinTimes = JsonHelper.Parse("extraRespinTimes", 0, json);
        linkRewardInfos = JsonHelper.ParseListList<LinkRewardConfig>("linkRewardInfos", null!, json);
        linkTotalWinChips = JsonHelper.Parse("linkTotalWinChips", 0L, json);
    }
}
