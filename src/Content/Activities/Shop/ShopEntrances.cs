/*
 * Builds the nodes through which a player reaches the shop. TitleButtons fills the title bar with
 * one wide buy button and a narrower pair in the same area, while Pages lists carousel posters
 * that all come from Page. Animations find their targets by node name, so a renamed child must be
 * renamed in its animation too.
 */
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Shop;

/// <summary>What leads to the shop and its offers: the title bar's buttons and the pages of the lobby's carousel.</summary>
static class ShopEntrances
{
    public static Node TitleButtons(float width, float height)
    {
        // The pair shares the bar: at width 400 each button is 200 wide, with centres at -100 and
        // 100.
        float half = width / 2;
        return Area("BuyObj",
                TitleButton("BuyBtn", "BUY COINS", Paint.Gold, width, height).Shining(),
                TitleButton("BuySmallBtn", "BUY", Paint.Gold, half, height).At(-half / 2, 0),
                TitleButton("DealBtn", "DEAL", Paint.Pink, half, height).Shining(2.5f).At(half / 2, 0),
                Image("FreeCoinsTipObj", "icon-gift", 34).At(8 - half, -height * .3f).Plays(Loop("Wave", Swing(degrees: 12))))
            .Sized(width, height)
            .Plays(
                Once("MainMenuTopBuyCoin", Grow("BuyBtn", from: .8f)),
                Once("MainMenuTopBuySmallBtn", Grow("BuySmallBtn", from: .8f), Grow("DealBtn", from: .8f)));
    }

    /// <summary>
    /// Reading this property builds new nodes each time.
    /// </summary>
    public static IEnumerable<Node> Pages =>
    [
        Page("Ads_ShopFirst", "COIN SHOP", "ShopPagesAtlas/heap", "More coins with your first pack", "VISIT"),
        Page("Ads_FirstOffer", "WELCOME", "ShopPagesAtlas/sack", "A sack of coins, one time only", "SEE OFFER"),
        Page("Ads_SpecialOffer", "SPECIAL OFFER", "ShopPagesAtlas/treasure", "Only for a short while!", "SEE OFFER"),
    ];

    /// <summary>These buttons are narrow, so their captions go closer to the ends than usual.</summary>
    static Node TitleButton(string name, string caption, Paint paint, float width, float height)
    {
        var button = Button(name, caption, paint, width, height);
        // Relies on Button giving its caption the name "Text"; without such a child the lookup
        // yields null and this throws.
        button.Find<Label>("Text")!.Style = Styles.White(Styles.SmallestInPortrait + 1);
        button.Find("Text")!.Layout!.Width = width - 24;
        return button;
    }

    /// <summary>
    /// Bob and Pulse take the same 2.4 seconds, so picture and button stay in step.
    /// </summary>
    public static Node Page(string name, string title, string picture, string text, string action) =>
        IconButton(name, "LobbyAtlas/poster").With(
            Text("Title", title, Styles.Gold(34), 196).At(0, 176),
            Image("Picture", picture).At(0, 44),
            CoinBurst.Sparks("Sparks", count: 0, rate: 2).Scaled(.5f).At(0, 70),
            Paragraph("Text", text, Styles.White(24), 198, 64).At(0, -114),
            Image("Action", "btn-green", 180, 58).BordersScaled(.63f).At(0, -180).With(Text("Text", action, Styles.White(24), 140)))
        .Plays(Loop("Idle", Bob("Picture", height: 6, time: 2.4f), Pulse("Action", time: 2.4f)));
}
