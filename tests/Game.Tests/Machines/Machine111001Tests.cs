/*
 * Tests the rules of machine 111001 on a TestMachine set up by its own context initializer. Enter
 * and Spin feed it answers in single-quoted JSON, and the tests read the resulting states:
 * jackpots, super bonus stars, rapid hits and the running win. One test holds the prizes shown by
 * the small machines against ServerOdds.
 */
using System.Text.Json;
using Hotfix.Slot;
using Hotfix.Slot.Machines.SevensAglow;
using Parlune.Game.Tests.Slot;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Machines;

[Collection(nameof(TestGame))]
public sealed class Machine111001Tests : IDisposable
{
    readonly TestMachine machine = new(initializer: new SlotContextInitializer111001(111001));

    Slot111001BonusGameState Bonus => (Slot111001BonusGameState)machine.MachineState.BonusGame;

    public void Dispose() => machine.Dispose();

    [Fact]
    public void Rapid_hits_and_stars_take_turns_in_the_list_of_jackpots()
    {
        machine.Jackpots["111001"] = new JackpotInfo { jackpotValue = 10, jackpotLevelRatios = [.1, .25, 2, 5] };
        machine.Enter("{'enterExtra':{}}");
        // Jackpot texts depend on the bet, so it is set before the views are shown.
        machine.MachineState.Bet.TotalBet = 100;
        var board = Panel("Board", Text("jackpotLevel1"), Text("jackpotLevel2"));
        var title = Panel("Title", Panel("Slot_111001_Up1", Text("text")), Panel("Slot_111001_Up2", Text("text")));

        Show(new Slot111001RapidHitJackpotView(board));
        Show(new Slot111001StarJackpotView(title, machine));

        // Each text is bet times value times ratio. Rapid hits use ratios 0 and 2 (100 × 10 × .1 =
        // 100, × 2 = 2,000), stars use 1 and 3 (250 and 5,000).
        Assert.Equal(["100", "2,000"], [board.Find<Label>("jackpotLevel1")!.Text, board.Find<Label>("jackpotLevel2")!.Text]);
        Assert.Equal(["250", "5,000"], [title.Find<Label>("Slot_111001_Up1/text")!.Text, title.Find<Label>("Slot_111001_Up2/text")!.Text]);
    }

    void Show(JackpotView view)
    {
        view.InitializeView(111001, machine.MachineState);
        view.UpdateJackpotValue();
    }

    [Fact]
    public void Stars_are_collected_and_played_from_mini_to_grand()
    {
        machine.Spin("""
            {'extraInfo':{'gameInGameStatus':1,'bonusGameResult':
            {'2005':[{'col':4,'row':1}],'2001':[{'col':0,'row':2},{'col':3,'row':0}],'2003':[],'9999':[{'col':1,'row':1}]}}}
            """);

        var landed = machine.MachineState.Get<Slot111001BonusSpecialGameState>()!.superBonusCoords;
        // Key 2001 becomes star 0 and 2005 star 4, in ascending order although 2005 came first.
        // The empty 2003 and the unknown 9999 leave no entry.
        Assert.Equal([(0, 2), (4, 1)], landed.Select(kind => (kind.Star, kind.Cells.Count)));
        Assert.Equal([(0, 2), (4, 1)], Bonus.SuperBonusTips.Select(tip => (tip.index, tip.count)));
        Assert.True(Bonus.IsInSuperBonusGame);
    }

    /// <summary>
    /// Both conditions must hold: a count from 5 to 9 and a win above zero. The win line is
    /// expected in all five rows.
    /// </summary>
    [Theory]
    [InlineData(4, 900, false)]
    [InlineData(5, 900, true)]
    [InlineData(9, 900, true)]
    [InlineData(10, 900, false)]
    [InlineData(5, 0, false)]
    public void Five_to_nine_rapid_hits_win_a_jackpot(int count, long win, bool wins)
    {
        // Fills five columns row by row, so ten hits take two full rows.
        string cells = string.Join(',', Enumerable.Range(0, count).Select(i => $"{{'col':{i % 5},'row':{i / 5}}}"));

        machine.Spin($"{{'panelInfos':[{{'jackpotWinInfos':[{{'winChips':{win}}}]}}],'extraInfo':{{'jackpotPositions':[{cells}]}}}}");

        Assert.Equal(wins, machine.MachineState.SpecialGame.HasSpecialGame());
        Assert.True(machine.Panel.HasWinLine());
    }

    [Fact]
    public void Small_machines_name_the_prizes_that_the_server_pays() =>
        Assert.Equal(ServerOdds.Of(111001)["superBonus"]!["prizes"].Deserialize<double[]>(), Slot111001SuperBonusView.SuperBonusBets);

    /// <summary>
    /// The 700 stands before the spin. It survives gameInGameStatus 2 or a free spin status of 1,
    /// while a plain answer ends with zero.
    /// </summary>
    [Theory]
    [InlineData("'extraInfo':{'gameInGameStatus':2}", 700)]
    [InlineData("'freeSpinInfo':{'status':1,'totalBet':100},'extraInfo':{}", 700)]
    [InlineData("'extraInfo':{}", 0)]
    public void The_running_win_goes_on_through_free_spins_and_the_super_bonus(string answer, long win)
    {
        machine.MachineState.WinChips.AddCurrentWinChips(700);

        machine.Spin($"{{{answer}}}");
        machine.EndRound();

        Assert.Equal(win, machine.MachineState.WinChips.CurrentWinChips);
    }
}
