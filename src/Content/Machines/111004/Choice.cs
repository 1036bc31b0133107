/*
 * Builds the view in which the player picks free spins or respins, and the queen that Dialogs uses
 * as well. Cards sets two buttons and their counts at equal distances from the middle. Chosen
 * makes the clip for either pick: the taken pair slides to the middle, the other shrinks away, and
 * then the whole view fades.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.QueenNereb;

/// <summary>The queen offers two cards: free spins or respins.</summary>
static class Choice
{
    // Seconds after the tap. The machine has changed behind the cards before they fade.
    const float Centred = .5f, Fading = 1.3f, FadeTime = .3f;

    const float CardX = 210, CardY = -22, CountBelowMiddle = 107;
    const float ChinAboveBody = 158;
    static readonly Box Heading = Box.Around(690, 112, 560, 102);
    static readonly Box QueenBox = Box.Around(170, 480, 200, 380);

    public static IEnumerable<Node> All => [Spot("Slot_111004_SelectView", View("SelectCanvas").With(new Canvas())), Cards()];

    /// <summary>
    /// Each call builds a new queen, so every dialog can own one. The head's origin is set at the
    /// chin for the swing, and the lids show for .12 seconds, which makes one blink.
    /// </summary>
    public static Node Queen() => Area("Queen",
            Image("Body", Sprites.Feature + "queen-body"),
            Area("Head",
                Image("Face", Sprites.Feature + "queen-head"),
                Image("Lids", Sprites.Feature + "queen-lids").Hidden()).At(0, ChinAboveBody))
        .Place(QueenBox)
        .Plays(Loop("Idle", Swing("Head", degrees: 3, time: 4), Show("Head/Lids", from: 2, until: 2.12f)));

    static Node Cards()
    {
        // Read from the same entry of the odds as in PayTable, so that the card and the rules name
        // the same count.
        int respins = MachineFiles.Odds(111004).At<int>("respins/count");
        return View("Slot_111004_SelectFeatureDialog",
                Shade("Dim", "#d012042a").Blocking(),
                Queen(),
                View("UI",
                    Image("Heading", Sprites.Feature + "word-choose").Place(Heading),
                    Card("freeButton", "card-free", -CardX),
                    Card("linkButton", "card-respin", CardX),
                    Count("free", "num_10", "", -CardX),
                    Count("link", "num", $"{respins}", CardX),
                    Effects.Glitter("Sparks", 4 * CardX, 480, rate: 8)))
            .Plays(
                Loop("Wait", Pulse("UI/Heading", time: 1.2f)),
                Chosen("Animfree", ["UI/freeButton", "UI/free"], ["UI/linkButton", "UI/link"], CardX),
                Chosen("Animrespin", ["UI/linkButton", "UI/link"], ["UI/freeButton", "UI/free"], -CardX));
    }

    static Node Card(string name, string sprite, float x) => IconButton(name, Sprites.Feature + sprite).At(x, CardY);

    static Node Count(string name, string label, string text, float x) =>
        Area(name, Text(label, text, Styles.Gold(72), width: 160).At(0, -CountBelowMiddle)).At(x, CardY);

    /// <summary>
    /// The move is an offset from the card's own place, so toMiddle is its x with the sign turned:
    /// the free card at -210 moves by 210 to 0. Button and count are separate nodes, so the paths
    /// must list both. The pair not taken is gone after .25 seconds, and the last fade runs from
    /// 1.3 to 1.6.
    /// </summary>
    static AnimatorState Chosen(string state, string[] taken, string[] left, float toMiddle) => Once(state,
    [
        .. taken.Select(path => Move(path, Channel.X, new Key(0, 0), new Key(Centred, toMiddle, KeyCurve.InOut))),
        .. taken.Select(path => Scale(path, new Key(0, 1), new Key(Centred, 1.12f, KeyCurve.Back))),
        .. left.Select(path => Scale(path, new Key(0, 1), new Key(Centred / 2, 0, KeyCurve.In))),
        FadeOut("UI/Heading"),
        FadeOut(at: Fading, time: FadeTime),
    ]);
}
