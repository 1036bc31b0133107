/*
 * Sells coin packs whose final amount is settled at payment, and gives a free bonus after each
 * wait. Products lists a pack with its own extra only. Sell adds the shares for a first purchase
 * and for a running coupon, and then records both as used. StartCoupon sets the one coupon that
 * the state can hold, and ClaimBonus pays and moves NextBonus on.
 */
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.Shop;

/// <summary>The coin shop: its packs, the extra coins of a first purchase and of a coupon, and its free bonus.</summary>
sealed class MainShop : PricedFeature, IShop
{
    const int couponResult = 503;

    readonly Saved<MainShopState> saved;

    public MainShop(Casino casino) : base(casino) => saved = new("main shop", CatchUp);

    public ShopType ShopType => ShopType.Main;

    public override DevCommand[] Commands =>
    [
        new("shop-coupon PERCENT SECONDS", "a coupon runs in the coin shop; the game sees it after a login", (request, words) =>
            StartCoupon(request, couponId: 0, int.Parse(words[0]) / 100.0, request.Now + int.Parse(words[1]) * 1000L)),
    ];

    MainShopTable Table => Prices.Table.Main;

    public IReadOnlyList<Product> Products(Request request) =>
        [.. Table.Packs.Select((pack, i) => Prices.CoinPack(request, $"main.{i + 1}", pack.Price, pack.ExtraRatio))];

    public object ExtraInfo(Request request)
    {
        // A used coupon is still sent, with an End of 0; null means that the player has had none.
        var state = saved.Get(request);
        return new
        {
            storeBonusInfo = new { nextTime = request.TimeLeft(state.NextBonus), deltaChips = BonusChips(request) },
            discountCouponInfo = state.Coupon is { } coupon
                ? new { coupon.CouponId, leftTime = request.TimeLeft(coupon.End), coupon.ExtraRatio }
                : null,
            status = state.HasBought ? 1 : 0,
            Table.FirstExtraRatio,
            productIndexList = Enumerable.Range(0, Table.Packs.Length),
            tagLocation = (int[])[Table.PopularPack, Table.BestPack],
        };
    }

    public Sale Sell(Request request, Product product, bool withoutCoupon)
    {
        var state = saved.Get(request);
        // The ratios are added up, not multiplied: 0.5 for the pack, 1.0 for a first purchase and
        // 0.2 for a coupon make 1.7, so 1000 base chips become 2700.
        double extraRatio = product.PrimaryItem.ExtraRatio!.Value + (state.HasBought ? 0 : Table.FirstExtraRatio);
        // An End of 0 marks a coupon already used. The grace lets a payment that arrives shortly
        // after the end still get the extra.
        if (state.Coupon is { End: > 0 } coupon && !withoutCoupon && request.Now < coupon.End + PaymentGrace)
        {
            extraRatio += coupon.ExtraRatio;
            // It stays as one that has run out, which is how the client learns that it is gone.
            state = state with { Coupon = coupon with { End = 0 } };
            // All issuers are called, whichever of them gave the coupon out, so each has to check
            // whether the id is its own.
            foreach (var issuer in Casino.Features.All<ICouponIssuer>())
                issuer.OnCouponUsed(request, coupon.CouponId);
        }
        // Written from the copy loaded at the start, after the issuers have run. A coupon that an
        // issuer started inside OnCouponUsed would be overwritten here.
        saved.Set(request, state with { HasBought = true });
        return new Sale(PriceList.Coins(product.PrimaryItem.Base!.Value, extraRatio));
    }

    /// <summary>Lets a coupon add to the next purchase before its end, in place of any other. Returns its settlement.</summary>
    public object StartCoupon(Request request, int couponId, double extraRatio, long end)
    {
        // Saved before the shop is described, so that the result can show the new coupon.
        saved.Set(request, saved.Get(request) with { Coupon = new ShopCoupon(couponId, extraRatio, end) });
        var result = new { type = couponResult, shopInfo = ShopFeature.Describe(request, this) };
        return new { type = ItemType.Discount, featureResults = new Dictionary<int, object> { [(int)FeatureType.Shop] = result } };
    }

    public object ClaimBonus(Request request)
    {
        var state = saved.Get(request);
        if (request.Now < state.NextBonus)
            throw new RefusedException("store bonus not ready", ShopCodes.StoreBonusNotReady);
        // A length in milliseconds, not a moment; the client gets it as it is, and the state gets
        // it added to the present time.
        long nextTime = (long)Table.BonusWait.TotalMilliseconds;
        long deltaChips = BonusChips(request);
        saved.Set(request, state with { NextBonus = request.Now + nextTime });
        return new { nextTime, deltaChips, settlements = (object[])[request.GrantChips(deltaChips)] };
    }

    MainShopState CatchUp(Request request, MainShopState state) =>
        state with { NextBonus = request.WaitEnd(state.NextBonus, Table.BonusWait) };

    /// <summary>
    /// Shown and paid by the same sum, but worked out anew each time, so a level gained before the
    /// claim can change it.
    /// </summary>
    long BonusChips(Request request) => Prices.Chips(request, Table.BonusDollars * request.Vip.StoreBonusMultiple);
}

sealed record MainShopState
{
    public bool HasBought { get; init; }
    public long NextBonus { get; init; }
    public ShopCoupon? Coupon { get; init; }
}

/// <summary>
/// End is in the milliseconds of request.Now. ExtraRatio is a share: 0.2 adds a fifth of the base
/// chips.
/// </summary>
sealed record ShopCoupon(int CouponId, double ExtraRatio, long End);

sealed record MainShopTable(
    CoinPack[] Packs, int PopularPack, int BestPack, double FirstExtraRatio, double BonusDollars, double BonusHours)
{
    public TimeSpan BonusWait => TimeSpan.FromHours(BonusHours);
}

sealed record CoinPack(int Price, double ExtraRatio);
