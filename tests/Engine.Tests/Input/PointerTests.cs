/*
 * Plays a user's pointer and keys on a test stage and compares what the nodes report with an
 * expected list. Box and Button build targets on one canvas, Move, Click and Strike act on them,
 * and callbacks and small recording components write into the shared list, whose order counts.
 * Pointer input takes effect when the stage runs its frames, so where a test steps them is part of
 * what it checks. Time matters as well: a node that has just come into view takes no press until
 * it has been visible for a while, which Box waits out.
 */
using System.Numerics;

namespace Parlune.Engine.Tests;

public sealed class PointerTests : IDisposable
{
    /// <summary>
    /// Long enough for a new node to take presses. The double click test brackets the limit between
    /// .47 and .6 seconds.
    /// </summary>
    const double SightTime = .5;

    readonly TestStage test = new();
    readonly List<string> heard = [];
    readonly Node canvas;

    public PointerTests()
    {
        canvas = test.Add("Canvas");
        canvas.Add<Canvas>();
    }

    public void Dispose() => test.Dispose();

    Pointer Pointer => test.Stage.Pointer;

    /// <summary>A rectangle around a place, counted from the middle of the screen. The player has had the time to see it.</summary>
    Node Box(string name, Node parent, float x, float y, float width, float height)
    {
        var node = test.Add(name, parent);
        var layout = node.AddLayout();
        (layout.Anchored, layout.Size) = (new(x, y), new(width, height));
        node.Add<Picture>().TakesHits = true;
        test.Run(SightTime);
        return node;
    }

    /// <summary>
    /// Assigns the callback rather than adding to it, so tests that append their own with += have
    /// the name noted first, even if theirs destroys the node.
    /// </summary>
    Button Button(string name, Node parent, float x)
    {
        var button = Box(name, parent, x, 0, 100, 100).Add<Button>();
        button.Clicked = () => heard.Add(name);
        return button;
    }

    /// <summary>
    /// The pointer counts from a corner of the 1380 by 768 screen, so 690, 384 is the middle, from
    /// which the boxes are placed.
    /// </summary>
    void Move(float x, float y = 0) => Pointer.Move(new Vector2(690 + x, 384 + y));

    /// <summary>
    /// Takes two frames, one after the press and one after the release. Tests that measure the time
    /// between clicks have to subtract them.
    /// </summary>
    void Click(float x, float y = 0)
    {
        Move(x, y);
        Pointer.Press();
        test.Frames();
        Pointer.Release();
        test.Frames();
    }

    /// <summary>
    /// Of four clicks two are heard. The second meets a button that is switched off, the third an
    /// invisible layer that still takes hits; a button on that layer lies above it and works.
    /// </summary>
    [Fact]
    public void The_topmost_node_takes_the_press_and_a_dim_layer_swallows_it()
    {
        var below = Button("below", canvas, 0);
        Click(0);
        below.Interactable = false;
        Click(0);
        below.Interactable = true;
        var dim = Box("Dim", canvas, 0, 0, 2000, 2000);
        dim.Get<Picture>()!.Alpha = 0;
        Click(0);
        Button("above", dim, 0);
        Click(0);
        Assert.Equal(["below", "above"], heard);
    }

    [Fact]
    public void A_press_that_ends_elsewhere_is_no_click()
    {
        var button = Button("one", canvas, 0);
        Button("two", canvas, 200);
        Move(0);
        Pointer.Press();
        Move(200);
        Pointer.Release();
        test.Frames();
        Assert.Empty(heard);
        // The press has shrunk the button; the time lets it grow back to its full size.
        test.Run(.5);
        Assert.Equal(Vector3.One, button.Node.Scale);
    }

    [Fact]
    public void A_button_is_as_large_as_before_however_fast_it_is_pressed_or_hidden()
    {
        var button = Button("one", canvas, 0);
        button.Node.Scale = new(1.5f, 1.5f, 1);
        // Each click begins before the last one's animation is over, so a button that took its
        // current size for its normal one would shrink bit by bit. Stopping the tween and hiding
        // the node then cut the animation off halfway.
        for (int i = 0; i < 5; i++)
            Click(0);
        Pointer.Press();
        test.Frames(3);
        test.Stage.Tweens.Stop(button.Node);
        button.Node.Active = false;
        test.Run(.5);
        Assert.Equal(new(1.5f, 1.5f, 1), button.Node.Scale);
    }

    [Fact]
    public void A_key_presses_a_button_only_where_the_pointer_could()
    {
        var button = Button("button", canvas, 0);
        button.Node.Add(new KeyPress { Key = "Space" });
        Strike();
        Assert.Equal(["button"], heard);
        // The key must not leave the pointer pressed.
        Assert.False(Pointer.Down);
        // The button is tried outside the screen first, then back in its place but under a layer
        // that takes the hit. Neither strike may add to the list.
        button.Node.Layout!.Anchored = new Vector2(Screen.Long, 0);
        Strike();
        button.Node.Layout.Anchored = default;
        Box("Dim", canvas, 0, 0, 2000, 2000);
        Strike();
        Assert.Equal(["button"], heard);
    }

    [Fact]
    public void A_click_counts_where_the_pressed_button_shrinks_from_under_it_unless_something_has_covered_it_meanwhile()
    {
        Button("button", canvas, 0);
        Press();
        Pointer.Release();
        test.Run(SightTime);
        Assert.Equal(["button"], heard);
        Press();
        // Making the dialog takes half a second in which the pointer stays pressed, so the dialog
        // already lies over the button at the release.
        Box("Dialog", canvas, 0, 0, 2000, 2000);
        Pointer.Release();
        test.Frames();
        Assert.Equal(["button"], heard);

        void Press()
        {
            // The button is 100 wide and ends at 50, so even a slight shrinking takes its edge
            // past the pointer at 49.
            Move(49);
            Pointer.Press();
            test.Run(.1);
        }
    }

    [Theory]
    [InlineData("hide")]
    [InlineData("destroy")]
    [InlineData("fade")]
    [InlineData("shrink")]
    [InlineData("draw")]
    [InlineData("move")]
    public void What_has_just_appeared_takes_no_press_and_what_was_there_before_does(string way)
    {
        Button("below", canvas, 0);
        var cover = Button("cover", canvas, 0).Node;
        cover.Active = false;
        Click(0);
        cover.Active = true;
        // The cover has only just come, so it takes no click itself but still keeps the one
        // beneath from getting it. Its unchanged scale shows that it was not even pressed.
        Click(0);
        Assert.Equal(Vector3.One, cover.Scale);
        test.Run(SightTime);
        Click(0);
        Assert.Equal(["below", "cover"], heard);
        heard.Clear();
        switch (way)
        {
            case "hide": cover.Active = false; break;
            case "destroy": cover.Destroy(); break;
            case "fade": cover.Add<Fade>().Passive = true; break;
            case "shrink":
                // Until then it still grows back from the click.
                test.Run(SightTime);
                cover.Scale = Vector3.UnitZ;
                break;
            case "draw":
                cover.Get<Picture>()!.Covers = true;
                goto case "move";
            case "move": cover.Layout!.Anchored = new Vector2(300, 0); break;
        }
        Click(0);
        // Only the cover that merely moves aside lets the button below hear the click at once. If
        // it is hidden, destroyed, faded or shrunk, or was marked as covering, the button counts
        // as just come into view and has to wait.
        Assert.Equal(way == "move" ? ["below"] : [], heard);
        test.Run(SightTime);
        Click(0);
        Assert.Equal("below", heard[^1]);
    }

    [Fact]
    public void A_hand_that_trembles_while_it_closes_something_presses_nothing_behind_it()
    {
        Button("below", canvas, 0);
        var cover = Button("cover", canvas, 0);
        cover.Clicked += cover.Node.Destroy;
        Move(0);
        Pointer.Press();
        // No frame runs between press, release and the tremble, so the stage meets them together.
        // The click that follows reaches the place of the closed cover too early for the button
        // behind.
        Pointer.Release();
        Move(1);
        test.Frames();
        Click(1);
        Assert.Equal(["cover"], heard);
    }

    [Theory]
    [InlineData(.47, "upper")]
    [InlineData(.6, "upper", "lower")]
    public void A_double_click_closes_one_thing_and_two_brisk_clicks_close_two(double apart, params string[] closed)
    {
        foreach (string name in (string[])["lower", "upper"])
        {
            var button = Button(name, canvas, 0);
            button.Clicked += button.Node.Destroy;
        }
        Click(0);
        // Less the two frames of the first click, so that the given time runs from press to press.
        // After .47 seconds the lower button has been in view for less than the .5 it needs, after
        // .6 for longer.
        test.Run(apart - 2 * HeadlessHost.FrameTime);
        Click(0);
        Assert.Equal(closed, heard);
    }

    [Fact]
    public void What_lies_behind_a_mask_that_cannot_be_seen_takes_a_press_as_soon_as_that_is_gone()
    {
        Button("button", canvas, 0).Node.Add(new KeyPress { Key = "Space" });
        Click(0);
        var mask = Box("Mask", canvas, 0, 0, 2000, 2000);
        mask.Get<Picture>()!.Alpha = 0;
        mask.Active = false;
        test.Run(SightTime);
        mask.Active = true;
        // This click goes to the mask. The three entries come from the click before it and from
        // the click and the key after it, which need no wait because the button stayed visible
        // through the mask.
        Click(0);
        mask.Active = false;
        Click(0);
        Strike();
        Assert.Equal(["button", "button", "button"], heard);
    }

    [Fact]
    public void Buttons_that_replace_each_other_are_one_to_the_player_and_a_key_waits_for_what_was_covered()
    {
        var panel = test.Add("Panel", canvas);
        var start = Button("start", panel, 0);
        var stop = Button("stop", panel, 0);
        stop.Node.Active = false;
        foreach (var button in (Button[])[start, stop])
        {
            // Having the same whole makes the second button count as already seen when it takes
            // the first one's place, so the next click works at once.
            button.Node.Whole = panel;
            button.Node.Add(new KeyPress { Key = "Space" });
        }
        start.Clicked += () => (start.Node.Active, stop.Node.Active) = (false, true);
        Click(0);
        Click(0);
        Assert.Equal(["start", "stop"], heard);
        var dialog = Box("Dialog", canvas, 0, 0, 2000, 2000);
        // Puts the pointer beside the button, so the strike tests the key on its own: it too must
        // wait until the button has been in view for long enough.
        Move(300);
        dialog.Destroy();
        Strike();
        Click(0);
        Assert.Equal(["start", "stop"], heard);
        test.Run(SightTime);
        Strike();
        Assert.Equal(["start", "stop", "stop"], heard);
    }

    [Fact]
    public void A_pointer_and_a_key_that_rest_allocate_nothing()
    {
        const int Frames = 1000;
        Button("button", canvas, 0).Node.Add(new KeyPress { Key = "Space" });
        Move(0);
        // The same number of frames runs before the count starts, so that one-time allocations are
        // over by then.
        test.Frames(Frames);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
            test.Stage.Step(HeadlessHost.FrameTime);
        // Now and then the runtime makes an object of its own.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2 * Frames);
    }

    /// <summary>
    /// Holds the key for three frames and lets one more pass after the release, so that the stage
    /// handles both.
    /// </summary>
    void Strike()
    {
        test.Stage.Keys.Press("Space");
        test.Frames(3);
        test.Stage.Keys.Release("Space");
        test.Frames();
    }

    [Fact]
    public void Who_turns_to_another_window_ends_press_drag_and_key_without_a_click()
    {
        var area = Box("Area", canvas, 0, 0, 600, 400);
        area.Add(new Dragged(heard));
        area.Add(new Target(_ => heard.Add("drop")));
        Button("button", area, 0).Node.Add(new KeyPress { Key = "Space" });
        test.Stage.Keys.Press("Space");
        Move(0);
        Pointer.Press();
        test.Frames();
        // The system may report that all are up before it says why.
        test.Stage.Keys.Release("Space");
        Pointer.Release();
        // No frame may run between the releases and this call: they would then count as a click
        // and a strike. So only the "may" of the press is in the list.
        test.Stage.Focus(false);
        test.Frames(2);
        Assert.Equal(["may"], heard);

        Pointer.Press();
        Move(100);
        test.Frames();
        // Forgets the start of the drag, so that the list holds just what the loss of focus
        // causes. The later move and release must add neither a drag nor a drop.
        heard.Clear();
        test.Stage.Focus(false);
        Move(200);
        Pointer.Release();
        test.Frames();
        Assert.Equal(["end"], heard);
        Assert.False(Pointer.Down);
    }

    sealed class Panel(List<string> heard) : Component, ISelectable, IPointerDown, IPointerUp
    {
        void ISelectable.Selected() => heard.Add("selected");
        void ISelectable.Deselected() => heard.Add("deselected");
        void IPointerDown.PointerDown(PointerNotice notice) => heard.Add($"down {notice.Pressed!.Name} {notice.PressPosition.X}");
        void IPointerUp.PointerUp(PointerNotice notice) => heard.Add("up");
    }

    [Fact]
    public void A_press_selects_the_nearest_that_can_be_and_who_loses_the_selection_hears_of_it()
    {
        var panel = Box("Panel", canvas, 0, 0, 600, 400);
        panel.Add(new Panel(heard));
        var picture = Box("Picture", panel, 0, 0, 50, 50);
        // The press hits the picture, which cannot be selected, and goes up to the panel.
        Click(0);
        Assert.Same(panel, Pointer.Selected);
        Click(10);
        // The second click finds the panel selected already and does not report it again. 690 and
        // 700 are screen places, 0 and 10 from the middle.
        Assert.Equal(["selected", "down Panel 690", "up", "down Panel 700", "up"], heard);
        heard.Clear();
        var button = Button("button", panel, 200);
        Click(200);
        Assert.Same(button.Node, Pointer.Selected);
        // The button takes the press for itself, so the panel hears no "down" or "up", only that
        // it is no longer selected.
        Assert.Equal(["deselected", "button"], heard);
        picture.Destroy();
        button.Node.Active = false;
        test.Frames();
        Assert.Null(Pointer.Selected);
    }

    /// <summary>
    /// Notes each stage of a drag, with the distance since the last move, so a test sees missing,
    /// repeated and misplaced calls alike.
    /// </summary>
    sealed class Dragged(List<string> heard) : Component, IPointerDrag
    {
        void IPointerDrag.MayDrag(PointerNotice notice) => heard.Add("may");
        void IPointerDrag.BeginDrag(PointerNotice notice) => heard.Add("begin");
        void IPointerDrag.Drag(PointerNotice notice) => heard.Add($"drag {notice.Moved.X}");
        void IPointerDrag.EndDrag(PointerNotice notice) => heard.Add("end");
    }

    sealed class Target(Action<PointerNotice> dropped) : Component, IPointerDrop
    {
        void IPointerDrop.PointerDrop(PointerNotice notice) => dropped(notice);
    }

    [Fact]
    public void A_drag_that_begins_on_a_button_is_no_click_and_can_be_dropped()
    {
        var area = Box("Area", canvas, 0, 0, 600, 400);
        area.Add(new Dragged(heard));
        Button("button", area, 0);
        Box("Target", canvas, 500, 0, 100, 100).Add(new Target(notice => heard.Add($"drop {notice.Dragged!.Name}")));
        Click(0);
        Assert.Equal(["may", "button"], heard);
        heard.Clear();
        Pointer.Press();
        // Five pixels are not yet a drag, which leaves the button its click if the hand shakes.
        Move(5);
        test.Frames();
        Move(20);
        Move(500);
        Pointer.Release();
        test.Frames();
        // The first drag reports 20 - 5 = 15, the next 500 - 20 = 480, and the release one without
        // movement. The drop comes before the end, so the target still learns which node is
        // dragged.
        Assert.Equal(["may", "begin", "drag 15", "drag 480", "drag 0", "drop Area", "end"], heard);
    }

    [Fact]
    public void The_game_may_start_anew_in_the_middle_of_a_drop()
    {
        var area = Box("Area", canvas, 0, 0, 600, 400);
        area.Add(new Dragged(heard));
        // The area receives its own drop and clears the stage in the middle of it. The node is
        // gone before the drag ends, so no "end" is heard, and the pointer must not stay pressed.
        area.Add(new Target(_ => test.Stage.Clear()));
        Move(0);
        Pointer.Press();
        Move(100);
        Pointer.Release();
        test.Frames();
        Assert.Equal(["may", "begin", "drag 100", "drag 0"], heard);
        Assert.False(Pointer.Down);
    }
}
