/*
 * Checks what the title bar shows while coins and experience come in. The constructor logs in a
 * player, syncs his level, puts a hand-built bar under the canvas and lets CommonTitleView drive
 * it. Tests dispatch events, run the game's time and read the labels and the fill back through the
 * three properties.
 */
using Hotfix;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Player;

[Collection(nameof(TestGame))]
public sealed class TitleBarTests : IDisposable
{
    readonly TestGame game = new();
    readonly Node bar = Panel("MainMenuTop",
        Panel("CoinObj", Image("Coins"), Text("CoinTxt")),
        Panel("LevelObj", Image("Bar"), Text("LevelTxt")),
        Panel("LevelUpTips", Panel("Content", Text("LevelNum"),
            Panel("CoinsNode", Text("CoinsNum"), Image("Icon")), Panel("VipNode", Text("VipPointsNum")))));

    public TitleBarTests()
    {
        // Player and level are set before the view is built, so that it starts from 1,000 coins,
        // level 4 and a bar at 50 / 100.
        EventBus.Dispatch(new EventGetUserFromServer(new ServerPlayer { chips = 1000 }));
        Client.Get<FeatureMan>()!.GetFeatureInstance(FeatureType.LEVEL)!.SyncRemoteFeatureInfo(Json("""{"level":4,"exp":50,"levelUpExp":100}"""));
        bar.SetParent(game.Find("CanvasView"), keepWorld: false);
        // No reference is kept, because the tests reach the view only through events and nodes.
        _ = new CommonTitleView(bar);
    }

    public void Dispose() => game.Dispose();

    string Balance => game.Find("CoinObj/CoinTxt")!.Get<Label>()!.Text;
    string Level => game.Find("LevelObj/LevelTxt")!.Get<Label>()!.Text;
    float Bar => game.Find("LevelObj/Bar")!.Get<Picture>()!.Fill;

    [Fact]
    public void The_balance_counts_to_the_sum_of_all_that_came()
    {
        Assert.Equal("1,000", Balance);
        EventBus.Dispatch(new EventBalanceUpdate(500, "a", hasAnimation: true, mute: false));
        // The second sum comes one second after the first, and the count must still end at 1,000 +
        // 500 + 300. The bet has no animation, so it shows without running the game.
        game.Run(1);
        EventBus.Dispatch(new EventBalanceUpdate(300, "b", hasAnimation: true, mute: false));
        game.Run(2.1);
        Assert.Equal("1,800", Balance);
        EventBus.Dispatch(new EventBalanceUpdate(-800, "bet", hasAnimation: false, mute: false));
        Assert.Equal("1,000", Balance);
    }

    [Fact]
    public void A_new_level_fills_the_bar_and_shows_with_the_tip_that_brings_its_coins()
    {
        Assert.Equal(("4", .5f), (Level, Bar));
        Client.Level.SyncFeatureUpdateData(Json("""
            {"type":101,"isLevelUp":true,"level":5,"exp":10,"levelUpExp":100,"settlements":[{"type":1,"delta":250}]}
            """));
        game.Run(.6);
        // The bar is full by now, but the level and the balance keep their old values until the
        // round ends.
        Assert.Equal(("4", 1f, "1,000"), (Level, Bar, Balance));
        EventBus.Dispatch(new EventSpinRoundEnd(), null);
        Assert.True(game.Until(() => Balance == "1,250"));
        // The new level starts with 10 of 100 experience, so the bar falls back from full to .1.
        Assert.Equal(("5", .1f), (Level, Bar));
    }
}
