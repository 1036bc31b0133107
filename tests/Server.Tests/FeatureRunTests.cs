/*
 * Checks how a feature run counts down, fills its board and celebrates its win, then how choices,
 * gifts and the simulation work on the sample machine. Some tests build a run or a state by hand,
 * others bring the player there by a forced outcome. The test framework creates the class anew for
 * each case, so no case sees the player of another.
 */
using System.Text.Json;
using Parlune.Server.Simulation;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

/// <summary>The pieces that machines build their features from, tried on <see cref="SampleMachine"/>.</summary>
public class FeatureRunTests
{
    const long bet = 5000;

    readonly IMachine machine = new SampleMachine();
    readonly CheckedPlayer player;

    public FeatureRunTests() => player = new CheckedPlayer(machine, new SeededChance(1));

    /// <summary>
    /// Both runs have a best spin of 9000. A sum of 9000 is that spin alone and gets level 0; 9100
    /// holds more than that spin, and is celebrated at 91 times the bet.
    /// </summary>
    [Theory]
    [InlineData(9000, 0)]
    [InlineData(9100, 7)]
    public void Run_celebrates_its_sum_unless_one_spin_was_celebrated_for_all_of_it(long win, int level) =>
        Assert.Equal(level, new FeatureRun { TotalBet = 100, Win = win, BestWin = 9000 }.ToFreeSpinInfo().WinInfo.WinLevel);

    /// <summary>
    /// In the first case the counter falls from 3 to 2 and 1, the landing sets it back to 3, and
    /// three misses end it. In the second the board is full after four landings, so the counter
    /// drops to 0 at once.
    /// </summary>
    [Theory]
    [InlineData(true, "..x...", "2 1 3 2 1 0")]
    [InlineData(true, "xxxx", "3 3 3 0")]
    [InlineData(false, "x.x", "2 1 0")]
    public void Respins_end_when_the_counter_runs_out_or_the_board_is_full(bool resets, string landings, string counter)
    {
        var run = new FeatureRun { Stage = RunStage.Triggered, Left = 3, Total = 3, Locked = [new LockedCell(1, 2, 1000)] };
        var shown = new List<LinkBonus>();
        foreach (char landing in landings)
        {
            // Columns of two and three rows make five cells, one of them locked from the start.
            // Taking the last open cell means that a landing never hits a locked one.
            var (column, row) = run.OpenCells([2, 3])[^1];
            run = run.Respun(landing == 'x' ? [new LockedCell(column, row, 1000)] : [], resets, cells: 5);
            shown.Add(run.ToLinkBonus()!);
        }
        Assert.Equal(counter, string.Join(' ', shown.Select(link => link.LeftCount)));
        Assert.Equal([.. Enumerable.Repeat("respin", landings.Length - 1), "award"], shown.Select(link => link.Status));
    }

    /// <summary>
    /// Only the exact offer passes. A number sent as text, one far too large, an extra property and
    /// a missing one must give false and no exception.
    /// </summary>
    [Theory]
    [InlineData("""{"choose":2}""", "respins")]
    [InlineData("""{"choose":3}""", null)]
    [InlineData("""{"choose":"2"}""", null)]
    [InlineData("""{"choose":1e99999999999}""", null)]
    [InlineData("""{"choose":2,"index":0}""", null)]
    [InlineData("""{}""", null)]
    public void Waiting_choice_takes_only_what_is_on_offer(string sent, string? chosen)
    {
        player.Play(bet, Force.Bonus(FeatureRun.WaitingChoice));
        Assert.Equal(chosen is not null, machine.TryChoose(player.State, JsonElement.Parse(sent), out var choice));
        Assert.Equal(chosen, choice?.Name);
    }

    [Fact]
    public void Redeeming_is_free_and_may_be_put_off()
    {
        var state = new SampleMachine.State { Tokens = SampleMachine.TokensForGift };
        // Sending no choice is accepted although a gift could be had, which is what lets the
        // player put it off.
        Assert.True(machine.TryChoose(state, null, out _));
        Assert.True(machine.TryChoose(state, JsonElement.Parse("""{"giftIndex":0}"""), out var gift));

        var turn = machine.Play(state, new Play(bet, 100, new SeededChance(1), gift));
        Assert.Equal((0, SampleMachine.Gift), (turn.Cost, turn.Paid));
        Assert.False(machine.TryChoose(turn.State, JsonElement.Parse("""{"giftIndex":0}"""), out _));
    }

    [Theory]
    [InlineData(null, "free spins, respins")]
    [InlineData("respins", "respins")]
    public void Simulation_chooses_at_random_or_by_name(string? preferred, string played)
    {
        // Without a preference 5,000 rounds are enough for both features to turn up. The choices
        // on offer are reported in full either way.
        var report = Simulator.Run(machine, 5000, bet, number => new SeededChance(number), preferred);
        Assert.Equal(played, string.Join(", ", report.Features.Keys.Order()));
        Assert.Equal(["free_spins", "respins"], report.Choices);
    }
}
