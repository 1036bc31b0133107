/*
 * Checks the scene tree: lookup by name or path, moves between parents, layout rectangles, copies
 * of a template, component lookup and allocation. xUnit makes a new instance of the class for each
 * test, so every test gets its own TestStage, which Dispose tears down. Nodes go below the stage's
 * root through test.Add, while templates are built with new Node and no parent, and enter the tree
 * only as copies. Most results are read straight after a change, with no frame run in between.
 */
using System.Numerics;

namespace Parlune.Engine.Tests;

public sealed class NodeTests : IDisposable
{
    readonly TestStage test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Walks down from the root, reusing a node that Find already knows and adding one where it
    /// returns null. Paths with a common start therefore share their upper nodes: the second path
    /// starting with "Scene" hangs its DialogCanvas below the Scene made by the first. Returns the
    /// last node of the path.
    /// </summary>
    Node Tree(string path)
    {
        var node = test.Stage.Root;
        foreach (var name in path.Split('/'))
            node = node.Find(name) ?? test.Add(name, node);
        return node;
    }

    [Fact]
    public void Nodes_are_found_by_name_and_by_the_tail_of_their_path_hidden_ones_too()
    {
        Tree("Global/DialogCanvas/Title");
        var inner = Tree("Scene/UI/GameObject (1)/Slot_Button");
        Tree("Scene/DialogCanvas/AlphaBlack");
        inner.Parent!.Active = false;
        var stage = test.Stage;
        Assert.Same(inner, stage.Find("Slot_Button"));
        Assert.Same(inner, stage.Find("GameObject (1)/Slot_Button"));
        Assert.Same(inner, stage.Find("Scene")!.Find("UI/GameObject (1)/Slot_Button"));
        // Two nodes bear this name, and the one under Global, built first, is the answer. The
        // longer tail below must still reach the one under Scene, so a search may not give up at
        // the first DialogCanvas just because it has no AlphaBlack.
        Assert.Equal("Global/DialogCanvas", stage.Find("DialogCanvas")!.Path);
        Assert.Equal("Scene/DialogCanvas/AlphaBlack", stage.Find("DialogCanvas/AlphaBlack")!.Path);
        // Names are case-sensitive, and a path may not skip a level: "GameObject (1)" lies between
        // UI and Slot_Button.
        Assert.Null(stage.Find("slot_button"));
        Assert.Null(stage.Find("UI/Slot_Button"));
        inner.Destroy();
        Assert.Null(stage.Find("Slot_Button"));
    }

    [Fact]
    public void A_new_parent_keeps_either_the_world_place_or_the_local_one()
    {
        var from = test.Add("From");
        (from.Position, from.Scale, from.Rotation) = (new(3, 4, 0), new(2, 2, 1), 90);
        // Both parents are moved, scaled and turned, so a conversion that forgets one of the three
        // shows up. The node's world scale of 2 has to become a local 4 under the new parent's .5.
        var to = test.Add("To");
        (to.Position, to.Scale, to.Rotation) = (new(-5, 1, 0), new(.5f, .5f, 1), 30);
        var node = test.Add("Node", from);
        (node.Position, node.Rotation) = (new(1, 2, 0), 15);
        var (place, size) = (node.WorldPosition, node.WorldScale);
        node.SetParent(to);
        Near(place, node.WorldPosition);
        Near(size, node.WorldScale);
        // The world angle is 90 + 15 = 105 degrees, and under a parent turned by 30 that leaves a
        // local 75.
        Assert.Equal(75, node.Rotation, .01f);
        node.SetParent(from, keepWorld: false);
        // Without keepWorld the local 75 is carried over untouched, so this time the world angle
        // changes instead.
        Assert.Equal(75, node.Rotation, .01f);
        // The node is a child of "From" again, so this move would close a loop in the tree and
        // must be refused.
        Assert.Throws<InvalidOperationException>(() => from.SetParent(node));
        node.Rotation = -90;
        // Angles are read back in the range from 0 upwards: -90 + 360 = 270.
        Assert.Equal(270, node.Rotation);
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < .001f, $"{actual}");
    static void Near(Vector2 expected, Vector2 actual) => Assert.True(Vector2.Distance(expected, actual) < .001f, $"{actual}");

    [Fact]
    public void Rectangles_follow_their_parents_at_any_depth_and_under_a_new_parent()
    {
        var (wide, narrow) = (test.Add("Wide"), test.Add("Narrow"));
        wide.AddLayout().Size = new(1000, 500);
        narrow.AddLayout().Size = new(400, 500);
        var outer = test.Add("Outer", wide);
        outer.AddLayout().Stretch(10);
        var inner = test.Add("Inner", outer).AddLayout();
        inner.Stretch(10);
        // Each Stretch(10) takes 10 from all four sides, so two levels take 40 from both lengths:
        // 1000 - 40 = 960 and 500 - 40 = 460. The next two widths follow the same sum, 900 - 40
        // and 400 - 40, without a frame being run.
        Assert.Equal(new Vector2(960, 460), inner.Size);
        wide.Layout!.Width = 900;
        Assert.Equal(860, inner.Width);
        outer.SetParent(narrow, keepWorld: false);
        Assert.Equal(360, inner.Width);
        var corner = test.Add("Corner", narrow);
        // C# evaluates the target on the left first, so AddLayout has already run when
        // corner.Layout is read on the right. Swapping the two would dereference null.
        corner.AddLayout().AnchorMin = corner.Layout!.AnchorMax = Vector2.One;
        corner.Layout.Anchored = new(-10, -20);
        // Positions count from the parent's centre. The upper right corner of a 400 by 500 parent
        // is at (200, 250), and the offset (-10, -20) gives (190, 230). At a width of 200 the
        // corner moves to x = 100, hence 90 below.
        Assert.Equal(new Vector3(190, 230, 0), corner.Position);
        narrow.Layout!.Width = 200;
        Assert.Equal(new Vector3(90, 230, 0), corner.WorldPosition);
    }

    [Fact]
    public void A_copy_has_the_template_s_state_and_can_go_back_to_it()
    {
        var template = new Node("Symbol");
        template.Scale = new(2, 2, 1);
        var picture = new Node("Picture", template) { Active = false }.Add<Picture>();
        (picture.Order, picture.Masking, picture.Alpha) = (5, Masking.Inside, .5f);
        var copy = template.Copy(test.Stage.Root);
        Assert.Equal("Symbol(Clone)", copy.Name);
        var twin = copy.Find<Picture>("Picture")!;
        Assert.Equal((5, Masking.Inside, .5f, false), (twin.Order, twin.Masking, twin.Alpha, twin.Node.Active));
        (twin.Order, twin.Masking, twin.Alpha, twin.Node.Active) = (19005, Masking.None, 1, true);
        (copy.Position, copy.Scale) = (new(7, 0, 0), Vector3.One);
        var added = test.Add("Added", copy);
        copy.Restore();
        Assert.Equal((5, Masking.Inside, .5f, false), (twin.Order, twin.Masking, twin.Alpha, twin.Node.Active));
        // The root of the copy keeps its position but gets back its scale, so a restored symbol
        // stays where it was put. Nodes added to the copy since then survive as well.
        Assert.Equal((new Vector3(7, 0, 0), template.Scale, false), (copy.Position, copy.Scale, added.Gone));
        // The copy has its own components: writing 19005 to the twin left the template's order at
        // 5.
        Assert.Equal(5, picture.Order);
    }

    [Fact]
    public void Components_are_found_by_their_exact_type()
    {
        var node = test.Add("A");
        var hidden = test.Add("B", node);
        hidden.Active = false;
        hidden.Add<Label>();
        node.Add<Picture>();
        Assert.Null(node.Get<Label>());
        // Asking for a base type finds the derived component, as the Picture is the only one added
        // to this node. Asking for Label above finds nothing, since a Picture isn't one.
        Assert.NotNull(node.Get<Visual>());
        Assert.Null(node.GetBelow<Label>());
        Assert.NotNull(node.GetBelow<Label>(hidden: true));
        // The search starts at the node itself: its own Picture and the Label on the hidden child
        // make two.
        Assert.Equal(2, node.GetAllBelow<Visual>(hidden: true).Count);
        node.Get<Picture>()!.Remove();
        Assert.Null(node.Get<Picture>());
    }

    [Fact]
    public void Spinning_symbols_allocate_nothing()
    {
        var template = new Node("Symbol");
        new Node("Picture", template).Add<Picture>();
        var animator = template.Add<Animator>();
        animator.States.Add(new AnimatorState
        {
            Name = "Normal", Loop = true,
            Clip = new Clip { Length = .1f, Tracks = [new Track { Path = "Picture", Channel = Channel.ScaleX, Keys = [new(0, 1), new(.1f, 2)] }] },
        });
        var (cell, pool) = (test.Add("Cell"), test.Add("Pool"));
        pool.Active = false;
        var symbol = template.Copy(pool);
        // These frames and the first Spin are a warm-up, so that one-time allocations happen
        // before the counter is read. The counter covers the current thread alone, which is the
        // one that steps the stage.
        test.Frames(30);
        Spin();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            Spin();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        // One round of a symbol's life: out of the hidden pool into a cell, a frame in which its
        // looping animator can run, back to the template's state, and into the pool again. Each
        // round thus shows and hides the whole subtree, which must cost no memory either.
        void Spin()
        {
            symbol.SetParent(cell, keepWorld: false);
            cell.Position += new Vector3(0, -1, 0);
            test.Frames();
            symbol.Restore();
            symbol.SetParent(pool, keepWorld: false);
            test.Frames();
        }
    }
}
