using Parlune.Server.Connections;
using Parlune.Server.Players;

namespace Parlune.Server.Features;

/// <summary>VIP points and the levels they lead to.</summary>
sealed class VipFeature(Progress progress) : IFeature
{
    const int vipPointsResult = 201;

    public int Type => 2;

    public object Info(Session session) => new
    {
        session.Player.VipLevel,
        session.Player.VipPoints,
        progress.Vip(session.Player.VipLevel).LevelVipPoints,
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
            vipGiftChips = 0,
        }),
    };

    public FeatureAnswer Use(Session session, int action, Fields data) => throw new RefusedException($"action {action}");

    /// <summary>Adds points, and with enough of them the next level, or several.</summary>
    public static (Player, Settlement) Grant(Progress progress, Player player, long points)
    {
        player = player with { VipPoints = player.VipPoints + points };
        int before = player.VipLevel;
        while (!progress.IsHighestVip(player.VipLevel) && progress.Vip(player.VipLevel).LevelVipPoints is var needed && player.VipPoints >= needed)
            player = player with { VipLevel = player.VipLevel + 1, VipPoints = player.VipPoints - needed };
        if (player.VipLevel == before)
            return (player, new Settlement(Settlement.VipPoints, points, player.VipPoints));

        var news = new Dictionary<string, object>
        {
            ["2"] = new
            {
                type = vipPointsResult,
                player.VipLevel,
                player.VipPoints,
                progress.Vip(player.VipLevel).LevelVipPoints,
            },
        };
        return (player, new Settlement(Settlement.VipPoints, points, player.VipPoints, news));
    }
}
