/*
 * Builds the dialogs around the quest's map, from choosing a road to starting the next round. All
 * lists them for the activity's templates. The four that announce something share Celebration,
 * which puts rays and coins around a picture, and use Note and Confirm to keep words and button at
 * the same heights. Machine and the steps borrow their picture from QuestMap.
 */
using Parlune.Engine;
using static Parlune.Content.Activities.GoalPieces;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Quest;

/// <summary>The dialogs around the quest's map.</summary>
static class QuestDialogs
{
    const string Treasure = "DovidQuestAtlas/treasure";
    const float Width = 760;
    const float Height = 580;
    const float PictureY = 76;
    const float NoteY = -112;
    const float ButtonY = -208;

    /// <summary>
    /// Every read builds new trees, so two reads do not share nodes.
    /// </summary>
    public static IEnumerable<Node> All => [ModeSelection(), HowToPlay(), Unlocked(), Details(), NodeFinished(), Reward(), NextRound()];

    static Node ModeSelection() => View("dovid_quest_level_select_panel",
            Rays(620),
            Ribbon("Ribbon", Paint.Purple, 580).At(0, 299),
            Text("Title", "CHOOSE YOUR ROAD", Styles.Gold(42), width: 400).At(0, 306),
            Area("_nodeSelect", Mode(1, "Easy"), Mode(2, "Medium"), Mode(3, "Hard")))
        .Opening();

    /// <summary>
    /// One name yields three spellings: "Medium" gives the node "_ccbMedium", the sprite
    /// "banner-medium" and the title "MEDIUM". The invariant casing keeps them the same in every
    /// culture, such as Turkish, where i becomes a dotted capital. Numbers 1 to 3 lie at -350, 0
    /// and 350, and idle for 2.3, 2.6 and 2.9, so the banners do not bob in step.
    /// </summary>
    static Node Mode(int number, string name) => Area($"CCNode_{number}",
            Area($"_ccb{name}",
                    Image("Banner", $"QuestAtlas/banner-{name.ToLowerInvariant()}").At(0, 197),
                    Text("Name", name.ToUpperInvariant(), Styles.White(42), width: 220).At(0, -47),
                    Image("Coin", "coin", 38).At(-66, -105),
                    Text("_lbChips", "", Styles.Gold(33), width: 130).At(24, -105),
                    Button("_btnSelect", "START", Paint.Green, width: 200, height: 74).At(0, -303))
                .Plays(Loop("idle", Bob(height: 5, time: 2 + .3f * number)), Once("select", Bump(to: 1.1f))))
        .At(350 * (number - 2), 0);

    static Node HowToPlay() => Dialog("dovid_quest_how_to_play", "HOW TO PLAY", 1060, 520, children:
    [
        Step(-1, QuestMap.MachinePicture(), "Play the machine of each stop and finish its tasks."),
        Step(0, Image("Picture", "QuestAtlas/chest-open", 190), "Open the chest behind it to move on."),
        Step(1, Image("Picture", Treasure, 200), "Finish all six stops and win the final prize!"),
        Image("Arrow1", "arrow-right", 60).At(-165, 50),
        Image("Arrow2", "arrow-right", 60).At(165, 50),
    ]);

    /// <summary>
    /// Columns -1, 0 and 1 become "Step1" to "Step3" at -330, 0 and 330. The arrows at -165 and 165
    /// lie halfway between them, so they must move if the spacing changes.
    /// </summary>
    static Node Step(int column, Node picture, string text) => Area($"Step{column + 2}",
        picture.At(0, 50),
        Paragraph("Text", text, Styles.White(27), 280, 110).At(0, -145)).At(330 * column, 0);

    static Node Unlocked() => Celebration("dovid_quest_unlocked_panel", "QUEST UNLOCKED!", closes: true,
        Image("Picture", "DovidQuestAtlas/map").At(0, PictureY),
        Note("Note", "Six machines, six chests and a final prize!"),
        Confirm("_btnConfirm", "LET'S GO"));

    static Node NodeFinished() => Celebration("dovid_quest_coins_result", "TASKS COMPLETE!", closes: false,
        Machine(),
        Note("_lbSubjectName", ""),
        Confirm("_btnConfirm", "TO THE CHEST"));

    /// <summary>
    /// Title and reward text are created empty, since neither is known when the template is built.
    /// </summary>
    static Node Reward() => Celebration("dovid_quest_reward_panel", "", closes: false,
        Machine(),
        Image("_spQuest", Treasure, 260).At(0, PictureY),
        Text("_lbReward", "", Styles.Gold(58), width: 600).At(0, NoteY - 6),
        Confirm("_btnClaim", "COLLECT"));

    static Node NextRound() => Celebration("dovid_quest_new_round", "QUEST COMPLETE!", closes: false,
        Image("Picture", "QuestAtlas/palace", 290).At(0, PictureY),
        Note("Note", "You reached the palace. A new road awaits!"),
        Confirm("_btnConfirm", "NEXT ROUND"));

    /// <summary>
    /// The rows are named "1" to "3" and lie at 92, -2 and -96, 94 apart and 84 high. The last ends
    /// at -138, above the button at ButtonY. A fourth row would run into the button.
    /// </summary>
    static Node Details() => Dialog("dovid_quest_mission_detail_panel", "QUEST", 940, Height, children:
    [
        Text("_lbSubjectName", "", Styles.White(36), width: 820).At(0, 184),
        Rays(340).At(-290, 20),
        QuestMap.MachinePicture().Scaled(1.15f).At(-290, 20),
        .. Enumerable.Range(1, 3).Select(row => Image($"{row}", "row-normal", width: 560, height: 84).At(135, 186 - 94 * row).With(
            Image("Box", "dot-off", 46).At(-230, 0),
            Image("_nodeRight", "check", 54).At(-226, 4),
            Text($"_lbDesc{row}", "", Styles.White(30), width: 450, align: Align.Start).At(32, 0))),
        Confirm("play", "PLAY"),
    ]);

    /// <summary>
    /// The order is the layering: rays and heap behind, the caller's nodes over them, and the
    /// flying coins in front. The heap lies 36 below the picture's middle, so the picture seems to
    /// rise from it. Only the unlocking notice passes true for closes; the others leave the player
    /// their button.
    /// </summary>
    static Node Celebration(string name, string title, bool closes, params Node[] children) =>
        Dialog(name, title, Width, Height, Paint.Red, closes,
        [
            Rays(420).At(0, PictureY),
            CoinBurst.Heap("Heap", 600).At(0, PictureY - 36),
            .. children,
            CoinBurst.Coins("Coins").At(0, PictureY),
        ]);

    static Node Machine() => QuestMap.MachinePicture().Scaled(1.15f).At(0, PictureY + 10);

    /// <summary>
    /// The width leaves 45 free on each side of a dialog of the shared Width.
    /// </summary>
    static Node Note(string name, string text) => Text(name, text, Styles.White(32), Width - 90).At(0, NoteY);

    /// <summary>
    /// Details uses this too, though it is wider than the others, because it has the same Height
    /// and so the same place for the button.
    /// </summary>
    static Node Confirm(string name, string caption) => Button(name, caption, Paint.Green, width: 320).At(0, ButtonY);
}
