using System.Globalization;
using Parlune.Engine;

namespace Parlune.Shell;

public static class Utils
{
    const float edgeScale = 1.9f;
    const float smallScale = 1.7f;

    public static bool isLongScreen => Proportion > edgeScale;
    public static bool isSmallScreen => Proportion < smallScale;

    static float Proportion => (float)Launch.Stage.Screen.Width / Launch.Stage.Screen.Height;

    /// <summary>Whole seconds since 1970 ignoring the time zone: a local time gives local seconds.</summary>
    public static long ToUnixTime(DateTime date) =>
        (long)Math.Round((date - DateTime.UnixEpoch).TotalSeconds, MidpointRounding.ToEven);

    public static string ThoundsSeparate(long value) => value.ToString("N0", CultureInfo.CurrentCulture);

    /// <summary>A time left: "01:02:05", or the whole days from one day on.</summary>
    public static string SecToTime(int seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return time.Days switch
        {
            < 1 => time.ToString("c"),
            1 => "1 day",
            _ => $"{time.Days} days",
        };
    }
}
