using System.Text.Json;
using System.Text.Json.Nodes;
using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>How a developer can make the store misbehave.</summary>
public enum StoreFault
{
    None,

    /// <summary>Every payment is declined.</summary>
    Fail,

    /// <summary>Payments go through, but their receipts come only after the next start.</summary>
    Stall,

    /// <summary>The store doesn't open, and an open one sells nothing.</summary>
    Unavailable,
}

/// <summary>
/// Stands in for a platform's store and charges no money. It hands out signed receipts, and delivers a purchase again
/// after every start until it is confirmed.
/// </summary>
public sealed class PracticeStore
{
    const string ReceiptPurpose = "receipt";
    const float StallSeconds = 15;

    readonly Dictionary<string, StoreProduct> products = [];
    readonly Stage stage;
    readonly IStoreListener listener;
    readonly long account;
    List<StoreProduct> unconfirmed = [];

    PracticeStore(Stage stage, IStoreListener listener, long account) =>
        (this.stage, this.listener, this.account) = (stage, listener, account);

    public static StoreFault Fault { get; set; }

    string PurchasesFile => Path.Combine(stage.DataFolder, $"purchases-{account}.json");

    /// <summary>Opens the store for one player; the listener hears of it on the next frame.</summary>
    public static void Initialize(Stage stage, IStoreListener listener, long account) =>
        stage.Post(new PracticeStore(stage, listener, account).Open);

    void Open()
    {
        if (Fault == StoreFault.Unavailable)
        {
            listener.OnInitializeFailed("PurchasingUnavailable");
            return;
        }
        try
        {
            if (File.Exists(PurchasesFile))
                unconfirmed = JsonSerializer.Deserialize<List<StoreProduct>>(File.ReadAllBytes(PurchasesFile)) ?? [];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            listener.OnInitializeFailed(exception.Message);
            return;
        }
        listener.OnInitialized(this);
        foreach (var purchase in unconfirmed)
            listener.ProcessPurchase(purchase);
    }

    /// <summary>Takes more products in, and answers with all that it knows.</summary>
    public void FetchAdditionalProducts(IEnumerable<StoreProduct> additional, Action<StoreProduct[]> fetched, Action failed)
    {
        if (Fault == StoreFault.Unavailable)
        {
            stage.Post(failed);
            return;
        }
        foreach (var product in additional)
            products[product.id] = product;
        stage.Post(() => fetched([.. products.Values]));
    }

    public StoreProduct? Find(string productId) =>
        products.GetValueOrDefault(productId) is { } product ? product with { availableToPurchase = Fault != StoreFault.Unavailable } : null;

    public void InitiatePurchase(StoreProduct product) => PurchaseSheet.Show(stage, product,
        buy: () => Pay(product), cancel: () => listener.OnPurchaseFailed(product.id, "UserCancelled"));

    public void ConfirmPendingPurchase(StoreProduct product) =>
        TryKeep(unconfirmed.FindAll(purchase => purchase.transactionId != product.transactionId));

    void Pay(StoreProduct product)
    {
        var purchase = WithReceipt(product);
        if (Fault == StoreFault.Fail || !TryKeep([.. unconfirmed, purchase]))
            listener.OnPurchaseFailed(product.id, "PaymentDeclined");
        else if (Fault == StoreFault.Stall)
            DelayedCallManager.Instance.StartTime(() => listener.OnPurchaseFailed(product.id, "TimedOut"), StallSeconds);
        else
            listener.ProcessPurchase(purchase);
    }

    StoreProduct WithReceipt(StoreProduct product)
    {
        string transactionId = Guid.NewGuid().ToString("N");
        var token = SignedToken.Issue(stage.DataFolder, ReceiptPurpose, new JsonObject
        {
            ["transactionId"] = transactionId,
            ["productId"] = product.id,
            ["playerId"] = account,
        });
        var payload = new JsonObject { ["json"] = token.Text, ["signature"] = token.Signature };
        var receipt = new JsonObject { ["Store"] = nameof(PracticeStore), ["Payload"] = payload.ToJsonString() };
        return product with { transactionId = transactionId, receipt = receipt.ToJsonString() };
    }

    /// <summary>A purchase counts only once it is on the disk.</summary>
    bool TryKeep(List<StoreProduct> purchases)
    {
        try
        {
            PrivateFile.Write(PurchasesFile, JsonSerializer.SerializeToUtf8Bytes(purchases));
            unconfirmed = purchases;
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            stage.Log.Error(exception);
            return false;
        }
    }
}
