namespace Hotfix;

public class FeatureIap(Client client) : FeatureBase(FeatureType.IAP, client)
{
    public bool HasPurchased() => false;
    public bool HasOneTimeOffer() => false;
    public bool HasSpecialDealOffer() => false;
    public int GetPurchaseTotal() => 0;
    public ShopHandler? GetHandler(ShopType shopType) => null;
}
