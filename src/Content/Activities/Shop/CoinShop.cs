/*
 * Lays out the coin shop twice, once for landscape and once for portrait, along with a guide for
 * each that points at the free coins. Both layouts pass their parts to Shop, which adds the
 * backdrop, rays and opening motion, and both take their rows from PackRows. They use the same
 * node names for the same parts, so a name changed in one layout must be changed in the other.
 * Texts that start empty are left to be filled in later.
 */
using Parlune.Content.Progress;
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Shop;

/// <summary>The coin shop. The game stacks the rows downwards from "Container".</summary>
static class CoinShop
{
    /// <summary>
    /// The side column spans -668 to -368 and the list panel -350 to 666, which leaves a gap of 18.
    /// </summary>
    const float SideX = -518;
    const float SideWidth = 300;
    const float ListX = 158;
    /// <summary>
    /// The two side panels, 372 and 274 high, run from 292 to -80 and from -94 to -368. With the
    /// gap of 14 they match the list panel's 660 from top to bottom, so a new height for one means
    /// moving both.
    /// </summary>
    const float VipY = 106;
    const float BonusY = -231;
    const float PortraitBonusY = -606;

    /// <summary>Turns the hand, which points up, until it points to the left.</summary>
    const float HandTurn = 63;

    /// <summary>
    /// FirstPurchase and Tagline share one place, as do the two VIP notes, and the free coins share
    /// theirs with "StoreBonusTip"; they are alternatives, to be shown one at a time. The lambda
    /// given to Badges receives the level's name, not the badge, and sets it 116 below. "VipObj"
    /// comes after the list because its tip reaches out over the rows: the bubble's middle lies 300
    /// to the right of the column's.
    /// </summary>
    public static Node Landscape() => Shop("ShopView_h",
        Panel("Panel", 1016, 660).At(ListX, -38),
        Title().At(ListX, 300),
        FirstPurchase(620).At(ListX, 204),
        Tagline().At(ListX, 204),
        Area("Container", PackRows.All(portrait: false)).At(ListX, 128),
        Coupon().At(ListX, -352),
        CloseButton().At(645, 277),
        SidePanel("VipPanel", 372).At(SideX, VipY),
        Area("VipObj",
            Badges(190, badge => badge.At(0, -116)).At(0, 74),
            VipNote("BronzeText", "Purchases earn VIP points", 236).At(0, -84),
            VipNote("VipPackagesImg", "More coins in every pack", 236).At(0, -84),
            Button("VipBtn", "BENEFITS", Paint.Purple, 190, 60).At(0, -134),
            VipTip("left", 190, 0).At(110, -134)).At(SideX, VipY),
        SidePanel("BonusPanel", 274).At(SideX, BonusY),
        Text("BonusTitle", "FREE COINS", Styles.Gold(30), 240).At(SideX, -132),
        Area("ShopFreeCoinsObj",
            FreeCoins(104).At(0, 32),
            Text("BuyTxt", "", Styles.White(26), 250).At(0, -30),
            Button("Btn", "COLLECT", Paint.Green, 210, 64).Shining(2).At(0, -82)).At(SideX, BonusY),
        Area("StoreBonusTip",
            Image("Clock", "icon-clock", 104).At(0, 16),
            Text("Text", "", Styles.Lilac(26), 250).At(0, -72)).At(SideX, BonusY));

    /// <summary>
    /// The bonus title, "BuyTxt" and the waiting text differ in width and middle but all begin at x
    /// -200: -70 - 130 for the first two and 0 - 200 for the last. Keep that sum when changing a
    /// width. The VIP bubble hangs below its button here: VipTip gets (0, -130), and the signs of
    /// these put the tip at (0, -23).
    /// </summary>
    public static Node Portrait() => Shop("ShopView_v",
        Panel("Panel", 748, 1176).At(0, -94),
        Title().At(0, 470),
        FirstPurchase(620).At(0, 376),
        Tagline().At(0, 376),
        Area("Container", PackRows.All(portrait: true)).At(0, 244),
        Coupon().At(216, 560),
        CloseButton().At(328, 634),
        Area("VipObj",
            Badges(140, name => name.At(200, 36)).At(-292, 0),
            VipNote("BronzeText", "Purchases earn VIP points", 280).At(-80, 0),
            VipNote("VipPackagesImg", "More coins in every pack", 280).At(-80, 0),
            Button("VipBtn", "BENEFITS", Paint.Purple, 190, 60).At(176, 28),
            VipTip("up", 0, -130).At(176, 0)).At(0, 608),
        Text("BonusTitle", "FREE COINS", Styles.Gold(30), 260, align: Align.Start).At(-70, -588),
        Area("ShopFreeCoinsObj",
            FreeCoins(96).At(-270, 0),
            Text("BuyTxt", "", Styles.White(28), 260, align: Align.Start).At(-70, -22),
            Button("Btn", "COLLECT", Paint.Green, 220, 78).Shining(2).At(216, 0)).At(0, PortraitBonusY),
        Area("StoreBonusTip",
            Image("Clock", "icon-clock", 84).At(-270, 0),
            Text("Text", "", Styles.Lilac(28), 400, align: Align.Start).At(0, -22)).At(0, PortraitBonusY));

    /// <summary>Points at the free coins, and blocks nothing.</summary>
    public static Node LandscapeGuide() => View("ShopFreeBonusGuide_h",
        Bubble("Hint", "A gift for you! Collect your free coins.", 280, 90).At(SideX, -120).Plays(Once("Appear", Grow(at: .3f))),
        GuideHand().Turned(HandTurn).At(SideX + 118, -310));

    /// <summary>A bubble would hide the last pack's price here.</summary>
    public static Node PortraitGuide() => View("ShopFreeBonusGuide_v",
        Text("Hint", "A gift for you!", Styles.Gold(26), 220).At(216, -552).Plays(Loop("Idle", Pulse(to: 1.1f, time: .8f))),
        GuideHand().Scaled(-1, 1).Turned(-HandTurn).At(94, -603));

    /// <summary>It stands beside the button, which the game lifts above it.</summary>
    static Node GuideHand() => Area("Hand", PointingHand("Picture", size: 76, bob: 10));

    /// <summary>The backdrop is wider than the screen, as it grows with the dialog.</summary>
    static Node Shop(string name, params Node[] children) => View(name,
    [
        Shade("Backdrop", "#2a0d5c").Stretched(-300),
        TurningRays(1500, time: 40).Tinted("#70ffffff"),
        .. children,
    ]).Opening();

    /// <summary>
    /// Both panels get their width from SideWidth, so just the height is passed in.
    /// </summary>
    static Node SidePanel(string name, float height) => Panel(name, SideWidth, height).BordersScaled(.62f);

    /// <summary>
    /// The text is a child of the ribbon, so placing the ribbon moves both.
    /// </summary>
    static Node Title() => Ribbon("Ribbon", Paint.Red, 580).With(Text("Title", "COIN SHOP", Styles.Gold(52), 380).At(0, RibbonTextY));

    /// <summary>
    /// The fixed words face the changing number: "Before" ends at -38 and "After" begins at 102,
    /// whatever their length. "AdsTxt" is 124 wide round x 32, from -30 to 94. At the pulse's peak
    /// of 1.12 it spans about -37 to 101, so it just fits between them.
    /// </summary>
    static Node FirstPurchase(float width) => Area("TitleObj",
            Field("AdsImg", width, 54).With(
                Text("Before", "FIRST PURCHASE:", Styles.White(26), 230, align: Align.End).At(-153, 0),
                Text("After", "MORE COINS", Styles.White(26), 190, align: Align.Start).At(197, 0)),
            Text("AdsTxt", "", Styles.Gold(42), 124).At(32, 0))
        .Plays(Loop("Idle", Pulse("AdsTxt", to: 1.12f, time: 1.2f)));

    static Node Tagline() => Text("TitleObj1", "The bigger the pack, the bigger the bonus", Styles.Lilac(26), 620);

    /// <summary>
    /// The icon is taller than the field and hangs over its left edge, from -177 to -115. The
    /// caption ends at -1 and the time begins at 9, so a longer caption needs the time moved.
    /// </summary>
    static Node Coupon() => Field("CouponTimeObj", 310, 50).With(
        Image("Icon", "icon-ticket", 62).At(-146, 0),
        Text("Caption", "COUPON", Styles.Gold(24), 110).At(-56, 0),
        Text("LeftTime_Txt", "", Styles.White(26), 130).At(74, 0));

    /// <summary>
    /// The pulse runs on the inner image, while callers place the outer node, so position and
    /// motion don't meet on one node.
    /// </summary>
    static Node FreeCoins(float size) =>
        Area("FreeCoin", Image("FreeCoinsTipObj", "ShopAtlas/pack-2", size).Plays(Loop("Idle", Pulse(to: 1.08f, time: 1.4f))));

    /// <summary>A hidden badge for each VIP level, with the level's name where the layout puts it.</summary>
    static Node Badges(float size, Func<Node, Node> placeName) => Area("Logo", VipLevels.Badges("Logo", "ProgressAtlas/badge-", size)
        .Select((badge, i) => badge.With(placeName(VipLevels.Name("Name", i + 1, 32, 250)))));

    /// <summary>
    /// Both notes are built visible and in the same style, and differ just in name and words.
    /// </summary>
    static Node VipNote(string name, string text, float width) => Text(name, text, Styles.Lilac(Styles.SmallestInPortrait), width);

    /// <summary>Grows out of its tip, which lies at (0, 0); the bubble's middle is at x and y.</summary>
    static Node VipTip(string tip, float x, float y) => Area("VipTip",
        Image("Bubble", "bubble-light", 310, 190).At(x, y).Blocking(),
        Image("Tip", $"bubble-tip-light-{tip}", 64).At(Math.Sign(x) * 23, Math.Sign(y) * 23),
        Text("VipNameTxt", "", Styles.Ink(30), 270).At(x, y + 56),
        Text("VipBenefitsTxt", "", Styles.Gold(56), 270).At(x, y + 2),
        Text("OtherLevelText", "coins in every pack", Styles.Ink(24), 270).At(x, y - 52),
        Paragraph("BronzeLevelText", "From Silver on, every pack holds more coins.", Styles.Ink(24), 260, 100).At(x, y - 20));
}
