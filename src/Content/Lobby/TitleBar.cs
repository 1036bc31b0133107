using System.Numerics;
using Parlune.Content.Progress;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Lobby;

/// <summary>The bars across the top of lobby and machines, with what slides or folds out from under them.</summary>
static class TitleBar
{
    public static Node MainMenuTop() => View("MainMenuTop",
        Strip(66),
        Level(262, 62).Place(14, 2, 262, 62), Coins(300, 46).Place(330, 10, 300, 46), Vip().Place(690, 0, 200, 66),
        Text("Casino", "ZORVALA CASINO", Styles.Gold(30), 320).Place(940, 14, 320, 39),
        NextLevel().Place(180, 66, 0, 0), LevelUpTips().At(0, 252), NewMachine().At(690, 60),
        Menu("round-settings", 52, inMachine: false).Place(1320, 8, 52, 52));

    /// <summary>Over a machine that lies.</summary>
    public static Node GameTitleUI() => View("GameTitleUI",
        Strip(50),
        IconButton("BackBtn", "round-home", 50).Place(10, 2, 50, 50),
        Coins(246, 42).Place(100, 4, 246, 42), Names().Place(690, 25, 0, 0), Level(228, 50).Place(1016, 0, 228, 50),
        NextLevel().Place(1130, 50, 0, 0), LevelUpTips().At(0, 266), NewMachine().At(690, 60),
        Menu("round-menu", 50, inMachine: true).Place(1320, 2, 50, 50));

    /// <summary>Over a machine that stands upright.</summary>
    public static Node GameTitleUIVertical() => View("GameTitleUIVertical",
        Strip(74),
        IconButton("BackBtn", "round-home", 58).Place(8, 8, 58, 58, portrait: true),
        Coins(286, 46).Place(108, 14, 286, 46, portrait: true), Level(210, 60).Place(446, 7, 210, 60, portrait: true),
        NextLevel().Place(546, 74, 0, 0, portrait: true), LevelUpTips().At(0, 540), NewMachine().At(384, 300),
        Menu("round-menu", 58, inMachine: true).Place(702, 8, 58, 58, portrait: true));

    static Node Strip(float height)
    {
        var strip = Shade("Strip", "#c0180634").With(Shade("Edge", "#ffc42e"));
        (strip.Layout!.AnchorMin, strip.Layout.Pivot) = (new Vector2(0, 1), new Vector2(.5f, 1));
        (strip.Layout.Anchored, strip.Layout.SizeDelta) = (Vector2.Zero, new Vector2(0, height));
        var edge = strip.Find("Edge")!.Layout!;
        (edge.AnchorMax, edge.Pivot) = (new Vector2(1, 0), new Vector2(.5f, 1));
        (edge.Anchored, edge.SizeDelta) = (Vector2.Zero, new Vector2(0, 3));
        return strip;
    }

    static Node Coins(float width, float height) => Area("CoinObj",
        Image("Frame", "bar-frame", width, height),
        Image("Coins", "coin", height * 1.26f).At(3 - width / 2, 0),
        Text("CoinTxt", "", Styles.Gold(height * .59f), width - height * 1.7f).At(height * .17f, 1)).With(new Canvas());

    /// <summary>The shield at the left with the level, and the bar that fills up for the next one.</summary>
    static Node Level(float width, float size)
    {
        float bar = width - size * .84f;
        float height = size * .68f;
        return Area("LevelObj",
            Image("Frame", "bar-frame", bar, height).At((width - bar) / 2, 0),
            Filled("Bar", "bar-cyan", bar - height * .57f, height * .57f).At((width - bar) / 2, 0).With(Image("LevelPoint", "spark", height * .8f)),
            Shade("ExpInfoButton", "#00000000").Blocking().With(new Button()),
            Image("Shield", "shield", size).At((size - width) / 2, 0),
            Text("LevelTxt", "", Styles.White(size * .4f), size * .78f).At((size - width) / 2, 2))
            .Plays(Once("Normal"), Once("LevelUp", Blink("Shield"), Blink("LevelTxt")));
    }

    static Node Vip() => Area("VipObj",
        [
            Image("Bg", "bar-frame", 180, 46).At(10, 0).Blocking().With(new Button()),
            .. VipLevels.Badges("VipLevel", "vip-", 68).Select((badge, i) => badge.At(-80, 0)
                .With(Text("Text", $"VIP {i + 1}", Styles.Cyan(25), 100).At(100, 1))),
        ]);

    /// <summary>The game shows the machine's own.</summary>
    static Node Names() => Area("Names", FlagStones.Machines.Select(machine =>
        Text($"{machine.Id}", machine.Title, Styles.Gold(33), 420).Hidden()));

    const float RowHeight = 68;
    const float MenuWidth = 300;

    static Node Menu(string sprite, float size, bool inMachine)
    {
        Node[][] rows =
        [
            [Row("SettingBtn", "Settings", "icon-gear")], Switch("Sound", "icon-sound"), Switch("Music", "icon-music"),
            .. inMachine ? [[Row("GameInfoBtn", "Game rules", "icon-help")]] : Array.Empty<Node[]>(),
            // The game leaves the last row out where there is no help desk.
            [Row("ContactBtn", "Contact us", "icon-contact"), Image("ContactNotice", "badge", 24).At(128, 20).Hidden()],
        ];
        for (int i = 0; i < rows.Length; i++)
        {
            foreach (var node in rows[i])
                node.Pinned(.5f, 1).At(node.Layout!.Anchored.X, node.Layout.Anchored.Y - RowHeight * (i + .5f));
        }
        var panel = Image("MainMenuSetting", "bubble-dark", MenuWidth + 28, RowHeight * rows.Length + 28).Blocking()
            .With(Area("Node", rows.SelectMany(row => row)).Stretched(14));
        panel.Layout!.Pivot = Vector2.One;
        return Area("SettingTitleView",
            IconButton("SettingBtn", sprite, size), IconButton("CloseBtn", "close", size).Hidden(),
            Image("red", "badge", 22).At(size * .36f, size * .36f).Hidden(),
            panel.At(size / 2 - 4, -size / 2 - 14).Hidden()).With(new Canvas { SortsItself = false });
    }

    static Node Row(string name, string title, string icon) => Image(name, "row-normal", MenuWidth, RowHeight - 6).Blocking().With(new Button())
        .With(Image("Icon", icon, 46).At(-110, 0), Text("Text", title, Styles.White(25), 170, align: Align.Start).At(12, 0));

    static Node[] Switch(string name, string icon) =>
    [
        Image($"{name}Row", "row-normal", MenuWidth, RowHeight - 6)
            .With(Image("Icon", icon, 46).At(-110, 0), Text("Text", name, Styles.White(25), 110, align: Align.Start).At(-18, 0)),
        IconButton($"{name}OnBtn", "toggle-on", 80).At(92, 0), IconButton($"{name}OffBtn", "toggle-off", 80).At(92, 0).Hidden(),
    ];

    static Node NextLevel() => Area("NextLevel", Area("Content",
            Image("Bubble", "bubble-dark", 330, 130).At(0, -89),
            Image("Tip", "bubble-tip-dark-up", 64).At(0, -24),
            Text("ExpNum", "", Styles.White(30), 280).At(0, -62),
            Text("More", "points to the next level", Styles.Lilac(18), 280).At(0, -88),
            Text("NextLevelRewardNum", "", Styles.Gold(28), 280).At(0, -122)))
        .With(new Canvas());

    static Node LevelUpTips() => Area("LevelUpTips", Area("Content",
            Image("Board", "row-best", 560, 96),
            Text("LevelNum", "", Styles.Gold(34), 170).At(-170, 0),
            Area("CoinsNode", Image("Icon", "coin", 54).At(-58, 0), Text("CoinsNum", "", Styles.White(30), 110).At(28, 0)).At(10, 0),
            Area("VipNode", Image("Icon", "gem", 46).At(-46, 0), Text("VipPointsNum", "", Styles.Pink(30), 80).At(24, 0)).At(186, 0))
        .At(0, 270));

    /// <summary>Its origin is its left edge; the game slides it in from the right.</summary>
    static Node NewMachine() => Area("LevelUpNewMachine", Area("Content",
            Image("Board", "row-popular", 470, 270),
            Text("Title", "NEW MACHINE!", Styles.Gold(32), 220).At(90, 66),
            Area("FlagstoneNode").At(-118, 0).Scaled(.9f),
            Button("PlayBtn", "PLAY", Paint.Green, 200, 80).At(90, -30)).At(235, 0));
}
