/*
 * Runs a slot context on a test stage with hand-made server answers, and checks pauses, delays,
 * failed spins, blockers and leaving. The constructor starts a `PlainMachine`, whose single step
 * is a `Listener` that never finishes and so stays active to hear events. Listener and callbacks
 * write into the same `story` list, and most tests compare that list to prove what happened and in
 * which order. Time passes only through `game.Run` and `game.Until`.
 */
using System.Text.Json.Nodes;
using Hotfix;
using Hotfix.Slot;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Slot;

[Collection(nameof(TestGame))]
public sealed class SlotContextTests : IDisposable
{
    /// <summary>
    /// Has to exist before the constructor body runs, because the machine is put on its stage.
    /// </summary>
    readonly TestGame game = new(Message("CommonDialog"),
        Panel("SlotSceneView", Panel("MachineContext"), Canvas("UICanvas"), Canvas("DialogCanvas")));

    readonly TestMachine machine;
    readonly SlotContext context;
    readonly List<string> story = [];

    public SlotContextTests()
    {
        machine = new TestMachine(stage: game.Stage);
        context = machine.Start(new PlainMachine(story));
    }

    public void Dispose()
    {
        // The machine goes first, while the stage it stands on still exists.
        machine.Dispose();
        game.Dispose();
    }

    [Fact]
    public void A_machine_that_can_not_be_built_leads_back_to_the_lobby()
    {
        EventBus.Subscribe<EventSwitchScene>(request => story.Add($"{request.sceneType}"));
        bool? built = null;
        Client.ViewCtrl.ShowSceneView<SlotSceneView>("SlotSceneView", callback: view => built = view.InitSlotContext(111001, machine, machine));
        Assert.True(game.Until(() => built == false));                     // it has no spin panel

        EventBus.Dispatch(new EventSwitchSceneEnd());
        Client.ViewCtrl.RemoveSceneView();

        // The list holds one entry, so the lobby is asked for exactly once, though building failed
        // and the view was removed as well.
        Assert.Equal(["TYPE_LOBBY"], story);
    }

    [Fact]
    public void Delays_count_only_the_time_in_which_the_machine_runs()
    {
        // A delay of zero runs within the call itself and doesn't wait for a frame.
        context.DelayCall(0, () => story.Add("now"));
        Assert.Equal(["now"], story);

        context.PauseMachine();
        context.DelayCall(.5f, () => story.Add("later"));
        // These two seconds don't count. After the resume .4 is still short of the .5 asked for,
        // and .2 more passes it.
        game.Run(2);
        Assert.Equal(["now"], story);

        context.UnPauseMachine();
        game.Run(.4);
        Assert.Equal(["now"], story);
        game.Run(.2);
        Assert.Equal(["now", "later"], story);
    }

    [Fact]
    public void Nothing_begins_under_a_dialog()
    {
        context.DelayCall(.04f, () => story.Add("later"));
        game.Run(.034);                                                    // due in the next frame
        context.GetSpinFromServer(() => story.Add("asked"));

        context.PauseMachine();
        // The answer arrives during the pause and is held back: neither the step nor the callback
        // hears of it until the machine resumes.
        machine.Answer([]);
        game.Run(1);
        Assert.Empty(story);

        context.UnPauseMachine();
        game.Run(.1);
        // Nothing follows "step sees" because the empty answer brings no win information.
        Assert.Equal(["later", "step sees ", "asked"], story);
    }

    [Fact]
    public void Music_that_fades_in_is_silent_under_a_dialog()
    {
        machine.Sound = new SoundClip("Music", 60, []);
        machine.Config.UpdateConfig("""{"audioConfig":{"normalBg":"Music"}}""");
        AudioUtil.Initialization(context);
        MachineAudio.PlayMusic(MusicType.Normal);
        var music = context.GetTransform().Get<SoundSource>()!;

        AudioUtil.Instance.FadeInMusic(1, startVolume: 0);
        game.Run(.3);
        context.PauseMachine();
        // Resuming the music alone must not make it heard, as the machine itself is still paused.
        AudioUtil.Instance.UnPauseMusic();                                 // the first of two dialogs closes
        game.Run(.3);
        Assert.Equal(0, music.Volume);

        context.UnPauseMachine();
        game.Run(.3);
        // Only .3 before and .3 after the pause count towards the one-second fade, which gives a
        // volume near .6. Another .5 passes the end, where it stays at 1.
        Assert.InRange(music.Volume, .5f, .7f);
        game.Run(.5);
        Assert.Equal(1, music.Volume);
    }

    [Fact]
    public void What_fades_away_is_gone_under_a_dialog_too()
    {
        var sign = new Node("Sign", context.GetTransform());
        sign.FadeAway();
        game.Run(.05);

        context.PauseMachine();
        game.Run(.5);

        Assert.True(sign.Gone);
    }

    [Fact]
    public void A_machine_that_was_paused_twice_resumes()
    {
        var moving = new Node("Star", context.GetTransform());
        var tween = moving.TweenX(1, .5f);
        var free = moving.TweenY(1, .5f);
        TweenCanNotPause.AddTween(free);

        context.PauseMachineWithInternal(true);                            // the pay table, and a dialog over it
        var fading = new Node("PayTable", context.GetBackgroundTransform()).TweenX(1, .5f);
        context.PauseMachine();
        // The ordinary tween stops. The one registered with `TweenCanNotPause` goes on, and so
        // does the one under the background transform, which was made during the pause.
        Assert.Equal((true, false, false), (tween.Paused, free.Paused, fading.Paused));
        // This single call has to undo both pauses; if they were counted, the star would never
        // reach 1.
        context.PauseMachineWithInternal(false);
        game.Run(1);

        Assert.Equal(1, moving.Position.X);
    }

    [Fact]
    public void What_is_hidden_while_the_machine_is_paused_moves_when_it_is_shown_again()
    {
        var lamp = new Node("Lamp", context.GetTransform());
        var animator = lamp.Add<Animator>();

        context.PauseMachine();
        // The lamp is inactive at the moment of the resume, so a resume that reaches only active
        // nodes would leave its animator stopped.
        lamp.Active = false;
        context.UnPauseMachine();
        lamp.Active = true;

        Assert.True(animator.Running);
    }

    [Fact]
    public void An_answer_reaches_the_states_then_the_running_step_then_the_callback()
    {
        context.GetSpinFromServer(() => story.Add("asked"));

        machine.Answer(JsonNode.Parse("""{"totalWinInfo":{"winChips":7}}""") as JsonObject);

        // The listener reads the win from the machine state and not from the event, so the 7
        // proves that the states were updated first.
        Assert.Equal(["step sees 7", "asked"], story);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("""{"totalWinInfo":{"winChips":"much"}}""")]
    public void A_spin_without_a_valid_answer_restarts_the_game(string? answer)
    {
        context.GetSpinFromServer(() => story.Add("asked"));

        if (answer == null)
            machine.Fail();
        else
            machine.Answer(JsonNode.Parse(answer) as JsonObject);

        Assert.True(game.Until(() => DialogManager.GetDialogCount() == 1));
        EventBus.Subscribe<EventRequestGameRestart>(request => story.Add($"restart, login {request.autoLogin}"));
        game.Press("CommonDialog(Clone)/Confirm");
        Assert.Equal(["restart, login True"], story);
    }

    [Fact]
    public void An_answer_that_comes_after_the_player_has_left_is_ignored()
    {
        context.GetSpinFromServer(() => story.Add("asked"));
        context.DelayCall(.1f, () => story.Add("later"));

        // Leaving drops both the waiting request and the delay, so neither the answer nor the
        // failure may write to the story or open a dialog.
        context.OnDestroy();
        machine.Answer([]);
        machine.Fail();
        game.Run(1);

        Assert.Empty(story);
        Assert.Equal(0, DialogManager.GetDialogCount());
    }

    [Fact]
    public void A_blocker_counts_once_and_its_removal_is_reported_once()
    {
        context.AddBlocker(ProcessBlockType.TYPE_SPECIAL_GAME);
        // Adding the same blocker again has no effect, so one removal frees it and the second
        // removal has nothing to report.
        context.AddBlocker(ProcessBlockType.TYPE_SPECIAL_GAME);
        Assert.True(context.HasBlockers([ProcessBlockType.TYPE_SPECIAL_GAME]));

        context.RemoveBlocker(ProcessBlockType.TYPE_SPECIAL_GAME);
        context.RemoveBlocker(ProcessBlockType.TYPE_SPECIAL_GAME);

        Assert.False(context.HasBlockers([ProcessBlockType.TYPE_SPECIAL_GAME]));
        Assert.Equal(["step free of TYPE_SPECIAL_GAME"], story);
    }

    /// <summary>States and a single step, and nothing to be seen.</summary>
    sealed class PlainMachine(List<string> story) : SlotContextInitializer(111001)
    {
        public override void PrepareResource(SlotContext context) { }
        public override void InitializeSlotView(SlotContext context) { }

        public override Dictionary<LogicHandlerType, IProcessLogicHandler> RegisterLogicHandler(SlotContext context) =>
            new() { [LogicHandlerType.TYPE_ENTER_ROOM] = new Listener(context, story) };

        public override SequenceProcessController BuildProcessStructure(IProcessContext context) =>
            new SequenceProcessController().Add(new Process(context, ProcessType.TYPE_ENTER_ROOM));
    }

    sealed class Listener(ISlotLogicContext context, List<string> story) : LogicHandler(context)
    {
        /// <summary>
        /// Never calls the continuation, so the step remains the active one for the whole test.
        /// </summary>
        public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation) { }
        public override void OnBlockerRemoved(ProcessBlockType blockType) => story.Add($"step free of {blockType}");
        public override void OnEvent(SlotEventType type, object[] args) => story.Add($"step sees {MachineState.WinChips.TotalWinInfo?.winChips}");
    }
}
