using Parlune.Server.Features;

namespace Parlune.Server.Activities.Shop;

/// <summary>Plain coin packs for a pop-up to sell.</summary>
sealed class PopUpShop(Casino casino) : Feature(casino), IShop
{
    public ShopType ShopType => ShopType.PopUp;

    PriceList Prices => Casino.Features.Get<ShopFeature>().Prices;

    public IReadOnlyList<Product> Products(Request request) =>
        [.. Prices.Table.PopUpPacks.Select((pack, i) => Prices.CoinPack(request, $"popup.{i + 1}", pack.Price, pack.ExtraRatio))];

    public object ExtraInfo(Request request) => new { };
}
