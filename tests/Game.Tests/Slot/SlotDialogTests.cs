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

    sealed class CountingDialog(Node node) : FreeSpinBeginDialog(node)
    {
        public int Closed { get; private set; }

        public override void OnClose() => Closed++;
    }
}
