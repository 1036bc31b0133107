using Hotfix.Slot;
using Parlune.Engine;
using Xunit;

namespace Parlune.Game.Tests.Slot;

[Collection(nameof(TestGame))]
public class SlotDialogTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_press_closes_a_dialog_whether_anyone_waits_for_it_or_not(bool awaited)
    {
        using var machine = new TestMachine();
        var node = new Node("Dialog", machine.Stage.Root);
        var button = new Node("StartBtn", new Node("UI", node)).Add<Button>();
        var dialog = new CountingDialog(node);
        int answers = 0;
        dialog.InitializeWith(8, awaited ? () => answers++ : null);

        button.Clicked!();
        button.Clicked!();

        Assert.Equal((1, awaited ? 1 : 0), (dialog.Closed, answers));
    }

    [Theory]
    [InlineData(0, "Rest")]
    [InlineData(9_999, "Small")]
    [InlineData(10_000, "Medium")]
    [InlineData(50_000, "Big")]
    [InlineData(500_000, "Grand")]
    public void A_counted_prize_is_celebrated_by_its_size_in_bets(long win, string state)
    {
        using var machine = new TestMachine();
        machine.MachineState.Bet.TotalBet = 1000;
        SlotDialogUtil.Instance.BindingContext(machine);
        var node = new Node("Dialog");
        new Node("WinNumTxt", new Node("UI", node)).Add<Label>();
        var celebration = new Node("Celebration", node).Add<Animator>();

        new FreeSpinEndDialog(node).InitializeWith(win, 8, 1, null);

        Assert.Equal(state, celebration.State);
    }

    sealed class CountingDialog(Node node) : FreeSpinBeginDialog(node)
    {
        public int Closed { get; private set; }

        public override void OnClose() => Closed++;
    }
}
