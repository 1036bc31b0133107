/*
 * Reports the stages of a purchase, from the attempt to buy to the settled payment, as named
 * events with a dictionary of fields passed to Log.LogIapEvent. It keeps no state and does not
 * check the order of stages, so each event depends on the caller reporting it at the right moment.
 * Events about a product start from its id, shop and prices, while those about a Transaction or
 * ConsumeResult go through Post, which adds the primary item. TransactionId links the later events
 * of one purchase.
 */
using Parlune.Shell;

namespace Hotfix;

/// <summary>Tells the statistics of each step of a purchase. Receipts stay out of it: the transaction's id is enough to find one.</summary>
public static class PaymentTracker
{
    public static void OnHandlerNotExist(ProductInfo product) => Log.LogIapEvent("OnHandlerNotExist", Fields(product));
    public static void OnProductPending(ProductInfo product) => Log.LogIapEvent("OnProductPending", Fields(product));
    public static void OnProductNotReady(ProductInfo product) => Log.LogIapEvent("OnProductNotReady", Fields(product));

    /// <summary>
    /// The initializer writes IsSandbox into a copy of the product's fields.
    /// </summary>
    public static void OnBuyProduct(ProductInfo product, bool isSandBox) =>
        Log.LogIapEvent("OnBuyProduct", new(Fields(product)) { ["IsSandbox"] = isSandBox });

    public static void OnPaymentFailed(string reason) => Log.LogIapEvent("OnPaymentFailed", new() { ["Reason"] = reason });

    /// <summary>
    /// Goes around Post, so this event has the three ids but no PrimaryItem.
    /// </summary>
    public static void OnPaymentSucceed(VerifyData data) =>
        Log.LogIapEvent("OnPaymentSucceed", Fields(data.transactionId, data.productId, data.shopType));

    public static void OnConsumePlatformProduct(StoreProduct product) =>
        Log.LogIapEvent("OnConsumePlatformProduct", new() { ["TransactionId"] = product.transactionId });

    public static void OnReceivePaymentVerifyResult(Transaction transaction) => Post("OnReceivePaymentVerifyResult", transaction);

    /// <summary>
    /// Shares the name of the successful verification plus "_Failed". ProductId is the id in the
    /// platform's own product record.
    /// </summary>
    public static void OnPaymentVerifyFailed(StoreProduct product, long errorCode) =>
        Log.LogIapEvent("OnReceivePaymentVerifyResult_Failed", new()
        {
            ["ErrorCode"] = errorCode,
            ["TransactionId"] = product.transactionId,
            ["ProductId"] = product.id,
            ["AvailableToPurchase"] = product.availableToPurchase,
        });

    public static void OnProcessTransactionNoShopHandlerFound(Transaction transaction) =>
        Post("OnProcessTransactionNoShopHandlerFound", transaction);

    public static void OnShowIapCollectDialog(Transaction transaction) => Post("OnShowIapCollectDialog", transaction);
    public static void OnIapCollectDialogClosed(Transaction transaction) => Post("OnIapCollectDialogClosed", transaction);
    /// <summary>
    /// The logged name has no "On", unlike the method's, so deriving it from the method name would
    /// change the event.
    /// </summary>
    public static void OnConsumeServerPayment(Transaction transaction) => Post("ConsumeServerPayment", transaction);
    public static void OnReceiveServerPaymentConsumeResult(ConsumeResult result) => Post("OnReceiveServerPaymentConsumeResult", result);
    public static void OnPaymentSettleEnd(ConsumeResult result) => Post("OnPaymentSettleEnd", result);

    public static void OnServerPaymentConsumeFailed(Transaction transaction, long errorCode) => Log.LogIapEvent(
        "OnReceiveServerPaymentConsumeResult_Failed", new() { ["ErrorCode"] = errorCode, ["TransactionId"] = transaction.transactionId });

    static void Post(string eventName, Transaction transaction) =>
        Post(eventName, Fields(transaction.transactionId, transaction.productId, transaction.shopType), transaction.primaryItem);

    static void Post(string eventName, ConsumeResult result) =>
        Post(eventName, Fields(result.transactionId, result.productId, result.shopType), result.primaryItem);

    /// <summary>
    /// The PrimaryItem key is present even without an item; its value is then null.
    /// </summary>
    static void Post(string eventName, Dictionary<string, object?> fields, FeatureItem? primaryItem) =>
        Log.LogIapEvent(eventName, new(fields) { ["PrimaryItem"] = primaryItem?.GetDescText() });

    /// <summary>
    /// ShopType goes out as its number, so renumbering the enum would change what logged values
    /// mean.
    /// </summary>
    static Dictionary<string, object?> Fields(string transactionId, string productId, ShopType shopType) =>
        new() { ["TransactionId"] = transactionId, ["ProductId"] = productId, ["ShopType"] = (int)shopType };

    /// <summary>
    /// LocalPrice is set by ShopHandler.OnGetProductDetailOnPlatform; an event logged earlier
    /// carries the value from before the platform answered.
    /// </summary>
    static Dictionary<string, object?> Fields(ProductInfo product) => new()
    {
        ["ProductId"] = product.productId,
        ["ShopType"] = (int)product.shopType,
        ["Price"] = product.price,
        ["LocalPrice"] = product.priceLocal,
    };
}
