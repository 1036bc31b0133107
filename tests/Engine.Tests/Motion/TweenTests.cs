/*
 * Tests tweens, delayed calls, sequences and routes, all driven by the stage's clock. A test
 * starts them, runs time with Run, Frames or Host.Step, and then looks at node values and at
 * heard, where the callbacks write. Run covers a span of time in frames, while Host.Step makes a
 * single frame of a chosen length, for tests that depend on where a frame ends.
 */
using System.Numerics;

namespace Parlune.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    readonly TestStage test = new();
    readonly List<string> heard = [];

    Tweens Tweens => test.Stage.Tweens;

    public void Dispose() => test.Dispose();

    [Fact]
    public void Moves_from_the_value_at_its_start_and_ends_exactly_on_the_target()
    {
        var node = test.Add("A");
        node.TweenX(10, .5f).After(.5f).Along(Curves.Linear).OnEnd(() => heard.Add("end"));
        // Set after the tween was made but before its delay is over, so the way goes from 2 to 10.
        // At .75 half of it is done, which gives 6.
        node.Position = new Vector3(2, 0, 0);
        test.Run(.75);
        Assert.InRange(node.Position.X, 5.7f, 6.3f);
        test.Run(.5);
        Assert.Equal(10, node.Position.X);
        Assert.Equal(["end"], heard);
    }

    [Fact]
    public void Without_duration_it_ends_in_the_next_step_and_a_call_in_a_later_frame()
    {
        Tweens.Number(null, 0, 5, 0, value => heard.Add(value.ToString()));
        // The call is made during Update, before the tweens of that frame are stepped, and still
        // has to wait for the following frame.
        test.Add("A").Add(new Once(() => Tweens.Call(null, 0, () => heard.Add("call"))));
        Assert.Empty(heard);
        test.Frames(1);
        Assert.Equal(["5"], heard);
        test.Frames(1);
        Assert.Equal(["5", "call"], heard);
    }

    sealed class Once(Action act) : Component, IUpdate
    {
        void IUpdate.Update()
        {
            act();
            // Removes itself so that the action runs in one frame and not in all of them.
            Remove();
        }
    }

    [Fact]
    public void Stopping_a_target_leaves_calls_and_sequences()
    {
        var node = test.Add("A");
        node.TweenX(1, .1f).OnEnd(() => heard.Add("tween"));
        Tweens.Call(node, .1f, () => heard.Add("call"));
        Tweens.Sequence(node).Then(node.TweenY(1, .1f)).Do(() => heard.Add("sequence"));
        Assert.True(Tweens.IsPlaying(node));
        Tweens.Stop(node);
        // The sequence still holds a tween of this node, but it does not count as playing on the
        // target, and Stop leaves it alone.
        Assert.False(Tweens.IsPlaying(node));
        test.Run(.3);
        // Both finish at .1, so the list is sorted and their order stays open.
        Assert.Equal(["call", "sequence"], heard.Order());
        Assert.Equal(new Vector3(0, 1, 0), node.Position);
    }

    [Fact]
    public void Dies_with_its_node_and_goes_on_while_it_is_hidden()
    {
        var (gone, hidden) = (test.Add("A"), test.Add("B"));
        var picture = hidden.Add<Picture>();
        picture.TweenAlpha(0, .2f).OnEnd(() => heard.Add("gone"));
        // A tween started on a component ends with that component, even though its node lives on.
        picture.Remove();
        gone.TweenX(1, .2f).OnEnd(() => heard.Add("gone"));
        Tweens.Call(gone, .2f, () => heard.Add("gone"));
        hidden.TweenX(1, .2f).OnEnd(() => heard.Add("hidden"));
        gone.Destroy();
        hidden.Active = false;
        test.Run(.3);
        Assert.Equal(["hidden"], heard);
    }

    [Fact]
    public void A_paused_one_stands_still_and_can_still_be_completed()
    {
        var node = test.Add("A");
        var tween = node.TweenX(1, .1f).OnEnd(() => heard.Add("end"));
        tween.Paused = true;
        test.Run(.3);
        Assert.Equal(0, node.Position.X);
        tween.Complete();
        Assert.Equal(1, node.Position.X);
        Assert.Equal(["end"], heard);
    }

    [Fact]
    public void One_can_be_completed_out_of_its_own_steps()
    {
        var node = test.Add("A");
        Tween? tween = null;
        // The variable is declared first because the lambda refers to the tween that this
        // statement makes. It is set by the time the first step runs.
        tween = node.TweenX(1, 1).OnStep(_ => tween!.Complete()).OnEnd(() => heard.Add("end"));
        test.Frames();
        Assert.Equal((1, false), (node.Position.X, tween.Playing));
        Assert.Equal(["end"], heard);
    }

    [Fact]
    public void A_sequence_plays_step_by_step_whatever_the_frames_are()
    {
        var node = test.Add("A");
        double start = test.Stage.Clock.Time;
        Tweens.Sequence()
            .Do(() => heard.Add("first"))
            .Wait(.5f)
            .Then(node.TweenX(1, .3f)).With(node.TweenY(1, .6f))
            .Do(() => heard.Add($"{node.Position.X} {node.Position.Y}"))
            .Wait(0)
            .Do(() => heard.Add("next frame"));
        test.Host.Step(.3);
        Assert.Equal(["first"], heard);
        // Time is now 1.0. The wait ended at .5 within this frame and the rest of the frame goes
        // to the tweens, so X is done at .8 but Y needs until 1.1.
        test.Host.Step(.7);
        Assert.Equal(["first"], heard);
        // At 1.11 the longer tween is over, and the sequence goes on. Wait(0) still holds the last
        // action back for one frame.
        test.Host.Step(.11);
        Assert.Equal(["first", "1 1"], heard);
        test.Host.Step(.01);
        Assert.Equal(["first", "1 1", "next frame"], heard);
    }

    [Fact]
    public void Sums_of_chips_end_on_the_last_chip()
    {
        long shown = 0;
        // This is 2^53 + 1, which a double can not hold, so the last value must come from the long
        // itself.
        Tweens.Chips(null, 0, 9_007_199_254_740_993, .1f, value => shown = value);
        test.Run(.2);
        Assert.Equal(9_007_199_254_740_993, shown);
    }

    [Fact]
    public void Ways_pass_through_their_points_at_an_even_speed()
    {
        Vector3 a = new(0, 0, 0), b = new(30, 40, 0), c = new(30, 140, 0);
        var straight = Route.Through(a, b, c);
        Assert.Equal(150, straight.Length);
        // The parts are 50 and 100 long, so a third of the way is b, and half of it, 75, lies 25
        // beyond b.
        Assert.Equal(b, straight.At(1 / 3f));
        Assert.Equal(new Vector3(30, 65, 0), straight.At(.5f));
        var smooth = Route.Smooth([a, b, c]);
        Assert.Contains(Enumerable.Range(0, 1001), i => Vector3.Distance(smooth.At(i / 1000f), b) < .2f);
        Assert.Equal(c, smooth.At(1));
        var bow = Route.Bezier(a, new(0, 10, 0), new(10, 10, 0), new(10, 0, 0));
        // The middle of a cubic curve is (0 + 3 * 10 + 3 * 10 + 0) / 8 = 7.5 high.
        Assert.Equal(7.5f, bow.At(.5f).Y, .01f);
    }
}
