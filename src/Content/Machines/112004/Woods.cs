/*
 * Builds a backdrop out of two complete scenes, one for the normal game and one for the free game.
 * Look makes both from the same clouds, bat, fireflies and lanterns, so only the woods sprite
 * differs and a change to a piece shows in both. Background names each scene by a constant and
 * uses the same constants in the Return state, so scene and state must keep the same name.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines.ThreeRoofs;

/// <summary>The woods behind the machine: a blue night, and a purple one in the house game.</summary>
static class Woods
{
    const string Normal = "Slot_112004_BackgroundNormal";
    const string Free = "Slot_112004_BackgroundFree";
    const float ReturnTime = .8f;

    static readonly Box HighCloud = Box.Around(330, 250, 320, 100);
    static readonly Box LowCloud = Box.Around(480, 440, 240, 75);
    static readonly Box BatStart = Box.Around(90, 250, 60, 36);
    static readonly Box Undergrowth = new(20, 450, 728, 170);
    static readonly Box LeftLantern = new(25, 415, 70, 130);
    static readonly Box RightLantern = new(673, 415, 70, 130);

    public static Node Background() => Scenery.Background("Slot_112004_Background",
        Look(Normal, "background-normal"),
        Look(Free, "background-free"))
        .AlsoPlays(Then("Return", next: Normal, Show(Free), FadeOut(Free, time: ReturnTime)));

    /// <summary>
    /// Unequal times keep the pieces from moving in step: if a swing takes the time given, lanterns
    /// at 2.6 and 3.1 seconds line up again only after 80.6.
    /// </summary>
    static Node Look(string name, string sprite) => Area(name,
        Piece("Woods", sprite, Box.Portrait),
        Piece("HighCloud", "cloud", HighCloud).Crossing(right: 380, down: 0, time: 26),
        Piece("LowCloud", "cloud", LowCloud).Crossing(right: 240, down: 0, time: 19, pause: 3),
        Bat(),
        Scenery.Drift("Fireflies", Sprites.Panel + "firefly", Undergrowth, angle: 90, speed: 16, rate: 2.5f, portrait: true),
        Piece("LeftLantern", "lantern", LeftLantern).Swaying(degrees: 5, time: 2.6f),
        Piece("RightLantern", "lantern", RightLantern).Swaying(degrees: 5, time: 3.1f));

    static Node Piece(string name, string sprite, Box box) => Image(name, Sprites.Panel + sprite).Place(box, portrait: true);

    static Node Bat() => Scenery.Bird("Bat", Sprites.Panel + "bat", beat: .3f, folded: .4f)
        .Place(BatStart, portrait: true)
        .Crossing(right: 600, down: -40, time: 4, pause: 5);
}
