/*
 * Builds the dialogs for the total win, the jackpot and free spins that end without a win. The two
 * styles differ in the head picture and share the board and the head's box, and each dialog gets
 * its own queen from Choice.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.QueenNereb;

/// <summary>The machine's dialogs; the queen stands beside those that bring good news.</summary>
static class Dialogs
{
    public const string Board = Sprites.Panel + "board";

    /// <summary>Raised, so that the title stands under the face.</summary>
    static readonly Box Head = new(330, 24, 720, 310);
    /// <summary>
    /// Static fields are set from top to bottom, so Head has to stand above both styles, and
    /// FeatureName above SpinCount.
    /// </summary>
    static readonly DialogStyle Feature = new(Sprites.Feature + "head-feature", Board) { HeadBox = Head };
    static readonly DialogStyle Jackpot = new(Sprites.Feature + "head-jackpot", Board) { HeadBox = Head };
    /// <summary>
    /// The place of the words. The count ends at a fixed point inside it, X - 11 + 70 = X + 59,
    /// because its text is aligned to the end; more digits grow to the left.
    /// </summary>
    static readonly Box FeatureName = Headline.Resized(400, 72);

    /// <summary>The picture of "FREE SPINS" has room for it.</summary>
    static readonly Box SpinCount = FeatureName with { X = FeatureName.X - 11, Width = 70 };

    public static IEnumerable<Node> All =>
    [
        Make("Slot_111004_LinkEndDialog", Feature, "TOTAL WIN",
        [
            Choice.Queen(),
            Text("FreeNumTxt", "", Styles.White(64), align: Align.End).Place(SpinCount),
            Image("word_in_free_games", Sprites.Panel + "Slot_111004_LinkEndDialog_word_in_free_games").Place(FeatureName),
            .. Sum(box: LowSum),
            Collect(),
        ]),
        Make("Slot_111004_JackPotDialog", Jackpot, "JACKPOT",
        [
            Choice.Queen(),
            Image("JackPotDialog_grand", Sprites.Panel + "Slot_111004_JackPotDialog_grand").Place(Headline.Resized(560, 102)),
            .. Sum(box: LowSum),
        ]),
        Loss("Slot_111004_FreeSpinNextDialog", Feature, Choice.Queen(), "THE FREE SPINS ARE OVER"),
    ];
}
