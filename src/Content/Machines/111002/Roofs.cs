/*
 * Draws the town behind the reels by day and by night, and the curtains that close over a change
 * of scene. Look supplies what both scenes share, which is roofs, pennant and vane, and Day and
 * Night pass in their own moving things. The two looks are named Normal and Free, like the states
 * of the reel panel. The curtains are a single timed state on a node that is built hidden.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>The roofs of the town behind the machine, and the curtains behind which they change.</summary>
static class Roofs
{
    const float CatScale = .64f;

    static readonly Box Pennant = new(68, 80, 91, 35);
    static readonly Box Vane = Box.Around(1296, 118, 150, 103);
    /// <summary>
    /// A box without size marks a point, which is enough because a figure's origin is at its feet.
    /// </summary>
    static readonly Box CatsFeet = Box.Around(100, 654, 0, 0);
    static readonly Box Cloud = new(1090, 250, 200, 75);
    static readonly Box LeftDove = new(10, 230, 60, 54);
    static readonly Box RightDove = new(1150, 300, 50, 45);
    static readonly Box LeftSide = new(0, 120, 260, 380);
    static readonly Box RightSide = new(1120, 120, 260, 380);
    static readonly Box LeftCurtain = new(-30, 0, 760, 768);

    /// <summary>The day has the battle's look too, for a player who comes back only to collect its win.</summary>
    public static IEnumerable<Node> All =>
    [
        Scenery.Background("Slot_111002_background", Day(), Night()),
        Scenery.Background("Slot_111002_background_free", Night()),
        Curtains(),
    ];

    /// <summary>
    /// The doves' pauses differ, so that they do not fly in step.
    /// </summary>
    static Node Day() => Look("Normal", "roofs-normal",
        Image("Cloud", Sprites.Panel + "cloud").Place(Cloud).Crossing(right: 200, down: 0, time: 24),
        Dove("LeftDove", LeftDove, pause: 1),
        Dove("RightDove", RightDove, pause: 4),
        Area("Plumepaw", Fighters.Stand(Fighters.Cat, CatScale, facing: 1)).Place(CatsFeet).Plays(Fighters.Salute("Salute")));

    static Node Night() => Look("Free", "roofs-free",
        Scenery.Drift("RedFeathers", Sprites.Feature + "feather-red", LeftSide, angle: 280, speed: 50, rate: .8f),
        Scenery.Drift("WhiteFeathers", Sprites.Feature + "feather-white", RightSide, angle: 260, speed: 50, rate: .8f));

    /// <summary>
    /// Pennant and vane change only in width, which looks like cloth waving and a vane turning.
    /// Both sequences end at 1, where they began, so the loops close.
    /// </summary>
    static Node Look(string state, string sprite, params Node[] moving) => Area(state,
    [
        Image("Roofs", Sprites.Panel + sprite).Place(Box.Landscape),
        Image("Pennant", Sprites.Panel + "pennant").Place(Pennant).Plays(Loop("Wave", Through("", Channel.ScaleX, time: 1.1f, 1, .8f, 1))),
        Image("Vane", Sprites.Panel + "vane").Place(Vane).Plays(Loop("Veer", Through("", Channel.ScaleX, time: 9, 1, .55f, 1, .8f, 1))),
        .. moving,
    ]);

    /// <summary>
    /// The flapping changes the picture of Wings while the flight moves the area around it, so
    /// neither disturbs the other. A negative down makes the dove climb.
    /// </summary>
    static Node Dove(string name, Box box, float pause) => Area(name,
        Image("Wings", Sprites.Panel + "dove-up", box.Width)
            .Plays(Loop("Flap", Frames("", seconds: 1 / 6f, Sprites.Panel + "dove-up", Sprites.Panel + "dove-down"))))
        .Place(box)
        .Crossing(right: 190, down: -70, time: 4, pause);

    static Node Curtains()
    {
        // The curtains are shut from .45 to 1.15, which is the time in which the scene can change
        // unseen.
        const float opening = 1.15f;
        var slide = new Slide(Closed: .45f, opening, Open: 1.6f);
        // A curtain travels its full width: the left one covers -30 to 730 when shut, and ends at
        // -790 to -30, beyond the edge of the screen.
        float away = Units(LeftCurtain.Width);
        float x = LeftCurtain.Middle().X;

        // The right curtain is the left one mirrored, at the opposite x. Versus grows from .35 to
        // .65, stands until 1.05 and is gone at 1.25, while the curtains are already parting.
        return Spot("Slot_111002_Transition",
            Image("Left", Sprites.Feature + "curtain").At(x, 0).InFront(),
            Image("Right", Sprites.Feature + "curtain").At(-x, 0).Scaled(-1, 1).InFront(),
            Image("Versus", Sprites.Feature + "versus", width: 340).InFront())
            .Plays(Once("Transition",
                slide.Curtain("Left", -away),
                slide.Curtain("Right", away),
                Scale("Versus", new Key(.35f, 0), new Key(.65f, 1, KeyCurve.Back), new Key(opening - .1f, 1), new Key(opening + .1f, 0))))
            .Hidden();
    }
}
