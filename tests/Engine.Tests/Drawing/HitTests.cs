using System.Numerics;
using static SkiaSharp.SKColors;

namespace Parlune.Engine.Tests;

public sealed class HitTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    Node? Hit(float x = 0, float y = 0) => stage.Stage.Pointer.HitAt(new Vector2(x, y));

    [Fact]
    public void The_topmost_picture_that_takes_hits_is_hit_even_when_it_can_not_be_seen()
    {
        var canvas = stage.Canvas();
        var button = canvas.Field(Blue);
        button.TakesHits = true;
        var caption = canvas.Field(Red);
        Assert.Equal(button.Node, Hit());

        caption.TakesHits = true;
        caption.Alpha = 0;
        Assert.Equal(caption.Node, Hit());
        Assert.Null(Hit(.6f));

        var fade = caption.Node.Add<Fade>();
        fade.Alpha = 0;
        Assert.Equal(caption.Node, Hit());
        fade.Passive = true;
        Assert.Equal(button.Node, Hit());
    }

    [Fact]
    public void A_cover_is_hit_only_while_it_hides_what_lies_behind()
    {
        var canvas = stage.Canvas();
        var button = canvas.Field(Blue);
        button.TakesHits = true;
        var curtain = canvas.Field(Red);
        curtain.Covers = true;
        var fade = curtain.Node.Add<Fade>();
        Assert.Equal(curtain.Node, Hit());

        fade.Alpha = curtain.Alpha = .6f;
        Assert.Equal(button.Node, Hit());
    }

    [Fact]
    public void What_has_shrunk_to_nothing_takes_no_hits()
    {
        var panel = stage.Canvas().Field(Blue);
        panel.TakesHits = true;
        panel.Node.Scale = Vector3.Zero;
        Assert.Null(Hit());
        Assert.Null(Hit(3, 2));
    }

    [Fact]
    public void Boxes_take_hits_where_their_picture_stands()
    {
        var symbol = stage.Stage.Root.Square(Red, x: 2);
        var box = symbol.Node.Add<HitBox>();
        Assert.Equal(symbol.Node, Hit(2.4f));

        symbol.Node.Position = new Vector3(-2, 0, 0);
        symbol.Node.Scale = new Vector3(2, 2, 1);
        Assert.Equal(symbol.Node, Hit(-2.9f));
        Assert.Null(Hit(2));

        box.Enabled = false;
        Assert.Null(Hit(-2));
    }

    [Fact]
    public void A_box_is_found_behind_buttons_and_pictures_but_not_behind_a_dialog()
    {
        var box = stage.Stage.Root.Square(Red).Node.Add<HitBox>();
        stage.Stage.Root.Square(Blue, order: 1);
        var button = stage.Canvas().Field(Green);
        button.TakesHits = true;
        button.Node.Add<Button>();
        Assert.Equal(box, stage.Stage.Pointer.BoxAt(Vector2.Zero));

        var dim = stage.Canvas(Layers.Dialog).Field(Black, width: 1380, height: 768);
        dim.TakesHits = true;
        dim.Alpha = 0;
        Assert.Null(stage.Stage.Pointer.BoxAt(Vector2.Zero));
        dim.Node.Active = false;
        Assert.Equal(box, stage.Stage.Pointer.BoxAt(Vector2.Zero));
    }
}
