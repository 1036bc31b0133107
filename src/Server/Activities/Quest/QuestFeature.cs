/*
 * Leads the player through the table's stops in order, round after round. SelectMode fixes the
 * mode and the bet and goes to stop 0, OnRoundFinished moves the tasks on, and Claim pays the
 * chest and goes to the next stop. After the last stop Claim raises Round and sets Mode back to 0,
 * which means choosing. Whatever reads the mode's row takes Modes[Mode - 1], so it must not run
 * with the state's Mode at 0.
 */
using Parlune.Server.Activities.Tasks;
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.Quest;

/// <summary>A round of the quest leads through six machines, with tasks and a chest at each. The player chooses how hard it is.</summary>
sealed class QuestFeature(Casino casino) : Feature(casino), IClientFeature
{
    const int selectMode = 1101;
    const int claimStop = 1102;
    /// <summary>
    /// The report types reuse the numbers of the actions above; those come in and these go out.
    /// </summary>
    const int stopResult = 1101;
    const int prizesResult = 1102;
    const int choosing = 1;
    const int running = 2;

    readonly QuestTable table = JsonTable.Load<QuestTable>("Quest.json");
    readonly Saved<QuestState> saved = new("quest");

    public int UnlockLevel => table.UnlockLevel;
    public FeatureType Type => FeatureType.Quest;

    public override DevCommand[] Commands =>
        [new("quest", "finishes the current stop; the game hears of it with the next round there", (request, _) => Finish(request))];

    public object Info(Request request)
    {
        // While the player is choosing, Stop may still hold the last stop of the round before, so
        // 0 is sent in its place. The node list stays empty then, because describing a stop needs
        // a mode.
        var state = saved.Get(request);
        return new
        {
            limitLevel = table.UnlockLevel,
            state.Round,
            status = StatusOf(state),
            state.Mode,
            nodeIndex = state.IsChoosing() ? 0 : state.Stop,
            subjectIdList = table.Stops.Select(MachineOf),
            nodeList = state.IsChoosing() ? [] : table.Stops.Select((_, stop) => Describe(state, stop)),
            modeRewardItemsMap = FinalPrizes(request),
        };
    }

    public object? Use(Request request, int action, Fields data) => action switch
    {
        selectMode => SelectMode(request, data.Int("mode", 1, table.Modes.Length)),
        claimStop => Claim(request, data.Int("nodeIndex", 0, table.Stops.Length - 1), data.Int("nodeId", 0, int.MaxValue)),
        _ => throw RefusedException.UnknownAction(action),
    };

    /// <summary>The quest opens the machines of the stops that the player has reached, whatever level they ask for.</summary>
    public bool Opens(Request request, int subjectId)
    {
        // At stop 2 the machines of stops 0, 1 and 2 are open. The test for tasks keeps the first
        // machine from opening before a mode was ever chosen. Claim leaves Stop and Tasks alone
        // after the last stop, so the machines stay open until the next choice.
        var state = saved.Get(request);
        return state.Tasks.Length > 0 && table.Stops.Take(state.Stop + 1).Any(stop => stop.Machine == subjectId);
    }

    /// <summary>A round pays by the player's level when he chooses its mode, so the choice must show him that.</summary>
    public override void OnLevelUp(Request request)
    {
        if (saved.Get(request).IsChoosing())
            request.Report(Type, new { type = prizesResult, modeRewardItemsMap = FinalPrizes(request) });
    }

    public override void OnRoundFinished(Request request, in Round round)
    {
        var state = saved.Get(request);
        // Only the current stop's machine counts, not those of stops already passed.
        if (state.IsChoosing() || round.SubjectId != MachineOf(table.Stops[state.Stop]))
            return;
        // A lambda can't capture an "in" parameter, hence the copy.
        var played = round;
        // Finished tasks are left alone, but the report still goes out, so the game also learns of
        // a stop that the dev command has finished.
        if (!state.IsDone())
            saved.Set(request, state = state with { Tasks = [.. state.Tasks.Select(task => task.After(played))] });
        request.Report(Type, new
        {
            type = stopResult,
            nodeIndex = state.Stop,
            nodeStatus = StageOf(state, state.Stop),
            taskUpdateList = state.Tasks.Select(task => task.Update()),
        });
    }

    object SelectMode(Request request, int mode)
    {
        var state = saved.Get(request);
        // A mode can't be changed during a round, as that would reset the stop and its tasks.
        if (request.Player.Level < table.UnlockLevel || !state.IsChoosing())
            throw new RefusedException("no mode to choose");
        // Mode and Bet must be in the state before ArriveAt runs, because the new tasks are made
        // from them.
        saved.Set(request, ArriveAt(state with { Mode = mode, Bet = UsualBet.At(Casino.Progress, request.Player.Level) }, stop: 0));
        return Info(request);
    }

    object Claim(Request request, int stop, int stopId)
    {
        var state = saved.Get(request);
        // After the last stop StageOf would still say Finished, as Stop and Tasks stay the same.
        // The test for choosing is what refuses a second claim then, before anything needs a mode.
        if (state.IsChoosing() || stopId != IdOf(state, stop) || StageOf(state, stop) != TaskStage.Finished)
            throw new RefusedException("no such finished stop");
        bool last = stop == table.Stops.Length - 1;
        var next = last ? state with { Round = state.Round + 1, Mode = 0 } : ArriveAt(state, stop + 1);
        saved.Set(request, next);
        // The chest is paid from the old state: after the last stop the new one has mode 0, for
        // which there is no row.
        return new
        {
            questStatus = StatusOf(next),
            nodeIndex = stop,
            nodeStatus = TaskStage.Claimed,
            rewardItems = request.Grant(RewardsOf(state.Bet, state.Mode, stop)),
            nextNodeIndex = last ? (int?)null : next.Stop,
            nextNode = last ? null : Describe(next, next.Stop),
            nextMode = last ? next.Mode : (int?)null,
            nextRound = last ? next.Round : (int?)null,
            nextModeRewardItemsMap = last ? FinalPrizes(request) : null,
        };
    }

    void Finish(Request request)
    {
        var state = saved.Get(request);
        if (state.IsChoosing())
            throw new RefusedException("no quest is running");
        saved.Set(request, state with { Tasks = [.. state.Tasks.Select(task => task.Done())] });
    }

    QuestState ArriveAt(QuestState state, int stop) => state with { Stop = stop, Tasks = NewTasks(state, stop) };

    /// <summary>
    /// Takes only the table, the mode and the bet, so Describe can show the tasks of stops where
    /// the player is not. The ids start at 1 again at each stop.
    /// </summary>
    PlayerTask[] NewTasks(QuestState state, int stop) =>
        [.. table.Stops[stop].Tasks.Select((rule, index) => rule.Make(index + 1, state.Bet, table.Modes[state.Mode - 1].Effort))];

    /// <summary>
    /// A stop whose machine the casino lacks is played on the first stop's machine, both on the map
    /// and when rounds are counted.
    /// </summary>
    int MachineOf(QuestStop stop) => Casino.Machines.Find(stop.Machine) is null ? table.Stops[0].Machine : stop.Machine;

    /// <summary>
    /// Unique across rounds: with six stops, round 1 has the ids 6 to 11 and round 2 starts at 12.
    /// A late claim from an earlier round therefore fits no stop.
    /// </summary>
    int IdOf(QuestState state, int stop) => state.Round * table.Stops.Length + stop;

    static int StatusOf(QuestState state) => state.IsChoosing() ? choosing : running;

    /// <summary>
    /// The tasks are looked at for the current stop only, since the state holds no others.
    /// </summary>
    static TaskStage StageOf(QuestState state, int stop) =>
        stop < state.Stop ? TaskStage.Claimed
        : stop > state.Stop ? TaskStage.Locked
        : state.IsDone() ? TaskStage.Finished
        : TaskStage.Active;

    /// <summary>
    /// Progress exists for the current stop alone. The tasks of other stops are made anew from
    /// their rules and shown with the stage of the whole stop.
    /// </summary>
    object Describe(QuestState state, int stop) => new
    {
        nodeId = IdOf(state, stop),
        nodeType = 0,
        status = StageOf(state, stop),
        taskList = stop == state.Stop
            ? state.Tasks.Select(task => task.Describe(task.Progress()))
            : NewTasks(state, stop).Select(task => task.Describe(StageOf(state, stop))),
        rewardItems = RewardsOf(state.Bet, state.Mode, stop),
    };

    Reward[] RewardsOf(UsualBet bet, int mode, int stop) =>
        [Reward.Chips(bet.Times(table.Stops[stop].RewardBets * table.Modes[mode - 1].Reward))];

    /// <summary>
    /// The last stop's chest for each mode, keyed from 1 like Mode. It uses the player's present
    /// level, as SelectMode does when it fixes the bet.
    /// </summary>
    Dictionary<int, Reward[]> FinalPrizes(Request request) => Enumerable.Range(1, table.Modes.Length).ToDictionary(
        mode => mode, mode => RewardsOf(UsualBet.At(Casino.Progress, request.Player.Level), mode, table.Stops.Length - 1));
}

sealed record QuestTable(int UnlockLevel, QuestMode[] Modes, QuestStop[] Stops);

/// <summary>
/// Effort goes into the making of the tasks, and Reward multiplies the bets that each chest pays.
/// </summary>
sealed record QuestMode(double Effort, double Reward);

sealed record QuestStop(int Machine, double RewardBets, TaskRule[] Tasks);

sealed record QuestState
{
    public int Round { get; init; } = 1;

    /// <summary>Counted from 1; 0 while the player has to choose.</summary>
    public int Mode { get; init; }

    /// <summary>Fixed when the mode is chosen, so that targets and chests stay as the map has shown them.</summary>
    public UsualBet Bet { get; init; }

    /// <summary>
    /// A position in the table's stops. It keeps its old value while the player chooses, so read it
    /// together with Mode.
    /// </summary>
    public int Stop { get; init; }

    /// <summary>Those of the current stop.</summary>
    public PlayerTask[] Tasks { get; init; } = [];

    public bool IsChoosing() => Mode == 0;

    /// <summary>
    /// Also true for an empty list, and so for a player who has never chosen; check IsChoosing
    /// first.
    /// </summary>
    public bool IsDone() => Tasks.All(task => task.IsDone());
}
