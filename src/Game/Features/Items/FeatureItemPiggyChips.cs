/*
 * Carries a piggy bank reward as display info, as a numeric result and as a settlement that pays
 * coins. Initialize reads the new bank's values along with the coin data. Settling then passes
 * them to the shop's piggy bank handler, so Initialize has to run first.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

public sealed class FeatureItemPiggyChipsInfo() : FeatureItemAmountInfo(FeatureItemType.PIGGY_CHIPS);

public sealed class FeatureItemPiggyChipsResult() : FeatureItemAmountResult(FeatureItemType.PIGGY_CHIPS)
{
    public override bool IsNumber() => true;
}

/// <summary>The coins of a broken piggy bank, and the new bank.</summary>
public sealed class FeatureItemPiggyChipsSettlement() : FeatureItemCoinSettlement(FeatureItemType.PIGGY_CHIPS)
{
    public int productIndex;
    public long bankChips;
    public int status;

    public override void Initialize(JsonObject serverObj)
    {
        base.Initialize(serverObj);
        productIndex = JsonHelper.Parse("productIndex", 0, serverObj);
        bankChips = JsonHelper.Parse("bankChips", 0L, serverObj);
        status = JsonHelper.Parse("status", 1, serverObj);
    }

    /// <summary>
    /// The coin settlement of the base runs before the bank changes. Without a shop, or with a
    /// handler of another type, the bank update is skipped and the coins are still settled.
    /// </summary>
    protected override void PerformSettleAction()
    {
        base.PerformSettleAction();
        (Client.Iap?.GetHandler(ShopType.PIGGY_BANK) as PiggyBankShopHandler)?.UpdateBankInfo(new JsonObject
        {
            ["productIndex"] = productIndex,
            ["bankChips"] = bankChips,
            ["status"] = status,
        });
    }
}
