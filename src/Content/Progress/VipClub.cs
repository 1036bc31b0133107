using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.Standing;
using static Parlune.Content.Motion;

namespace Parlune.Content.Progress;

/// <summary>The player's VIP status and the table of all levels. The game makes the cells and turns it for an upright screen.</summary>
static class VipClub
{
    const float ColumnWidth = 227;
    const float RowHeight = 55;
    const float NamesWidth = 250;
    const float HeadHeight = 64;
    const float TableWidth = 1034;
    const float TableHeight = 9 * RowHeight;
    const float Left = 48;
    const float Top = 166;

    // By so much the frame around the player's column is larger than that.
    const float FrameEdge = 12;

    const string Atlas = "ProgressAtlas/";

    public static Node Dialog() => View("Vip_Detail",
        Panel("Panel", 1352, 718).At(0, -15),
        Ribbon("Ribbon", Paint.Purple, 440, 100).At(0, 338),
        Text("Title", "VIP CLUB", Styles.Gold(42), 300).Written(690, 54),
        Status(), HighestStatus(), Table(),
        IconButton("HelpBtn", "round-help", 50).Place(1058, 98, 50, 50).With(Help()),
        CloseButton().Place(1298, 22, 70, 70)).Opening();

    // ---- above the table ----

    static Node Status() => View("VipStatus",
        Area("VipIconLeft", VipLevels.Badges("Logo", "vip-", 94)).Place(50, 66, 94, 94),
        Area("VipIconRight", VipLevels.Badges("Logo", "vip-", 94)).Place(1192, 66, 94, 94),
        Area("VipName", VipLevels.Names(26, 170, Align.Start)).Place(154, 84, 170, 30),
        Text("Yours", "Your level", Styles.Lilac(18), 170, align: Align.Start).Place(154, 114, 170, 26),
        Text("Next", "Next level", Styles.Lilac(18), 70, align: Align.End).Place(1112, 102, 70, 26),
        Area("Progress",
            Image("Frame", "bar-frame", 700, 46),
            Filled("ProgressBar", "bar-cyan", 676, 26),
            Area("ProgressFx", Area("Image", Image("Fx", "spark", 46))),
            Text("ProgressText", "", Styles.White(22), 600)).Place(340, 100, 700, 46));

    static Node HighestStatus() => View("VipMaxStatus",
        Image("Badge", $"vip-{VipLevels.Count}", 94).Place(50, 66, 94, 94),
        VipLevels.Name("Name", VipLevels.Count, 30, 420, Align.Start).Place(154, 82, 420, 36),
        Text("Highest", "You have reached the highest level", Styles.Lilac(20), 420, align: Align.Start).Place(154, 116, 420, 26)).Hidden();

    static Node Help() => Area("QiPaoLoImg",
        Image("Bubble", "bubble-light", 400, 130).At(0, -107),
        Image("Tip", "bubble-tip-light-up", 64).At(0, -42),
        Text("Text", "Every new level and every coin package brings VIP points. A higher VIP level multiplies your rewards.",
            Styles.Ink(22), 360, wraps: true).Sized(360, 110).At(0, -107)).Hidden();

    // ---- table ----

    static Node Table() => View("VipTable",
        View("VipBenefitsObj",
            Cell("Corner", "cell-head").Place(Left, Top, NamesWidth, HeadHeight).With(Text("Text", "BENEFITS", Styles.Gold(28), 200)),
            Window("HeadMask", Left + NamesWidth, Top, TableWidth, HeadHeight, Levels()),
            Window("LeftHeadMask", Left, Top + HeadHeight, NamesWidth, TableHeight, Rows()),
            Cells(),
            Window("HighLightMask", Left + NamesWidth - FrameEdge, Top - FrameEdge, TableWidth + 2 * FrameEdge, HeadHeight + TableHeight + 2 * FrameEdge,
                Corner(Area("HighLight", Corner(Image("ActiveLevelHighLight", "win-frame",
                    ColumnWidth + 2 * FrameEdge, HeadHeight + TableHeight + 2 * FrameEdge)))))),
        Area("BottomBar", Indicator(1, -28), Indicator(2, 0), Indicator(3, 28)).At(0, -360));

    static Node Cell(string name, string look) => Image(name, Atlas + look, ColumnWidth, RowHeight);

    static Node Window(string name, float x, float y, float width, float height, Node content) =>
        Area(name, content).Place(x, y, width, height).With(new ClipArea());

    /// <summary>Places count from the parent's upper left corner.</summary>
    static Node Corner(Node node)
    {
        var layout = node.AddLayout();
        layout.AnchorMin = layout.AnchorMax = layout.Pivot = new Vector2(0, 1);
        layout.Anchored = Vector2.Zero;
        return node;
    }

    static Node Levels() => Corner(Area("VipHeadBar",
        [
            .. VipLevels.All.Select(level => Column(Cell($"Level{level}", "cell-head"), level)),
            Corner(Cell("ActiveLevelHeadBg", "cell-on-a").Sized(ColumnWidth, HeadHeight)),
            .. VipLevels.All.Select(level => Column(Area($"Sign{level}",
                Image("Badge", $"vip-{level}", 64).At(-76, 0),
                VipLevels.Name("Name", level, 23, 146).At(34, 0)), level)),
        ]).Sized(ColumnWidth * VipLevels.Count, HeadHeight));

    static Node Column(Node node, int level)
    {
        Corner(node).Sized(ColumnWidth, HeadHeight);
        return node.At((level - 1) * ColumnWidth, 0);
    }

    static Node Rows() => Corner(Area("LeftHead", Area("Template",
            Cell("Bg1", "cell-head").Sized(NamesWidth, RowHeight), Cell("Bg2", "cell-head").Sized(NamesWidth, RowHeight),
            Text("Text", "", Styles.Lilac(23), 214, align: Align.Start)).Sized(NamesWidth, RowHeight)).Sized(NamesWidth, TableHeight));

    static Node Cells()
    {
        var template = Area("Template",
            Cell("ItemInactiveBg1", "cell-b"), Cell("ItemInactiveBg2", "cell-a"), Cell("ItemActiveBg1", "cell-on-b"), Cell("ItemActiveBg2", "cell-on-a"),
            Text("Text", "", Styles.White(27), 200), Image("CheckIcon", "check", 40), Image("UnCheckIcon", "cross", 40));
        return Shade("InfoScrollView", "#00000000").Blocking().With(new ScrollView())
            .With(Area("Viewport", Corner(Area("Content", template))).Stretched().With(new ClipArea()))
            .Pinned(.5f, .5f).Place(Left + NamesWidth, Top + HeadHeight, TableWidth, TableHeight);
    }

    static Node Indicator(int number, float x) =>
        Image($"Indicator{number}", "dot-off", 24).Blocking().With(new Button()).At(x, 0).With(Image("Status", "dot-on", 24));
}
