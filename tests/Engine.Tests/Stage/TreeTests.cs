/*
 * A randomised test of the tree against callbacks that change it while it is being changed. Actors
 * report each lifecycle callback to Change, which hides, destroys, moves or grows nodes and so
 * sets off further callbacks. For each of 200 seeds a tree is grown, then changed and stepped 20
 * times, and Check compares every node with a simple rule for what should run. The seed decides
 * the whole course and stands in the failure messages, so a failing run can be repeated by itself.
 */
namespace Parlune.Engine.Tests;

public sealed class TreeTests : IDisposable
{
    readonly TestStage test = new();

    public void Dispose() => test.Dispose();

    sealed class Actor(Action<Node> told) : Component, IUpdate
    {
        protected override void OnCreated() => told(Node);
        protected override void OnEnabled() => told(Node);
        protected override void OnDisabled() => told(Node);
        protected override void OnDestroyed() => told(Node);
        void IUpdate.Update() => Assert.True(Running);
    }

    [Fact]
    public void Whatever_callbacks_do_all_that_is_shown_runs_and_nothing_else()
    {
        for (int seed = 0; seed < 200; seed++)
        {
            var random = new Random(seed);
            // The budget of changes, shared by nested calls. Change triggers callbacks that call
            // Change again, so without a limit the recursion might not end. Growing gets 60, and
            // each later round starts afresh with 5.
            int left = 60;
            var nodes = new List<Node> { test.Add("Root") };
            for (int i = 0; i < 12; i++)
                Grow(Any());
            for (int i = 0; i < 20; i++)
            {
                left = 5;
                Change(Any());
                test.Frames();
                foreach (var node in nodes)
                    Check(node, seed);
            }
            test.Stage.Root.DestroyChildren();
            Assert.All(nodes, node => Assert.True(node.Gone, $"{seed}"));

            // Destroyed nodes stay in the list and can be drawn too, which is why several cases of
            // Change test Gone first.
            Node Any() => nodes[random.Next(nodes.Count)];

            void Grow(Node parent)
            {
                var node = new Node($"{nodes.Count}", parent);
                // The node must be listed before it gets its first actor, because that actor's
                // callbacks run inside Add and may already pick it.
                nodes.Add(node);
                node.Add(new Actor(Change));
                // A bystander that changes nothing. It has to end up in the right state even when
                // the first actor's callbacks have just hidden or destroyed their common node.
                node.Add(new Actor(_ => { }));
            }

            void Change(Node told)
            {
                if (left-- <= 0)
                    return;
                var node = random.Next(2) == 0 ? told : Any();
                // A case whose guard fails does nothing, though it has used up one unit of the
                // budget.
                switch (random.Next(7))
                {
                    case 0: node.Active = !node.Active; break;
                    case 1: node.Destroy(); break;
                    case 2 when node.Components.Count > 0: node.Components[0].Remove(); break;
                    // The new parent may not lie below the node, as that would make a loop. The
                    // first node stays put, so all that is alive hangs below it and
                    // DestroyChildren on the root reaches every node at the end.
                    case 3 when Any() is var parent && !parent.IsBelow(node) && !parent.Gone && node != nodes[0]: node.SetParent(parent); break;
                    case 4 when !node.Gone: node.Add(new Actor(Change)); break;
                    case 5 when node.Components.Count > 0: node.Components[0].Enabled ^= true; break;
                    case 6 when !node.Gone: Grow(node); break;
                }
            }
        }
        Assert.Empty(test.Complaints);
    }

    static void Check(Node node, int seed)
    {
        // A node's state is derived from its parent's ActiveInTree. As every node in the list is
        // checked, the rule holds from the top down without walking up the path here. Gone is
        // tested first, so the parent of a destroyed node isn't asked for.
        bool shown = !node.Gone && node.Active && node.Parent!.ActiveInTree;
        Assert.True(shown == node.ActiveInTree, $"{seed}: {node.Path} is {node.ActiveInTree}");
        Assert.All(node.Components, item => Assert.True(item.Running == (shown && item.Enabled && !item.Gone), $"{seed}: a component of {node.Path} runs: {item.Running}"));
        Assert.True(node.Gone || node.Parent!.Children.Contains(node), $"{seed}: {node.Path}");
    }
}
