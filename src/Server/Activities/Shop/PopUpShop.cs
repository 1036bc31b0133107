/*
 * Builds its packs from the shop table for each request and keeps no state, so a sale gives the
 * listed item through the interface's default Sell.
 */
using Parlune.Server.Features;

namespace Parlune.Server.Activities.Shop;

/// <summary>Plain coin packs for a pop-up to sell.</summary>
sealed class PopUpShop(Casino casino) : PricedFeature(casino), IShop
{
    public ShopType ShopType => ShopType.PopUp;

    public IReadOnlyList<Product> Products(Request request) =>
        [.. Prices.Table.PopUpPacks.Select((pack, i) => Prices.CoinPack(request, $"popup.{i + 1}", pack.Price, pack.ExtraRatio))];

    public object ExtraInfo(Request request) => new { };
}
