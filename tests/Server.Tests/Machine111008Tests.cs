/*
 * Tests the mini slots of Machine111008 on their own, straight from the odds table, and its
 * respins and free spins through a CheckedPlayer. Force plays a named outcome step by step and
 * hands back its last turn, from which the tests go on.
 */
using Parlune.Server.Machines.Boltbelly;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class Machine111008Tests
{
    const long bet = 5_000;
    /// <summary>
    /// The ids of the wilds follow each other, so wild2 + kind reaches each of the three.
    /// </summary>
    const int star = 2000, redSeven = 2001, bar = 2003, nut = 2004, wild2 = 2005, wild3 = 2006, wild5 = 2007;

    static readonly IMachine machine = MachineHall.Create(111008)!;
    static readonly Odds odds = JsonTable.Load<Odds>("Odds_111008.json");

    /// <summary>
    /// Wilds multiply the line: three bars pay 3, and with a wild2 among them 3 * 2 = 6. Two stars
    /// and a wild3 pay only the mixed line, 1 * 3, because the wild is no star.
    /// </summary>
    [Theory]
    [InlineData(redSeven, bar, nut, 1)]
    [InlineData(bar, bar, bar, 3)]
    [InlineData(bar, wild2, bar, 6)]
    [InlineData(bar, wild3, nut, 3)]
    [InlineData(redSeven, wild5, wild5, 200)]
    [InlineData(star, star, wild3, 3)]
    public void Wilds_of_a_mini_slot_multiply_and_stand_for_all_but_the_star(int first, int second, int third, int totalBets) =>
        Assert.Equal(totalBets, new MiniSlots(odds.MiniSlots).Pay([first, second, third]));

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void The_jackpot_of_a_mini_slot_beats_its_best_other_line(int kind)
    {
        // The best line is sought among one paying symbol and two wilds of the kind that belongs
        // to this jackpot.
        int best = odds.MiniSlots.Pays.Keys.Max(symbol => new MiniSlots(odds.MiniSlots).Pay([symbol, wild2 + kind, wild2 + kind]));

        Assert.True(odds.Jackpot.Rate(kind, odds.Jackpot.BaseValue) > best);
    }

    [Fact]
    public void A_full_board_pays_the_grand_and_a_spin_for_each_robot_in_the_order_of_their_kinds()
    {
        var player = new CheckedPlayer(machine, new SeededChance(1));
        var award = (Extra)Force(player, "jackpot_grand").Panel.ExtraInfo;
        // The extra info is read as the client would get it, through its JSON.
        var cells = award.SmallGameSpinResult!.Select(game => ClientJson.From(game.SpinPanel.ExtraInfo).GetProperty("pos"))
            .Select(pos => (pos.GetProperty("col").GetInt32(), pos.GetProperty("row").GetInt32()));

        Assert.Equal(15, award.CurrentLinkInfos!.Length);
        // OrderBy is stable, so robots of the same kind must keep the order in which they are
        // listed.
        Assert.Equal(award.CurrentLinkInfos.OrderBy(robot => robot.SymbolId).Select(robot => (robot.Col, robot.Row)), cells);
        // The award only shows the sums; the play after it pays them.
        Assert.Equal(
            award.GrandJackpotRewardInfo!.WinChips + award.SmallGameSpinResult!.Sum(game => game.SpinPanel.TotalWinInfo!.WinChips),
            player.Play(bet).Panel.StepSpinInfo!.TotalWinChips);
    }

    [Fact]
    public void Locked_wilds_outlast_respins_and_go_with_the_free_spins()
    {
        var player = new CheckedPlayer(machine, new SeededChance(1));
        Force(player, "respins_in_free_spins");
        // Taken before the respins are played out, to be compared with the next free spin.
        var wilds = ((State)player.State).LockedWilds;
        while (player.State.Bonus is not null)
            player.Play(bet);
        int[][] grid = player.Play(bet).Panel.PanelInfos![0].Panel;

        // Assert.All passes on an empty list, so this makes sure that there is something to
        // compare.
        Assert.NotEmpty(wilds);
        Assert.All(wilds, cell => Assert.Equal(Symbol.Wild, grid[cell.Col][cell.Row]));
        player.FinishRound();
        Assert.Null(((Extra)machine.Enter(player.State).EnterExtra).LockWildPositions);
    }

    /// <summary>
    /// ToList plays every step, as each one needs the state left by the one before.
    /// </summary>
    static Turn Force(CheckedPlayer player, string outcome) =>
        machine.Outcomes[outcome].Select(force => player.PlayUntil(bet, force)).ToList()[^1];
}
