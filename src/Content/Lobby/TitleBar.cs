using System.Numerics;
using Parlune.Content.Activities;
using Parlune.Content.Progress;
using Parlune.Engine;
using static Parlune.Content.Activities.EntranceKind;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Lobby;

/// <summary>The bars across the top of the lobby and of landscape and portrait machines.</summary>
static class TitleBar
{
    const float EdgeHeight = 3;

    /// <summary>Where the things are that every title bar has. The notices count from the middle of the screen.</summary>
    sealed record Places(
        float Height, Box Back, Box Coins, Box Level, Box Buy, Box Piggy, Box HotDay, Box Menu,
        float LevelUpY, Vector2 NewMachine, bool Portrait = false);

    static readonly Places lobby = new(
        Height: 66,
        Back: new(10, 7, 52, 52),
        Level: new(74, 2, 236, 62),
        Coins: new(352, 10, 276, 46),
        Buy: new(892, 4, 240, 58),
        Piggy: new(1152, 1, 64, 64),
        HotDay: new(1236, 3, 60, 60),
        Menu: new(1320, 7, 52, 52),
        LevelUpY: 252,
        NewMachine: new(690, 262));

    static readonly Places landscape = new(
        Height: 50,
        Back: new(10, 2, 50, 50),
        Coins: new(92, 4, 226, 42),
        Buy: new(330, 2, 200, 46),
        Level: new(880, 0, 228, 50),
        Piggy: new(1146, 0, 54, 54),
        HotDay: new(1234, 1, 50, 50),
        Menu: new(1320, 2, 50, 50),
        LevelUpY: 266,
        NewMachine: new(690, 280));

    // The bar is too narrow for the piggy bank and Hot Day, which hang in the corners below it.
    static readonly Places portrait = new(
        Height: 74,
        Back: new(8, 8, 58, 58),
        Coins: new(98, 14, 232, 46),
        Buy: new(338, 9, 176, 56),
        Level: new(520, 7, 174, 60),
        Menu: new(702, 8, 58, 58),
        HotDay: new(6, 82, 68, 68),
        Piggy: new(692, 80, 72, 72),
        LevelUpY: 540,
        NewMachine: new(384, 560),
        Portrait: true);

    static readonly Box lobbyVip = new(668, 0, 200, 66);
    static readonly Box machineName = new(540, 0, 300, 50);

    /// <summary>
    /// Over the lobby, and over dialogs that fill the screen. The first shows the social account where the others show
    /// the way back.
    /// </summary>
    public static Node MainMenuTop() => Make("MainMenuTop", lobby, TitleMenu.ForLobby(lobby.Menu.Width),
    [
        IconButton("BackBtn", "round-back").Place(lobby.Back).Hidden(),
        .. Entrances.In(TitleSocial, lobby.Back),
        Vip().Place(lobbyVip),
        .. Entrances.In(TitlePiggy, lobby.Piggy),
    ]);

    public static Node GameTitleUI() => Make("GameTitleUI", landscape, TitleMenu.ForMachine(landscape.Menu.Width, portrait: false),
    [
        IconButton("BackBtn", "round-home").Place(landscape.Back),
        MachineNames().Place(machineName),
        .. Entrances.In(TitlePiggy, landscape.Piggy),
    ]);

    public static Node GameTitleUIVertical() => Make("GameTitleUIVertical", portrait, TitleMenu.ForMachine(portrait.Menu.Width, portrait: true),
    [
        IconButton("BackBtn", "round-home").Place(portrait.Back, portrait: true),
        // A machine that needs the corner hides this node.
        View("Menu", Entrances.In(TitlePiggy, portrait.Piggy, portrait: true)),
    ]);

    static Node Make(string name, Places places, Node menu, Node[] own) => View(name,
    [
        Strip(places.Height),
        Coins(places.Coins.Width, places.Coins.Height).Place(places.Coins, places.Portrait),
        Level(places.Level.Width, places.Level.Height).Place(places.Level, places.Portrait),
        .. own,
        .. Entrances.In(TitleBuy, places.Buy, places.Portrait),
        .. Entrances.In(TitleHotDay, places.HotDay, places.Portrait),
        LevelNotices.NextLevel().Place(new Box(NextLevelX(places), places.Height, 0, 0), places.Portrait),
        LevelNotices.LevelUpTips().At(0, places.LevelUpY),
        LevelNotices.NewMachine().At(places.NewMachine.X, places.NewMachine.Y),
        menu.Place(places.Menu, places.Portrait),
    ]);

    /// <summary>Below the level's bar, as far as the bubble stays on the screen.</summary>
    static float NextLevelX(Places places) =>
        Math.Min(places.Level.MiddleX, (places.Portrait ? Screen.Short : Screen.Long) - LevelNotices.NextLevelWidth / 2);

    static Node Strip(float height)
    {
        var strip = Shade("Strip", "#c0180634").With(Shade("Edge", "#ffc42e"));
        (strip.Layout!.AnchorMin, strip.Layout.Pivot) = (new Vector2(0, 1), new Vector2(.5f, 1));
        (strip.Layout.Anchored, strip.Layout.SizeDelta) = (Vector2.Zero, new Vector2(0, height));
        var edge = strip.Find("Edge")!.Layout!;
        (edge.AnchorMax, edge.Pivot) = (new Vector2(1, 0), new Vector2(.5f, 1));
        (edge.Anchored, edge.SizeDelta) = (Vector2.Zero, new Vector2(0, EdgeHeight));
        return strip;
    }

    static Node Coins(float width, float height)
    {
        float coinSize = height * 1.26f;
        float textSize = height * .59f;
        float textWidth = width - coinSize;
        return Area("CoinObj",
                Image("Frame", "bar-frame", width, height),
                Image("Coins", "coin", coinSize).At(-width / 2, 0),
                Text("CoinTxt", "", Styles.Gold(textSize), textWidth).At(coinSize / 6, 1))
            .With(new Canvas());
    }

    /// <summary>The shield at the left with the level, and the bar that fills up for the next one.</summary>
    static Node Level(float width, float shieldSize)
    {
        float shieldX = (shieldSize - width) / 2;
        float frameWidth = width - shieldSize * .84f;
        float frameHeight = shieldSize * .68f;
        float frameX = (width - frameWidth) / 2;
        float fillHeight = frameHeight * .57f;
        return Area("LevelObj",
                Image("Frame", "bar-frame", frameWidth, frameHeight).At(frameX, 0),
                Filled("Bar", "bar-cyan", frameWidth - fillHeight, fillHeight).At(frameX, 0).With(
                    Image("LevelPoint", "spark", frameHeight * .8f)),
                Shade("ExpInfoButton", "#00000000").Blocking().With(new Button()),
                Image("Shield", "shield", shieldSize).At(shieldX, 0),
                Text("LevelTxt", "", Styles.White(shieldSize * .4f), shieldSize * .78f).At(shieldX, 2))
            .Plays(
                Once("Normal"),
                Once("LevelUp", Blink("Shield"), Blink("LevelTxt")));
    }

    /// <summary>The game shows the badge of the player's level.</summary>
    static Node Vip()
    {
        const float badgeSize = 68;
        const float badgeX = -80;
        const float textX = 20;
        return Area("VipObj",
        [
            Image("Bg", "bar-frame", width: 180, height: 46).At(textX / 2, 0).Blocking().With(new Button()),
            .. VipLevels.Badges("VipLevel", "vip-", badgeSize).Select((badge, i) => badge.At(badgeX, 0).With(
                Text("Text", $"VIP {i + 1}", Styles.Cyan(25), width: 100).At(textX - badgeX, 1))),
        ]);
    }

    /// <summary>The game shows the machine's own.</summary>
    static Node MachineNames() => Area("Names", FlagStones.Machines.Select(machine =>
        Text($"{machine.Id}", machine.Title, Styles.Gold(33), machineName.Width).Hidden()));
}
