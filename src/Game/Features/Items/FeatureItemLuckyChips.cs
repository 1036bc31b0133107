/*
 * Covers coins from the main shop's pool as an offer, a result and a settlement. The settlement
 * reads the pool's figures, keeps the raw object for the shop, and leaves the payment to the
 * nested coin settlement of its base class.
 */
using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

public sealed class FeatureItemLuckyChipsInfo() : FeatureItemAmountInfo(FeatureItemType.LUCKY_CHIPS);

public sealed class FeatureItemLuckyChipsResult() : FeatureItemAmountResult(FeatureItemType.LUCKY_CHIPS);

/// <summary>Coins out of the main shop's pool, and how the pool stands now.</summary>
public sealed class FeatureItemLuckyChipsSettlement() : FeatureItemCoinSettlement(FeatureItemType.LUCKY_CHIPS, "lucky_chips")
{
    public long delta;
    public long deltaPollChips;
    public long currentCount;
    public long poolChips;
    public long leftTime;
    public long winPoolChips;
    JsonObject? luckChipsInfo;

    public override void Initialize(JsonObject serverObj)
    {
        delta = JsonHelper.Parse("delta", 0L, serverObj);
        deltaPollChips = JsonHelper.Parse("deltaPollChips", 0L, serverObj);
        currentCount = JsonHelper.Parse("currentCount", 0L, serverObj);
        poolChips = JsonHelper.Parse("poolChips", 0L, serverObj);
        leftTime = JsonHelper.Parse("leftTime", 0L, serverObj);
        winPoolChips = JsonHelper.Parse("winPoolChips", 0L, serverObj);
        luckChipsInfo = serverObj;
        // Builds the nested coin settlement; without this call settling would pay no coins.
        base.Initialize(serverObj);
    }

    public override string GetDescText() => delta.GetCommaFormat();

    /// <summary>
    /// The shop gets the new pool data before the coins are paid. If there is no main shop handler,
    /// that step is skipped and the coins still come.
    /// </summary>
    protected override void PerformSettleAction()
    {
        (Client.Iap?.GetHandler(ShopType.MAIN) as MainShopHandler)?.UpdateLuckyChipsInfo(luckChipsInfo);
        base.PerformSettleAction();
    }
}
