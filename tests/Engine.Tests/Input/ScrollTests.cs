/*
 * Tests a scroll view, and the list that fills it with rows, by moving a simulated pointer over a
 * small stage and running frames. The constructor builds the shared scene: a view 300 high over
 * content 1000 high, so the offset runs from 0 at the top to 700 at the end. Drag moves the
 * pointer through the view, and OpenList puts a ScrollList on the same node for the tests that
 * need rows. Gliding and springing back take time, so those tests run frames before they look at
 * the offset.
 */
using System.Numerics;

namespace Parlune.Engine.Tests;

public sealed class ScrollTests : IDisposable
{
    readonly TestStage test = new();
    readonly ScrollView view;
    readonly Node content;

    public ScrollTests()
    {
        var canvas = test.Add("Canvas");
        canvas.Add<Canvas>();
        var node = test.Add("View", canvas);
        node.AddLayout().Size = new(400, 300);
        node.Add<Picture>().TakesHits = true;
        var window = test.Add("Viewport", node);
        window.AddLayout().Stretch();
        content = test.Add("Content", window);
        // Anchored to the top edge with the pivot there too, so a change of height extends the
        // content downwards.
        var layout = content.AddLayout();
        (layout.AnchorMin, layout.AnchorMax, layout.Pivot) = (new(0, 1), new(1, 1), new(.5f, 1));
        layout.Height = 1000;
        view = node.Add<ScrollView>();
    }

    public void Dispose() => test.Dispose();

    void Drag(float way, int frames, bool letGo = true)
    {
        // Half the way lies on either side of the view's centre: a way of 200 runs from y 284 to
        // 484, inside the view's 234 to 534. A positive way goes up and raises the offset.
        var place = new Vector2(690, 384 - way / 2);
        test.Stage.Pointer.Move(place);
        test.Stage.Pointer.Press();
        for (int i = 1; i <= frames; i++)
        {
            test.Stage.Pointer.Move(place + new Vector2(0, way * i / frames));
            test.Frames();
        }
        if (letGo)
            test.Stage.Pointer.Release();
        test.Frames();
    }

    [Fact]
    public void Content_follows_the_finger_glides_on_and_slows_down()
    {
        Assert.Equal(new Vector2(0, 1), view.Normalized);
        Drag(200, 10);
        Assert.InRange(view.Offset.Y, 190, 260);
        float before = view.Offset.Y;
        test.Run(.3);
        Assert.True(view.Offset.Y > before + 50);
        test.Run(5);
        Assert.Equal(Vector2.Zero, view.Velocity);
        Assert.InRange(view.Offset.Y, 300, 700);
    }

    [Fact]
    public void A_press_that_stops_the_content_does_nothing_else()
    {
        int clicks = 0;
        content.Add<Picture>().TakesHits = true;
        content.Add<Button>().Clicked = () => clicks++;
        test.Run(.5);
        Drag(200, 10);
        // The content still glides here, so this press stops it and is used up by that. The second
        // click finds it at rest and reaches the button.
        Click();
        Assert.Equal((Vector2.Zero, 0), (view.Velocity, clicks));
        Click();
        Assert.Equal(1, clicks);

        void Click()
        {
            test.Stage.Pointer.Press();
            test.Frames(2);
            test.Stage.Pointer.Release();
            test.Frames();
        }
    }

    [Fact]
    public void Beyond_its_end_it_gives_way_and_comes_back_without_a_jump()
    {
        Drag(-200, 10, letGo: false);
        // The finger is still down and went 200, but the content follows by 150 at most.
        Assert.InRange(view.Offset.Y, -150, -60);
        test.Stage.Pointer.Release();
        float last = view.Offset.Y, largest = 0;
        for (int i = 0; i < 60; i++)
        {
            test.Frames();
            // Keeps the largest step between two frames, because a snap from -100 to 0 would still
            // pass the check of the end value.
            largest = Math.Max(largest, Math.Abs(view.Offset.Y - last));
            last = view.Offset.Y;
        }
        Assert.Equal(0, last);
        Assert.True(largest < 40);
    }

    [Fact]
    public void The_wheel_and_code_move_it_within_its_range_and_changes_are_told()
    {
        int changes = 0;
        view.Changed = () => changes++;
        test.Frames(2);
        Assert.Equal(0, changes);
        test.Stage.Pointer.Move(new(690, 384));
        test.Stage.Pointer.Scroll(new(0, -1));
        test.Run(1);
        Assert.Equal(120, view.Offset.Y, .5f);
        Assert.True(changes > 0);
        // Normalized runs against Offset: y is 1 at the top and 0 at the end, which is 1000 - 300
        // = 700.
        view.Normalized = Vector2.Zero;
        Assert.Equal(700, view.Offset.Y);
        view.Enabled = false;
        Drag(-100, 5);
        Assert.Equal(700, view.Offset.Y);
    }

    /// <summary>
    /// Opens a list in which items 0, 11, 22 and so on are Lines and the others Rows. A Line takes
    /// 20 and a Row 90 plus a gap of 10. The callback writes index and row name to bound, which
    /// shows when a row was filled and from which template.
    /// </summary>
    ScrollList OpenList(int count, List<string> bound)
    {
        foreach (var (name, height) in new[] { ("Line", 20), ("Row", 90) })
        {
            var row = test.Add(name, content);
            row.AddLayout().Size = new(400, height);
        }
        var list = view.Node.Add<ScrollList>();
        list.AddTemplate("Line", 0);
        list.AddTemplate("Row", 10);
        list.Open(count, i => i % 11 == 0 ? "Line" : "Row", (i, row) => bound.Add($"{i} {row.Name}"));
        return list;
    }

    [Fact]
    public void A_list_of_a_thousand_items_has_only_the_visible_rows_and_uses_them_again()
    {
        var bound = new List<string>();
        var list = OpenList(1000, bound);
        Assert.Equal(["0 Line(Clone)", "1 Row(Clone)", "2 Row(Clone)", "3 Row(Clone)"], bound);
        // Of 1000 items 91 are Lines and 909 Rows, so the height is 91 * 20 + 909 * 100 = 92720,
        // with the gap after the last row included.
        Assert.Equal(1000 / 11 * 20 + 20 + 100 * (1000 - 1000 / 11 - 1), content.Layout!.Height);
        // Row 1 begins right below the Line of 20, and its anchored position is its middle, 45
        // further down.
        Assert.Equal(new Vector2(0, -20 - 45), list.RowOf(1)!.Layout!.Anchored);
        var row = list.RowOf(1);
        list.MoveTo(500);
        Assert.Equal(list.RowOf(500)!.Layout!.Anchored.Y + 45, -view.Offset.Y);
        Assert.Null(list.RowOf(1));
        for (int i = 0; i < 1000; i += 3)
            list.MoveTo(i);
        // The row first used for item 1 is still a child after 334 moves, so rows are handed on to
        // other items and not destroyed.
        Assert.Contains(row, content.Children);
        Assert.InRange(content.Children.Count, 6, 10);
    }

    [Fact]
    public void Another_count_keeps_the_place_and_the_end_is_as_far_as_it_goes()
    {
        var bound = new List<string>();
        var list = OpenList(100, bound);
        list.MoveTo(50);
        float place = view.Offset.Y;
        bound.Clear();
        list.SetCount(99);
        Assert.Equal(place, view.Offset.Y);
        // Binding begins again at item 50, the one at the top of the view, and not at item 0.
        Assert.Equal("50 Row(Clone)", bound[0]);
        // Three items are 20 + 100 + 100 = 220 high, less than the view, so there is nowhere to
        // scroll and MoveTo(2) stays at 0 as well.
        list.SetCount(3);
        Assert.Equal(0, view.Offset.Y);
        list.MoveTo(2);
        Assert.Equal(0, view.Offset.Y);
        list.SetCount(0);
        Assert.All(content.Children, node => Assert.False(node.Active));
    }

    [Fact]
    public void A_row_that_can_not_be_filled_costs_no_other_its_place()
    {
        var list = OpenList(100, []);
        // Opening again replaces the items and the callback. With Rows alone, exactly three fill
        // the 300 of the view, hence three complaints.
        list.Open(100, _ => "Row", (i, _) => throw new InvalidOperationException($"row {i}"));
        Assert.All([0, 1, 2], i => Assert.True(list.RowOf(i)!.Active));
        Assert.Equal(3, test.Complaints.Count);
    }

    [Fact]
    public void Kept_rows_come_back_as_they_were()
    {
        var bound = new List<string>();
        var list = OpenList(100, bound);
        list.KeptRows = 4;
        var row = list.RowOf(1);
        // Item 4 begins at 320, so items 0 to 3 all leave the view, just as many as may be kept.
        list.MoveTo(4);
        bound.Clear();
        list.MoveTo(0);
        Assert.Equal((row, 0), (list.RowOf(1), bound.Count));
        Assert.True(row!.Active);
        list.MoveTo(4);
        // Refresh makes the kept rows stale, so going back has to bind all four again. The list is
        // cleared after it to leave out what Refresh itself binds.
        list.Refresh();
        bound.Clear();
        list.MoveTo(0);
        Assert.Equal(4, bound.Count);
    }

    [Fact]
    public void Scrolling_allocates_nothing()
    {
        var list = OpenList(500, new List<string>(100_000));
        list.Open(500, _ => "Row", static (_, _) => { });
        // The first rounds let rows and buffers reach their final number, so that the measured
        // rounds show steady scrolling. All 400 steps of 60 come to 24000, well short of the end
        // at 49700.
        for (int i = 0; i < 200; i++)
            Scroll();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 200; i++)
            Scroll();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Scroll()
        {
            view.Offset += new Vector2(0, 60);
            test.Frames();
        }
    }
}
