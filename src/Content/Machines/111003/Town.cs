/*
 * Builds the background of machine 111003 as three alternative looks, Normal, Free and Link.
 * Background hands the moving pieces of each look to Look, which lists them after what the looks
 * share: a backdrop, a swaying bell and pinata, and the row of flags. The boxes are fixed
 * positions in the landscape picture, and Look shifts the finished area as a whole.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>The town behind the machine, in a look for each kind of play.</summary>
static class Town
{
    /// <summary>The game lifts the background by one unit.</summary>
    static readonly Box Whole = Box.Landscape.Moved(down: Screen.PixelsPerUnit);

    /// <summary>
    /// This and the boxes below ignore the game's lift, because Look places the whole area in the
    /// shifted box; correcting one here would count the lift twice.
    /// </summary>
    static readonly Box Bell = new(54, 226, 60, 75);
    static readonly Box Pinata = new(1280, 72, 100, 160);
    static readonly Box LeftBird = new(0, 170, 44, 22);
    static readonly Box LeftSide = new(0, 200, 170, 300);
    static readonly Box RightSide = new(1280, 200, 100, 360);
    static readonly Box CantinaWindow = Box.Around(1329, 360, 150, 150);
    static readonly Box LeftSky = Box.Around(150, 160, 140, 140);
    static readonly Box RightSky = Box.Around(1300, 130, 140, 140);

    /// <summary>The flags' upper edges follow the string.</summary>
    static readonly (string Color, Box Box)[] Flags =
    [
        ("pink", new(2, 69, 46, 52)),
        ("gold", new(52, 77, 46, 52)),
        ("green", new(102, 77, 46, 52)),
        ("cyan", new(152, 72, 46, 52)),
    ];

    /// <summary>
    /// The two fireworks pause for different times, .9 and 1.6, so that they do not keep step.
    /// Petals and embers share the side boxes but drift at opposite angles, 270 and 90.
    /// </summary>
    public static Node Background() => Scenery.Background("Slot_111003_Background",
        Look("Normal", "Bk1", "town-normal", ringTime: 3.2f,
            Bird("Bird", LeftBird, pause: 3)),
        Look("Free", "Bk2", "town-free", ringTime: 1.6f,
            Image("Lamplight", Effects.Halo).Tinted("#90ffd35a").Place(CantinaWindow).Twinkling(time: 2.2f, dimmest: .5f),
            Scenery.Firework("LeftFirework", Effects.Gold, radius: 70, pause: .9f).Place(LeftSky),
            Scenery.Firework("RightFirework", "#70e8ff", radius: 70, pause: 1.6f).Place(RightSky),
            Scenery.Drift("LeftPetals", Sprites.Feature + "marigold-orange", LeftSide, angle: 270, speed: 60, rate: 2),
            Scenery.Drift("RightPetals", Sprites.Feature + "marigold-pink", RightSide, angle: 270, speed: 60, rate: 2)),
        Look("Link", "Bk3", "town-link", ringTime: .9f,
            Scenery.Drift("LeftEmbers", Sprites.Feature + "ember", LeftSide, angle: 90, speed: 50, rate: 1.5f),
            Scenery.Drift("RightEmbers", Sprites.Feature + "ember", RightSide, angle: 90, speed: 50, rate: 1.5f)));

    /// <param name="ringTime">Seconds for one swing of the bell: the more there is to win, the faster it rings.</param>
    static Node Look(string state, string picture, string sprite, float ringTime, params Node[] moving) => Area(state,
    [
        Image(picture, Sprites.Panel + sprite).Place(Box.Landscape),
        Image("Bell", Sprites.Panel + "bell").Place(Bell).Swaying(degrees: 12, ringTime),
        Image("Pinata", Sprites.Panel + "star-pinata").Place(Pinata).Swaying(degrees: 5, time: 3.6f),
        .. Flags.Select((flag, i) => Flag(flag.Color, flag.Box, time: 1.7f + i * .23f)),
        .. moving,
    ]).Place(Whole);

    /// <summary>
    /// Look passes 1.7, 1.93, 2.16 and 2.39 seconds for the four flags, so they drift out of step.
    /// The height goes from 1 to .86 and back to 1, which lets the loop restart without a jump.
    /// </summary>
    static Node Flag(string color, Box box, float time) => Image($"Flag-{color}", $"{Sprites.Panel}flag-{color}").Place(box)
        .Plays(Loop("Flutter", Swing("", degrees: 5, time), Through("", Channel.ScaleY, time, 1, .86f, 1)));

    /// <summary>
    /// The box sets the bird's place and, through its width, its size. The negative down makes it
    /// climb 30 while it moves 150 right.
    /// </summary>
    static Node Bird(string name, Box box, float pause) => Scenery.Bird(name, Sprites.Panel + "bird", beat: .5f, folded: -.4f, box.Width)
        .Place(box)
        .Crossing(right: 150, down: -30, time: 5, pause);
}
