/*
 * Lays out the five jackpot plates twice, once for normal play and once for respins. Positions are
 * written in screen coordinates and turned into offsets from the display's origin when the nodes
 * are placed. A plate's index in its array is its level, which picks the sprite and numbers the
 * nodes. Sizes inside a plate follow from its width alone.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Coinscale;

/// <summary>The five plates: under the logo, and in respins between the heads of the dragons.</summary>
static class Jackpots
{
    /// <summary>By level.</summary>
    public static readonly string[] Names = ["mini", "minor", "maxi", "major", "grand"];

    /// <summary>
    /// The width at which a plate has scale 1; heights, sums and letters are given for this size.
    /// </summary>
    const float PlateWidth = 240;

    // The game stands the two displays with their origins on the middles of these boxes.
    static readonly Box NormalOrigin = Box.Portrait.Moved(right: -156, down: -343);
    static readonly Box LinkOrigin = Box.Portrait.Moved(down: -366);

    /// <summary>
    /// In the order of Names, from mini to grand. An entry too many would run past the end of
    /// Names, and a swapped pair would show the wrong sprites. The side plates mirror each other
    /// around x = 384.
    /// </summary>
    static readonly Box[] NormalPlates =
    [
        Plate(x: 642, y: 330, width: 222),
        Plate(x: 126, y: 330, width: 222),
        Plate(x: 642, y: 250, width: 222),
        Plate(x: 126, y: 250, width: 222),
        Plate(x: 384, y: 266, width: 280),
    ];

    /// <summary>
    /// Same order of levels. Here mini and minor move inwards, 112 to either side of the middle,
    /// and the larger pair stands above them.
    /// </summary>
    static readonly Box[] LinkPlates =
    [
        Plate(x: 496, y: 196, width: 216),
        Plate(x: 272, y: 196, width: 216),
        Plate(x: 642, y: 116, width: 228),
        Plate(x: 126, y: 116, width: 228),
        Plate(x: 384, y: 119, width: 244),
    ];

    public static IEnumerable<Node> All =>
    [
        Display("Slot_112001_Jackpot", NormalOrigin, NormalPlates),
        Display("Slot_112001_Jackpot2", LinkOrigin, LinkPlates),
    ];

    /// <summary>
    /// Keeps the proportions of 240 to 84, so a width of 222 gives a height of 77.7.
    /// </summary>
    static Box Plate(float x, float y, float width) => Box.Around(x, y, width, width * 84 / PlateWidth);

    static Node Display(string name, Box origin, Box[] plates) =>
        Staged(name, Orders.Sign, Area("UI", plates.SelectMany((plate, level) => PlateWithSum(level, plate, origin))));

    /// <summary>
    /// Levels count from 0 in Names but from 1 in the node names, so mini is Plate1 with
    /// jackpotLevel1. The growing pause, from 4 to 6.8, keeps the plates from shining in step.
    /// </summary>
    static Node[] PlateWithSum(int level, Box plate, Box origin)
    {
        // A plate 222 wide has scale .925, which makes the box of its sum about 170 by 35 and its
        // letters 28 high after rounding.
        float scale = plate.Width / PlateWidth;
        var sum = plate.Resized(184 * scale, 38 * scale).Moved(down: 9 * scale);
        return
        [
            Image($"Plate{level + 1}", $"{Sprites.Panel}plate-{Names[level]}").Place(plate, origin).Shining(pause: 4 + level * .7f),
            Text($"jackpotLevel{level + 1}", "", Styles.Gold(MathF.Round(30 * scale))).Place(sum, origin),
        ];
    }
}
