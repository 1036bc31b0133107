using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>The server's answer to a spin.</summary>
public class SpinResult : IJsonParseable
{
    public long type;

    /// <summary>One result a panel.</summary>
    public List<PanelInfo>? panelInfos;
    public FreeSpinInfo? freeSpinInfo;
    public LinkBonusInfo? linkBonusInfo;
    public StepSpinInfo? stepSpinInfo;
    public WinInfo? totalWinInfo;

    /// <summary>The next spin is free.</summary>
    public bool nextNotCost;

    /// <summary>What the round pays, in the answer that ends it.</summary>
    public WinInfo? finalWinInfo;

    public virtual ExtraInfo? GetExtraInfo() => null;

    public virtual void Parse(JsonNode? json)
    {
        var record = json as JsonObject;
        panelInfos = JsonHelper.ParseList<PanelInfo>("panelInfos", null!, record);
        freeSpinInfo = JsonHelper.Parse<FreeSpinInfo?>("freeSpinInfo", null, record);
        stepSpinInfo = JsonHelper.Parse<StepSpinInfo?>("stepSpinInfo", null, record);
        nextNotCost = JsonHelper.Parse("nextNotCost", false, record);
        totalWinInfo = JsonHelper.ResolveEntity<WinInfo>("totalWinInfo", record);
        finalWinInfo = JsonHelper.ResolveEntity<WinInfo>("finalWinInfo", record);
    }
}

/// <summary>A spin's answer with the machine's own data.</summary>
public class SpinResult<T> : SpinResult where T : ExtraInfo
{
    public T? extraInfo;

    public override ExtraInfo? GetExtraInfo() => extraInfo;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        extraInfo = JsonHelper.Parse<T?>("extraInfo", null, json);
        if (extraInfo != null)
            linkBonusInfo = extraInfo.linkBonusInfo;
    }
}
