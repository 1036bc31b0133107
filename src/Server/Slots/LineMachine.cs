namespace Parlune.Server.Slots;

/// <summary>What every file of odds holds. A machine derives from it and adds the odds of its features.</summary>
public abstract record MachineOdds
{
    public required Jackpot Jackpot { get; init; }

    /// <summary>For each symbol, what its runs pay: see <see cref="Paylines"/>.</summary>
    public required Dictionary<int, int[]> Pays { get; init; }

    /// <summary>The total bets that unlock jackpots or features, ascending. Where the file has none, all is open at every bet.</summary>
    public long[] UnlockTotalBets { get; init; } = [0];
}

/// <summary>A machine whose first panel spins on strips and pays along lines, with its odds in Odds_&lt;id&gt;.json.</summary>
public abstract class LineMachine<TState, TExtra, TOdds> : Machine<TState, TExtra>
    where TState : MachineState, new()
    where TExtra : ExtraInfo, new()
    where TOdds : MachineOdds
{
    protected readonly TOdds odds;
    protected readonly MachineFile file;
    protected readonly Strips strips;
    protected readonly Paylines paylines;

    protected LineMachine(int subjectId)
    {
        SubjectId = subjectId;
        odds = JsonTable.Load<TOdds>($"Odds_{subjectId}.json");
        file = MachineFile.Load(subjectId);
        strips = new Strips(file, panel: 0, group: 0);
        paylines = new Paylines(file, panel: 0, odds.Pays);
    }

    public sealed override int SubjectId { get; }
    public sealed override Jackpot Jackpot => odds.Jackpot;

    protected override long[] UnlockTotalBets => odds.UnlockTotalBets;

    /// <summary>Shows a grid and wins its lines.</summary>
    protected void ShowAndPay(Step<TState, TExtra> step, int[][] grid) => step.Show(grid, paylines.Evaluate(grid, step.TotalBet));
}
