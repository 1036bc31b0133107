/*
 * Writes amounts with the invariant culture, either as grouped whole numbers or in a short form
 * with a suffix. The overloads convert their value and lead to one method for each form, and
 * GetCommaOrSimplify chooses between the forms by the number of digits. Nothing is kept between
 * calls.
 */
using System.Globalization;

namespace Parlune.Shell;

/// <summary>How amounts of coins are written, the same in every language.</summary>
public static class Extension
{
    /// <summary>
    /// The index counts the divisions by 1000. Past the last suffix the number itself grows.
    /// </summary>
    static readonly string[] suffixes = ["", "K", "M", "B", "T", "Q"];

    public static string GetCommaFormat(this long value) => value.ToString("N0", CultureInfo.InvariantCulture);
    public static string GetCommaFormat(this int value) => GetCommaFormat((long)value);
    public static string GetCommaFormat(this double value) => GetCommaFormat((long)value);

    /// <summary>The short form, such as 12.34M. Decimals are cut off unless another rounding is given.</summary>
    public static string GetAbbreviationFormat(
        this long value, int decimalsNum = 2, bool needZeroPlaceHolder = false, Func<double, double>? roundingFunction = null) =>
        GetAbbreviationFormat((double)value, decimalsNum, needZeroPlaceHolder, roundingFunction);

    public static string GetAbbreviationFormat(
        this double value, int decimalsNum = 2, bool needZeroPlaceHolder = false, Func<double, double>? roundingFunction = null)
    {
        // Rounding sees the size without its sign, so the default cuts towards zero: -1239 becomes
        // -1.23K.
        roundingFunction ??= Math.Floor;
        double size = Math.Abs(value);
        int suffix = 0;
        while (size >= 1000 && suffix < suffixes.Length - 1)
        {
            size *= .001;
            suffix++;
        }
        double parts = Math.Pow(10, decimalsNum);
        size = roundingFunction(size * parts) / parts;
        // Rounding can lift the size to 1000 again: with Math.Round, 999,999 would read 1,000K,
        // and this step makes it 1M.
        if (size >= 1000 && suffix < suffixes.Length - 1)
        {
            size *= .001;
            suffix++;
        }
        if (value < 0)
            size = -size;
        if (needZeroPlaceHolder)
            return size.ToString("N" + decimalsNum, CultureInfo.InvariantCulture) + suffixes[suffix];
        // Optional digits drop zeros: 1500 gives 1.5K, and 0.5 gives .5. The third section keeps
        // zero from becoming an empty number.
        string pattern = "#,#." + new string('#', decimalsNum) + suffixes[suffix];
        return size.ToString($"{pattern};-{pattern};0", CultureInfo.InvariantCulture);
    }

    /// <summary>The whole number as long as it has fewer digits than <paramref name="length"/>, else the short form.</summary>
    public static string GetCommaOrSimplify(this long num, int length) =>
        num < Math.Pow(10, length - 1) ? GetCommaFormat(num) : GetAbbreviationFormat(num);

    /// <summary>
    /// Goes by the runtime type, so null and the text "12" give false.
    /// </summary>
    public static bool IsNumeric(object? value) =>
        value is sbyte or byte or short or ushort or int or uint or long or ulong or float or double or decimal;
}
