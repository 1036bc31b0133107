/*
 * Feeds answers to a machine of five columns and six rows and checks what its state makes of the
 * bubbles, the jackpot labels and their weights. The path is short: machine.Spin puts an answer
 * into the state, and the tests then read it through Bubbles or the panel.
 */
using Hotfix.Slot;
using Hotfix.Slot.Machines.Driftbloom;
using Parlune.Game.Tests.Slot;
using Xunit;

namespace Parlune.Game.Tests.Machines;

[Collection(nameof(TestGame))]
public sealed class Machine112007Tests : IDisposable
{
    const string Config = """
        {"basicProperty":{"SubjectId":112007},
        "panels":[{"ColNum":5,"RowNum":[6]}],
        "symbols":[[{"SymbolId":1000,"PrefabName":"S"}]],
        "customProperty":{"m1JackpotRate0":10,"m1JackpotRate1":0,"m1JackpotRate2":0,"m1JackpotRate3":0,"m1JackpotRate4":10}}
        """;

    const string OneBubble = "'wildBubbleExtraInfo':{'advanceBubbleInfos':[{'type':1,'col':4,'row':3}]}";

    readonly TestMachine machine = new(Config, initializer: new SlotContextInitializer112007(112007));

    SpecialGameState112007 Bubbles => (SpecialGameState112007)machine.MachineState.SpecialGame;

    [Fact]
    public void Wild_cells_are_listed_once_and_only_on_the_reels()
    {
        // Rows run from 0 to 5, so row 6 is dropped, and the second (1, 2) is a duplicate; the
        // rest keeps the order of the answer.
        machine.Spin("""
            {'extraInfo':{'wildBubbleExtraInfo':{'advanceBubbleInfos':[
            {'wildPositions':[{'col':1,'row':2},{'col':0,'row':6}]},{'wildPositions':[{'col':0,'row':0},{'col':1,'row':2}]}]}}}
            """);

        Assert.Equal([(1, 2), (0, 0)], Bubbles.GetCoordinates().Select(cell => (cell.col, cell.row)));
    }

    [Fact]
    public void The_first_label_of_a_cell_is_the_one_shown()
    {
        machine.Spin("""
            {'extraInfo':{'wildBubbleExtraInfo':{'jackpotSymbolInfos':[
            {'jackpotLevel':1,'position':{'col':2,'row':4}},{'jackpotLevel':3,'isTrigger':true,'position':{'col':2,'row':4}}]}}}
            """);

        Assert.Equal(1, Bubbles.GetJackpotsShowInfo(2, 4, trigger: false)!.jackpotLevel);
        // The later entry for the same cell is ignored, its trigger flag included, so a search for
        // a trigger finds nothing.
        Assert.Null(Bubbles.GetJackpotsShowInfo(2, 4, trigger: true));
        Assert.True(Bubbles.HasJackInfo(2, 4));
    }

    [Theory]
    [InlineData("{'extraInfo':{" + OneBubble + "}}", true)]
    [InlineData("{'extraInfo':{" + OneBubble + ",'pickExtraInfo':{'triggerPick':true}}}", false)]
    [InlineData("{'freeSpinInfo':{'isFreeSpin':true,'status':2,'totalBet':100},'extraInfo':{" + OneBubble + "}}", false)]
    public void Only_an_ordinary_paid_spin_changes_the_bubbles_of_its_bet(string answer, bool kept)
    {
        // The map is keyed by the bet as text, so the bet has to be set before the spin.
        machine.MachineState.Bet.TotalBet = 100;

        machine.Spin(answer);

        Assert.Equal(kept, Bubbles.wildBubbleInfoMap.ContainsKey("100"));
    }

    [Fact]
    public void A_label_without_weight_never_rolls_by()
    {
        var panel = (PanelState112007)machine.Panel;

        // Only the first and last of the five weights are above zero, and the level is the index
        // less one: 0 gives -1 and 4 gives 3.
        Assert.Equal([-1, 3], Enumerable.Range(0, 200).Select(_ => panel.GetJackpotLevel()).Distinct().Order());
    }

    public void Dispose() => machine.Dispose();
}
