/*
 * Pairs each machine's id with its title and turns such a pair into a picture tile, taking both of
 * its sprites from the id.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Lobby;

/// <summary>The machines' tiles, for the lobby and wherever else a machine is shown as a picture.</summary>
static class FlagStones
{
    public const float Width = 220;
    public const float Height = 250;

    public const string Shade = "FlagStoneAtlas/shade";

    /// <summary>
    /// TitleBar makes a name text from each pair too and names it by the id, so the ids must stay
    /// unique.
    /// </summary>
    public static readonly (int Id, string Title)[] Machines =
    [
        (111001, "SEVENS AGLOW"), (111002, "PLUMEPAW"), (111003, "PEPPER NOON"), (111004, "QUEEN NEREB"), (111006, "EMBER ROOST"),
        (111007, "ELEVEN CHIMES"), (111008, "BOLTBELLY"), (112001, "COINSCALE"), (112002, "PEARLDEEP"), (112003, "JADELIGHT"),
        (112004, "THREE ROOFS"), (112005, "HORNWIND"), (112006, "STONEHISS"), (112007, "DRIFTBLOOM"),
    ];

    /// <summary>
    /// The query is lazy, so each enumeration builds new nodes and does not return the earlier
    /// ones.
    /// </summary>
    public static IEnumerable<Node> All => Machines.Select(machine => Tile(machine).Blocking().With(new Button()));

    public static Node Tile((int Id, string Title) machine) => Image($"FlagStone_{machine.Id}", $"FlagStoneAtlas/{machine.Id}").With(
        Image("Key", $"FlagStoneAtlas/key-{machine.Id}").At(0, 23).Shining(3),
        Text("Title", machine.Title, Styles.Gold(24), 178).At(0, -90));
}
