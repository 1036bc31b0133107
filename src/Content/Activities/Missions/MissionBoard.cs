using Parlune.Engine;
using static Parlune.Content.Activities.GoalPieces;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Missions;

/// <summary>The mission dialog: the score track above, three rows below.</summary>
static class MissionBoard
{
    const string Atlas = "MissionsAtlas/";
    const float TrackY = 122;
    const float BarX = 26;
    const float BarWidth = 916;
    const float CupX = -492;
    const float RowWidth = 1116;
    const float RowHeight = 118;
    const float FirstRowY = -15;
    const float RowStep = 128;
    const float IconX = -487;
    const float TaskX = -222;
    const float TaskWidth = 390;
    const float TaskBarY = -23;
    const float ClaimX = 454;

    static readonly int[] numbers = [1, 2, 3];
    static readonly string[] rowIcons = ["icon-slot", "icon-wheel", "icon-crown"];

    public static Node Dialog() => View("DailyMissionDialog",
        Area("UI",
            [
                Panel("Panel", 1200, 676).At(0, -24),
                Ribbon("Ribbon", Paint.Red, 560).At(0, 309),
                Text("Title", "DAILY MISSIONS", Styles.Gold(46), width: 380).At(0, 316),
                CloseButton("CloseBtn").At(583, 301),
                Area("LeftTimeObj1",
                    Image("Clock", "icon-clock", 52),
                    Text("LeftTime_Txt", "", Styles.White(26), width: 150, align: Align.Start).At(110, 0)).At(-536, 262),
                .. numbers.Select(Row),
                AllDone().At(0, FirstRowY - RowStep).Hidden(),
                Track().At(0, TrackY),
                Hint("DailyMissionGuide_1", "Finish three missions a day, one after the other, for coins and points.", FirstRowY + 40),
                Hint("DailyMissionGuide_2", "Points fill the track. Each chest on the way holds more coins!", TrackY + 10),
            ])
            .Plays(
                Once("Rest"),
                Once("Guide1Appear", Show("DailyMissionGuide_1"), Grow("DailyMissionGuide_1/Tip")),
                Once("Guide1Close", Show("DailyMissionGuide_2"), Grow("DailyMissionGuide_2/Tip")),
                Once("Guide2Close")))
        .Opening();

    static Node Track() => Area("MilestoneObj",
    [
        Image("Frame", "bar-frame", BarWidth + 24, 48).At(BarX, 0),
        Filled("MilestoneBar_Jindu", Atlas + "bar", BarWidth, 28).At(BarX, 0),
        Image("jindutiao", "spark", 56).At(BarX - BarWidth / 2, 0).Plays(Loop("Idle", Turn(time: 3))),
        Image("DailyMission_Jiangbei", Atlas + "cup", 136).At(CupX, 30).With(new Canvas { SortsItself = false }).With(
            Text("LeftTime_Txt", "", Styles.White(16), width: 74).At(0, -52)),
        Text("Score_Txt", "", Styles.Gold(28), width: 150).At(CupX, -56),
        .. numbers.Select(Milestone),
        Area("MilestonePo", Bubble("Bubble", "", width: 140, height: 60).Hidden()).At(0, 88)
            .Plays(Once("Rest"), Once("Appear", TipOpens("Bubble")), Once("Close", TipCloses("Bubble"))),
    ]);

    /// <summary>The game moves it to its score.</summary>
    static Node Milestone(int number)
    {
        const float opensAt = .5f;
        float size = 74 + 10 * number;
        return HitArea($"Milestone_Dikuang{number}", 110, 230).With(new Button { Shrinks = false }).With(
            Text("Score", "", Styles.White(22), width: 90).At(0, -44),
            Area($"Milestone{number}",
                    Image("Mark", Atlas + "mark-off", 56),
                    Image("Reached", Atlas + "mark-on", 56).Hidden(),
                    Area("Chest",
                        Rays(190).Hidden(),
                        Image("Closed", $"{Atlas}chest-{number}", size),
                        Image("Open", $"{Atlas}chest-open-{number}", size).Hidden(),
                        Image("Empty", $"{Atlas}chest-empty-{number}", size).Hidden().With(
                            Image("Check", "check", 40).At(size * .4f, -size * .25f)),
                        CoinBurst.Coins("Coins").Hidden()).At(0, 24 + size / 2))
                .Plays(
                    Loop("JinbiIdle", Bob("Chest", height: 4, time: 1.6f + .2f * number)),
                    Once("JinbiEffect",
                        Show("Reached"),
                        Show("Chest/Rays"),
                        Rattle("Chest/Closed"),
                        Show("Chest/Closed", until: opensAt),
                        Show("Chest/Open", from: opensAt),
                        Show("Chest/Coins", from: opensAt),
                        Bump("Chest", to: 1.35f, time: 1.4f)),
                    Once("JinbiComplete", Show("Reached"), Hide("Chest/Closed"), Show("Chest/Empty"))));
    }

    static Node Row(int number) => Area($"DailyMissionItem{number}",
            Image("CompletedBg", "row-read", RowWidth, RowHeight),
            Image("LockObj", "padlock", 84).At(IconX, 0).With(
                Text("Note", "Finish the mission above first", Styles.Lilac(24), TaskWidth, align: Align.Start).At(TaskX - IconX, -20)),
            Image("CompletedObj", "check", 84).At(IconX, 0).With(
                Text("Note", "Completed", Styles.Green(24), TaskWidth, align: Align.Start).At(TaskX - IconX, -20)),
            Text("ItemTitle", "", Styles.Lilac(30), TaskWidth, align: Align.Start).At(TaskX, 18),
            Area("ProgressingObj",
                Image("Bg", "row-normal", RowWidth, RowHeight),
                Image("FinishedBg", "row-done", RowWidth, RowHeight),
                Image("Icon", rowIcons[number - 1], 88).At(IconX, 0),
                Text("Progressing_Txt", "", Styles.White(27), TaskWidth, align: Align.Start).At(TaskX, 20),
                Text("CompleteTxtObj", "Mission complete!", Styles.Green(27), TaskWidth, align: Align.Start).At(TaskX, 20),
                Bar("ProgressingBar", Paint.Green, TaskWidth, height: 40).At(TaskX, TaskBarY),
                Text("Progress_Txt", "", Styles.White(20), width: 100).At(TaskX, TaskBarY),
                Area("ClaimBtnAll", Button("ClaimBtn", "CLAIM", Paint.Green, width: 172, height: 82)).At(ClaimX, 0)
                    .Plays(Loop("Idle", Pulse()))),
            Area("Rewards",
                Image("Cup", Atlas + "points", 72).At(30, 0),
                Text("Score", "", Styles.White(30), width: 80, align: Align.Start).At(108, 0),
                Image("Coins", $"{Atlas}coins-{number}", 70).At(186, 0),
                Text("Chips", "", Styles.Gold(30), width: 140, align: Align.Start).At(294, 0)),
            CoinBurst.Sparks("Sparks", count: 30).At(ClaimX, 0).Hidden())
        .At(0, FirstRowY - RowStep * (number - 1))
        .Plays(Once("Rest"), Once("ClaimPick", Show("Sparks", until: .9f), Bump(to: 1.03f)));

    static Node AllDone() => Area("MissionCompleteObj",
        Image("Bg", "row-done", RowWidth, 2 * RowStep + RowHeight),
        Rays(340).At(-320, 0),
        Image("Treasure", Atlas + "treasure").At(-320, 0),
        Text("Title", "ALL MISSIONS COMPLETE!", Styles.Gold(46), width: 620).At(170, 80),
        Text("Note", "New missions in", Styles.White(30)).At(170, -4),
        Text("LeftTime_Txt", "", Styles.Cyan(56)).At(170, -68));

    /// <summary>A bubble that points up to a height of the dialog. A tap anywhere goes on.</summary>
    static Node Hint(string name, string text, float y) => Area(name,
        HitArea("ContinueBtn", Screen.Long * 2, Screen.Long * 2).Tinted("#60000000").With(new Button { Shrinks = false }),
        Area("Tip",
            Image("Bubble", "bubble-light", width: 640, height: 170).At(0, -190),
            Image("Point", "bubble-tip-light-up", 64).At(0, -93),
            Paragraph("Text", text, Styles.Ink(30), 580, 90).At(0, -172),
            Text("More", "Tap to continue", Styles.Ink(22)).At(0, -240)).At(0, y)).Hidden();
}
