/*
 * Follows the state of a machine across rounds: bets, wins, free spins, automatic spins, link
 * games and jackpots. The tests feed server answers through TestMachine.Spin or Enter and close
 * rounds with EndRound, then read the parts of MachineState. Timing matters throughout, because a
 * feature's bet or win may arrive in one round and take effect or vanish only when that round
 * ends.
 */
using Hotfix.Slot;
using Xunit;

namespace Parlune.Game.Tests.Slot;

[Collection(nameof(TestGame))]
public class MachineStateTests
{
    [Fact]
    public void Free_spins_keep_their_bet_and_win_from_the_spin_that_won_them_to_the_award()
    {
        using var machine = new TestMachine();
        var state = machine.MachineState;
        Assert.True(state.Bet.InitRecommendBet());
        // Level 1 is a bet of 200, the player's own, which has to come back once the free spins
        // are over.
        state.Bet.SetBetLevel(1);

        machine.Spin("{'freeSpinInfo':{'status':1,'totalBet':5000,'leftCount':2,'totalCount':2},'nextNotCost':true,'extraInfo':{}}");
        state.WinChips.AddCurrentWinChips(300);
        Assert.True(state.FreeSpin is { IsTriggered: true, NextIsFreeSpin: true, isFreeSpin: false });
        // The round that wins the free spins was still paid with 200; their bet of 5000 applies
        // only after EndRound.
        Assert.Equal(200, state.Bet.TotalBet);
        machine.EndRound();

        machine.Spin("{'freeSpinInfo':{'status':2,'isFreeSpin':true,'totalBet':5000,'leftCount':1},'nextNotCost':true,'extraInfo':{}}");
        machine.EndRound();
        // The 300 won in the triggering round is carried through the free spin, which adds
        // nothing.
        Assert.Equal((5000, 300), (state.Bet.TotalBet, state.WinChips.CurrentWinChips));

        machine.Spin("{'freeSpinInfo':{'status':4,'totalBet':5000},'finalWinInfo':{'winChips':700},'extraInfo':{}}");
        Assert.True(state.FreeSpin.IsFinished);
        Assert.Equal(700, state.WinChips.FinalWinChips);
        // Closing the finished round clears the feature, brings back the bet of 200 and sets the
        // current win to 0.
        machine.EndRound();
        Assert.False(state.FreeSpin.NextIsFreeSpin || state.FreeSpin.IsFinished);
        Assert.Equal((200, 0), (state.Bet.TotalBet, state.WinChips.CurrentWinChips));
    }

    [Fact]
    public void A_feature_under_way_brings_its_bet_win_and_jackpot_limits_into_the_machine()
    {
        using var machine = new TestMachine { RecommendedLevel = 2 };
        var bet = machine.MachineState.Bet;

        machine.Enter("""
            {'nextNotCost':true,'unlockTotalBetList':[0,400],
            'freeSpinInfo':{'status':2,'totalBet':1000,'finalWinChips':500,'unlockTotalBetList':[0,1000,5000]}}
            """);

        // False because the feature's bet of 1000 is already in force and the recommended one must
        // not replace it; BetLevel still becomes 2.
        Assert.False(bet.InitRecommendBet());
        // The unlock level comes from the list inside freeSpinInfo, [0,1000,5000]: a bet of 1000
        // reaches index 1 but not 5000.
        Assert.Equal((1000, 2, 1), (bet.TotalBet, bet.BetLevel, bet.GetFeatureUnlockLevel()));
        Assert.Equal(500, machine.MachineState.WinChips.CurrentWinChips);
        // The machine's own list [0,400] has to wait while the next spin costs nothing, and is
        // taken over once spins are paid again.
        Assert.False(bet.UpdateUnlockTotalBetList());
        bet.NextSpinNotCostBet = false;
        Assert.True(bet.UpdateUnlockTotalBetList());
        Assert.Equal([0, 400], bet.UnlockTotalBetList);
    }

    [Fact]
    public void Bets_wrap_round_and_unlocked_ones_are_added()
    {
        using var machine = new TestMachine();
        var bet = machine.MachineState.Bet;
        bet.InitRecommendBet();

        // From level 0 one step down wraps to the last level, 2.
        Assert.True(bet.ChangeBetLevel(-1));
        Assert.Equal((2, 500), (bet.BetLevel, bet.TotalBet));
        // 100 is in the list already and 300 is inserted, giving 100, 200, 300, 500. The chosen
        // bet stays 500, so its level moves from 2 to 3.
        bet.UpdateBetList([100, 300]);
        Assert.Equal(3, bet.BetLevel);
        Assert.True(bet.ChangeBetLevel(1));
        Assert.True(bet.IsMinBet());
        // Level 0 is already set and level 9 does not exist; neither counts as a change.
        Assert.False(bet.SetBetLevel(0));
        Assert.False(bet.SetBetLevel(9));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(99, 0)]
    [InlineData(400, 2)]
    [InlineData(800, 4)]
    [InlineData(20000, 8)]
    public void The_win_level_depends_on_the_bet(long chips, int level)
    {
        using var machine = new TestMachine();
        machine.MachineState.Bet.InitRecommendBet();

        // The bet is 100 here, so 99 chips are less than one bet and give level 0, 400 are four
        // bets and give 2, and 20000 are two hundred and give 8.
        Assert.Equal(level, machine.MachineState.Bet.GetWinLevel(chips));
    }

    [Fact]
    public void Automatic_spins_count_paid_rounds_only()
    {
        using var machine = new TestMachine();
        var (auto, bet) = (machine.MachineState.AutoSpin, machine.MachineState.Bet);
        bet.InitRecommendBet();
        auto.OnSelectAutoSpin(2);

        foreach (bool free in new[] { false, true, true, false })
        {
            // Checked before each round. Two spins were chosen and four rounds are played, so it
            // holds to the fourth only if the two free rounds in the middle use up nothing.
            Assert.True(auto.Enabled);
            // Has to be set before the round starts, since UpdateStateOnRoundStart decides then
            // whether the round counts.
            bet.NextSpinNotCostBet = free;
            machine.MachineState.UpdateStateOnRoundStart();
            machine.EndRound();
        }

        Assert.False(auto.Enabled);
    }

    [Fact]
    public void A_link_game_lasts_for_its_round_and_remembers_the_counts_before()
    {
        using var machine = new TestMachine();
        machine.MachineState.Bet.InitRecommendBet();
        var link = machine.MachineState.LinkGame;

        machine.Spin("{'freeSpinInfo':{'status':2,'totalBet':5000},'extraInfo':{'linkBonus':{'status':'start','totalBet':3000,'leftCount':3,'totalCount':3}}}");
        Assert.True(link is { IsLinkNotEnd: true, IsInLinkGame: false, LastLeftCount: 3 });
        // While both features are under way the bet of the link game, 3000, goes before the 5000
        // of the free spins.
        Assert.Equal(3000, machine.MachineState.Bet.TotalBet);
        machine.Spin("{'extraInfo':{'linkBonus':{'status':'respin','totalBet':3000,'leftCount':4,'totalCount':5}}}");
        // The Last counts keep the 3 and 3 of the previous answer beside the new 4 and 5, so the
        // increase can be told.
        Assert.True(link is { IsInLinkGame: true, LastLeftCount: 3, LeftCount: 4, LastTotalCount: 3, TotalCount: 5 });

        machine.EndRound();
        Assert.False(link.HasLinkGame);
    }

    [Fact]
    public void A_jackpot_grows_starts_over_and_stands_still_while_it_is_presented()
    {
        using var machine = new TestMachine();
        machine.Jackpots["7"] = new JackpotInfo
        {
            jackpotValue = 1900, baseValue = 1000, maxValue = 2000, incPerSec = 10, jackpotLevelRatios = [.5],
        };
        var jackpot = machine.MachineState.Jackpot;
        machine.MachineState.Bet.TotalBet = 5;
        // The value is multiplied by the bet: 1900 * 5 = 9500, and half of it for ratio .5. Level
        // 1 has no ratio and gives 0.
        Assert.Equal((9500, 4750, 0), (jackpot.GetJackpotValue("7"), jackpot.GetJackpotValue("7", 0), jackpot.GetJackpotValue("7", 1)));

        machine.Stage.Step(60);
        // A minute at 10 per second adds about 600 to 1900, which passes maxValue 2000, so the
        // count goes on from baseValue 1000 and reaches 1499.
        Assert.Equal(1499 * 5, jackpot.GetJackpotValue("7"));

        // There is no recorded value to hold on to yet, so locking fails; it succeeds after the
        // next answer brings one.
        Assert.False(jackpot.LockJackpot(true));
        machine.Spin("{'extraInfo':{'recordJackpotValues':{'7':0.5}}}");
        Assert.True(jackpot.LockJackpot(true));
        Assert.Equal(2, jackpot.GetJackpotValue("7"));                     // 2.5 goes to the even one
        machine.Spin("{'extraInfo':{'refreshJackpotValues':{'7':3}}}");
        // The end of the sub-round releases the held value, and the growing one shows again.
        machine.MachineState.UpdateStateOnSubRoundEnd();
        Assert.Equal(1499 * 5, jackpot.GetJackpotValue("7"));
    }

    [Fact]
    public void States_receive_events_in_their_order_and_a_replacement_comes_last()
    {
        using var machine = new TestMachine();
        var state = machine.MachineState;
        var linkGame = new MultiActiveLinkGameState(state);

        state.Replace<LinkGameState>(linkGame);

        Assert.Same(linkGame, state.LinkGame);
        Assert.Same(linkGame, state.Get<LinkGameState>());
        // Replace appends the new state instead of putting it in the old place, so it receives
        // events after the others.
        Assert.Same(linkGame, state.semiStates[^1]);
        Assert.IsType<AutoSpinState>(state.semiStates[0]);
    }
}
