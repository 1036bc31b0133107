namespace Parlune.Server.Features;

enum ItemType
{
    Chips = 1,
    VipPoints = 2001,
    LuxurySpin = 4001,
    ShopChips = 5001,
    PiggyChips = 5003,
    Discount = 5004,
    Sale = 5005,
    RewardKeyChips = 6004,
    MissionScore = 7001,
    UnlockFeature = 8001,
}

/// <summary>
/// Something a player can be given. It is plain data: it can stand in a table or a saved state, and the client reads it
/// as an offer. Each type uses the fields it needs.
/// </summary>
sealed record Reward(ItemType Type, long Delta = 0)
{
    public long? Base { get; init; }
    public double? ExtraRatio { get; init; }
    public string? ProductId { get; init; }
    public string? UnlockFeature { get; init; }

    public static Reward Chips(long chips) => new(ItemType.Chips, chips);
    public static Reward VipPoints(long points) => new(ItemType.VipPoints, points);
}

/// <summary>A granted amount: what it is, how much, and what the player has after it.</summary>
/// <param name="FeatureResults">Changes that the client applies in place of the plain sum.</param>
sealed record Settlement(ItemType Type, long Delta, long Current, Dictionary<int, object>? FeatureResults = null);
