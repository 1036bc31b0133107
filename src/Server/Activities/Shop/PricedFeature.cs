using Parlune.Server.Features;

namespace Parlune.Server.Activities.Shop;

/// <summary>A feature that reckons what it sells or gives in dollars, so that it grows with the player's level.</summary>
abstract class PricedFeature(Casino casino) : Feature(casino)
{
    /// <summary>Paying takes a while, and an offer or a coupon may end meanwhile. So many milliseconds later it still counts.</summary>
    protected const long PaymentGrace = 60 * 60 * 1000;

    protected PriceList Prices => field ??= Casino.Features.Get<ShopFeature>().Prices;
}
