/*
 * Builds the daily mission dialog: a track with a cup, a bar and three chests, three mission rows
 * below it, a panel for when all is done, and two hints for newcomers. Row and Milestone are each
 * run once for every entry in numbers, which start at 1. Scores, times and tasks are empty texts
 * to be filled by name, and clips play the changes of state. The rows, the final panel and the
 * hints take their heights from the same constants, so these must be changed with all three in
 * mind.
 */
using Parlune.Engine;
using static Parlune.Content.Activities.GoalPieces;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.Missions;

/// <summary>The mission dialog: the score track above three rows. Its letters are large, as it shrinks in portrait.</summary>
static class MissionBoard
{
    /// <summary>
    /// Ends in a slash, so sprite names are simply added to it.
    /// </summary>
    const string Atlas = "MissionsAtlas/";
    const float TrackY = 146;
    /// <summary>
    /// The bar's centre, not its start: with its width it runs from -408 to 508, which leaves the
    /// left side to the cup.
    /// </summary>
    const float BarX = 50;
    const float BarWidth = 916;
    /// <summary>
    /// The cup is 108 wide and ends at -424, 16 before the bar.
    /// </summary>
    const float CupX = -478;
    const float RowWidth = 1116;
    const float RowHeight = 128;
    const float FirstRowY = -12;
    /// <summary>
    /// A row is 128 high, so 3 units stay free between rows. The centres come to -12, -143 and
    /// -274.
    /// </summary>
    const float RowStep = 131;
    const float IconX = -487;
    /// <summary>
    /// The task column spans -432 to 128, between the icon, which ends at -443, and the reward
    /// pictures, which begin at 136.
    /// </summary>
    const float TaskX = -152;
    const float TaskWidth = 560;
    const float UpperLineY = 25;
    const float LowerLineY = -24;
    const float RewardX = 162;
    /// <summary>
    /// The button spans 364 to 540, after the reward texts, which end at 354, and inside the row's
    /// edge at 558.
    /// </summary>
    const float ClaimX = 452;
    const float LetterSize = 37;
    /// <summary>
    /// Used for both the fade and the time the hint stays shown, so that it goes just as the fade
    /// ends.
    /// </summary>
    const float HintFadeTime = .14f;

    /// <summary>
    /// Drives the rows and the chests alike. A fourth number would need a fourth row icon, or the
    /// lookup throws, and more sprites and room.
    /// </summary>
    static readonly int[] numbers = [1, 2, 3];
    static readonly string[] rowIcons = ["icon-slot", "icon-wheel", "icon-crown"];

    /// <summary>
    /// The guide clips make a chain: the first shows hint 1, the second opens hint 2, and the third
    /// fades hint 2 out. A hint's arrow ends 61 below the height passed in, so FirstRowY + 40 = 28
    /// puts its point at -33, on the first row.
    /// </summary>
    public static Node Dialog() => View("DailyMissionDialog",
        Area("UI",
            [
                Panel("Panel", 1200, 716).At(0, -20),
                Ribbon("Ribbon", Paint.Red, 600).At(0, 322),
                Text("Title", "DAILY MISSIONS", Styles.Gold(50), width: 430).At(0, 330),
                CloseButton("CloseBtn").Scaled(1.2f).At(578, 322),
                Area("LeftTimeObj1",
                    Image("Clock", "icon-clock", 52),
                    Text("LeftTime_Txt", "", Styles.White(LetterSize), width: 170, align: Align.Start).At(118, 0)).At(338, 290),
                .. numbers.Select(Row),
                AllDone().At(0, FirstRowY - RowStep).Hidden(),
                Track().At(0, TrackY),
                Hint("DailyMissionGuide_1", "Finish three missions a day, one after the other, for coins and points.", FirstRowY + 40),
                Hint("DailyMissionGuide_2", "Points fill the track. Each chest on the way holds more coins!", TrackY + 10),
            ])
            .Plays(
                Once("Rest"),
                Once("Guide1Appear", Show("DailyMissionGuide_1"), FadeIn("DailyMissionGuide_1"), Grow("DailyMissionGuide_1/Tip")),
                Once("Guide1Close", Show("DailyMissionGuide_2"), Grow("DailyMissionGuide_2/Tip")),
                Once("Guide2Close", Show("DailyMissionGuide_2", until: HintFadeTime), FadeOut("DailyMissionGuide_2", time: HintFadeTime))))
        .Opening();

    /// <summary>
    /// All places are relative to the track's own centre, which Dialog sets at TrackY. The spark
    /// starts at the bar's left end, 50 - 458 = -408. The score bubble starts hidden and has clips
    /// of its own to open and close.
    /// </summary>
    static Node Track() => Area("MilestoneObj",
    [
        Image("Frame", "bar-frame", BarWidth + 24, 48).At(BarX, 0),
        Filled("MilestoneBar_Jindu", Atlas + "bar", BarWidth, 28).At(BarX, 0),
        Image("jindutiao", "spark", 56).At(BarX - BarWidth / 2, 0).Plays(Loop("Idle", Turn(time: 3))),
        Image("DailyMission_Jiangbei", Atlas + "cup", 108).At(CupX, 74).With(new Canvas { SortsItself = false }).With(
            Field("Plate", 136, 40).BordersScaled(.7f).At(0, -74),
            Text("LeftTime_Txt", "", Styles.White(27), width: 120).At(0, -74)),
        Text("Score_Txt", "", Styles.Gold(LetterSize), width: 180).At(CupX + 4, -56),
        .. numbers.Select(Milestone),
        Area("MilestonePo", Bubble("Bubble", "", width: 170, height: 76, LetterSize).Hidden()).At(0, 88)
            .Plays(Once("Rest"), Once("Appear", TipOpens("Bubble")), Once("Close", TipCloses("Bubble"))),
    ]);

    /// <summary>The game moves it to its score.</summary>
    static Node Milestone(int number)
    {
        // The closed chest goes at the very moment the open one and the coins come. The three
        // steps must share this value, or there would be a gap or two chests at once.
        const float opensAt = .5f;
        // Later chests are larger: 84, 94 and 104. Half the size goes into the chest's height, so
        // all three stand on the same line, 24 above the mark.
        float size = 74 + 10 * number;
        // The tap area is larger than the mark and holds the score as well as the chest. Clips
        // reach the parts by paths such as "Chest/Closed", so a renamed part must be renamed there
        // too. The bob takes 1.8, 2 or 2.2, which keeps the chests out of step.
        return HitArea($"Milestone_Dikuang{number}", 110, 230).With(new Button { Shrinks = false }).With(
            Text("Score", "", Styles.White(LetterSize), width: 100).At(0, -54),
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

    /// <summary>
    /// The locked, completed and progressing looks lie on top of each other and are all built
    /// visible, so whoever fills the row must switch off those that do not apply. The same goes for
    /// the task text and "Mission complete!", which share one place. Notes inside the padlock and
    /// the check count from the icon, hence TaskX - IconX = 335, which brings them back to the task
    /// column at -152. Row 1 sits at FirstRowY, and each next one a step lower.
    /// </summary>
    static Node Row(int number) => Area($"DailyMissionItem{number}",
            Image("CompletedBg", "row-read", RowWidth, RowHeight),
            Image("LockObj", "padlock", 84).At(IconX, 0).With(
                Text("Note", "Finish the mission above first", Styles.Lilac(LetterSize), TaskWidth, align: Align.Start)
                    .At(TaskX - IconX, LowerLineY)),
            Image("CompletedObj", "check", 84).At(IconX, 0).With(
                Text("Note", "Completed", Styles.Green(LetterSize), TaskWidth, align: Align.Start).At(TaskX - IconX, LowerLineY)),
            Text("ItemTitle", "", Styles.White(LetterSize), TaskWidth, align: Align.Start).At(TaskX, UpperLineY),
            Area("ProgressingObj",
                Image("Bg", "row-popular", RowWidth, RowHeight),
                Image("FinishedBg", "row-done", RowWidth, RowHeight),
                Image("Icon", rowIcons[number - 1], 88).At(IconX, 0),
                Text("Progressing_Txt", "", Styles.White(LetterSize), TaskWidth, align: Align.Start).At(TaskX, UpperLineY),
                Text("CompleteTxtObj", "Mission complete!", Styles.Green(LetterSize), TaskWidth, align: Align.Start).At(TaskX, UpperLineY),
                Bar("ProgressingBar", Paint.Green, TaskWidth, height: 48).At(TaskX, LowerLineY),
                Text("Progress_Txt", "", Styles.White(32), width: 120).At(TaskX, LowerLineY),
                Area("ClaimBtnAll", Button("ClaimBtn", "CLAIM", Paint.Green, width: 176, height: 92)).At(ClaimX, 0)
                    .Plays(Loop("Idle", Pulse()))),
            Area("Rewards",
                Image("Cup", Atlas + "points", 52).At(RewardX, UpperLineY),
                Text("Score", "", Styles.White(LetterSize), width: 160, align: Align.Start).At(RewardX + 112, UpperLineY),
                Image("Coins", $"{Atlas}coins-{number}", 52).At(RewardX, LowerLineY),
                Text("Chips", "", Styles.Gold(LetterSize), width: 160, align: Align.Start).At(RewardX + 112, LowerLineY)),
            CoinBurst.Sparks("Sparks", count: 30).At(ClaimX, 0).Hidden())
        .At(0, FirstRowY - RowStep * (number - 1))
        .Plays(Once("Rest"), Once("ClaimPick", Show("Sparks", until: .9f), Bump(to: 1.03f)));

    /// <summary>
    /// Covers the three rows exactly: 2 * 131 + 128 = 390, centred on the second row at -143,
    /// reaches from -338 to 52. LeftTime_Txt is also a name in the track and beside the clock, so
    /// it has to be looked up through its parent.
    /// </summary>
    static Node AllDone() => Area("MissionCompleteObj",
        Image("Bg", "row-done", RowWidth, 2 * RowStep + RowHeight),
        Rays(340).At(-320, 0),
        Image("Treasure", Atlas + "treasure").At(-320, 0),
        Text("Title", "ALL MISSIONS COMPLETE!", Styles.Gold(52), width: 680).At(170, 80),
        Text("Note", "New missions in", Styles.White(40), width: 400).At(170, 0),
        Text("LeftTime_Txt", "", Styles.Cyan(66)).At(170, -68));

    /// <summary>A bubble that points up to a height of the dialog. A tap anywhere goes on.</summary>
    static Node Hint(string name, string text, float y) => Area(name,
        HitArea("ContinueBtn", Screen.Long * 2, Screen.Long * 2).Tinted("#60000000").With(new Button { Shrinks = false }),
        Area("Tip",
            Image("Bubble", "bubble-light", width: 860, height: 210).At(0, -210),
            Image("Point", "bubble-tip-light-up", 64).At(0, -93),
            Paragraph("Text", text, Styles.Ink(42), 800, 110).At(0, -184),
            Text("More", "Tap to continue", Styles.Ink(32)).At(0, -272)).At(0, y)).Hidden();
}
