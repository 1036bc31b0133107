/*
 * Tests the small components through which a game module hears of keys, animation moments and
 * delayed calls. Each test collects what its callbacks report while the stage runs, and compares
 * the whole list or count, so a call too many fails as well as a missing one.
 */
using Parlune.Engine;
using Xunit;

namespace Parlune.Shell.Tests;

public class ProxyTests
{
    [Fact]
    public void Keys_reach_a_node_only_while_it_is_selected()
    {
        using var game = new TestStage();
        var heard = new List<string>();
        var node = new Node("Field", game.Stage.Root);
        node.Add<SelectEventCustomHandler>().BindingCancelAction(() => heard.Add("cancel"));
        var keys = node.Add<MiscEventCustomHandler>();
        keys.BindingMoveAction(way => heard.Add($"{way.X}"));
        keys.BindSubmitAction(() => heard.Add("submit"));
        // The second pass selects nothing and presses the same keys, which must add nothing to the
        // list.
        foreach (var selected in (Node?[])[node, null])
        {
            game.Stage.Pointer.Select(selected);
            foreach (string key in (string[])["Left", "Return", "Escape"])
            {
                game.Stage.Keys.Press(key);
                // The key stays down for a moment so that the running stage gets to see it.
                game.Run(.1);
                game.Stage.Keys.Release(key);
            }
        }
        Assert.Equal(["-1", "submit", "cancel"], heard);
    }

    [Fact]
    public void Moments_in_a_clip_come_once_or_on_every_run_and_the_clip_s_end_is_reported()
    {
        using var game = new TestStage();
        var heard = new List<string>();
        var node = new Node("Sign", game.Stage.Root);
        var proxy = node.Add<MonoAnimationEventProxy>();
        // Without an Animator on the node there is nothing to attach the event to, so the answer
        // is false.
        Assert.False(proxy.AddAnimationEvent("Win", heard.Add, .1f));
        var animator = node.Add<Animator>();
        animator.States.Add(new AnimatorState { Name = "Win", Clip = new Clip { Name = "WinClip", Length = .5f } });
        proxy.SetEndEventCallback(heard.Add);
        proxy.AddEndEventToAllAnimation();
        // One-off by default: "Win" is heard in the first run only, while "flash" comes in both.
        // Without a text of its own the event passes on the state's name; the end event passes on
        // the clip's name.
        proxy.AddAnimationEvent("Win", heard.Add, .1f);
        proxy.AddAnimationEvent("Win", heard.Add, .3f, "flash", oneOffEvent: false);

        for (int run = 0; run < 2; run++)
        {
            animator.Play("Win");
            game.Run(1);
        }

        Assert.Equal(["Win", "flash", "WinClip", "flash", "WinClip"], heard);
        // An unknown state has a duration of -1.
        Assert.Equal((.5f, -1f), (proxy.GetStateDuration("Win"), proxy.GetStateDuration("Lose")));
    }

    [Fact]
    public void A_stopped_delayed_call_never_comes_and_a_restart_brings_a_new_manager()
    {
        using var game = new TestStage();
        game.Until("Game 1");
        var first = DelayedCallManager.Instance;
        Launch.Restart();
        game.Run(1);
        int calls = 0;
        Action count = () => calls++;
        DelayedCallManager.Instance.StartTime(count, 1);
        DelayedCallManager.Instance.StartTime(count, 2);
        // The same action waits twice, and one call must be left. If StopTime went by the action
        // alone, none would come.
        DelayedCallManager.Instance.StopTime(count, 2);
        game.Run(3);
        Assert.Equal(1, calls);
        // The first manager belongs to the time before the restart, so Instance must be read anew
        // after it.
        Assert.NotSame(first, DelayedCallManager.Instance);
    }
}
