/*
 * Describes a bonus slots spin in its three roles. The offer is a plain amount, the result holds
 * the figures of the spin, and the settlement pays the coins through the inherited nested
 * settlement.
 */
using System.Text.Json.Nodes;
using Hotfix.Slot;

namespace Hotfix;

public sealed class FeatureItemCrazySlotInfo() : FeatureItemAmountInfo(FeatureItemType.CRAZY_SLOTS);

/// <summary>The outcome of a bought spin of the bonus slots.</summary>
public sealed class FeatureItemCrazySlotResult() : FeatureItemResult(FeatureItemType.CRAZY_SLOTS)
{
    public int hitIndex;
    public long baseChips;
    public long vipChips;
    public long finalChips;
    public List<int>? lineSymbolIds;
    public List<int>? lineWinRates;
    public JackpotInfo? jackpotInfo;

    /// <summary>
    /// These values only describe the spin; reading them doesn't touch the player's balance.
    /// </summary>
    public override void Initialize(JsonObject serverObj)
    {
        hitIndex = JsonHelper.Parse("hitIndex", 0, serverObj);
        baseChips = JsonHelper.Parse("baseChips", 0L, serverObj);
        vipChips = JsonHelper.Parse("vipChips", 0L, serverObj);
        finalChips = JsonHelper.Parse("finalChips", 0L, serverObj);
        lineSymbolIds = JsonHelper.ResolveEntityList<int>("lineSymbolIds", serverObj);
        lineWinRates = JsonHelper.ResolveEntityList<int>("lineWinRates", serverObj);
        jackpotInfo = JsonHelper.ResolveEntity<JackpotInfo>("privateJackpotInfo", serverObj);
    }
}

public sealed class FeatureItemCrazySlotSettlement() : FeatureItemCoinSettlement(FeatureItemType.CRAZY_SLOTS)
{
    /// <summary>
    /// Hides the nested coins' text, so GetLogDescText ends after the type and the source.
    /// </summary>
    public override string GetDescText() => "";
}
