using Parlune.Server.Slots;
using Xunit;

namespace Parlune.Server.Tests;

public class FeatureRunTests
{
    [Theory]
    [InlineData(9000, 0, 0)]
    [InlineData(9000, 100, 7)]
    public void A_run_celebrates_its_sum_unless_one_spin_was_celebrated_for_all_of_it(long first, long second, int level)
    {
        var run = FeatureRun.Start(totalBet: 100, spins: 2, startWin: 0, trigger: []).Played(first).Played(second).Collected();

        Assert.Equal((first + second, level), (run.WholeWin, run.ToStepSpinInfo(insideFreeSpins: false).WinInfo!.WinLevel));
    }
}
