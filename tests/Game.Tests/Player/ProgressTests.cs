/*
 * Checks how the level and VIP features take server updates and what they announce, without
 * looking at any dialog. The constructor fetches both features and writes experience, tip and
 * dialog events as short texts into one list. Tests sync JSON into a feature, end the round and
 * compare the list, where "end" marks the round's callback. The order of the texts is therefore
 * part of what is tested.
 */
using Hotfix;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Player;

[Collection(nameof(TestGame))]
public sealed class ProgressTests : IDisposable
{
    readonly TestGame game = new();
    readonly FeatureLevel level;
    readonly FeatureVip vip;
    readonly List<string> events = [];

    public ProgressTests()
    {
        var features = Client.Get<FeatureMan>()!;
        level = (FeatureLevel)features.GetFeatureInstance(FeatureType.LEVEL)!;
        vip = (FeatureVip)features.GetFeatureInstance(FeatureType.VIP)!;
        // An update with level data is logged as "up 3", one without as "exp".
        EventBus.Subscribe<EventUserExpUpdate>(e => events.Add(e.levelUpData == null ? "exp" : $"up {e.levelUpData.level}"));
        EventBus.Subscribe<EventLevelUpTipsChecking>(_ => events.Add("tip"));
        EventBus.Subscribe<EventEnqueueDialog>(e => events.Add($"dialog {e.dialogArgs.id}"));
        EventBus.Subscribe<EventShowDialog>(e => events.Add($"now {e.dialogArgs.id}"));
    }

    public void Dispose() => game.Dispose();

    void EndRound() => EventBus.Dispatch(new EventSpinRoundEnd(), () => events.Add("end"));

    /// <summary>
    /// The closing brace is left off so that a test can add "}" or further properties such as
    /// boards.
    /// </summary>
    const string LevelUp = """{"type":101,"isLevelUp":true,"level":3,"exp":5,"levelUpExp":100,"settlements":[{"type":1,"delta":700,"current":700}]""";

    [Fact]
    public void Experience_fills_the_bar()
    {
        // With no data yet the progress is 0, not a failed division.
        Assert.Equal(0, level.GetLevelUpProgress());
        level.SyncRemoteFeatureInfo(Json("""{"level":2,"exp":250,"levelUpExp":1000}"""));
        Assert.Equal(.25f, level.GetLevelUpProgress());
        // This update carries no levelUpExp, so the 1000 from the sync still counts: 1500 / 1000
        // is capped at 1.
        level.SyncFeatureUpdateData(Json("""{"type":101,"isLevelUp":false,"exp":1500}"""));
        Assert.Equal(1, level.GetLevelUpProgress());
        EndRound();
        Assert.Equal(["exp", "end"], events);
    }

    [Fact]
    public void A_new_level_pays_at_once_and_is_shown_as_a_tip_when_the_round_ends()
    {
        level.SyncFeatureUpdateData(Json(LevelUp + "}"));
        Assert.Equal((3L, 700L), (level.level, Client.Player.chips));
        level.SyncFeatureUpdateData(Json("""{"type":101,"isLevelUp":false,"exp":6}"""));
        EndRound();
        EndRound();
        // The two ends stand side by side: the second round end adds nothing but its own, so the
        // tip is not repeated and the chips stay at 700.
        Assert.Equal(["up 3", "exp", "tip", "exp", "end", "end"], events);
        Assert.Equal(700, Client.Player.chips);
    }

    [Fact]
    public void A_new_level_with_boards_holds_the_round_until_they_are_closed()
    {
        level.SyncFeatureUpdateData(Json(LevelUp + ""","boards":{"a":{"boardType":1},"b":{"boardType":3,"param1":25},"c":{"boardType":5}}}"""));
        Assert.True(level.HasBoardToShow());
        EndRound();
        // Only the first three entries are compared, because what follows depends on when the
        // dialogs close. A level with boards gives dialogs here where the plain one gave a tip.
        Assert.Equal(["up 3", "dialog 1000", "dialog 1002"], events.Take(3));
        Assert.True(game.Until(() => events.Contains("end")));
        Assert.False(level.HasBoardToShow());
    }

    [Fact]
    public void A_new_vip_level_is_shown_once_with_the_way_there()
    {
        vip.SyncRemoteFeatureInfo(Json("""{"vipLevel":3,"vipPoints":40,"levelVipPoints":100,"vipLevelConfigList":[{"vipLevel":1},{"vipLevel":2},{"vipLevel":3},{"vipLevel":4}]}"""));
        // Without an argument the config of the current level is returned; level 5 is not in the
        // list of four and gives null.
        Assert.Equal(3, vip.GetLevelConfig()!.vipLevel);
        Assert.Null(vip.GetLevelConfig(5));
        Assert.False(vip.IsMaxVipLevel());

        VipUpdateData? shown = null;
        EventBus.Subscribe<EventShowDialog>(e => shown = (VipUpdateData)e.dialogArgs.extraArgs!);
        vip.SyncFeatureUpdateData(Json("""{"type":201,"vipLevel":4,"vipPoints":5,"levelVipPoints":200,"settlements":[{"type":1,"delta":50}]}"""));
        Assert.True(vip.IsMaxVipLevel());
        Assert.Equal(50, Client.Player.chips);
        EndRound();
        // The dialog gets the points from before the update, 40 of 100, not the 5 of 200 just
        // received, so that it can show the way there.
        Assert.Equal((40L, 100L), (shown!.oldVipPoints, shown.oldLevelVipPoints));
        EndRound();
        // Single fails on a second match, so the second round end must not show the dialog again.
        Assert.Equal("now 2000", Assert.Single(events, text => text != "end"));
    }
}
