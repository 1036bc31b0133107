/*
 * Spins reels with the real updater, frame by frame, and checks where and when they come to rest.
 * `Curves` supplies the easing settings; `Spins` puts a reel of a given view and symbol provider
 * through random spins, whose timing a `Plan` decides and plays. Further tests compare stopping
 * times at different frame rates, and steer two reels through `SteeredReel`, which reaches the
 * updater's protected members. Random numbers come from a fixed seed, so a failing spin can be
 * repeated.
 */
using Hotfix.Slot;
using Xunit;

namespace Parlune.Game.Tests.Slot;

/// <summary>
/// Test classes of the same collection don't run in parallel, which matters for those that share
/// the game's static state.
/// </summary>
[Collection(nameof(TestGame))]
public class ReelMotionTests
{
    /// <summary>
    /// A template: `Spins` puts the row count in place of ROWS and further symbols in place of
    /// TALL. What replaces TALL has to be empty or begin with a comma to keep the JSON valid.
    /// </summary>
    const string Symbols = """
        {"basicProperty":{"SubjectId":111001},"panels":[{"ColNum":1,"RowNum":[ROWS]}],"symbols":[[
        {"SymbolId":1000,"PrefabName":"S"},{"SymbolId":1001,"PrefabName":"S"},{"SymbolId":1002,"PrefabName":"S"}TALL]]}
        """;

    /// <summary>Curves that machines use, and some extreme ones.</summary>
    public static TheoryData<string, CubicBezierSpinningEasingConfig> Curves => new()
    {
        { "as made", Curve() },
        { "long distance", Curve(step: 14) },
        { "half a row too much", Curve(step: 7.5) },
        { "short distance", Curve(step: 3) },
        { "overshoots by rows", Curve(step: 40) },
        { "straight", Curve(curve: [.33, .33, .66, .66]) },
        { "starts late", Curve(steady: .9) },
        { "never runs steadily", Curve(steady: 3) },
        { "stands still in the middle", Curve(curve: [0, 1, 1, 0], steady: .5) },
        { "stops at once", Curve(least: 0, increase: 0, drum: 0) },
        { "parts of rows", Curve(least: 3.3, increase: 1.7, drum: 5.5) },
        { "built-in", new CubicBezierSpinningEasingConfig() },
    };

    /// <summary>
    /// Varies one playable setting at a time. `curve` holds x and y of the first control point,
    /// then x and y of the second; without it the points of `Playable` are kept. A given array
    /// needs all four numbers.
    /// </summary>
    static CubicBezierSpinningEasingConfig Curve(
        double step = 10, double[]? curve = null, double steady = .45, double least = 8, double increase = 4, double drum = 26)
    {
        var config = CubicBezierSpinningEasingConfig.Playable();
        return new CubicBezierSpinningEasingConfig
        {
            control1X = curve?[0] ?? config.control1X, control1Y = curve?[1] ?? config.control1Y,
            control2X = curve?[2] ?? config.control2X, control2Y = curve?[3] ?? config.control2Y,
            easingStep = step, easingDuration = 1, timeEnterSteady = steady, steadyLeastStep = least,
            steadyIncreaseStep = increase, drumIncreaseStep = drum, drumSpeedMultiplier = 1.5, earlyStopSpeedMultiplier = 4,
        };
    }

    [Theory]
    [MemberData(nameof(Curves))]
    public void A_reel_comes_to_rest_on_its_result(string curve, CubicBezierSpinningEasingConfig config)
    {
        foreach (int rows in new[] { 3, 4 })
        {
            Spins<ReelView>(curve, config, rows, [], (machine, panel) => new SymbolSequenceProvider(111001, panel, machine), Plain);
            Spins<ReelView>(curve, config, rows, [2, 3], (machine, panel) => new LongSymbolSequenceProvider(111001, panel, machine), Tall);
            Spins<ClassicReelView>(curve, config, rows, [], (machine, panel) => new ClassicSymbolSequenceProvider(111001, panel, machine), Classic);
        }
    }

    /// <summary>Each phase passes the rest of its last frame on to the next; at 10 frames a second a loss would show.</summary>
    [Fact]
    public void A_reel_stops_at_the_same_moment_at_every_frame_rate()
    {
        using var machine = new TestMachine(TestMachine.OnePanel);
        var reel = machine.BuildPanel<ReelView>(new SymbolSequenceProvider(111001, machine.Panel, machine)).ReelViews[0];
        machine.Panel.UpdateState(new PanelInfo { panel = [[1000, 1000, 1000]] });

        // Counts whole frames until the reel rests and turns them into seconds. Each call has its
        // own updater, but the reel is the same one.
        double Duration(double frame)
        {
            var updater = new CubicBezierReelSpinningUpdater(0, reel);
            updater.StartSpinning(Curve(), default);
            updater.OnSpinResultReceived(needWaitDrum: false);
            int frames = 0;
            for (; updater.IsActive(); frames++)
                updater.Update(frame);
            return frames * frame;
        }

        double exact = Duration(.001);
        // A stop is noticed only at the end of a frame, so a result may be late by up to one
        // frame: at .1 it may lie between .01 below and .11 above the time measured in steps of a
        // millisecond.
        Assert.All([1 / 60d, 1 / 30d, .1], frame => Assert.InRange(Duration(frame), exact - .01, exact + frame + .01));
    }

    /// <summary>The second reel joins the first one, which runs on twice when it reaches its target; then both stop.</summary>
    [Theory]
    [MemberData(nameof(Curves))]
    public void Reels_that_move_their_stop_target_stop_together_on_their_results(string curve, CubicBezierSpinningEasingConfig config)
    {
        using var machine = new TestMachine();
        var reels = machine.BuildPanel<ReelView>(new SymbolSequenceProvider(111001, machine.Panel, machine)).ReelViews;
        machine.Panel.UpdateState(new PanelInfo { panel = [[1000, 1, 2], [2, 1001, 1]] });
        SteeredReel first = new(0, reels[0]), second = new(1, reels[1]);
        int reached = 0;
        // Runs inside `Update` of the first reel. Arrivals one and two move the target on and
        // bring the second reel along; the third stops both.
        first.AtTarget = () =>
        {
            if (++reached > 2)
            {
                first.Stop();
                second.Stop();
                return;
            }
            first.RunOn(7.5);
            second.Join(first);
        };
        foreach (var reel in new[] { first, second })
            reel.StartSpinning(config, default);
        first.OnSpinResultReceived(needWaitDrum: false);
        // The second reel is told to wait for the anticipation, which this test never starts for
        // it, so it depends on the first reel to be stopped.
        second.OnSpinResultReceived(needWaitDrum: true);

        int apart = 0;
        for (int frame = 0; first.IsActive() || second.IsActive(); frame++)
        {
            // 36,000 frames of a sixtieth are ten minutes of spinning; without the limit a target
            // that is never reached would hang the test run.
            Assert.True(frame < 60 * 600, $"{curve}: the reels spin for ever");
            first.Update(1 / 60d);
            second.Update(1 / 60d);
            // Counts the frames in which just one of the two is moving. One is allowed, because
            // the reels are updated one after the other.
            apart += first.IsActive() == second.IsActive() ? 0 : 1;
        }

        Assert.Equal(3, reached);
        Assert.InRange(apart, 0, 1);
        Assert.Equal([1000, 1, 2], TestMachine.Shown(reels[0]));
        Assert.Equal([2, 1001, 1], TestMachine.Shown(reels[1]));
        Assert.InRange(Math.Max(first.RowsMissing, second.RowsMissing), 0, 1e-3);
    }

    sealed class SteeredReel(int index, ReelView reel) : CubicBezierReelSpinningUpdater(index, reel)
    {
        public Action? AtTarget { get; set; }

        /// <summary>By how much the rows left and the distance left differed at the stop; the reel would freeze or jump by it.</summary>
        public double RowsMissing { get; private set; }

        public void Join(SteeredReel other) => TakeOverMotion(other);

        public void RunOn(double rows)
        {
            // The updater counts the steady run anew with a smaller row step first, then gets its
            // target. With 20 rows needed and 7.5 more, the target becomes 27.5, so it needn't lie
            // on a whole row.
            RecountSteadyRun(steadyModeMoveStepY / 1.5);
            FixStopTarget(steadyModeNeedMoveStepY + rows);
        }

        public void Stop()
        {
            BeginEasingOut();
            // Has to be read right after the easing begins, before another update moves the reel.
            // For example, 10 rows of easing with none done and a displacement of a quarter cell
            // need 10.25 rows left; 10 would give .25 missing.
            RowsMissing = Math.Abs(easingConfig.easingStep - easingModeMoveStepY + displacement / symbolCellHeight - leftStepToSpinning);
        }

        protected override void OnStopTargetReached() => AtTarget?.Invoke();
    }

    static void Spins<T>(
        string curve, CubicBezierSpinningEasingConfig config, int rows, int[] tallSymbols,
        Func<TestMachine, PanelState, IReelSymbolSequenceProvider> makeProvider, Func<Random, int, List<int>> makeResult) where T : ReelView
    {
        // Height 2 becomes symbol 2002 and height 3 becomes 2003, the ids that `Tall` puts into
        // its results. Each entry brings its own leading comma.
        string tall = string.Concat(tallSymbols.Select(height => $$""",{"SymbolId":{{2000 + height}},"PrefabName":"S","Height":{{height}}}"""));
        using var machine = new TestMachine(Symbols.Replace("ROWS", rows.ToString()).Replace("TALL", tall));
        var reel = machine.BuildPanel<T>(makeProvider(machine, machine.Panel)).ReelViews[0];
        var updater = new CubicBezierReelSpinningUpdater(0, reel);
        var random = new Random(7);
        // Reel and updater are kept for all 30 spins, so each one starts from the result of the
        // last and would show anything left over from it.
        for (int spin = 0; spin < 30; spin++)
        {
            var result = makeResult(random, rows);
            // The plan draws from the same generator as the results. Adding, removing or moving a
            // draw changes every spin after it.
            var plan = new Plan(random);
            updater.UpdaterIndex = random.Next(5);
            plan.Play(updater, config, () => machine.Panel.UpdateState(new PanelInfo { panel = [result] }));

            // Any negative id on the reel counts as an empty cell, so that it can be compared with
            // the blanks in the result.
            string shown = string.Join(' ', TestMachine.Shown(reel).Select(id => id < 0 ? SymbolId.SYMBOL_ID_EMPTY : id));
            Assert.True(shown == string.Join(' ', result), $"{typeof(T).Name}, {curve}, {plan}: {shown} instead of {string.Join(' ', result)}");
            // No tolerance here: even a tiny offset left at rest would carry over into the next
            // spin.
            Assert.Equal(0, reel.Displacement);
        }
    }

    static List<int> Plain(Random random, int rows) => [.. Enumerable.Range(0, rows).Select(_ => 1000 + random.Next(3))];

    /// <summary>A window over symbols of all heights, which may be cut off at both ends.</summary>
    static List<int> Tall(Random random, int rows)
    {
        // The strip gets at least four cells more than the window, which starts at 0, 1 or 2, so
        // the range fits. A strip that begins 2002 2002 1001 2003 2003 2003, read from 1 with
        // three rows, gives 2002 1001 2003: both tall symbols are cut off.
        var strip = new List<int>();
        for (int last = 0; strip.Count < rows + 4;)
        {
            int height = 1 + random.Next(3);
            // Two equal ones side by side can't be told from one that is cut off.
            if (height > 1 && height == last)
                continue;
            last = height;
            strip.AddRange(Enumerable.Repeat(height == 1 ? 1000 + random.Next(3) : 2000 + height, height));
        }
        return strip.GetRange(random.Next(3), rows);
    }

    static List<int> Classic(Random random, int rows)
    {
        // Symbols and blanks alternate. With three rows, 0 gives blank, symbol, blank and 1 gives
        // symbol, blank, symbol.
        int blank = random.Next(2);
        return [.. Enumerable.Range(0, rows).Select(row => row % 2 == blank ? SymbolId.SYMBOL_ID_EMPTY : 1000 + random.Next(3))];
    }

    /// <summary>Frame times, and when the result, the player's stop and the anticipation come.</summary>
    sealed class Plan(Random random)
    {
        readonly double frame = new[] { 1 / 60d, 1 / 30d, 1 / 144d, .25 }[random.Next(4)];
        readonly bool uneven = random.Next(2) == 0;
        readonly double answer = random.NextDouble() * 1.5;
        /// <summary>
        /// In half of the plans the player doesn't stop the reel, as the largest double is never
        /// reached. Otherwise the stop falls within three seconds and can come before the answer.
        /// </summary>
        readonly double stop = random.Next(2) == 0 ? random.NextDouble() * 3 : double.MaxValue;
        readonly bool waits = random.Next(3) == 0;

        public override string ToString() => $"frames {frame:0.000}{(uneven ? " uneven" : "")}, answer {answer:0.00}, stop {stop:0.##E0}, waits {waits}";

        public void Play(CubicBezierReelSpinningUpdater updater, CubicBezierSpinningEasingConfig config, Action takeResult)
        {
            updater.StartSpinning(config, default);
            bool answered = false;
            bool stopped = false;
            double time = 0;
            while (updater.IsActive())
            {
                // Uneven frames last from nothing to twice the planned time, so they average out
                // at it.
                double frameTime = uneven ? frame * random.NextDouble() * 2 : frame;
                Assert.True(time < 600, $"The reel spins for ever: {this}");
                if (!answered && time >= answer)
                {
                    answered = true;
                    // The panel takes the result before the updater hears of it, so the symbols
                    // are there when the reel looks for its stop.
                    takeResult();
                    updater.OnSpinResultReceived(waits);
                }
                if (!stopped && time >= stop)
                {
                    stopped = true;
                    updater.OnTriggerEarlyStop();
                }
                // The anticipation comes a second after the planned answer and is then asked for
                // in every frame, so `EnterDrumMode` has to bear repeated calls.
                if (answered && waits && time > answer + 1)
                    updater.EnterDrumMode();
                updater.Update(frameTime);
                time += frameTime;
            }
        }
    }
}
