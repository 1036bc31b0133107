/*
 * Puts both sources of chance to statistical tests: whether reel stops come equally often, and
 * whether one draw hints at the next. Every result is scaled to standard deviations, so that a
 * single limit for each source serves all the checks. A last test holds that a seed fixes the
 * whole sequence.
 */
using Parlune.Server.Machines.SevensAglow;
using Parlune.Server.Slots;

namespace Parlune.Server.Tests;

public class ChanceTests
{
    // 99 percent confidence for the repeatable source. The other is new each time and must not fail a run by mere chance.
    public static TheoryData<Chance, double> Sources => new() { { new SeededChance(20), 2.576 }, { new SecureChance(), 6 } };

    [Theory]
    [MemberData(nameof(Sources))]
    public void Every_reel_stops_everywhere_equally_often(Chance chance, double limit)
    {
        const int spins = 200_000;
        var machine = new Machine111001();
        foreach (var set in Enum.GetValues<ReelSet>())
        {
            var counts = Enumerable.Range(0, 5).Select(column => new int[machine.Reels.Strips.StopCount((int)set, column)]).ToArray();
            for (int i = 0; i < spins; i++)
            {
                int[] stops = machine.Reels.Draw(set, 5000, 100, chance, default).Stops;
                for (int column = 0; column < stops.Length; column++)
                    counts[column][stops[column]]++;
            }
            double square = 0, freedom = 0;
            foreach (int[] count in counts)
            {
                // Chi-square of one reel: each stop's squared distance from the expected count,
                // divided by that count. A reel of 50 stops expects 4,000 each, so a stop seen
                // 4,100 times adds 2.5. The counts must add up to the spins, which leaves one
                // degree of freedom fewer than there are stops.
                double expected = (double)spins / count.Length;
                double one = count.Sum(times => (times - expected) * (times - expected) / expected);
                Assert.InRange(Deviation(one, count.Length - 1), -limit - 1, limit + 1);
                square += one;
                freedom += count.Length - 1;
            }
            // Sums of independent chi-squares are chi-square again, with their freedoms added. A
            // slight lean that no single reel gives away can show here.
            Assert.InRange(Deviation(square, freedom), -limit, limit);
        }
    }

    [Theory]
    [MemberData(nameof(Sources))]
    public void One_draw_says_nothing_about_the_next(Chance chance, double limit)
    {
        const int draws = 1_000_000;
        // Moved to lie around zero, so that the products of independent neighbours cancel out.
        double last = chance.Unit() - .5, products = 0;
        int runs = 1, high = 0;
        for (int i = 0; i < draws; i++)
        {
            double next = chance.Unit() - .5;
            products += last * next;
            // A run is an unbroken row of draws on the same side of the middle.
            if (next > 0 != last > 0)
                runs++;
            if (next > 0)
                high++;
            last = next;
        }
        // A uniform draw has a variance of 1/12, so 12 turns the mean product into a correlation,
        // and the root scales it to deviations. A mean product of .0001 in a million draws gives
        // 1.2.
        double correlation = products / draws * 12 * Math.Sqrt(draws);
        // With 500,000 draws on each side, 500,001 runs are expected, with a deviation of about
        // 500.
        double low = draws - high, expectedRuns = 1 + 2d * high * low / draws;
        double runsDeviation = (runs - expectedRuns) / Math.Sqrt((expectedRuns - 1) * (expectedRuns - 2) / (draws - 1));
        Assert.InRange(correlation, -limit, limit);
        Assert.InRange(runsDeviation, -limit, limit);
    }

    [Fact]
    public void Same_seed_goes_the_same_way()
    {
        Assert.Equal(Draw(5), Draw(5));
        Assert.NotEqual(Draw(5), Draw(6));

        static int[] Draw(long seed)
        {
            var chance = new SeededChance(seed);
            return [.. Enumerable.Range(0, 20).Select(_ => chance.Below(1000))];
        }
    }

    /// <summary>How many standard deviations a chi-square sum lies off (Wilson and Hilferty).</summary>
    static double Deviation(double square, double freedom) =>
        (Math.Cbrt(square / freedom) - (1 - 2 / (9 * freedom))) / Math.Sqrt(2 / (9 * freedom));
}
