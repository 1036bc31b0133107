/*
 * Builds the map feature as nodes: a sheet with its stops, the coach as a marker, and the effects
 * that play over it. The outer node opens and closes the map, while the inner Map node has the
 * states for the coach's place, so the two are played apart. Stops and coach states both take
 * their coordinates from Way through Place, so moving a point there moves the stop and the drives
 * to and from it together.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>The map on which the coach drives from heart to heart and palace to palace.</summary>
static class Map
{
    /// <summary>
    /// With twenty positions, a palace at every fifth makes four, at 5, 10, 15 and 20, one for each
    /// name in Reels.JackpotNames. A longer way or a smaller step would index past the end of those
    /// names.
    /// </summary>
    const int Order = 10, PalaceEvery = 5;
    const float OpenTime = .84f, CloseTime = .5f, MoveTime = 1.167f;
    const float MarkerLift = 36;

    static readonly Box Sheet = new(0, 0, 1000, 540);
    static readonly Box Title = Box.Around(400, 490, 500, 56);

    /// <summary>The start and the twenty positions, on the sheet.</summary>
    static readonly (float X, float Y)[] Way =
    [
        (90, 440), (210, 440), (350, 418), (490, 440), (630, 418), (770, 440), (890, 375), (790, 305), (625, 289), (460, 305), (295, 289),
        (170, 290), (80, 215), (170, 140), (270, 162), (370, 140), (470, 162), (570, 140), (670, 162), (770, 140), (890, 130),
    ];

    /// <summary>
    /// Leaves out index 0, the start, which has neither heart nor palace: 21 points give positions
    /// 1 to 20.
    /// </summary>
    static IEnumerable<int> Positions => Enumerable.Range(1, Way.Length - 1);

    public static IEnumerable<Node> All =>
    [
        Make(),
        Highlight("Slot_111007_Feature_HeartFX", size: 130, "#ff90c0"),
        Highlight("Slot_111007_Feature_HomeFX", size: 220, Effects.Gold),
        Area("Slot_111007_Feature_Num", Text("Money_Num", "", Styles.Gold(64)).At(0, 70))
            .Plays(Once("Rise", Grow("Money_Num"), Move("Money_Num", Channel.Y, new Key(0, 0), new Key(1.5f, 30, KeyCurve.Out))))
            .DrawnAt(Order + 2, Layers.LocalUI),
    ];

    /// <summary>A ring and sparks that burst from a place on the map or the pick board.</summary>
    public static Node Highlight(string name, float size, string color, int order = Order + 1) => Area(name,
            Image("Ring", Effects.Ring, size).Tinted(color).Hidden(),
            Effects.Burst("Burst", radius: size).Tinted(color),
            Effects.Glitter("Sparks", size * .6f, size * .6f))
        .Plays(Once("Flare", Flare("Ring")))
        .DrawnAt(order, Layers.LocalUI);

    /// <summary>
    /// Opening takes .6 of OpenTime, about .5 seconds, so the map has its full size before OpenTime
    /// is over.
    /// </summary>
    static Node Make() => Spot("Slot_111007_Feature", Chart().Hidden().OnStage(Order, Layers.LocalUI)).Plays(
        Once("Closed"),
        Once("Open", Grow("Map", from: .3f, time: OpenTime * .6f), FadeIn("Map")),
        Once("Close", Scale("Map", new Key(0, 1), new Key(CloseTime, .3f, KeyCurve.In)),
            FadeOut("Map", time: CloseTime)));

    /// <summary>
    /// Static(0) is added by hand because Positions begins at 1. That makes 21 resting states and
    /// 20 drives. The marker is placed at the start, which is the zero point for the movements in
    /// Travel.
    /// </summary>
    static Node Chart() => Area("Map",
        Area("DiTu", [Image("Sheet", Sprites.Feature + "map"), .. Positions.Select(Stop)]),
        Text("Title", "THE WAY TO THE BALL", Styles.Gold(40), width: Title.Width).Place(Title, Sheet),
        Marker().Place(Place(0), Sheet))
        .Plays([Static(0), .. Positions.Select(Static), .. Positions.Select(Drive)]);

    static Node Marker() => Area("Marker",
        Image("Coach", Sprites.Feature + "marker").At(0, MarkerLift).Floating(height: 6, time: .9f));

    static Box Place(int position) => Box.Around(Way[position].X, Way[position].Y, 100, 100);

    static Node Stop(int position)
    {
        // Position 10 is a palace, and 10 / 5 - 1 = 1 picks the Minor picture. Position 9 is a
        // heart, with its Done picture hidden until a state shows it.
        var stop = position % PalaceEvery == 0
            ? Area($"Home_{position}",
                Image("Palace", $"{Sprites.Feature}palace-{Reels.JackpotNames[position / PalaceEvery - 1].ToLowerInvariant()}"))
            : Area($"Heart_{position}",
                Image("Heart", Sprites.Feature + "map-heart"),
                Image("Done", Sprites.Feature + "map-heart-done").Hidden());
        return stop.Place(Place(position), Sheet);
    }

    /// <summary>
    /// At rest both keys fall at time 0 on the same place, and the heart of the position itself
    /// already counts as done.
    /// </summary>
    static AnimatorState Static(int position) => Once($"{position}Static", [.. Travel(position, position, 0), .. Visited(position)]);

    /// <summary>
    /// Drive(7) is named "6To7" and shows the hearts up to 6 as done; heart 7 joins them in
    /// "7Static". The first drive is "StartTo1", not "0To1".
    /// </summary>
    static AnimatorState Drive(int to) =>
        Once(to == 1 ? "StartTo1" : $"{to - 1}To{to}", [.. Travel(to - 1, to, MoveTime), .. Visited(to - 1)]);

    /// <summary>
    /// Offsets are measured from the start, where the marker was placed, not from the sheet's
    /// corner. Position 2 has X 350 and the start 90, so the coach is moved 260 along the sheet.
    /// </summary>
    static Track[][] Travel(int from, int to, float time)
    {
        var (start, end) = (Place(from).From(Place(0)), Place(to).From(Place(0)));
        return
        [
            Move("Marker", Channel.X, new Key(0, start.X), new Key(time, end.X, KeyCurve.InOut)),
            Move("Marker", Channel.Y, new Key(0, start.Y), new Key(time, end.Y, KeyCurve.InOut)),
        ];
    }

    /// <summary>
    /// Palaces are skipped because they have no Done child to show. Visited(6) gives hearts 1, 2,
    /// 3, 4 and 6, and Visited(0) gives nothing. The path starts at the Map node that plays the
    /// states.
    /// </summary>
    static IEnumerable<Track[]> Visited(int last) =>
        Positions.Take(last).Where(position => position % PalaceEvery != 0).Select(position => Show($"DiTu/Heart_{position}/Done"));
}
