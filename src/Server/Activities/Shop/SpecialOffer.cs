/*
 * Turns each step of the special offer's table into a coin pack, and hands the client the timing
 * of the steps as extra info. The server holds no state of the offer here; both methods build
 * their answer from the table on each request.
 */
using Parlune.Server.Features;

namespace Parlune.Server.Activities.Shop;

/// <summary>The deal that comes and goes. The player's game keeps its windows and its step; each step is a product of its own.</summary>
sealed class SpecialOffer(Casino casino) : PricedFeature(casino), IShop
{
    public ShopType ShopType => ShopType.SpecialOffer;

    SpecialOfferTable Table => Prices.Table.SpecialOffer;

    /// <summary>
    /// Ids count from one by position: the second step is special.2. Reordering the steps therefore
    /// changes what an id in a receipt stands for.
    /// </summary>
    public IReadOnlyList<Product> Products(Request request) =>
        [.. Table.Steps.Select((step, i) => Prices.CoinPack(request, $"special.{i + 1}", step.Price, step.ExtraRatio))];

    /// <summary>
    /// The lists run parallel to Products: entry i of each describes product i, so all must keep
    /// the table's order.
    /// </summary>
    public object ExtraInfo(Request request) => new
    {
        dealShopRecommendIndex = Table.Version,
        dealShopRecommendConfig = new
        {
            recommendProductIndexList = Enumerable.Range(0, Table.Steps.Length),
            discountList = Table.Steps.Select(step => step.ExtraRatio),
            popupCountList = Table.Steps.Select(step => step.Windows),
            limitMinutes = Table.Steps.Select(step => step.OpenMinutes),
            unpurchasedCooldownMinutes = Table.Steps.Select(step => step.PauseMinutes),
            purchasedCooldownMinutes = Table.Steps.Select(step => step.PauseAfterPurchaseMinutes),
            initialIndex = Table.FirstStep,
        },
    };
}

sealed record SpecialOfferTable(int Version, int FirstStep, SpecialOfferStep[] Steps);

sealed record SpecialOfferStep(int Price, double ExtraRatio, int Windows, int OpenMinutes, int PauseMinutes, int PauseAfterPurchaseMinutes);
