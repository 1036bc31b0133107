/*
 * Turns the server's reward objects into instances of the class registered for their type, with a
 * separate map for each role: offer, result and settlement. The static constructor fills the maps,
 * and the public Instantiate methods pick one and go through Create, or through CreateAll for
 * arrays. Settlements that hold others call back into this class while they initialize.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>Makes rewards out of the server's JSON. What has no type, or one that nobody knows, gives none.</summary>
public static class FeatureItemFactory
{
    static readonly Dictionary<FeatureItemType, Type> itemInfoTypeMap = [];
    static readonly Dictionary<FeatureItemType, Type> itemResultTypeMap = [];
    static readonly Dictionary<FeatureItemType, Type> itemSettlementTypeMap = [];

    /// <summary>
    /// Runs before the first use of the class, so these entries are in place before a caller can
    /// add its own, and TryAdd then keeps them.
    /// </summary>
    static FeatureItemFactory()
    {
        Register<FeatureItemChipsInfo, FeatureItemChipsResult, FeatureItemChipsSettlement>();
        Register<FeatureItemFlexChipsInfo, FeatureItemFlexChipsResult, FeatureItemFlexChipsSettlement>();
        Register<FeatureItemShopChipsInfo, FeatureItemShopChipsResult, FeatureItemShopChipsSettlement>();
        Register<FeatureItemVipPointInfo, FeatureItemVipPointResult, FeatureItemVipPointSettlement>();
        Register<FeatureItemLuckyChipsInfo, FeatureItemLuckyChipsResult, FeatureItemLuckyChipsSettlement>();
        Register<FeatureItemPiggyChipsInfo, FeatureItemPiggyChipsResult, FeatureItemPiggyChipsSettlement>();
        Register<FeatureCouponDiscountInfo, FeatureItemCouponDiscountResult, FeatureItemCouponDiscountSettlement>();
        Register<FeatureItemSaleInfo, FeatureItemSaleResult, FeatureItemSaleSettlement>();
        Register<FeatureItemScoreRewardInfo, FeatureItemScoreRewardResult, FeatureItemScoreRewardSettlement>();
        Register<FeatureItemCrazySlotInfo, FeatureItemCrazySlotResult, FeatureItemCrazySlotSettlement>();
        Register<FeatureItemUnlockFeatureInfo, FeatureItemUnlockFeatureResult, FeatureItemUnlockFeatureSettlement>();
        Register<FeatureItemRewardKeyChipsInfo, FeatureItemRewardKeyChipsResult, FeatureItemRewardKeyChipsSettlement>();
    }

    // A type that has a class already keeps it.
    public static void RegisterItemInfo(FeatureItemType itemType, Type itemInfoType) => itemInfoTypeMap.TryAdd(itemType, itemInfoType);

    /// <summary>
    /// The class is given as a bare Type, so nothing checks here that it is a FeatureItemResult;
    /// one that isn't makes Create return null.
    /// </summary>
    public static void RegistryItemResult(FeatureItemType itemType, Type itemResultType) =>
        itemResultTypeMap.TryAdd(itemType, itemResultType);

    public static void RegistryItemSettlement(FeatureItemType itemType, Type itemSettlementType) =>
        itemSettlementTypeMap.TryAdd(itemType, itemSettlementType);

    public static FeatureItemInfo? InstantiateItemInfo(JsonObject? itemInfo, string source) =>
        Create<FeatureItemInfo>(itemInfo, source, itemInfoTypeMap);

    public static List<FeatureItemInfo>? InstantiateItemInfos(JsonArray? itemInfos, string source) =>
        CreateAll(itemInfos, source, InstantiateItemInfo);

    public static FeatureItemResult? InstantiateItemResult(JsonObject? itemResult, string source) =>
        Create<FeatureItemResult>(itemResult, source, itemResultTypeMap);

    public static List<FeatureItemResult>? InstantiateItemIResults(JsonArray? itemResults, string source) =>
        CreateAll(itemResults, source, InstantiateItemResult);

    public static FeatureItemSettlement? InstantiateItemSettlement(JsonObject? itemSettlement, string source) =>
        Create<FeatureItemSettlement>(itemSettlement, source, itemSettlementTypeMap);

    public static List<FeatureItemSettlement>? InstantiateItemSettlements(JsonArray? itemSettlements, string source) =>
        CreateAll(itemSettlements, source, InstantiateItemSettlement);

    /// <summary>
    /// Files all three classes under the type that a throwaway TInfo reports. The types of TResult
    /// and TSettlement aren't compared with it, so the three must agree.
    /// </summary>
    static void Register<TInfo, TResult, TSettlement>()
        where TInfo : FeatureItemInfo, new() where TResult : FeatureItemResult, new() where TSettlement : FeatureItemSettlement, new()
    {
        var type = new TInfo().GetItemType();
        RegisterItemInfo(type, typeof(TInfo));
        RegistryItemResult(type, typeof(TResult));
        RegistryItemSettlement(type, typeof(TSettlement));
    }

    static T? Create<T>(JsonObject? json, string source, Dictionary<FeatureItemType, Type> classes) where T : FeatureItem
    {
        // A missing "type" is looked up as -1. The class needs a public constructor without
        // parameters, or CreateInstance throws.
        if (json == null || !classes.TryGetValue((FeatureItemType)JsonHelper.Parse("type", -1, json), out var type)
            || Activator.CreateInstance(type) is not T item)
            return null;
        // Initialize runs before SetSource, so an item still sees an empty source there; one that
        // builds nested items has to bring its own source for them.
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
            // Entries that aren't objects or have no known type are left out: three entries with
            // one unknown give two items, so positions may differ from the server's. If none is
            // known, the list is empty, not null.
            if (create(json as JsonObject, source) is { } item)
                items.Add(item);
        }
        return items;
    }
}
