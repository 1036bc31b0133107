/*
 * Builds the whole lobby screen in one class: LobbyView lists the background, the scroll list and
 * its edge, the carousel, the bottom bar and the title bar. List and Carousel each build a scroll
 * view first and then reach into it by path to set the content's layout. Banner and Tiles give
 * places to the parts that Mark, Tile and Clock make. FloatedAds is not used in that tree; it
 * makes the banner of a single machine on call.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Lobby;

static class LobbyScreens
{
    // The game fits the list between the carousel and the screen's right edge.
    const float CarouselMiddle = 134;
    /// <summary>
    /// How far the carousel's middle lies above the screen's. With a height of 452 the carousel
    /// reaches from -203 to 249.
    /// </summary>
    const float Middle = 23;
    /// <summary>
    /// Two tiles of 250 and a gap of 30 between them fill this height exactly.
    /// </summary>
    const float ListHeight = 530;

    public static Node LobbyView() => View("LobbyView",
        Image("Background", "LobbyAtlas/background").Blocking(),
        List(), Image("ListEdge", "LobbyAtlas/list-edge").Place(275, 92, 60, 540), Carousel(), Bottom(), TitleBar.MainMenuTop());

    static Node List()
    {
        var list = Shade("LobbyScrollView", "#00000000").Blocking().With(new ScrollView { Horizontal = true, Vertical = false })
            .With(Area("Viewport", Area("Content", Banner(), Tiles(), Line())).Stretched());
        // The pivot at the left middle keeps the left edge in place when the width is changed from
        // 1100.
        list.Sized(1100, ListHeight).Layout!.Pivot = new Vector2(0, .5f);
        // The path must match the names given above, or there is no layout to set. The anchors
        // span the viewport's left edge from bottom to top, so a height of 0 in SizeDelta makes
        // the content as high as the viewport, while its width is a fixed 1100.
        var content = list.Find("Viewport/Content")!.Layout!;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (Vector2.Zero, new Vector2(0, 1), new Vector2(0, .5f));
        (content.SizeDelta, content.Anchored) = (new Vector2(1100, 0), Vector2.Zero);
        return list;
    }

    static Node Line() => Shade("Line", "#80ffc42e").Pinned(.5f, .5f).Sized(3, 470);

    /// <summary>
    /// The jackpot texts count from their group: the caption stands at -192 + 30 = -162 and the
    /// amount at -192 - 10 = -202, both below the marks at -128. The clock is 10 lower than the
    /// item, which leaves 5 above and below it.
    /// </summary>
    static Node Banner() => Area("LobbyAdsScrollItem",
        Area("Container"),
        Area("JackpotObj",
            Text("Caption", "GRAND JACKPOT", Styles.White(24), 250).At(0, 30),
            Text("JackpotTxt", "", Styles.Gold(40), 256).At(0, -10)).At(0, -192),
        Clock("Mask", 300, 520),
        Mark("New", "label-new"), Mark("Feature", "label-featured"), Mark("Hot", "label-hot")).Sized(300, ListHeight);

    /// <summary>Sits on the line between picture and jackpot.</summary>
    static Node Mark(string name, string sprite) => Image(name, sprite, 120).At(0, -128).Hidden()
        .Plays(Loop("Pulse", Pulse(to: 1.08f, time: 1.4f)));

    /// <summary>
    /// Rows at 140 and -140 put the upper tile from 15 to 265 and the lower one from -265 to -15,
    /// flush with the list's edges.
    /// </summary>
    static Node Tiles() => Area("FlagStoneDoubleItem",
        Area("TopCanvas", Tile("FlagStoneItemTop")).At(0, 140).With(new Canvas { SortsItself = false }),
        Area("BottomCanvas", Tile("FlagStoneItemBottom")).At(0, -140).With(new Canvas { SortsItself = false }))
        .Sized(FlagStones.Width, ListHeight);

    /// <summary>
    /// Everything but the empty container starts hidden, as each picture tells of a state the
    /// machine may not be in. LockImg and LockObj are separate nodes, so the padlock and the level
    /// text can be shown independently.
    /// </summary>
    static Node Tile(string name) => Area(name,
        Area("Container"),
        Image("LockImg", FlagStones.Shade).With(Image("Padlock", "padlock", 84).At(0, 26)).Hidden(),
        Image("ClosedImg", FlagStones.Shade).With(Text("Text", "COMING SOON", Styles.White(24), 180).At(0, 20)).Hidden(),
        Image("DownloadImg", "icon-download", 60).At(74, 84).Hidden(),
        Clock("Mask", FlagStones.Width, FlagStones.Height),
        Image("NewImg", "badge", 58).At(92, 104).With(Text("Text", "NEW", Styles.White(16), 50)).Hidden(),
        Area("LockObj", Text("LevelTxt", "", Styles.White(26), 190).At(0, -42)).Hidden()).Sized(FlagStones.Width, FlagStones.Height);

    /// <summary>A shade that goes round like a clock's hand while a machine is on its way.</summary>
    static Node Clock(string name, float width, float height)
    {
        // Starts hidden. A tile uses it at 220 by 250, the banner at 300 by 520.
        var cover = Image(name, FlagStones.Shade, width, height).Hidden();
        cover.Get<Picture>()!.Filling = FillKind.Ring;
        return cover;
    }

    /// <summary>The banner of a machine. The game writes its jackpot below the picture.</summary>
    public static Node FloatedAds(int id) => Area($"FloatedAds_{id}", IconButton("Image", $"LobbyAtlas/banner-{id}").With(
        Image("Logo", $"LobbyAtlas/banner-{id}-logo").At(0, 184).Shining(),
        Image("Key", $"LobbyAtlas/banner-{id}-key").At(0, 8).Plays(Loop("Breathe", Pulse(to: 1.04f, time: 2.4f)))));

    static Node Carousel()
    {
        var pages = Shade("Scroll View", "#00000000").Blocking().With(new ScrollView { Horizontal = true, Vertical = false })
            .With(Area("Viewport", Area("Content")).Stretched().With(new ClipArea()));
        // Unlike the list's, these anchors are a single point at the left middle, so the content
        // does not follow the viewport's height.
        var content = pages.Find("Viewport/Content")!.Layout!;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new Vector2(0, .5f), new Vector2(0, .5f), new Vector2(0, .5f));
        content.Anchored = Vector2.Zero;
        // As large as the whole carousel, so that one page fills it.
        var template = Area("PageTemplate").Sized(231, 452).Pinned(0, .5f);
        template.Layout!.Pivot = new Vector2(0, .5f);
        return Area("LobbyFixedAdsView",
            pages, template, Welcome(),
            Area("PagePointContainer").At(0, -246),
            Image("PagePoint", "dot-off", 22).With(Image("Page", "dot-on", 22)))
            .Sized(231, 452).Pinned(0, .5f).At(CarouselMiddle, Middle);
    }

    static Node Welcome() => IconButton("DefaultPage", "LobbyAtlas/poster").With(
        Text("Title", "WELCOME!", Styles.Gold(36), 196).At(0, 172),
        Image("Host", "LobbyAtlas/host", 196).At(0, 40),
        Text("Text", "Choose a machine and spin!", Styles.White(28), 186, wraps: true).Sized(186, 110).At(0, -146));

    /// <summary>
    /// The box is as large as the board, so (0, 0) is the board's middle. Across, it runs from -10
    /// to 1390.
    /// </summary>
    static Node Bottom() => Area("MainMenuBottom",
        Image("Board", "LobbyAtlas/bottom", 1400, 124),
        Entrance("PassBtn", "VIP CLUB", "gem").At(0, 0)).Place(-10, 648, 1400, 124);

    /// <summary>A picture with its name below; the whole place can be pressed.</summary>
    static Node Entrance(string name, string title, string sprite) => Shade(name, "#00000000").Blocking().With(new Button())
        .Pinned(.5f, .5f).Sized(170, 104).With(
            Image("Icon", sprite, 74).At(0, 5),
            Text("Text", title, Styles.White(19), 170).At(0, -38));
}
