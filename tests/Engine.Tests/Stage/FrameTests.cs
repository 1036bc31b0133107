/*
 * Tests the frame loop and what hangs on it: the order of phases, the life of components, errors,
 * restart, the clock, turning the screen and pauses. Witness writes every call it gets to heard,
 * so a test compares whole lists and sees a missing or doubled call as well as a wrong order.
 * Adder runs an action in Update, for things that happen in the middle of a frame. Lists add up
 * until a test clears them.
 */
namespace Parlune.Engine.Tests;

public sealed class FrameTests : IDisposable
{
    readonly TestStage test = new();
    readonly List<string> heard = [];

    public void Dispose() => test.Dispose();

    sealed class Witness(List<string> heard, string name = "") : Component, IUpdate, IAnimate, ILateUpdate, IFixedUpdate
    {
        void IFixedUpdate.FixedUpdate() => heard.Add(name + "fixed");
        void IUpdate.Update() => heard.Add(name + "update");
        void IAnimate.Animate() => heard.Add(name + "animate");
        void ILateUpdate.LateUpdate() => heard.Add(name + "late");
        protected override void OnCreated() => heard.Add(name + "created");
        protected override void OnEnabled() => heard.Add(name + "enabled");
        protected override void OnStart() => heard.Add(name + "start");
        protected override void OnDisabled() => heard.Add(name + "disabled");
        protected override void OnDestroyed() => heard.Add(name + "destroyed");
    }

    [Fact]
    public void A_frame_runs_its_phases_in_order()
    {
        var node = test.Add("A");
        node.Add(new Witness(heard));
        Assert.Equal(["created", "enabled"], heard);
        heard.Clear();
        test.Stage.Tweens.Number(null, 0, 1, 0, _ => heard.Add("tween"));
        test.Stage.Routines.Start(node, Steps());
        test.Stage.Post(() => heard.Add("posted"));
        // A step of just this length makes one fixed update due.
        test.Host.Step(Clock.FixedStep);
        // The first "step" comes before "posted" because the routine has already run up to its
        // first wait. It goes on after Update, and its wait for the end of the frame is met in the
        // same frame, after "late".
        Assert.Equal(["step", "posted", "start", "fixed", "update", "step", "animate", "tween", "late", "end of frame"], heard);

        IEnumerator<Wait> Steps()
        {
            heard.Add("step");
            yield return Wait.Frame;
            heard.Add("step");
            yield return Wait.EndOfFrame;
            heard.Add("end of frame");
        }
    }

    [Fact]
    public void Hidden_removed_and_destroyed_components_hear_of_it_and_rest()
    {
        var node = test.Add("A");
        var child = test.Add("B", node);
        // Added while switched off, it hears that it was created but not that it was enabled.
        var witness = new Witness(heard) { Enabled = false };
        child.Add(witness);
        Assert.Equal(["created"], heard);
        witness.Enabled = true;
        test.Frames();
        heard.Clear();
        node.Active = false;
        test.Frames(2);
        Assert.Equal(["disabled"], heard);
        node.Active = true;
        witness.Enabled = false;
        node.Destroy();
        // The parent's Active and its own Enabled lead to the same pair of calls. Being off
        // already, it gets no second "disabled" when destroyed.
        Assert.Equal(["disabled", "enabled", "disabled", "destroyed"], heard);
        Assert.True(witness.Gone && child.Gone);
    }

    [Fact]
    public void A_component_added_in_a_frame_starts_before_anything_else_calls_it()
    {
        test.Add("A").Add(new Adder(node => node.Add(new Witness(heard))));
        test.Frames();
        // Update has been handed out by then, so the new component misses it but still gets Start
        // before the later phases of this frame.
        Assert.Equal(["created", "enabled", "start", "animate", "late"], heard);
    }

    sealed class Adder(Action<Node> act) : Component, IUpdate
    {
        void IUpdate.Update() => act(Node);
    }

    [Fact]
    public void One_that_fails_is_logged_and_the_others_go_on()
    {
        test.Add("A").Add(new Adder(_ => throw new InvalidOperationException("in update")));
        test.Stage.Post(() => throw new InvalidOperationException("in post"));
        test.Stage.Tweens.Call(null, 0, () => throw new InvalidOperationException("in tween"));
        test.Stage.Routines.Delay(test.Add("B"), 0, () => throw new InvalidOperationException("in routine"));
        test.Add("C").Add(new Witness(heard));
        heard.Clear();
        test.Frames(1);
        Assert.Contains("late", heard);
        // A second frame is needed because calls and routines without delay may come a frame
        // later.
        test.Frames(1);
        Assert.All(["in update", "in post", "in tween", "in routine"], text => Assert.Contains(test.Complaints, item => item.Contains(text)));
    }

    [Fact]
    public void A_restart_leaves_nothing_of_the_old_game()
    {
        var stage = test.Stage;
        var node = test.Add("Old");
        var answer = new TaskCompletionSource<int>();
        node.Add(new Witness(heard));
        stage.Tweens.Call(null, .1f, () => heard.Add("tween"));
        stage.Tweens.Sequence().Wait(.1f).Do(() => heard.Add("sequence"));
        stage.Routines.Delay(stage.Root, .1, () => heard.Add("routine"));
        stage.Paused += _ => heard.Add("paused");
        stage.Pointer.Select(node);
        stage.Outside(_ => answer.Task, _ => heard.Add("answer"));
        stage.Post(() =>
        {
            stage.Clear();
            // Clear destroys the witness, which writes to heard. That is wanted, so the list is
            // emptied to catch only what comes afterwards.
            heard.Clear();
        });
        // Queued behind the action that clears the stage, so it belongs to the old game and must
        // be dropped.
        stage.Post(() => heard.Add("posted"));
        // The answer is there before the frames run, and still must not reach the callback after
        // the restart.
        answer.SetResult(1);
        test.Run(.5);
        // Shows that the handlers of Paused are gone too.
        stage.Pause(true);
        Assert.Empty(heard);
        Assert.Empty(test.Complaints);
        Assert.Empty(stage.Root.Children);
        Assert.Empty(stage.Tweens.Playing);
        Assert.Null(stage.Pointer.Selected);
    }

    [Fact]
    public void The_clock_waits_for_an_answer_from_outside()
    {
        // A value that no clock time equals, so an answer that never comes fails the test.
        double answered = -1;
        test.Frames();
        double asked = test.Stage.Clock.Time;
        test.Stage.Outside(async cut =>
        {
            await Task.Delay(50, cut);
            return 7;
        }, _ => answered = test.Stage.Clock.Time);
        test.Frames(3);
        // The answer takes 50 milliseconds of real time, but the stage's time has not moved on
        // since the question.
        Assert.Equal(asked, answered);
    }

    [Fact]
    public void The_screen_turns_a_frame_later_and_at_once_when_it_stands_that_way()
    {
        int turned = 0;
        test.Stage.Screen.Turn(false, () => turned++);
        Assert.Equal(1, turned);
        test.Stage.Screen.Turn(true, () => turned++);
        Assert.Equal((1, 1380), (turned, test.Stage.Screen.Width));
        test.Frames();
        Assert.Equal((2, 768), (turned, test.Stage.Screen.Width));
    }

    [Fact]
    public void Timers_of_the_clock_count_frames_and_the_wall_clock_also_what_was_missed()
    {
        // The source takes the stage's clock as its time provider, so its ten seconds pass with
        // that clock and not with the computer's.
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(10), test.Stage.Clock);
        test.Run(9);
        test.Stage.Clock.Follow(test.Stage.Clock.Now.AddMinutes(5));
        test.Run(.5);
        // 9 and .5 seconds of frames and 300 that were missed. The timer has counted 9.5 and is
        // not yet due.
        Assert.Equal(309.5, test.Stage.Clock.RealTime, .1);
        Assert.Equal(DateTimeOffset.UnixEpoch.AddSeconds(309.5), test.Stage.Clock.Now, TimeSpan.FromSeconds(.1));
        Assert.False(patience.IsCancellationRequested);
        test.Run(1);
        // Waits a little in real time, as the cancellation need not have arrived when Run returns.
        Assert.True(SpinWait.SpinUntil(() => patience.IsCancellationRequested, 5000));
    }

    [Fact]
    public void A_computer_sleeps_as_long_after_its_clock_was_set_back()
    {
        var clock = test.Stage.Clock;
        var corrected = clock.Now.AddDays(-400);
        clock.Follow(corrected);
        // A clock set back does not take RealTime below zero. The corrected time becomes the new
        // base, from which five minutes count as 300.
        Assert.Equal(0, clock.RealTime);
        clock.Follow(corrected.AddMinutes(5));
        Assert.Equal(300, clock.RealTime, .1);
    }

    [Fact]
    public void A_sleeping_computer_counts_as_one_pause_whether_its_window_was_minimised_or_not()
    {
        var notices = new List<(bool, double)>();
        var clock = test.Stage.Clock;
        test.Stage.Paused += paused => notices.Add((paused, Math.Round(clock.RealTime)));
        // A gap of 50 seconds moves the clock but gives no notice. The one of 300 counts as sleep:
        // the pause is told at 50, before the clock moves on, and its end at 350.
        test.Stage.FollowClock(clock.Now.AddSeconds(50));
        test.Stage.FollowClock(clock.Now.AddSeconds(300));
        test.Stage.Pause(true);
        // Already paused, so the gap is added to the running pause without notices of its own, and
        // the end is told at 650.
        test.Stage.FollowClock(clock.Now.AddSeconds(300));
        test.Stage.Pause(false);
        Assert.Equal([(true, 50), (false, 350), (true, 350), (false, 650)], notices);
    }
}
