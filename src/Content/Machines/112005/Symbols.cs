/*
 * Builds the reel symbols of the machine and the counting badge. All goes through the ids and
 * gives each a win move by its range, with Make deriving both the node name and the sprite from
 * the id. The wild and the gold symbol get further animator states on top of those that Make gives
 * them. Reading All builds a fresh set of nodes.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;
using static Parlune.Content.Machines.Hornwind.Sprites;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>The symbols by their ids in the machine file, and the badge that lands on the card ranks.</summary>
static class Symbols
{
    public const int Wild = 1, Scatter = 2, Gold = 1000, Rhino = 1001, Drum = 1012;

    /// <summary>
    /// Divides the ids between Rhino and Drum: 1002 to 1005 hop, 1006 to 1011 pulse. Moving it
    /// shifts both ranges in All.
    /// </summary>
    const int FirstRank = 1006;
    const float StampTime = .4f;
    const float CollectTime = 1;

    public static IEnumerable<Node> All =>
    [
        MultiplierWild(),
        Make(Scatter, WinMove.Swing, shines: true),
        Make(Gold, WinMove.Gleam, shines: true).AlsoPlays(Collect()),
        Make(Rhino, WinMove.Shake, shines: true),
        .. Enumerable.Range(Rhino + 1, FirstRank - Rhino - 1).Select(id => Make(id, WinMove.Hop)),
        .. Enumerable.Range(FirstRank, Drum - FirstRank).Select(id => Make(id, WinMove.Pulse)),
        Make(Drum, WinMove.Shake, shines: true),
        Token(),
    ];

    public static string SpriteOf(int id) => $"{OnReels}S{id}";

    static Node Make(int id, WinMove move, bool shines = false) => Symbol($"Slot_112005_S{id}", SpriteOf(id), move, shines);

    static Node MultiplierWild()
    {
        // The stamp is built hidden, so both win states have to show it. Win_X2 slams it down from
        // 2.4 times its size and leads into Win_Loop, which keeps it beating.
        var stamp = Area("BeiShu",
            Effects.Burst("Burst", radius: 110).Tinted(Sunlight),
            Image("X2", OnReels + "Slot_112005_WDwaller_X2"));
        return Make(Wild, WinMove.Gleam, shines: true)
            .With(stamp.At(22, 18).Hidden().OnStage(1))
            .AlsoPlays(
                Then("Win_X2", "Win_Loop", Show("BeiShu"), Flare("Light"), Grow("BeiShu/X2", from: 2.4f, time: StampTime)),
                Loop("Win_Loop", Show("BeiShu"), Show("Light"), Show("Sparks"),
                    WinMove.Gleam.Of("Art"), Pulse("BeiShu/X2", 1.12f, WinMoves.Time)));
    }

    /// <summary>It swells, and turns edge-on for the rhino that takes its place.</summary>
    static AnimatorState Collect() => Once("Collect",
        Show("Sparks"),
        Flare("Light", time: CollectTime),
        Through("Art", Channel.ScaleX, CollectTime, 1, 1.25f, 1.1f, 1.1f, .05f),
        Through("Art", Channel.ScaleY, CollectTime, 1, 1.25f, 1.1f, 1.1f, 1));

    static Node Token()
    {
        Node[] parts =
        [
            Image("Token", BadgeToken, 62).At(34, -18).OnStage(2),
            Text("collect_Num", "", Styles.White(30), width: 54).At(34, -44).OnStage(3),
        ];
        // Only the badge and its number are masked. The sparks are added after this loop and keep
        // their own setting, and a part without a Visual would fail here.
        foreach (var part in parts)
            part.Get<Visual>()!.Masking = Masking.Inside;
        return Spot("Slot_Collect_Symbol", parts)
            .With(Effects.Glitter("Sparks", 40, 40, rate: 24).Hidden().OnStage(1))
            .Plays(Once("Normal"), Once("Fly", Show("Sparks"), Bump("Token", to: 1.5f, time: .7f)));
    }
}
