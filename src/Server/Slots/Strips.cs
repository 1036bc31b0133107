namespace Parlune.Server.Slots;

/// <summary>The reel strips of a panel. The client lets the same ones roll by.</summary>
public sealed class Strips(MachineFile file, int panel, int group)
{
    readonly int[][][] sets = file.ReelSymbolSeq[group];
    readonly int rows = file.Panels[panel].RowNum[0];

    public int StopCount(int set, int column) => sets[set][column].Length;

    public int[] DrawStops(int set, Chance chance)
    {
        var stops = new int[sets[set].Length];
        for (int column = 0; column < stops.Length; column++)
            stops[column] = chance.Below(sets[set][column].Length);
        return stops;
    }

    /// <summary>What the reels show at these stops. Places that the strips leave open are filled with one symbol.</summary>
    public int[][] Show(int set, int[] stops, int filling)
    {
        var grid = new int[stops.Length][];
        for (int column = 0; column < stops.Length; column++)
        {
            int[] strip = sets[set][column];
            int[] window = grid[column] = new int[rows];
            for (int row = 0; row < rows; row++)
            {
                int symbol = strip[(stops[column] + row) % strip.Length];
                window[row] = symbol < 0 ? filling : symbol;
            }
        }
        return grid;
    }
}
