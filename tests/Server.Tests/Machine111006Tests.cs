/*
 * Plays Machine111006 through one CheckedPlayer per test, which carries the state from spin to
 * spin. One test mixes two bets to see that each gathers its own frames, the other counts ten runs
 * of free spins.
 */
using Parlune.Server.Machines.EmberRoost;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine111006Tests
{
    const long LowBet = 5_000, HighBet = 505_000;

    static readonly IMachine machine = MachineHall.Create(111006)!;
    static readonly Force plainSpin = new(SpinKind.Paid, turn => !turn.StartsFeature);

    readonly CheckedPlayer player = new(machine, new SeededChance(1));

    [Fact]
    public void The_tenth_spin_at_a_bet_spins_the_frames_that_this_bet_has_gathered()
    {
        var gathered = new List<int>();
        for (int spin = 1; spin <= Cycle.Spins; spin++)
        {
            // The low bet plays before and after each spin at the high one, so frames that leaked
            // between the bets would show up in the comparison below.
            player.PlayUntil(LowBet, machine.Outcomes["phoenix"][0]);
            var extra = (Extra)player.PlayUntil(HighBet, plainSpin).Panel.ExtraInfo;
            gathered.AddRange([.. extra.NewLockFrameIndexes ?? [], .. extra.TipOutRubyPosIndexes ?? []]);

            // Until the last spin of the cycle no list is sent. Frames are compared as col * 4 +
            // row, so column 2, row 1 is 9.
            if (spin < Cycle.Spins)
                Assert.Null(extra.LockFrameShowList);
            else
                Assert.Equal(gathered.Order(), extra.LockFrameShowList!.Select(frame => frame.Col * 4 + frame.Row).Order());
            player.PlayUntil(LowBet, machine.Outcomes["wild_frames"][0]);
        }
    }

    [Fact]
    public void Super_free_spins_are_played_at_the_average_of_the_ten_bets_and_empty_the_counter()
    {
        // The last bet lifts the average to (9 * 5,000 + 505,000) / 10 = 55,000. ToList plays the
        // runs once and in order.
        var runs = Enumerable.Repeat(LowBet, 9).Append(HighBet).Select(PlayFreeSpins).ToList();

        Assert.All(runs[..9], run => Assert.Equal((1, LowBet), (run.TypeId, run.TotalBet)));
        Assert.Equal((Machine111006.SuperFreeSpins, 55_000), (runs[9].TypeId, runs[9].TotalBet));
        Assert.Equal(1, PlayFreeSpins(HighBet).TypeId);
    }

    FreeSpinInfo PlayFreeSpins(long bet)
    {
        // The panel that starts the free spins is kept, as its info is what the tests compare.
        var trigger = player.PlayUntil(bet, Force.FreeSpins).Panel;
        for (var panel = trigger; panel.NextNotCost;)
            panel = player.Play(bet).Panel;
        return trigger.FreeSpinInfo!;
    }
}
