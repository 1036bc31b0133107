using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

// A purchase is paid in the store, verified by the server, and granted when the player collects it. Wherever that is cut
// short it goes on later: the store delivers again what was not confirmed, the server names what was not collected.
public partial class FeatureIap
{
    readonly Dictionary<string, ShopType> productToShopMap = [];
    Action? lobbyReadyHandEndCallback;
    Transaction? shownInLobby;
    bool hasEnteredLobby;

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        listeners.Add(EventBus.Subscribe<EventEnterLobbyScene>(OnLobbyReady, HandlerPriorityWhenEnterLobby.CheckProcessingTransaction));
        // Not in the chain: the guide ends that early, and a new player can buy before he sees the lobby again.
        listeners.Add(EventBus.Subscribe<EventEnterLobbyScene>(_ => hasEnteredLobby = true));
        listeners.Add(EventBus.Subscribe<EventLastDialogClose>(_ => OnLastDialogClose()));
        listeners.Add(EventBus.Subscribe<EventSwitchSceneBegin>(_ => LeaveLobby()));
    }

    /// <summary>Ends in <see cref="EventPaymentFailed"/>, or with the product's shop presenting the transaction.</summary>
    /// <param name="extraInfo">Says where it was bought, for the statistics.</param>
    public void BuyProduct(ProductInfo productInfo, string? extraInfo = null)
    {
        productToShopMap[productInfo.productId] = productInfo.shopType;
        if (GetHandler(productInfo.shopType) is not { } handler)
        {
            PaymentTracker.OnHandlerNotExist(productInfo);
            EventBus.Dispatch(new EventPaymentFailed());
            return;
        }
        MiscUtil.ShowLoadingView();
        handler.OnBuyProduct(productInfo, extraInfo, Purchase);

        void Purchase()
        {
            // An offer that pops up at the login is there before the store has named its prices.
            if (awaitsProductList)
            {
                waitingPurchase = Purchase;
                return;
            }
            if (productInfo.productReady)
            {
                PaymentTracker.OnBuyProduct(productInfo, isSandBox: false);
                Store.Purchase(productInfo.productId);
                return;
            }
            GiveUp("UI_NOTICE_IAP_NOT_READY");
            PaymentTracker.OnProductNotReady(productInfo);
        }
    }

    static void GiveUp(string notice)
    {
        MiscUtil.HideLoadingView();
        MiscUtil.ShowCommonDialog(null, notice);
        EventBus.Dispatch(new EventPaymentFailed());
    }

    static void OnPaymentFailed(string reason)
    {
        PaymentTracker.OnPaymentFailed(reason);
        DialogManager.ShowDialog<IAPFailureDialog>("IAPFailureView", reason);
        EventBus.Dispatch(new EventPaymentFailed());
        MiscUtil.HideLoadingView();
    }

    void OnPaymentSucceed(StoreProduct product)
    {
        var verifyData = VerifyData.Of(product, GetShopType(product.id));
        PaymentTracker.OnPaymentSucceed(verifyData);
        GetHandler(verifyData.shopType)?.OnPaid(product.id);
        VerifyPaymentOnServer(verifyData, product);
        EventBus.Dispatch(new EventPaymentSuccess());
    }

    void VerifyPaymentOnServer(VerifyData verifyData, StoreProduct product)
    {
        // What the store delivers during the login has no screen to be shown on: the lobby will find it on the server.
        bool presents = hasEnteredLobby;
        var data = verifyData.ToJson();
        // A coupon that ends while the player pays still counts, but none that had ended before.
        if (verifyData.shopType == ShopType.MAIN && GetHandler<MainShopHandler>()!.BoughtWithoutCoupon)
            data["withoutCoupon"] = true;
        UseFeature(FeatureActionType.SHOP_VERIFY_PURCHASE, data,
            answer => OnReceivePaymentVerifyResult(product, answer, presents));
    }

    ShopType GetShopType(string productId) => productToShopMap.TryGetValue(productId, out var shopType)
        ? shopType
        : handlers.Values.FirstOrDefault(handler => handler.GetProduct(productId) != null)?.shopType ?? ShopType.UNKNOWN;

    void OnReceivePaymentVerifyResult(StoreProduct product, ProtocolUseFeature answer, bool presents)
    {
        if (presents)
            MiscUtil.HideLoadingView();
        if (answer.resolvedData?.actionResult is not { } result)
        {
            PaymentTracker.OnPaymentVerifyFailed(product, answer.errorCode);
            if (answer.errorCode == ErrorCode.VERIFIED_TRANSACTION)
                ConsumePlatformPurchase(product);
            else if (presents)
                GiveUp("UI_NOTICE_IAP_NOT_VERIFIED");
            return;
        }
        ReadPurchaseState(result);
        var transaction = new Transaction(result["transaction"] as JsonObject);
        PaymentTracker.OnReceivePaymentVerifyResult(transaction);
        UpdateExtraInfos(result);
        if (transaction.transactionId != "")
            ConsumePlatformPurchase(product);
        if (presents)
            ProcessTransaction(transaction, isDelayPayment: false);
        EventBus.Dispatch(new EventPurchaseVerifySuccess(transaction));
    }

    static void ConsumePlatformPurchase(StoreProduct product)
    {
        PaymentTracker.OnConsumePlatformProduct(product);
        Store.ConfirmPurchase(product);
    }

    /// <summary>Lets the transaction's shop present it; false when nothing is shown.</summary>
    /// <param name="isDelayPayment">It was found on entering the lobby, so no view waits for it.</param>
    public bool ProcessTransaction(Transaction transaction, bool isDelayPayment)
    {
        if (GetHandler(transaction.shopType) is { } handler)
            return handler.ProcessTransaction(transaction, isDelayPayment);
        PaymentTracker.OnProcessTransactionNoShopHandlerFound(transaction);
        return false;
    }

    /// <summary>Has the server grant a transaction. Its rewards are the player's before the callback shows them.</summary>
    public void ConsumeServerPayment(Transaction transaction, ConsumeCallback? consumeCallback)
    {
        PaymentTracker.OnConsumeServerPayment(transaction);
        UseFeature(FeatureActionType.SHOP_CONSUME_PURCHASE, new JsonObject { ["transactionId"] = transaction.transactionId }, answer =>
        {
            if (answer.resolvedData?.actionResult is not { } json)
            {
                PaymentTracker.OnServerPaymentConsumeFailed(transaction, answer.errorCode);
                consumeCallback?.Invoke(null, null);
                return;
            }
            var result = new ConsumeResult(json);
            PaymentTracker.OnReceiveServerPaymentConsumeResult(result);
            result.SettleAllItem();
            GetHandler(result.shopType)?.OnReceivePaymentConsumeResult(result);
            UpdateExtraInfos(json);
            consumeCallback?.Invoke(result, endCallback => ShowFurtherRewards(result, endCallback));
        });
    }

    void ShowFurtherRewards(ConsumeResult result, Action? endCallback)
    {
        result.ShowAuxiliarySettleEffect(() =>
        {
            endCallback?.Invoke();
            PaymentTracker.OnPaymentSettleEnd(result);
        });
        ContinueLobbyEntry();
    }

    void OnLobbyReady(Action next, EventEnterLobbyScene e, IEventHandlerScheduler scheduler) =>
        CheckProcessingTransaction(next, scheduler);

    void CheckProcessingTransaction(Action next, IEventHandlerScheduler entry)
    {
        UseFeature(FeatureActionType.SHOP_GET_PROCESSING_TRANSACTION, null, answer =>
        {
            // Whoever has left the lobby meanwhile is asked at his next entry.
            if (entry.IsStopped)
                return;
            var result = answer.resolvedData?.actionResult;
            if (JsonHelper.Parse("transactionCount", 0, result) > 0 && result!["transaction"] is JsonObject json
                && new Transaction(json) is var transaction && ProcessTransaction(transaction, isDelayPayment: true))
                (lobbyReadyHandEndCallback, shownInLobby) = (next, transaction);
            else
                next();
        });
    }

    /// <summary>A purchase that the player left behind uncollected is shown at his next entry.</summary>
    void LeaveLobby()
    {
        if (lobbyReadyHandEndCallback != null)
            GetHandler(shownInLobby!.shopType)?.ShowAgain(shownInLobby);
        lobbyReadyHandEndCallback = null;
    }

    /// <summary>A purchase that is closed without being collected must not hold the lobby up. One that was collected goes on first.</summary>
    void OnLastDialogClose()
    {
        if (lobbyReadyHandEndCallback != null)
            MiscUtil.DelayFrameCall(ContinueLobbyEntry, 0);
    }

    void ContinueLobbyEntry()
    {
        var next = lobbyReadyHandEndCallback;
        lobbyReadyHandEndCallback = null;
        next?.Invoke();
    }
}
