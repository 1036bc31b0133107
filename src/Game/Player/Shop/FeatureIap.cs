/*
 * Keeps a handler for each supported shop that the server lists, together with the player's
 * purchase totals. SyncRemoteFeatureInfo builds the handlers and then starts the store SDK; once
 * that is initialized, the product list is fetched after a delay and given to the handlers. A
 * purchase made during the fetch parks itself in waitingPurchase, and OnFetchEnded runs it whether
 * the fetch succeeded or not. Later updates reach existing handlers only and create none.
 */
using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// The shops and their products. How a purchase gets from the store to the player is in the other half of this class.
/// </summary>
public partial class FeatureIap(Client client) : FeatureBase(FeatureType.IAP, client)
{
    const float FetchDelay = 1;
    const int FetchRetries = 2;

    /// <summary>
    /// A shop type without an entry here gets no handler, and its data from the server is passed
    /// over.
    /// </summary>
    static readonly Dictionary<ShopType, Func<FeatureIap, ShopHandler>> handlerTypeMap = new()
    {
        [ShopType.MAIN] = static iap => new MainShopHandler(iap),
        [ShopType.CRAZY_SLOTS] = static iap => new CrazySlotShopHandler(iap),
        [ShopType.PIGGY_BANK] = static iap => new PiggyBankShopHandler(iap),
        [ShopType.FIRST] = static iap => new FirstShopHandler(iap),
        [ShopType.POPUP] = static iap => new PopUpShopHandler(iap),
        [ShopType.SPECIAL] = static iap => new SpecialShopHandler(iap),
        [ShopType.INBOX] = static iap => new InboxShopHandler(iap),
    };

    readonly Dictionary<ShopType, ShopHandler> handlers = [];
    PurchaseState? purchaseState;
    int getProductListRetryCount;
    bool awaitsProductList;
    Action? waitingPurchase;

    static IAPSdk Store => SdkManager.instance.iapSdk;

    /// <summary>Null for a shop that the server doesn't have.</summary>
    public ShopHandler? GetHandler(ShopType shopType) => handlers.GetValueOrDefault(shopType);

    public T? GetHandler<T>() where T : ShopHandler => handlers.Values.OfType<T>().FirstOrDefault();

    public bool HasOneTimeOffer() => GetHandler(ShopType.FIRST)?.ShopEnabled() == true;
    public bool HasSpecialDealOffer() => GetHandler(ShopType.SPECIAL)?.ShopEnabled() == true;
    public bool HasPurchased() => purchaseState is { purchaseTotal: > 0, purchaseCount: > 0 };
    public int GetPurchaseTotal() => purchaseState?.purchaseTotal ?? 0;
    public int GetPurchaseCount() => purchaseState?.purchaseCount ?? 0;

    public override void SyncRemoteFeatureInfo(JsonObject? featureInfo)
    {
        // Without a shop list the present handlers stay and the store is not started again.
        if (featureInfo?["shopList"] is not JsonArray shopList)
            return;
        handlers.Clear();
        foreach (var shopInfo in shopList.OfType<JsonObject>())
        {
            var shopType = ReadShopType(shopInfo);
            // Entries of the same type share one handler: the first creates it, and each one
            // initializes it.
            if (!handlers.ContainsKey(shopType) && handlerTypeMap.TryGetValue(shopType, out var create))
                handlers[shopType] = create(this);
            GetHandler(shopType)?.InitializeHandler(shopInfo);
        }
        ReadPurchaseState(featureInfo);
        // Comes last because the fetch and the payment callbacks look into the handlers.
        InitIapSdk();
    }

    public override void SyncFeatureUpdateData(JsonObject? syncData)
    {
        switch (JsonHelper.Parse("type", 0L, syncData))
        {
            case FeatureResultType.SHOP_PIGGY_BANK:
                GetHandler<PiggyBankShopHandler>()?.UpdateBankInfo(syncData!["piggyBankInfo"] as JsonObject);
                break;
            // Without a shopList the case does not match. With one that is not an array no handler
            // changes, but EventShopProductUpdated is still sent.
            case FeatureResultType.SHOP_SHOP_INFO when syncData!["shopList"] is { } shopList:
                UpdateShops(shopList as JsonArray ?? []);
                break;
            case FeatureResultType.CLAIM_DISCOUNT when syncData!["shopInfo"] is { } shopInfo:
                UpdateShops([shopInfo]);
                break;
        }
    }

    public override void Reset()
    {
        // The SDK is reached through a shared instance, so it would go on calling this object if
        // the callbacks stayed.
        base.Reset();
        (Store.PaymentSuccessBack, Store.PaymentFailBack, Store.OnInitializedSuccess) = (null, null, null);
    }

    static ShopType ReadShopType(JsonObject shopInfo) => (ShopType)JsonHelper.Parse("shopType", 0, shopInfo);

    /// <summary>
    /// An answer without a purchase state keeps the last known one.
    /// </summary>
    void ReadPurchaseState(JsonObject json) =>
        purchaseState = JsonHelper.ResolveEntity<PurchaseState>("purchaseState", json) ?? purchaseState;

    void UpdateShops(IEnumerable<JsonNode?> shopInfos)
    {
        foreach (var shopInfo in shopInfos.OfType<JsonObject>())
            GetHandler(ReadShopType(shopInfo))?.UpdateShopInfo(shopInfo);
        EventBus.Dispatch(new EventShopProductUpdated());
    }

    void UpdateExtraInfos(JsonObject actionResult)
    {
        // Keys are shop types in decimal digits. Other keys are skipped, and a missing map counts
        // as empty.
        foreach (var (key, extraInfo) in actionResult["shopExtraInfoMap"] as JsonObject ?? [])
        {
            if (int.TryParse(key, out int shopType))
                GetHandler((ShopType)shopType)?.UpdateExtraInfo(extraInfo as JsonObject);
        }
    }

    void InitIapSdk()
    {
        // The callbacks are set before Init, so nothing is missed if it reports at once.
        Store.PaymentSuccessBack = OnPaymentSucceed;
        Store.PaymentFailBack = OnPaymentFailed;
        Store.OnInitializedSuccess = OnIapSdkInitialized;
        Store.Init(Client.Player.id);
    }

    void OnIapSdkInitialized()
    {
        // Set before the delay, so that a purchase made during that second waits too.
        awaitsProductList = true;
        Launch.Stage.Routines.Delay(Launch.Stage.Root, FetchDelay, FetchProductList);
    }

    /// <summary>
    /// Prices are whole hundredths here: 499 goes to the store as 4.99.
    /// </summary>
    void FetchProductList() => Store.GetProductList(
        handlers.Values.SelectMany(handler => handler.productList)
            .Select(product => new StoreProduct(product.productId, product.price / 100m)),
        OnFetchProductListComplete, OnFetchProductListFailed);

    void OnFetchProductListComplete(StoreProduct[] products)
    {
        // Handlers get the details before OnFetchEnded, as a parked purchase checks productReady
        // as soon as it runs.
        foreach (var handler in handlers.Values)
            handler.OnGetProductDetailOnPlatform(products);
        OnFetchEnded();
    }

    void OnFetchProductListFailed()
    {
        // Counting from zero, failures 1 and 2 fetch again at once and the third gives up, which
        // makes three attempts.
        if (++getProductListRetryCount <= FetchRetries)
            FetchProductList();
        else
            OnFetchEnded();
    }

    void OnFetchEnded()
    {
        // The flag must be down before the call, or the purchase would only park itself again.
        // After a failed fetch it still runs, and tells the player if its product is not ready.
        var purchase = waitingPurchase;
        (awaitsProductList, waitingPurchase) = (false, null);
        purchase?.Invoke();
    }
}
