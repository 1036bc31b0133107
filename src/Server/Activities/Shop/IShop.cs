using System.Text.Json;
using Parlune.Server.Features;

namespace Parlune.Server.Activities.Shop;

enum ShopType { Main = 1, LuxurySlot = 3, PiggyBank = 4, FirstOffer = 5, PopUp = 6, SpecialOffer = 7, Inbox = 8 }

/// <summary>A feature that sells something. <see cref="ShopFeature"/> finds it, checks the receipts and keeps the purchases.</summary>
interface IShop
{
    ShopType ShopType { get; }

    /// <summary>Always the same ids in the same order, and none that another shop has; what they give may change.</summary>
    IReadOnlyList<Product> Products(Request request);

    /// <summary>The shop's "extraInfo". The client gets it anew when a purchase is verified and when it is collected.</summary>
    object ExtraInfo(Request request);

    /// <summary>The player has paid: fixes what he gets. It is granted when he collects it, which may be days later.</summary>
    Sale Sell(Request request, Product product) => new(product.PrimaryItem);

    /// <param name="withoutCoupon">No coupon was running when the player began to buy, so its extra was not shown to him.</param>
    Sale Sell(Request request, Product product, bool withoutCoupon) => Sell(request, product);

    /// <summary>The purchase has just been granted.</summary>
    void OnCollected(Request request, Purchase purchase) { }
}

/// <param name="Price">In US cents.</param>
sealed record Product(string ProductId, int Price, Reward PrimaryItem, Reward[] AuxiliaryItems);

/// <param name="Item">Goes to the feature that owns its type when the player collects.</param>
/// <param name="Result">The transaction's "primaryItem", where the client needs more than the item says.</param>
sealed record Sale(Reward Item, object? Result = null);

/// <summary>What a player has paid for and not yet collected.</summary>
sealed record Purchase(string TransactionId, ShopType ShopType, Product Product, Reward Item, JsonElement? Result);

/// <summary>A feature that hands out coupons for the main shop.</summary>
interface ICouponIssuer
{
    void OnCouponUsed(Request request, int couponId);
}

static class ShopCodes
{
    public const int InvalidShop = 50001;
    public const int InvalidProduct = 50002;
    public const int InvalidTransactionId = 50003;
    public const int InvalidReceipt = 50004;
    public const int InvalidSignature = 50005;
    public const int VerifiedTransaction = 50006;
    public const int InvalidTransaction = 50009;
    public const int ConsumedTransaction = 50010;
    public const int StoreBonusNotReady = 50011;
}
