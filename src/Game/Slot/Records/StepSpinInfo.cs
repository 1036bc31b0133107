/*
 * Reads the state of a staged feature from the stepSpinInfo key of a room entry or spin result.
 * Stages form a linked chain through next, which Parse follows recursively until a stage has none.
 */
using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>A feature in stages, each with spins and a bet of its own.</summary>
public class StepSpinInfo : IJsonParseable
{
    public int typeId;
    public int status;
    public long totalBet;
    public int currentCount;
    public long startWinChips;
    public long totalWinChips;
    public WinInfo? winInfo;
    public bool isStepSpin;
    public long finalWinChips;
    public List<long>? unlockTotalBetList;

    /// <summary>The stage after this one.</summary>
    public StepSpinInfo? next;
    public List<TriggerSymbolConfig>? triggerSymbolPanels;

    public void Parse(JsonNode? json)
    {
        // Anything but a JSON object leaves the fields as they were, so typeId then stays 0 on a
        // new record, while an object without the key gives -1.
        if (json is not JsonObject record)
            return;
        typeId = JsonHelper.Parse("typeId", -1, record);
        // The server sends the status under this key.
        status = JsonHelper.Parse("newCount", 0, record);
        totalBet = JsonHelper.Parse("totalBet", 0L, record);
        currentCount = JsonHelper.Parse("currentCount", 0, record);
        startWinChips = JsonHelper.Parse("startWinChips", 0L, record);
        totalWinChips = JsonHelper.Parse("totalWinChips", 0L, record);
        isStepSpin = JsonHelper.Parse("isStepSpin", false, record);
        // WinInfo has no Parse method of its own, so it goes through ResolveEntity.
        winInfo = JsonHelper.ResolveEntity<WinInfo>("winInfo", record);
        next = JsonHelper.Parse<StepSpinInfo?>("next", null, record);
        triggerSymbolPanels = JsonHelper.ParseList<TriggerSymbolConfig>("triggerSymbolPanels", null!, record);
        finalWinChips = JsonHelper.Parse("finalWinChips", 0L, record);
        unlockTotalBetList = JsonHelper.ParseList("unlockTotalBetList", 0L, record);
    }
}
