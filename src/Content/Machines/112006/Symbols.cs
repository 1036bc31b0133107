/*
 * Turns symbol ids into sprite paths and node templates. SpriteOf and Make both build on "S" and
 * the id, so a symbol's picture and its template stay in step. All lists the named symbols, then
 * the ranks 1005 to 1009, then one gem for each jackpot level, and last the symbol 1106. Other
 * classes use SpriteOf to show the same pictures outside the reels.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Stonehiss;

/// <summary>The symbols by their ids in the machine file, and how each moves when it wins.</summary>
static class Symbols
{
    public const int Bonus = 0, Scatter = 2, Wild = 1000, Medusa = 1001, Andromeda = 1002, Perseus = 1003, Soldier = 1004;
    public const int FirstRank = 1005, FirstGem = 1101;
    /// <summary>
    /// NoGem follows right after the gems: five levels take 1101 to 1105. A sixth level in
    /// Jackpots.Levels would make a second template with the id 1106.
    /// </summary>
    const int Ranks = 5, NoGem = 1106;

    public static IEnumerable<Node> All =>
    [
        Make(Bonus, WinMove.Swing, shines: true),
        Make(Scatter, WinMove.Gleam, shines: true),
        Make(Wild, WinMove.Hop, shines: true),
        Make(Medusa, WinMove.Shake, shines: true),
        Make(Andromeda, WinMove.Swing),
        Make(Perseus, WinMove.Gleam),
        Make(Soldier, WinMove.Hop),
        .. Enumerable.Range(FirstRank, Ranks).Select(id => Make(id, WinMove.Pulse)),
        .. Jackpots.Levels.Select((_, level) => Gem(FirstGem + level)),
        Make(NoGem, WinMove.Pulse),
    ];

    public static string SpriteOf(int id) => $"{Sprites.Symbols}S{id}";

    static Node Make(int id, WinMove move, bool shines = false) => Symbol($"Slot_112006_S{id}", SpriteOf(id), move, shines);

    /// <summary>It pales when its likeness flies off to the tower.</summary>
    static Node Gem(int id) => Make(id, WinMove.Gleam, shines: true)
        .AlsoPlays(Once("Collect", Flare("Light"), Bump("Art"), Move("Art", Channel.Alpha, new Key(0, 1), new Key(.4f, .35f))));
}
