/*
 * Lays out the VIP club screen from a set of boxes that differ between landscape and portrait.
 * Landscape and Portrait fill in the boxes, and Make builds the same tree from either. The table
 * consists of separate clipped windows for the level heads, the benefit names, the cells and the
 * highlight frame, and all of these are derived from Corner and the column sizes. Moving Corner
 * therefore moves the whole table, but not the dots below it, which have their own DotsY.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Progress;

/// <summary>The player's VIP status above the table of all levels, for landscape and for portrait. The game makes the cells.</summary>
sealed class VipClub
{
    const string Atlas = "ProgressAtlas/";
    /// <summary>
    /// Rows are benefits, columns are levels. The number of columns comes from VipLevels.Count,
    /// which happens to be 9 too, so the two can change independently.
    /// </summary>
    const int RowCount = 9;
    const float RowHeight = 55;
    const float TableHeight = RowCount * RowHeight;
    const float BadgeSize = 94;
    const float DotStep = 36;

    /// <summary>By so much the frame around the player's column is larger than the column.</summary>
    const float FrameEdge = 12;

    bool IsPortrait { get; init; }
    float ColumnWidth { get; init; }
    /// <summary>
    /// Width of the visible part of the columns, not of all nine: 1034 / 227 shows about four and a
    /// half in landscape, 480 / 160 exactly three in portrait.
    /// </summary>
    float ColumnsWidth { get; init; }
    float DotsY { get; init; }
    /// <summary>
    /// In these boxes y grows downwards, so Bottom is where the next thing below begins. The
    /// offsets given to At count the other way, with y upwards.
    /// </summary>
    Box Board { get; init; }
    Box Title { get; init; }
    Box Close { get; init; }
    Box Badge { get; init; }
    Box NextBadge { get; init; }
    Box Progress { get; init; }
    Box Help { get; init; }

    /// <summary>The cell where the row of levels and the column of benefits meet.</summary>
    Box Corner { get; init; }

    /// <summary>
    /// The three windows touch each other at Corner's right and bottom edges, which keeps heads,
    /// benefit names and cells aligned. In landscape they end at x = 48 + 250 + 1034 = 1332 and y =
    /// 166 + 64 + 495 = 725, inside the board.
    /// </summary>
    Box LevelsWindow => new(Corner.Right, Corner.Y, ColumnsWidth, Corner.Height);
    Box BenefitsWindow => new(Corner.X, Corner.Bottom, Corner.Width, TableHeight);
    Box CellsWindow => new(Corner.Right, Corner.Bottom, ColumnsWidth, TableHeight);
    /// <summary>
    /// Covers heads and cells together. It is larger by FrameEdge because the frame overhangs its
    /// column, and a window of the bare size would clip that edge.
    /// </summary>
    Box FrameWindow => (LevelsWindow with { Height = Corner.Height + TableHeight }).Grown(FrameEdge);

    public static Node Landscape() => new VipClub
    {
        Board = new(14, 40, 1352, 718),
        Title = new(470, -4, 440, 100),
        Close = new(1298, 22, 70, 70),
        Badge = new(50, 66, BadgeSize, BadgeSize),
        Progress = new(340, 100, 660, 46),
        Help = new(1016, 98, 50, 50),
        NextBadge = new(1192, 66, BadgeSize, BadgeSize),
        Corner = new(48, 166, 250, 64),
        ColumnWidth = 227,
        ColumnsWidth = 1034,
        DotsY = 744,
    }.Make("Vip_Detail");

    public static Node Portrait() => new VipClub
    {
        IsPortrait = true,
        Board = new(4, 220, 760, 940),
        Title = new(164, 176, 440, 100),
        Close = new(690, 196, 76, 76),
        Badge = new(40, 280, BadgeSize, BadgeSize),
        NextBadge = new(634, 280, BadgeSize, BadgeSize),
        Progress = new(44, 388, 610, 50),
        Help = new(668, 384, 58, 58),
        Corner = new(36, 462, 216, 124),
        ColumnWidth = 160,
        ColumnsWidth = 480,
        DotsY = 1114,
    }.Make("Vip_DetailV");

    /// <summary>
    /// Status and HighestStatus use the same place beside the badge, so only one may show at a
    /// time; the second starts hidden. The help bubble is a child of its button and so is placed
    /// relative to it.
    /// </summary>
    Node Make(string name) => View(name,
            Put(Image("Panel", "panel").Blocking(), Board),
            Put(Ribbon("Ribbon", Paint.Purple, Title.Width, Title.Height), Title).With(
                Text("Title", "VIP CLUB", Styles.Gold(42)).At(0, 7)),
            Status(),
            HighestStatus().Hidden(),
            Table(),
            Put(IconButton("HelpBtn", "round-help"), Help).With(HelpBubble().Hidden()),
            Put(CloseButton(), Close))
        .Opening();

    Node Status()
    {
        // In landscape the text starts at 50 + 94 + 10 = 154 and ends at 334, just before the
        // progress bar at 340.
        const float textWidth = 180;
        const float nextWidth = 110;
        // The bar's fill is smaller than its frame by this much on each side: 660 x 46 leaves 638
        // x 24.
        const float barEdge = 11;
        return View("VipStatus",
            Put(Area("VipIconLeft", VipLevels.Badges("Logo", "vip-", BadgeSize)), Badge),
            Put(Area("VipIconRight", VipLevels.Badges("Logo", "vip-", BadgeSize)), NextBadge),
            Put(Area("VipName", VipLevels.Names(26, textWidth, Align.Start)), BesideBadge(line: 0, textWidth)),
            Put(Note("Yours", "Your level", Align.Start), BesideBadge(line: 1, textWidth)),
            Put(Note("Next", "Next level", Align.End), BesideBadge(line: 1, nextWidth) with { X = NextBadge.X - nextWidth - 6 }),
            Put(Area("Progress",
                Image("Frame", "bar-frame", Progress.Width, Progress.Height),
                Filled("ProgressBar", "bar-cyan", Progress.Width - 2 * barEdge, Progress.Height - 2 * barEdge),
                Area("ProgressFx", Area("Image", Image("Fx", "spark", Progress.Height))),
                Text("ProgressText", "", Styles.White(22), Progress.Width)), Progress));
    }

    Node HighestStatus()
    {
        // Wider than in Status, since this view has no progress bar to run into.
        const float textWidth = 420;
        return View("VipMaxStatus",
            Put(Image("Badge", $"vip-{VipLevels.Count}"), Badge),
            Put(VipLevels.Name("Name", VipLevels.Count, 28, textWidth, Align.Start), BesideBadge(line: 0, textWidth)),
            Put(Note("Highest", "You have reached the highest level", Align.Start), BesideBadge(line: 1, textWidth)));
    }

    Box BesideBadge(int line, float width)
    {
        const float height = 34;
        return new Box(Badge.Right + 10, Badge.MiddleY + (line - 1) * height, width, height);
    }

    static Node Note(string name, string text, Align align) => Text(name, text, Styles.Lilac(Styles.SmallestInPortrait), align: align);

    Node HelpBubble()
    {
        const float width = 400;
        const float height = 130;
        const float tipY = -42;
        const float top = tipY - 12;
        const string text = "Every new level and every coin pack brings VIP points. A higher VIP level multiplies your rewards.";
        // Moves the bubble left only as far as the board's right edge demands, while the tip stays
        // under the button. Landscape: 1366 - 1041 - 200 = 125, so x stays 0. Portrait: 764 - 697
        // - 200 = -133, so the bubble moves by 133.
        float x = Math.Min(0, Board.Right - Help.MiddleX - width / 2);
        return Area("QiPaoLoImg",
            Image("Bubble", "bubble-light", width, height).At(x, top - height / 2),
            Image("Tip", "bubble-tip-light-up", width: 64).At(0, tipY),
            Text("Text", text, Styles.Ink(22), wraps: true).Sized(width - 40, height - 20).At(x, top - height / 2));
    }

    /// <summary>
    /// Heads, benefit names and frame lie outside the scroll view, so they have to be moved along
    /// with the cells. Their contents start at the upper left corner, as the cells' content does,
    /// so that the same offset fits them all.
    /// </summary>
    Node Table() => View("VipTable",
        View("VipBenefitsObj",
            Put(Cell("Corner", "cell-head"), Corner).With(Text("Text", "BENEFITS", Styles.Gold(28), Corner.Width)),
            Window("HeadMask", LevelsWindow, Levels()),
            Window("LeftHeadMask", BenefitsWindow, Benefits()),
            Put(Cells(), CellsWindow),
            Window("HighLightMask", FrameWindow, TopLeft(Area("HighLight",
                TopLeft(Image("ActiveLevelHighLight", "win-frame", ColumnWidth + 2 * FrameEdge, FrameWindow.Height)))))),
        Put(Area("BottomBar", Dot(1).At(-DotStep, 0), Dot(2), Dot(3).At(DotStep, 0)), Box.Around(Board.MiddleX, DotsY, 0, 0)));

    /// <summary>
    /// The order counts: plain heads first, then the highlight, then the signs, so that the
    /// highlight covers a head but not its badge and name. The strip is 9 * 227 = 2043 wide in
    /// landscape, and the window shows a part of it.
    /// </summary>
    Node Levels() => TopLeft(Area("VipHeadBar",
    [
        .. VipLevels.All.Select(level => InColumn(Cell($"Level{level}", "cell-head"), level)),
        InColumn(Cell("ActiveLevelHeadBg", "cell-on-a"), level: 1),
        .. VipLevels.All.Select(level => InColumn(Sign(level), level)),
    ]).Sized(ColumnWidth * VipLevels.Count, Corner.Height));

    /// <summary>The level's badge: beside its name, or above it where the columns are narrow.</summary>
    Node Sign(int level)
    {
        const float badgeSize = 64;
        const float margin = 6;
        var badge = Image("Badge", $"vip-{level}", badgeSize);
        // Landscape leaves 227 - 64 - 18 = 145 for the name, with the badge 6 from the column's
        // left edge.
        var name = VipLevels.Name("Name", level, 23, ColumnWidth - badgeSize - 3 * margin);
        if (!IsPortrait)
            return Area($"Sign{level}", badge.At((badgeSize - ColumnWidth) / 2 + margin, 0), name.At(badgeSize / 2, 0));
        // Below the badge the name gets nearly the whole column instead, 148 x 60 in portrait, and
        // may wrap. Get needs the node from VipLevels.Name to carry a Label.
        name.Sized(ColumnWidth - 2 * margin, Corner.Height - badgeSize).Get<Label>()!.Wraps = true;
        return Area($"Sign{level}", badge.At(0, (Corner.Height - badgeSize) / 2 - margin), name.At(0, -badgeSize / 2));
    }

    /// <summary>
    /// Levels count from 1, so level 3 starts at 2 * 227 = 454 in landscape. TopLeft has to come
    /// before At, because it sets the position back to zero.
    /// </summary>
    Node InColumn(Node node, int level) => TopLeft(node).Sized(ColumnWidth, Corner.Height).At((level - 1) * ColumnWidth, 0);

    Node Benefits() => TopLeft(Area("LeftHead", Area("Template",
            Cell("Bg1", "cell-head").Sized(Corner.Width, RowHeight),
            Cell("Bg2", "cell-head").Sized(Corner.Width, RowHeight),
            Text("Text", "", Styles.Lilac(23), Corner.Width - 36, align: Align.Start))
        .Sized(Corner.Width, RowHeight)).Sized(Corner.Width, TableHeight));

    /// <summary>
    /// One template cell holds both looks of the active and the inactive background and both marks,
    /// on top of each other, for the game to choose from.
    /// </summary>
    Node Cells()
    {
        const float markSize = 40;
        // The game takes the width of the columns from it.
        var template = Area("Template",
            Cell("ItemInactiveBg1", "cell-b"),
            Cell("ItemInactiveBg2", "cell-a"),
            Cell("ItemActiveBg1", "cell-on-b"),
            Cell("ItemActiveBg2", "cell-on-a"),
            Text("Text", "", Styles.White(27), ColumnWidth),
            Image("CheckIcon", "check", markSize),
            Image("UnCheckIcon", "cross", markSize)).Sized(ColumnWidth, RowHeight);
        return Shade("InfoScrollView", "#00000000").Blocking().With(new ScrollView()).Pinned(.5f, .5f).With(
            Area("Viewport", TopLeft(Area("Content", template))).Stretched().With(new ClipArea()));
    }

    /// <summary>
    /// The size is that of a table cell; heads and benefit rows replace it afterwards.
    /// </summary>
    Node Cell(string name, string look) => Image(name, Atlas + look, ColumnWidth, RowHeight);

    Node Window(string name, Box box, Node content) => Put(Area(name, content), box).With(new ClipArea());

    Node Put(Node node, Box box) => node.Place(box, IsPortrait);

    static Node Dot(int page) => IconButton($"Indicator{page}", "dot-off", width: 26).With(Image("Status", "dot-on", width: 26));

    /// <summary>Its position counts from its parent's upper left corner to its own.</summary>
    static Node TopLeft(Node node)
    {
        var layout = node.AddLayout();
        // Anchors and pivot share the parent's upper left corner (y = 1 is the top), so a position
        // of zero lays corner on corner whatever the two sizes are. Positive x then goes right and
        // negative y down.
        layout.AnchorMin = layout.AnchorMax = layout.Pivot = new Vector2(0, 1);
        layout.Anchored = Vector2.Zero;
        return node;
    }
}
