/*
 * Checks the battle in the free spins of machine 111002 by calling the machine directly. Play runs
 * one turn with a forced outcome; Clash uses it to open a free-spin round, puts a chosen queue
 * into the state and plays a turn with chosen arrivals, whose new state and extra information the
 * tests inspect.
 */
using Parlune.Server.Machines.Plumepaw;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine111002Tests
{
    const long bet = 10_000;

    readonly IMachine machine = new Machine111002();
    readonly SeededChance chance = new(3);

    /// <summary>
    /// The arriving 1004 joins the two at the head. Two cavaliers then strike down the 1004s and
    /// the 1003, leaving 1001; of four, the third clears the queue, the fourth earns nothing and
    /// the round goes to its award.
    /// </summary>
    [Theory]
    [InlineData(2, new long[] { 10_000, 3_000 }, new[] { 1001 })]
    [InlineData(4, new long[] { 10_000, 3_000, 8_000 }, new int[0])]
    public void Each_cavalier_strikes_the_head_group_until_none_is_left(int cavaliers, long[] rewards, int[] left)
    {
        var (state, extra) = Clash([1004, 1004, 1003, 1001], cavaliers, enemies: [1004]);

        Assert.Equal(rewards, extra.KillRewardChips);
        Assert.Equal(rewards.Length, extra.CavalierPositions!.Length);
        Assert.Equal(left, state.Queue);
        Assert.Equal(left.Length == 0 ? RunStage.Award : RunStage.Running, state.FreeSpins!.Stage);
    }

    [Fact]
    public void A_full_queue_takes_the_lowest_kinds_first_and_defeats_the_cavalier_before_he_strikes()
    {
        var (state, extra) = Clash([.. Enumerable.Repeat(1002, 14)], cavaliers: 1, enemies: [1004, 1003, 1001]);

        // Fourteen in the queue leave room for two of the three arrivals, so 1001 and 1003 enter
        // and 1004 stays out. The queue is ordered from high to low, hence 1003 first and 1001
        // last.
        Assert.Equal((16, 1003, 1001), (state.Queue.Length, state.Queue[0], state.Queue[^1]));
        Assert.Equal((BattleEnd.Defeat, RunStage.Award), (state.BattleEnd, state.FreeSpins!.Stage));
        Assert.Empty(extra.KillRewardChips!);
    }

    [Fact]
    public void A_player_who_leaves_before_the_first_fight_comes_back_into_the_duel()
    {
        var state = Play(new State(), machine.Outcomes["duel"][0]).State;

        Assert.True(machine.Enter(state).StepSpinInfo!.IsStepSpin);
    }

    /// <summary>Plays a free spin on which just these land.</summary>
    (State State, Extra Extra) Clash(int[] queue, int cavaliers, int[] enemies)
    {
        // A real round is opened first so that the rest of the state is valid, and just the queue
        // is replaced.
        var battle = (State)Play(new State(), Force.FreeSpins).State with { Queue = queue };
        // The turn must show exactly this many cavaliers and these enemies. The symbols are sorted
        // downward before comparing, so callers must list enemies from high to low or no turn can
        // match.
        var turn = Play(battle, new Force(SpinKind.Free, turn => turn.Panel.PanelInfos![0].Panel is var grid
            && grid.CountOf(Machine111002.Cavalier) == cavaliers
            && Enemy.On(grid, Battle.FirstEnemy).Select(enemy => enemy.SymbolId).OrderDescending().SequenceEqual(enemies)));
        return ((State)turn.State, (Extra)turn.Panel.ExtraInfo);
    }

    Turn Play(MachineState state, Force force) => machine.Play(state, new Play(bet, 100, chance, null, force));
}
