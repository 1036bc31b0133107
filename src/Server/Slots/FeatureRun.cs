namespace Parlune.Server.Slots;

public enum RunStage
{
    None = 0,
    /// <summary>Won by the last answer, not begun yet.</summary>
    Triggered = 1,
    Running = 2,
    /// <summary>Played to its end; one more request collects the win.</summary>
    Award = 3,
    Finished = 4,
}

/// <summary>
/// A feature that goes over several requests: free spins, a bonus game. One answer triggers it, each further request
/// plays one spin of it, and a last one collects. It is part of the machine's saved state, so the player finds it as
/// he left it. Its spins are played at the bet that was paid for it, and its win is held back until the end.
/// </summary>
public sealed record FeatureRun
{
    public RunStage Stage { get; init; }

    /// <summary>The machine's own kind of this feature.</summary>
    public int Type { get; init; }
    public long TotalBet { get; init; }
    public int Left { get; init; }
    public int Total { get; init; }

    /// <summary>The win of the spin that triggered it, paid together with the feature's own.</summary>
    public long StartWin { get; init; }
    public long Win { get; init; }

    /// <summary>The greatest win of a single spin.</summary>
    public long BestWin { get; init; }

    /// <summary>The reels as they stood when it was triggered; they come back at its end.</summary>
    public int[][] Trigger { get; init; } = [];

    public long WholeWin => StartWin + Win;

    /// <summary>The win as it is celebrated at the end; not again where a single spin has won it all.</summary>
    WinInfo Celebrated => WinInfo.Of(Win == BestWin ? 0 : Win, TotalBet);

    public static FeatureRun Start(long totalBet, int spins, long startWin, int[][] trigger, int type = 0) => new()
    {
        Stage = RunStage.Triggered,
        Type = type,
        TotalBet = totalBet,
        Left = spins,
        Total = spins,
        StartWin = startWin,
        Trigger = trigger,
    };

    /// <summary>After one spin, which may have won further ones.</summary>
    public FeatureRun Played(long win, int added = 0)
    {
        if (Stage is not (RunStage.Triggered or RunStage.Running))
            throw new InvalidOperationException($"no spin to play while {Stage}");
        int left = Left - 1 + added;
        return this with
        {
            Stage = left > 0 ? RunStage.Running : RunStage.Award,
            Left = left,
            Total = Total + added,
            Win = Win + win,
            BestWin = Math.Max(BestWin, win),
        };
    }

    public FeatureRun Collected() => Stage == RunStage.Award
        ? this with { Stage = RunStage.Finished }
        : throw new InvalidOperationException($"nothing to collect while {Stage}");

    public FreeSpinInfo ToFreeSpinInfo(int added = 0) => new()
    {
        // The spin that triggers free spins is itself a paid one.
        IsFreeSpin = Stage is RunStage.Running or RunStage.Award,
        NewCount = added,
        TotalBet = TotalBet,
        LeftCount = Left,
        TotalCount = Total,
        StartWinChips = StartWin,
        TotalWinChips = Win,
        FinalWinChips = WholeWin,
        WinInfo = Celebrated,
        Status = Stage,
        TypeId = Type,
        TriggerSymbolPanels = [new TriggerPanel(Trigger)],
    };

    /// <summary>Inside free spins their record carries the running win: the client adds the two.</summary>
    public StepSpinInfo ToStepSpinInfo(bool insideFreeSpins) => new()
    {
        Status = Stage switch { RunStage.Triggered => 1, RunStage.Finished => 3, _ => 2 },
        TotalBet = TotalBet,
        CurrentCount = Total - Left,
        StartWinChips = StartWin,
        TotalWinChips = Win,
        FinalWinChips = insideFreeSpins ? 0 : WholeWin,
        WinInfo = Celebrated,
        IsStepSpin = Stage is RunStage.Running or RunStage.Award,
        TriggerSymbolPanels = [new TriggerPanel(Trigger)],
    };
}
