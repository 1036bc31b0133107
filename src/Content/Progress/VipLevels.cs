/*
 * Turns a level number from 1 to Count into its badge and its styled name. Badges and Names make
 * one hidden node per level, and Name makes a single visible one.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Progress;

/// <summary>The nine VIP levels as pictures and names; the game shows the ones it wants.</summary>
static class VipLevels
{
    public const int Count = 9;

    /// <summary>
    /// Needs Count entries in the order of the levels. The style is a function because each caller
    /// picks its own text size.
    /// </summary>
    static readonly (string Name, Func<float, TextStyle> Style)[] names =
    [
        ("BRONZE", Styles.Red), ("SILVER", Styles.White), ("GOLD", Styles.Gold), ("EMERALD", Styles.Green), ("SAPPHIRE", Styles.Cyan),
        ("RUBY", Styles.Red), ("AMETHYST", Styles.Pink), ("DIAMOND", Styles.Cyan), ("STAR OF ZORVALA", Styles.Gold),
    ];

    public static IEnumerable<int> All => Enumerable.Range(1, Count);

    public static IEnumerable<Node> Badges(string name, string sprite, float size) =>
        All.Select(level => Image($"{name}{level}", $"{sprite}{level}", size).Hidden());

    public static IEnumerable<Node> Names(float size, float width, Align align = Align.Middle) =>
        All.Select(level => Name($"Name{level}", level, size, width, align).Hidden());

    /// <summary>
    /// Level 1 reads entry 0 and level 9 entry 8; a level outside 1 to Count throws.
    /// </summary>
    public static Node Name(string name, int level, float size, float width, Align align = Align.Middle) =>
        Text(name, names[level - 1].Name, names[level - 1].Style(size), width, align: align);
}
