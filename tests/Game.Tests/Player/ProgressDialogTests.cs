/*
 * Runs the level-up and VIP dialogs on node trees built by hand at the end of the class. The
 * constructor gives the game those panels, sets a VIP state and records balance updates. Tests
 * feed in an update, end the round, wait for the dialog's clone, then read labels and press
 * buttons. The round's callback adds "end" to the same list, so the order of events shows what the
 * dialog held back.
 */
using Hotfix;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Player;

[Collection(nameof(TestGame))]
public sealed class ProgressDialogTests : IDisposable
{
    readonly TestGame game = new(LevelUp(), VipLevelUp(), VipDetail());
    readonly List<string> events = [];

    public ProgressDialogTests()
    {
        var features = Client.Get<FeatureMan>()!;
        features.GetFeatureInstance(FeatureType.LEVEL);
        // The tests count on these numbers: 40 of 100 points is the bar's first 40%, and levels 3
        // to 5 leave out coinPackagesMultiple, which the table shows as x0.
        features.GetFeatureInstance(FeatureType.VIP)!.SyncRemoteFeatureInfo(Json("""
            {"vipLevel":3,"vipPoints":40,"levelVipPoints":100,"vipLevelConfigList":[
                {"vipLevel":1,"coinPackagesMultiple":1},{"vipLevel":2,"coinPackagesMultiple":1.5},
                {"vipLevel":3,"vipGiftChips":7},{"vipLevel":4},{"vipLevel":5}]}
            """));
        EventBus.Subscribe<EventBalanceUpdate>(e => events.Add($"{e.source} {e.delta}"));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The callback runs when the round may go on, which can be long after Dispatch returns if a
    /// dialog holds it.
    /// </summary>
    void EndRound() => EventBus.Dispatch(new EventSpinRoundEnd(), () => events.Add("end"));

    /// <summary>
    /// A shown dialog is a copy of the panel, hence the "(Clone)" in its name. The helper runs the
    /// game until that node exists.
    /// </summary>
    bool Until(string dialog) => game.Until(() => game.Find($"{dialog}(Clone)") != null);

    string TextAt(string path) => game.Find(path)!.Get<Label>()!.Text;

    [Fact]
    public void A_new_levels_coins_are_counted_when_the_player_collects_them()
    {
        Client.Level.SyncFeatureUpdateData(Json("""
            {"type":101,"isLevelUp":true,"level":12,"maxBaseBet":2000,"wonderSlotsValue":50000,"boards":{"a":{"boardType":1}},
             "settlements":[{"type":1,"delta":250000},{"type":2001,"delta":30}]}
            """));
        EndRound();
        Assert.True(Until("LevelUpDialog"));
        Assert.Equal("250,000 COINS", TextAt("LevelUpDialog(Clone)/CoinsNode/CoinsText"));
        // The 2000 sent as maxBaseBet is shown as 100K, fifty times as much.
        Assert.Equal("100K", TextAt("MaxBetNode00/MaxBetNode/MaxBetText"));
        // Three of the four rewards have data in the update, so FreeCoins is inactive and the
        // others are centred 160 apart, at -160, 0 and 160.
        var rewards = game.Find("LevelUpDialog(Clone)/Node")!.Children.Where(reward => reward.Active);
        Assert.Equal([("VipNode00", -160), ("MaxBetNode00", 0), ("WonderSlotNode00", 160)],
            rewards.Select(reward => (reward.Name, (int)reward.Position.X)));
        // Both the coins and the end of the round wait for the button. After the press the coins
        // must come first.
        Assert.Empty(events);

        game.Press("LevelUpDialog(Clone)/CollectBtn");
        Assert.True(game.Until(() => events.Contains("end")));
        Assert.Equal(["level_up 250000", "end"], events);
    }

    [Fact]
    public void The_round_waits_for_the_vip_table_when_the_player_looks_at_it()
    {
        Client.Vip.SyncFeatureUpdateData(Json("""
            {"type":201,"vipLevel":4,"vipPoints":50,"levelVipPoints":200,"settlements":[{"type":1,"delta":500}]}
            """));
        EndRound();
        Assert.True(Until("VipLevelUp"));
        // Unlike the level-up dialog, this one has counted its coins by the time it is on screen,
        // with no press.
        Assert.Equal(["vipLevelUp 500"], events);
        // The bar starts from the old state, 40 of 100, fills up to 100%, and then settles on the
        // new one, 50 of 200, which is 25%.
        Assert.Equal("40%", TextAt("VipLevelUp(Clone)/Progress/ProgressTxt"));
        Assert.True(game.Until(() => TextAt("VipLevelUp(Clone)/Progress/ProgressTxt") == "100%"));
        Assert.True(game.Until(() => TextAt("VipLevelUp(Clone)/Progress/ProgressTxt") == "25%"));

        game.Press("VipLevelUp(Clone)/VipLevelUpNotice/Content/CheckButton");
        Assert.True(Until("Vip_Detail"));
        // A second with the table open must add no event: opening it does not release the round,
        // closing it does.
        game.Run(1);
        Assert.Single(events);
        game.Press("Vip_Detail(Clone)/closeBtn");
        Assert.Equal("end", events.Last());
    }

    [Fact]
    public void The_vip_table_has_a_column_for_each_level()
    {
        DialogManager.ShowDialog<VipDetailDialog>("Vip_Detail");
        Assert.True(Until("Vip_Detail"));
        var cells = game.Find("InfoScrollView/Viewport/Content")!.Children;
        // This background is cloned once for a level, so it counts the columns of the five levels
        // in the config.
        Assert.Equal(5, cells.Count(cell => cell.Name == "ItemActiveBg2(Clone)"));
        // Cells of all columns lie in one flat list with eight labels to a column, so labels 0, 8,
        // 16, 24 and 32 are the first of each level.
        Assert.Equal(["x1", "x1.5", "x0", "x0", "x0"],
            cells.Where(cell => cell.Get<Label>() != null).Select(cell => cell.Get<Label>()!.Text).Where((_, i) => i % 8 == 0));
        Assert.Single(cells, cell => cell.Name == "CheckIcon(Clone)");
        Assert.True(game.Find("Indicator1/Status")!.Active);
        game.Press("BottomBar/Indicator3");
        // The scroll to the last page takes time; after half a second it must rest at the far
        // right, where Normalized.X is 1.
        game.Run(.5);
        Assert.Equal(1, game.Find("InfoScrollView")!.Get<ScrollView>()!.Normalized.X);
        Assert.True(game.Find("Indicator3/Status")!.Active);
    }

    /// <summary>
    /// The dialogs look their parts up by name, so the names and nesting of these panels must match
    /// the paths used in the dialog code and in the tests.
    /// </summary>
    static Node LevelUp() => Panel("LevelUpDialog",
        Panel("StarNode", Text("LevelText")), Panel("CoinsNode", Text("CoinsText")), Key("CollectBtn"),
        Panel("Node", Reward("Vip", "VipPointsText"), Reward("MaxBet", "MaxBetText"), Reward("FreeCoins", "FreeCoinsText"), Reward("WonderSlot", "WonderSlotText")));

    /// <summary>
    /// Reward("MaxBet", "MaxBetText") gives the path MaxBetNode00/MaxBetNode/MaxBetText. The outer
    /// node is the one that is switched on and placed in the row.
    /// </summary>
    static Node Reward(string name, string label) => Panel($"{name}Node00", Panel($"{name}Node", Text(label)));

    static Node VipLevelUp() => Panel("VipLevelUp",
        Panel("VipLevelUpNotice", Panel("Content", Panel("SpinBtnObj", Key("SpinBtn")), Key("CheckButton"))),
        Panel("Progress", Image("ProgressBar"), Text("ProgressTxt")));

    static Node VipDetail()
    {
        // The children of Template are the patterns for the table's cells; a test finds their
        // copies as "ItemActiveBg2(Clone)" and "CheckIcon(Clone)".
        var scroll = Panel("InfoScrollView", Panel("Viewport", Panel("Content", Panel("Template",
            Image("ItemInactiveBg1"), Image("ItemInactiveBg2"), Image("ItemActiveBg1"), Image("ItemActiveBg2"),
            Text("Text"), Image("CheckIcon"), Image("UnCheckIcon")))));
        // The scroll position depends on real extents, so the cell pattern gets a size and the
        // view stretches to its parent less a margin.
        scroll.Need("Viewport/Content/Template").Layout!.Size = new(227, 55);
        scroll.Add(new ScrollView());
        scroll.Layout!.Stretch(margin: 300);
        return Panel("Vip_Detail", Key("closeBtn"),
            Panel("VipStatus", Panel("Progress", Text("ProgressText"), Image("ProgressBar"))), Panel("VipMaxStatus"),
            Panel("VipTable",
                Panel("VipBenefitsObj", scroll,
                    Panel("LeftHeadMask", Panel("LeftHead", Panel("Template", Text("Text"), Image("Bg1"), Image("Bg2")))),
                    Panel("HeadMask", Panel("VipHeadBar")), Panel("HighLightMask", Panel("HighLight"))),
                Panel("BottomBar", Indicator(1), Indicator(2), Indicator(3))));
    }

    static Node Indicator(int number) => Image($"Indicator{number}", Image("Status"));
}
