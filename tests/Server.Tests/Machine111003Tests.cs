/*
 * Plays single forced spins on a fresh Machine111003 and checks the state that comes back. Play
 * passes each state on with the fixed ticker and takes the first choice on offer, if there is one.
 */
using Parlune.Server.Machines.PepperNoon;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine111003Tests
{
    const long bet = 10_000;
    const double ticker = 100;

    readonly IMachine machine = new Machine111003();
    readonly SeededChance chance = new(3);

    [Theory]
    [InlineData(bet / 2, 0)]
    [InlineData(bet, 1)]
    public void Only_a_high_enough_bet_collects_a_sun(long totalBet, int suns) =>
        Assert.Equal(suns, Play(new State(), Force.FreeSpins, totalBet).Suns);

    [Fact]
    public void Raising_the_bet_for_the_last_sun_raises_super_free_spins_by_a_tenth_of_it()
    {
        // The tenth sun is bought at 101 bets after nine at one bet, so the average is (9 + 101) /
        // 10 = 11 bets.
        var state = Play(new State { Suns = 9, Staked = 9 * bet }, Force.FreeSpins, totalBet: 101 * bet);

        Assert.Equal((Machine111003.SuperSeries, 11 * bet), (state.FreeSpins!.Type, state.FreeSpins.TotalBet));
    }

    [Fact]
    public void Each_kind_of_pot_has_its_effect_and_a_broken_pot_is_no_longer_on_offer()
    {
        // Each forced pick starts from the state that the one before it left, so the effects add
        // up.
        var state = machine.Outcomes["every_pick"].Aggregate(new State(), (before, force) => Play(before, force));

        // The pot that doubles the jackpot turns the ticker of 100 into 200.
        Assert.Equal((8, 2 * ticker), (state.Rung, state.JackpotValue));
        Assert.All(state.Picks!.Picked[..2], boosted => Assert.True(boosted.CoinMulti >= 1.5));
        Assert.Equal(5, state.Picks.Picked.DistinctBy(cell => (cell.Col, cell.Row)).Count());
    }

    State Play(State state, Force force, long totalBet = bet) =>
        (State)machine.Play(state, new Play(totalBet, ticker, chance, machine.Choices(state).FirstOrDefault(), force)).State;
}
