using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Lobby;

/// <summary>The lobby's list: the banners, a line, and the machines' tiles two by two.</summary>
static class LobbyList
{
    const float Height = 530;

    public static Node View()
    {
        var list = Shade("LobbyScrollView", "#00000000").Blocking().With(new ScrollView { Horizontal = true, Vertical = false })
            .With(Area("Viewport", Area("Content", Banner(), Tiles(), Line())).Stretched());
        list.Sized(1100, Height).Layout!.Pivot = new Vector2(0, .5f);
        var content = list.Find("Viewport/Content")!.Layout!;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (Vector2.Zero, new Vector2(0, 1), new Vector2(0, .5f));
        (content.SizeDelta, content.Anchored) = (new Vector2(1100, 0), Vector2.Zero);
        return list;
    }

    static Node Line() => Shade("Line", "#80ffc42e").Pinned(.5f, .5f).Sized(3, 470);

    static Node Banner() => Area("LobbyAdsScrollItem",
        Area("Container"),
        Area("JackpotObj",
            Text("Caption", "GRAND JACKPOT", Styles.White(24), 250).At(0, 30),
            Text("JackpotTxt", "", Styles.Gold(40), 256).At(0, -10)).At(0, -192),
        Clock("Mask", 300, 520),
        Mark("New", "label-new"), Mark("Feature", "label-featured"), Mark("Hot", "label-hot")).Sized(316, Height);

    /// <summary>Sits on the line between picture and jackpot.</summary>
    static Node Mark(string name, string sprite) => Image(name, sprite, 120).At(0, -128).Hidden()
        .Plays(Loop("Pulse", Pulse(to: 1.08f, time: 1.4f)));

    static Node Tiles() => Area("FlagStoneDoubleItem",
        Area("TopCanvas", Tile("FlagStoneItemTop")).At(0, 140).With(new Canvas { SortsItself = false }),
        Area("BottomCanvas", Tile("FlagStoneItemBottom")).At(0, -140).With(new Canvas { SortsItself = false }))
        .Sized(FlagStones.Width, Height);

    static Node Tile(string name) => Area(name,
        Area("Container"),
        Image("LockImg", FlagStones.Shade).Tinted("#a0ffffff").With(Image("Padlock", "padlock", 66).At(-70, 78)).Hidden(),
        Image("ClosedImg", FlagStones.Shade).With(Text("Text", "COMING SOON", Styles.White(24), 180).At(0, 20)).Hidden(),
        Image("DownloadImg", "icon-download", 60).At(74, 84).Hidden(),
        Clock("Mask", FlagStones.Width, FlagStones.Height),
        Image("NewImg", "badge", 58).At(90, 94).With(Text("Text", "NEW", Styles.White(16), 50)).Hidden(),
        Area("LockObj", Text("LevelTxt", "", Styles.White(26), 190).At(0, -42)).Hidden()).Sized(FlagStones.Width, FlagStones.Height);

    /// <summary>A shade that goes round like a clock's hand while a machine is on its way.</summary>
    static Node Clock(string name, float width, float height)
    {
        var cover = Image(name, FlagStones.Shade, width, height).Hidden();
        cover.Get<Picture>()!.Filling = FillKind.Ring;
        return cover;
    }

    /// <summary>The banner of a machine. The game writes its jackpot below the picture.</summary>
    public static Node FloatedAds(int id) => Area($"FloatedAds_{id}", IconButton("Image", $"LobbyAtlas/banner-{id}").With(
        Image("Logo", $"LobbyAtlas/banner-{id}-logo").At(0, 184).Shining(),
        Image("Key", $"LobbyAtlas/banner-{id}-key").At(0, 8).Plays(Loop("Breathe", Pulse(to: 1.04f, time: 2.4f)))));
}
