/*
 * Builds the screen where the player picks free spins or respins: a canvas node and a view with
 * two button boards, their amounts and a title. Offers puts the pairs at plus and minus OfferX
 * through Offer and Amount, then attaches the states. "Open" brings the view in, while "Free" and
 * "Bonus" both come from Chosen. Tracks find their targets by path, so the names given to the
 * nodes and the strings passed to Chosen have to change together.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>The two offers: the girl's free spins and the boy's respins.</summary>
static class Choice
{
    const int CanvasOrder = 20;
    const float OfferX = 188, OfferY = -60, OfferWidth = 370, OfferHeight = 680;
    const float HeadY = 400, SignY = HeadY - 62;

    public static IEnumerable<Node> All => [Holder(), Offers()];

    static Node Holder() => Spot("Slot_112003_SelectView",
        View("SelectCanvas").With(new Canvas { Layer = Layers.LocalUI, Order = CanvasOrder }));

    static Node Offers() => View("Slot_112003_FreespinSelect",
            Shade("Dim", "#c0100410").Stretched(margin: -100).Blocking(),
            View("UI",
                Offer("freeButton", "board-purple", -OfferX,
                    Children.Waiting("girl", time: 3.7f).At(0, 50),
                    Word("freespins", width: 310),
                    Rule("Every gold ingot pays the sum of your coins at once.")),
                Offer("linkButton", "board-green", OfferX,
                    Children.Waiting("boy", time: 3).At(0, 50),
                    Word("respins", width: 270),
                    Rule("Your coins stay. Gold takes their sum, jade the sum of all.")),
                Amount("CCNode1", "SPINS", -OfferX),
                Amount("CCNode3", "TO START WITH", OfferX),
                Image("Head", Sprites.Feature + "head-green").At(0, HeadY),
                Image("Choose", Sprites.Feature + "word-choose").At(0, SignY).Plays(Loop("Idle", Pulse()))))
        .Plays(
            Once("Open", Grow("UI", from: .7f, time: .35f), FadeIn()),
            Chosen("Free", "freeButton", "linkButton", "CCNode3"),
            Chosen("Bonus", "linkButton", "freeButton", "CCNode1"));

    /// <summary>
    /// The sparks cover the whole board and start hidden; the state made by Chosen shows them on
    /// the picked board only.
    /// </summary>
    static Node Offer(string name, string board, float x, params Node[] parts) =>
        Image(name, Sprites.Panel + board, OfferWidth, OfferHeight).Blocking().With(new Button())
            .With([.. parts, Effects.Glitter("Sparks", OfferWidth, OfferHeight, rate: 24).Hidden()])
            .At(x, OfferY);

    static Node Word(string word, float width) => Image("Word", $"{Sprites.Feature}word-{word}", width).At(0, 4);

    static Node Rule(string text) => Text("Rule", text, Styles.White(26), wraps: true).Sized(280, 110).At(0, -232);

    /// <summary>
    /// Amounts are siblings of the boards under "UI", not their children, so fading a board leaves
    /// its amount bright unless it gets a track of its own. WinLabel starts empty. The area stands
    /// at -60 - 82 = -142.
    /// </summary>
    static Node Amount(string name, string caption, float x) => Area(name,
            Image("Field", Sprites.Panel + "field", 260, 76),
            Text("WinLabel", "", Styles.Gold(52), width: 210),
            Text("Caption", caption, Styles.Gold(26), width: 260).At(0, -58))
        .At(x, OfferY - 82);

    /// <summary>
    /// Celebrates the picked offer and dims the rest. For "Free" the word on freeButton rocks for
    /// 1.4 seconds, while linkButton and CCNode3, the amount on its side, go pale.
    /// </summary>
    static AnimatorState Chosen(string state, string offer, string other, string otherAmount)
    {
        // Falls from full to a quarter of the opacity within .3 seconds.
        Track[] Pale(string path) => Move($"UI/{path}", Channel.Alpha, new Key(0, 1), new Key(.3f, .25f));
        return Once(state,
            Through($"UI/{offer}/Word", Channel.Rotation, time: 1.4f, 0, 6, -6, 6, -6, 0),
            Bump($"UI/{offer}", 1.06f),
            Show($"UI/{offer}/Sparks"),
            Pale(other),
            Pale(otherAmount));
    }
}
