/*
 * Plays the respins of machine 112002 to a full board and past a full reel, and checks which
 * jackpots are won and how often.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine112002Tests
{
    static readonly IMachine machine = MachineHall.Create(112002)!;

    /// <summary>
    /// Each higher bet here unlocks one more jackpot: 5,000 has level 0 only, 50,000 all four.
    /// </summary>
    [Theory]
    [InlineData(5_000, new[] { 0 })]
    [InlineData(10_000, new[] { 0, 1 })]
    [InlineData(20_000, new[] { 0, 1, 2 })]
    [InlineData(50_000, new[] { 0, 1, 2, 3 })]
    public void A_full_board_wins_the_unlocked_jackpots_and_pays_every_pearl(long bet, int[] levels)
    {
        var player = new CheckedPlayer(machine, new SeededChance(1));
        var turns = machine.Outcomes["full_board"].Select(force => player.PlayUntil(bet, force)).ToList();
        var award = (RespinExtra)turns[^1].Panel.ExtraInfo;
        // The award turn shows the prizes, and this play pays them in one sum.
        var closing = player.Play(bet);

        Assert.Equal(levels, award.JackpotWinInfos!.Select(won => won.JackpotLevel));
        Assert.Equal(25, award.LinkRewardInfos!.Length);
        Assert.Equal(
            award.JackpotWinInfos!.Sum(won => won.WinChips) + award.LinkRewardInfos.Sum(pearl => pearl.WinChips),
            closing.Panel.StepSpinInfo!.TotalWinChips);
    }

    [Fact]
    public void A_full_reel_wins_its_jackpot_once_however_long_the_respins_go_on()
    {
        // The bet has to unlock level 3, or its jackpot could not be won at all.
        const long bet = 50_000;
        var player = new CheckedPlayer(machine, new SeededChance(1));
        foreach (var force in machine.Outcomes["grand"])
            player.PlayUntil(bet, force);

        // The jackpot is won by now, but the respins must still be running for the loop to prove
        // anything.
        Assert.Equal(RunStage.Running, player.State.Bonus!.Stage);
        while (player.State.Bonus is not null)
            Assert.DoesNotContain(player.Play(bet).Gains, gain => gain.JackpotLevel == 3);
    }
}
