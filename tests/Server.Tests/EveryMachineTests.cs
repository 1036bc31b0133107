using Parlune.Server.Players;
using Parlune.Server.Simulation;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

/// <summary>What holds for all machines. A new one is included as soon as the server has its rules.</summary>
public class EveryMachineTests
{
    static readonly MachineHall hall = new();
    static readonly IMachine[] machines = [.. hall.Playable, new SampleMachine()];
    static readonly long[] bets = [.. new Progress().BaseBets.Select(bet => bet * MachineHall.VirtualLines)];

    public static TheoryData<int> Real => [.. hall.Playable.Select(machine => machine.SubjectId)];
    public static TheoryData<int> All => [.. machines.Select(machine => machine.SubjectId)];

    public static TheoryData<int, string> Outcomes =>
        [.. machines.SelectMany(machine => machine.Outcomes.Keys.Select(outcome => (machine.SubjectId, outcome)))];

    [Theory]
    [MemberData(nameof(Outcomes))]
    public void Forced_outcome_happens_and_pays_what_it_shows(int subjectId, string outcome)
    {
        var machine = Find(subjectId);
        var player = new CheckedPlayer(machine, new SeededChance(1));
        foreach (var force in machine.Outcomes[outcome])
            Assert.True(force.Fits(player.PlayUntil(bets[^1], force)), "the outcome is too rare to wait for: give the rules a hint");
        player.FinishRound();
    }

    [Theory]
    [MemberData(nameof(All))]
    public void Sums_add_up_while_the_bet_keeps_changing(int subjectId)
    {
        var chance = new SeededChance(2);
        var player = new CheckedPlayer(Find(subjectId), chance);
        for (int request = 0; request < 4000; request++)
            player.Play(chance.OneOf(bets));
        player.FinishRound();
    }

    /// <summary>At the low bets, so that a jackpot which should be locked is seen even if it is a rare one.</summary>
    [Theory]
    [MemberData(nameof(All))]
    public void Rules_hold_when_rare_things_happen_all_the_time(int subjectId)
    {
        var player = new CheckedPlayer(Find(subjectId), new SeededChance(3)) { Dice = seed => new ExtremeChance(seed) };
        foreach (long bet in bets[..5])
            for (int request = 0; request < 800; request++)
                player.Play(bet);
    }

    /// <summary>
    /// Seeded, so the result changes only with the rules. A million rounds catch odds that are a few percent off;
    /// the last half percent is for <c>simulate</c>.
    /// </summary>
    [Theory]
    [MemberData(nameof(Real))]
    public void Return_is_within_its_band_at_both_ends_of_the_bets_and_with_each_choice(int subjectId)
    {
        Check(bets[0], 1_000_000);
        foreach (string choice in Check(bets[^1], 1_000_000).Choices)
            Check(bets[^1], 300_000, choice);

        Report Check(long bet, long rounds, string? choice = null)
        {
            var report = Simulator.Run(Find(subjectId), rounds, bet, player => new SeededChance(player), choice);
            // Four standard errors: a change that only reshuffles the random numbers must not fail this test.
            double slack = 2 * report.ErrorMargin;
            string told = $"at {bet:N0} {choice}\n{report}";
            Assert.True(report.Return > .94 - slack && report.Return < .96 + slack, $"the return is not 94 to 96 % {told}");
            Assert.True(report.HitRate is > .19 and < .41, $"the hit rate is not 20 to 40 % {told}");
            Assert.True(report.Features.Values.All(tally => tally.Times < 500 || tally.EmptyShare < .1), $"a feature is often empty {told}");
            return report;
        }
    }

    static IMachine Find(int subjectId) => machines.Single(machine => machine.SubjectId == subjectId);

    /// <summary>Some of its numbers lie at the very ends of their range, where the rare results are.</summary>
    sealed class ExtremeChance(int seed) : Chance
    {
        readonly SeededChance fair = new(seed);

        protected override ulong Next() => fair.Below(40) switch
        {
            0 => (ulong)fair.Below(int.MaxValue) << 8,
            1 => ulong.MaxValue,
            _ => (ulong)(fair.Unit() * ulong.MaxValue),
        };
    }
}
