/*
 * Checks the pure calculations of machine 111002, the wheel column and the worth of symbol groups,
 * without a running game.
 */
using System.Text.Json;
using Hotfix.Slot.Machines.Plumepaw;
using Xunit;

namespace Parlune.Game.Tests.Machines;

public class Machine111002Tests
{
    /// <summary>
    /// Seven rows wrap around the ring with the prize in the fourth. Negative values take two rows,
    /// a tall prize having its second in the centre, and may be cut at the edge, as -1 is in the
    /// last case.
    /// </summary>
    [Theory]
    [InlineData(new[] { 5, -1, 3, 2, -10, 4, 1 }, 4, new[] { 3, 2, -10, -10, 4, 1, 5 })]
    [InlineData(new[] { -2, 6, 8, -1, 2 }, 2, new[] { -2, -2, 6, 8, -1, -1, 2 })]
    [InlineData(new[] { 3, -4, 7, 9, 1 }, 0, new[] { 7, 9, 1, 3, -4, -4, 7 })]
    [InlineData(new[] { -1, 2, 3, 4, 5, 6, -110 }, 3, new[] { -1, 2, 3, 4, 5, 6, -110 })]
    public void Wheel_rests_with_the_prize_in_its_centre_and_tall_values_on_two_rows(int[] ring, int index, int[] rows) =>
        Assert.Equal(rows, WheelValues.Column(ring, index));

    /// <summary>
    /// 3,702 is 3 × 1,234, a tenth of the bet rounded down first; .3 × 12,345 would give 3,703.
    /// </summary>
    [Theory]
    [InlineData(1002, 2, 5_000, 5_000)]
    [InlineData(1003, 1, 12_345, 3_702)]
    [InlineData(1004, 6, 5_000, 20_000)]
    public void Label_shows_what_a_group_is_worth_even_beyond_its_ladder(int kind, int count, long totalBet, long value) =>
        Assert.Equal(value, SpecialGameState111002.GroupValue(kind, count, totalBet));

    [Fact]
    public void Labels_climb_the_ladders_that_the_server_pays_by() =>
        Assert.Equal(ServerOdds.Of(111002)["battle"]!["ladders"].Deserialize<decimal[][]>(), SpecialGameState111002.FightSymbolMultiBet);
}
