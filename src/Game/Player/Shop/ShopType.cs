namespace Hotfix;

public enum ShopType
{
    /// <summary>For a purchase of a product that no shop lists.</summary>
    UNKNOWN = -1,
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
