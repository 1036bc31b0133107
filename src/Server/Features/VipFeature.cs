/*
 * Keeps a player's VIP level and the points collected within it. Granted points can carry the
 * player over several levels at once; the settlement then also brings the gift chips and fresh
 * level and shop data, so that the client needs no further request.
 */
using Parlune.Server.Activities.Shop;
using Parlune.Server.Players;

namespace Parlune.Server.Features;

/// <summary>VIP points and the levels they lead to.</summary>
sealed class VipFeature(Casino casino) : Feature(casino), IClientFeature
{
    const int vipPointsResult = 201;

    readonly Progress progress = casino.Progress;

    public FeatureType Type => FeatureType.Vip;
    public override ItemType[] ItemTypes => [ItemType.VipPoints];

    /// <summary>
    /// VIP levels count from 1 while the list counts from 0, hence index + 1.
    /// </summary>
    public object Info(Request request) => new
    {
        request.Player.VipLevel,
        request.Player.VipPoints,
        request.Vip.LevelVipPoints,
        vipLevelConfigList = progress.VipLevels.Select((level, index) => new
        {
            vipLevel = index + 1,
            level.VipName,
            level.LevelVipPoints,
            level.CoinPackagesMultiple,
            level.LevelUpCoinsMultiple,
            level.DailyWheelMultiple,
            level.WonderSlotsMultiple,
            level.LuxurySlotsMultiple,
            level.StatusPointsMultiple,
            level.StoreBonusMultiple,
            level.PiggyBankMultiple,
            level.RewardKeyMultiple,
            level.VipGiftChips,
        }),
    };

    /// <summary>Adds points, and with enough of them the next level, or several, each with its gift.</summary>
    public override object Grant(Request request, Reward reward)
    {
        int before = request.Player.VipLevel;
        var (level, points) = (before, request.Player.VipPoints + reward.Delta);
        long gifts = 0;
        // Each level uses up its own threshold. If levels 1 and 2 need 100 and 300, a player at
        // level 1 with 450 points ends at level 3 with 50. At the highest level points just add
        // up.
        while (!progress.IsHighestVip(level) && points >= progress.Vip(level).LevelVipPoints)
        {
            // The threshold is that of the level being left; after the increment, the gift is that
            // of the level reached.
            points -= progress.Vip(level++).LevelVipPoints;
            gifts += progress.Vip(level).VipGiftChips;
        }
        // Must come before the results below, because request.Vip and the updates of other
        // features read the level from the player.
        request.Player = request.Player with { VipLevel = level, VipPoints = points };

        // After a level-up, points is only the remainder, so Current is not the old points plus
        // Delta.
        var settlement = new Settlement(ItemType.VipPoints, reward.Delta, points);
        if (level == before)
            return settlement;
        object[] settlements = gifts > 0 ? request.Grant([Reward.Chips(gifts)]) : [];
        var result = new { type = vipPointsResult, vipLevel = level, vipPoints = points, request.Vip.LevelVipPoints, settlements };
        return settlement with
        {
            FeatureResults = new()
            {
                [(int)Type] = result,
                [(int)FeatureType.Level] = Casino.Features.Get<LevelFeature>().Update(request),
                [(int)FeatureType.Shop] = Casino.Features.Get<ShopFeature>().Update(request),
            },
        };
    }
}
