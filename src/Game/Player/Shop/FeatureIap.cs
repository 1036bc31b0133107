namespace Hotfix;

/// <summary>The shop. It has no open counter, so nothing is on offer and nobody has bought anything.</summary>
public class FeatureIap(Client client) : FeatureBase(FeatureType.IAP, client)
{
    public bool HasPurchased() => false;
    public bool HasOneTimeOffer() => false;
    public bool HasSpecialDealOffer() => false;
    public int GetPurchaseTotal() => 0;

    /// <summary>Null for a counter that isn't open.</summary>
    public ShopHandler? GetHandler(ShopType shopType) => null;
}
