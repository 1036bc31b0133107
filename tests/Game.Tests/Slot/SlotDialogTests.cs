/*
 * Tests how the slot machine's dialogs close, how the end of free spins rates its win, and how the
 * shade behind dialogs is handed on. Each test hangs its nodes by hand under the names that the
 * dialog looks for and makes a TestMachine of its own. The last two also bind the shared
 * SlotDialogUtil to that machine first, as it would otherwise work with the context of an earlier
 * test.
 */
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

    /// <summary>
    /// Sizes count in bets of 1000: 9,999 is just under ten bets and stays Small, 10,000 is ten and
    /// becomes Medium, 50 bets are Big and 500 Grand.
    /// </summary>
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

    [Fact]
    public void The_dark_moves_from_one_dialog_to_the_next_and_the_machine_stays_as_it_is()
    {
        const float shade = .7f;
        using var machine = new TestMachine();
        var canvas = machine.DialogCanvas = new Node("DialogCanvas", machine.Stage.Root);
        var mask = new Node("GrayMask", canvas) { Active = false };
        mask.Add<Picture>().Alpha = shade;
        SlotDialogUtil.Instance.BindingContext(machine);
        var (first, second) = (new Node("First"), new Node("Second"));
        SlotDialogUtil.Instance.ShowDialog(first);
        Run(.5f);

        SlotDialogUtil.Instance.ShowDialog(second);
        Run(.05f);
        // Soon after the change the first dialog is partly darkened, while all layers together are
        // as dark as before.
        Assert.InRange(DarkAbove(first), .05f, shade - .05f);
        Assert.Equal(shade, DarkAbove(null), .001f);
        SlotDialogUtil.Instance.CloseDialog(first);
        Run(.5f);
        Assert.Equal([mask, second], canvas.Children);
        Assert.Equal(shade, DarkAbove(null), .001f);

        void Run(float seconds)
        {
            for (float time = 0; time < seconds; time += 1 / 60f)
                machine.Stage.Step(1 / 60d);
        }

        // Layers let light through in turn: alphas of .4 and .5 leave .6 * .5 = .3, a darkness of
        // .7. Null starts at index 0 and so counts the whole canvas.
        float DarkAbove(Node? dialog) => 1 - canvas.Children.Skip((dialog?.Index ?? -1) + 1).Where(node => node.Active)
            .Aggregate(1f, (light, node) => light * (1 - (node.Get<Picture>()?.Alpha ?? 0)));
    }

    sealed class CountingDialog(Node node) : FreeSpinBeginDialog(node)
    {
        public int Closed { get; private set; }

        public override void OnClose() => Closed++;
    }
}
