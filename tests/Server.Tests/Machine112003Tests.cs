/*
 * Checks how the respins of Machine112003 add up their special symbols, and then its card game.
 * Each test reaches its starting point through Force, which plays until the first step of a named
 * outcome comes; FinishRound or a further play leads on into the cards.
 */
using System.Text.Json;
using Parlune.Server.Machines.Jadelight;
using Parlune.Server.Slots;
using static Parlune.Server.Machines.Jadelight.Machine112003;

namespace Parlune.Server.Tests;

public class Machine112003Tests
{
    const long Bet = 5000;

    static readonly IMachine machine = new Machine112003();

    readonly CheckedPlayer player = new(machine, new SeededChance(1));

    [Fact]
    public void Gold_takes_the_coins_and_each_jade_all_that_came_before_it()
    {
        var turn = Force("full_board");
        long coins = ((State)turn.State).Coins.Sum(coin => coin.Chips(Bet));
        var held = turn.State.Bonus!.Locked!;
        var ingots = held.Where(cell => cell.SymbolId == Gold).ToList();
        // Jades are worth what came before them, so the order matters: reel by reel, and within a
        // reel from the highest row down.
        var jades = held.Where(cell => cell.SymbolId == Jade).OrderBy(cell => cell.Col).ThenByDescending(cell => cell.Row).ToList();

        Assert.All(ingots, ingot => Assert.Equal(coins, ingot.Chips(Bet)));
        Assert.True(jades.Count > 1);
        // Each ingot is worth all the coins, so coins of 10 with two ingots make 30 for the first
        // jade. That doubles the total, so the next is worth 60 and the third 120.
        long first = coins * (1 + ingots.Count);
        Assert.Equal(jades.Select((_, before) => first << before), jades.Select(jade => jade.Chips(Bet)));
    }

    [Fact]
    public void Drum_adds_a_respin_and_leaves_its_cell()
    {
        var turn = Force("respins_absorb");
        var landed = ((Extra)turn.Panel.ExtraInfo).NewLinkInfos!;
        var drum = Assert.Single(landed, item => item.SymbolId == Drum);

        // The run starts with 5 respins, and each landed symbol that adds times gives one more.
        Assert.Equal(5 + landed.Count(item => item.AddTimes > 0), turn.State.Bonus!.Total);
        Assert.DoesNotContain(turn.State.Bonus.Locked!, cell => (cell.Col, cell.Row) == (drum.Col, drum.Row));
    }

    [Theory]
    [InlineData("mini", 0)]
    [InlineData("major", 2)]
    public void Only_the_winning_jackpot_is_found_three_times_and_the_pot_is_emptied(string outcome, int level)
    {
        // One player plays all the games, so cards or wilds left over from one would spoil the
        // next.
        for (int game = 0; game < 20; game++)
        {
            Force(outcome);
            player.FinishRound();

            var state = (State)player.State;
            // The list must hold the winning level alone: a second kind found three times fails as
            // well.
            Assert.Equal([level], Enumerable.Range(0, 4).Where(kind => state.Cards.Count(card => card == kind) >= 3));
            Assert.Equal(0, state.Wilds);
        }
    }

    [Fact]
    public void Card_cannot_be_turned_twice()
    {
        Force("mini");
        var state = (State)player.Play(Bet).State;

        // A negative card is still covered, and only its position may be chosen.
        foreach (var (posIndex, card) in state.Cards.Index())
            Assert.Equal(card < 0, machine.TryChoose(state, JsonSerializer.SerializeToElement(new { posIndex }), out _));
    }

    Turn Force(string outcome) => player.PlayUntil(Bet, machine.Outcomes[outcome][0]);
}
