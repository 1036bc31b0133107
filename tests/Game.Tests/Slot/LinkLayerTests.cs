/*
 * Tests the link layer, whose separate cells lie over the reels, and the reel made of independent
 * cells. Each test builds a TestMachine with a panel and inspects containers, masks and positions.
 * For the spin, CoinMachine adds a CoinGame to the machine state, and an updater is stepped by
 * hand until the cells of reel 3 have stopped on the symbols CoinGame names.
 */
using Hotfix.Slot;
using Parlune.Engine;
using Xunit;

namespace Parlune.Game.Tests.Slot;

[Collection(nameof(TestGame))]
public class LinkLayerTests
{
    const int Coin = 1001;

    [Fact]
    public void Its_cells_stop_on_the_coins_of_the_game_and_locked_ones_stand_still()
    {
        using var machine = new TestMachine(initializer: new CoinMachine());
        var panel = machine.BuildPanel<ReelView>(new SymbolSequenceProvider(111001, machine.Panel, machine), linkLayer: true);
        var reel = panel.ReelViews[3];
        var cells = reel.LinkLayerView!.LinkCellViews;
        var locked = machine.GetSlotSymbol(machine.Panel.GetSymbolConfigSet().GetSymbol(Coin)!);
        // The cell gets its symbol before it is locked; the same object must still be there after
        // the spin.
        cells[0].UpdateSymbol(0, locked);
        panel.SetLinkCellLocked(3, 0, true);

        machine.Spin("{'panelInfos':[{'panel':[[],[],[],[1000,1,2],[]]}],'extraInfo':{'linkBonus':{'status':'respin'}}}");
        var updater = new CubicBezierReelSpinningUpdater(0, reel);
        updater.StartSpinning(CubicBezierSpinningEasingConfig.Playable(), default);
        updater.OnSpinResultReceived(needWaitDrum: false);
        // The updater moves by fixed sixtieths of a second, so the result does not depend on real
        // time.
        while (updater.IsActive())
            updater.Update(1 / 60d);

        // Row 0 is locked and keeps its object, row 1 is empty because CoinGame answers
        // SYMBOL_ID_INVALID, and row 2 has the coin. The reel beneath shows the panel's own
        // result, untouched by the cells.
        Assert.Same(locked, cells[0].GetContainerByLogicIndex(0).symbolView);
        Assert.Null(cells[1].GetContainerByLogicIndex(0).symbolView);
        Assert.Equal(Coin, cells[2].GetContainerByLogicIndex(0).symbolView?.SymbolId);
        Assert.Equal([1000, 1, 2], TestMachine.Shown(reel));
    }

    [Fact]
    public void Each_cell_has_a_mask_and_drawing_orders_of_its_own()
    {
        using var machine = new TestMachine();
        var panel = machine.BuildPanel<ReelView>(new SymbolSequenceProvider(111001, machine.Panel, machine), linkLayer: true);
        var cell = panel.ReelViews[3].LinkLayerView!.LinkCellViews[2];

        var mask = cell.Transform.Parent!.Find<Mask>("CellMask")!;
        Assert.Equal((147, 2), (cell.CellIndex, cell.GetLogicRowIndex()));
        // A cell has a hundred orders to itself: cell 147 starts at 147 * 100 = 14700 and ends at
        // 14800. Its two containers, at 14701 and 14702, lie between the mask's bounds and so do
        // not overlap the range of a neighbour.
        Assert.Equal((14700, 14800), (mask.BackOrder, mask.FrontOrder));
        Assert.Equal([14701, 14702], cell.SymbolContainerViews.Select(container => container.sortingGroup.Order).Order());
        Assert.Equal(panel.GetPanelCellPosition(3, 2), cell.GetContainerByLogicIndex(0).Transform.WorldPosition);
    }

    [Fact]
    public void A_reel_of_independent_cells_shows_each_symbol_in_its_row()
    {
        using var machine = new TestMachine();
        var panel = machine.BuildPanel<CellUnrelatedReelView>(new SymbolSequenceProvider(111001, machine.Panel, machine));
        var reel = panel.ReelViews[1];
        reel.UpdateSymbolSequence([1000, 1, 2]);

        Assert.Equal([1000, 1, 2], TestMachine.Shown(reel));
        // Rows lie one unit apart around the middle, with row 0 lowest.
        Assert.Equal([-1, 0, 1], Enumerable.Range(0, 3).Select(row => reel.GetContainerByLogicIndex(row).Transform.WorldPosition.Y));
    }

    sealed class CoinMachine() : SlotContextInitializer(111001)
    {
        public override void InitializeMachineState(MachineState state)
        {
            // The base sets up the ordinary states first; CoinGame is added on top of them.
            base.InitializeMachineState(state);
            state.Add(new CoinGame(state));
        }
    }

    /// <summary>A coin in every highest row.</summary>
    sealed class CoinGame(MachineState state) : LinkGameState(state)
    {
        public override int GetLinkResultSymbol(int reel, int row) => row == 2 ? Coin : SymbolId.SYMBOL_ID_INVALID;
    }
}
