using Parlune.Server.Features;

namespace Parlune.Server.Activities.Shop;

/// <summary>A feature that reckons what it sells or gives in dollars, so that it grows with the player's level.</summary>
abstract class PricedFeature(Casino casino) : Feature(casino)
{
    protected PriceList Prices => field ??= Casino.Features.Get<ShopFeature>().Prices;
}
