namespace Parlune.Server.Slots;

/// <summary>The paylines that a grid wins, null for none, and their sum.</summary>
public readonly record struct LineWins(WinLine[]? Lines, long Chips);

/// <summary>
/// Pays for equal symbols along paylines, from the left reel on. A wild stands for any symbol that pays; wilds at the
/// start of a line count as the best symbol where that pays more.
/// </summary>
public sealed class Paylines
{
    /// <summary>Pays are given in fiftieths of the total bet: the lines that a base bet buys.</summary>
    public const int BetUnits = 50;

    readonly int[][] lines;
    readonly int[]?[] pays = new int[]?[Symbol.LastOrdinary - Symbol.FirstOrdinary + 1];
    readonly int[] wildPays;

    /// <param name="pays">For each symbol, what its runs pay. The last number is for a run across all reels.</param>
    public Paylines(MachineFile file, int panel, IReadOnlyDictionary<int, int[]> pays)
    {
        lines = [.. file.WinLines[file.Panels[panel].WinLineIndex].Select(line => line.Rows)];
        int reels = file.Panels[panel].ColNum;
        foreach (var (symbol, pay) in pays)
            this.pays[symbol - Symbol.FirstOrdinary] = [.. new int[1 + reels - pay.Length], .. pay];
        wildPays = [.. Enumerable.Range(0, 1 + reels).Select(length => this.pays.Max(pay => pay?[length] ?? 0))];
    }

    /// <summary>The average of so many total bets, rounded down to a bet that pays whole chips.</summary>
    public static long AverageBet(long staked, long bets) => staked / bets / BetUnits * BetUnits;

    /// <param name="multiplier">The factor of each cell, where wilds multiply the lines that they are part of.</param>
    public LineWins Evaluate(int[][] grid, long totalBet, Func<Cell, int>? multiplier = null)
    {
        List<WinLine>? won = null;
        long units = 0;
        for (int line = 0; line < lines.Length; line++)
        {
            long pay = Pay(grid, lines[line], out int length);
            if (pay == 0)
                continue;
            for (int column = 0; multiplier is not null && column < length; column++)
                pay *= multiplier(new Cell(column, lines[line][column]));
            (won ??= []).Add(new WinLine(line, length, (double)pay / BetUnits, (1 << length) - 1));
            units += pay;
        }
        return new LineWins(won?.ToArray(), totalBet / BetUnits * units);
    }

    int Pay(int[][] grid, int[] rows, out int length)
    {
        int wilds = 0;
        while (wilds < grid.Length && Symbol.IsWild(grid[wilds][rows[wilds]]))
            wilds++;
        length = wilds;
        if (wilds == grid.Length || grid[wilds][rows[wilds]] is var symbol && !Symbol.IsOrdinary(symbol))
            return wildPays[wilds];

        int run = wilds + 1;
        while (run < grid.Length && grid[run][rows[run]] is var next && (next == symbol || Symbol.IsWild(next)))
            run++;
        int pay = pays[symbol - Symbol.FirstOrdinary]?[run] ?? 0;
        if (pay < wildPays[wilds])
            return wildPays[wilds];
        length = run;
        return pay;
    }
}
