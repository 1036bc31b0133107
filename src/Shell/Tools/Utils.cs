using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;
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

    public static void SetLocalPosition(Node node, float x, float y, float z) => node.Position = new Vector3(x, y, z);

    public static void SetLocalPosition(Node[] nodes, Vector3[] positions, int count)
    {
        for (int i = 0; i < count; i++)
            nodes[i].Position = positions[i];
    }

    public static void SetLocalPosition(Node[] nodes, float[] posX, float[] posY, float[] posZ, int count)
    {
        for (int i = 0; i < count; i++)
            SetLocalPosition(nodes[i], posX[i], posY[i], posZ[i]);
    }

    public static void SetLocalScale(Node node, float x, float y, float z) => node.Scale = new Vector3(x, y, z);

    /// <summary>1 when <paramref name="next"/> lies anticlockwise of <paramref name="current"/>, else 0.</summary>
    public static int GetDirection(Vector3 current, Vector3 next) => Vector3.Cross(current, next).Z > 0 ? 1 : 0;

    /// <summary>A checksum, not fit for anything that must be secure.</summary>
    public static string CalcMd5Hash(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    public static string CalcMd5Hash(string text) => CalcMd5Hash(Encoding.UTF8.GetBytes(text));
}
