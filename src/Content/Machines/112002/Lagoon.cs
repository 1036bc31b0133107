/*
 * Builds the backdrop: a picture for each of the states Normal and Free, the moving things before
 * them, and named spots for what is hung there. The mermaid is put at the point of her waist
 * because her figure has its origin there, and the whirl waits at a spot beside her under the same
 * root.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Pearldeep;

/// <summary>The lagoon behind the machine, by day and, in free spins, by night. Panels and titles stand on its anchors.</summary>
static class Lagoon
{
    static readonly Box Logo = new(164, 66, 440, 138);
    static readonly Box LeftKelp = new(78, 410, 104, 244);
    static readonly Box RightKelp = new(598, 410, 104, 244);
    static readonly Box Beam = new(250, 40, 120, 450);
    static readonly Box Jelly = new(34, 380, 60, 96);
    /// <summary>
    /// Crossing by -800 takes it from the right edge to -60, where its width of 55 ends at -5, just
    /// past the left edge.
    /// </summary>
    static readonly Box Minnow = new(740, 400, 55, 32);
    static readonly Box Spring = new(40, 560, 688, 60);

    public static Node Background() => Scenery.Background("Slot_112002_BackGround",
        Look("Normal", "background-normal"),
        Look("Free", "background-free"))
        .With(
            Life(),
            Spot("Root",
                Spot("Reel0"),
                Spot("Reel1"),
                Spot("BGMermaid", Mermaid.OnHerRock()).At(Units(Mermaid.Waist.X), Units(Mermaid.Waist.Y)),
                Spot("Transition", CutScenes.Whirl())),
            Spot("TrsTitle"),
            Spot("TrsRespinTitle"));

    static Node Look(string state, string sprite) => Area(state, Piece("Water", sprite, Box.Portrait));

    /// <summary>
    /// Stands beside the two looks and not within one, so it goes on in both states. The kelps sway
    /// at different times to stay out of step, and the minnows repeat after 12 and 15 s, so the
    /// same pairing returns once a minute.
    /// </summary>
    static Node Life() => Area("Life",
        Piece("Beam", "beam", Beam).Swaying(degrees: 5, time: 9),
        Piece("LeftKelp", "kelp", LeftKelp).Swaying(degrees: 5, time: 4.2f),
        Piece("RightKelp", "kelp", RightKelp).Swaying(degrees: 5, time: 5.1f),
        Piece("Jelly", "jelly", Jelly).Floating(height: 36, time: 4.6f),
        Piece("OrangeMinnow", "minnow-orange", Minnow).Crossing(right: -800, down: 40, time: 11, pause: 1),
        Piece("PinkMinnow", "minnow-pink", Minnow.Moved(down: 130)).Crossing(right: -800, down: -50, time: 9, pause: 6),
        Scenery.Drift("Bubbles", Sprites.Panel + "bubble", Spring, angle: 90, speed: 80, rate: 1.2f, portrait: true),
        Piece("Logo", "logo", Logo).Shining())
        .OnStage(Orders.Backdrop);

    /// <summary>A sprite of the panel atlas at its place on the screen.</summary>
    public static Node Piece(string name, string sprite, Box box) => Image(name, Sprites.Panel + sprite).Place(box, portrait: true);
}
