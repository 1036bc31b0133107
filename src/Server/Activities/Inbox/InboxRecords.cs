namespace Parlune.Server.Activities.Inbox;

enum CouponType { Chips = 1, Message = 2, Discount = 3, Sale = 4 }

/// <param name="Chips">A gift's chips, or those of a sale before its extra. They are fixed when the coupon is sent.</param>
sealed record Coupon(
    int Id, CouponType Type, long Begin, long End, string Message, double ExtraRatio, long Chips = 0, string? ProductId = null);

sealed record InboxState
{
    public Coupon[] Coupons { get; init; } = [];
    public int LastId { get; init; }

    /// <summary>When each mailing came last, by its name.</summary>
    public Dictionary<string, long> LastSent { get; init; } = [];

    /// <summary>The sale that the player has gone to pay for.</summary>
    public Coupon? ChosenSale { get; init; }

    public InboxState Without(int couponId) => this with { Coupons = Array.FindAll(Coupons, coupon => coupon.Id != couponId) };
}

sealed record InboxTable(double BindEmailDollars, Mailing[] Mailings, RewardKey[] RewardKeys);

sealed record Mailing(
    string Name, CouponType Type, int ValidHours, string Message = "", double Dollars = 0, double ExtraRatio = 0, int Price = 0,
    long FromLevel = 0, int AfterHours = 0, int EveryHours = 0);

sealed record RewardKey(string Key, double Dollars, DateTimeOffset Begin, DateTimeOffset End, long Uses, long FromLevel = 0);

static class InboxCodes
{
    public const int InvalidEmail = 60005;
    public const int InvalidKey = 60007;
    public const int KeyClaimed = 60008;
    public const int KeyNotBegun = 60009;
    public const int KeyExpired = 60010;
    public const int KeyUsedUp = 60011;
    public const int NotEligible = 60012;
}
