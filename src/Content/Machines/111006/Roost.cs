/*
 * Builds the scenery behind the reels: three full-screen looks that take turns, and one layer of
 * moving details shared by them all. Background hands the looks to Scenery and adds the states
 * that lead into and out of the Link look. Life gathers smoke, a far bird, embers and flames,
 * placed by the boxes at the top of the class.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.EmberRoost;

/// <summary>The volcano behind the machine, with a look for paid spins, free spins and respins.</summary>
static class Roost
{
    /// <summary>
    /// The added states take the scenery's own time, so that changes to and from Link last as long
    /// as its other changes.
    /// </summary>
    const float ChangeTime = Scenery.ChangeTime;

    static readonly Box LeftAir = new(10, 420, 200, 160);
    static readonly Box RightAir = new(1170, 520, 200, 140);
    static readonly Box Smoke = new(-120, 80, 300, 130);
    static readonly Box Crater = Box.Around(151, 348, 50, 4);
    static readonly Box Bird = new(1380, 110, 54, 28);
    static readonly Box[] Flames = [new(-14, 620, 70, 94), new(1300, 610, 86, 116)];

    /// <summary>
    /// Normal stays shown until Link has faded in fully; hidden sooner, it would leave nothing
    /// behind the half-clear picture.
    /// </summary>
    public static Node Background() => Scenery.Background("Slot_111006_BackGround", Look("Normal"), Look("Free"), Look("Link"))
        .With(Life())
        .AlsoPlays(
            Once("BaseToLink", Show("Link"), FadeIn("Link", time: ChangeTime), Show("Normal", until: ChangeTime)),
            Once("Link", Show("Link"), Hide("Normal")),
            Once("LinkToBase", Show("Link", until: ChangeTime), FadeOut("Link", time: ChangeTime)));

    static Node Look(string state) => Area(state, Piece("Volcano", $"roost-{state.ToLowerInvariant()}", Box.Landscape));

    static Node Life() => Area("Life",
        [
            Piece("Smoke", "smoke", Smoke).Crossing(right: 220, down: -20, time: 14),
            Piece("Bird", "far-bird", Bird).Crossing(right: -260, down: 20, time: 7, pause: 4),
            Eruption(),
            .. Flames.Select(Flame),
            Scenery.Drift("LeftEmbers", Sprites.Panel + "ember", LeftAir, angle: 90, speed: 70, rate: 1.5f),
            Scenery.Drift("RightEmbers", Sprites.Panel + "ember", RightAir, angle: 90, speed: 70, rate: 1.5f),
        ])
        .OnStage(Orders.Backdrop);

    /// <summary>
    /// Embers leave within 28 degrees of straight up. At a speed of 190 against a gravity of 260
    /// one turns after about .73 seconds, before its life ends, so it is seen falling back.
    /// </summary>
    static Node Eruption() => Effects.Emitter("Eruption", new()
    {
        Sprites = [Sprite(Sprites.Panel + "ember")],
        Area = new(Crater.Width, Crater.Height),
        Rate = 9,
        Life = new(.9f, 1.3f),
        Speed = new(110, 190),
        Angle = new(62, 118),
        Size = new(16, 32),
        Growth = new(1, .4f),
        Gravity = 260,
    }).Place(Crater);

    /// <summary>
    /// The index names the flame and sets its pace: .9 seconds for the first and 1.03 for the
    /// second, so the two do not flicker in step.
    /// </summary>
    static Node Flame(Box box, int index) => Piece($"Flame{index}", "flame", box).Burning(time: .9f + .13f * index);

    static Node Piece(string name, string sprite, Box box) => Image(name, Sprites.Panel + sprite).Place(box);
}
