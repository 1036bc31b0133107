namespace Parlune.Server.Slots;

/// <summary>The reel strips of a panel; the client scrolls through the same ones. Negative entries are placeholders.</summary>
public sealed class Strips(MachineFile file, int panel, int group)
{
    readonly int[][][] sets = file.ReelSymbolSeq[group];

    /// <summary>The height of each reel.</summary>
    public int[] Rows { get; } = file.Panels[panel].Rows;

    public int StopCount(int set, int column) => sets[set][column].Length;

    public int[] DrawStops(int set, Chance chance)
    {
        var stops = new int[sets[set].Length];
        for (int column = 0; column < stops.Length; column++)
            stops[column] = chance.Below(sets[set][column].Length);
        return stops;
    }

    /// <summary>What the reels show at random stops.</summary>
    public int[][] Spin(int set, Chance chance, params ReadOnlySpan<int> filling) => Show(set, DrawStops(set, chance), filling);

    /// <summary>What the reels show at these stops.</summary>
    /// <param name="filling">The symbol for the placeholders: one for all reels, or one for each. With none, they stay.</param>
    public int[][] Show(int set, int[] stops, params ReadOnlySpan<int> filling)
    {
        var grid = new int[stops.Length][];
        for (int column = 0; column < stops.Length; column++)
        {
            int[] strip = sets[set][column];
            int[] window = grid[column] = new int[Rows[column]];
            for (int row = 0; row < window.Length; row++)
            {
                int symbol = strip[(stops[column] + row) % strip.Length];
                window[row] = symbol >= 0 || filling.IsEmpty ? symbol : filling[filling.Length == 1 ? 0 : column];
            }
        }
        return grid;
    }
}
