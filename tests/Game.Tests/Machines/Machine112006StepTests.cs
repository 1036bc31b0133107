/*
 * Runs single steps of the machine with odd answers or repeated presses and checks the chips won,
 * the requests sent and the state of the spin button. StartIn builds a loop of a resting spin and
 * the step under test, feeds it an answer through Answer and then advances into the step. Dialogs
 * have to be in machine.Templates before that, since the step may open them at once. The machine
 * stands on the stage of game, so game.Run drives it.
 */
using Hotfix;
using Hotfix.Slot;
using Hotfix.Slot.Machines.Stonehiss;
using Parlune.Engine;
using Parlune.Game.Tests.Slot;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Machines;

/// <summary>Answers that our server never gives, and impatient players: neither may stop a step or pay twice.</summary>
[Collection(nameof(TestGame))]
public sealed class Machine112006StepTests : IDisposable
{
    readonly TestGame game = new();
    readonly TestMachine machine;
    /// <summary>
    /// Set by StartIn; the test of the blinking never calls it and works on the machine alone.
    /// </summary>
    SlotContext context = null!;

    public Machine112006StepTests() =>
        machine = new TestMachine(Machine112006Tests.Config, game.Stage, new SlotContextInitializer112006(112006));

    public void Dispose()
    {
        // The machine stands on the game's stage, so it goes first.
        machine.Dispose();
        game.Dispose();
    }

    [Fact]
    public void A_big_symbol_without_a_picture_blinks_as_usual_and_lets_the_round_go_on()
    {
        var blinking = new PanelAnimationPlayController112006(machine);
        blinking.BindPanelView(machine.BuildPanel<ReelView>(new SymbolSequenceProvider(112006, machine.Panel, machine)));
        string grid = string.Join(',', Enumerable.Repeat("[1001,1001,1001,1001]", 5));
        machine.Spin($$"""
            {'panelInfos':[{'panel':[{{grid}}],'winLines':[{'lineIndex':0,'num':3,'winRate':1,'matchColMask':7}]}],
            'extraInfo':{'hitSpecialFeatureStatus':{'isHit':true,'symbolId':1106,'startCol':0,'len':3} } }
            """);
        Assert.True(machine.Panel.HasWinLine());
        int ends = 0;

        blinking.PlayAllWinLineAnimation(() => ends++);
        // A call may queue further ones, so the queue is drained until it is empty rather than
        // walked once.
        while (machine.Delayed.TryDequeue(out var call))
            call();

        Assert.Equal(1, ends);
    }

    /// <summary>
    /// OneStep builds five slabs, with indices 0 to 4, so -1 and 5 lie just outside at either end.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(5)]
    public void A_jackpot_of_no_known_level_is_counted_and_the_respins_go_on(int level)
    {
        StartIn(ProcessType.TYPE_LINK_GAME, Jackpot(level));

        game.Run(3);

        Assert.Equal((700, 1), (context.MachineState.WinChips.CurrentWinChips, machine.Requests));
    }

    /// <summary>
    /// Status 4 adds the 700 chips of the answer; with status 5 the win stays 0. Either way the
    /// second press must not send a second request.
    /// </summary>
    [Theory]
    [InlineData("Slot_112006_Jackpot_Win_Minor", 4, 700)]
    [InlineData("Slot_112006_LinkEndDialog", 5, 0)]
    public void Collect_pressed_twice_counts_and_asks_once(string address, int status, long win)
    {
        var collect = Key("BtnCollect");
        AddDialog(address, collect);
        StartIn(ProcessType.TYPE_LINK_GAME, Jackpot(level: 1, status));
        game.Run(2);

        collect.Get<Button>()!.Clicked!();
        collect.Get<Button>()!.Clicked!();
        game.Run(2);

        Assert.Equal((win, 1), (context.MachineState.WinChips.CurrentWinChips, machine.Requests));
    }

    [Fact]
    public void A_choice_that_brings_no_free_spins_gives_the_spin_button_back()
    {
        Node[] offers = [.. Enumerable.Range(0, 5).Select(index => Key($"BtnIndex_{index}"))];
        AddDialog("Slot_112006_FreeSpinBeginDialog",
            [.. offers, Panel("Mask", Panel("MaskItem"), Panel("MaskDefault")), Text("Slot_112006_FreeSpinBeginDialog_5_Num")]);
        StartIn(ProcessType.TYPE_WAIT_FOR_SPIN, "{'linkStatus':1}");
        var spin = context.SpinUiView.Transform.Need<Button>("Canvas/SpinButton");

        // Of the two choices only one may send a request, and the spin button stays locked until
        // the answer comes.
        offers[2].Get<Button>()!.Clicked!();
        offers[0].Get<Button>()!.Clicked!();
        game.Run(3);
        Assert.Equal((false, 1), (spin.Interactable, machine.Requests));

        Answer("{'linkStatus':0}");
        Assert.True(spin.Interactable);
    }

    /// <summary>
    /// Written with single quotes, which Answer turns into the double quotes of JSON.
    /// </summary>
    static string Jackpot(int level, int status = 4) =>
        $"{{'linkStatus':{status},'linkInfo':{{'singeRewardJackpotLevel':{level},'singeRewardWinChips':700,'accumulativeWinChips':700}}}}";

    void AddDialog(string address, params Node[] parts)
    {
        var dialog = machine.Templates[address] = Panel(address, Panel("UI", parts));
        dialog.Add<Animator>();
    }

    void Answer(string extraInfo) => context.OnServerResponseBack(Json($"{{'extraInfo':{extraInfo}}}".Replace('\'', '"')));

    void StartIn(ProcessType step, string extraInfo)
    {
        // Start has to come first because Answer goes through context, and the answer has to be in
        // before AdvanceToNext enters the step that depends on it.
        context = machine.Start(new OneStep(machine, step));
        Answer(extraInfo);
        context.AdvanceToNext();
    }

    /// <summary>The machine with bare views. It rests in a spin until it is sent on to the step.</summary>
    sealed class OneStep(TestMachine machine, ProcessType step) : SlotContextInitializer112006(112006)
    {
        static readonly string[] towers = ["Mini", "Minor", "Major", "Grand", "Mega"];

        public override void PrepareResource(SlotContext context) { }

        public override void InitializeSlotView(SlotContext context)
        {
            context.DialogCanvas = new Node("DialogCanvas", context.GetTransform());
            TestMachine.AddSpinPanel(context);
            context.AddView(machine.BuildPanel<ReelView>(new SymbolSequenceProvider(112006, machine.Panel, machine)));
            var sockets = towers.Select(name => Panel($"All{name}"));
            var slabs = towers.Select(name => Panel($"Slot_112006_WheelBonus_{name.ToUpperInvariant()}"));
            context.AddView(new GemCollectView112006(Panel("Gems", Panel("position", [.. sockets])), context));
            context.AddView(new WheelBonusView112006(Panel("Bonus", [Panel("UI", Text("Num1"), Text("Num2")), .. slabs])));
        }

        public override Dictionary<LogicHandlerType, IProcessLogicHandler> RegisterLogicHandler(SlotContext context) => new()
        {
            [LogicHandlerType.TYPE_SPIN] = new Resting(context),
            [LogicHandlerType.TYPE_WAIT_FOR_SPIN] = new WaitForSpinLogicHandler112006(context),
            [LogicHandlerType.TYPE_LINK_GAME] = new LinkGameLogicHandler112006(context),
        };

        /// <summary>
        /// After the step the loop comes round to the spin again, where Resting holds it, so the
        /// step is not entered a second time by itself.
        /// </summary>
        public override SequenceProcessController BuildProcessStructure(IProcessContext context) =>
            new LoopProcessController().Add(new Process(context, ProcessType.TYPE_SPIN), new Process(context, step));
    }

    sealed class Resting(ISlotLogicContext context) : LogicHandler(context)
    {
        /// <summary>
        /// Never calls the continuation, so the machine waits here until AdvanceToNext moves it on.
        /// </summary>
        public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation) { }
    }
}
