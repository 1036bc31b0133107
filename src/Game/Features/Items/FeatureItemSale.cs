/*
 * Describes an inbox shop product by the coins it brings with its extra. Initialize looks the
 * product up in the shop and works out the amount that the info shows. The result is a plain
 * number, and the settlement adds no action of its own.
 */
using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>A product of the inbox shop that is sold with extra coins.</summary>
public sealed class FeatureItemSaleInfo() : FeatureItemInfo(FeatureItemType.SALE)
{
    public string productId = "";
    public float extraRatio;
    public long finalChips;
    public long delta;

    public override void Initialize(JsonObject serverObj)
    {
        productId = JsonHelper.Parse("productId", "", serverObj);
        extraRatio = JsonHelper.Parse("extraRatio", 0f, serverObj);
        finalChips = JsonHelper.Parse("finalChips", 0L, serverObj);
        // A base of 1,000,000 with a ratio of 0.25 gives 1,250,000. Only the extra goes through
        // float, so the base keeps all its digits. When the shop, the product or its coin item is
        // missing, the server's finalChips is shown instead.
        delta = Client.Iap?.GetHandler(ShopType.INBOX)?.GetProduct(productId)?.primaryItem is FeatureItemShopChipsInfo coins
            ? (long)(coins.baseChips + (decimal)(extraRatio * coins.baseChips))
            : finalChips;
    }

    public override void UpdateItem(JsonObject? serverObj)
    {
        if (serverObj?.ContainsKey("extraRatio") == true)
        {
            extraRatio = JsonHelper.Parse("extraRatio", 0f, serverObj);
            productId = JsonHelper.Parse("productId", "", serverObj);
        }
        finalChips = JsonHelper.Parse("finalChips", finalChips, serverObj);
    }

    public override string GetDescText() => delta.GetCommaFormat();
}

public sealed class FeatureItemSaleResult() : FeatureItemAmountResult(FeatureItemType.SALE)
{
    public override bool IsNumber() => true;
}

public sealed class FeatureItemSaleSettlement() : FeatureItemSettlement(FeatureItemType.SALE);
