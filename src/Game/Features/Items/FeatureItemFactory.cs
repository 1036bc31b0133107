using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>Makes rewards out of the server's JSON. What has no type, or one that nobody knows, gives none.</summary>
public static class FeatureItemFactory
{
    sealed record Kind(Func<FeatureItemInfo> Info, Func<FeatureItemResult> Result, Func<FeatureItemSettlement> Settlement);

    static readonly Dictionary<FeatureItemType, Kind> kinds = new()
    {
        [FeatureItemType.CHIPS] = Of<FeatureItemChipsInfo, FeatureItemChipsResult, FeatureItemChipsSettlement>(),
        [FeatureItemType.FLEX_CHIPS] = Of<FeatureItemFlexChipsInfo, FeatureItemFlexChipsResult, FeatureItemFlexChipsSettlement>(),
        [FeatureItemType.SHOP_CHIPS] = Of<FeatureItemShopChipsInfo, FeatureItemShopChipsResult, FeatureItemShopChipsSettlement>(),
        [FeatureItemType.VIP_POINTS] = Of<FeatureItemVipPointInfo, FeatureItemVipPointResult, FeatureItemVipPointSettlement>(),
        [FeatureItemType.LUCKY_CHIPS] = Of<FeatureItemLuckyChipsInfo, FeatureItemLuckyChipsResult, FeatureItemLuckyChipsSettlement>(),
        [FeatureItemType.PIGGY_CHIPS] = Of<FeatureItemPiggyChipsInfo, FeatureItemPiggyChipsResult, FeatureItemPiggyChipsSettlement>(),
        [FeatureItemType.DISCOUNT] = Of<FeatureCouponDiscountInfo, FeatureItemCouponDiscountResult, FeatureItemCouponDiscountSettlement>(),
        [FeatureItemType.SALE] = Of<FeatureItemSaleInfo, FeatureItemSaleResult, FeatureItemSaleSettlement>(),
        [FeatureItemType.SCORE_REWARD] = Of<FeatureItemScoreRewardInfo, FeatureItemScoreRewardResult, FeatureItemScoreRewardSettlement>(),
        [FeatureItemType.CRAZY_SLOTS] = Of<FeatureItemCrazySlotInfo, FeatureItemCrazySlotResult, FeatureItemCrazySlotSettlement>(),
        [FeatureItemType.UNLOCK_FEATURE] = Of<FeatureItemUnlockFeatureInfo, FeatureItemUnlockFeatureResult, FeatureItemUnlockFeatureSettlement>(),
        [FeatureItemType.REWARD_KEY_CHIPS] = Of<FeatureItemRewardKeyChipsInfo, FeatureItemRewardKeyChipsResult, FeatureItemRewardKeyChipsSettlement>(),
    };

    public static FeatureItemInfo? InstantiateItemInfo(JsonObject? itemInfo, string source) =>
        Create(itemInfo, source, static kind => kind.Info());

    public static List<FeatureItemInfo>? InstantiateItemInfos(JsonArray? itemInfos, string source) =>
        CreateAll(itemInfos, source, InstantiateItemInfo);

    public static FeatureItemResult? InstantiateItemResult(JsonObject? itemResult, string source) =>
        Create(itemResult, source, static kind => kind.Result());

    public static List<FeatureItemResult>? InstantiateItemIResults(JsonArray? itemResults, string source) =>
        CreateAll(itemResults, source, InstantiateItemResult);

    public static FeatureItemSettlement? InstantiateItemSettlement(JsonObject? itemSettlement, string source) =>
        Create(itemSettlement, source, static kind => kind.Settlement());

    public static List<FeatureItemSettlement>? InstantiateItemSettlements(JsonArray? itemSettlements, string source) =>
        CreateAll(itemSettlements, source, InstantiateItemSettlement);

    static Kind Of<TInfo, TResult, TSettlement>()
        where TInfo : FeatureItemInfo, new()
        where TResult : FeatureItemResult, new()
        where TSettlement : FeatureItemSettlement, new() =>
        new(static () => new TInfo(), static () => new TResult(), static () => new TSettlement());

    static T? Create<T>(JsonObject? json, string source, Func<Kind, T> create) where T : FeatureItem
    {
        if (json == null || !kinds.TryGetValue((FeatureItemType)JsonHelper.Parse("type", -1, json), out var kind))
            return null;
        var item = create(kind);
        item.Initialize(json);
        item.SetSource(source);
        return item;
    }

    /// <summary>Null for an empty array: the callers ask whether there are rewards at all.</summary>
    static List<T>? CreateAll<T>(JsonArray? array, string source, Func<JsonObject?, string, T?> create) where T : FeatureItem
    {
        if (array == null || array.Count == 0)
            return null;
        var items = new List<T>(array.Count);
        foreach (var json in array)
        {
            if (create(json as JsonObject, source) is { } item)
                items.Add(item);
        }
        return items;
    }
}
