/*
 * Builds the lobby's sideways scroll list and the pieces in it. View puts one banner, one pair of
 * tiles and one line into the content, then sets the content's layout by hand. Amounts start as
 * empty texts, and marks, locks and shades start hidden, so the tree tells nothing of a machine's
 * state until other code fills it in. FloatedAds stands apart from View and makes the banner
 * picture of one machine, named by its id.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Lobby;

/// <summary>The lobby's list: the banners, a line, and the machines' tiles two by two.</summary>
static class LobbyList
{
    const float Height = 530;
    const float BannerWidth = 250;
    const float BannerHeight = 520;
    const float BannerMargin = 10;
    const float TileScale = .86f;
    /// <summary>
    /// Half the distance between the two rows. With TileY added, the tiles stand at 136 + 18 = 154
    /// and -136 + 18 = -118.
    /// </summary>
    const float RowY = 136;

    // A tile stands above the middle of its row, with its jackpot below it.
    const float TileY = 18;
    /// <summary>
    /// Counted in the tile's own units, before TileScale: -148 * .86 is about -127. In the upper
    /// row the field's middle is thus near 154 - 127 = 27 and its lower edge near 9, clear of the
    /// lower tile, whose top is at -118 + 107.5 = -10.5.
    /// </summary>
    const float JackpotY = -148;

    public static Node View()
    {
        var list = Shade("LobbyScrollView", "#00000000").Blocking().With(new ScrollView { Horizontal = true, Vertical = false })
            .With(Area("Viewport", Area("Content", Banner(), Tiles(), Line())).Stretched());
        list.Sized(1100, Height).Layout!.Pivot = new Vector2(0, .5f);
        // The anchors span the viewport's left edge, so a height of 0 in SizeDelta means as high
        // as the viewport, while the width is a fixed 1100.
        var content = list.Find("Viewport/Content")!.Layout!;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (Vector2.Zero, new Vector2(0, 1), new Vector2(0, .5f));
        (content.SizeDelta, content.Anchored) = (new Vector2(1100, 0), Vector2.Zero);
        return list;
    }

    static Node Line() => Shade("Line", "#80ffc42e").Pinned(.5f, .5f).Sized(3, 470);

    static Node Banner() => Area("LobbyAdsScrollItem",
        Area("Container"),
        Area("JackpotObj",
            Text("Caption", "GRAND JACKPOT", Styles.White(24), BannerWidth - 44).At(0, 30),
            Text("JackpotTxt", "", Styles.Gold(36), BannerWidth - 40).At(0, -10)).At(0, -194),
        Clock("Mask", BannerWidth, BannerHeight),
        Mark("New", "label-new"), Mark("Feature", "label-featured"), Mark("Hot", "label-hot")).Sized(BannerWidth + BannerMargin, Height);

    /// <summary>Sits on the line between picture and jackpot.</summary>
    static Node Mark(string name, string sprite) => Image(name, sprite, 120).At(0, -128).Hidden()
        .Plays(Loop("Pulse", Pulse(to: 1.08f, time: 1.4f)));

    /// <summary>
    /// Scaling a tile does not shrink the area around it, so the width is scaled here as well: 220
    /// * .86 = 189.2.
    /// </summary>
    static Node Tiles() => Area("FlagStoneDoubleItem",
        Area("TopCanvas", Tile("FlagStoneItemTop")).At(0, RowY + TileY).With(new Canvas { SortsItself = false }),
        Area("BottomCanvas", Tile("FlagStoneItemBottom")).At(0, -RowY + TileY).With(new Canvas { SortsItself = false }))
        .Sized(FlagStones.Width * TileScale, Height);

    static Node Tile(string name) => Area(name,
        Area("Container"),
        Field("JackpotObj", 200, 42).At(0, JackpotY).With(Text("JackpotTxt", "", Styles.Gold(25), 176)).Hidden(),
        Image("LockImg", FlagStones.Shade).Tinted("#a0ffffff").With(
            Image("Padlock", "padlock", 66).At(-70, 78),
            Text("UnlockTxt", "", Styles.White(28), 190).At(0, -44)).Hidden(),
        Image("ClosedImg", FlagStones.Shade).With(Text("Text", "COMING SOON", Styles.White(24), 180).At(0, 20)).Hidden(),
        Image("DownloadImg", "icon-download", 60).At(74, 84).Hidden(),
        Clock("Mask", FlagStones.Width, FlagStones.Height),
        Image("NewImg", "badge", 58).At(90, 94).With(Text("Text", "NEW", Styles.White(16), 50)).Hidden(),
        Image("LockObj", "bubble-dark", 200, 104).At(0, -16).With(
            Text("Text", "Spin to reach", Styles.White(24), 170).At(0, 18),
            Text("LevelTxt", "", Styles.Gold(30), 170).At(0, -18)).Hidden())
        .Sized(FlagStones.Width, FlagStones.Height).Scaled(TileScale);

    /// <summary>A shade that goes round like a clock's hand while a machine is on its way.</summary>
    static Node Clock(string name, float width, float height)
    {
        // Starts hidden. The tile's shade is drawn at the size asked for, 220 by 250 on a tile and
        // 250 by 520 on the banner.
        var cover = Image(name, FlagStones.Shade, width, height).Hidden();
        cover.Get<Picture>()!.Filling = FillKind.Ring;
        return cover;
    }

    /// <summary>The banner of a machine. The game writes its jackpot below the picture.</summary>
    public static Node FloatedAds(int id) => Area($"FloatedAds_{id}", IconButton("Image", $"LobbyAtlas/banner-{id}").With(
        Image("Logo", $"LobbyAtlas/banner-{id}-logo").At(0, 180).Shining(),
        Image("Key", $"LobbyAtlas/banner-{id}-key").At(0, 8).Plays(Loop("Breathe", Pulse(to: 1.04f, time: 2.4f)))));
}
