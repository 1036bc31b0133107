using System.Globalization;
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>Something that a shop sells.</summary>
public sealed class ProductInfo(JsonObject? json, ShopType shopType)
{
    internal const string ItemSource = "Iap";

    public readonly ShopType shopType = shopType;
    public readonly string productId = JsonHelper.Parse("productId", "", json);

    /// <summary>In US cents.</summary>
    public readonly int price = JsonHelper.Parse("price", 0, json);

    /// <summary>What the player buys it for.</summary>
    public readonly FeatureItemInfo? primaryItem = FeatureItemFactory.InstantiateItemInfo(json?["primaryItem"] as JsonObject, ItemSource);

    public readonly List<FeatureItemInfo>? auxiliaryItems =
        FeatureItemFactory.InstantiateItemInfos(json?["auxiliaryItems"] as JsonArray, ItemSource);

    // The store's price is only reported to the statistics.
    public double priceLocal = -1;
    public string priceLocalString = "";

    /// <summary>The store knows it.</summary>
    public bool productReady;

    /// <summary>The coins of a coin pack before any extras.</summary>
    public long BaseChips => (primaryItem as FeatureItemShopChipsInfo)?.baseChips ?? 0;

    /// <summary>The coins with this share of them on top. Counted in decimals, so that it is the sum which the server gives.</summary>
    public long GetChipsWithExtra(float extraRatio) => BaseChips + (long)(BaseChips * (decimal)extraRatio);

    public string GetPriceLocalString() => "$" + (price / 100.0).ToString(CultureInfo.InvariantCulture);

    public void UpdateItemInfo(JsonObject? update)
    {
        if (update?["primaryItem"] is JsonObject primary)
            primaryItem?.UpdateItem(primary);
        foreach (var (item, itemUpdate) in (auxiliaryItems ?? []).Zip(update?["auxiliaryItems"] as JsonArray ?? []))
            item.UpdateItem(itemUpdate as JsonObject);
    }
}
