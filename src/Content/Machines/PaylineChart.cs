using System.Text.Json.Nodes;
using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Machines;

/// <summary>Draws the paylines of the first panel: for each its number, and a small grid with the line's cells lit.</summary>
sealed class PaylineChart
{
    const float NumberWidth = 34;
    const float Padding = 7;
    const float CellGap = 2;
    const string UnlitCell = "#50cdb6ff";
    const string LitCell = "#ffd23c";

    readonly int[] reelHeights;
    readonly int[][] lines;

    public PaylineChart(JsonNode config)
    {
        int[] heights = config.At<int[]>("panels/0/RowNum");
        int reels = config.At<int>("panels/0/ColNum");
        int set = config.At<int>("panels/0/WinLineIndex");
        reelHeights = heights is [var all] ? [.. Enumerable.Repeat(all, reels)] : heights;
        lines = [.. config.EntriesAt($"winLines/{set}").Select(line => line.At<int[]>("rows"))];
    }

    public int Count => lines.Length;

    /// <summary>The side of a grid's cells on a card of this size.</summary>
    public float CellSize(float width, float height) =>
        MathF.Floor(Math.Min((width - NumberWidth - 2 * Padding) / reelHeights.Length, (height - 2 * Padding) / reelHeights.Max()));

    public Node Card(int line, float width, float height)
    {
        float cell = CellSize(width, height);
        float gridWidth = cell * reelHeights.Length;
        return Field($"Payline{line + 1}", width, height).With(
            Text("Number", $"{line + 1}", Styles.White(Styles.SmallestInPortrait), NumberWidth).At(-gridWidth / 2, 0),
            Area("Grid", Cells(lines[line], cell)).At(NumberWidth / 2, 0));
    }

    /// <summary>Row 0 is the lowest, and reels of different heights share their middle.</summary>
    IEnumerable<Node> Cells(int[] line, float size) =>
        from reel in Enumerable.Range(0, reelHeights.Length)
        from row in Enumerable.Range(0, reelHeights[reel])
        let lit = line[reel] == row
        select Effects.Patch(lit ? "Lit" : "Unlit", lit ? LitCell : UnlitCell, size - CellGap, size - CellGap)
            .At((reel - (reelHeights.Length - 1) / 2f) * size, (row - (reelHeights[reel] - 1) / 2f) * size);
}
