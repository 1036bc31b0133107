/*
 * Numbers the shop types and holds a main-store payment flag.
 */
namespace Hotfix;

public enum ShopType
{
    MAIN = 1,
    FIRST = 5,
    SPECIAL = 7,
}

public abstract class ShopHandler;

public class MainShopHandler : ShopHandler
{
    public bool paidInMainStore;
}
