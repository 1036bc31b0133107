/*
 * Spins the reels of a five-by-four panel frame by frame and checks when each one stops, above all
 * that the reels of a selected area stop together. Each test builds a Spin, whose Run starts the
 * controller, delivers the answer and an optional early stop at given frames and steps time until
 * the controller reports the end. Effects notes the current frame when a reel stops, and Run
 * returns those frames for the reels that were not locked.
 */
using Hotfix.Slot;
using Hotfix.Slot.Machines.Stonehiss;
using Parlune.Engine;
using Parlune.Game.Tests.Slot;
using Xunit;

namespace Parlune.Game.Tests.Machines;

[Collection(nameof(TestGame))]
public class Machine112006Tests
{
    public const string Config = """
        {"basicProperty":{"SubjectId":112006},
        "customProperty":{"winLineBlinkDuration":2,"freeNormalClickDelay":0.5,"freeRandomClickDelay":0.5},
        "panels":[{"ColNum":5,"RowNum":[4],"DrumConfigIndex":0},{"PanelId":1,"ColNum":5,"RowNum":[4],"DrumConfigIndex":1}],
        "symbols":[[{"SymbolId":2,"PrefabName":"S"},{"SymbolId":1001,"PrefabName":"S"},{"SymbolId":1002,"PrefabName":"S"}]],
        "drumConfig":[{"drumGroupConfig":[{"symbolIds":[2]}]},{"drumGroupConfig":[]}],
        "easingConfig":[{"easingType":"Cubic","control1X":0.4,"control1Y":-0.15,"control2X":0.62,"control2Y":1.17,"easingStep":10,
        "easingDuration":0.9,"timeEnterSteady":0.48,"steadyLeastStep":5,"steadyIncreaseStep":5,"drumIncreaseStep":16,
        "drumSpeedMultiplier":1.4,"earlyStopSpeedMultiplier":2}]}
        """;

    /// <summary>
    /// Frames count up from 0, so this one never comes and no early stop is clicked.
    /// </summary>
    const int Never = -1;
    /// <summary>
    /// The frames are uneven and repeat in a cycle of seven, so the reels have to keep together
    /// without a steady time step.
    /// </summary>
    static readonly double[] frameTimes = [.016, .017, .008, .05, .016, .033, .011];
    static readonly int[] result = [1001, 2, 1002, 1002];

    /// <summary>
    /// The ten runs of two to five neighbouring reels that fit on five: length 2 can start at reel
    /// 0 to 3, length 5 only at 0.
    /// </summary>
    public static TheoryData<int, int> Areas =>
        [.. from length in Enumerable.Range(2, 4) from first in Enumerable.Range(0, 6 - length) select (first, length)];

    [Theory]
    [MemberData(nameof(Areas))]
    public void The_area_stops_as_one_and_the_other_reels_in_turn(int first, int length)
    {
        using var spin = new Spin(panel: 0);
        // Answers before and after the reels have reached their speed; each draws its own first window.
        for (int answer = 3; answer < 130; answer += 7)
        {
            // After a short run at drum speed the window reaches its target before the reels on its left do.
            spin.Easing.drumIncreaseStep = answer % 2 == 0 ? 16 : 2;
            int[] stops = spin.Run($"'currentSelectedArea':[{first},{length}]", answer, Never);

            // Neighbours inside the area differ by 0 frames; otherwise the right one stops later.
            // For first 1 and length 3, reels 2 and 3 stop with reel 1, while reels 1 and 4 stop
            // later than the reel before them.
            for (int reel = 1; reel < stops.Length; reel++)
                Assert.Equal(reel > first && reel < first + length ? 0 : 1, Math.Sign(stops[reel] - stops[reel - 1]));
        }
    }

    [Theory]
    [MemberData(nameof(Areas))]
    public void An_early_stop_at_any_moment_keeps_the_area_together(int first, int length)
    {
        using var spin = new Spin(panel: 0);
        // Covers clicks before the answer at frame 20, in the same frame and long after it.
        for (int stop = 0; stop < 220; stop += 5)
        {
            int[] stops = spin.Run($"'currentSelectedArea':[{first},{length}]", answer: 20, stop);

            Assert.Single(stops[first..(first + length)].Distinct());
            // The limit is 70 frames after the click, counted from frame 30 at the earliest: a
            // click at 0 allows 100, one at 100 allows 170.
            Assert.InRange(stops.Max(), 0, Math.Max(stop, 30) + 70);
        }
    }

    [Theory]
    [InlineData(0, "'linkStatus':0", new int[0])]
    [InlineData(1, "'linkStatus':3", new int[0])]
    [InlineData(1, "'linkStatus':3", new[] { 0, 2 })]
    [InlineData(1, "'linkStatus':4", new[] { 0, 1, 2, 3 })]
    public void Without_an_area_the_reels_that_are_not_locked_stop_in_turn(int panel, string extra, int[] locked)
    {
        using var spin = new Spin(panel, locked);

        int[] stops = spin.Run(extra, answer: 20, Never);

        // Holds only when the frames rise strictly, as a tie would vanish in Distinct and change
        // the length.
        Assert.Equal(stops.Order().Distinct(), stops);
        Assert.False(spin.Frame.Active);
    }

    sealed class Spin : IDisposable
    {
        readonly TestMachine machine = new(Config, initializer: new SlotContextInitializer112006(112006));
        readonly PanelSpinningController112006 controller;
        readonly Effects effects;
        readonly List<ReelView> spinning;
        readonly PanelState112006 state;

        public Spin(int panel, params int[] locked)
        {
            state = (PanelState112006)machine.MachineState.Panels[panel];
            var view = machine.BuildPanel<ReelView>(new SymbolSequenceProvider112006(112006, state, machine), state);
            // Locks have to be set before spinning is gathered, since that list leaves locked
            // reels out.
            Array.ForEach(locked, reel => view.ReelViews[reel].IsLocked = true);
            spinning = view.ReelViews.FindAll(reel => !reel.IsLocked);
            var frame = new ColumnSelectView112006(Frame = new Node("Frame", machine.Stage.Root) { Active = false });
            frame.InitPositions(view.ReelViews);
            controller = new PanelSpinningController112006(view, effects = new Effects(machine), frame);
        }

        public Node Frame { get; }
        public CubicBezierSpinningEasingConfig Easing => (CubicBezierSpinningEasingConfig)state.GetEasingConfig();

        /// <summary>Checks that the window's reels run level and all show their results, and returns the frames in which they stopped.</summary>
        public int[] Run(string extra, int answer, int stop)
        {
            bool ended = false;
            // One Spin serves many runs, so the area selected by the run before has to go first.
            state.ClearRowSelect();
            controller.StartSpinning(_ => ended = true, 0);
            for (effects.Frame = 0; !ended; effects.Frame++)
            {
                Assert.True(effects.Frame < 1000, "The reels spin for ever.");
                // In a frame that has both, the click comes before the answer.
                if (effects.Frame == stop)
                    controller.OnEarlyStopClicked();
                if (effects.Frame == answer)
                {
                    string grid = string.Join(',', Enumerable.Repeat($"[{string.Join(',', result)}]", 5));
                    machine.Spin($"{{'panelInfos':[{{'panel':[{grid}]}}],'extraInfo':{{{extra}}}}}");
                    controller.OnSpinResultReceived();
                }
                machine.Step(frameTimes[effects.Frame % frameTimes.Length]);
                controller.OnUpdate();
                // The list spinning can be indexed by reel number for an area because the area
                // tests lock no reel.
                for (int reel = state.CurrentSelectIndex; reel < state.CurrentSelectMaxIndex; reel++)
                    Assert.Equal(spinning[reel].Displacement, spinning[reel + 1].Displacement, tolerance: 1e-4);
            }
            Assert.All(spinning, reel => Assert.Equal(result, TestMachine.Shown(reel)));
            return [.. spinning.Select(reel => effects.Stops[reel.ReelIndex])];
        }

        public void Dispose() => machine.Dispose();
    }

    sealed class Effects(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
    {
        public int Frame { get; set; }
        public int[] Stops { get; } = new int[5];

        public override void OnAllReelSpinningEnd(PanelView panelView) { }

        public override void OnReelStartBounce(PanelView panelView, ReelView reelView) { }

        /// <summary>
        /// Continues at once, so no stop effect adds frames to the ones recorded.
        /// </summary>
        public override void OnReelStop(PanelView panelView, ReelView reelView, Action continuation)
        {
            Stops[reelView.ReelIndex] = Frame;
            continuation();
        }
    }
}
