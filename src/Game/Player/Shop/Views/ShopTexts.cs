using System.Globalization;
using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

/// <summary>How the shop and the offers write their numbers.</summary>
public static class ShopTexts
{
    const float StrikeOverhang = 16;

    // A float times 100 is often just below the whole number; a decimal is not.
    public static string Percent(float ratio) => ((decimal)ratio * 100).ToString("0.###", CultureInfo.InvariantCulture) + "%";

    public static string WholePercent(float ratio) => $"{(long)((decimal)ratio * 100)}%";

    public static string RoughTime(long seconds) => Math.Ceiling(seconds / 60.0) switch
    {
        <= 1 => "a minute",
        < 90 and var minutes => $"{minutes} minutes",
        var minutes => $"{Math.Round(minutes / 60)} hours",
    };

    /// <summary>Writes an amount that no longer holds, and makes the line through it as long as it is.</summary>
    public static void StrikeOut(Label label, Node line, string amount)
    {
        label.Text = amount;
        line.Layout!.Size = new Vector2(Math.Min(label.PreferredSize.X, label.Node.Layout!.Width) + StrikeOverhang, line.Layout.Height);
    }
}
