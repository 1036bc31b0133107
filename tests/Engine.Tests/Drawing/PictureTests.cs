/*
 * Draws small scenes on a test stage and compares single pixels with the colours that slicing,
 * tinting, filling, shining and fitting to a surface should give. A test puts squares into the
 * world or fields on a canvas, has the stage drawn and reads colours at places counted in units
 * from the middle, y upwards, with 100 design pixels to the unit. Tests of whole surfaces read raw
 * pixels from the top left instead. Exact colours are compared directly, blended ones through
 * Near. xUnit makes a new instance for each test, so no scene carries over to the next.
 */
using System.Numerics;
using SkiaSharp;
using static SkiaSharp.SKColors;

namespace Parlune.Engine.Tests;

public sealed class PictureTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>A red square with a white rim of 10 pixels and a blue lower left corner.</summary>
    static readonly Sprite framed = Paper.Paint(40, 40, canvas =>
    {
        canvas.Clear(White);
        canvas.DrawRect(10, 10, 20, 20, new SKPaint { Color = Red });
        // Skia counts y downwards, so 30 to 40 is the bottom row. Rim and border are both 10
        // pixels, so slicing keeps this corner square while the red middle stretches.
        canvas.DrawRect(0, 30, 10, 10, new SKPaint { Color = Blue });
    }, new Border(10, 10, 10, 10));

    /// <summary>
    /// On the stage the sprite of 40 pixels reaches from -3.2 to -2.8, so -3.17 meets the blue
    /// corner and -3.22 lies outside. In the canvas the rectangle of 300 pixels decides: it ends at
    /// 1.5 and its rim begins at 1.4, which puts 1.45 on white and 1.35 on red.
    /// </summary>
    [Fact]
    public void A_sprite_has_its_design_size_on_the_stage_and_fills_its_rectangle_in_a_canvas()
    {
        var symbol = stage.Stage.Root.Square(White, x: -3);
        symbol.Sprite = framed;
        using (var picture = stage.Draw())
            Assert.Equal((Red, Blue, Black), (picture.At(-3, 0), picture.At(-3.17f, -.17f), picture.At(-3.22f, 0)));

        var panel = stage.Canvas().Field(White, width: 300, height: 100);
        panel.Sprite = framed;
        using (var picture = stage.Draw())
            Assert.Equal((Red, White, Red, Blue), (picture.At(0, 0), picture.At(1.45f, 0), picture.At(1.35f, 0), picture.At(-1.45f, -.45f)));

        // Twice the border makes a rim from 1.3 to 1.5, so the place that was red before turns
        // white.
        panel.BorderScale = 2;
        Assert.Equal(White, stage.ColorAt(1.35f, 0));
        panel.SetNativeSize();
        Assert.Equal(new Vector2(40, 40), panel.Node.Layout!.Size);
    }

    [Fact]
    public void A_board_can_grow_from_nothing()
    {
        var panel = stage.Canvas().Field(White, width: 300, height: 100);
        panel.Sprite = framed;
        // Even at .3 the panel is only 90 pixels wide and ends at .45, so 1 stays black. That
        // scale is still set after the loop, hence the red middle.
        foreach (float scale in (ReadOnlySpan<float>)[0, 1e-30f, 1e-4f, .01f, .3f])
        {
            panel.Node.Scale = new Vector3(scale, scale, 1);
            Assert.Equal(Black, stage.ColorAt(1, 0));
        }
        Assert.Equal(Red, stage.ColorAt(0, 0));
    }

    [Fact]
    public void Colours_multiply_and_fades_add_up()
    {
        var canvas = stage.Canvas();
        var picture = canvas.Field(new SKColor(128, 255, 255));
        picture.Sprite = Paper.Paint(10, 10, surface => surface.Clear(new SKColor(200, 100, 50)));
        // Tint and sprite multiply per channel: 128 / 255 * 200 is about 100, and 255 leaves 100
        // and 50 as they are.
        Near(new SKColor(100, 100, 50), stage.ColorAt(0, 0));

        canvas.Add<Fade>().Alpha = .5f;
        picture.Alpha = .5f;
        // The fade of the canvas and the picture's own multiply: .5 * .5 leaves a quarter of the
        // colour over black.
        Near(new SKColor(25, 25, 12), stage.ColorAt(0, 0));

        canvas.Get<Fade>()!.Alpha = 0;
        Assert.Equal(Black, stage.ColorAt(0, 0));
    }

    [Fact]
    public void Light_adds_to_what_lies_behind()
    {
        stage.Stage.Root.Square(new SKColor(100, 50, 0));
        stage.Stage.Root.Square(new SKColor(100, 100, 100)).Additive = true;
        Near(new SKColor(200, 150, 100), stage.ColorAt(0, 0));
    }

    /// <summary>
    /// The ring's cases fit a clockwise sweep from the top: "right-of-middle" is reached at about
    /// .23, "bottom" at .49, "left" at .76 and "top", just left of the start, at the very end. The
    /// offsets of .02 keep the points off the quarter lines.
    /// </summary>
    [Theory]
    [InlineData(FillKind.Horizontal, .25f, "left")]
    [InlineData(FillKind.Horizontal, .75f, "left top right-of-middle bottom")]
    [InlineData(FillKind.Ring, .3f, "right-of-middle")]
    [InlineData(FillKind.Ring, .6f, "right-of-middle bottom")]
    [InlineData(FillKind.Ring, 1, "left top right-of-middle bottom")]
    [InlineData(FillKind.Ring, 0, "")]
    public void A_filled_picture_shows_its_part(FillKind kind, float fill, string seen)
    {
        var bar = stage.Canvas().Field(Red);
        (bar.Filling, bar.Fill) = (kind, fill);
        using var picture = stage.Draw();
        (string Name, float X, float Y)[] points = [("left", -.4f, .02f), ("top", -.02f, .4f), ("right-of-middle", .2f, .02f), ("bottom", .02f, -.4f)];
        Assert.Equal(seen, string.Join(' ', points.Where(point => picture.At(point.X, point.Y) == Red).Select(point => point.Name)));
    }

    [Fact]
    public void A_bar_keeps_its_round_end_while_it_fills()
    {
        var bar = stage.Canvas().Field(White, width: 200, height: 40);
        (bar.Sprite, bar.Filling, bar.Fill) = (framed, FillKind.Horizontal, .5f);
        // Half of 200 pixels ends at 0, and the white rim lies at -.1 to 0: the sprite is sliced
        // into the filled part, not cut off at its end.
        using var half = stage.Draw();
        Assert.Equal((Red, White, Black), (half.At(-.2f, 0), half.At(-.05f, 0), half.At(.05f, 0)));
        // Now 4 pixels are filled, from -1 to -.96, less than the two rims of 10 pixels need.
        bar.Fill = .02f;
        using var little = stage.Draw();
        Assert.Equal((White, Black), (little.At(-.98f, 0), little.At(-.94f, 0)));
    }

    [Fact]
    public void A_shine_runs_over_the_picture_alone()
    {
        var sign = stage.Canvas().Field(Red, width: 200, height: 40);
        sign.Shine = new Shine { Rotation = 0, Width = .2f };
        Assert.Equal(Red, stage.ColorAt(0, 0));
        sign.Shine.Location = .5f;
        using var picture = stage.Draw();
        Assert.True(picture.At(0, 0).Green > 100);
        // The sign is 40 pixels high and ends at .2, so .3 would catch a shine that spills over.
        Assert.Equal((Red, Black), (picture.At(.6f, 0), picture.At(0, .3f)));
    }

    [Fact]
    public void A_full_threshold_takes_the_core_out_of_a_shine()
    {
        var sign = stage.Canvas().Field(Red, width: 200, height: 40);
        sign.Shine = new Shine { Location = .5f, Brightness = 0 };
        Assert.NotEqual(Red, stage.ColorAt(0, 0));
        sign.Shine.HighlightThreshold = 1;
        Assert.Equal(Red, stage.ColorAt(0, 0));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(25, .6f)]
    public void A_shine_looks_the_same_with_a_layer_and_without(float degrees, float alpha)
    {
        var coin = stage.Canvas().Field(White, width: 200, height: 200);
        coin.Sprite = Paper.Paint(200, 200, canvas => canvas.DrawCircle(100, 100, 90, new SKPaint { Color = Red }), sharpness: 1);
        (coin.Node.Rotation, coin.Alpha) = (degrees, alpha);
        coin.Shine = new Shine { Location = .4f, Softness = .7f, Highlight = .8f, Color = Cyan };
        using var direct = stage.Draw();
        // A ring takes a layer, also when it is full.
        coin.Filling = FillKind.Ring;
        using var layered = stage.Draw();

        // Without this, two pictures that both lack the shine would pass. The next check counts
        // colour bytes, not pixels, and lets 20 of them differ by more than 20.
        Assert.Contains(direct.Pixels, pixel => pixel.Blue > 100);
        Assert.InRange(direct.Bytes.Zip(layered.Bytes).Count(pair => Math.Abs(pair.First - pair.Second) > 20), 0, 20);
    }

    [Theory]
    [InlineData(1380, 768)]
    [InlineData(2760, 1536)]
    [InlineData(1000, 1000)]
    public void The_picture_keeps_its_proportions_on_every_surface(int width, int height)
    {
        stage.Stage.Root.Square(Red, x: 6.4f, y: 3.34f);
        stage.Stage.Root.Square(Blue, y: 4.4f);
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        stage.Stage.Draw(surface.Canvas, width, height);
        using var picture = SKBitmap.FromImage(surface.Snapshot());

        // The square reaches the corner of the 1380 by 768 view, and the sample lies 5 and 4
        // design pixels inside it. A surface of 1000 by 1000 has scale .725, which gives right 996
        // and top 224.
        float scale = Math.Min(width / 1380f, height / 768f);
        int right = (int)(width / 2f + 685 * scale), top = (int)(height / 2f - 380 * scale);
        Assert.Equal(Red, picture.GetPixel(right, top));
        Assert.Equal(Black, picture.GetPixel(0, 0));
        // The view ends at about 222 here, and the blue square above it would cover 145 to 217.
        // Pixel 216 is black only if the bars are kept clear.
        if (height == width)
            Assert.Equal(Black, picture.GetPixel(width / 2, top - 8));
    }

    [Fact]
    public void An_upright_screen_shows_the_same_world_from_its_own_middle()
    {
        stage.Stage.Root.Square(Red, x: 3.34f, y: 6.4f);
        // Drawing repeatedly gives resting things time to be kept, so the turn also has to cope
        // with what landscape left behind.
        for (int i = 0; i < 20; i++)
            Assert.Equal(Black, stage.ColorAt(3.34f, 3.5f));
        stage.Stage.Screen.Turn(portrait: true);
        stage.Frames();
        using var picture = stage.Draw();
        Assert.Equal((768, 1380), (picture.Width, picture.Height));
        Assert.Equal((Red, Black), (picture.GetPixel(760, 8), picture.GetPixel(660, 8)));
    }

    [Fact]
    public void A_wider_surface_shows_the_scenery_dimmed_beside_a_portrait_picture()
    {
        stage.Stage.Screen.Turn(portrait: true);
        stage.Frames(2);
        var scenery = stage.Stage.Root.Square(White);
        stage.Stage.Root.Square(Green, size: 7);
        // The portrait view is 200 pixels wide on this surface, from 220 to 420. At 440 the dimmed
        // scenery must show without the green square, and 10 lies above that square. The second
        // colour proves that the sides follow a new sprite.
        foreach (var (color, dimmed) in new[] { (Red, new SKColor(125, 0, 0)), (Blue, new SKColor(0, 0, 125)) })
        {
            scenery.Sprite = Paper.Paint(768, 1380, canvas => canvas.Clear(color), sharpness: 1);
            using var picture = new SKBitmap(640, 360);
            using var surface = new SKCanvas(picture);
            stage.Stage.Draw(surface, picture.Width, picture.Height);
            Near(dimmed, picture.GetPixel(0, 0));
            Near(dimmed, picture.GetPixel(440, 180));
            Near(color, picture.GetPixel(320, 10));
        }
    }

    [Fact]
    public void A_button_is_brighter_under_the_pointer_while_it_can_be_pressed()
    {
        var face = stage.Canvas().Field(White);
        face.TakesHits = true;
        var button = face.Node.Add<Button>();
        face.Node.Field(White).Sprite = Paper.Paint(10, 10, canvas => canvas.Clear(new SKColor(0, 100, 200)));
        var middle = stage.Stage.Screen.ToScreen(default);
        // The first and the third value have the pointer on the button, the second in the corner
        // of the screen. The child's green of 100 becomes 120, so the button lights what lies on
        // it too.
        Assert.Equal([120, 100, 120], [GreenWithPointerAt(middle), GreenWithPointerAt(default), GreenWithPointerAt(middle)]);
        button.Interactable = false;
        int switchedOff = GreenWithPointerAt(middle);
        Assert.Equal(switchedOff, GreenWithPointerAt(default));

        int GreenWithPointerAt(System.Numerics.Vector2 place)
        {
            stage.Stage.Pointer.Move(place);
            stage.Run(.2);
            return stage.ColorAt(0, 0).Green;
        }
    }

    /// <summary>
    /// Allows each channel 2 steps for the rounding of blends; alpha is not compared.
    /// </summary>
    static void Near(SKColor expected, SKColor actual) => Assert.True(
        Math.Abs(expected.Red - actual.Red) <= 2 && Math.Abs(expected.Green - actual.Green) <= 2 && Math.Abs(expected.Blue - actual.Blue) <= 2,
        $"{actual} instead of {expected}");
}
