/*
 * Builds the scenery behind the reels as three looks, Normal, Free and SuperFree. Background gives
 * each its avenue picture, its lamps and what moves in its sky; Look adds what they share, the
 * places of the lamps and the neon sign. The boxes at the top are in screen coordinates, and the
 * small builders at the end turn them into animated nodes.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>The avenue behind the machine: an evening, a night of shooting stars in free spins, fireworks in super free spins.</summary>
static class Avenue
{
    /// <summary>Only as much of it as is seen over the board of the rapid hits.</summary>
    static readonly Box LeftBeam = new(130, 30, 80, 190);
    static readonly Box RightBeam = new(1165, 40, 110, 575);
    /// <summary>
    /// Centred at x 84 and 1296, the two lamps lie equally far from 690, the middle of the screen.
    /// </summary>
    static readonly Box LeftTowerStar = Box.Around(84, 104, 110, 110);
    static readonly Box RightTowerStar = Box.Around(1296, 104, 110, 110);
    static readonly Box Blade = Box.Around(1296, 376, 96, 330);
    static readonly Box LeftSky = Box.Around(200, 110, 220, 130);
    static readonly Box MiddleSky = Box.Around(690, 110, 220, 130);
    static readonly Box RightSky = Box.Around(1200, 130, 220, 130);

    public static Node Background() => Scenery.Background("Slot_111001_BackGround",
        Look("Normal", "avenue-normal", lamps: "halo-gold",
            Searchlight("LeftBeam", LeftBeam, time: 9),
            Searchlight("RightBeam", RightBeam, time: 7)),
        Look("Free", "avenue-free", lamps: "halo-cyan",
            ShootingStar("LeftStar", LeftSky, pause: .9f),
            ShootingStar("MiddleStar", MiddleSky, pause: 2.1f),
            ShootingStar("RightStar", RightSky, pause: .3f)),
        Look("SuperFree", "avenue-super", lamps: "halo-gold",
            Firework("LeftFirework", LeftSky, Effects.PaleGold, radius: 110, pause: .5f),
            Firework("RightFirework", RightSky, Effects.PaleGold, radius: 120, pause: .2f),
            Firework("LowFirework", RightSky.Moved(right: 80, down: 150), "#ffb0e8", radius: 90, pause: .8f)));

    static Node Look(string state, string sprite, string lamps, params Node[] inTheSky) => Area(state,
    [
        Image("Avenue", Sprites.Panel + sprite).Place(Box.Landscape),
        Image("LeftLamp", Sprites.Panel + lamps).Place(LeftTowerStar).Twinkling(time: 2.2f),
        Image("RightLamp", Sprites.Panel + lamps).Place(RightTowerStar).Twinkling(time: 1.7f),
        .. inTheSky,
        NeonSevens(),
    ]);

    /// <summary>They light up one after another, and go out together.</summary>
    static Node NeonSevens()
    {
        // The sevens light at .5, 1 and 1.5 seconds and go out at 4; the loop then starts over
        // with half a second of dark. Heights count upwards, so Seven0, at 83, is the top one and
        // lights first.
        const float pitch = 84, step = .5f, dark = 4;
        var sevens = Enumerable.Range(0, 3);
        return Image("Blade", Sprites.Panel + "blade").Place(Blade)
            .With(sevens.Select(i => Image($"Seven{i}", Sprites.Panel + "neon").At(0, (1 - i) * pitch - 1).Hidden()))
            .Plays(Loop("Light", sevens.Select(i => Show($"Seven{i}", from: (i + 1) * step, until: dark))));
    }

    static Node Searchlight(string name, Box box, float time) =>
        Image(name, Sprites.Panel + "searchlight").Place(box).Swaying(degrees: 13, time);

    /// <summary>
    /// Starts above and to the right of the middle of its sky and ends as far below and to the
    /// left. For LeftSky, centred at 200, 110, the way runs from 370, 20 to 30, 200.
    /// </summary>
    static Node ShootingStar(string name, Box sky, float pause) => Image(name, Sprites.Panel + "shooting-star")
        .Place(sky.Moved(right: 170, down: -90))
        .Crossing(right: -340, down: 180, time: 1.3f, pause);

    /// <summary>
    /// Takes only the middle from the sky's box; its width and height play no part here.
    /// </summary>
    static Node Firework(string name, Box sky, string color, float radius, float pause) =>
        Scenery.Firework(name, color, radius, pause).At(sky.Middle());
}
