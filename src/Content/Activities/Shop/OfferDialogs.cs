/*
 * Builds two offer dialogs from shared pieces: a stall with goods, a burst, a struck-out amount,
 * the coins, a buy button and a close button. FirstOffer and SpecialOffer choose a Places for the
 * orientation and hand it to each piece, so a piece holds no layout of its own for portrait. What
 * differs is the pictures, the node names and the note, which is a line of text in one and a
 * countdown in the other. Boxes in Places count y downwards, while At counts it upwards.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Shop;

/// <summary>The two offers, each on a market stall.</summary>
static class OfferDialogs
{
    const float StallWidth = 860;

    /// <summary>Where the things on a stall are. The game makes it smaller in portrait, so the letters are larger there.</summary>
    sealed record Places(float Height, Box Goods, Box Burst, Box Was, Box Coins, Box Note, Box Buy, float Letters)
    {
        /// <summary>
        /// Counts upwards from the middle, unlike the boxes: 600 / 2 - 64 = 236 in landscape and
        /// 486 in portrait.
        /// </summary>
        public float TitleY => Height / 2 - 64;
    }

    /// <summary>
    /// A larger y is lower on the stall, so the button at 258 is near the foot of a stall 600 high.
    /// Letters of 1 leaves text at the sizes written in the methods.
    /// </summary>
    static readonly Places landscape = new(
        Height: 600,
        Goods: Box.Around(-205, 68, 330, 330),
        Burst: Box.Around(-56, -76, 156, 156),
        Was: Box.Around(172, -58, 270, 50),
        Coins: Box.Around(172, 22, 370, 90),
        Note: Box.Around(172, 116, 370, 50),
        Buy: Box.Around(162, 258, 390, 104),
        Letters: 1);

    /// <summary>
    /// Here the goods stand above the texts instead of beside them, so nearly everything is centred
    /// on x 0. Letters of 1.4 turns a size of 70 into 98.
    /// </summary>
    static readonly Places upright = new(
        Height: 1100,
        Goods: Box.Around(0, -130, 430, 430),
        Burst: Box.Around(250, -240, 210, 210),
        Was: Box.Around(0, 140, 500, 70),
        Coins: Box.Around(0, 236, 700, 130),
        Note: Box.Around(0, 356, 500, 70),
        Buy: Box.Around(0, 500, 540, 136),
        Letters: 1.4f);

    /// <summary>"UI" is the node that the game's OneTimeOfferBoard fills.</summary>
    public static Node FirstOffer(bool portrait)
    {
        // The same flag picks the places and the view's name, so the two can't disagree. The rays
        // stay outside "UI", and everything else is inside it.
        var places = portrait ? upright : landscape;
        return View(portrait ? "OnetimeOfferView_v" : "OnetimeOfferView", Rays(), Area("UI",
        [
            .. Stall("WELCOME OFFER", "ShopAtlas/sack", places),
            Burst("Burst", "red", places),
            .. StruckOut("OrignalChipTxt1", "OnetimeOfferLineImg", places),
            Coins("OnetimeOffercoins", places),
            Text("Once", "One time only!", Styles.Pink(36 * places.Letters)).Place(places.Note, within: default),
            BuyButton(places),
            Close("CloseBtn", places),
        ])).Opening();
    }

    /// <summary>
    /// The parts lie directly in the view, with no "UI" node between. The countdown is made at 230
    /// by 54 and then scaled as a whole, since its own parts have fixed sizes. It's moved 14 to the
    /// right because its clock sticks out on the left.
    /// </summary>
    public static Node SpecialOffer(bool portrait)
    {
        var places = portrait ? upright : landscape;
        return View(portrait ? "SpecialOfferView_v" : "SpecialOfferView",
        [
            Rays(),
            .. Stall("SPECIAL OFFER", "ShopAtlas/treasure", places),
            Burst("SpecialOfferSaleObj", "green", places),
            .. StruckOut("BaseChipTxt", "LineImg", places),
            Coins("SpecialOffercoins", places),
            Countdown().Place(places.Note.Resized(230, 54).Moved(right: 14), within: default).Scaled(places.Letters),
            BuyButton(places),
            Close("closeBtn", places),
        ]).Opening();
    }

    static Node Rays() => TurningRays(1100).Tinted("#c0ffffff");

    /// <summary>
    /// Gives siblings, not one node, so callers spread them in first, to lie behind the texts. The
    /// light is placed with At and so needs the minus on MiddleY; Place takes the box as it is.
    /// </summary>
    static Node[] Stall(string title, string goods, Places places) =>
    [
        Image("Stall", "ShopAtlas/offer", StallWidth, places.Height).At(0, 14).Blocking(),
        TurningRays(places.Goods.Width + 60, name: "Light").At(places.Goods.MiddleX, -places.Goods.MiddleY),
        Ribbon("Ribbon", Paint.Purple, 560, 116).At(0, places.TitleY),
        Text("Title", title, Styles.Gold(44), 380).At(0, places.TitleY + 9),
        Image("Goods", goods).Place(places.Goods, within: default).Plays(Loop("Idle", Pulse(to: 1.03f, time: 2))),
        CoinBurst.Sparks("Sparks", count: 10, rate: 4).Place(places.Goods, within: default),
    ];

    /// <summary>
    /// Follows the title's height, so it stays level with the ribbon in both layouts: y 232 or 482.
    /// </summary>
    static Node Close(string name, Places places) => CloseButton(name).Scaled(places.Letters).At(412, places.TitleY - 4);

    /// <summary>
    /// The box's width sets the star and its letters alike. At 156 or 210 the word "MORE" reaches
    /// its upper limit of 26, as .2 × 156 is already 31.2.
    /// </summary>
    static Node Burst(string name, string color, Places places) =>
        PackRows.Burst(name, "SaleTxt", $"ShopAtlas/burst-{color}", places.Burst.Width).Place(places.Burst, within: default);

    /// <summary>
    /// The line comes second, to lie over the text, and shares its middle. Its length is 200
    /// whatever the amount says.
    /// </summary>
    static Node[] StruckOut(string label, string line, Places places) =>
    [
        Text(label, "", Styles.Lilac(38 * places.Letters)).Place(places.Was, within: default),
        Image(line, "ShopAtlas/strike").Place(places.Was.Resized(200, 22), within: default),
    ];

    static Node Coins(string name, Places places) =>
        Area(name, Text("ChipTxt", "", Styles.Gold(70 * places.Letters), places.Coins.Width)).Place(places.Coins, within: default);

    static Node Countdown() => Image("SpecialOfferCountImg", "bar-frame", 230, 54).With(
        Image("Clock", "icon-clock", 72).At(-112, 2).Plays(Loop("Tick", Swing(degrees: 7, time: 1))),
        Text("TimeTxt2", "", Styles.White(30), 160).At(14, 0));

    static Node BuyButton(Places places)
    {
        var button = Button("BuyBtn", "", Paint.Green, places.Buy.Width, places.Buy.Height).Shining(2).Place(places.Buy, within: default);
        // Button makes the label as "Text", so the new name can be given only once the button
        // exists. After this, a search for "Text" no longer finds it. The ! means that a missing
        // label would fail here.
        button.Find("Text")!.Name = "SpinBtn_Txt";
        return button;
    }
}
