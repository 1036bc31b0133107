/*
 * Builds the Hot Day dialog twice, once for each orientation, out of the same helpers: Frame,
 * Tabs, Bonus and the page container from HotDayPages. The two views therefore carry the same part
 * names and differ in sizes and places only. Texts are mostly left empty, and tab, icons, glow and
 * tips start hidden, to be filled and shown while the game runs. A change in a helper reaches both
 * orientations, so check the numbers against both.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.HotDay;

/// <summary>The Hot Day dialog. The tabs stand beside the page in landscape, and below it in portrait.</summary>
static class HotDayBoard
{
    /// <summary>The game gives each tab 110 and shows 8 of its neighbour's: only the gap between them may lie there.</summary>
    const float TabHeight = 92;

    /// <summary>
    /// Both orientations use this height. In landscape the list is centred at 12 and ends at -235,
    /// just above the arrows, whose upper edge is at -256; a taller list would run into them.
    /// </summary>
    const float ColumnHeight = 494;
    /// <summary>
    /// Shared by the arrows and the bonus row, which form one line at the foot. Portrait has no
    /// such line: its arrows stand beside the tabs.
    /// </summary>
    const float LandscapeFootY = -286;

    // "TopRect" and "BottomRect" tell the game that a tab is out of sight, however far it was scrolled.
    const float MarkHeight = 2000;

    /// <summary>
    /// The widths leave little room: the tabs span -597 to -335 and the page -321 to 597, inside a
    /// panel that reaches 630 to either side.
    /// </summary>
    public static Node Landscape() => View("HotDayDialog", Area("UI",
    [
        .. Frame(1260, 660, middleY: -36),
        Tabs(width: 262, textSize: 25).At(-466, 12),
        IconButton("ArrowUpBtn", "round-up", 60).At(-506, LandscapeFootY),
        IconButton("ArrowDownBtn", "round-down", 60).At(-426, LandscapeFootY),
        HotDayPages.Container().At(138, 8),
        .. Bonus(left: -284, right: 500, y: LandscapeFootY),
    ])).Opening();

    /// <summary>
    /// The page is built for landscape and scaled to fit: 918 * .74 is about 679, inside a panel of
    /// 736. It then ends near 146, and the tabs begin at 131.
    /// </summary>
    public static Node Portrait() => View("HotDayDialogV", Area("UI",
    [
        .. Frame(736, 1130, middleY: -20),
        HotDayPages.Container().Scaled(.74f).At(0, 306),
        Tabs(width: 570, textSize: 34).At(-48, -116),
        IconButton("ArrowUpBtn", "round-up", 72).At(290, -66),
        IconButton("ArrowDownBtn", "round-down", 72).At(290, -166),
        .. Bonus(left: -296, right: 240, y: -480),
    ])).Opening();

    /// <summary>
    /// Gives the parts as an array, so that each view can spread them in front of its own.
    /// </summary>
    static Node[] Frame(float width, float height, float middleY)
    {
        // The ribbon, title and close button hang from the panel's upper edge, so they follow a
        // change of height. In landscape it is -36 + 330 = 294.
        float top = middleY + height / 2;
        return
        [
            Panel("Panel", width, height).At(0, middleY),
            Image("Ribbon", "HotDayAtlas/ribbon", 540, 122).At(0, top - 5),
            Text("Title", "HOT DAY", Styles.Gold(50), 340).At(0, top + 5),
            CloseButton("CloseBtn").At(width / 2 - 24, top - 11),
        ];
    }

    /// <summary>
    /// Builds the scrolling list together with one hidden tab, which is a sibling of the list and
    /// not a part of its content.
    /// </summary>
    static Node Tabs(float width, float textSize)
    {
        // The 12 spare units leave a margin of 6 on each side of a tab.
        float tabWidth = width - 12;
        // Keeps the icon's centre 50 from the tab's left edge at any width: -75 for a tab of 250,
        // -229 for one of 558.
        float iconX = 50 - tabWidth / 2;
        // The eight icons lie on the same spot and start hidden, so just one of them should be
        // shown for a tab. Their names are the keys to choose by.
        var tab = Area("TabTemplate",
            Image("TabBg", "tab-off", tabWidth, TabHeight).Blocking().With(new Button { Shrinks = false }),
            Caption("TabTxt", Styles.Lilac(textSize)),
            Area("Icons",
                Icon("VIP", "vip-5"),
                Icon("SLOTS", "icon-slot"),
                Icon("MAIN_SHOP", "icon-buy"),
                Icon("PIGGY_BANK", "HotDayAtlas/pig"),
                Icon("BIND_EMAIL", "icon-mail"),
                Icon("BIND_FACEBOOK", "icon-friends"),
                Icon("QUEST", "icon-quest"),
                Icon("DEAL_FIRST", "HotDayAtlas/sack")).At(iconX, 0),
            Image("DianDian", "badge", 30).At(tabWidth / 2 - 12, TabHeight / 2 - 15));
        // TopRect's lower edge meets the list's upper edge: its centre is at (494 + 2000) / 2 =
        // 1247, and 1247 - 1000 = 247. BottomRect mirrors this below.
        return Area("TabObj",
            Scroll("Scroll View", width, ColumnHeight).With(
                Area("TopRect").Sized(width, MarkHeight).At(0, (ColumnHeight + MarkHeight) / 2),
                Area("BottomRect").Sized(width, MarkHeight).At(0, -(ColumnHeight + MarkHeight) / 2),
                Image("SelectObj", "tab-on", tabWidth, TabHeight).With(Caption("Select_Txt", Styles.White(textSize))).Hidden()),
            Edge("BlackTop", side: 1),
            Edge("BlackBottom", side: -1),
            tab.Pinned(.5f, 1).Sized(tabWidth, TabHeight).Hidden());

        // The side is 1 or -1 and puts the dark strip on the list's upper or lower edge, at 247 or
        // -247.
        Node Edge(string name, int side) =>
            Shade(name, "#b0000000").Pinned(.5f, .5f).Sized(width, 6).At(0, side * ColumnHeight / 2).Hidden();

        // Starts to the right of the icon: in a tab of 250 the text spans -30 to 110, while the
        // icon ends at -39.
        Node Caption(string name, TextStyle style) => Paragraph(name, "", style, tabWidth - 110, 76).At(40, 0);

        static Node Icon(string name, string sprite) => Image(name, sprite, 72).Hidden();
    }

    /// <summary>The row at the foot: the info button at the left, the gift at the right, and the bar between them.</summary>
    static Node[] Bonus(float left, float right, float y)
    {
        // The bar fills what the info button and the gift leave. With -284 and 500 it runs from
        // -242 to 408, so it is 650 wide and centred at 83.
        float barLeft = left + 42, barRight = right - 92;
        return
        [
            IconButton("InfoBtn", "round-info", 60).At(left, y),
            Bar("Progress", Paint.Gold, barRight - barLeft, height: 52).At((barLeft + barRight) / 2, y).With(
                Text("Text", "", Styles.White(24), 300)),
            Gift().At(right, y + 34),
            Text("ChipTxt", "", Styles.Gold(28), 170).At(right, y - 28),
            Area("TimeObj",
                Image("Clock", "icon-clock", 34).At(-62, 0),
                Text("Time_Txt", "", Styles.White(24), 110).At(16, 0)).At(right, y - 28).Hidden(),
            Tip("InfoTipObj", "New pages come every day. Read them all, and the gift is yours!", new Vector2(left, y + 24), towards: 1),
            Tip("RewardTipObj", "Read all pages to open the gift.", new Vector2(right, y + 72), towards: -1),
        ];
    }

    /// <summary>
    /// The outer area and the button in it have the same name; the clips' "RewardIcon" means the
    /// button, whose picture they change.
    /// </summary>
    static Node Gift()
    {
        // Normal and Idle both set this picture again, so either can follow Claimed, which leaves
        // the gift open.
        const string closed = "HotDayAtlas/gift";
        return Area("RewardIcon", Image("Glow", "glow", 240).Hidden(), IconButton("RewardIcon", closed, 100)).Plays(
            Once("Normal", Hide("Glow"), Frames("RewardIcon", .1f, closed)),
            Loop("Idle", Show("Glow"), Frames("RewardIcon", .1f, closed), Pulse("Glow", 1.2f, .8f), Swing("RewardIcon", 10, .8f)),
            Once("Claimed", Hide("Glow"), Frames("RewardIcon", .1f, "HotDayAtlas/gift-open")));
    }

    /// <summary>
    /// The sign of "towards" makes the aside 130 or -130, so the tips at the two ends of the row
    /// lean opposite ways, towards the middle.
    /// </summary>
    static Node Tip(string name, string text, Vector2 place, int towards) =>
        Bubble(name, text, 380, 110, aside: 130 * towards).At(place.X, place.Y).Plays(Once("Appear", Grow(time: .2f))).Hidden();
}
