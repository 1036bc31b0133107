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
        winInfo = JsonHelper.ResolveEntity<WinInfo>("winInfo", record);
        next = JsonHelper.Parse<StepSpinInfo?>("next", null, record);
        triggerSymbolPanels = JsonHelper.ParseList<TriggerSymbolConfig>("triggerSymbolPanels", null!, record);
        finalWinChips = JsonHelper.Parse("finalWinChips", 0L, record);
        unlockTotalBetList = JsonHelper.ParseList("unlockTotalBetList", 0L, record);
    }
}

public static class LinkBonusStatusType
{
    public const string UNDEFINED = "undefined";
    public const string START = "start";
    public const string RESPIN = "respin";
    public const string PICK = "pick";
    public const string AWARD = "award";
    public const string FINISH = "finish";
}

/// <summary>A game in which symbols stay on the reels and the others spin again.</summary>
public class LinkBonusInfo : IJsonParseable
{
    /// <summary>One of <see cref="LinkBonusStatusType"/>.</summary>
    public string status = LinkBonusStatusType.UNDEFINED;
    public long totalBet;
    public int leftCount;
    public int totalCount;

    public bool IsStartStatus() => status == LinkBonusStatusType.START;
    public bool IsReSpinStatus() => status == LinkBonusStatusType.RESPIN;
    public bool IsPickStatus() => status == LinkBonusStatusType.PICK;
    public bool IsFinishStatus() => status == LinkBonusStatusType.FINISH;

    public void Parse(JsonNode? json)
    {
        status = JsonHelper.Parse("status", LinkBonusStatusType.UNDEFINED, json);
        totalBet = JsonHelper.Parse("totalBet", 0L, json);
        leftCount = JsonHelper.Parse("leftCount", 0, json);
        totalCount = JsonHelper.Parse("totalCount", 0, json);
    }
}
