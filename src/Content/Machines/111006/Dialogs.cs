/*
 * Builds the dialogs for the start and end of the free spins, for a round without a win and for a
 * jackpot, and the banner before the respins. They share one head box and one word box, and their
 * titles are sprites picked by a short word. The nested views set the path at which a sum or
 * button is found, so their names and depth matter as much as their looks.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.EmberRoost;

/// <summary>The machine's dialogs under their winged heads, and the banner that opens the respins.</summary>
static class Dialogs
{
    /// <summary>
    /// Seconds for the whole banner. The sign has grown after .45, and the rest is left for reading
    /// the rule.
    /// </summary>
    const float BannerTime = 2.5f;

    static readonly Box HeadBox = Line(y: 150, height: 280, width: 720);
    static readonly Box WordBox = Line(y: 282, height: 190, width: 760);

    public static IEnumerable<Node> All =>
    [
        Make("Slot_111006_FreeSpinBeginDialog", Style("free"), "",
            Word("free", WordBox),
            SuperTitle(),
            View("Node5", Won("Freegames_number")),
            SmallLine("Spins", "FREE SPINS", y: 552),
            View("Node6", Start())),
        Make("Slot_111006_FreeSpinEndDialog", Style("free"), "",
            Word("free", WordBox),
            SuperTitle(),
            View("Node2", View("FreeSpinWin_bg", Sum())),
            Note("IS YOUR TOTAL WIN"),
            View("Node5", Collect())),
        NoWin(),
        Make("Slot_111006_JackpotWin", Style("ruby"), "",
            Word("grand", WordBox),
            Word("jackpot", Headline.Resized(480, 120)),
            View("Node2", View("Slot_111006_JackPotDialog_prizebg", Sum("JackPotDialog_js_num", LowSum))),
            View("Node1", Collect())),
        Banner(),
    ];

    /// <summary>
    /// The head's name picks the sprite, as "ruby" gives head-ruby, while the board stays the same
    /// for all.
    /// </summary>
    static DialogStyle Style(string head) => new($"{Sprites.Feature}head-{head}", Sprites.Feature + "board") { HeadBox = HeadBox };

    static Node Head(string head) => Image("Head", $"{Sprites.Feature}head-{head}").Place(HeadBox);

    /// <summary>
    /// Titles are pictures and not text, so a new word needs a sprite named word- and the word.
    /// </summary>
    static Node Word(string word, Box box) => Image("Word", $"{Sprites.Feature}word-{word}").Place(box);

    /// <summary>
    /// Hidden at first. It uses the same boxes as the usual head and word, so once shown it lies
    /// right over them.
    /// </summary>
    static Node SuperTitle() => View("Super", Head("super"), Word("super", WordBox)).Hidden();

    static Node NoWin()
    {
        var dialog = Loss("Slot_111006_FreeSpinNextDialog", Style("free"), View("Node3"), "THE FREE SPINS ARE OVER", button: "OkBtn");
        // Loss makes the button directly under UI, and this puts it under Node3. With is called
        // for its effect on the node, as its result is dropped. Node3 must exist, or the call
        // fails on null.
        dialog.Find("UI/Node3")!.With(dialog.Find("UI/OkBtn")!);
        return dialog;
    }

    /// <summary>
    /// The 3 is part of the rule's text, while the pay table reads its count from the odds.
    /// </summary>
    static Node Banner() => View("Slot_111006_BonusBegin",
        Shade("Dim", "#9012042a"),
        Area("Sign",
            Head("ruby"),
            Word("link", WordBox),
            Text("Rule", "EVERY NEW RUBY SETS THE RESPINS BACK TO 3", Styles.White(34)).Place(Line(y: 384, height: 50, width: 760)),
            Effects.Glitter("Sparks", WordBox.Width, HeadBox.Height, rate: 14).Place(WordBox)).At(0, -130))
        .Plays(Once("Open",
            Grow("Sign", from: .3f, time: .45f),
            FadeInAndOut("", BannerTime, fadeIn: .2f)));
}
