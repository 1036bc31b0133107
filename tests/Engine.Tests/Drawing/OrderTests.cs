using System.Numerics;
using SkiaSharp;
using static SkiaSharp.SKColors;

namespace Parlune.Engine.Tests;

public sealed class OrderTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(0, 0, 0, 0, false)]                          // equal: the later one
    [InlineData(0, 1, 0, 0, true)]                           // the higher order
    [InlineData(0, -5, 0, -20000, true)]
    [InlineData(Layers.SlotSymbol, -20000, 0, 29000, true)]  // the layer before the order
    public void Layer_then_order_then_tree_decide(int layer, int order, int otherLayer, int otherOrder, bool first)
    {
        stage.Stage.Root.Square(Red, layer: layer, order: order);
        stage.Stage.Root.Square(Blue, layer: otherLayer, order: otherOrder);

        Assert.Equal(first ? Red : Blue, stage.ColorAt(0, 0));
    }

    [Fact]
    public void A_changed_order_shows_in_the_next_picture()
    {
        var red = stage.Stage.Root.Square(Red);
        var blue = stage.Stage.Root.Square(Blue);
        Assert.Equal(Blue, stage.ColorAt(0, 0));

        red.Order = 1;
        Assert.Equal(Red, stage.ColorAt(0, 0));

        blue.Node.Index = 0;
        red.Order = 0;
        Assert.Equal(Red, stage.ColorAt(0, 0));

        red.Enabled = false;
        Assert.Equal(Blue, stage.ColorAt(0, 0));
        red.Enabled = true;
        Assert.Equal(Red, stage.ColorAt(0, 0));
        red.Node.Active = false;
        Assert.Equal(Blue, stage.ColorAt(0, 0));

        blue.Node.Destroy();
        Assert.Equal(Black, stage.ColorAt(0, 0));
    }

    [Fact]
    public void A_group_is_drawn_as_one()
    {
        var symbol = stage.Add("symbol");
        symbol.Square(Red, order: 500);
        symbol.Square(Yellow, order: -500, size: 2);
        stage.Stage.Root.Square(Blue, x: .75f, order: 5);
        var group = symbol.Add<SortingGroup>();

        group.Order = 4;
        Assert.Equal(Blue, stage.ColorAt(.5f, 0));
        Assert.Equal(Red, stage.ColorAt(0, 0));
        group.Order = 6;
        Assert.Equal(Yellow, stage.ColorAt(.6f, 0));
        group.Enabled = false;
        Assert.Equal(Blue, stage.ColorAt(.6f, 0));
        Assert.Equal(Red, stage.ColorAt(.4f, 0));
    }

    [Fact]
    public void Groups_nest()
    {
        var outer = stage.Add("outer");
        outer.Add<SortingGroup>();
        var inner = stage.Add("inner", outer);
        inner.Add(new SortingGroup { Order = -1 });
        inner.Square(Red, order: 100);
        outer.Square(Blue);
        stage.Stage.Root.Square(Green, x: 1, order: 50);

        Assert.Equal(Blue, stage.ColorAt(0, 0));
        Assert.Equal(Green, stage.ColorAt(1, 0));
    }

    [Fact]
    public void A_canvas_draws_in_tree_order_on_its_own_layer()
    {
        var canvas = stage.Canvas();
        canvas.Field(Red).Order = 100;
        canvas.Field(Blue);
        stage.Stage.Root.Square(Green, layer: Layers.SlotSymbol, order: 20000, size: 2);

        Assert.Equal(Blue, stage.ColorAt(0, 0));
        Assert.Equal(Green, stage.ColorAt(.9f, 0));
    }

    [Fact]
    public void A_nested_canvas_can_be_lifted_and_lowered_again()
    {
        var canvas = stage.Canvas();
        var hand = canvas.Field(Red).Node;
        var lift = new Canvas { Layer = Layers.SystemDialog, Order = 1, SortsItself = false };
        hand.Add(lift);
        var dialog = stage.Canvas(Layers.Dialog);
        dialog.Field(Blue);

        Assert.Equal(Blue, stage.ColorAt(0, 0));
        lift.SortsItself = true;
        Assert.Equal(Red, stage.ColorAt(0, 0));
        lift.SortsItself = false;
        Assert.Equal(Blue, stage.ColorAt(0, 0));
    }

    [Fact]
    public void What_moves_to_another_parent_keeps_its_place_in_the_world_or_its_own()
    {
        var reel = stage.Add("reel");
        (reel.Position, reel.Scale) = (new Vector3(-2, 1, 0), new Vector3(2, 2, 1));
        var table = stage.Add("table");
        table.Position = new Vector3(2, -1, 0);
        var coin = reel.Square(Red, x: .5f, size: .5f).Node;
        Assert.Equal(Red, stage.ColorAt(-1.4f, 1));

        coin.SetParent(stage.Canvas());
        Assert.Equal(Red, stage.ColorAt(-1.4f, 1));
        Assert.Equal(Black, stage.ColorAt(-1.6f, 1));

        coin.SetParent(reel);
        coin.SetParent(table, keepWorld: false);
        Assert.Equal(Red, stage.ColorAt(2.7f, -1));
        Assert.Equal(Black, stage.ColorAt(2.2f, -1));
    }
}
