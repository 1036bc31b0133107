/*
 * Plays twelve simulated careers of five hours each and holds the report against what a player
 * should meet: how soon machines and quests open, how long the longest wait is, and which bets are
 * reached.
 */
using Parlune.Server.Simulation;

namespace Parlune.Server.Tests;

public class CareerTests
{
    [Fact]
    public void A_moderate_player_opens_everything_in_a_few_hours_without_buying()
    {
        var report = new CareerReport(players: 12, TimeSpan.FromHours(5));

        // A level that too few players reached has no time. It counts as the longest time there
        // is, so it fails the range and isn't passed over.
        Assert.InRange(report.TimeTo(report.AllMachinesLevel, share: .9) ?? TimeSpan.MaxValue, TimeSpan.Zero, TimeSpan.FromHours(1));
        Assert.InRange(report.TimeTo(report.QuestLevel, share: .5) ?? TimeSpan.MaxValue, TimeSpan.FromHours(1.5), TimeSpan.FromHours(5));
        // Bad luck may cost a player the wait for the next free coins, and no more.
        Assert.InRange(report.LongestWait, TimeSpan.Zero, TimeSpan.FromMinutes(15));
        // The check of all thresholds below would pass on an empty list.
        Assert.NotEmpty(report.Thresholds);
        Assert.All(report.Thresholds, threshold =>
        {
            Assert.InRange(CareerReport.LevelThatOpens(threshold.Bet), 1, report.QuestLevel);
            Assert.InRange(report.ShareWhoBet(threshold.Bet), .5, 1);
        });
    }
}
