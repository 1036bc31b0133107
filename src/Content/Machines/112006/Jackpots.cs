/*
 * Builds the two jackpot displays as node templates and holds the table of levels that Towers and
 * Symbols also read. The index into Levels ties everything together: here it picks a plate box, a
 * sprite and a text name, in Towers a column, a tower and a gem. Both displays go through Plates,
 * which needs only the boxes and the node they are placed within.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Stonehiss;

/// <summary>The five jackpots: round the gorgon in the base game, above the towers in the respins.</summary>
static class Jackpots
{
    /// <summary>From the lowest up, each with the colour of its gem.</summary>
    public static readonly (string Name, string Color)[] Levels =
        [("Mini", "#60f070"), ("Minor", "#58b0ff"), ("Major", "#d070ff"), ("Grand", "#ff5858"), ("Mega", "#ffb030")];

    /// <summary>The game stands the two views here.</summary>
    static readonly Box BaseNode = Box.Around(382, 245, 0, 0), LinkNode = Box.Around(221, 242, 0, 0);
    static readonly Box Logo = Box.Around(384, 132, 352, 110);
    /// <summary>
    /// The boxes stand in the order of Levels, so Mini is at the lower right and Mega in the middle
    /// at the top. The same holds for LinkPlates, where Grand and Mega form the upper row.
    /// </summary>
    static readonly Box[] BasePlates = [Plate(642, 380), Plate(126, 380), Plate(642, 290), Plate(126, 290), Plate(384, 222)];
    static readonly Box[] LinkPlates = [Plate(140, 198), Plate(384, 198), Plate(628, 198), Plate(262, 118), Plate(506, 118)];

    public static IEnumerable<Node> All =>
    [
        Spot("Slot_112006_Jackpot_0",
            Image("Frieze", Sprites.Panel + "frieze").Place(Logo.Resized(460, 110).Moved(down: -2), within: BaseNode).OnStage(Orders.Board),
            Image("Logo", Sprites.Panel + "logo").Place(Logo, within: BaseNode).Shining().OnStage(Orders.Sign),
            Plates(BasePlates, BaseNode)),
        Spot("Slot_112006_Jackpot_1", Plates(LinkPlates, LinkNode)),
    ];

    public static string Lower(int level) => Levels[level].Name.ToLowerInvariant();

    static Box Plate(float x, float y) => Box.Around(x, y, 234, 82);

    /// <summary>
    /// More boxes than Levels would fail in Lower with an index out of range.
    /// </summary>
    static Node Plates(Box[] plates, Box node) => Staged("UI", Orders.Sign, plates.SelectMany((plate, level) => new[]
    {
        Image($"Plate{level}", $"{Sprites.Panel}plate-{Lower(level)}").Place(plate, within: node),
        Text(Lower(level), "0", Styles.Gold(28)).Place(plate.Resized(186, 38).Moved(down: 9), within: node),
    }));
}
