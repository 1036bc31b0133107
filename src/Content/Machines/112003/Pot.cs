/*
 * Builds the pot that fills with charms, both the large one on the panel and the small one, and
 * generates its states for every fill level. Make assembles the nodes and asks Filled, LidAt and
 * LidHops how a level looks; Wobble, Rise and Open build on the same helpers. In code levels run
 * from 0 to 4, but state names add one, so level 0 is "Normal1". OpenEffects is a node apart, and
 * its "Win" has to start together with an "Open" state for burst and lid to match.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>The pot into which the wilds' charms fly. Its states count the levels from 1, the empty pot.</summary>
static class Pot
{
    /// <summary>
    /// Ends both the sparks of "Open" and the burst of OpenEffects.
    /// </summary>
    public const float OpenTime = 4.6f;

    /// <summary>
    /// X and Feet are screen positions, Rim a height above the feet. The pot's node has its origin
    /// at the rim, at 623 - 135 = 488.
    /// </summary>
    const float X = 384, Feet = 623, Rim = 135;
    const float SmallScale = .56f;
    const float PipPitch = 36, PipY = 14;
    const float RiseTime = .8f, ShakeTime = 1.2f;
    /// <summary>
    /// Paths from the node that plays the states; they must follow the names in Make.
    /// </summary>
    const string Whole = "Stand/Whole", Lid = Whole + "/Lid", Sparks = "Stand/Sparks";

    /// <summary>How high the lid rides on each heap.</summary>
    static readonly float[] LidHeights = [0, 38, 54, 70, 94];

    /// <summary>
    /// The count comes from LidHeights. One more height would also need a sprite "heap-5" and new
    /// numbers in Pip and Open, which reckon with four heaps.
    /// </summary>
    static IEnumerable<int> Levels => Enumerable.Range(0, LidHeights.Length);
    static IEnumerable<int> Heaps => Levels.Skip(1);

    public static Node Meter() => Make("Slot_112003_Title1").OnPanel(X, Feet - Rim).OnStage(Orders.BehindCabinet);

    /// <summary>The same pot in the pavilion of the free spins; its feet are the node's origin.</summary>
    public static Node Small() => Area("SmallPot", Make("Pot").At(0, Rim)).Scaled(SmallScale);

    /// <summary>
    /// The stand is lowered by Rim, which puts the origin at the rim. The states are five at rest,
    /// five wobbles, 4 + 3 + 2 + 1 = 10 rises, since a rise can skip levels but not go down, and
    /// five openings.
    /// </summary>
    static Node Make(string name) => Area(name,
            Area("Stand",
                Area("Whole",
                [
                    .. Heaps.Select(level => Image($"Heap{level}", $"{Sprites.Panel}heap-{level}").At(0, Rim).Hidden()),
                    Image("Pot", Sprites.Panel + "pot"),
                    Image("Lid", Sprites.Panel + "pot-lid").At(0, Rim - 2),
                    .. Heaps.Select(Pip),
                ]),
                Effects.Glitter("Sparks", 200, 120, rate: 14).At(0, Rim).Hidden()).At(0, -Rim))
        .Plays(
        [
            .. Levels.Select(level => Once($"Normal{level + 1}", Filled(level), LidAt(0, level))),
            .. Levels.Select(Wobble),
            .. Levels.SelectMany(from => Levels.Skip(from + 1).Select(to => Rise(from, to))),
            .. Levels.Select(Open),
        ]);

    /// <summary>
    /// The burst waits for ShakeTime, the moment the lid takes off in Open.
    /// </summary>
    public static Node OpenEffects() => Area("Slot_112003_Title1OpenEffects",
            Area("Burst",
                Scenery.Firework("Gold", "#ffd040", radius: 150, pause: 0).At(-190, 170),
                Scenery.Firework("Jade", "#4affb0", radius: 140, pause: .3f).At(200, 200),
                Scenery.Firework("Red", "#ff6a6a", radius: 120, pause: .55f).At(0, 290),
                Effects.CoinFountain("Coins", height: 330, handful: 16, rate: 14)).Hidden())
        .OnPanel(X, Feet - Rim)
        .OnStage(0, Layers.LocalFx)
        .Hidden()
        .Plays(Once("Win", Show("Burst", from: ShakeTime, until: OpenTime)));

    /// <summary>
    /// Centres four pips: levels 1 to 4 stand at -54, -18, 18 and 54.
    /// </summary>
    static Node Pip(int level) => Image($"Pip{level}", Sprites.Panel + "pip-off")
        .With(Image("On", Sprites.Panel + "pip-on").Hidden())
        .At((level - 2.5f) * PipPitch, PipY);

    /// <summary>
    /// Shows one heap but all pips up to the level: level 3 has Heap3 and pips 1 to 3. Level 0
    /// needs no tracks, as heaps and lights are built hidden.
    /// </summary>
    static Track[] Filled(int level) =>
        level == 0 ? [] : [.. Show($"{Whole}/Heap{level}"), .. Heaps.Take(level).SelectMany(pip => Show($"{Whole}/Pip{pip}/On"))];

    static Track[] LidAt(float time, int level) => Move(Lid, Channel.Y, new Key(time, LidHeights[level]));

    /// <summary>
    /// The hop is measured from the height of arrival. From level 1 to 3 with height 50 the lid
    /// goes 38, 120, 70.
    /// </summary>
    static Track[] LidHops(int from, int to, float height, float time) =>
        Through(Lid, Channel.Y, time, LidHeights[from], LidHeights[to] + height, LidHeights[to]);

    static AnimatorState Wobble(int level) => Once($"NormalWin{level + 1}",
        Filled(level),
        LidHops(level, level, height: 22, time: .45f),
        Through(Whole, Channel.Rotation, time: .6f, 0, 4, -4, 2, 0),
        Show(Sparks, until: .6f));

    /// <summary>
    /// Rise(1, 3) makes "Status2_4", which passes on to "Normal4". It shows the new level from the
    /// start, and the new heap grows in from .6 of its size.
    /// </summary>
    static AnimatorState Rise(int from, int to) => Then($"Status{from + 1}_{to + 1}", $"Normal{to + 1}",
        Filled(to),
        LidHops(from, to, height: 50, RiseTime),
        Grow($"{Whole}/Heap{to}", from: .6f, time: RiseTime / 2),
        Bump(Whole, 1.12f),
        Bump($"{Whole}/Pip{to}", 1.8f, RiseTime),
        Show(Sparks, until: 2 * RiseTime));

    /// <summary>It shakes, the lid flies off, and it is full to the brim.</summary>
    static AnimatorState Open(int level) => Once($"Open{level + 1}",
        Filled(Heaps.Last()),
        Move($"{Whole}/Heap{Heaps.Last()}", Channel.ScaleY, new Key(ShakeTime, level / 4f), new Key(ShakeTime + .4f, 1, KeyCurve.Back)),
        Through(Whole, Channel.Rotation, ShakeTime, 0, 3, -3, 4, -4, 5, -5, 7, -7, 0),
        Move(Lid, Channel.Y, new Key(ShakeTime, LidHeights[level]), new Key(ShakeTime + .6f, 420, KeyCurve.Out)),
        Move(Lid, Channel.Rotation, new Key(ShakeTime, 0), new Key(ShakeTime + .6f, 200)),
        FadeOut(Lid, at: ShakeTime + .35f),
        Show(Sparks, until: OpenTime));
}
