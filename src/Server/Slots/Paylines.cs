namespace Parlune.Server.Slots;

/// <summary>Pays for equal symbols along lines, from the left reel on. Wilds stand for any symbol that pays.</summary>
public sealed class Paylines
{
    /// <summary>Pays are given in fiftieths of the total bet: the lines that a base bet buys.</summary>
    public const int BetUnits = 50;

    readonly int[][] lines;
    readonly int[]?[] pays;

    /// <param name="pays">For each symbol what one, two, three ... of it pay; it may begin later and end with the last reel.</param>
    public Paylines(MachineFile file, int panel, IReadOnlyDictionary<int, int[]> pays)
    {
        lines = [.. file.WinLines[file.Panels[panel].WinLineIndex].Select(line => line.Rows)];
        this.pays = new int[]?[pays.Keys.Max() - Symbol.FirstOrdinary + 1];
        int reels = file.Panels[panel].ColNum;
        foreach (var (symbol, pay) in pays)
            this.pays[symbol - Symbol.FirstOrdinary] = [.. new int[1 + reels - pay.Length], .. pay];
    }

    /// <summary>The lines a grid wins, and their sum; no list when there are none.</summary>
    public WinLine[]? Evaluate(int[][] grid, long totalBet, out long win)
    {
        List<WinLine>? won = null;
        int units = 0;
        for (int line = 0; line < lines.Length; line++)
        {
            int pay = Pay(grid, lines[line], out int length);
            if (pay == 0)
                continue;
            (won ??= []).Add(new WinLine(line, length, (double)pay / BetUnits, (1 << length) - 1));
            units += pay;
        }
        win = totalBet / BetUnits * units;
        return won?.ToArray();
    }

    int Pay(int[][] grid, int[] rows, out int length)
    {
        int symbol = Symbol.Wild;
        for (length = 0; length < grid.Length; length++)
        {
            int next = grid[length][rows[length]];
            if (Symbol.IsWild(next))
                continue;
            if (symbol == Symbol.Wild && Symbol.IsOrdinary(next))
                symbol = next;
            else if (next != symbol)
                break;
        }
        return symbol == Symbol.Wild ? 0 : pays[symbol - Symbol.FirstOrdinary]?[length] ?? 0;
    }
}
