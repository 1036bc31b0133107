/*
 * Checks with plain numbers where a window goes when it turns between landscape and portrait or
 * when the desktop shrinks. Turn is called on one placement object and remembers between calls
 * what each orientation looked like, so the order of the calls matters; Fit is static and depends
 * on its arguments alone.
 */
using SkiaSharp;

namespace Parlune.Engine.Tests;

public sealed class WindowPlacementTests
{
    static readonly SKRectI desktop = new(0, 20, 1920, 1080);

    readonly WindowPlacement placement = new();

    /// <summary>
    /// In the second case the middle is 450, 270, so a height of 900 would begin at -180 and is
    /// pushed down to 20. In the third, 1800 shrinks to the 1060 available and 1000 to 589.
    /// </summary>
    [Theory]
    [InlineData(500, 300, 900, 500, 700, 100, 500, 900)]
    [InlineData(0, 20, 900, 500, 200, 20, 500, 900)]
    [InlineData(20, 40, 1800, 1000, 626, 20, 589, 1060)]
    public void A_window_turns_about_its_middle_stays_on_the_desktop_and_comes_back_as_it_was(
        int x, int y, int width, int height, int turnedX, int turnedY, int turnedWidth, int turnedHeight)
    {
        var landscape = SKRectI.Create(x, y, width, height);
        var portrait = placement.Turn(landscape, desktop);
        Assert.Equal(SKRectI.Create(turnedX, turnedY, turnedWidth, turnedHeight), portrait);
        Assert.Equal(landscape, placement.Turn(portrait, desktop));
    }

    [Fact]
    public void Each_orientation_keeps_the_size_that_the_player_gave_it_and_the_window_stays_where_he_moved_it()
    {
        placement.Turn(SKRectI.Create(500, 300, 900, 500), desktop);
        var moved = SKRectI.Create(1600, 200, 300, 540);
        var landscape = placement.Turn(moved, desktop);
        // The middle 1750, 470 would put the right edge at 2200, so the window moves left to 1020.
        Assert.Equal(SKRectI.Create(1020, 220, 900, 500), landscape);
        Assert.Equal(moved, placement.Turn(landscape, desktop));
    }

    [Theory]
    [InlineData("a window that fits", 100, 40, 900, 500, 100, 40, 900, 500)]
    [InlineData("below the edge", 300, 500, 900, 500, 300, 220, 900, 500)]
    [InlineData("portrait, too tall", 700, 20, 600, 1000, 790, 20, 420, 700)]
    [InlineData("off a monitor that is gone", 2200, 300, 1600, 900, 36, 20, 1244, 700)]
    public void A_smaller_desktop_takes_the_window_back_in(
        string window, int x, int y, int width, int height, int fittingX, int fittingY, int fittingWidth, int fittingHeight)
    {
        var place = SKRectI.Create(x, y, width, height);
        // The portrait window shrinks by 700 / 1000 to 420 by 700 about its middle at 1000, hence
        // 790.
        var fitting = WindowPlacement.Fit(place.Size, WindowPlacement.MiddleOf(place), new SKRectI(0, 20, 1280, 720));
        Assert.True(fitting == SKRectI.Create(fittingX, fittingY, fittingWidth, fittingHeight), $"{window}: {fitting}");
    }
}
