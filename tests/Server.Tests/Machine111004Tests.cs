/*
 * Checks the merging of masks, the piles of wilds and the odds table directly, without playing a
 * spin.
 */
using Parlune.Server.Machines.QueenNereb;
using Parlune.Server.Slots;
using Xunit;

namespace Parlune.Server.Tests;

public sealed class Machine111004Tests
{
    /// <summary>Boards are written from the top row down: "#" is a mask from the start, "+" one that lands later.</summary>
    [Theory]
    [InlineData("...../###../.....", "1x1 1x1 1x1")]
    [InlineData("#..../#..##/#..##", "3x1 2x2")]
    [InlineData("++.../##.../##...", "3x2")]
    [InlineData("#..../#+.../#+...", "2x1 3x1")]
    [InlineData("+++++/##+##/##+##", "3x5")]
    public void Masks_merge_into_the_largest_blocks_that_cut_no_standing_one(string board, string kinds)
    {
        string[] rows = board.Split('/');
        // The text starts with the top row, which is row 2, so the row has to be turned round.
        IEnumerable<Cell> Marked(char mark) => Grids.Cells([3, 3, 3, 3, 3]).Where(cell => rows[2 - cell.Row][cell.Col] == mark);

        // Merging twice makes the first blocks standing ones. In "#..../#+.../#+..." the standing
        // 3x1 may not be cut, so the late masks form a 2x1 of their own.
        var blocks = Block.Merge(Block.Merge([], Marked('#')), Marked('+'));

        Assert.Equal(kinds, string.Join(' ', blocks.Select(block => block.Kind())));
    }

    [Fact]
    public void Only_wilds_that_touch_on_a_reel_that_the_win_reaches_are_a_pile()
    {
        // Each word is a reel, read from row 0. The wilds of reel 1 do not touch, and those of
        // reel 4 do but lie beyond a win of four reels.
        int[][] grid = [.. "... W.W .WW WWW WW.".Split().Select(reel => reel.Select(cell => cell == 'W' ? Symbol.Wild : 1005).ToArray())];

        Assert.Equal(new Dictionary<int, int[]> { [2] = [1, 2], [3] = [0, 1, 2] }, Machine111004.Piles(grid, reels: 4));
        Assert.Null(Machine111004.Piles(grid, reels: 2));
    }

    [Fact]
    public void A_jackpot_pays_more_than_the_sums_beside_it()
    {
        var odds = JsonTable.Load<Odds>("Odds_111004.json");

        foreach (var table in odds.Respins.Prizes.Values)
        {
            // A negative prize stands for a jackpot: -1 is level 0, -2 is level 1.
            foreach (int jackpot in table.Values.Where(prize => prize < 0))
                Assert.True(odds.Jackpot.Rate(-jackpot - 1, odds.Jackpot.BaseValue) > table.Values.Max());
        }
    }
}
