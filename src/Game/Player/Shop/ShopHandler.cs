/*
 * Sets the contract through which shops are reached: a product lookup by id, which narrower types
 * extend with state queries and JSON updates.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>
/// VerifyData writes these numbers into its JSON and Transaction casts them back, so changing one
/// breaks that exchange.
/// </summary>
public enum ShopType
{
    UNDEFINED = 0,
    MAIN = 1,
    DELUXE_WHEEL = 2,
    CRAZY_SLOTS = 3,
    PIGGY_BANK = 4,
    FIRST = 5,
    POPUP = 6,
    SPECIAL = 7,
    INBOX = 8,
}

/// <summary>One shop type, as the rest of the game sees it.</summary>
public abstract class ShopHandler
{
    public abstract ProductInfo? GetProduct(string productId);
}

public abstract class MainShopHandler : ShopHandler
{
    public abstract bool paidInMainStore { get; }

    public bool IsBeforeFirstBuy() => !paidInMainStore;

    public abstract void UpdateLuckyChipsInfo(JsonObject? jsonObj);
}

public abstract class FirstShopHandler : ShopHandler
{
    public abstract bool ShouldDisplayInAds();
}

public abstract class PiggyBankShopHandler : ShopHandler
{
    public abstract bool IsLocked();

    public abstract void UpdateBankInfo(JsonObject? bankInfo);
}
