using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.Driftbloom;

/// <summary>This machine's own part of the server's answers.</summary>
public class ExtraInfo112007 : ExtraInfo
{
    /// <summary>The bubbles of each total bet; only in the room entry.</summary>
    public Dictionary<string, PaoPaoInfo>? wildBubbleInfoMap;
    public PaoPaoInfo? freeSpinWildBubbleInfo;

    /// <summary>The bubbles and jackpot labels of a paid spin.</summary>
    public PaoPaoInfo? wildBubbleExtraInfo;
    public PickInfos? pickExtraInfo;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        wildBubbleInfoMap = JsonHelper.ParseDict<PaoPaoInfo>("wildBubbleInfoMap", null!, json);
        freeSpinWildBubbleInfo = JsonHelper.Parse<PaoPaoInfo?>("freeSpinWildBubbleInfo", null, json);
        wildBubbleExtraInfo = JsonHelper.Parse<PaoPaoInfo?>("wildBubbleExtraInfo", null, json);
        pickExtraInfo = JsonHelper.Parse<PickInfos?>("pickExtraInfo", null, json);
    }
}

/// <summary>Where the pick stands.</summary>
public class PickInfos : IJsonParseable
{
    public bool finishPick;
    public bool triggerPick;

    /// <summary>What this pick held: so many free games or, if negative, so many more picks.</summary>
    public int pickValue;

    /// <summary>Picks made.</summary>
    public int pickIndex;

    /// <summary>Picks granted in all.</summary>
    public int currentPickCount;
    public int currentFreeSpinCount;

    public void Parse(JsonNode? json)
    {
        finishPick = JsonHelper.Parse("finishPick", false, json);
        triggerPick = JsonHelper.Parse("triggerPick", false, json);
        pickValue = JsonHelper.Parse("pickValue", 0, json);
        pickIndex = JsonHelper.Parse("pickIndex", 0, json);
        currentPickCount = JsonHelper.Parse("currentPickCount", 0, json);
        currentFreeSpinCount = JsonHelper.Parse("currentFreeSpinCount", 0, json);
    }
}
