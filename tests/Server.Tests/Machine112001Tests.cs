/*
 * Plays the two-panel respins of Machine112001 through a CheckedPlayer. Play forces a named
 * outcome and returns the extra info of its last turn, while Entry shows what a returning player
 * would get. Panel 0 is the one played at either bet, panel 1 the upper one.
 */
using Parlune.Server.Machines.Coinscale;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine112001Tests
{
    const long onePanelBet = 10_000, doublePowerBet = 20_000;

    static readonly IMachine machine = MachineHall.Create(112001)!;

    readonly CheckedPlayer player = new(machine, new SeededChance(1));

    Extra Play(string outcome, long bet) =>
        (Extra)machine.Outcomes[outcome].Select(force => player.PlayUntil(bet, force)).ToList()[^1].Panel.ExtraInfo;

    /// <summary>
    /// Asks the machine anew at each read, so the answer depends on how far the player has got.
    /// </summary>
    Extra Entry => (Extra)machine.Enter(player.State).EnterExtra;

    [Theory]
    [InlineData(onePanelBet, false)]
    [InlineData(doublePowerBet, true)]
    public void Only_double_power_copies_the_coins_to_the_upper_panel(long bet, bool copied)
    {
        var start = Play("respins", bet);

        Assert.Equal(copied, start.IsTriggerDoublePanel);
        // The copied coins are not reported as newly landed, even with double power; they appear
        // only among the current ones.
        Assert.Empty(start.NewLinkInfos![1]);
        Assert.Equal(copied ? start.NewLinkInfos[0] : [], Entry.CurrentLinkInfos![1]);
    }

    [Fact]
    public void A_full_panel_doubles_its_own_coins_only()
    {
        Play("full_panel", doublePowerBet);
        // Stops at the award before it is paid, while its sums can still be read.
        while (player.State.Bonus!.Stage != RunStage.Award)
            player.Play(doublePowerBet);
        var award = Entry;

        // The upper panel must have coins but not be full, or its factor of 1 would not be tested.
        Assert.InRange(award.CurrentLinkInfos![1].Length, 6, 14);
        foreach (var (panel, factor) in new[] { (0, 2), (1, 1) })
        {
            // Coins and rewards are paired by position. A coin of 3 on the full panel pays 3 *
            // 20,000 * 2 = 120,000.
            var sums = award.CurrentLinkInfos[panel].Zip(award.LinkRewardInfos![panel]).Where(pair => pair.First.Param > 0);
            Assert.All(sums, pair => Assert.Equal(pair.First.Param * doublePowerBet * factor, pair.Second.WinChips));
        }
        Assert.Equal(award.LinkTotalWinChips, player.Play(doublePowerBet).Panel.StepSpinInfo!.TotalWinChips);
    }

    [Fact]
    public void A_pick_is_counted_in_its_own_answer_and_never_offered_again()
    {
        var offer = Play("extra_respins", onePanelBet);

        Assert.Equal(3, offer.ExtraRespinTimesList!.Distinct().Count());
        Assert.Contains(offer.ExtraRespinTimes!.Value, offer.ExtraRespinTimesList!);
        // The respins left already include the picked number in the answer that shows the offer.
        Assert.Equal(offer.ExtraRespinTimes, offer.LinkBonus!.LeftCount);
        Assert.Null(Entry.ExtraRespinTimesList);
        while (player.State.Bonus is not null)
            Assert.Null(((Extra)player.Play(onePanelBet).Panel.ExtraInfo).ExtraRespinTimesList);
    }
}
