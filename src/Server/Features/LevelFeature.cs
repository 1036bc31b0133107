using Parlune.Server.Activities.FreeBonus;
using Parlune.Server.Activities.Shop;
using Parlune.Server.Players;

namespace Parlune.Server.Features;

/// <summary>The player's level. It rises with the chips he stakes.</summary>
sealed class LevelFeature(Casino casino) : Feature(casino), IClientFeature
{
    const int levelResult = 101;
    const int levelUpDialog = 1;
    const int biggerPacksDialog = 3;
    const int levelsPerDialog = 5;

    readonly Progress progress = casino.Progress;

    public FeatureType Type => FeatureType.Level;

    public object Info(Request request) => new
    {
        request.Player.Level,
        exp = request.Player.Experience,
        levelUpExp = progress.Level(request.Player.Level).Stake,
        levelUpItems = (Reward[])[ChipsReward(request)],
    };

    /// <summary>Brings the next level's reward up to date, for when a new VIP level has raised it.</summary>
    public object Update(Request request) => new { levelUpItems = (Reward[])[ChipsReward(request)] };

    /// <summary>A stake that is enough for several levels brings one per spin, each with its own reward.</summary>
    public override void OnSpin(Request request, in Spin spin)
    {
        if (spin.Stake == 0)
            return;
        // The client shows a new level only after a bonus game, and would take its reward for a wrong balance until
        // then. So such a spin only adds experience, and the level comes with the next one.
        var level = progress.Level(request.Player.Level);
        long before = !spin.InBonusGame && Casino.Forced.TakeLevelUp() ? level.Stake : request.Player.Experience;
        request.Player = request.Player with { Experience = before + spin.Stake };
        if (spin.InBonusGame || request.Player.Experience < level.Stake)
            request.Report(Type, new { type = levelResult, isLevelUp = false, exp = request.Player.Experience });
        else
            LevelUp(request, level);
    }

    void LevelUp(Request request, LevelRow passed)
    {
        var points = Reward.VipPoints((long)(passed.VipPoints * request.Vip.StatusPointsMultiple));
        object[] settlements = request.Grant([ChipsReward(request), points]);
        var player = request.Player = request.Player with
        {
            Level = request.Player.Level + 1,
            Experience = request.Player.Experience - passed.Stake,
        };

        var reached = progress.Level(player.Level);
        int[] opened = Casino.Machines.OpenedAt(player.Level);
        bool opensBet = reached.OpenBets > passed.OpenBets;
        var (freeBonusValue, wonderSlotsValue) = Casino.Features.Get<FreeBonusFeature>().GrowthAt(player.Level);
        bool hasDialog = player.Level % levelsPerDialog == 0 || opensBet;
        request.Report(Type, new
        {
            type = levelResult,
            isLevelUp = true,
            player.Level,
            exp = player.Experience,
            levelUpExp = reached.Stake,
            levelUpItems = (Reward[])[ChipsReward(request)],
            settlements,
            boards = Boards(player.Level, hasDialog),
            nextUnlockLevel = Casino.Machines.NextOpening(player.Level),
            unlockSubjectIds = opened.Length > 0 ? opened : null,
            maxBaseBet = opensBet ? progress.BaseBets[reached.OpenBets - 1] : 0,
            freeBonusValue,
            wonderSlotsValue,
        });
        Casino.Features.OnLevelUp(request);
    }

    /// <summary>A level that makes the shop's packs bigger says so after its own dialog, which shows the level's reward.</summary>
    Dictionary<string, object>? Boards(long level, bool hasDialog)
    {
        var boards = new Dictionary<string, object> { ["level"] = new { boardType = levelUpDialog } };
        if (Casino.Features.Get<ShopFeature>().Prices.GrowthAt(level) is > 0 and var percent)
            boards["shop"] = new { boardType = biggerPacksDialog, param1 = percent };
        return hasDialog || boards.Count > 1 ? boards : null;
    }

    /// <summary>What the player gets for passing his present level.</summary>
    Reward ChipsReward(Request request) =>
        Reward.Chips((long)(progress.Level(request.Player.Level).Chips * request.Vip.LevelUpCoinsMultiple));
}
