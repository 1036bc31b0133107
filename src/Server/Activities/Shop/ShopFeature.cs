/*
 * Payments pass through here in two requests. Verify checks a signed receipt, has the shop that
 * lists the product sell it, and appends the purchase to Waiting; Consume later moves its id to
 * Collected and then grants the items. In between, Pending shows the client the oldest purchase
 * that still waits. The player's PurchasesState ties these requests together: a transaction id
 * found in either of its lists can't be verified again.
 */
using System.Text.Json;
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.Shop;

/// <summary>Handles payment for all shops. A receipt becomes a purchase once, which is granted once, when it is collected.</summary>
sealed class ShopFeature(Casino casino) : Feature(casino), IClientFeature
{
    const int verify = 502;
    const int consume = 503;
    const int claimStoreBonus = 504;
    const int getPending = 505;
    /// <summary>
    /// Goes out as the type of an update, whereas verify, with the same number, is matched against
    /// incoming actions, so the two don't clash.
    /// </summary>
    const int shopListResult = 502;
    /// <summary>
    /// The least value that the shopType field may have is noShop itself, so a client that can't
    /// name the shop passes the range check, and Verify then skips the comparison.
    /// </summary>
    const int noShop = -1, highestShop = 100;
    const int longestId = 100;
    const int longestReceipt = 1000;

    readonly Saved<PurchasesState> saved = new("purchases");

    /// <summary>
    /// Priced features fetch this list once and keep it, so it has to stay the same instance.
    /// </summary>
    public PriceList Prices { get; } = new();
    public FeatureType Type => FeatureType.Shop;
    public override ItemType[] ItemTypes => [ItemType.ShopChips];

    // The client's special offer looks at the first offer when it starts, so that one has to come before it.
    IEnumerable<IShop> Shops => Casino.Features.All<IShop>().OrderBy(shop => shop.ShopType);

    public object Info(Request request) => new { shopList = ShopList(request), purchaseState = Totals(saved.Get(request)) };

    public object? Use(Request request, int action, Fields data) => action switch
    {
        verify => Verify(request, data),
        consume => Consume(request, data.Text("transactionId", longestId)),
        claimStoreBonus => Casino.Features.Get<MainShop>().ClaimBonus(request),
        getPending => Pending(request),
        _ => throw RefusedException.UnknownAction(action),
    };

    public override object Grant(Request request, Reward reward) =>
        new { reward.Type, chipsSettlement = request.GrantChips(reward.Delta) };

    /// <summary>
    /// A new level changes what the shops offer, so the client gets the fresh list along with the
    /// answer that raised the level.
    /// </summary>
    public override void OnLevelUp(Request request) => request.Report(Type, Update(request));

    /// <summary>Brings all shops up to date, for when a new level or VIP level has changed what they give.</summary>
    public object Update(Request request) => new { type = shopListResult, shopList = ShopList(request) };

    public static object Describe(Request request, IShop shop) =>
        new { shop.ShopType, productList = shop.Products(request), extraInfo = shop.ExtraInfo(request) };

    object[] ShopList(Request request) => [.. Shops.Select(shop => Describe(request, shop))];

    object Verify(Request request, Fields data)
    {
        var (transactionId, productId) = ReadReceipt(request, data);
        var state = saved.Get(request);
        if (state.Collected.Contains(transactionId) || state.Waiting.Any(purchase => purchase.TransactionId == transactionId))
            throw new RefusedException("receipt used before", ShopCodes.VerifiedTransaction);

        // The product comes from what the shops offer this player now, so a valid receipt is still
        // refused when no shop lists its product.
        var (shop, product) = Find(request, productId);
        // A purchase from before a restart comes without its shop.
        if (data.Int("shopType", noShop, highestShop) is var named and not noShop && named != (int)shop.ShopType)
            throw new RefusedException("product of another shop", ShopCodes.InvalidShop);

        // Selling comes after all the refusals above, so the shop hears nothing of a receipt that
        // fails them.
        var sale = shop.Sell(request, product, data.Flag("withoutCoupon"));
        // Stored as JSON with the purchase, so that Pending can show the same result as this
        // answer. Without a result it stays null, and Transaction falls back to the item.
        var result = sale.Result is null ? (JsonElement?)null : JsonSerializer.SerializeToElement(sale.Result, Wire.Options);
        var bought = new Purchase(transactionId, shop.ShopType, product, sale.Item, result);
        // Assigned back to state so that Totals below counts this purchase too. The price is added
        // here and not on collection: 500 cents and a price of 199 make 699, which Consume leaves
        // alone.
        saved.Set(request, state = state with { Waiting = [.. state.Waiting, bought], Cents = state.Cents + product.Price });
        return new
        {
            purchaseState = Totals(state),
            transaction = Transaction(request, bought),
            shopExtraInfoMap = ExtraInfo(request, shop),
        };
    }

    (string TransactionId, string ProductId) ReadReceipt(Request request, Fields data)
    {
        var receipt = Casino.Tokens.Read("receipt", data.Text("receipt", longestReceipt), data.Text("signature", longestReceipt))
            ?? throw new RefusedException("receipt without a trusted signature", ShopCodes.InvalidSignature);
        // From here on the signed receipt is what counts; the plain fields of the request only
        // have to agree with it. An empty transaction id is refused, as it would identify no
        // purchase.
        string transactionId = receipt.Text("transactionId", longestId, least: 1);
        string productId = receipt.Text("productId", longestId);
        if (receipt.Long("playerId", 0, long.MaxValue) != request.Player.Id)
            throw new RefusedException("receipt of another player", ShopCodes.InvalidReceipt);
        if (productId != data.Text("productId", longestId))
            throw new RefusedException("receipt for another product", ShopCodes.InvalidProduct);
        if (transactionId != data.Text("transactionId", longestId))
            throw new RefusedException("receipt of another transaction", ShopCodes.InvalidTransactionId);
        return (transactionId, productId);
    }

    (IShop, Product) Find(Request request, string productId)
    {
        // The first match in the order of ShopType wins, so a product id must not occur in two
        // shops.
        foreach (var shop in Shops)
            if (shop.Products(request).FirstOrDefault(product => product.ProductId == productId) is { } product)
                return (shop, product);
        throw new RefusedException("unknown product", ShopCodes.InvalidProduct);
    }

    object Consume(Request request, string transactionId)
    {
        var state = saved.Get(request);
        if (state.Collected.Contains(transactionId))
            throw new RefusedException("collected before", ShopCodes.ConsumedTransaction);
        var purchase = state.Waiting.FirstOrDefault(purchase => purchase.TransactionId == transactionId)
            ?? throw new RefusedException("unknown purchase", ShopCodes.InvalidTransaction);
        // Saved before anything is granted, so a repeated request stops at the check for collected
        // ids above.
        saved.Set(request, state with { Waiting = [.. state.Waiting.Except([purchase])], Collected = [.. state.Collected, transactionId] });

        // The purchase names its shop only by type, so a shop has to stay registered as long as
        // purchases of it may wait.
        var shop = Shops.First(shop => shop.ShopType == purchase.ShopType);
        // Granted as recorded at the sale, not looked up again: a level or price that changed
        // since then makes no difference.
        object primaryItem = request.Grant(purchase.Item);
        object[] auxiliaryItems = request.Grant(purchase.Product.AuxiliaryItems);
        shop.OnCollected(request, purchase);
        return new
        {
            transactionId,
            purchase.ShopType,
            purchase.Product.ProductId,
            primaryItem,
            auxiliaryItems,
            shopExtraInfoMap = ExtraInfo(request, shop),
        };
    }

    object Pending(Request request)
    {
        // Verify appends, so the first is the oldest. The client gets one at a time, and the next
        // one once that is collected; with none waiting, the transaction is null.
        var waiting = saved.Get(request).Waiting;
        return new { transactionCount = waiting.Length, transaction = waiting is [var oldest, ..] ? Transaction(request, oldest) : null };
    }

    static object Transaction(Request request, Purchase purchase) => new
    {
        purchase.TransactionId,
        status = "verified",
        uid = $"{request.Player.Id}",
        purchase.ShopType,
        purchase.Product.ProductId,
        purchase.Product.Price,
        primaryItem = (object?)purchase.Result ?? purchase.Item,
        purchase.Product.AuxiliaryItems,
    };

    static Dictionary<int, object> ExtraInfo(Request request, IShop shop) => new() { [(int)shop.ShopType] = shop.ExtraInfo(request) };

    /// <summary>
    /// Collecting moves a purchase from one list to the other, so the count stays: 2 waiting and 3
    /// collected are 5, then 1 and 4. The sum is capped at the largest int, though Cents itself
    /// goes on growing.
    /// </summary>
    static object Totals(PurchasesState state) =>
        new { purchaseCount = state.Waiting.Length + state.Collected.Length, purchaseTotal = Math.Min(state.Cents, int.MaxValue) };
}

sealed record PurchasesState
{
    /// <summary>
    /// Verified but not yet collected, oldest first.
    /// </summary>
    public Purchase[] Waiting { get; init; } = [];

    /// <summary>Transaction ids, kept for ever: a receipt never expires.</summary>
    public string[] Collected { get; init; } = [];

    /// <summary>
    /// The prices of all verified purchases, collected or not.
    /// </summary>
    public long Cents { get; init; }
}
