using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>The town behind the machine, in a look for each kind of play.</summary>
static class Town
{
    /// <summary>The game lifts the background by one unit.</summary>
    static readonly Box Whole = Box.Landscape.Moved(down: Screen.PixelsPerUnit);

    static readonly Box LeftCloud = new(-120, 215, 150, 57);
    static readonly Box RightBird = new(1270, 250, 50, 25);
    static readonly Box LeftBird = new(10, 300, 44, 22);
    static readonly Box LeftSide = new(0, 200, 170, 300);
    static readonly Box RightSide = new(1280, 200, 100, 360);

    public static Node Background() => Scenery.Background("Slot_111003_Background",
        Look("Normal", "Bk1", "town-normal",
            Image("Cloud", Sprites.Panel + "cloud").Place(LeftCloud).Crossing(right: 220, down: 0, time: 22),
            Bird("LeftBird", LeftBird, pause: 3),
            Bird("RightBird", RightBird, pause: 1)),
        Look("Free", "Bk2", "town-free",
            Scenery.Drift("LeftPetals", Sprites.Feature + "marigold-orange", LeftSide, angle: 270, speed: 60, rate: 2),
            Scenery.Drift("RightPetals", Sprites.Feature + "marigold-pink", RightSide, angle: 270, speed: 60, rate: 2)),
        Look("Link", "Bk3", "town-link",
            Scenery.Drift("LeftEmbers", Sprites.Feature + "shard", LeftSide, angle: 90, speed: 50, rate: 1.5f),
            Scenery.Drift("RightEmbers", Sprites.Feature + "shard", RightSide, angle: 90, speed: 50, rate: 1.5f)));

    static Node Look(string state, string picture, string sprite, params Node[] moving) =>
        Area(state, [Image(picture, Sprites.Panel + sprite).Place(Box.Landscape), .. moving]).Place(Whole);

    static Node Bird(string name, Box box, float pause) => Scenery.Bird(name, Sprites.Panel + "bird", beat: .5f, folded: -.4f, box.Width)
        .Place(box)
        .Crossing(right: 120, down: -50, time: 5, pause);
}
