/*
 * Answers that nothing was purchased or offered, and gives a null handler for every shop type.
 */
namespace Hotfix;

public class FeatureIap(Client client) : FeatureBase(client)
{
    public bool HasPurchased() => false;
    public bool HasOneTimeOffer() => false;
    public bool HasSpecialDealOffer() => false;
    public ShopHandler? GetHandler(ShopType shopType) => null;
}
