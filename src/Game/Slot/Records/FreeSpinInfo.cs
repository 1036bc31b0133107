using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>Where a run of free spins stands.</summary>
public static class FreeStatusType
{
    public const int TYPE_UNDEFINED = 0;

    /// <summary>This spin has won the free spins.</summary>
    public const int TYPE_TRIGGER = 1;
    public const int TYPE_RUNNING = 2;

    /// <summary>The last one was played, the win is to be collected.</summary>
    public const int TYPE_AWARD = 3;
    public const int TYPE_FINISH = 4;
}

public class FreeSpinInfo : IJsonParseable
{
    /// <summary>This spin is a free one.</summary>
    public bool isFreeSpin;

    /// <summary>Spins that were won with this one.</summary>
    public int newCount;
    public long totalBet;
    public int leftCount;
    public int totalCount;

    /// <summary>The win of the spin that won the run.</summary>
    public long startWinChips;
    public long totalWinChips;
    public long finalWinChips;
    public WinInfo? winInfo;

    /// <summary>One of <see cref="FreeStatusType"/>.</summary>
    public int status;
    public List<long>? unlockTotalBetList;
    public int typeId;
    public List<TriggerSymbolConfig>? triggerSymbolPanels;

    public void Parse(JsonNode? json)
    {
        if (json is not JsonObject record)
            return;
        isFreeSpin = JsonHelper.Parse("isFreeSpin", false, record);
        newCount = JsonHelper.Parse("newCount", 0, record);
        totalBet = JsonHelper.Parse("totalBet", 0L, record);
        leftCount = JsonHelper.Parse("leftCount", 0, record);
        totalCount = JsonHelper.Parse("totalCount", 0, record);
        status = JsonHelper.Parse("status", 0, record);
        typeId = JsonHelper.Parse("typeId", 0, record);
        totalWinChips = JsonHelper.Parse("totalWinChips", 0L, record);
        finalWinChips = JsonHelper.Parse("finalWinChips", 0L, record);
        startWinChips = JsonHelper.Parse("startWinChips", 0L, record);
        unlockTotalBetList = JsonHelper.ParseList("unlockTotalBetList", 0L, record);
        winInfo = JsonHelper.ResolveEntity<WinInfo>("winInfo", record);
        triggerSymbolPanels = JsonHelper.ParseList<TriggerSymbolConfig>("triggerSymbolPanels", null!, record);
    }
}
