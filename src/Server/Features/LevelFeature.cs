using Parlune.Server.Connections;
using Parlune.Server.Players;
using Parlune.Server.Slots;

namespace Parlune.Server.Features;

/// <summary>The player's level. It rises with the chips he stakes.</summary>
sealed class LevelFeature(Progress progress) : IFeature
{
    const int levelResult = 101;
    const int levelUpDialog = 1;
    const int roundLevels = 5;

    public int Type => 1;

    public object Info(Session session) => new
    {
        session.Player.Level,
        exp = session.Player.Experience,
        levelUpExp = progress.Level(session.Player.Level).Stake,
        levelUpItems = NextReward(progress, session.Player),
    };

    public FeatureAnswer Use(Session session, int action, Fields data) => throw new RefusedException($"action {action}");

    /// <summary>
    /// Counts a paid spin and tells the client of it. Many chips may lead over several levels: they come one a spin,
    /// each with its own reward.
    /// </summary>
    public static (Player, object) Stake(Progress progress, MachineHall machines, Player player, long stake)
    {
        var level = progress.Level(player.Level);
        player = player with { Experience = player.Experience + stake };
        if (player.Experience < level.Stake)
            return (player, new { type = levelResult, isLevelUp = false, exp = player.Experience });

        var vip = progress.Vip(player.VipLevel);
        long chips = (long)(level.Chips * vip.LevelUpCoinsMultiple);
        player = player with
        {
            Level = player.Level + 1,
            Experience = player.Experience - level.Stake,
            Chips = player.Chips + chips,
        };
        var chipsWon = new Settlement(Settlement.Chips, chips, player.Chips);
        (player, var pointsWon) = VipFeature.Grant(progress, player, (long)(level.VipPoints * vip.StatusPointsMultiple));

        var next = progress.Level(player.Level);
        int[] opened = machines.OpenedAt(player.Level);
        bool isRound = player.Level % roundLevels == 0 || next.OpenBets > level.OpenBets;
        return (player, new
        {
            type = levelResult,
            isLevelUp = true,
            player.Level,
            exp = player.Experience,
            levelUpExp = next.Stake,
            levelUpItems = NextReward(progress, player),
            settlements = (Settlement[])[chipsWon, pointsWon],
            boards = isRound ? new Dictionary<string, object> { ["level"] = new { boardType = levelUpDialog } } : null,
            nextUnlockLevel = machines.NextOpening(player.Level),
            unlockSubjectIds = opened.Length > 0 ? opened : null,
            maxBaseBet = progress.BaseBets[next.OpenBets - 1],
        });
    }

    static object[] NextReward(Progress progress, Player player) =>
    [
        new
        {
            type = Settlement.Chips,
            delta = (long)(progress.Level(player.Level).Chips * progress.Vip(player.VipLevel).LevelUpCoinsMultiple),
        },
    ];
}
