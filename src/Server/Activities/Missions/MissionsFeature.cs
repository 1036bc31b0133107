/*
 * Gives each player a list of missions for the day, opened one by one, and a score that leads to
 * milestones. The whole state is one MissionDay, which is replaced and never changed in place.
 * Rounds move the current task on, ClaimMission pays for it, and its points come back through
 * Grant, which adds them to the score. ClaimMilestone then measures that score against the table.
 * Today makes a new day, and both Info and CatchUp rely on it.
 */
using Parlune.Server.Activities.Tasks;
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.Missions;

/// <summary>Three missions a day, one after the other. Each pays chips and points, and the points lead to milestones.</summary>
sealed class MissionsFeature : Feature, IClientFeature
{
    const int claimMission = 701;
    const int claimMilestone = 702;
    /// <summary>
    /// Shares 701 with claimMission without a clash: that one is an action coming in, this one the
    /// type of a report going out.
    /// </summary>
    const int taskResult = 701;
    const int running = 1;
    const int allClaimed = 3;

    readonly MissionsTable table = JsonTable.Load<MissionsTable>("Missions.json");
    readonly Saved<MissionDay> saved;

    public MissionsFeature(Casino casino) : base(casino) => saved = new("missions", CatchUp);

    public FeatureType Type => FeatureType.Missions;
    public override ItemType[] ItemTypes => [ItemType.MissionScore];

    public override DevCommand[] Commands =>
        [new("mission", "finishes the current mission; the game hears of it with the next round", (request, _) => Finish(request))];

    public object Info(Request request)
    {
        // Info moves to the new day at once, even where CatchUp would keep the old one because it
        // is still shown. Score, claims and unfinished tasks of the old day go with it.
        var day = Today(request, saved.Get(request));
        saved.Set(request, day);
        return new
        {
            limitLevel = table.UnlockLevel,
            status = StatusOf(day),
            leftTime = request.TimeLeft(EndOfDay(request)),
            taskIndex = Math.Min(day.Claimed, table.Missions.Length - 1),
            taskList = day.Tasks.Select((_, index) => Describe(day, index)),
            scoreInfo = ScoreInfo(request, day),
        };
    }

    /// <summary>
    /// The table lengths set the allowed ranges here, since ClaimMilestone indexes the table with
    /// no check of its own.
    /// </summary>
    public object? Use(Request request, int action, Fields data) => action switch
    {
        claimMission => ClaimMission(request, data.Int("taskIndex", 0, table.Missions.Length - 1), data.Int("taskId", 0, int.MaxValue)),
        claimMilestone => ClaimMilestone(request, data.Int("pointIndex", 0, table.Milestones.Length - 1)),
        _ => throw RefusedException.UnknownAction(action),
    };

    public override void OnRoundFinished(Request request, in Round round)
    {
        var day = saved.Get(request);
        if (day.Current() is not { } before)
            return;
        var task = before.After(round);
        // Only a changed task is saved, but the report below goes out either way. That is how the
        // game hears of a mission that the dev command has finished.
        if (task != before)
            saved.Set(request, day.WithCurrent(task));
        request.Report(Type, new { type = taskResult, taskUpdateInfo = task.Update() });
    }

    public override object Grant(Request request, Reward reward)
    {
        var day = saved.Get(request);
        // Reaching a milestone pays nothing here; the player has to claim it.
        saved.Set(request, day = day with { Score = day.Score + (int)reward.Delta });
        return new { reward.Type, reward.Delta, scoreInfo = ScoreInfo(request, day) };
    }

    object ClaimMission(Request request, int index, int taskId)
    {
        var day = saved.Get(request);
        // The index must be that of the first unclaimed mission, so a repeated claim fails: once
        // mission 0 is paid, Claimed is 1. The id refuses a claim meant for the same place on
        // another day.
        if (index != day.Claimed || day.Current() is not { } task || task.Id != taskId || !task.IsDone())
            throw new RefusedException("no such finished mission");
        // This must be saved before the rewards are granted. Granting the points loads the day
        // again and adds to its score, and saving this copy afterwards would wipe them out.
        saved.Set(request, day = day with { Claimed = index + 1 });
        bool more = day.Current() != null;
        return new
        {
            missionStatus = StatusOf(day),
            taskIndex = index,
            taskStatus = TaskStage.Claimed,
            nextTaskIndex = more ? day.Claimed : (int?)null,
            nextTask = more ? Describe(day, day.Claimed) : null,
            rewardItems = request.Grant(RewardsOf(day, index)),
        };
    }

    object ClaimMilestone(Request request, int index)
    {
        var day = saved.Get(request);
        if (MilestoneStage(day, index) != TaskStage.Finished)
            throw new RefusedException("milestone not reached, or paid");
        // Marked as paid first, so that the scoreInfo in the answer already shows the milestone as
        // claimed.
        saved.Set(request, day = day with { PaidMilestones = [.. day.PaidMilestones, index] });
        return new { pointIndex = index, scoreInfo = ScoreInfo(request, day), rewardItems = request.Grant(MilestoneRewards(day, index)) };
    }

    void Finish(Request request)
    {
        var day = saved.Get(request);
        // The mission is only marked as done; the player still claims it in the usual way.
        saved.Set(request, day.WithCurrent(day.Current()?.Done() ?? throw new RefusedException("no mission is open")));
    }

    /// <summary>
    /// A day that has ended stays in use while the game still shows it, so rounds and claims go to
    /// the missions that the player sees.
    /// </summary>
    MissionDay CatchUp(Request request, MissionDay day) => request.IsStillShown(day.End) ? day : Today(request, day);

    /// <summary>
    /// Returns the same day if it is still current, or a fresh one with nothing claimed and no
    /// score. With three missions a first day has the ids 1 to 3 and the next one 4 to 6.
    /// </summary>
    MissionDay Today(Request request, MissionDay day)
    {
        // Below the unlock level a newcomer keeps his empty day, whose End is 0. When he reaches
        // the level, End differs from today's and he gets his first tasks.
        if (day.End == EndOfDay(request) || request.Player.Level < table.UnlockLevel)
            return day;
        // Ids go on counting, so that a claim for yesterday's mission fits none of today's.
        int firstId = day.Tasks is [.., var last] ? last.Id + 1 : 1;
        // The bet is stored with the day, so a level gained later changes neither the targets nor
        // the rewards.
        var bet = UsualBet.At(Casino.Progress, request.Player.Level);
        return new MissionDay
        {
            End = EndOfDay(request),
            Bet = bet,
            Tasks = [.. table.Missions.Select((mission, index) => request.Chance.OneOf(mission.Tasks).Make(firstId + index, bet))],
        };
    }

    /// <summary>
    /// The end also serves as the day's identity: Today compares it for equality, so it must come
    /// out the same throughout one day.
    /// </summary>
    static long EndOfDay(Request request) => request.PeriodEnd(0, TimeSpan.FromDays(1));

    int StatusOf(MissionDay day) => day.Claimed < table.Missions.Length ? running : allClaimed;

    /// <summary>
    /// With one mission claimed, mission 0 shows as claimed, mission 1 shows its own progress and
    /// mission 2 is locked.
    /// </summary>
    object Describe(MissionDay day, int index) => day.Tasks[index].Describe(
        index < day.Claimed ? TaskStage.Claimed : index > day.Claimed ? TaskStage.Locked : day.Tasks[index].Progress(),
        RewardsOf(day, index));

    /// <summary>
    /// Used for both the description and the payment, so the player gets what he was shown.
    /// </summary>
    Reward[] RewardsOf(MissionDay day, int index) =>
        [Reward.Chips(day.Bet.Times(table.Missions[index].RewardBets)), new(ItemType.MissionScore, table.Missions[index].Score)];

    Reward[] MilestoneRewards(MissionDay day, int index) => [Reward.Chips(day.Bet.Times(table.Milestones[index].RewardBets))];

    /// <summary>
    /// Paid milestones are tested first, because claiming does not lower the score and it would
    /// still be high enough.
    /// </summary>
    TaskStage MilestoneStage(MissionDay day, int index) =>
        day.PaidMilestones.Contains(index) ? TaskStage.Claimed
        : day.Score >= table.Milestones[index].Score ? TaskStage.Finished
        : TaskStage.Active;

    /// <summary>
    /// Null for a day without tasks. Comparing counts is enough for the status, since
    /// ClaimMilestone refuses an index that is already in the list.
    /// </summary>
    object? ScoreInfo(Request request, MissionDay day) => day.Tasks.Length == 0 ? null : new
    {
        currentScore = day.Score,
        status = day.PaidMilestones.Length < table.Milestones.Length ? TaskStage.Active : TaskStage.Claimed,
        leftTime = request.TimeLeft(day.End),
        pointList = table.Milestones.Select((milestone, index) => new
        {
            milestone.Score,
            status = MilestoneStage(day, index),
            label = $"{milestone.Score}",
            rewardItems = MilestoneRewards(day, index),
        }),
    };
}

sealed record MissionsTable(int UnlockLevel, MissionRow[] Missions, MilestoneRow[] Milestones);

/// <summary>
/// RewardBets is a multiple of the day's usual bet, so the same row pays more to a player whose bet
/// is higher.
/// </summary>
sealed record MissionRow(double RewardBets, int Score, TaskRule[] Tasks);

sealed record MilestoneRow(int Score, double RewardBets);

/// <summary>One day's missions. A player below the missions' level has a day without tasks.</summary>
sealed record MissionDay
{
    public long End { get; init; }
    public UsualBet Bet { get; init; }
    public PlayerTask[] Tasks { get; init; } = [];

    /// <summary>How many missions are claimed, and so the place of the current one.</summary>
    public int Claimed { get; init; }

    public int Score { get; init; }
    public int[] PaidMilestones { get; init; } = [];

    /// <summary>
    /// Null when every mission is claimed, and on a day without tasks.
    /// </summary>
    public PlayerTask? Current() => Tasks.ElementAtOrDefault(Claimed);

    /// <summary>
    /// Needs a current task. With all of them claimed the second slice would start beyond the end
    /// and throw, so callers check Current first.
    /// </summary>
    public MissionDay WithCurrent(PlayerTask task) => this with { Tasks = [.. Tasks[..Claimed], task, .. Tasks[(Claimed + 1)..]] };
}
