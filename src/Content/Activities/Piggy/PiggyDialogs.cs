/*
 * Builds the views that show the piggy bank or offer it: the vault itself, the confirmation,
 * popup, guide and lobby poster. Bank has one tree for both orientations and takes its coordinates
 * from a BankPlaces record. Flying draws the hovering pig for most of them, with the bodies listed
 * between the far and the near wing. Plate and BuyButton are also used by PiggyBreaking, so their
 * child names and sizes matter there too. Texts created empty hold no amount or price until one is
 * set from outside.
 */
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Piggy;

/// <summary>Where the piggy bank is shown and offered.</summary>
static class PiggyDialogs
{
    const string Atlas = "PiggyAtlas/";
    /// <summary>
    /// The bobbing and both wings share this length, so body and wings come round together.
    /// </summary>
    const float HoverTime = 1.4f;

    /// <summary>
    /// What differs between the two orientations of the bank. HeapX is used with both signs, for
    /// the left heap and the right one, and PigScale enlarges the pig but not its bubble or plate.
    /// </summary>
    sealed record BankPlaces(
        float RaysSize, float HeadingY, float PigY, float PigScale, float PlateY, float ButtonY, float HeapX, float HeapY);

    static readonly BankPlaces LandscapeBank = new(
        RaysSize: 540, HeadingY: 297, PigY: 24, PigScale: 1, PlateY: -226, ButtonY: -326, HeapX: 476, HeapY: -204);
    static readonly BankPlaces PortraitBank = new(
        RaysSize: 680, HeadingY: 510, PigY: 10, PigScale: 1.3f, PlateY: -340, ButtonY: -470, HeapX: 336, HeapY: -250);

    public static Node Bank(bool portrait)
    {
        var places = portrait ? PortraitBank : LandscapeBank;
        // The name is used for the node and again in the paths of "Open", so both orientations
        // find their own pig.
        string pig = portrait ? "PiggyPigV" : "PiggyPig";
        // On opening, the pig grows for .5 and its speech bubble starts at .5, so it speaks only
        // once it is there.
        return View(portrait ? "PiggyMainV" : "PiggyMain",
                Image("Background", portrait ? "PortraitVaultAtlas/vault" : "VaultAtlas/vault").Blocking(),
                CoinBurst.Heap("LeftHeap", width: 540).At(-places.HeapX, places.HeapY),
                CoinBurst.Heap("RightHeap", width: 540).At(places.HeapX, places.HeapY),
                CloseButton("PiggyXBtn").Pinned(1, 1).At(-54, -56),
                IconButton("PiggySmBtn", "round-help", 70).Pinned(0, 1).At(54, -56),
                View("UI",
                    TurningRays(places.RaysSize),
                    Heading("PIGGY BANK").At(0, places.HeadingY),
                    Area(pig,
                        Area("Piggy", Flying("Video Player", Image("Happy", Atlas + "happy"), Image("Full", Atlas + "full")))
                            .At(0, places.PigY).Scaled(places.PigScale),
                        Speech(portrait),
                        Plate("MainDian", "PiggyTxt").At(0, places.PlateY),
                        BuyButton("").At(0, places.ButtonY)),
                    HowToPlay().Hidden()))
            .Plays(
                Once("Open",
                    FadeIn(),
                    Grow("UI/Heading", at: .1f),
                    Grow($"UI/{pig}/Piggy", time: .5f),
                    Grow($"UI/{pig}/PiggyMainQipao", at: .5f)),
                Once("Close", FadeOut()));
    }

    /// <summary>
    /// The point sits 12 beyond the bubble's edge: 130 / 2 + 12 = 77 below it in portrait, where
    /// the bubble is above the pig, and 310 / 2 + 12 = 167 to its right in landscape, where the
    /// bubble is to the left. A new bubble size needs new offsets.
    /// </summary>
    static Node Speech(bool portrait) => Area("PiggyMainQipao",
            Image("Bubble", "bubble-light", 310, 130),
            portrait ? Image("Point", "bubble-tip-light-down", 64).At(30, -77) : Image("Point", "bubble-tip-light-right", 64).At(167, 0),
            Saying("NewPiggyTip", "Hello!", "I save coins for you").Hidden(),
            Saying("MaxOutTip", "I'm full!", "Break me open"),
            Saying("FeedMeTip", "Feed me!", "Every spin adds coins"))
        .At(portrait ? -190 : -400, portrait ? 340 : 80);

    /// <summary>
    /// Each saying fills the same bubble, so its two lines must fit 270 of the 310.
    /// </summary>
    static Node Saying(string name, string call, string line) => Area(name,
        Text("Call", call, Styles.Ink(38), 270).At(0, 20),
        Text("Line", line, Styles.Ink(25), 270).At(0, -24));

    /// <summary>
    /// The shade blocks the pointer, so the bank underneath takes no presses while the rules are
    /// open. The rows are 116 apart and 106 high, which leaves gaps of 10. The button lies in an
    /// area of the same name, so its path from "UI" is "BreakBtn/BreakBtn".
    /// </summary>
    static Node HowToPlay() => View("PiggyHowtoplay",
        Shade("Dim", "#c812042a").Blocking(),
        Area("UI",
                Panel("Panel", 720, 560),
                Heading("HOW IT WORKS").At(0, 272),
                Rule("icon-slot", "Every spin adds coins to your piggy bank, at no cost to you.").At(0, 140),
                Rule("arrow-up", "Higher bets fill it faster, until it is full.").At(0, 24),
                Rule("icon-hammer", "Pay to break it whenever you like, and take all its coins.").At(0, -92),
                Area("BreakBtn", Button("BreakBtn", "GOT IT", Paint.Green, 280)).At(0, -204))
            .Plays(Once("Open", Grow(from: .8f))));

    /// <summary>
    /// The icon's box spans -288 to -212 and the text -190 to 290, both inside the row's half width
    /// of 315.
    /// </summary>
    static Node Rule(string icon, string text) => Image("Rule", "row-normal", 630, 106).With(
        Image("Icon", icon).Place(Box.Around(-250, 0, 76, 76), within: default),
        Paragraph("Text", text, Styles.White(28), 480, 84, Align.Start).At(50, 0));

    /// <summary>
    /// The sum is laid over the plate as its sibling, not as its child as in Plate, so its path is
    /// "UI/PiggyTxt". The two buttons, 280 wide at -160 and 160, leave a gap of 40.
    /// </summary>
    public static Node Confirm() => View("PiggyConfirm", Area("UI",
            Panel("Panel", 780, 470),
            Heading("I'M FULL!").At(0, 226),
            Image("Pig", Atlas + "full", 250).At(-226, 30).Plays(Loop("Rock", Swing(degrees: 4, time: 1.6f))),
            Paragraph("Text", "No more coins fit in. Leave all these behind?", Styles.White(32), 420, 100).At(126, 86),
            Image("Plate", Atlas + "plate", 420, 92).At(126, -26),
            Text("PiggyTxt", "", Styles.Gold(50), 360).At(126, -26),
            Button("LeaveBtn", "LEAVE", Paint.Purple, 280).At(-160, -156),
            Button("StayBtn", "STAY", Paint.Green, 280).At(160, -156)))
        .Opening();

    /// <summary>
    /// The sum has a name of its own here, "PiggyPopupTxt", and again lies beside the plate in the
    /// tree.
    /// </summary>
    public static Node Popup(string name) => View(name, Area("UI",
            TurningRays(1000),
            Panel("Panel", 680, 620).At(0, -24),
            Heading("PIGGY BANK").At(0, 280),
            Flying("Piggy", Image("Full", Atlas + "full")).Scaled(.72f).At(0, 76),
            Text("Text", "Look what I have saved for you!", Styles.White(30), 580).At(0, -88),
            Image("Plate", Atlas + "plate", 440, 92).At(0, -164),
            Text("PiggyPopupTxt", "", Styles.Gold(52), 380).At(0, -164),
            BuyButton("").At(0, -262),
            CloseButton("CloseMenuItem").At(326, 274)))
        .Opening();

    /// <summary>The game puts its root on the piggy bank's button, so the board hangs below that and towards the middle.</summary>
    public static Node Guide(bool portrait) => Area(portrait ? "PiggyGuideV" : "PiggyGuide",
            Image("Arrow", "arrow-up", 64).At(0, -74).Plays(Loop("Point", Bob(height: 10, time: .7f))),
            Area("UI",
                Panel("Panel", 680, 340),
                Area("PiggyMask",
                    Area("Piggy", Flying("Video Player", Image("Happy", Atlas + "happy"))).Scaled(.58f)).At(-196, 0),
                Text("Title", "YOUR PIGGY BANK!", Styles.Gold(40), 380).At(112, 96),
                Paragraph("Text", "Every spin you make adds coins to it.", Styles.White(28), 360, 84).At(112, 22),
                BuyButton("TAKE A LOOK").At(112, -84)).At(portrait ? -340 : -170, -280))
        .Opening();

    /// <summary>A page of the lobby's carousel.</summary>
    public static Node Advert() => IconButton("Ads_Piggy", "LobbyAtlas/poster").With(
        Text("Title", "PIGGY BANK", Styles.Gold(33), 196).At(0, 172),
        Flying("Piggy", Image("Happy", Atlas + "happy")).Scaled(.46f).At(-4, 44),
        Paragraph("Text", "Every spin fills it up!", Styles.White(24), 190, 64).At(0, -114),
        Image("Look", "btn-green", 186, 62).BordersScaled(.67f).At(0, -180).With(Text("Text", "OPEN", Styles.White(26), 140)));

    /// <summary>A pig that hovers on beating wings.</summary>
    static Node Flying(string name, params Node[] bodies) => Area(name,
        [
            Image("FarWing", Atlas + "wing", 170).At(44, 52).Turned(28),
            .. bodies,
            Image("NearWing", Atlas + "wing", 180).At(58, -22),
        ])
        .Plays(Loop("Fly", Bob(height: 14, time: HoverTime), Flap("FarWing"), Flap("NearWing")));

    /// <summary>
    /// Five angles make two beats in one hover, and the first equals the last, so the loop has no
    /// jerk.
    /// </summary>
    static Track[] Flap(string wing) => Through(wing, Channel.Rotation, HoverTime, 20, -25, 20, -25, 20);

    /// <summary>
    /// The label is the name of the text node, not its wording. The text is 380 wide and so keeps
    /// 40 free at either end of the plate.
    /// </summary>
    public static Node Plate(string name, string label) =>
        Image(name, Atlas + "plate", 460, 96).With(Text(label, "", Styles.Gold(54), 380));

    /// <summary>
    /// The button's own caption stays empty and the words are a separate node above it, reached as
    /// "BreakBtnAll/BreakBtn_Txt". Grouping them lets the breaking dialog grow both with one track.
    /// </summary>
    public static Node BuyButton(string caption) => Area("BreakBtnAll",
        Button("BreakBtn", "", Paint.Green, 340, 92).Shining(2),
        Text("BreakBtn_Txt", caption, Styles.White(36), 270).At(0, 2));
}
