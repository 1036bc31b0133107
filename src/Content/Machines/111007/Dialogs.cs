/*
 * Builds the dialogs for free spins, the pick game and the jackpots. All takes the common shapes
 * from FeatureDialogs and fills them with a rocking picture, sums, notes and a button. Ending
 * serves the pick and jackpot dialogs and gives them the state End, while the lost round gets the
 * same motion from Leaving under the name Close.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>The machine's dialogs, under winged ribbons with a rocking picture.</summary>
static class Dialogs
{
    /// <summary>
    /// Leaving scales its whole motion to these times. For .8 the dialog swells until .4, shrinks
    /// until .8 and fades from .56 on.
    /// </summary>
    const float EndTime = .8f, BetterLuckEndTime = .667f;

    static readonly Box EmblemBox = Line(y: 140, height: 180, width: 180);

    /// <summary>
    /// The pick dialogs wrap their button in a Next_bk view, while the jackpot dialogs hold it
    /// directly. Pick_End2 shows two sums, so the second has its own name, WinNumTxt2, and both get
    /// boxes that leave room for the line between them.
    /// </summary>
    public static IEnumerable<Node> All =>
    [
        Make("Slot_111007_FreeSpinBeginDialog", Style("free"), "",
            [Rocking("clock"), .. Won(), Start()]),
        Make("Slot_111007_FreeSpinEndDialog", Style("free"), "",
            [Rocking("clock"), .. Sum(), .. InSpins(), Collect()]),
        Notice("Slot_111007_ExtraGames", Style("extra"), "",
            [Rocking("clock"), .. WonMore("FreeGameNumberTxt")]),
        Loss("Slot_111007_BetterLuck", DialogStyle.Ribbon(Paint.Purple), Rocking("clock"), "THE FREE SPINS ARE OVER", button: "OkBtn")
            .AlsoPlays(Leaving("Close", BetterLuckEndTime)),
        Ending("Slot_111007_Pick_Begin", "pick",
            Rocking("palace"),
            Text("Rule", "PICK A GIFT IN EACH ROW", Styles.White(42)).Place(Line(y: 440, height: 60)),
            Note("CLIMB UNTIL THE CLOCK STRIKES"),
            View("Next_bk", Start())),
        Ending("Slot_111007_Pick_End", "pick",
            [Rocking("slipper"), .. Sum(), Note("YOUR GIFTS FROM THE BALL"), View("Next_bk", Collect())]),
        Ending("Slot_111007_Pick_End2", "pick",
        [
            Rocking("slipper"),
            .. Sum(box: Line(y: 400, height: 84, width: 540)),
            SmallLine("Plus", "PLUS YOUR JACKPOT", y: 464),
            .. Sum("WinNumTxt2", Line(y: 524, height: 76, width: 540)),
            View("Next_bk", Collect()),
        ]),
        .. Reels.JackpotNames.Select(name => Ending($"Slot_111007_Jackpot_Win_{name}", name.ToLowerInvariant(),
            [Rocking("palace"), .. Sum("WinNum_Txt"), Note("PAID WHEN THE BALL IS OVER"), Collect()])),
    ];

    /// <summary>
    /// A head such as "free" becomes the sprite head-free in the feature atlas. The jackpot dialogs
    /// pass their name in lower case, so each jackpot needs a head sprite of its own.
    /// </summary>
    static DialogStyle Style(string head) => new($"{Sprites.Feature}head-{head}", "panel");

    static Node Rocking(string picture) =>
        Image("Emblem", $"{Sprites.Feature}big-{picture}").Place(EmblemBox).Swaying(degrees: 6, time: 1.6f);

    /// <summary>
    /// AlsoPlays adds End to whatever states Make has already given the dialog.
    /// </summary>
    static Node Ending(string name, string head, params Node[] parts) =>
        Make(name, Style(head), "", parts).AlsoPlays(Leaving("End", EndTime));

    /// <summary>The dialog swells once before it goes.</summary>
    static AnimatorState Leaving(string state, float time) => Once(state,
        Scale("UI", new Key(0, 1), new Key(time / 2, 1.06f, KeyCurve.Out), new Key(time, .5f, KeyCurve.In)),
        FadeOut(at: time * .7f, time: time * .3f));
}
