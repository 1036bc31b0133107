/*
 * Turns the server's task JSON into typed tasks and words a description for each kind. The factory
 * picks a class by the type number and calls Initialize, which reads the id and then runs the
 * virtual UpdateTask. Later updates reach UpdateTask alone. A value read in Initialize is
 * therefore fixed at creation, while one read in UpdateTask can change and keeps its old value
 * when the key is absent.
 */
using System.Text.Json.Nodes;
using Parlune.Shell;
using static Hotfix.FeatureTaskType;

namespace Hotfix;

/// <summary>Makes tasks out of the server's JSON. A type that nobody knows gives none.</summary>
public static class FeatureTaskFactory
{
    /// <summary>
    /// A type without a case, such as 0 for an object that names none, gives null instead of an
    /// exception.
    /// </summary>
    public static FeatureTask? CreateTask(JsonObject? taskInfo)
    {
        FeatureTask? task = (FeatureTaskType)JsonHelper.Parse("taskType", 0, taskInfo) switch
        {
            AUTO_FINISH_TASK => new AutoFinishTask(),
            LEVEL_UP_TO => new FeatureTaskLevelUpTo(),
            SPIN_COUNT => new FeatureTaskSpinCount(),
            SPIN_WIN_COUNT => new FeatureTaskWinCount(),
            SPIN_BIG_WIN_COUNT => new FeatureTaskBigWinCount(),
            SPIN_COST_CHIPS => new FeatureTaskCostChip(),
            SPIN_WIN_CHIPS => new FeatureTaskWinChip(),
            SPIN_BIG_WIN_CHIP => new FeatureTaskBigWinChip(),
            SPIN_SPECIFIC_WIN_COUNT => new FeatureTaskSpecificWinCount(),
            SPIN_WIN_CHIPS_IN_COUNT => new FeatureTaskWinChipInCount(),
            _ => null,
        };
        task?.Initialize(taskInfo!);
        return task;
    }

    /// <summary>
    /// Anything but an array gives an empty list. Entries that make no task are dropped and the
    /// rest move up: if the second of three is unknown, the third ends at index 1, which matters to
    /// callers that look tasks up by position.
    /// </summary>
    public static List<FeatureTask> CreateTasks(JsonNode? taskInfos) =>
        [.. (taskInfos as JsonArray ?? []).Select(info => CreateTask(info as JsonObject)).OfType<FeatureTask>()];
}

public sealed class AutoFinishTask() : FeatureTask(AUTO_FINISH_TASK);

public sealed class FeatureTaskLevelUpTo() : FeatureTask(LEVEL_UP_TO)
{
    public long targetLevel { get; private set; }

    /// <summary>
    /// Initialize calls this too, so the level is already set when the task is created.
    /// </summary>
    public override void UpdateTask(JsonObject updateInfo)
    {
        base.UpdateTask(updateInfo);
        targetLevel = JsonHelper.Parse("targetLevel", targetLevel, updateInfo);
    }

    public override string GetDescText() => $"REACH LEVEL {targetLevel.GetCommaFormat()}";
}

public sealed class FeatureTaskSpinCount() : FeatureTask(SPIN_COUNT)
{
    public override string GetDescText() => $"Spin {finishCount} Times";
}

public sealed class FeatureTaskWinCount() : FeatureTask(SPIN_WIN_COUNT)
{
    public override string GetDescText() => $"Win {finishCount} Times";
}

public sealed class FeatureTaskBigWinCount() : FeatureTask(SPIN_BIG_WIN_COUNT)
{
    /// <summary>
    /// A count of 1 reads "Get 1 Big Win", a count of 3 "Get 3 Big Wins".
    /// </summary>
    public override string GetDescText() => finishCount == 1 ? "Get 1 Big Win" : $"Get {finishCount} Big Wins";
}

/// <summary>A task whose description names a sum of chips.</summary>
public abstract class FeatureChipsTask(FeatureTaskType type) : FeatureTask(type)
{
    const int DigitsOfShortenedSum = 10;

    /// <summary>
    /// Shared by the chip tasks so that their sums are written alike.
    /// </summary>
    protected static string Coins(long chips) => $"{chips.GetCommaOrSimplify(DigitsOfShortenedSum)} Coins";
}

public sealed class FeatureTaskCostChip() : FeatureChipsTask(SPIN_COST_CHIPS)
{
    /// <summary>
    /// Here finishCount is a sum of chips, not a number of bets.
    /// </summary>
    public override string GetDescText() => $"Bet {Coins(finishCount)}";
}

public sealed class FeatureTaskWinChip() : FeatureChipsTask(SPIN_WIN_CHIPS)
{
    public override string GetDescText() => $"Win {Coins(finishCount)}";
}

public sealed class FeatureTaskBigWinChip() : FeatureChipsTask(SPIN_BIG_WIN_CHIP)
{
    public override string GetDescText() => $"Big Win {Coins(finishCount)}";
}

public sealed class FeatureTaskSpecificWinCount() : FeatureChipsTask(SPIN_SPECIFIC_WIN_COUNT)
{
    public long specificWin { get; private set; }

    public override void Initialize(JsonObject taskInfo)
    {
        base.Initialize(taskInfo);
        // Read only at creation; a later update that carries this key does not change it.
        specificWin = JsonHelper.Parse("specificWin", 0L, taskInfo);
    }

    /// <summary>
    /// The line breaks suit a narrow text; GetDescLine replaces them with spaces.
    /// </summary>
    public override string GetDescText() => $"Win Over\n{Coins(specificWin)}\n{finishCount} Times";
}

public sealed class FeatureTaskWinChipInCount() : FeatureChipsTask(SPIN_WIN_CHIPS_IN_COUNT)
{
    public int targetSpinCount { get; private set; }
    public int currentSpinCount { get; private set; }

    public override void Initialize(JsonObject taskInfo)
    {
        base.Initialize(taskInfo);
        targetSpinCount = JsonHelper.Parse("targetSpinCount", 0, taskInfo);
    }

    /// <summary>
    /// Runs first from within base.Initialize, when targetSpinCount is still 0, so nothing here may
    /// depend on that.
    /// </summary>
    public override void UpdateTask(JsonObject updateInfo)
    {
        base.UpdateTask(updateInfo);
        currentSpinCount = JsonHelper.Parse("currentSpinCount", currentSpinCount, updateInfo);
    }

    /// <summary>
    /// With 50 spins allowed and 12 used, 38 remain.
    /// </summary>
    public int GetRemainCount() => targetSpinCount - currentSpinCount;

    public override string GetDescText() => $"Win {Coins(finishCount)} In {targetSpinCount} Spins";
}
