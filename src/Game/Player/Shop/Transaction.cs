using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>A purchase that the server has verified, and that waits for the player to collect it.</summary>
public sealed class Transaction(JsonObject? json)
{
    public readonly string transactionId = JsonHelper.Parse("transactionId", "", json);
    public readonly string status = JsonHelper.Parse("status", "", json);
    public readonly string uid = JsonHelper.Parse("uid", "", json);
    public readonly string platformType = JsonHelper.Parse("platformType", "", json);
    public readonly ShopType shopType = (ShopType)JsonHelper.Parse("shopType", 0, json);
    public readonly string productId = JsonHelper.Parse("productId", "", json);

    /// <summary>In US cents.</summary>
    public readonly int price = JsonHelper.Parse("price", 0, json);

    public readonly string receipt = JsonHelper.Parse("receipt", "", json);
    public readonly string signature = JsonHelper.Parse("signature", "", json);

    public readonly FeatureItemResult? primaryItem =
        FeatureItemFactory.InstantiateItemResult(json?["primaryItem"] as JsonObject, ProductInfo.ItemSource);

    public readonly List<FeatureItemResult>? auxiliaryItems =
        FeatureItemFactory.InstantiateItemIResults(json?["auxiliaryItems"] as JsonArray, ProductInfo.ItemSource);
}

/// <summary>All that the player has ever bought; the total is in US cents.</summary>
public sealed class PurchaseState
{
    public int purchaseCount;
    public int purchaseTotal;
}
