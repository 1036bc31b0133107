/*
 * Tests how an Animator plays states, moves on to the next one, reports clip ends and runs
 * callbacks and timed calls. The constructor sets up states on a template that is not on the stage
 * and copies it there, so every test works on the copy. Idle loops and is the state it begins
 * with, Start leads to Idle, and Win stops at its end. ClipEnded writes clip names to heard, where
 * callbacks write too, so the lists show the order of both.
 */
namespace Parlune.Engine.Tests;

public sealed class AnimatorTests : IDisposable
{
    readonly TestStage test = new();
    readonly List<string> heard = [];
    readonly Node node;
    readonly Animator animator;

    public AnimatorTests()
    {
        node = test.Add("A");
        test.Add("Child", node);
        var template = new Node("Template");
        new Node("Child", template);
        animator = template.Add<Animator>();
        animator.States.AddRange([
            State("Idle", .5f, loop: true),
            State("Start", .3f, next: "Idle", new Track { Channel = Channel.X, Keys = [new(0, 0), new(.3f, 30)] }),
            State("Win_X2", .4f),
            State("Win", 1, null, new Track { Path = "Child", Channel = Channel.Active, Keys = [new(0, 0)] }),
        ]);
        // From here on both fields mean the copy on the stage. ClipEnded is set on it afterwards,
        // as callbacks do not travel with a copy.
        node = template.Copy(test.Stage.Root);
        animator = node.Get<Animator>()!;
        animator.ClipEnded = clip => heard.Add(clip);
    }

    public void Dispose() => test.Dispose();

    static AnimatorState State(string name, float length, string? next = null, params Track[] tracks) =>
        new() { Name = name, Next = next, Clip = new Clip { Name = name + "Clip", Length = length, Tracks = [.. tracks] } };

    static AnimatorState State(string name, float length, bool loop) =>
        new() { Name = name, Loop = loop, Clip = new Clip { Name = name + "Clip", Length = length } };

    [Fact]
    public void Plays_at_once_goes_on_by_itself_and_reports_every_clip_end()
    {
        Assert.Equal("Idle", animator.State);
        animator.Play("Start");
        Assert.Equal("Start", animator.State);
        test.Run(.32);
        Assert.Equal("Idle", animator.State);
        test.Run(1);
        // Start ends at .3 and Idle then runs for 1.02, which holds two rounds of .5.
        Assert.Equal(["StartClip", "IdleClip", "IdleClip"], heard);
    }

    [Fact]
    public void The_callback_comes_once_at_the_next_end_and_a_later_one_replaces_it()
    {
        animator.Play("Win", () => heard.Add("first"));
        animator.Play("Idle", () => heard.Add("second"));
        // Play without a callback leaves the waiting one in place, so "second" comes at the end of
        // Start, after ClipEnded.
        animator.Play("Start");
        test.Run(1);
        Assert.Equal(["StartClip", "second", "IdleClip"], heard);
    }

    [Fact]
    public void A_missing_state_ends_in_the_next_frame_with_an_error_and_leaves_the_old_one_running()
    {
        animator.Play("Win");
        test.Run(1.1);
        heard.Clear();
        animator.Play("Nothing", () => heard.Add("callback"));
        Assert.Empty(heard);
        test.Run(.5);
        // With no clip to name, ClipEnded gets the name that was asked for. WinClip is missing
        // here because a state that has ended does not report again.
        Assert.Equal(["Nothing", "callback"], heard);
        Assert.Contains("'Nothing'", Assert.Single(test.Complaints));
    }

    [Fact]
    public void Hidden_it_forgets_callbacks_and_begins_anew_and_what_was_played_meanwhile_starts_when_shown()
    {
        animator.Play("Win", () => heard.Add("callback"));
        animator.CallAt("Win", .9f, () => heard.Add("call"));
        test.Run(.5);
        node.Active = false;
        node.Active = true;
        Assert.Equal("Idle", animator.State);
        node.Active = false;
        animator.Play("Start", () => heard.Add("shown"));
        // While hidden, Play changes State at once but time stands still, so Start runs its full
        // .3 after the node is shown.
        Assert.Equal("Start", animator.State);
        test.Run(1);
        Assert.Empty(heard);
        node.Active = true;
        test.Run(.31);
        Assert.Equal(["StartClip", "shown"], heard);
    }

    [Fact]
    public void One_that_keeps_its_state_goes_on_where_it_was_hidden()
    {
        animator.KeepsState = true;
        animator.Play("Win", () => heard.Add("callback"));
        test.Run(.5);
        node.Active = false;
        test.Run(2);
        node.Active = true;
        Assert.Equal("Win", animator.State);
        // Brings Win from .5 to 1.02, past its end. The state survived hiding, but the callback
        // did not.
        test.Run(.52);
        Assert.Equal(["WinClip"], heard);

        node.Active = false;
        animator.Play("Start");
        node.Active = true;
        test.Run(.32);
        Assert.Equal("Idle", animator.State);
    }

    [Fact]
    public void Switched_off_it_stands_still_and_goes_on_from_there()
    {
        animator.Play("Win");
        test.Run(.5);
        animator.Enabled = false;
        test.Run(2);
        animator.Enabled = true;
        // Unlike hiding, switching off keeps state and time without KeepsState.
        Assert.Equal(.5f, animator.Time, .02f);
        Assert.Equal("Win", animator.State);
    }

    [Fact]
    public void Timed_calls_come_in_long_frames_at_loop_starts_and_for_the_state_before_a_clip_of_like_name()
    {
        animator.CallAt("Win", .2f, () => heard.Add("win"));
        // A time past the end of the clip is called at its end.
        animator.CallAt("Win", 1000, () => heard.Add("end"));
        animator.CallAt("win_x", .1f, () => heard.Add("x2"));
        animator.CallAt("Idle", 0, () => heard.Add("round"), once: false);
        animator.ClipEnded = null;
        animator.Play("Win");
        // One step of 5 seconds jumps over the whole clip, yet both calls come, in order of time.
        test.Host.Step(5);
        Assert.Equal(["win", "end"], heard);
        heard.Clear();
        animator.Play("Idle");
        // Rounds of .5 begin at 0, .5 and 1, so a step of 1.2 holds three starts.
        test.Host.Step(1.2);
        Assert.Equal(["round", "round", "round"], heard);
    }

    [Fact]
    public void Clips_move_on_top_of_what_other_code_sets_and_leave_it_behind()
    {
        node.Position = new(100, 0, 0);
        animator.Play("Start");
        test.Run(.15);
        Assert.Equal(115, node.Position.X, 2f);
        node.Position = new(200, 0, 0);
        test.Frames();
        // The clip's share at this time is about 17 and is added to the new 200, not to the old
        // 100.
        Assert.Equal(217, node.Position.X, 2f);
        test.Run(.3);
        // Once the clip is over its share is taken off, and exactly the value set by code remains.
        Assert.Equal(200, node.Position.X);
        animator.Play("Win");
        Assert.False(node.Find("Child")!.Active);
        animator.Play("Idle");
        Assert.True(node.Find("Child")!.Active);
    }

    [Fact]
    public void Copies_share_clips_and_nothing_else()
    {
        var other = node.Copy(test.Stage.Root).Get<Animator>()!;
        animator.CallAt("Win", .1f, () => heard.Add("call"));
        animator.Play("Win", () => heard.Add("callback"));
        other.Play("Win");
        node.Destroy();
        // The other animator reaches the end of Win here, and heard stays empty because ClipEnded
        // was not copied.
        test.Run(2);
        Assert.Empty(heard);
        Assert.Equal(1, other.Length("WinClip"));
        Assert.Equal(0, other.Length("Lose"));
    }
}
