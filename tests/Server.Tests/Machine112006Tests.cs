/*
 * Plays whole respin games and free spins on Machine112006 and compares what the panels show with
 * what the machine counts and pays. The tests step through a CheckedPlayer, and the last one also
 * asks the machine itself what each choice would give.
 */
using Parlune.Server.Machines.Stonehiss;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine112006Tests
{
    const long bet = 10_000;

    readonly Machine112006 machine = new();

    static Extra ExtraOf(Turn turn) => (Extra)turn.Panel.ExtraInfo;

    /// <summary>Follows whole games as the client does: it counts the gems on the reels and adds up the jackpots that it is shown.</summary>
    [Fact]
    public void Towers_hold_the_gems_that_landed_and_pay_what_was_shown()
    {
        var player = new CheckedPlayer(machine, new SeededChance(1));
        for (int game = 0; game < 200; game++)
        {
            var extra = ExtraOf(player.Play(bet, machine.Outcomes["respins"][0]));
            var gems = new int[5];
            long shown = 0;
            while (extra.LinkStatus != LinkStatus.Award)
            {
                // The status of the last answer tells what the next play does: collect a jackpot,
                // without reels, or spin.
                bool collects = extra.LinkStatus == LinkStatus.Jackpot;
                // Has to be read before the next play, which replaces the info.
                shown += extra.LinkInfo!.SingeRewardWinChips;
                var turn = player.Play(bet);
                Assert.Equal(collects, turn.Panel.PanelInfos is null);
                // A collecting turn has no panels, so the loop must not run for it.
                for (int reel = 0; !collects && reel < gems.Length; reel++)
                    gems[reel] += turn.Panel.PanelInfos![0].Panel[reel].Count(id => id != Machine112006.NoGem);
                extra = ExtraOf(turn);
                // The machine reports running totals for each reel, not just the gems of this
                // spin.
                Assert.Equal(gems, extra.LinkInfo!.CurrentRespinResult);
            }
            Assert.Equal(shown, extra.LinkInfo!.AccumulativeWinChips);
            player.FinishRound();
        }
    }

    [Fact]
    public void Respins_won_by_the_last_free_spin_come_before_its_award_for_a_player_who_returns()
    {
        var player = new CheckedPlayer(machine, new SeededChance(1));
        // The two steps of the outcome are played apart, with the free spins between them, so that
        // the respins fall on the last one.
        var (choice, respins) = (machine.Outcomes["free_spins_respins"][0], machine.Outcomes["free_spins_respins"][1]);
        player.Play(bet, choice);
        player.Play(bet);
        // Forced losses use up the spins without starting anything else.
        while (player.State.FreeSpins!.Left > 1)
            player.Play(bet, machine.Outcomes["loss"][0]);
        player.Play(bet, respins);

        var entry = ((IMachine)machine).Enter(player.State);

        // No free spin is left, yet their run is not at its award while the respins wait.
        Assert.Equal((RunStage.Running, LinkStatus.Start), (entry.FreeSpinInfo!.Status, ((Extra)entry.EnterExtra).LinkStatus));
        player.FinishRound();
    }

    [Fact]
    public void Each_offer_gives_the_free_spins_that_it_shows()
    {
        IMachine rules = machine;
        var player = new CheckedPlayer(machine, new SeededChance(1));
        var shown = ExtraOf(player.Play(bet, machine.Outcomes["free_spins"][0]));
        // Each choice is played from the same state, because asking the machine directly does not
        // move the player on.
        var given = rules.Choices(player.State).Select(choice =>
            rules.Play(player.State, new Play(bet, 0, new SeededChance(1), choice)).State.FreeSpins!.Total);
        // The random offer comes last among the choices.
        Assert.Equal([.. shown.FreeSpinDefaultChooseList!.Select(offer => offer.SpinCount), shown.FreeSpinRandomChoose!.SpinCount], given);
    }
}
