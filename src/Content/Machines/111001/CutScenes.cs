/*
 * Builds the two transitions that hide the screen: a curtain drawn from both sides, and three
 * comets followed by a growing star. Each is a spot with animations that run once. The comets have
 * two states, which share the flight and differ only in the star that Wipe is given.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>What covers the whole screen, panels and title bar too, while the machine changes behind it.</summary>
static class CutScenes
{
    // Seconds into the comets' scene.
    const float StarGrows = .5f;
    /// <summary>
    /// From here until StarFades, a quarter of a second, the star stands at full size and hides a
    /// change behind it.
    /// </summary>
    const float StarCovers = 1.1f;
    const float StarFades = 1.35f;
    const float StarGone = 1.8f;

    static readonly Slide Drawing = new(Closed: .5f, Opening: .8f, Open: 1.4f);
    /// <summary>
    /// The right edge, -50 + 740, is 690, the middle of the screen. The right half uses the same
    /// box and is mirrored by its scale of -1.
    /// </summary>
    static readonly Box LeftCurtain = new(-50, 0, 740, 768);

    /// <summary>Out of sight at the right.</summary>
    static readonly Box FirstComet = new(1500, 90, 600, 200);
    const float CometPitch = 195;
    /// <summary>
    /// Takes a comet's left edge from 1500 to -900, so that its whole width of 600 has left the
    /// screen.
    /// </summary>
    const float CometWay = 2400;

    public static IEnumerable<Node> All => [Curtain(), Comets()];

    /// <summary>Closes and opens again.</summary>
    static Node Curtain()
    {
        float away = Units(LeftCurtain.Width + 20);
        Node Half(string name) => Spot(name, Image("Cloth", Sprites.Feature + "curtain").Place(LeftCurtain).InFront());
        return Spot("Slot_111001_Transitions1",
            Half("Left"),
            Half("Right").Scaled(-1, 1))
            .Plays(Once("Default", Drawing.Curtain("Left", -away), Drawing.Curtain("Right", away)));
    }

    /// <summary>Comets cross the sky; a star in the colour of the free spins grows over everything and fades.</summary>
    static Node Comets()
    {
        Node Comet(string name, string sprite, int row) =>
            Image(name, Sprites.Feature + sprite).Place(FirstComet.Moved(down: row * CometPitch)).InFront();
        return Spot("Slot_111001_Transitions2",
            Comet("Gold", "comet-gold", row: 0),
            Comet("Cyan", "comet-cyan", row: 1),
            Comet("Pink", "comet-pink", row: 2),
            Image("Star", Sprites.Feature + "wipe-free").Hidden().InFront(),
            Image("SuperStar", Sprites.Feature + "wipe-super").Hidden().InFront())
            .Plays(
                Wipe("Default", "Star"),
                Wipe("SuperFree", "SuperStar"));
    }

    static AnimatorState Wipe(string state, string star)
    {
        const float coveringScale = 12.5f;
        // A five-pointed star turned by 72 degrees shows the same outline again. The division is
        // one of integers, and exact for 5.
        const float onePoint = 360 / 5;
        Track[] Fly(string path, float at) => Move(path, Channel.X, new Key(at, 0), new Key(at + .6f, -Units(CometWay)));
        return Once(state,
            Fly("Gold", at: 0),
            Fly("Cyan", at: .12f),
            Fly("Pink", at: .24f),
            Show(star, from: StarGrows),
            Scale(star, new Key(StarGrows, 0), new Key(StarCovers, coveringScale, KeyCurve.In)),
            Move(star, Channel.Rotation, new Key(StarGrows, 0), new Key(StarCovers, onePoint)),
            FadeOut(star, at: StarFades, time: StarGone - StarFades));
    }
}
