/*
 * Builds the background: a day area, a night area, and the logo and two lanterns that stay through
 * both. The states swap the areas by name. "NormalLink" delays its swap until CutScenes.Shut, the
 * second at which the gate's doors have closed, so it must start together with that scene to stay
 * hidden behind it.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>The garden behind the moon gate: by day and, in free spins and respins, by night.</summary>
static class Garden
{
    /// <summary>
    /// Serves both as the area's name and as the path in the tracks, which keeps the two in step.
    /// </summary>
    const string Night = "Free";
    /// <summary>
    /// The cord's centre lies half this length below the lantern's origin and the lantern itself
    /// the full length, so the cord ends at the lantern and both swing round the top.
    /// </summary>
    const float CordLength = 140;

    static readonly Box Logo = Box.Around(384, 140, 440, 138);
    /// <summary>
    /// Boxes are left, top, width and height. The cloud sets out from x 110 and crosses 420 to the
    /// right, the crane from x 600 and 500 to the left.
    /// </summary>
    static readonly Box Cloud = new(110, 350, 130, 68);
    static readonly Box Crane = new(600, 400, 84, 30);
    static readonly Box Branches = new(80, 230, 608, 60);
    static readonly Box Pond = new(30, 420, 708, 120);

    /// <summary>The changes happen behind the shut gate, so the game's states for them only have to show their look.</summary>
    public static Node Background() => Scenery.Background("Slot_112003_BackGround",
            Area("Normal",
                Piece("Sky", "background-normal", Box.Portrait),
                Piece("Cloud", "cloud", Cloud).Crossing(right: 420, down: 0, time: 26),
                Flying().Place(Crane, portrait: true).Crossing(right: -500, down: -40, time: 9, pause: 4),
                Scenery.Drift("Blossoms", Sprites.Panel + "blossom", Branches, angle: 262, speed: 70, rate: 1, portrait: true)),
            Area(Night,
                Piece("Sky", "background-free", Box.Portrait),
                Scenery.Drift("Lanterns", Sprites.Panel + "sky-lantern", Pond, angle: 90, speed: 70, rate: 1.2f, portrait: true)))
        .With(
            Lantern("LeftLantern", x: -322, time: 3.4f),
            Lantern("RightLantern", x: 322, time: 3.9f),
            Piece("Logo", "logo", Logo).Shining().OnStage(Orders.Backdrop))
        .AlsoPlays(
            Once("FreeSpin", Show(Night), Hide("Normal")),
            Once("FreeLink", Show(Night), Hide("Normal")),
            Once("NormalLink", Show(Night, from: CutScenes.Shut), Show("Normal", until: CutScenes.Shut)),
            Once("FreeToNormal"),
            Once("LinkNormal"));

    /// <summary>It swings on a cord from the top of the screen.</summary>
    static Node Lantern(string name, float x, float time) => Area(name,
            Effects.Patch("Cord", "#f0a020", 5, CordLength).At(0, -CordLength / 2),
            Image("Lantern", Sprites.Panel + "lantern").At(0, -CordLength))
        .At(x, Screen.Long / 2)
        .Swaying(degrees: 2.5f, time)
        .OnStage(Orders.Backdrop);

    /// <summary>
    /// The wing's height runs from 1 through -.6 back to 1. Below zero the picture is flipped, so
    /// one loop is a full beat, and equal ends keep the loop free of jumps. The empty path means
    /// the wing itself.
    /// </summary>
    static Node Flying() => Area("Crane",
            Image("Body", Sprites.Panel + "crane"),
            Image("Wing", Sprites.Panel + "crane-wing").Plays(Loop("Beat", Through("", Channel.ScaleY, time: .9f, 1, -.6f, 1))));

    static Node Piece(string name, string sprite, Box box) => Image(name, Sprites.Panel + sprite).Place(box, portrait: true);
}
