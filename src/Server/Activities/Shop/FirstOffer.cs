/*
 * Sells coin packs with an extra share on top, for one purchase only. Sell moves the status from
 * Open to Paid and OnCollected moves it to Collected, and IsOpen is false from the payment on. The
 * products stay listed after that, so a late receipt still finds its product.
 */
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.Shop;

/// <summary>The offer that a player can buy once. His game picks the price that it shows.</summary>
sealed class FirstOffer(Casino casino) : PricedFeature(casino), IShop
{
    readonly Saved<FirstOfferState> saved = new("first offer");

    public ShopType ShopType => ShopType.FirstOffer;

    FirstOfferTable Table => Prices.Table.FirstOffer;

    public bool IsOpen(Request request) => saved.Get(request).Status == FirstOfferStatus.Open;

    public IReadOnlyList<Product> Products(Request request) =>
        [.. Table.Prices.Select((price, i) => Prices.CoinPack(request, $"first.{i + 1}", price, Table.ExtraRatio))];

    /// <summary>
    /// Ladders hold prices, but the client gets positions in the product list: with prices 499, 999
    /// and 1999, a ladder price of 999 becomes 1. Each ladder price must therefore be among Prices,
    /// and the client begins at the ladder's last step.
    /// </summary>
    public object ExtraInfo(Request request) => new
    {
        saved.Get(request).Status,
        firstShopDiscount = Table.ExtraRatio,
        firstShopRecommendInfos = Table.Tiers.Select(tier => new
        {
            recommendProductIndexList = tier.Ladder.Select(price => Array.IndexOf(Table.Prices, price)),
            popupCountList = tier.Ladder.Select(_ => Table.ClosesPerStep),
            initialIndex = tier.Ladder.Length - 1,
            chipsRange = (long[])[tier.FromChips],
        }),
    };

    /// <summary>A second payment, made because the first receipt came late, buys the usual chips for the price.</summary>
    public Sale Sell(Request request, Product product)
    {
        // Base is the amount without the extra, so the pack is built again from it with a ratio of
        // 0.
        if (!IsOpen(request))
            return new Sale(PriceList.Coins(product.PrimaryItem.Base!.Value, extraRatio: 0));
        saved.Set(request, new() { Status = FirstOfferStatus.Paid });
        return new Sale(product.PrimaryItem);
    }

    public void OnCollected(Request request, Purchase purchase) => saved.Set(request, new() { Status = FirstOfferStatus.Collected });
}

/// <summary>
/// Open must stay 0, since a new state starts with it.
/// </summary>
enum FirstOfferStatus { Open = 0, Paid = 1, Collected = 2 }

sealed record FirstOfferState
{
    public FirstOfferStatus Status { get; init; }
}

sealed record FirstOfferTable(int[] Prices, double ExtraRatio, int ClosesPerStep, FirstOfferTier[] Tiers);

sealed record FirstOfferTier(long FromChips, int[] Ladder);
