/*
 * Builds the inbox dialog and the dialog for a gift that comes with a reward key. The inbox holds
 * a scroll list with one row for each of four coupon kinds, named coupon_1 to coupon_4, along with
 * an empty state and a searching state that start hidden. Row gives every kind its ground, icon
 * and "New" label, while Line, RowButton and Countdown keep the contents in common columns. Empty
 * texts are places for values that come at run time.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Inbox;

/// <summary>In portrait the game makes these smaller, so their letters are large.</summary>
static class InboxDialogs
{
    const float Width = 1100;
    const float Height = 650;
    const float ListWidth = 1010;
    const float ListHeight = 480;
    /// <summary>
    /// The row is 40 narrower than the list, which leaves room beside the scrollbar.
    /// </summary>
    const float RowWidth = 970;
    const float RowHeight = 126;
    /// <summary>
    /// The left edge of the text, not its centre. The icon before it ends at -384.
    /// </summary>
    const float TextLeft = -330;
    const float TextWidth = 560;
    /// <summary>
    /// A button of 200 spans 262 to 462 here, and the row ends at 485.
    /// </summary>
    const float ButtonX = 362;
    const float UpperLineY = 22;
    const float LowerLineY = -22;

    // The reward key's dialog.
    const float GiftX = -230;
    /// <summary>
    /// The burst and both VIP texts are centred here, so they move as one.
    /// </summary>
    const float VipX = -110;
    const float SumX = 170;
    /// <summary>
    /// The old sum, the word before it and the strike share this height; moving one alone would
    /// take the strike off the number.
    /// </summary>
    const float StruckY = 72;

    public static Node Inbox()
    {
        // Coins that fly from here lift the lobby's coin bar, which must not cover the title.
        const float lowerBy = 18;
        var dialog = Dialog("InboxMain", "INBOX", Width, Height, children:
        [
            Area("NormalObj", Text("Txt", "", Styles.Lilac(34), 600)).At(0, 222),
            Area("Empty",
                TurningRays(440).At(0, 60),
                Image("Tray", "InboxAtlas/tray").At(0, 50).Plays(Loop("Idle", Bob(height: 8, time: 2.4f))),
                Text("Text", "Nothing here. More gifts are on their way!", Styles.White(36), 860).At(0, -160)).At(0, -30).Hidden(),
            Text("SearchingObj", "Looking for mail…", Styles.White(36), 860).At(0, -30).Hidden(),
            Scroll("ScrollView", ListWidth, ListHeight, Gift(), Message(), Discount(), Sale()).At(-8, -48).With(
                Image("Scrollbar Vertical", "scroll", 28, ListHeight).At(ListWidth / 2 + 2, 0).With(
                    Image("Handle", "scroll-thumb").Stretched())),
        ]);
        // Shifts each direct child, title and frame included, rather than the dialog itself. Every
        // child needs a layout here, or this throws.
        foreach (var piece in dialog.Children)
            piece.Layout!.Anchored -= new Vector2(0, lowerBy);
        // Added after the loop, so the mask is not lowered with the rest. It is transparent but
        // still blocks taps while it is shown.
        return dialog.With(Shade("Mask", "#00000000").Blocking().Hidden());
    }

    static Node Gift() => Row("coupon_1", "InboxAtlas/coupon-gold", "InboxAtlas/coins",
        Line("MessageTxt", "", Styles.White(34), UpperLineY),
        Line("CoinsTxt", "", Styles.Gold(40), LowerLineY),
        RowButton("CollectBtn", "COLLECT", Paint.Green).Shining());

    /// <summary>
    /// With a small round button instead of a wide one, the text may be 660 wide: it spans -330 to
    /// 330, and the button begins at 376. The 330 added is half that width.
    /// </summary>
    static Node Message() => Row("coupon_2", "row-read", "icon-mail",
        Paragraph("MessageTxt", "", Styles.White(34), 660, 92, Align.Start).At(TextLeft + 330, 0),
        IconButton("CloseBtn", "round-check", 72).At(ButtonX + 50, 0));

    /// <summary>
    /// The note is cut to 370 to make way for the countdown: it ends at 40, and the clock begins at
    /// 58.
    /// </summary>
    static Node Discount() => Row("coupon_3", "InboxAtlas/coupon-pink", "InboxAtlas/ticket",
    [
        Line("NumTxt", "", Styles.Gold(40), UpperLineY),
        Line("Note", "with your next purchase", Styles.White(32), LowerLineY, width: 370),
        .. Countdown(),
        RowButton("ApplyBtn", "USE", Paint.Gold),
    ]);

    /// <summary>
    /// The button's caption stays empty because SpengTxt, a separate text at the same x, lies over
    /// it. Its width of 150 keeps it inside the button's 200.
    /// </summary>
    static Node Sale() => Row("coupon_4", "InboxAtlas/coupon-cyan", "InboxAtlas/chest",
    [
        Line("Note", "Treasure on sale", Styles.White(34), UpperLineY),
        Line("CoinsTxt", "", Styles.Gold(40), LowerLineY, width: 370),
        .. Countdown(),
        RowButton("BuyBtn", "", Paint.Green),
        Text("SpengTxt", "", Styles.White(34), 150).At(ButtonX, 2),
    ]);

    /// <summary>
    /// Offsets count from the row's edges: the icon's centre is 58 from the left edge, at -427, and
    /// the label sits in the upper left corner at (-453, 44). The label is added after the row's
    /// own children.
    /// </summary>
    static Node Row(string name, string ground, string icon, params IEnumerable<Node> children) =>
        Image(name, ground, RowWidth, RowHeight)
            .With(Image("Icon", icon, 86).At(58 - RowWidth / 2, 0))
            .With(children)
            .With(Image("New", "label-new", 92).At(32 - RowWidth / 2, RowHeight / 2 - 19).Plays(Loop("Idle", Pulse())));

    static Node RowButton(string name, string caption, Paint paint) => Button(name, caption, paint, width: 200, height: 80).At(ButtonX, 0);

    /// <summary>
    /// Places are centres, so half the width is added to hold the left edge at TextLeft: 560 gives
    /// -50, and 370 gives -145. Both lines start at -330.
    /// </summary>
    static Node Line(string name, string text, TextStyle style, float y, float width = TextWidth) =>
        Text(name, text, style, width, align: Align.Start).At(TextLeft + width / 2, y);

    /// <summary>
    /// Fits between a short line and the button: the clock starts at 58, and the time ends at 248,
    /// 14 before the button.
    /// </summary>
    static Node[] Countdown() =>
    [
        Image("Clock", "icon-clock", 44).At(80, LowerLineY),
        Text("TimeTxt", "", Styles.Lilac(32), 140, align: Align.Start).At(178, LowerLineY),
    ];

    /// <summary>
    /// It is built with closes: false, so Collect is the only button placed here. The note, the new
    /// sum and the button share SumX as their column.
    /// </summary>
    public static Node RewardKey() => Dialog("DeepLinkRewardDialog", "A GIFT FOR YOU", 860, 560, Paint.Red, closes: false,
        TurningRays(520).At(GiftX, 10),
        Image("Gift", "InboxAtlas/gift").At(GiftX, 0).Plays(
            Then("Appear", "Idle", Grow(at: .1f, time: .4f)),
            Loop("Idle", Pulse(time: 1.6f))),
        CoinBurst.Sparks("Sparks", rate: 5).At(GiftX, 30),
        Image("Burst", "InboxAtlas/burst", 140).At(VipX, 120),
        Text("Vip", "VIP", Styles.White(28), 90).At(VipX, 142),
        Text("VipTxt", "", Styles.White(40), 100).At(VipX, 108),
        Text("Note", "Free coins for you!", Styles.White(34), 400).At(SumX, 140),
        Text("BaseTxt1", "was", Styles.Lilac(30), 80).At(150, StruckY),
        Text("BaseTxt", "", Styles.Lilac(38), 300).At(200, StruckY),
        Image("BaseXian", "InboxAtlas/strike", 200, 22).At(200, StruckY),
        Text("DeltaTxt", "", Styles.Gold(76), 420).At(SumX, -10),
        Button("Collect", "COLLECT", Paint.Green, 340, 100).Shining(2).At(SumX, -160));
}
