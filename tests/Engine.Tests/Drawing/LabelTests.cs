using System.Numerics;
using SkiaSharp;
using static SkiaSharp.SKColors;

namespace Parlune.Engine.Tests;

public sealed class LabelTests : IDisposable
{
    static readonly TextStyle white = new() { Size = 40 };

    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    Label Write(string text, float width = 0, float height = 0)
    {
        var node = stage.Add("Text", stage.Canvas());
        node.AddLayout().Size = new Vector2(width, height);
        var label = new Label { Text = text, Style = white };
        node.Add(label);
        return label;
    }

    /// <summary>The box round all that is not black, in pixels from the screen's middle, y up.</summary>
    SKRectI Ink()
    {
        using var picture = stage.Draw();
        int left = int.MaxValue, top = int.MinValue, right = int.MinValue, bottom = int.MaxValue;
        for (int y = 0; y < picture.Height; y++)
        {
            for (int x = 0; x < picture.Width; x++)
            {
                if (picture.GetPixel(x, y).Green < 128)
                    continue;
                (left, right) = (Math.Min(left, x), Math.Max(right, x + 1));
                (bottom, top) = (Math.Min(bottom, -y - 1), Math.Max(top, -y));
            }
        }
        return new SKRectI(left - picture.Width / 2, top + picture.Height / 2, right - picture.Width / 2, bottom + picture.Height / 2);
    }

    [Fact]
    public void The_preferred_size_is_right_at_once()
    {
        var label = Write("88");
        float two = label.PreferredSize.X;
        label.Text = "8888";
        Assert.Equal(two * 2, label.PreferredSize.X, .01);
        float line = label.PreferredSize.Y;
        label.Text = "8\n8\n8";
        Assert.Equal(new Vector2(two / 2, line * 3), label.PreferredSize);
    }

    [Fact]
    public void A_running_number_allocates_nothing()
    {
        var label = Write("0");
        for (int i = 0; i < 3; i++)
            label.Write($"{1_000_000 + i:N0}");
        long before = GC.GetAllocatedBytesForCurrentThread();
        label.Write($"{1_234_567:N0}");
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal("1,234,567", label.Text);
        label.Text = "1,234,56";
        Assert.Equal("1,234,56", label.Text);
    }

    [Theory]
    [InlineData(Align.Start, Align.Start, -200, 50)]
    [InlineData(Align.Middle, Align.Middle, 0, 0)]
    [InlineData(Align.End, Align.End, 200, -50)]
    public void Letters_stand_where_they_are_aligned(Align across, Align down, int x, int y)
    {
        var label = Write("HIH", 400, 100);
        (label.Across, label.Down) = (across, down);
        var ink = Ink();
        int at = across switch { Align.Start => ink.Left, Align.End => ink.Right, _ => ink.MidX };
        int height = down switch { Align.Start => ink.Top, Align.End => ink.Bottom, _ => ink.MidY };
        Assert.InRange(at, x - 3, x + 3);
        Assert.InRange(height, y - 11, y + 11);   // the line's own space lies above and below
        Assert.InRange(ink.Top - ink.Bottom, 27, 30);
    }

    [Fact]
    public void A_long_text_shrinks_then_ends_with_dots_or_breaks_into_lines()
    {
        var label = Write("MMMMMMMMMM", 250, 48);
        var ink = Ink();
        Assert.InRange(ink.Width, 240, 250);
        Assert.InRange(ink.MidY, -1, 1);

        label.Text = new string('M', 60);
        Assert.InRange(Ink().Width, 225, 250);

        (label.Text, label.Wraps, label.Node.Layout!.Height) = ("MMMM MMMM MMMM", true, 150);
        ink = Ink();
        Assert.InRange(ink.Width, 120, 250);
        Assert.InRange(-ink.Height, 115, 135);
        Assert.Equal(144, label.PreferredSize.Y, .01);
    }

    [Fact]
    public void Letters_have_their_gradient_rim_and_shadow_and_fade_as_a_whole()
    {
        var label = Write("I", 100, 100);
        label.Style = new TextStyle { Size = 140, Top = Red, Middle = Red, Bottom = Blue, Outline = Lime, OutlineWidth = 16, Shadow = 20 };
        using (var picture = stage.Draw())
        {
            Assert.Equal(Red, picture.At(0, .3f));
            Assert.True(picture.At(0, -.46f).Blue > 200);
            Assert.Equal((Lime, Lime), (picture.At(0, .54f), picture.At(0, -.74f)));
        }
        label.Alpha = .5f;
        var faded = stage.ColorAt(0, .3f);
        Assert.InRange(faded.Red, 126, 129);
        Assert.Equal(0, faded.Green);
        label.Color = new SKColorF(0, 1, 1);
        Assert.Equal(Black, stage.ColorAt(0, .3f));
    }
}
