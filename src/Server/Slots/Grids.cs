namespace Parlune.Server.Slots;

/// <summary>Grids of symbols are [column][row], column 0 on the left, row 0 at the bottom. Columns may differ in height.</summary>
public static class Grids
{
    /// <summary>All cells of reels of these heights, column by column.</summary>
    public static List<Cell> Cells(int[] rows)
    {
        var cells = new List<Cell>(rows.Sum());
        for (int column = 0; column < rows.Length; column++)
            for (int row = 0; row < rows[column]; row++)
                cells.Add(new Cell(column, row));
        return cells;
    }

    /// <summary>Classic reels that show this line in their middle row, between blanks.</summary>
    public static int[][] Classic(int[] line) => Array.ConvertAll(line, symbol => new[] { Symbol.Blank, symbol, Symbol.Blank });

    public static int[][] Copy(this int[][] grid) => Array.ConvertAll(grid, reel => reel.ToArray());

    public static int CountOf(this int[][] grid, int symbol)
    {
        int count = 0;
        foreach (int[] reel in grid)
            count += reel.AsSpan().Count(symbol);
        return count;
    }

    public static Cell[] CellsOf(this int[][] grid, int symbol) => grid.CellsOf(shown => shown == symbol);

    public static Cell[] CellsOf(this int[][] grid, Func<int, bool> matches)
    {
        var cells = new List<Cell>();
        for (int column = 0; column < grid.Length; column++)
            for (int row = 0; row < grid[column].Length; row++)
                if (matches(grid[column][row]))
                    cells.Add(new Cell(column, row));
        return [.. cells];
    }

    /// <summary>
    /// Puts a symbol on random cells that hold an ordinary symbol or a wild, and returns them. Where too few of those
    /// are left, fewer are laid.
    /// </summary>
    public static Cell[] Lay(this int[][] grid, int symbol, int count, Chance chance)
    {
        if (count == 0)
            return [];
        var cells = chance.Take(grid.CellsOf(shown => shown != symbol && (Symbol.IsOrdinary(shown) || Symbol.IsWild(shown))), count);
        grid.Fill(cells, symbol);
        return cells;
    }

    public static void Fill(this int[][] grid, IEnumerable<Cell> cells, int symbol)
    {
        foreach (var (column, row) in cells)
            grid[column][row] = symbol;
    }
}
