using System.Globalization;
using Parlune.Engine;

namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>One of the sizes that a block can have.</summary>
/// <param name="Key">Rows by columns.</param>
/// <param name="ChipSymbolId">Its coin, or the face of its prize reel for chips; those for the jackpots have the next ids.</param>
/// <param name="PanelId">The panel of its prize reel; 0 for a block that turns into a coin.</param>
/// <param name="Strip">What rolls by on the prize reel: total bets, or -1 to -4 for the jackpots from mini to grand.</param>
public sealed record ShapeKind(string Key, int BlockSymbolId, int ChipSymbolId, int PanelId, int[] Strip)
{
    public static readonly ShapeKind[] All =
    [
        new("1x1", 2001, 6001, 0, []),
        new("2x1", 2002, 6002, 0, []),
        new("2x2", 2003, 6011, 1, [6, 20, 10, -1, 15, 8, 12, -2]),
        new("2x3", 2004, 6021, 2, [10, 40, 15, -1, 30, 12, 25, -2]),
        new("2x4", 2005, 6031, 3, [15, 80, 25, -1, 50, 20, 30, -2]),
        new("2x5", 2006, 6041, 4, [40, 50, -1, 70, 150, -2, 60, 100, -3]),
        new("3x1", 2007, 6051, 0, []),
        new("3x2", 2008, 6061, 5, [10, 40, 20, -1, 30, 15, 25, -2]),
        new("3x3", 2009, 6071, 6, [30, 100, 40, -1, 80, 35, 50, -2]),
        new("3x4", 2010, 6081, 7, [50, 250, 80, -2, 150, 70, 100, -3]),
        new("3x5", 2011, 6091, 8, [100, 750, 200, -3, 400, 150, 300, -4]),
    ];

    public static ShapeKind Single => All[0];

    public bool HasPrizeReel => PanelId != 0;

    public static ShapeKind Of(string key) => All.First(kind => kind.Key == key);

    public int SymbolFor(int prize) => ChipSymbolId + Math.Max(0, -prize);
}

/// <summary>A shape's size and its centre, in cells.</summary>
public readonly record struct GridInfo(int width, int height, float physicsCol, float physicsRow)
{
    public string Key => $"{height}x{width}";

    public static GridInfo Of(List<Coordinate> shape)
    {
        var (left, right) = (shape.Min(cell => cell.col), shape.Max(cell => cell.col));
        var (bottom, top) = (shape.Min(cell => cell.row), shape.Max(cell => cell.row));
        return new GridInfo(right - left + 1, top - bottom + 1, (left + right) / 2f, (bottom + top) / 2f);
    }

    public bool Covers(float col, float row) => Math.Abs(col - physicsCol) < width / 2f && Math.Abs(row - physicsRow) < height / 2f;
}

/// <summary>A block that stands on the link layer, and its centre.</summary>
public readonly record struct LockedSymbolInfo(Node node, float col, float row);

/// <summary>A block has two animators: the outer one brings and takes it, the inner one moves its picture meanwhile.</summary>
static class Blocks
{
    const string Inner = "Slot_111004_BNcoffin/BNcoffin";

    public static string NameAt(string what, float col, float row) =>
        string.Create(CultureInfo.InvariantCulture, $"Slot_Link{what}{col}{row}");

    // A call that was delayed may find its block merged away.
    public static void PlayOuter(this Node? block, string state)
    {
        if (block is { Gone: false })
            AnimationUtil.PlayAnimation(block, state);
    }

    public static void PlayInner(this Node? block, string state)
    {
        if (block is { Gone: false })
            block.Find(Inner).PlayOuter(state);
    }

    public static void PlayBoth(this Node? block, string state)
    {
        block.PlayOuter(state);
        block.PlayInner(state);
    }
}
