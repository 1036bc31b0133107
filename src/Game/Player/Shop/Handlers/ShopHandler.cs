using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>One shop: its products, what else the server says of it, and how it presents a purchase.</summary>
public abstract class ShopHandler(ShopType shopType, FeatureIap iap)
{
    readonly HashSet<string> processedTransition = [];

    public ShopType shopType { get; } = shopType;
    public List<ProductInfo> productList { get; private set; } = [];

    protected FeatureIap iap { get; } = iap;

    public virtual void InitializeExtraInfo(JsonObject? extraInfo) => UpdateExtraInfo(extraInfo);
    public virtual void UpdateExtraInfo(JsonObject? extraInfo) { }
    public virtual List<ProductInfo> GetRecommendProducts() => productList;
    public virtual ProductInfo? GetRecommendProduct() => null;

    /// <summary>The store has the money. The server may hear of it only after the next start, and then this comes again.</summary>
    public virtual void OnPaid(string productId) { }

    public virtual void OnReceivePaymentConsumeResult(ConsumeResult consumeResult) { }
    public virtual void OnBuyProduct(ProductInfo shopProduct, string? extraInfo, Action paymentCallback) => paymentCallback();
    public virtual bool ShopEnabled() => true;

    /// <summary>Shows a transaction to the player; false when it has been shown since the login.</summary>
    public virtual bool ProcessTransaction(Transaction transaction, bool isDelayedPayment)
    {
        if (!processedTransition.Add(transaction.transactionId))
            return false;
        Present(transaction, isDelayedPayment);
        return true;
    }

    public void ShowAgain(Transaction transaction) => processedTransition.Remove(transaction.transactionId);

    protected virtual void Present(Transaction transaction, bool isDelayedPayment)
    {
        // The dialog is asked for first: an offer closes at the event, and with nothing on its way the next pop-up would come.
        DialogManager.ShowDialog<IAPCollectDialog>(Client.ViewCtrl.IsPortrait ? "IAPCollectView_v" : "IAPCollectView", transaction);
        EventBus.Dispatch(new EventPaymentBeginTransaction(transaction));
    }

    public void InitializeHandler(JsonObject shopInfo)
    {
        ResetShopState();
        if (shopInfo["productList"] is JsonArray products)
            InitializeProducts(products);
        if (shopInfo.ContainsKey("extraInfo"))
            InitializeExtraInfo(shopInfo["extraInfo"] as JsonObject);
    }

    void ResetShopState() => processedTransition.Clear();

    void InitializeProducts(JsonArray products) =>
        productList = [.. products.Select(product => new ProductInfo(product as JsonObject, shopType))];

    public void UpdateShopInfo(JsonObject shopInfo)
    {
        if (shopInfo["productList"] is JsonArray updates && updates.Count == productList.Count)
        {
            foreach (var (product, update) in productList.Zip(updates))
                product.UpdateItemInfo(update as JsonObject);
        }
        if (shopInfo.ContainsKey("extraInfo"))
            UpdateExtraInfo(shopInfo["extraInfo"] as JsonObject);
    }

    public void OnGetProductDetailOnPlatform(StoreProduct[] platformProducts)
    {
        foreach (var platformProduct in platformProducts)
        {
            if (GetProduct(platformProduct.id) is not { } product)
                continue;
            product.priceLocal = (double)platformProduct.localizedPrice;
            product.priceLocalString = platformProduct.localizedPriceString;
            product.productReady = true;
        }
    }

    public ProductInfo? GetProduct(string productId) => productList.Find(product => product.productId == productId);

    /// <summary>An index that was stored for a list which the server may have shortened since.</summary>
    protected static int Clamp(int index, int count) => Math.Max(0, Math.Min(index, count - 1));
}

public sealed class PopUpShopHandler(FeatureIap iap) : ShopHandler(ShopType.POPUP, iap);

public sealed class InboxShopHandler(FeatureIap iap) : ShopHandler(ShopType.INBOX, iap)
{
    public override void OnPaid(string productId) => Client.Inbox.RemovePaidSale(productId);
}
