/*
 * Tests when the waiting step of a slot machine starts a spin: by itself after a win, by hand,
 * under a cover, and after presses on STOP. A real SlotContext runs on the stage of a TestGame
 * through a loop of two steps, waiting and spinning. The spinning step counts and does not go on
 * by itself, so a test calls AdvanceToNext to return to the waiting, after an answer where it
 * needs one. Time passes through the game, as the TestMachine has no host here.
 */
using System.Text.Json.Nodes;
using Hotfix.Slot;
using Xunit;

namespace Parlune.Game.Tests.Slot;

[Collection(nameof(TestGame))]
public sealed class WaitForSpinTests : IDisposable
{
    const string OneMore = """{"nextNotCost":true,"freeSpinInfo":{"status":2,"isFreeSpin":true,"leftCount":1,"totalCount":2,"totalBet":100}}""";
    const string Over = """{"freeSpinInfo":{"status":4,"totalBet":100}}""";

    /// <summary>
    /// Created before the constructor's body runs, which needs its stage.
    /// </summary>
    readonly TestGame game = new();
    readonly TestMachine machine;
    readonly SlotContext context;
    int spins;

    public WaitForSpinTests()
    {
        machine = new TestMachine(stage: game.Stage);
        context = machine.Start(new WaitingMachine(machine, () => spins++));
    }

    public void Dispose()
    {
        // The machine removes its own folder first; the stage that both use ends with the game.
        machine.Dispose();
        game.Dispose();
    }

    [Fact]
    public void The_next_automatic_spin_comes_a_second_after_the_win_was_counted_and_not_in_a_pause()
    {
        context.DispatcherEvent(SlotEventType.TYPE_SPIN_UI_AUTO_SPIN, 20);
        // The count has to be running before the waiting step begins, which is to wait for its
        // end.
        context.SpinUiView.UpdateWinLabelChipsWithAnimation(900, 3, false, null, null);
        context.AdvanceToNext();

        // Three seconds of counting and one of waiting make the spin due at 4. It has not come at
        // 3.9, the five seconds of the pause do not count, and .3 more reach 4.2.
        game.Run(3.9);
        context.PauseMachine();
        game.Run(5);
        context.UnPauseMachine();
        Assert.Equal(1, spins);
        game.Run(.3);
        Assert.Equal(2, spins);
    }

    [Fact]
    public void A_free_spin_started_by_hand_leaves_no_later_start_behind()
    {
        context.DispatcherEvent(SlotEventType.TYPE_SPIN_UI_SPIN);
        Answer(OneMore);
        context.AdvanceToNext();                                           // it would start in a second
        // Starts the free spin at once: the count is 2 although no time has passed.
        context.DispatcherEvent(SlotEventType.TYPE_SPIN_UI_STOP);
        Assert.Equal(2, spins);

        Answer(Over);
        context.AdvanceToNext();
        // Long enough for a start left over from the first wait, due after one second, to show
        // itself.
        game.Run(5);
        Assert.Equal(2, spins);                                            // no paid spin was asked for
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void Nothing_starts_under_a_cover_and_after_STOP_nothing_starts_when_it_is_gone(bool stopped, int expected)
    {
        context.DispatcherEvent(SlotEventType.TYPE_SPIN_UI_AUTO_SPIN, 20);
        context.AdvanceToNext();                                           // the next one is due in a second
        if (stopped)
            context.DispatcherEvent(SlotEventType.TYPE_SPIN_UI_AUTO_SPIN_STOP);

        var sheet = TestContent.Canvas("Sheet");
        // Fills the sheet and takes the pointer, which makes it a cover for everything below.
        TestContent.Blocking(TestContent.Image("Dim")).SetParent(sheet, keepWorld: false);
        sheet.SetParent(game.Stage.Root);
        game.Run(5);
        context.DispatcherEvent(SlotEventType.TYPE_SPIN_UI_SPIN);
        Assert.Equal(1, spins);

        sheet.Destroy();
        game.Run(2);
        Assert.Equal(expected, spins);
    }

    /// <summary>
    /// A press .3 seconds after the change is ignored, whether short or held for 1.5 seconds; after
    /// .6 seconds it counts as a press on SPIN.
    /// </summary>
    [Theory]
    [InlineData("StopButton", .3, .1, 0)]
    [InlineData("AutoStopButton", .3, .1, 0)]
    [InlineData("StopButton", .3, 1.5, 0)]
    [InlineData("StopButton", .6, .1, 1)]
    public void A_second_press_on_STOP_pays_no_spin_when_SPIN_has_taken_its_place(string stop, double pause, double held, int expected)
    {
        context.SpinUiView.ShowStopButton(true);
        game.Find(stop)!.Active = true;
        game.Click(stop);
        context.SpinUiView.ShowSpinButton(true);
        game.Run(pause);

        // The pointer still rests where Click left it. Click itself would not do here, as it waits
        // half a second first and would spoil the pause.
        game.Stage.Pointer.Press();
        game.Run(held);
        game.Stage.Pointer.Release();
        game.Run(.1);
        Assert.Equal(expected, spins);
        // Holding the button must not open the choice of automatic spins either.
        Assert.False(game.Find("AutoSpinSelectPanel")!.Active);
    }

    void Answer(string spinPanel) => context.OnServerResponseBack(JsonNode.Parse(spinPanel) as JsonObject);

    /// <summary>Waits for spins and counts them.</summary>
    sealed class WaitingMachine(TestMachine machine, Action spun) : SlotContextInitializer(111001)
    {
        public override void PrepareResource(SlotContext context) { }

        public override void InitializeSlotView(SlotContext context)
        {
            TestMachine.AddSpinPanel(context);
            context.AddView(machine.BuildPanel<ReelView>(new SymbolSequenceProvider(111001, machine.Panel, machine)));
        }

        public override Dictionary<LogicHandlerType, IProcessLogicHandler> RegisterLogicHandler(SlotContext context) => new()
        {
            [LogicHandlerType.TYPE_WAIT_FOR_SPIN] = new WaitForSpinLogicHandler(context),
            [LogicHandlerType.TYPE_SPIN] = new Spinning(context, spun),
        };

        public override SequenceProcessController BuildProcessStructure(IProcessContext context) => new LoopProcessController().Add(
            new Process(context, ProcessType.TYPE_WAIT_FOR_SPIN), new Process(context, ProcessType.TYPE_SPIN));
    }

    sealed class Spinning(ISlotLogicContext context, Action spun) : LogicHandler(context)
    {
        /// <summary>
        /// The continuation is left uncalled, which keeps the loop in this step until the test
        /// moves it on.
        /// </summary>
        public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation) => spun();
    }
}
