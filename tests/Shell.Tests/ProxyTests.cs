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
        node.Add(new SelectEventCustomHandler { onCancelAction = () => heard.Add("cancel") });
        node.Add(new MiscEventCustomHandler { onMoveAction = way => heard.Add($"{way.X}"), onSubmitAction = () => heard.Add("submit") });
        foreach (var selected in (Node?[])[node, null])
        {
            game.Stage.Pointer.Select(selected);
            foreach (string key in (string[])["Left", "Return", "Escape"])
            {
                game.Stage.Keys.Press(key);
                game.Run(.1);
                game.Stage.Keys.Release(key);
            }
        }
        Assert.Equal(["-1", "submit", "cancel"], heard);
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
        DelayedCallManager.Instance.StopTime(count, 2);
        game.Run(3);
        Assert.Equal(1, calls);
        Assert.NotSame(first, DelayedCallManager.Instance);
    }
}
