using Parlune.Server.Slots;

namespace Parlune.Server.Machines;

/// <summary>The reels at rest.</summary>
sealed class StoppedReels111001
{
    /// <summary>Where on its strip each reel has stopped.</summary>
    public int[] Stops { get; init; } = [];

    public required int[][] Grid { get; init; }

    /// <summary>What fills the open places of the strips.</summary>
    public int Special { get; init; }
    public int Gems { get; set; }
    public bool WinFreeSpins => Gems >= Reels111001.GemsForFreeSpins;
    public Cell[]? RapidHits { get; set; }

    /// <summary>Cells of each kind of star; null when none landed.</summary>
    public Cell[][]? Stars { get; set; }
    public WinLine[]? WinLines { get; set; }
    public long LineWin { get; set; }
    public int JackpotLevel { get; set; }
    public long JackpotWin { get; set; }
    public long Win => LineWin + JackpotWin;

    public int Count(int symbol)
    {
        int count = 0;
        foreach (int[] reel in Grid)
            foreach (int shown in reel)
                if (shown == symbol)
                    count++;
        return count;
    }

    public Cell[] CellsOf(int symbol)
    {
        var cells = new List<Cell>();
        for (int column = 0; column < Grid.Length; column++)
            for (int row = 0; row < Grid[column].Length; row++)
                if (Grid[column][row] == symbol)
                    cells.Add(new Cell(column, row));
        return [.. cells];
    }
}
