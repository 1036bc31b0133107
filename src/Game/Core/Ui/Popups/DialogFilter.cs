/*
 * Tells whether a pool's dialog suits the player, by testing the game's state at the moment of
 * asking. DialogPool calls CheckValid for a dialog's filters before it draws, and one failure
 * rules the dialog out.
 */
namespace Hotfix;

public static class FilterId
{
    public const int FILTER_NEW_USER = 1000;
    public const int FILTER_IAP_USER = 2000;
    public const int FILTER_HAVE_ONE_TIMER_OFFER = 3000;
    public const int FILTER_HAVE_DEAL_OFFER = 3001;
    public const int FILTER_NOT_PAID_IN_MAIN_STORE = 4001;
    public const int FILTER_PIGGY_FULL = 5001;
}

/// <summary>Whom a pool's dialog is meant for.</summary>
public static class DialogFilter
{
    /// <summary>
    /// A service that isn't there fails its test, even for "not paid": without a main shop handler
    /// that filter is false.
    /// </summary>
    static readonly Dictionary<int, Predicate<DialogArgs>> filtersDict = new()
    {
        [FilterId.FILTER_IAP_USER] = _ => Client.Iap?.HasPurchased() == true,
        [FilterId.FILTER_NEW_USER] = _ => Client.Player?.IsNewUser() == true,
        [FilterId.FILTER_HAVE_ONE_TIMER_OFFER] = _ => Client.Iap?.HasOneTimeOffer() == true,
        [FilterId.FILTER_NOT_PAID_IN_MAIN_STORE] =
            _ => Client.Iap?.GetHandler(ShopType.MAIN) is MainShopHandler shop && !shop.IsPaidInMainStore(),
        [FilterId.FILTER_HAVE_DEAL_OFFER] = _ => Client.Iap?.HasSpecialDealOffer() == true,
        [FilterId.FILTER_PIGGY_FULL] = _ => Piggy.Bank is { IsPaid: false } bank && !bank.IsLocked() && bank.IsFull(),
    };

    /// <summary>
    /// An unknown id counts as failed.
    /// </summary>
    public static bool CheckValid(int filterId, DialogArgs dialogArgs) =>
        filtersDict.TryGetValue(filterId, out var filter) && filter(dialogArgs);
}
