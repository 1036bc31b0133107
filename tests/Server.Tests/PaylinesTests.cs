/*
 * Evaluates a single line over five reels of one cell each, with pays for runs of 3, 4 and 5.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class PaylinesTests
{
    static readonly Paylines oneLine = new(
        new MachineFile { Panels = [new PanelShape(5, [1, 1, 1, 1, 1], 0)], WinLines = [[new Payline([0, 0, 0, 0, 0])]] },
        panel: 0, new Dictionary<int, int[]> { [1000] = [100, 500, 2500], [1001] = [10, 50, 250] });

    /// <summary>
    /// Symbol 1 is wild and also pays as 1000. In "1 1 1 1001 1000" three wilds pay 100, more than
    /// the 50 for four of 1001.
    /// </summary>
    [Theory]
    [InlineData("1000 1000 1000 1001 1000", 3, 100)]
    [InlineData("1000 1 1000 1000 1", 5, 2500)]
    [InlineData("1000 1000 6 1000 1000", 0, 0)]
    [InlineData("2 2 2 1000 1000", 0, 0)]
    [InlineData("1001 1000 1000 1000 1000", 0, 0)]
    [InlineData("1 1 1 1001 1001", 5, 250)]
    [InlineData("1 1 1 1001 1000", 3, 100)]
    [InlineData("1 1 1 1 2", 4, 500)]
    [InlineData("1 1 1 1 1", 5, 2500)]
    public void Line_pays_its_best_run_from_the_left(string symbols, int length, int pay)
    {
        var won = oneLine.Evaluate([.. symbols.Split(' ').Select(symbol => new[] { int.Parse(symbol) })], Paylines.BetUnits);
        // Lines is null when nothing is won, which counts as length 0.
        Assert.Equal((length, pay), (won.Lines?.Single().Num ?? 0, won.Chips));
    }

    /// <summary>
    /// The run covers reels 0 to 2, with factors 1, 2 and 3. The wild on reel 4 would bring 5, but
    /// lies outside it.
    /// </summary>
    [Fact]
    public void Only_cells_of_the_run_multiply_it() => Assert.Equal(10 * 2 * 3,
        oneLine.Evaluate([[1001], [1], [1], [1000], [1]], Paylines.BetUnits, cell => cell.Col is 0 or 3 ? 1 : cell.Col + 1).Chips);
}
