/*
 * Checks which cells a bubble of Machine112007 covers, and that bubbles are kept apart by bet.
 */
using Parlune.Server.Machines.Driftbloom;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine112007Tests
{
    /// <summary>
    /// A small bubble that bursts covers 3 * 3 = 9 cells, but in the corner only 2 * 2 = 4 of them
    /// lie on the reels.
    /// </summary>
    [Theory]
    [InlineData(Bubble.Small, 2, 2, true, 9)]
    [InlineData(Bubble.Small, 0, 0, true, 4)]
    [InlineData(Bubble.Big, 1, 2, true, 12)]
    [InlineData(Bubble.Big, 3, 5, false, 2)]
    [InlineData(Bubble.Big, 0, -1, true, 5)]
    public void Bubble_makes_only_cells_of_the_reels_wild(int type, int col, int row, bool bursts, int cells) =>
        Assert.Equal(cells, new Bubble(type, col, row).Cells(bursts).Count());

    [Fact]
    public void Bubbles_of_a_low_bet_wait_there_and_never_reach_a_high_one()
    {
        const long low = 5_000, high = 500_000;
        var machine = new Machine112007();
        var player = new CheckedPlayer(machine, new SeededChance(1));
        player.Play(low, machine.Outcomes["big_burst"][0]);

        Assert.Empty(BubblesOf(player.Play(high)));
        // The spin at the high bet may have won a feature, which must end before the bet changes.
        player.FinishRound();
        Assert.Equal(Bubble.Rows - 1, Assert.Single(BubblesOf(player.Play(low))).Row);
    }

    static SpunBubble[] BubblesOf(Turn turn) => ((Extra)turn.Panel.ExtraInfo).WildBubbleExtraInfo!.AdvanceBubbleInfos!;
}
