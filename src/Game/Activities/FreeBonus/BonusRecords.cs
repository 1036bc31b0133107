using System.Text.Json.Nodes;
using Hotfix.Slot;

namespace Hotfix;

/// <summary>What the wheel or a bonus slot has paid.</summary>
/// <param name="hitIndex">The wheel's sector; on a slot 0 for the jackpot, else the row of the pay table.</param>
/// <param name="lineSymbolIds">What the reels show; none for the wheel.</param>
public readonly record struct BonusWin(int hitIndex, long baseChips, long vipChips, List<int>? lineSymbolIds)
{
    public BonusWin(JsonObject result) : this(
        JsonHelper.Parse("hitIndex", 0, result),
        JsonHelper.Parse("baseChips", 0L, result),
        JsonHelper.Parse("vipChips", 0L, result),
        JsonHelper.ResolveEntityList<int>("lineSymbolIds", result))
    {
    }
}

/// <summary>Bet, pay table and jackpot of the wonder slot or the luxury slot.</summary>
public sealed class BonusSlotInfo
{
    public long totalBet { get; private set; }

    /// <summary>Entries 1 to 6 are the rows of the pay table.</summary>
    public List<int> lineWinRates { get; private set; } = [];
    public JackpotInfo? jackpotInfo { get; private set; }

    public void Update(JsonObject info)
    {
        totalBet = JsonHelper.Parse("totalBet", totalBet, info);
        lineWinRates = JsonHelper.ResolveEntityList<int>("lineWinRates", info) ?? lineWinRates;
        jackpotInfo = JsonHelper.ResolveEntity<JackpotInfo>("privateJackpotInfo", info) ?? jackpotInfo;
    }
}
