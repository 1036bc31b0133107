using System.Text.Json.Nodes;

namespace Hotfix;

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

public abstract class ShopHandler
{
    public ProductInfo? GetProduct(string productId) => null;
}

public class MainShopHandler : ShopHandler
{
    public bool paidInMainStore;

    public bool IsBeforeFirstBuy() => !paidInMainStore;

    public void UpdateLuckyChipsInfo(JsonObject? jsonObj) { }
}

public class FirstShopHandler : ShopHandler
{
    public bool ShouldDisplayInAds() => false;
}

public class PiggyBankShopHandler : ShopHandler
{
    public bool IsLocked() => true;

    public void UpdateBankInfo(JsonObject? bankInfo) { }
}

public class ProductInfo
{
    public FeatureItemInfo? primaryItem;
}
