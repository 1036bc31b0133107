using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>Jackpots by name, as a picture or a word tells it: the plate that shows a sum, and the dialog that pays it.</summary>
static partial class Plates
{
    // A plate's name is its picture, or stands just above the sum. A number stands at its left.
    const float Above = 1;
    const float Beside = 2.5f;

    /// <summary>What is wrong with a dialog that shows this sum.</summary>
    public static string? Fault(Node scene, Node dialog, string sum)
    {
        string[] told = [.. Finder.ShownBelow(dialog).Select(NameOf).OfType<string>().Distinct()];
        if (told.Length == 0 || dialog.Name.StartsWith("WinEffect"))
            return null;
        var beside = Finder.ShownBelow(scene).FindAll(node => !node.IsBelow(dialog.Parent!) && !View.IsInBar(node));
        // Beside a jackpot that is called by a word there may be a counter, which is not its name.
        var names = beside.FindAll(node => NameOf(node) is { } name && told.Any(other => IsNumber(other) == IsNumber(name)));
        var jackpots = JackpotsOf(sum).ToList();
        return jackpots.Count > 0 && told.Except(jackpots.Concat(JackpotsOf(Half(sum)))).Any()
            ? $"'{dialog.Name}' pays the {string.Join(" and ", told)} jackpot {sum}, which is the {jackpots[0]} on its plate."
            : null;

        IEnumerable<string> JackpotsOf(string sum) =>
            from plate in beside
            where plate.Get<Label>()?.Text == sum
            let name = names.MinBy(node => Distance(node, plate))
            where name != null && Distance(name, plate) < (IsNumber(told[0]) ? Beside : Above)
            select NameOf(name);
    }

    /// <summary>Coinscale doubles all that a full panel has won, which can make a mini as large as the minor.</summary>
    static string Half(string sum) =>
        long.TryParse(sum, NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out long chips) ? $"{chips / 2:N0}" : "";

    static float Distance(Node one, Node other) => Vector2.Distance(one.World.Translation, other.World.Translation);

    static string? NameOf(Node node) =>
        Jackpot().Match(node.Get<Label>()?.Text ?? node.Get<Picture>()?.Sprite?.Name ?? "") is { Success: true } name
            ? name.Value.ToLowerInvariant()
            : null;

    static bool IsNumber(string name) => char.IsDigit(name[0]);

    /// <summary>Sevens Aglow's rapid hits and Pepper Noon's ladder call their jackpots by a number.</summary>
    [GeneratedRegex("(?i)mini|minor|major|maxi|mega|grand|^\\d$|(?<=_sz_|lajiao_)\\d+")]
    private static partial Regex Jackpot();
}
