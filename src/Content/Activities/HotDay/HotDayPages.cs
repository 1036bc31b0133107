/*
 * Builds the framed container for Hot Day and, inside it, a hidden page for each topic, one for
 * each machine in FlagStones.Machines and one for the welcome offer. All of them go through the
 * longer Page method, which sets the title, the picture's place and the clips. Words and Jump
 * supply the usual text and button. The page names and button names are what the game has to find
 * them by, so they must stay as they are.
 */
using Parlune.Content.Lobby;
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.HotDay;

/// <summary>Hot Day's pages: a picture at the left, a few words and a button at the right.</summary>
static class HotDayPages
{
    /// <summary>
    /// Sizes are those of the unscaled page; HotDayBoard shrinks the whole container for portrait.
    /// </summary>
    const float Width = 918;
    const float Height = 432;
    const float PictureX = -240;
    const float TextX = 190;
    /// <summary>
    /// Centred on TextX, the column spans -30 to 410, within the page's half width of 459.
    /// </summary>
    const float TextWidth = 440;
    const float ButtonY = -124;

    /// <summary>The game copies one of the hidden pages into "Content".</summary>
    public static Node Container() => Image("PageContainer", "row-popular", Width, Height).BordersScaled(1.3f).With(
    [
        Area("Light", TurningRays(620).At(PictureX, 0)).Stretched(14).With(new ClipArea()),
        CoinBurst.Sparks("Sparks", count: 0, rate: 3).At(PictureX, 20),
        Area("Content"),
        Page("Vip", "vip", "VIP CLUB", "Every VIP level makes your bonuses and coin packs bigger.", Jump("SEE MORE")),
        Page("Shop", "heap", "COIN SHOP", "Coin packs of every size, and a free bonus just for looking in.", Jump("VISIT")),
        Page("Piggy", "pig", "PIGGY BANK", "It fills up with every spin. See how much you have saved!", Jump("LET'S GO")),
        Page("Quest", "map", "THE QUEST", "Travel from machine to machine, and open a chest at every stop.", Jump("LET'S GO")),
        Page("Email", "mail", "YOUR MAIL", "Leave your e-mail address and get a pile of coins for it.", Jump("GET COINS")),
        Page("Facebook", "friends", "STAY CONNECTED", "Connect an account to keep your progress safe.",
            Area("RemindBindFackbookDialog", Jump("CONNECT", "ConnectBtn"))),
        FirstOffer(),
        .. FlagStones.Machines.Select(machine => Page($"Slot_{machine.Id}", Area("Picture", FlagStones.Tile(machine).Scaled(1.35f)),
            "TODAY'S HOT SLOT", Words("The house has picked this one for you today. Give it a spin!"), Jump("PLAY NOW"))),
    ]);

    /// <summary>
    /// The short form for pages with a plain picture and one paragraph. It names the image
    /// "Picture", as the other form's clips require.
    /// </summary>
    static Node Page(string name, string picture, string title, string text, Node button) =>
        Page(name, Image("Picture", $"HotDayAtlas/{picture}"), title, Words(text), button);

    /// <summary>
    /// Whatever node is passed as the picture must be named "Picture", because Appear grows and
    /// Idle bobs the part of that name. That is why a machine's tile is wrapped in an area. The
    /// children keep their own places.
    /// </summary>
    static Node Page(string name, Node picture, string title, params IEnumerable<Node> children) =>
        Area($"HotDayItem_{name}",
                picture.At(PictureX, -4),
                Text("Title", title, Styles.Gold(48), TextWidth).At(TextX, 134))
            .With(children)
            .Plays(
                Then("Appear", "Idle", Grow("Picture", from: .6f), FadeIn(time: .15f)),
                Loop("Idle", Bob("Picture", height: 8, time: 2.4f)))
            .Hidden();

    static Node Words(string text) => Paragraph("Text", text, Styles.White(32), TextWidth, 140).At(TextX, 20);

    /// <summary>
    /// The name can be changed for buttons that do something other than jump, such as "ConnectBtn"
    /// and "BuyBtn".
    /// </summary>
    static Node Jump(string caption, string name = "JumpBtn") => Button(name, caption, Paint.Green, 320, 96).Shining(2).At(TextX, ButtonY);

    /// <summary>
    /// The sum at 62 has a strike drawn over it at the same place, and the sum below it is the
    /// larger one.
    /// </summary>
    static Node FirstOffer()
    {
        var buy = Jump("", "BuyBtn");
        // The label is renamed before the button joins the page, while the search can meet no
        // other "Text". It relies on Button calling its label "Text"; if none were found, this
        // line would throw.
        buy.Find("Text")!.Name = "SpinBtn_Txt";
        return Page("DealFirst", Image("Picture", "HotDayAtlas/sack"), "WELCOME OFFER", Area("OnetimeOfferView", Area("UI",
            Shop.PackRows.Burst("Burst", "SaleTxt", "HotDayAtlas/burst", 150).At(-120, 112),
            Text("OrignalChipTxt1", "", Styles.White(36), TextWidth - 100).At(TextX, 62),
            Image("OnetimeOfferLineImg", "HotDayAtlas/strike", 200, 22).At(TextX, 62),
            Area("OnetimeOffercoins", Text("ChipTxt", "", Styles.Gold(70), TextWidth)).At(TextX, -10),
            buy)));
    }
}
