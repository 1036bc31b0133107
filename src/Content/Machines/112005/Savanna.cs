/*
 * Builds the machine's backdrop as two stacked scenes, Day and Night, which Look makes from the
 * same pieces in the same boxes, with only the sprite ending and the moving life differing.
 * Background holds both and switches between them by animator state. Day stays shown while Night
 * fades in or out over it, and is hidden only once "Free" is reached.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;
using static Parlune.Content.Machines.Hornwind.Sprites;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>The plain behind the machine: at sunset, and by moonlight in the wheel game and the free spins.</summary>
static class Savanna
{
    /// <summary>Seconds in which night falls, or ends.</summary>
    public const float ChangeTime = .8f;

    static readonly Box HighCloud = Box.Around(200, 200, 320, 70);
    static readonly Box LowCloud = Box.Around(480, 320, 240, 52);
    static readonly Box BirdStart = Box.Around(730, 270, 60, 40);
    static readonly Box Giraffe = Box.Around(728, 529, 66, 102);
    static readonly Box Air = new(20, 280, 728, 280);

    /// <summary>
    /// "Normal" needs no tracks, because Day is built visible and Night hidden. Both transitions
    /// show Night first, since a fade on a hidden node would not be seen.
    /// </summary>
    public static Node Background() => Staged("Slot_112005_BackGround", Orders.Background, Day(), Night().Hidden())
        .Plays(
            Once("Normal"),
            Once("Free", Show("Night"), Hide("Day")),
            Then("NormalToFree", "Free", Show("Night"), FadeIn("Night", time: ChangeTime)),
            Then("FreeToNormal", "Normal", Show("Night"), FadeOut("Night", time: ChangeTime)));

    static Node Day() => Look("Day", "normal",
        Bird("Bird", BirdStart, pause: 1),
        Bird("SecondBird", BirdStart.Moved(down: 50), pause: 2.2f),
        Scenery.Drift("Leaves", OnPanel + "leaf", Air, angle: 190, speed: 70, rate: .8f, portrait: true));

    static Node Night() => Look("Night", "free",
        Scenery.Drift("Fireflies", OnPanel + "firefly", Air, angle: 90, speed: 16, rate: 2.5f, portrait: true));

    /// <summary>
    /// The time is the ending of two sprite names: "free" takes background-free and giraffe-free,
    /// while both scenes share one cloud sprite.
    /// </summary>
    static Node Look(string name, string time, params Node[] life) => Area(name,
    [
        Piece("Plain", $"background-{time}", Box.Portrait),
        Piece("HighCloud", "cloud", HighCloud).Crossing(right: 380, down: 0, time: 28),
        Piece("LowCloud", "cloud", LowCloud).Crossing(right: 240, down: 0, time: 21, pause: 3),
        Piece("Giraffe", $"giraffe-{time}", Giraffe).Swaying(degrees: 2, time: 3),
        .. life,
    ]);

    static Node Piece(string name, string sprite, Box box) => Image(name, OnPanel + sprite).Place(box, portrait: true);

    /// <summary>
    /// The flapping loop sits on the inner image and the flight on the area round it, so neither
    /// disturbs the other. The first bird goes from (730, 270) to (30, 210) in eight seconds.
    /// </summary>
    static Node Bird(string name, Box start, float pause) =>
        Area(name, Image("Wings", OnPanel + "bird-up").Plays(Loop("Flap", Frames("", .25f, OnPanel + "bird-up", OnPanel + "bird-down"))))
            .Place(start, portrait: true)
            .Crossing(right: -700, down: -60, time: 8, pause);
}
