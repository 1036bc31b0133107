/*
 * Checks CubicBezier, an easing curve from (0, 0) to (1, 1) with two control points, against known
 * values and against its own mirror image.
 */
using Xunit;

namespace Parlune.Shell.Tests;

public class CubicBezierTests
{
    /// <summary>
    /// Before 0 and after 1 the way goes on in a straight line. For (.42, 0, 1, 1) the end rises by
    /// 1 / .58 = 1.7241, so time 1.5 gives 1 + .5 * 1.7241 = 1.8621; its flat start stays at 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1, .3, .3)]
    [InlineData(.42, 0, 1, 1, .5, .3153567)]
    [InlineData(.42, 0, 1, 1, -.5, 0)]
    [InlineData(.42, 0, 1, 1, 1.5, 1.8620689)]
    [InlineData(0, .5, 0, .5, -1, 0)]
    [InlineData(0, .5, 0, .5, 2, 1.5)]
    [InlineData(.25, .1, .25, 1, .5, .8024033)]
    [InlineData(.25, .1, .25, 1, 0, 0)]
    [InlineData(.25, .1, .25, 1, 1, 1)]
    public void The_way_at_a_time(double x1, double y1, double x2, double y2, double time, double way) =>
        Assert.Equal(way, new CubicBezier(x1, y1, x2, y2).Solve(time), 1e-6);

    [Theory]
    [InlineData(0, 0, 1, 1, .5, 1)]
    [InlineData(.25, .1, .25, 1, .5, .9941424)]
    public void The_speed_at_a_time(double x1, double y1, double x2, double y2, double time, double speed) =>
        Assert.Equal(speed, new CubicBezier(x1, y1, x2, y2).Slope(time), 1e-6);

    /// <summary>
    /// The range is that of the curve, not of its control points: heights of -.5 and 1.5 bend it
    /// only to about -.08 and 1.08.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1, 0, 1)]
    [InlineData(.3, -.5, .7, 1.5, -.0809475, 1.0809475)]
    public void The_range_includes_an_overshoot(double x1, double y1, double x2, double y2, double min, double max)
    {
        var curve = new CubicBezier(x1, y1, x2, y2);
        Assert.Equal(min, curve.range_min, 1e-6);
        Assert.Equal(max, curve.range_max, 1e-6);
    }

    [Fact]
    public void No_curve_is_left_without_an_answer()
    {
        var random = new Random(1);
        for (int i = 0; i < 1000; i++)
        {
            // Both x stay between 0 and 1, so that each time has a single way; y runs from -1 to 2
            // to bring in overshoots.
            var (x1, y1, x2, y2) = (random.NextDouble(), random.NextDouble() * 3 - 1, random.NextDouble(), random.NextDouble() * 3 - 1);
            var curve = new CubicBezier(x1, y1, x2, y2);
            // For example (.42, 0, 1, 1) turns into (0, 0, .58, 1), and their ways at .5 add up to
            // 1.
            double time = random.NextDouble();
            // Read backwards the curve is the same, turned by half.
            Assert.Equal(1 - curve.Solve(time), new CubicBezier(1 - x2, 1 - y2, 1 - x1, 1 - y1).Solve(1 - time), 1e-3);
        }
    }
}
