using System.Numerics;
using SkiaSharp;
using static SkiaSharp.SKColors;

namespace Parlune.Engine.Tests;

public sealed class MaskTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    Mask Window(Node parent, float x = 0, float width = 1, int back = 0, int front = 200)
    {
        var node = new Node("window", parent) { Position = new Vector3(x, 0, 0) };
        var mask = new Mask { Size = new Vector2(width, 10), BackOrder = back, FrontOrder = front, FrontLayer = 0 };
        node.Add(mask);
        return mask;
    }

    [Theory]
    [InlineData(Masking.None, 100, true, true)]
    [InlineData(Masking.Inside, 100, true, false)]
    [InlineData(Masking.Outside, 100, false, true)]
    [InlineData(Masking.Inside, 0, true, true)]      // below the range, so no mask acts
    [InlineData(Masking.Inside, 200, true, false)]   // the upper end belongs to it
    [InlineData(Masking.Inside, 201, true, true)]
    public void A_mask_clips_what_lies_in_its_range(Masking masking, int order, bool inside, bool outside)
    {
        Window(stage.Stage.Root);
        stage.Stage.Root.Square(Red, size: 3, order: order).Masking = masking;

        Assert.Equal(inside ? Red : Black, stage.ColorAt(0, 0));
        Assert.Equal(outside ? Red : Black, stage.ColorAt(1, 0));
    }

    [Fact]
    public void A_group_counts_by_its_own_order_and_keeps_its_masks_to_itself()
    {
        Window(stage.Stage.Root, back: 0, front: 100);
        var cell = stage.Add("cell");
        var group = new SortingGroup { Order = 50 };
        cell.Add(group);
        cell.Square(Red, size: 4, order: 5000).Masking = Masking.Inside;
        Assert.Equal(Black, stage.ColorAt(1, 0));

        group.Order = 101;
        Assert.Equal(Red, stage.ColorAt(1, 0));

        Window(cell, x: 1, back: 4000, front: 6000);
        stage.Stage.Root.Square(Blue, x: -3, order: 5000).Masking = Masking.Inside;
        using var picture = stage.Draw();
        Assert.Equal((Red, Black, Blue), (picture.At(1, 0), picture.At(0, 0), picture.At(-3, 0)));
    }

    [Fact]
    public void Several_windows_show_what_lies_in_any_of_them()
    {
        Window(stage.Stage.Root, x: -1);
        Window(stage.Stage.Root, x: 1);
        var square = stage.Stage.Root.Square(Red, size: 4, order: 1);

        square.Masking = Masking.Inside;
        using var inside = stage.Draw();
        square.Masking = Masking.Outside;
        using var outside = stage.Draw();

        Assert.Equal((Red, Black, Red), (inside.At(-1, 0), inside.At(0, 0), inside.At(1, 0)));
        Assert.Equal((Black, Red, Black), (outside.At(-1, 0), outside.At(0, 0), outside.At(1, 0)));
    }

    [Fact]
    public void A_clip_area_cuts_the_picture_and_the_pointer()
    {
        var canvas = stage.Canvas();
        var list = canvas.Field(Blue, width: 200).Node;
        list.Add<ClipArea>();
        var row = list.Field(Red, x: 100, width: 100);
        row.TakesHits = true;

        using var picture = stage.Draw();
        Assert.Equal((Red, Black), (picture.At(.9f, 0), picture.At(1.1f, 0)));
        Assert.Equal(row.Node, stage.Stage.Pointer.HitAt(new Vector2(.9f, 0)));
        Assert.Null(stage.Stage.Pointer.HitAt(new Vector2(1.1f, 0)));

        list.Rotation = 90;
        Assert.Equal(Red, stage.ColorAt(0, .9f));
        Assert.Null(stage.Stage.Pointer.HitAt(new Vector2(0, 1.1f)));
    }
}
