using System.Text.Json.Nodes;
using Parlune.Server.Activities.Tasks;
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.Guide;

/// <summary>
/// The new player's course: a welcome gift, then one level to reach after the other. It also keeps which one-time hints
/// the client has shown; what those mean is the client's business.
/// </summary>
sealed class GuideFeature(Casino casino) : Feature(casino), IClientFeature
{
    const int updateSteps = 801;
    const int claimTask = 802;
    const int taskResult = 801;
    const int longestSteps = 2000;

    static readonly string[] firstHints = ["GuideEnterRoom", "GuideTapToSpin"];

    readonly GuideGoal[] course = JsonTable.Load<GuideGoal[]>("Guide.json");
    readonly Saved<GuideState> saved = new("guide");

    public FeatureType Type => FeatureType.Guide;
    public override ItemType[] ItemTypes => [ItemType.UnlockFeature];

    /// <summary>The level alone opens a feature, so there is nothing to give.</summary>
    public override object Grant(Request request, Reward reward) => reward;

    public object Info(Request request)
    {
        var state = StateAt(request, request.Player.Level);
        return new { guideInfo = JsonNode.Parse(state.Steps), currentTask = Describe(state) };
    }

    public object? Use(Request request, int action, Fields data) => action switch
    {
        updateSteps => UpdateSteps(request, data.ObjectText("guideInfo", most: longestSteps)),
        claimTask => Claim(request, data.Int("taskId", 1, course.Length) - 1),
        _ => throw RefusedException.UnknownAction(action),
    };

    public override void OnLevelUp(Request request)
    {
        var state = StateAt(request, request.Player.Level - 1);
        if (state.Goal >= course.Length)
            return;
        saved.Set(request, state = state with { Level = request.Player.Level });
        request.Report(Type, new { type = taskResult, taskUpdateInfoList = new[] { TaskOf(state).Update() } });
    }

    object UpdateSteps(Request request, string steps)
    {
        saved.Set(request, saved.Get(request) with { Steps = steps });
        return new { guideInfo = JsonNode.Parse(steps) };
    }

    object Claim(Request request, int goal)
    {
        var state = StateAt(request, request.Player.Level);
        // Asked twice, it gives nothing more, but tells the client how to go on.
        if (goal < state.Goal)
            return new { nextTask = Describe(state) };
        if (goal > state.Goal || !TaskOf(state).IsDone())
            throw new RefusedException("task not finished");
        saved.Set(request, state = state with { Goal = goal + 1 });
        return new { rewardItems = request.Grant(course[goal].Rewards), nextTask = Describe(state) };
    }

    /// <summary>A player who has come to a level without the guide, as in a save that is older than it, joins the course there.</summary>
    GuideState StateAt(Request request, long level)
    {
        var state = saved.Get(request);
        if (state.Goal >= course.Length)
            return state;
        if (!Casino.GuidesPlayers)
            state = Skip(state, course.Length);
        else if (level > state.Level)
            state = Skip(state, course.Count(goal => goal.Level <= level)) with { Level = level };
        else
            return state;
        saved.Set(request, state);
        return state;
    }

    static GuideState Skip(GuideState state, int goals)
    {
        var steps = JsonNode.Parse(state.Steps)!;
        foreach (string hint in firstHints)
            steps[hint] = true;
        return state with { Goal = goals, Steps = steps.ToJsonString() };
    }

    PlayerTask TaskOf(GuideState state) =>
        new(state.Goal + 1, state.Goal == 0 ? TaskType.Welcome : TaskType.ReachLevel, course[state.Goal].Level) { Count = state.Level };

    object? Describe(GuideState state) =>
        state.Goal < course.Length ? TaskOf(state).Describe(TaskOf(state).Progress(), course[state.Goal].Rewards) : null;
}

sealed record GuideGoal(long Level, long Chips = 0, string? Unlocks = null, bool FreePiggy = false)
{
    public Reward[] Rewards =>
    [
        FreePiggy ? new Reward(ItemType.PiggyChips, Chips)
        : Unlocks != null ? new Reward(ItemType.UnlockFeature) { UnlockFeature = Unlocks }
        : Reward.Chips(Chips),
    ];
}

sealed record GuideState
{
    /// <summary>The client's own JSON object.</summary>
    public string Steps { get; init; } = "{}";

    /// <summary>The current goal's place in the course; past its end when the guide is over.</summary>
    public int Goal { get; init; }

    /// <summary>The highest level that the guide has seen the player reach.</summary>
    public long Level { get; init; } = 1;
}
