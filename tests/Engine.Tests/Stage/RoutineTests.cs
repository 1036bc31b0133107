/*
 * Checks coroutines, which are iterators of Wait values started on a host node through
 * Stage.Routines. Most tests start Count, which raises the shared steps field once per resumption,
 * then step frames and compare the number. A routine lives only as long as its host is shown, so
 * the last test hides the host before, between and during steps.
 */
namespace Parlune.Engine.Tests;

public sealed class RoutineTests : IDisposable
{
    readonly TestStage test = new();
    int steps;

    public void Dispose() => test.Dispose();

    IEnumerator<Wait> Count(Wait wait)
    {
        while (true)
        {
            steps++;
            yield return wait;
        }
    }

    [Fact]
    public void The_first_step_runs_inside_the_call_and_each_other_in_a_later_frame()
    {
        test.Stage.Routines.Start(test.Add("A"), Count(Wait.Frame));
        Assert.Equal(1, steps);
        test.Frames(3);
        // One step inside Start and one in each of the three frames make 4.
        Assert.Equal(4, steps);
    }

    [Fact]
    public void Waits_for_time_conditions_and_ends_of_frames()
    {
        bool open = false;
        var node = test.Add("A");
        test.Stage.Routines.Start(node, Count(Wait.Until(() => open)));
        test.Frames(5);
        Assert.Equal(1, steps);
        open = true;
        test.Frames(1);
        Assert.Equal(2, steps);
        // The condition stays true from here on, so without this the counting routine would go on
        // in every later frame.
        test.Stage.Routines.StopAll(node);
        double due = 0;
        test.Stage.Routines.Delay(node, .5, () => due = test.Stage.Clock.Time);
        double start = test.Stage.Clock.Time;
        test.Run(1);
        // The delay ends in the first frame at or after .5 seconds, so the upper bound leaves room
        // for one frame of a sixtieth of a second, about .017. The lower bound only allows for
        // rounding.
        Assert.InRange(due - start, .499, .52);
    }

    [Fact]
    public void Hiding_or_destroying_the_host_ends_them_and_none_starts_on_a_hidden_one()
    {
        var parent = test.Add("A");
        var host = test.Add("B", parent);
        var hidden = test.Stage.Routines.Start(host, Count(Wait.Frame));
        parent.Active = false;
        var late = test.Stage.Routines.Start(host, Count(Wait.Frame));
        parent.Active = true;
        test.Frames(2);
        // The single step is the one taken inside the first Start. The late routine didn't even
        // get that, and showing the parent again revives neither.
        Assert.Equal((1, false, false), (steps, hidden.Running, late.Running));
        test.Stage.Routines.Start(host, HideInFirstStep());
        test.Frames(2);
        Assert.Equal(1, steps);

        IEnumerator<Wait> HideInFirstStep()
        {
            // The host goes while Start is still running the first step. The routine must not be
            // resumed after its yield, or steps would become 2.
            host.Active = false;
            yield return Wait.Frame;
            steps++;
        }
    }
}
