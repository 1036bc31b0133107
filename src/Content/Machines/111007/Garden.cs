/*
 * Builds the garden background with its tower clock, and the cut scene in which a coach crosses
 * before a large striking clock. Look draws the garden once for each state with the hands at a
 * different hour, while Life is added once and keeps moving under either. Transition runs on one
 * timeline whose times come from the constants below: the ride sets the length, and the chimes
 * must fit inside it.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>The palace garden behind the machine, and the coach that drives through it when the scene changes.</summary>
static class Garden
{
    // The hour hand, in degrees.
    const float EightOClock = 120, ElevenOClock = 30;
    /// <summary>
    /// The coach starts 1000 to the left of the middle and ends 1000 to the right, so the way must
    /// stay wider than the screen and the coach together.
    /// </summary>
    const float RideTime = 2.7f, RideWay = 2000;
    const float ClockY = 150, RoadY = -150;
    /// <summary>
    /// Eleven chimes of .2 seconds end at 2.2, just before the scene starts to fade at 2.7 - .4 =
    /// 2.3. More or slower chimes would run into the fade.
    /// </summary>
    const int Chimes = 11;
    const float ChimeTime = .2f;

    static readonly Box Hand = new(102, 102, 30, 80);
    static readonly Box Bell = new(42, 366, 150, 150);
    static readonly Box Cloud = new(1130, 70, 240, 80);
    static readonly Box Bird = Box.Around(1310, 250, 70, 70);
    static readonly Box Flowers = Box.Around(110, 590, 180, 120);

    public static IEnumerable<Node> All =>
    [
        Scenery.Background("Slot_111007_Background", Look("Normal", EightOClock), Look("Free", ElevenOClock)).With(Life()),
        Transition(),
    ];

    /// <summary>
    /// Angles count against the clock, 30 degrees an hour: eight is (12 - 8) * 30 = 120 and eleven
    /// is 30. Both hands use one sprite; the hour hand is only smaller, and the minute hand stays
    /// at twelve.
    /// </summary>
    static Node Look(string state, float hour) => Area(state,
        Piece("Garden", $"garden-{state.ToLowerInvariant()}", Box.Landscape),
        Piece("MinuteHand", "hand", Hand),
        Piece("HourHand", "hand", Hand).Scaled(.75f).Turned(hour));

    static Node Life() => Area("Life",
            Piece("Bell", "bell", Bell).Swaying(degrees: 12, time: 2.6f),
            Piece("Cloud", "cloud", Cloud).Crossing(right: 120, down: 0, time: 16),
            Area("Bird",
                    Image("Body", Sprites.Panel + "bird-body"),
                    Image("Wing", Sprites.Panel + "bird-wing").At(1.4f, -8.4f)
                        .Plays(Loop("Flap", Through("", Channel.Rotation, time: .36f, 0, 50, 0))))
                .Place(Bird)
                .Floating(height: 26, time: 2.8f),
            Effects.Glitter("Fireflies", Flowers.Width, Flowers.Height, rate: 1.5f).Place(Flowers))
        .OnStage(Orders.Backdrop);

    static Node Piece(string name, string sprite, Box box) => Image(name, Sprites.Panel + sprite).Place(box);

    /// <summary>
    /// The clock gets 2 * 11 + 1 = 23 keys, .1 seconds apart. Even ones are at rest and odd ones
    /// swollen, so it begins and ends at its normal size. The patch is twice the screen each way,
    /// so no edge of it comes into view.
    /// </summary>
    static Node Transition() => Spot("Slot_111007_Transition_Prefab",
            Area("Stage",
                    Effects.Patch("Night", "#f0140a3c", 2 * Box.Landscape.Width, 2 * Box.Landscape.Height),
                    Image("Light", "glow", width: 640).At(0, ClockY),
                    Image("Clock", Sprites.Feature + "big-clock").At(0, ClockY),
                    Image("Wand", Sprites.Feature + "wand").At(-260, ClockY).Swaying(degrees: 25, time: .4f),
                    Effects.Glitter("Stars", width: 900, height: 500, rate: 24),
                    Coach().At(-RideWay / 2, RoadY))
                .InFront())
        .Plays(Once("Slot_111007_NewTransition",
            FadeInAndOut("Stage", RideTime, fadeIn: .3f, fadeOut: .4f),
            Scale("Stage/Clock", [.. Enumerable.Range(0, 2 * Chimes + 1).Select(i => new Key(i * ChimeTime / 2, i % 2 == 0 ? 1 : 1.12f))]),
            Move("Stage/Ride", Channel.X, new Key(0, 0), new Key(RideTime, RideWay))));

    /// <summary>
    /// The node is named Ride because the timeline moves Stage/Ride. The coach bobs on its own node
    /// inside, so bobbing and driving do not overwrite each other, and the dust lies to the left,
    /// behind a coach that drives right.
    /// </summary>
    static Node Coach() => Area("Ride",
        Effects.Glitter("Dust", width: 320, height: 120, rate: 30).At(-260, -110),
        Image("Coach", Sprites.Feature + "big-coach").Floating(height: 14, time: .3f));
}
