using Parlune.Server.Features;

namespace Parlune.Server.Activities.Tasks;

enum TaskType
{
    Welcome = 1,
    ReachLevel = 1002,
    Spins = 3001,
    Wins = 3002,
    BigWins = 3003,
    BetChips = 3004,
    WinChips = 3005,
    BigWinChips = 3006,
    WinsOver = 3007,
    WinChipsInSpins = 3008,
}

/// <summary>How far a task, a milestone or a stop of the quest has come.</summary>
enum TaskStage { Locked = 1, Active = 2, Finished = 3, Claimed = 4 }

/// <summary>Something a player has to do, and how much of it he has done.</summary>
sealed record PlayerTask(int Id, TaskType Type, long Target)
{
    public long Count { get; init; }

    /// <summary>The win that a round must exceed, for <see cref="TaskType.WinsOver"/>.</summary>
    public long? Over { get; init; }

    /// <summary>The spins of one attempt at <see cref="TaskType.WinChipsInSpins"/>, and how many of them are used.</summary>
    public int? Spins { get; init; }
    public int? SpinsUsed { get; init; }

    public bool IsDone() => Count >= Target;

    public PlayerTask Done() => this with { Count = Target };

    public PlayerTask After(in Round round)
    {
        if (IsDone())
            return this;
        var counted = this with { Count = Math.Min(Target, Count + Gain(round)), SpinsUsed = SpinsUsed + 1 };
        bool attemptFailed = !counted.IsDone() && counted.SpinsUsed >= Spins;
        return attemptFailed ? this with { Count = 0, SpinsUsed = 0 } : counted;
    }

    long Gain(in Round round) => Type switch
    {
        TaskType.Spins => 1,
        TaskType.Wins when round.Win > 0 => 1,
        TaskType.BigWins when round.IsBigWin => 1,
        TaskType.WinsOver when round.Win > Over => 1,
        TaskType.BetChips => round.Bet,
        TaskType.WinChips or TaskType.WinChipsInSpins => round.Win,
        TaskType.BigWinChips when round.IsBigWin => round.Win,
        _ => 0,
    };

    /// <summary>The stage of a task that is the player's current one.</summary>
    public TaskStage Progress() => IsDone() ? TaskStage.Finished : TaskStage.Active;

    /// <summary>The whole task as the client reads it.</summary>
    public object Describe(TaskStage stage, Reward[]? rewards = null) => new
    {
        taskId = Id,
        taskType = Type,
        currentCount = Count,
        finishCount = Target,
        status = stage,
        targetLevel = Type == TaskType.ReachLevel ? Target : (long?)null,
        specificWin = Over,
        targetSpinCount = Spins,
        currentSpinCount = SpinsUsed,
        rewardItems = rewards,
    };

    /// <summary>What a spin can change.</summary>
    public object Update() => new { taskId = Id, currentCount = Count, status = Progress(), currentSpinCount = SpinsUsed };
}
