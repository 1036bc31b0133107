/*
 * Starts Machine111007 from prepared states: one slipper short of a prize, and at the start of a
 * map that a single forced spin carries to its end.
 */
using Parlune.Server.Machines.ElevenChimes;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine111007Tests
{
    const long LowBet = 5_000, HighBet = 665_000;

    static readonly IMachine machine = MachineHall.Create(111007)!;
    /// <summary>
    /// Accepts only a paid turn that leaves a bonus and no free spins.
    /// </summary>
    static readonly Force fillsMeter = new(SpinKind.Paid, turn => turn.State is { Bonus: not null, FreeSpins: null });

    [Theory]
    [InlineData(0, 0, 60_000)]
    [InlineData(4, 4 * LowBet, 20_000)]
    public void A_high_bet_on_the_last_slipper_raises_the_prize_only_by_its_share(int position, long stakedOnTheWay, long prizeBet)
    {
        // With eleven slippers at 5,000 and the twelfth at 665,000, the average is 720,000 / 12 =
        // 60,000. At position 4 the earlier stakes bring the prize bet down to 20,000.
        var state = new State { Position = position, Slippers = 11, Staked = 11 * LowBet, StakedOnTheWay = stakedOnTheWay };

        var turn = machine.Play(state, new Play(HighBet, 100, new SeededChance(1), Force: fillsMeter));

        Assert.Equal(prizeBet, turn.State.Bonus!.TotalBet);
    }

    [Fact]
    public void The_map_begins_anew_after_the_last_palace()
    {
        var chance = new SeededChance(1);
        MachineState state = machine.Play(new State(), new Play(LowBet, 100, chance, Force: machine.Outcomes["all_rows"][0])).State;
        Assert.Equal(Map.Length, ((State)state).Position);

        // Plays the bonus to its end, taking the first choice wherever there is one.
        while (state.Bonus is not null)
            state = machine.Play(state, new Play(LowBet, 100, chance, machine.Choices(state) is [var first, ..] ? first : null)).State;

        Assert.True(state is State { Position: 0, Slippers: 0, StakedOnTheWay: 0, Board: null });
    }
}
