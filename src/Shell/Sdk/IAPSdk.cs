namespace Parlune.Shell;

/// <summary>The game's way to the store. Reports that nobody listens to are dropped; a purchase then comes again.</summary>
public sealed class IAPSdk : IStoreListener
{
    const string FailureText = "Something went wrong. Please try again.";

    PracticeStore? storeController;

    public Action? OnInitializedSuccess { get; set; }
    public Action<StoreProduct>? PaymentSuccessBack { get; set; }
    public Action<string>? PaymentFailBack { get; set; }

    /// <summary>Opens the store for a player, who is named in its receipts.</summary>
    public void Init(long playerId)
    {
        storeController = null;
        PracticeStore.Initialize(Launch.Stage, this, playerId);
    }

    /// <summary>Answers with all products that the store knows then, not only these.</summary>
    public void GetProductList(IEnumerable<StoreProduct> productList, Action<StoreProduct[]> successCallBack, Action failedCallBack)
    {
        if (storeController == null)
            failedCallBack();
        else
            storeController.FetchAdditionalProducts(productList, successCallBack, failedCallBack);
    }

    /// <summary>One of the two payment callbacks always follows.</summary>
    public void Purchase(string productId)
    {
        if (storeController?.Find(productId) is { availableToPurchase: true } product)
            storeController.InitiatePurchase(product);
        else
            OnPurchaseFailed(productId, "ProductUnavailable");
    }

    public void ConfirmPurchase(StoreProduct product) => storeController?.ConfirmPendingPurchase(product);

    public void OnInitializeFailed(string reason) => PackageRunTimeLog.LogError("IapInitializeFailed", reason);

    public void ProcessPurchase(StoreProduct product) => PaymentSuccessBack?.Invoke(product);

    public void OnPurchaseFailed(string productId, string reason) => PaymentFailBack?.Invoke(FailureText);

    public void OnInitialized(PracticeStore controller)
    {
        storeController = controller;
        OnInitializedSuccess?.Invoke();
    }
}
