/*
 * Fixes how amounts and times are written for players, with the edge cases of cutting, rounding
 * and suffixes.
 */
using Xunit;

namespace Parlune.Shell.Tests;

public class NumberFormatTests
{
    /// <summary>
    /// Digits are cut towards zero, so -1,234,567 gives -1.23M. 4100 gives 4.09K because 4.1 * 100
    /// is just below 410 in doubles. Q is the last suffix, so larger amounts get thousands
    /// separators before it.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(999, "999")]
    [InlineData(1000, "1K")]
    [InlineData(1234, "1.23K")]
    [InlineData(1500, "1.5K")]
    [InlineData(4100, "4.09K")]
    [InlineData(999_999, "999.99K")]
    [InlineData(12_345_678, "12.34M")]
    [InlineData(-1_234_567, "-1.23M")]
    [InlineData(1_234_567_890, "1.23B")]
    [InlineData(2_500_000_000_000, "2.5T")]
    [InlineData(1_000_000_000_000_000, "1Q")]
    [InlineData(long.MaxValue, "9,223.37Q")]
    public void Short_amounts_are_cut_off(long amount, string text) => Assert.Equal(text, amount.GetAbbreviationFormat());

    [Theory]
    [InlineData(1234, 1, false, "1.2K")]
    [InlineData(999_999, 0, false, "999K")]
    [InlineData(1500, 2, true, "1.50K")]
    [InlineData(999, 2, true, "999.00")]
    [InlineData(0, 2, true, "0.00")]
    public void Short_amounts_have_as_many_decimals_as_wanted(long amount, int decimals, bool zeros, string text) =>
        Assert.Equal(text, amount.GetAbbreviationFormat(decimals, zeros));

    /// <summary>
    /// 999.999 rounded to two decimals is 1000, which has to move on to 1M and not stay 1000K.
    /// </summary>
    [Fact]
    public void Rounding_up_may_bring_the_next_suffix() =>
        Assert.Equal("1M", 999_999L.GetAbbreviationFormat(roundingFunction: Math.Round));

    [Fact]
    public void Parts_of_one_have_no_leading_zero() => Assert.Equal(".5", .5.GetAbbreviationFormat());

    /// <summary>
    /// Nine digits keep their commas and ten are shortened, but a negative amount keeps its commas
    /// even with ten.
    /// </summary>
    [Theory]
    [InlineData(999_999_999, "999,999,999")]
    [InlineData(1_000_000_000, "1B")]
    [InlineData(-5_000_000_000, "-5,000,000,000")]
    public void Long_amounts_get_short(long amount, string text) => Assert.Equal(text, amount.GetCommaOrSimplify(10));

    /// <summary>
    /// 3725 is 1 * 3600 + 2 * 60 + 5. From one day on the rest is dropped: 90,000 seconds are a day
    /// and an hour, shown as "1 day".
    /// </summary>
    [Theory]
    [InlineData(0, "00:00:00")]
    [InlineData(3725, "01:02:05")]
    [InlineData(86_399, "23:59:59")]
    [InlineData(90_000, "1 day")]
    [InlineData(3 * 86_400, "3 days")]
    [InlineData(-5, "-00:00:05")]
    public void A_time_left_is_a_clock_or_whole_days(int seconds, string text) => Assert.Equal(text, Utils.SecToTime(seconds));
}
