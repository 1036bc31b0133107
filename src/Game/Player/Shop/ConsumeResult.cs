using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>
/// Gets what a purchase has brought, or nothing twice when the server has refused. When its own animation is over it calls
/// the continuation, which shows the further rewards and then runs the action that it is given.
/// </summary>
public delegate void ConsumeCallback(ConsumeResult? result, Action<Action?>? continuation);

/// <summary>What the server has granted for a transaction.</summary>
public sealed class ConsumeResult
{
    public readonly string transactionId;
    public readonly ShopType shopType;
    public readonly string productId;
    public readonly FeatureItemSettlement? primaryItem;
    public readonly List<FeatureItemSettlement>? auxiliaryItems;

    public ConsumeResult(JsonObject json)
    {
        transactionId = JsonHelper.Parse("transactionId", "", json);
        shopType = (ShopType)JsonHelper.Parse("shopType", 0, json);
        productId = JsonHelper.Parse("productId", "", json);
        string source = $"{ProductInfo.ItemSource}{(int)shopType}";
        primaryItem = FeatureItemFactory.InstantiateItemSettlement(json["primaryItem"] as JsonObject, source);
        auxiliaryItems = FeatureItemFactory.InstantiateItemSettlements(json["auxiliaryItems"] as JsonArray, source);
    }

    public void SettleAllItem()
    {
        primaryItem?.SettleItem();
        MiscUtil.SettleFeatureItems(auxiliaryItems);
    }

    public void ShowAuxiliarySettleEffect(Action? endCallback) => IteratorSettleEffect(0, endCallback);

    void IteratorSettleEffect(int index, Action? endCallback)
    {
        if (index < auxiliaryItems?.Count)
            auxiliaryItems[index].ShowSettleEffect(() => IteratorSettleEffect(index + 1, endCallback));
        else
            endCallback?.Invoke();
    }
}
