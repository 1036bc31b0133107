using System.Text.Json;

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

/// <summary>A symbol that stays in place during respins. Its fields are named as the client reads them.</summary>
/// <param name="Param">Its value, usually in total bets; negative numbers stand for jackpots.</param>
public sealed record LockedCell(int Col, int Row, int SymbolId, double Param = 0)
{
    /// <summary>What a value in total bets pays.</summary>
    public long Chips(long totalBet) => Prize.Chips(Param, totalBet);
}

/// <summary>
/// A feature that takes several requests: free spins or a bonus game. One answer triggers it, each further request
/// plays one step of it, and a last one collects. It is part of the saved state, so the player finds it as he left it.
/// </summary>
public sealed record FeatureRun
{
    /// <summary>The type by which the client knows a bonus that is only a choice waiting to be made.</summary>
    public const int WaitingChoice = -1;

    public RunStage Stage { get; init; }

    /// <summary>The machine's own kind of this feature; the client's "typeId".</summary>
    public int Type { get; init; }
    public long TotalBet { get; init; }
    public int Left { get; init; }
    public int Total { get; init; }

    /// <summary>What the round had won before this feature began. It is paid together with the feature's own win.</summary>
    public long StartWin { get; init; }
    public long Win { get; init; }

    /// <summary>The greatest win that a single spin has shown on the reels.</summary>
    public long BestWin { get; init; }

    /// <summary>The reels as they stood when it was triggered; they come back at its end.</summary>
    public int[][] Trigger { get; init; } = [];

    /// <summary>What lay on those reels besides symbols, such as the values of coins.</summary>
    public JsonElement? TriggerExtra { get; init; }

    /// <summary>The locked cells in the order in which they landed. Null unless this is a respin game.</summary>
    public LockedCell[]? Locked { get; init; }

    public long WholeWin => StartWin + Win;

    /// <summary>The big-win show at the end is left out where a single spin won it all and has had its own.</summary>
    WinInfo Celebrated => WinInfo.Of(Win == BestWin ? 0 : Win, TotalBet);

    TriggerPanel[] TriggerPanels => Trigger.Length == 0 ? [] : [new TriggerPanel(Trigger, TriggerExtra)];

    public FeatureRun WithTriggerExtra(object extra) => this with { TriggerExtra = ClientJson.From(extra) };

    /// <summary>The symbols with a value that lay there: without them the grid would come back with other values.</summary>
    public FeatureRun WithTriggerValues(LockedCell[] symbols) => WithTriggerExtra(new { newLinkInfos = symbols });

    /// <summary>After one spin or pick, which may have won further ones. With none left, the award comes next.</summary>
    public FeatureRun Played(int added = 0) => Stage is RunStage.Triggered or RunStage.Running
        ? WithLeft(Left - 1 + added) with { Total = Total + added }
        : throw new InvalidOperationException($"no spin to play while {Stage}");

    /// <summary>With more spins or picks, even if the last one has just been played.</summary>
    public FeatureRun Extended(int added) => WithLeft(Left + added) with { Total = Total + added };

    /// <summary>After one respin. What landed is locked, and replaces what was locked in the same place.</summary>
    /// <param name="resets">Whether the counter goes back to its start when something has landed.</param>
    /// <param name="cells">The game ends when so many cells are locked.</param>
    public FeatureRun Respun(IReadOnlyList<LockedCell> landed, bool resets, int cells = int.MaxValue, int added = 0)
    {
        var run = Played(added) with
        {
            Locked = [.. Locked!.Where(old => !landed.Any(cell => cell.Col == old.Col && cell.Row == old.Row)), .. landed],
        };
        if (run.Locked!.Length >= cells)
            return run.Ended();
        return resets && landed.Count > 0 ? run.WithLeft(run.Total) : run;
    }

    /// <summary>The cells of a respin game that can still take a symbol.</summary>
    /// <param name="rows">The height of each reel.</param>
    public List<Cell> OpenCells(int[] rows)
    {
        var open = Grids.Cells(rows);
        foreach (var cell in Locked!)
            open.Remove(new Cell(cell.Col, cell.Row));
        return open;
    }

    /// <summary>The grid of a respin game: the locked symbols, and one other symbol in all open cells.</summary>
    public int[][] LockedGrid(int[] rows, int open)
    {
        int[][] grid = [.. rows.Select(height => Enumerable.Repeat(open, height).ToArray())];
        foreach (var cell in Locked!)
            grid[cell.Col][cell.Row] = cell.SymbolId;
        return grid;
    }

    /// <summary>Over, whatever was left: the next request collects.</summary>
    public FeatureRun Ended() => WithLeft(0);

    /// <summary>Over with this very answer. For games whose client sends no request to collect.</summary>
    public FeatureRun Finished() => this with { Stage = RunStage.Finished, Left = 0 };

    FeatureRun WithLeft(int left) => this with { Stage = left > 0 ? RunStage.Running : RunStage.Award, Left = left };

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
        TriggerSymbolPanels = TriggerPanels,
    };

    /// <summary>The client adds up the running wins of both records, so inside free spins only theirs carries it.</summary>
    public StepSpinInfo ToStepSpinInfo(bool insideFreeSpins) => new()
    {
        TypeId = Type,
        Status = Stage switch { RunStage.Triggered => 1, RunStage.Finished => 3, _ => 2 },
        TotalBet = TotalBet,
        CurrentCount = Total - Left,
        StartWinChips = StartWin,
        TotalWinChips = Win,
        FinalWinChips = insideFreeSpins ? 0 : WholeWin,
        WinInfo = Celebrated,
        IsStepSpin = Stage is RunStage.Running or RunStage.Award,
        TriggerSymbolPanels = TriggerPanels,
    };

    /// <summary>Null unless this is a respin game.</summary>
    public LinkBonus? ToLinkBonus() => Locked is null ? null : new LinkBonus(Stage switch
    {
        RunStage.Triggered => LinkBonus.Start,
        RunStage.Running => LinkBonus.Respin,
        RunStage.Award => LinkBonus.Award,
        _ => LinkBonus.Finish,
    }, TotalBet, Left, Total);
}
