/*
 * Checks the step tree that drives a slot round, without a machine behind it. Each test builds a
 * `Flow`, which is the context the processes talk to and holds one scripted `Handler` per step,
 * then enters a tree made of sequences, loops and single steps. A process reports itself to `Flow`
 * as active and gives its handler a continuation; `Finish` calls that continuation, which leads
 * through `AdvanceToNext` back into the tree. `Start` has to come first, as the active process and
 * the root are unset until then.
 */
using Hotfix.Slot;
using Xunit;

namespace Parlune.Game.Tests.Slot;

public class ProcessTreeTests
{
    [Fact]
    public void A_round_goes_through_its_steps_and_leaves_the_inner_loop_when_it_is_complete()
    {
        var flow = new Flow(ProcessType.TYPE_WAIT_FOR_SPIN, ProcessType.TYPE_SPIN, ProcessType.TYPE_SUB_ROUND_END, ProcessType.TYPE_ROUND_END);
        // A condition of false keeps the inner loop going and true lets it end. With false, three
        // finished steps lead from wait over spin and sub-round end back to spin; with true, two
        // more lead out to the round end.
        flow.Handlers[ProcessType.TYPE_SUB_ROUND_END].Condition = false;
        flow.Start(new SequenceProcessController().Add(
            new LoopProcessController().Add(
                flow.Step(ProcessType.TYPE_WAIT_FOR_SPIN),
                new LoopProcessController().Add(flow.Step(ProcessType.TYPE_SPIN), flow.Step(ProcessType.TYPE_SUB_ROUND_END)),
                flow.Step(ProcessType.TYPE_ROUND_END))));

        flow.Finish(3);                                          // wait, spin, sub-round end: the round isn't complete
        Assert.Equal(ProcessType.TYPE_SPIN, flow.Active);
        flow.Handlers[ProcessType.TYPE_SUB_ROUND_END].Condition = true;
        flow.Finish(2);
        Assert.Equal(ProcessType.TYPE_ROUND_END, flow.Active);
        // The outer loop has no step with a condition, so it begins again at its first step after
        // its last one.
        flow.Finish(1);
        Assert.Equal(ProcessType.TYPE_WAIT_FOR_SPIN, flow.Active);
    }

    [Fact]
    public void A_plain_machine_goes_through_its_round_in_this_order()
    {
        // Takes 16 consecutive enum values from TYPE_ENTER_ROOM on, so the test relies on the
        // numeric order of `ProcessType`. A step added in between shifts the range and drops the
        // last one.
        var flow = new Flow([.. Enumerable.Range((int)ProcessType.TYPE_ENTER_ROOM, 16).Select(step => (ProcessType)step)]);
        flow.Handlers[ProcessType.TYPE_SUB_ROUND_END].Condition = true;
        flow.Start(new SlotContextInitializer(0).BuildProcessStructure(flow));

        var seen = new List<string>();
        // Sixteen steps plus one more: the seventeenth shows that the round repeats from
        // WAIT_FOR_SPIN and that ENTER_ROOM lies outside the loop.
        for (int i = 0; i < 17; i++)
        {
            seen.Add(flow.Active.ToString().Replace("TYPE_", ""));
            flow.Finish(1);
        }

        Assert.Equal(
            "ENTER_ROOM WAIT_FOR_SPIN FREE_SPIN_BEGIN ROUND_START SUB_ROUND_START SPIN SPECIAL_GAME SHOW_WIN_EFFECT WIN_LINK_BLINK "
            + "PANEL_WIN_UPDATE BONUS_GAME SCATTER_GAME LINK_GAME SUB_ROUND_END FREE_SPIN_END ROUND_END WAIT_FOR_SPIN", string.Join(' ', seen));
    }

    [Fact]
    public void Steps_without_work_and_steps_that_end_at_once_are_passed_within_one_call()
    {
        var flow = new Flow(ProcessType.TYPE_WAIT_FOR_SPIN, ProcessType.TYPE_SPIN, ProcessType.TYPE_BONUS_GAME, ProcessType.TYPE_ROUND_END);
        flow.Handlers[ProcessType.TYPE_BONUS_GAME].HasLogic = false;
        flow.Handlers[ProcessType.TYPE_SPIN].EndsAtOnce = true;
        flow.Start(new LoopProcessController().Add(
            flow.Step(ProcessType.TYPE_WAIT_FOR_SPIN), flow.Step(ProcessType.TYPE_SPIN),
            flow.Step(ProcessType.TYPE_BONUS_GAME), flow.Step(ProcessType.TYPE_ROUND_END)));

        // One call ends the wait; spin continues from inside its own `HandleLogic`, the bonus game
        // has nothing to handle, and so the round end is active when the call returns.
        flow.Finish(1);

        Assert.Equal(ProcessType.TYPE_ROUND_END, flow.Active);
        Assert.Equal(0, flow.Handlers[ProcessType.TYPE_BONUS_GAME].Runs);
    }

    [Fact]
    public void A_step_waits_for_its_blockers_and_starts_once()
    {
        var flow = new Flow(ProcessType.TYPE_BONUS_GAME);
        var handler = flow.Handlers[ProcessType.TYPE_BONUS_GAME];
        handler.CanStart = false;
        flow.Start(new SequenceProcessController().Add(flow.Step(ProcessType.TYPE_BONUS_GAME)));
        Assert.Equal(0, handler.Runs);

        handler.CanStart = true;
        // Two different blockers go away. Together they may give one run and one notice to the
        // handler; a second run would play the step's work twice.
        flow.Process!.OnProcessBlockRemoved(ProcessBlockType.TYPE_WIN_LINE_ANIMATION);
        flow.Process.OnProcessBlockRemoved(ProcessBlockType.TYPE_WIN_NUM_ANIMATION);

        Assert.Equal(1, handler.Runs);
        Assert.Equal(1, handler.Removals);
    }

    [Fact]
    public void A_step_entered_in_a_pause_starts_with_its_arguments_at_the_resume_and_not_before()
    {
        // The pause is set before `Start`, so the first step is already entered in a paused
        // context.
        var flow = new Flow(ProcessType.TYPE_ENTER_ROOM, ProcessType.TYPE_FREE_SPIN_END) { ContextPaused = true };
        var tree = new SequenceProcessController().Add(flow.Step(ProcessType.TYPE_ENTER_ROOM), flow.Step(ProcessType.TYPE_FREE_SPIN_END));
        flow.Start(tree);
        // Jumps straight to the second step. Its arguments must outlast the pause, because the
        // handler is asked for them only after the resume.
        tree.EnterProcess(ProcessType.TYPE_FREE_SPIN_END, new ProcessArgs(true));
        var handler = flow.Handlers[ProcessType.TYPE_FREE_SPIN_END];
        // A removed blocker is otherwise a reason to start, so this shows that the pause outweighs
        // it.
        flow.Process!.OnProcessBlockRemoved(ProcessBlockType.TYPE_WIN_NUM_ANIMATION);
        Assert.Equal(0, handler.Runs);

        flow.ContextPaused = false;
        flow.Process.OnContextUnPause();

        Assert.Equal(1, handler.Runs);
        Assert.True(handler.Args!.IsEnterRoomJump());
    }

    sealed class Flow : IProcessContext
    {
        SequenceProcessController tree = null!;

        public Flow(params ProcessType[] steps)
        {
            foreach (var step in steps)
                Handlers.Add(step, new Handler());
        }

        public Dictionary<ProcessType, Handler> Handlers { get; } = [];
        public bool ContextPaused { get; set; }
        public Process? Process { get; private set; }
        /// <summary>
        /// Throws before `Start`, when no process has been made active yet.
        /// </summary>
        public ProcessType Active => Process!.ProcessType;

        public Process Step(ProcessType type) => new(this, type);

        public void Start(SequenceProcessController root)
        {
            // The root is stored before it is entered, since a step that ends at once can call
            // `AdvanceToNext` while `OnEnter` is still running.
            tree = root;
            root.InitializeProcess();
            root.OnEnter(null);
        }

        public void Finish(int steps)
        {
            // The active step is looked up anew in each turn because the continuation changes it.
            // A step that is active but hasn't started has no continuation, and finishing it
            // throws.
            for (int i = 0; i < steps; i++)
                Handlers[Active].Continuation!(null);
        }

        public Process? GetActiveProcess() => Process;
        public void SetActiveProcess(Process process) => Process = process;
        public void AdvanceToNext() => tree.AdvanceToNext();
        /// <summary>
        /// Gives null for a step that wasn't named in the constructor.
        /// </summary>
        public IProcessLogicHandler? GetLogicHandler(ProcessType processType) => Handlers.GetValueOrDefault(processType);
    }

    sealed class Handler : IProcessLogicHandler
    {
        public bool HasLogic { get; set; } = true;
        public bool EndsAtOnce { get; set; }
        public bool CanStart { get; set; } = true;
        /// <summary>
        /// Null means that the step is no condition at all; false and true are the answers of one
        /// that is. `IsConditionType` and `CheckCondition` both read this one value.
        /// </summary>
        public bool? Condition { get; set; }
        public int Runs { get; private set; }
        public int Removals { get; private set; }
        public IProcessArgs? Args { get; private set; }
        public Action<IProcessArgs?>? Continuation { get; private set; }

        public void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
        {
            Runs++;
            // Stored before it may be called: the call can run through later steps, and a test may
            // want to finish this one by hand.
            Continuation = continuation;
            if (EndsAtOnce)
                continuation(null);
        }

        public bool HasLogicToHandle(ProcessType processType) => HasLogic;
        public void OnEnterProcess(ProcessType processType, IProcessArgs? args) => Args = args;
        public bool CheckCondition(ProcessType processType) => Condition ?? false;
        public bool IsConditionType(ProcessType processType) => Condition != null;
        public bool CheckCanStartHandleLogic(ProcessType processType, ProcessBlockType blockType) => CanStart;
        public void OnBlockerRemoved(ProcessBlockType blockType) => Removals++;
        public void Initialize(ProcessType processType) { }
        public void OnEvent(SlotEventType type, object[] args) { }
        public void OnBetChanged() { }
        public void HandleRestoreStateLogic(ProcessType processType) { }
        public void OnLogicUpdate(ProcessType processType) { }
        public IProcessArgs? GetLeaveArgs(ProcessType processType) => null;
        public void OnDestroy() { }
    }
}
