using Parlune.Content.Progress;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Lobby;

/// <summary>The bar across the top of lobby and machines, with what slides out from under it.</summary>
static class TitleBar
{
    public static Node MainMenuTop(params IEnumerable<Node> more) => View("MainMenuTop",
    [
        Shade("Strip", "#c0180634").Pinned(.5f, .5f).Place(0, 0, 1380, 66),
        Shade("Edge", "#ffc42e").Pinned(.5f, .5f).Place(0, 66, 1380, 3),
        Level(), Coins(), Vip(), NextLevel(), LevelUpTips(), NewMachine(), .. more,
    ]);

    static Node Coins() => Area("CoinObj",
        Image("Frame", "bar-frame", 300, 46),
        Image("Coins", "coin", 58).At(-147, 0),
        Text("CoinTxt", "", Styles.Gold(27), 220).At(8, 1)).Place(330, 10, 300, 46).With(new Canvas());

    static Node Level() => Area("LevelObj",
        Image("Frame", "bar-frame", 210, 42).At(20, 0),
        Filled("Bar", "bar-cyan", 186, 24).At(20, 0).With(Image("LevelPoint", "spark", 34)),
        Shade("ExpInfoButton", "#00000000").Blocking().With(new Button()),
        Image("Shield", "shield", 62).At(-100, 0),
        Text("LevelTxt", "", Styles.White(25), 48).At(-100, 2)).Place(14, 2, 262, 62)
        .Plays(Once("Normal"), Once("LevelUp", Blink("Shield"), Blink("LevelTxt")));

    static Node Vip() => Area("VipObj",
        [
            Image("Bg", "bar-frame", 180, 46).At(10, 0).Blocking().With(new Button()),
            Text("Text", "VIP", Styles.Cyan(25), 100).At(20, 1),
            .. VipLevels.Badges("VipLevel", "vip-", 68).Select(badge => badge.At(-80, 0)),
        ]).Place(690, 0, 200, 66);

    // ---- what the game slides or folds out ----

    static Node NextLevel() => Area("NextLevel", Area("Content",
            Image("Bubble", "bubble-dark", 330, 130).At(0, -89),
            Image("Tip", "bubble-tip-dark-up", 64).At(0, -24),
            Text("ExpNum", "", Styles.White(30), 280).At(0, -62),
            Text("More", "points to the next level", Styles.Lilac(18), 280).At(0, -88),
            Text("NextLevelRewardNum", "", Styles.Gold(28), 280).At(0, -122)))
        .Place(180, 66, 0, 0).With(new Canvas());

    static Node LevelUpTips() => Area("LevelUpTips", Area("Content",
            Image("Board", "row-best", 560, 96),
            Text("LevelNum", "", Styles.Gold(34), 170).At(-170, 0),
            Area("CoinsNode", Image("Icon", "coin", 54).At(-58, 0), Text("CoinsNum", "", Styles.White(30), 110).At(28, 0)).At(10, 0),
            Area("VipNode", Image("Icon", "gem", 46).At(-46, 0), Text("VipPointsNum", "", Styles.Pink(30), 80).At(24, 0)).At(186, 0))
        .At(0, 270)).At(0, 252);

    /// <summary>Its origin is its left edge; the game slides it in from the right.</summary>
    static Node NewMachine() => Area("LevelUpNewMachine", Area("Content",
            Image("Board", "row-popular", 470, 270),
            Text("Title", "NEW MACHINE!", Styles.Gold(32), 220).At(90, 66),
            Area("FlagstoneNode").At(-118, 0).Scaled(.9f),
            Button("PlayBtn", "PLAY", Paint.Green, 200, 80).At(90, -30)).At(235, 0)).At(690, 60);
}
