/*
 * Builds the dialogs that ask for a rating, an e-mail address or a social account. The three
 * rating dialogs go through Rating, which hangs a standard dialog's contents under "UI". Email and
 * Social use Dialog directly and take name and width from the caller, so one layout serves several
 * widths. Floating gives most of them their idly moving picture.
 */
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Prompts;

/// <summary>The dialogs that ask for a rating, an e-mail address or a social account.</summary>
static class PromptDialogs
{
    const float RateWidth = 880;
    const float RateHeight = 560;
    const float RateButtonY = -176;
    /// <summary>
    /// An odd count keeps the row centred: the integer division gives 2, so the stars lie at -272,
    /// -136, 0, 136 and 272. An even count would shift it to one side.
    /// </summary>
    const int Stars = 5;
    const int LongestEmail = 254;

    public static Node RateUs() => Rating("RateUsDialog", "HAVING FUN?", "Are you enjoying Zorvala Casino?",
        Floating("PromptsAtlas/host", 230).At(0, 84),
        Button("No", "NOT REALLY", Paint.Purple, 320, 96).At(-180, RateButtonY),
        Button("Yes", "YES!", Paint.Green, 320, 96).Shining(2).At(180, RateButtonY));

    /// <summary>
    /// The stars grow one after another, starting at .15, .25, .35, .45 and .55.
    /// </summary>
    public static Node RateUsYes() => Rating("RateUsYesDialog", "THANK YOU!", "Would you tell others about it?",
        Area("Stars", Enumerable.Range(0, Stars).Select(i => Image($"Star{i}", "PromptsAtlas/star", 124).At((i - Stars / 2) * 136, 80)))
            .Plays(Once("Appear", Enumerable.Range(0, Stars).Select(i => Grow($"Star{i}", at: .15f + .1f * i)))),
        CoinBurst.Sparks("Sparks", rate: 4).At(0, 80),
        Button("Yes", "RATE US", Paint.Green, 360, 96).Shining(2).At(0, RateButtonY));

    public static Node RateUsNo() => Rating("RateUsNoDialog", "SORRY!", "Tell us what we can do better.",
        Floating("PromptsAtlas/contact", 200).At(0, 80),
        Button("Yes", "CONTACT US", Paint.Green, 360, 96).At(0, RateButtonY));

    /// <summary>Everything lies in "UI", which the game makes smaller in portrait.</summary>
    static Node Rating(string name, string title, string question, params IEnumerable<Node> children)
    {
        // This dialog is built only for its children, which move into "UI" below. The outer node
        // is dropped, so anything set on it is lost, and the new view needs its own Opening. The
        // frame comes first to lie beneath the question and the caller's nodes.
        var frame = Dialog(name, title, RateWidth, RateHeight);
        var words = Text("Question", question, Styles.White(40), width: 760).At(0, -70);
        return View(name, Area("UI", [.. frame.Children, words, .. children])).Opening();
    }

    public static Node Email(string name, float width)
    {
        // All the texts follow the width: 820 gives a field of 680 with text of 630, and 700 gives
        // 560 with 510.
        float fieldWidth = width - 140;
        var submit = Button("SubmitBtn", "GET", Paint.Green, 380, 96).Shining(2).At(0, -206).With(
            Image("Coin", "coin", 52).At(38, 2),
            Text("CheckBtn_JinbiTxt", "", Styles.White(40), 140, align: Align.Start).At(142, 2));
        // The button's own caption is moved aside for the coin and the amount. It then spans -83
        // to 7, the coin 12 to 64, and the amount starts at 72. This relies on Button naming its
        // caption "Text"; if it did not, the ! would let a null through and this line would throw.
        submit.Find("Text")!.At(-38, 2).Layout!.Width = 90;
        return Dialog(name, "FREE COINS", width, 600, children:
        [
            Floating("PromptsAtlas/mail", 170).At(0, 138),
            Text("Text", "Leave your e-mail address for a gift!", Styles.White(32), fieldWidth).At(0, 24),
            Field("InputField", fieldWidth, 76).Blocking().At(0, -56).With(
                    Text("Placeholder", "name@example.com", Styles.Lilac(30), fieldWidth - 50, align: Align.Start).Tinted("#90ffffff"),
                    Text("Text", "", Styles.White(30), fieldWidth - 50, align: Align.Start))
                .With(new TextInput { Limit = LongestEmail }),
            Text("WarningTip", "That doesn't look like an e-mail address.", Styles.Pink(26), fieldWidth).At(0, -122).Hidden(),
            submit,
        ]);
    }

    /// <summary>
    /// The paragraph keeps 70 free on each side, whatever the width.
    /// </summary>
    public static Node Social(string name, float width) => Dialog(name, "CONNECT", width, 560, Paint.Blue, children:
    [
        Floating("PromptsAtlas/friends", 210).At(0, 92),
        Paragraph("Text", "You've come a long way! Connect an account to keep your progress safe.",
            Styles.White(32), width - 140, 90).At(0, -62),
        Button("ConnectBtn", "CONNECT", Paint.Blue, 360, 96).Shining(2).At(0, -182),
    ]);

    /// <summary>
    /// Both parts move with the same period of 2.4, so the glow swells in step with the bobbing
    /// icon.
    /// </summary>
    static Node Floating(string sprite, float size) => Area("Picture",
            Image("Rays", "glow", size * 1.7f),
            Image("Icon", sprite, size))
        .Plays(Loop("Idle", Bob("Icon", height: 8, time: 2.4f), Pulse("Rays", 1.1f, 2.4f)));
}
