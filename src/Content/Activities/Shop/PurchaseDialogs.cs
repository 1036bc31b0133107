/*
 * Builds the dialog that hands over a purchase and the one that says none was made. Collect sets
 * its parts round the panel and brings them in one after another, while Failure is a plain dialog
 * with a message, a help button and an OK button.
 */
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Shop;

/// <summary>The two ends of a purchase.</summary>
static class PurchaseDialogs
{
    /// <summary>
    /// "Chest" bobs inside "Treasure", which grows, so the two motions work on different nodes. The
    /// VIP points are hidden at two levels, "StoreExtraResult" and "_node2001", and both must be
    /// shown for them to appear. The delays lead from the panel at 0 through the title at .14 to
    /// the coins at .3 and the button at .5; the paths must match the node names.
    /// </summary>
    public static Node Collect(string name) => View(name,
            TurningRays(1000).At(0, 60).Tinted("#c0ffffff"),
            Panel("Panel", 680, 400).At(0, -80),
            Area("Treasure", Image("Chest", "ShopAtlas/treasure", 320).Plays(Loop("Bob", Bob(height: 8, time: 2)))).At(0, 200),
            Ribbon("Ribbon", Paint.Red, 560, 116).At(0, 44),
            Text("Title", "THANK YOU!", Styles.Gold(48), 380).At(0, 53),
            Area("CCNode_2",
                Area("coins", Text("_lbMainResultText", "", Styles.Gold(76), 580)).At(0, -72),
                Area("ItemContainer", Area("StoreExtraResult", Area("_auxItems", VipPoints().Hidden())).Hidden()).At(0, -166),
                Area("collect", Area("CCMenu_2", Button("_collectMenuItem", "COLLECT", Paint.Green, 320, 100).Shining(2))).At(0, -276)),
            CloseButton().At(326, 109).Hidden(),
            CoinBurst.Coins("Coins", count: 26).At(0, 230),
            CoinBurst.Sparks("Sparks", rate: 7).At(0, 220))
        .Opening()
        .AlsoPlays(Once("Open",
            FadeIn(time: .12f),
            Grow("Panel", from: .8f),
            Grow("Treasure", at: .08f, time: .45f),
            Grow("Ribbon", at: .06f),
            Grow("Title", at: .14f),
            Grow("CCNode_2/coins", at: .3f),
            Grow("CCNode_2/ItemContainer", at: .4f),
            Grow("CCNode_2/collect", at: .5f)));

    /// <summary>
    /// The number's box ends at 10 and the caption's begins at 12, so a wider number needs the
    /// caption moved.
    /// </summary>
    static Node VipPoints() => Field("_node2001", 380, 64).With(
        Image("Icon", "vip-3", 60).At(-146, 0),
        Text("vipnumber", "", Styles.Pink(32), 120).At(-50, 0),
        Text("Caption", "VIP POINTS", Styles.Lilac(26), 160).At(92, 0));

    /// <summary>
    /// The message starts empty and has room for 440 by 170. The cross is a child of the cart, so
    /// it stays at the cart's lower right when that moves.
    /// </summary>
    public static Node Failure() => Dialog("IAPFailureView", "NO PURCHASE", 700, 450, children:
    [
        Image("Cart", "round-cart", 120).At(-230, 24).With(Image("Cross", "cross", 64).At(44, -40)),
        Paragraph("Content", "", Styles.White(34), 440, 170).At(74, 24),
        IconButton("HelpBtn", "round-contact", 76).At(250, -140),
        Button("Confirm", "OK", Paint.Green, 290).At(0, -140),
    ]);
}
