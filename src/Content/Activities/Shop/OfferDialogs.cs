using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Shop;

/// <summary>The two offers, each on a market stall.</summary>
static class OfferDialogs
{
    const float TextX = 172;
    const float TextWidth = 370;
    const float NoteY = -116;
    const float GoodsX = -205;
    const float CloseX = 412;
    const float CloseY = 232;

    public static Node FirstOffer(string name) => View(name, Rays(), FirstOfferBoard()).Opening();

    /// <summary>The node that the game's OneTimeOfferBoard fills.</summary>
    public static Node FirstOfferBoard() => Area("UI",
    [
        .. Stall("WELCOME OFFER", "ShopAtlas/sack"),
        Burst("Burst", "red"),
        .. StruckOut("OrignalChipTxt1", "OnetimeOfferLineImg"),
        Coins("OnetimeOffercoins"),
        Text("Once", "One time only!", Styles.Pink(36), TextWidth).At(TextX, NoteY),
        BuyButton(),
        CloseButton("CloseBtn").At(CloseX, CloseY),
    ]);

    public static Node SpecialOffer(string name) => View(name,
    [
        Rays(),
        .. Stall("SPECIAL OFFER", "ShopAtlas/treasure"),
        Burst("SpecialOfferSaleObj", "green"),
        .. StruckOut("BaseChipTxt", "LineImg"),
        Coins("SpecialOffercoins"),
        Image("SpecialOfferCountImg", "bar-frame", 230, 54).At(TextX + 14, NoteY).With(
            Image("Clock", "icon-clock", 72).At(-112, 2).Plays(Loop("Tick", Swing(degrees: 7, time: 1))),
            Text("TimeTxt2", "", Styles.White(30), 160).At(14, 0)),
        BuyButton(),
        CloseButton().At(CloseX, CloseY),
    ]).Opening();

    static Node Rays() => TurningRays(1100).Tinted("#c0ffffff");

    static Node[] Stall(string title, string goods) =>
    [
        Image("Stall", "ShopAtlas/offer").At(0, 14).Blocking(),
        Ribbon("Ribbon", Paint.Purple, 560, 116).At(0, 236),
        Text("Title", title, Styles.Gold(44), 380).At(0, 245),
        Image("Goods", goods, 330).At(GoodsX, -68).Plays(Loop("Idle", Pulse(to: 1.03f, time: 2))),
        CoinBurst.Sparks("Sparks", count: 10, rate: 4).At(GoodsX, -20),
    ];

    static Node Burst(string name, string color) => PackRows.Burst(name, "SaleTxt", $"ShopAtlas/burst-{color}", 156).At(-56, 76);

    static Node[] StruckOut(string label, string line) =>
    [
        Text(label, "", Styles.Lilac(38), TextWidth - 100).At(TextX, 58),
        Image(line, "ShopAtlas/strike", 200, 22).At(TextX, 58),
    ];

    static Node Coins(string name) => Area(name, Text("ChipTxt", "", Styles.Gold(70), TextWidth)).At(TextX, -22);

    static Node BuyButton()
    {
        var button = Button("BuyBtn", "", Paint.Green, 390, 104).Shining(2).At(TextX - 10, -258);
        button.Find("Text")!.Name = "SpinBtn_Txt";
        return button;
    }
}
