/*
 * Tests the order in which reels and panels stop, with locked reels, anticipation and early stops.
 * PanelSpin drives one PanelSpinningController frame by frame in simulated time, and Effects
 * writes stops and anticipations into a story that the tests compare as text. MarkedPanel lets a
 * test name the waiting reels directly, without symbols that would cause them. Several panels
 * together are driven through MultiPanelSpinningLogicHandler instead.
 */
using Hotfix.Slot;
using Xunit;

namespace Parlune.Game.Tests.Slot;

[Collection(nameof(TestGame))]
public class PanelSpinningTests
{
    /// <summary>A reel in brackets starts its anticipation, in the frame in which the one before it stops.</summary>
    [Theory]
    [InlineData("", "", "0 1 2 3 4")]
    [InlineData("", "3", "0 1 (3) 2 3 4")]
    [InlineData("", "2 4", "0 (2) 1 2 (4) 3 4")]
    [InlineData("1", "3", "0 (3) 2 3 4")]
    [InlineData("0", "1 2", "(1) (2) 1 2 3 4")]
    [InlineData("0 1", "1", "2 3 4")]
    [InlineData("0 1 2 3 4", "3", "")]
    public void Reels_stop_in_turn_with_anticipation_where_a_feature_may_come(string locked, string waiting, string stops)
    {
        // One answer comes early and one late; the order of the stops must be the same for both.
        foreach (double answer in new[] { .1, 1.5 })
        {
            using var spin = new PanelSpin(locked, waiting);

            spin.Run(answer);

            // With all reels locked the expected stops are empty, and Trim removes the space left
            // before "end".
            Assert.Equal($"{stops} end".Trim(), spin.Story);
        }
    }

    [Theory]
    [InlineData("3", 1, 0)]
    [InlineData("3", 1, 1.8)]
    [InlineData("2 4", .1, .6)]
    public void An_early_stop_ends_all_anticipation(string waiting, double answer, double stop)
    {
        using var spin = new PanelSpin("", waiting);

        spin.Run(answer, stop);

        // No reel in brackets may appear, even where the stop is clicked at 0 and the answer comes
        // only after a second.
        Assert.Equal("0 1 2 3 4 end", spin.Story);
        // Counted from the later of answer and stop, all reels have a second and a half to come to
        // rest.
        Assert.InRange(spin.Duration, 0, Math.Max(answer, stop) + 1.5);
    }

    [Fact]
    public void Spinning_reels_allocate_nothing()
    {
        using var spin = new PanelSpin("", "");
        // A full spin and 120 more frames come first, so that one-time allocations are over before
        // measuring. The second spin gets no answer, which keeps the reels turning during the 600
        // measured frames.
        spin.Run(1);
        spin.Start();
        spin.Frames(120);

        long before = GC.GetAllocatedBytesForCurrentThread();
        spin.Frames(600);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>The middle one of three panels is locked.</summary>
    [Theory]
    [InlineData(false, "0 0 1 1 end")]
    [InlineData(true, "0 1 0 1 end")]
    public void Several_panels_spin_side_by_side_or_one_after_another(bool inTurn, string stops)
    {
        const string panel = """{"ColNum":2,"RowNum":[1]}""";
        // Replaces the single panel by three. The only opening brace of the template is replaced
        // to put the number first, as in {"PanelId":0,"ColNum":2,"RowNum":[1]}.
        using var machine = new TestMachine(TestMachine.OnePanel.Replace("""{"ColNum":5,"RowNum":[3],"WinLineIndex":0}""",
            string.Join(',', Enumerable.Range(0, 3).Select(id => panel.Replace("{", $$"""{"PanelId":{{id}},""")))));
        var story = new List<string>();
        machine.Effects = new Effects(machine, story);
        machine.MachineState.Add(new ThreePanels(machine.MachineState, inTurn));
        foreach (var state in machine.MachineState.Panels)
            machine.BuildPanel<ReelView>(new SymbolSequenceProvider(111001, state, machine), state);
        var step = new MultiPanelSpinningLogicHandler(machine);
        step.Initialize(ProcessType.TYPE_SPIN);

        step.HandleLogic(ProcessType.TYPE_SPIN, _ => story.Add("end"));
        machine.Spin("{'panelInfos':[{'panel':[[1],[1]]},{'panel':[[1],[1]]},{'panel':[[1],[1]]}],'extraInfo':{'linkBonus':{'status':'respin'}}}");
        // Sent after Spin has stored the result, because the step now stops the reels on it.
        step.OnEvent(SlotEventType.TYPE_SPIN_RESULT_RECEIVED, []);
        for (int frame = 0; frame < 600; frame++)
            step.OnLogicUpdate(ProcessType.TYPE_SPIN);

        // The story has reel numbers but no panel numbers. "0 0 1 1" is two panels side by side
        // and "0 1 0 1" one after the other; the locked panel adds nothing.
        Assert.Equal(stops, string.Join(' ', story));
    }

    sealed class ThreePanels : PanelsRunningState
    {
        public ThreePanels(MachineState state, bool inTurn) : base(state)
        {
            // Unlocks the last panel, which leaves the middle one locked.
            ToggleLockStatus(2, false);
            panelSpinningByOneself = true;
            PanelSpinProcessIsSerial = inTurn;
        }
    }

    /// <summary>
    /// A panel of five reels, some of them locked, and a result with anticipation on some. It records the order of the stops.
    /// </summary>
    sealed class PanelSpin : IDisposable
    {
        readonly TestMachine machine = new();
        readonly PanelSpinningController controller;
        readonly MarkedPanel panel;
        readonly List<string> story = [];

        public PanelSpin(string locked, string waiting)
        {
            panel = new MarkedPanel(machine.MachineState);
            // Put in place before the view and its symbol provider are built, so that they and the
            // machine share the marked state.
            machine.MachineState.Panels[0] = panel;
            var view = machine.BuildPanel<ReelView>(new SymbolSequenceProvider(111001, panel, machine));
            foreach (int reel in Numbers(locked))
                view.ReelViews[reel].IsLocked = true;
            Waiting = Numbers(waiting);
            controller = new PanelSpinningController(view, new Effects(machine, story));
        }

        int[] Waiting { get; }
        public string Story => string.Join(' ', story);
        public double Duration { get; private set; }

        /// <summary>
        /// An empty text gives an empty array, since empty parts are dropped before parsing.
        /// </summary>
        static int[] Numbers(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];

        public void Start() => controller.StartSpinning(_ => story.Add("end"), 0);

        /// <summary>
        /// Times are simulated seconds from the start of the spin. Without a stop the default is
        /// never reached, so no click comes.
        /// </summary>
        public void Run(double answer, double stop = double.MaxValue)
        {
            bool answered = false;
            bool stopped = false;
            for (Start(); !story.Contains("end"); Duration += 1 / 60d)
            {
                // Ends the test with the story so far if "end" never comes, instead of hanging.
                Assert.True(Duration < 60, $"The reels spin for ever after {Story}");
                // The flags make click and answer happen once each, though their times stay
                // passed. The click is looked at first, so it goes before an answer due in the
                // same frame.
                if (!stopped && Duration >= stop)
                {
                    stopped = true;
                    controller.OnEarlyStopClicked();
                }
                if (!answered && Duration >= answer)
                {
                    answered = true;
                    machine.Spin("{'panelInfos':[{'panel':[[1,1,1],[1,1,1],[1,1,1],[1,1,1],[1,1,1]]}]}");
                    // Marked after Spin, which brings the new result into the panel, and before
                    // the controller is told of it and looks for waiting reels.
                    panel.Mark(Waiting);
                    controller.OnSpinResultReceived();
                }
                controller.OnUpdate();
            }
        }

        public void Frames(int count)
        {
            for (int i = 0; i < count; i++)
                controller.OnUpdate();
        }

        public void Dispose() => machine.Dispose();
    }

    sealed class MarkedPanel(MachineState state) : PanelState(state, 0)
    {
        public void Mark(int[] reels)
        {
            drumIndex.Clear();
            drumIndex.AddRange(reels);
        }
    }

    sealed class Effects(ISlotLogicContext context, List<string> story) : ReelAnimationLogicHandler(context)
    {
        /// <summary>
        /// Does nothing, like the bounce below, so that the story holds only anticipations and
        /// stops.
        /// </summary>
        public override void OnAllReelSpinningEnd(PanelView panelView) { }

        public override void OnReelStartBounce(PanelView panelView, ReelView reelView) { }

        public override void ShowDrum(PanelView panelView, ReelView reelView) => story.Add($"({reelView.ReelIndex})");

        public override void OnReelStop(PanelView panelView, ReelView reelView, Action continuation)
        {
            story.Add($"{reelView.ReelIndex}");
            // The controller waits for this call before the reel counts as finished; without it
            // "end" would not come.
            continuation();
        }
    }
}
