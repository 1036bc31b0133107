/*
 * Assembles the machine's dialogs from the shared parts of FeatureDialogs. Style picks the head
 * picture, and each method adds its own texts, pictures and button, placed on lines that are
 * measured once at the top. Since the titles are part of the heads, the title text is passed empty
 * or taken out.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>The machine's dialogs. Their heads have the titles drawn in.</summary>
static class Dialogs
{
    /// <summary>
    /// The rivals stand 140 to either side of the middle. At a width of 158 they leave 122 between
    /// them, enough for the plus sign's box of 100.
    /// </summary>
    const float RivalX = 140;

    static readonly Box Rival = Line(y: 440, height: 158, width: 158);
    static readonly Box Rule = Line(y: 400, height: 70);
    static readonly Box Explanation = Line(y: 495, height: 100);

    public static IEnumerable<Node> All => [Welcome(), BattleBegins(), BattleWon(), NothingWon(), Jackpot()];

    /// <summary>
    /// Takes only the last part of a sprite's name: "duel" becomes "head-duel" in the feature
    /// atlas. A dialog that needs other settings changes its own copy with "with", as BattleBegins
    /// does for its open state.
    /// </summary>
    static DialogStyle Style(string head) => new($"{Sprites.Feature}head-{head}", Sprites.Board);

    static Node Welcome() => Notice("Slot_111002_EnterRoomDialog", Style("duel"), "",
        Image("Cavalier", Symbols.SpriteOf(Symbols.Cavalier)).Place(Rival.Moved(right: -RivalX)),
        Text("Plus", "+", Styles.Gold(96)).Place(Rival.Resized(100, 120)),
        Image("Challenger", Symbols.SpriteOf(Symbols.FirstChallenger)).Place(Rival.Moved(right: RivalX)),
        Text("Promise", "DUEL FOR FOUR JACKPOTS", Styles.White(36)).Place(Line(y: 560, height: 48)));

    /// <summary>No number of spins is shown: they go on until the battle is decided.</summary>
    static Node BattleBegins() => Make("Slot_111002_FreeSpinBeginDialog",
        Style("free") with { OpenState = "Slot_111002_FreeSpinBeginDialogOpen" }, "",
        Text("Rule", "UNTIL VICTORY OR DEFEAT", Styles.Gold(44)).Place(Rule),
        Text("Explanation", "Plumepaw strikes the head of the queue. The larger a group, the more it pays.",
            Styles.White(27), wraps: true).Place(Explanation),
        Start());

    /// <summary>
    /// One dialog serves two outcomes: the defeat head lies hidden in the same box as the victory
    /// head, ready to be shown in its place when the battle was lost but money was won.
    /// </summary>
    static Node BattleWon()
    {
        var style = Style("victory");
        return Make("Slot_111002_BonusDialog", style, "",
        [
            Image("DefeatHead", Style("defeat").Head).Place(style.HeadBox).Hidden(),
            SmallLine("Won", "YOU HAVE WON", y: 362),
            .. Sum(),
            .. InSpins(),
            Collect(),
        ]);
    }

    /// <summary>
    /// Loss expects an emblem, so it gets an empty area, and the title it makes is removed by path
    /// because the head already shows one.
    /// </summary>
    static Node NothingWon() =>
        Loss("Slot_111002_FreeSpinNextDialog", Style("defeat"), Area("Emblem"), "THERE WERE TOO MANY ENEMIES").Without("UI/Title");

    /// <summary>
    /// The sum goes into the lower box to leave the headline's place to the picture of the jackpot.
    /// </summary>
    static Node Jackpot() => Make("Slot_111002_JackPotDialog", Style("jackpot"), "",
    [
        Image("jackpot_dialog_grand", Sprites.Feature + "Slot_111002_feature_jackpot_dialog_grand").Place(Headline.Resized(440, 118)),
        .. Sum(box: LowSum),
        Collect(),
    ]);
}
