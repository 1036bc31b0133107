/*
 * Tests the look of a panel around its spins: the drawing order of cells, the dimmed reels,
 * blinking lines and covered columns. The constructor builds a panel of three reels with one row
 * each and gives it a result with a scatter on the first. Delayed calls wait in machine.Delayed
 * until a test runs them, so the tests decide when an animation goes on.
 */
using Hotfix.Slot;
using Parlune.Engine;
using Xunit;

namespace Parlune.Game.Tests.Slot;

[Collection(nameof(TestGame))]
public sealed class PanelLookTests : IDisposable
{
    const int MachineOrder = 150;

    /// <summary>
    /// Symbol 2 has a ZOffset of 5 and symbol 1000 has none, which lets a test see the offset
    /// arrive with a new symbol.
    /// </summary>
    readonly TestMachine machine = new("""
        {"basicProperty":{"SubjectId":111001},"customProperty":{"scatterBlinkDuration":2,"winLineBlinkDuration":2},
        "panels":[{"ColNum":3,"RowNum":[1]}],
        "symbols":[[{"SymbolId":2,"PrefabName":"S","ZOffset":5},{"SymbolId":1000,"PrefabName":"S"}]],
        "drumConfig":[{"drumGroupConfig":[{"symbolIds":[2],"leastCount":3}]}]}
        """);

    readonly PanelView panel;

    public PanelLookTests()
    {
        AudioUtil.Initialization(machine);
        panel = machine.BuildPanel<ReelView>(new SymbolSequenceProvider(111001, machine.Panel, machine));
        panel.UpdateSymbolSequence([[2], [2], [1000]]);
        machine.Spin("{'panelInfos':[{'panel':[[2],[2],[1000]]}],'extraInfo':{'scatters':[{'col':0,'row':0}]}}");
    }

    public void Dispose() => machine.Dispose();

    SortingGroup Cell(int reel) => panel.GetSymbolContainerView(reel, 0).sortingGroup;

    [Fact]
    public void The_end_of_a_spin_lowers_only_what_the_anticipation_has_lifted()
    {
        var effects = new ReelAnimationLogicHandler(machine);
        // Read before the first ShowDrum, as the order to which the cell must return.
        int resting = Cell(0).Order;

        effects.ShowDrum(panel, panel.ReelViews[1]);
        effects.ShowDrum(panel, panel.ReelViews[2]);
        Assert.True(Cell(0).Order > resting + 100);
        // These cells get another order after the lift. The end of the spin must leave them alone
        // and lower only cell 0, back to its resting order although ShowDrum ran twice.
        Cell(1).Order = Cell(2).Order = MachineOrder;
        effects.OnAllReelSpinningEnd(panel);

        Assert.Equal((resting, MachineOrder, MachineOrder), (Cell(0).Order, Cell(1).Order, Cell(2).Order));
    }

    [Fact]
    public void New_symbols_keep_a_lifted_cell_lifted_and_bring_their_own_offset()
    {
        Cell(2).Order = MachineOrder;

        panel.UpdateSymbolSequence([[2], [2], [2]]);

        // The cell showed symbol 1000, without offset; symbol 2 adds its 5 to the order set from
        // outside, 150 + 5.
        Assert.Equal(MachineOrder + 5, Cell(2).Order);
    }

    [Fact]
    public void The_reels_are_bright_again_when_the_scatters_have_played()
    {
        var shades = panel.Transform.Find("Dim")!;

        panel.AnimationPlayController.PlayScatterAnimation(null);
        Assert.True(shades.Active);
        // Takes the first delayed call and runs it at once in place of waiting out the blinking.
        machine.Delayed.Dequeue()();
        machine.Run(1);

        Assert.False(shades.Active);
    }

    [Fact]
    public void No_line_blinks_on_after_its_round_however_often_the_series_was_started()
    {
        var blinks = panel.AnimationPlayController;
        machine.Spin("{'panelInfos':[{'panel':[[2],[2],[1000]],'winLineMap':{'a':[[0]],'b':[[0]]}}]}");
        // Starting twice may leave calls of two series waiting. They run only after a result
        // without any lines has replaced the one they were made for.
        blinks.PlayWinLineOneByOne();
        blinks.PlayWinLineOneByOne();
        blinks.StopAllBlinkAnimation();
        machine.Spin("{'panelInfos':[{'panel':[[2],[2],[1000]]}]}");
        blinks.PlayWinLineOneByOne();

        // There is no assertion: the test passes if no leftover call throws and the queue runs
        // empty, including calls added on the way.
        while (machine.Delayed.TryDequeue(out var call))
            call();
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(4)]
    public void A_column_that_the_panel_lacks_is_never_covered(int column)
    {
        // The panel has columns 0 to 2, so both numbers miss it, and setting them must neither
        // throw nor be remembered.
        machine.Panel.SetColumnOverlapStatus(column, true);

        Assert.False(machine.Panel.GetColumnOverlapStatus(column));
    }
}
