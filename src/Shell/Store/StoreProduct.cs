using System.Globalization;

namespace Parlune.Shell;

/// <summary>Something that the store sells. Once it is bought, it comes with a transaction and a receipt.</summary>
/// <param name="localizedPrice">In dollars.</param>
public sealed record StoreProduct(string id, decimal localizedPrice)
{
    public string transactionId { get; init; } = "";
    public string receipt { get; init; } = "";
    public bool availableToPurchase { get; init; } = true;

    public string localizedPriceString => "$" + localizedPrice.ToString("0.00", CultureInfo.InvariantCulture);
}

/// <summary>What a store reports, always on the game's thread.</summary>
public interface IStoreListener
{
    void OnInitializeFailed(string reason);

    /// <summary>A purchase, new or never confirmed. It stays in the store until it is confirmed.</summary>
    void ProcessPurchase(StoreProduct product);

    void OnPurchaseFailed(string productId, string reason);
    void OnInitialized(PracticeStore controller);
}
