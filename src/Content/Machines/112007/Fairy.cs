/*
 * Builds the fairy from separate sprites and the transition in which two curtains close, she
 * crosses in front, and the curtains part again. Figure is used twice: Transition carries it
 * across, and the pick screen stands it in its scene. Shut ties them together, since the pick
 * screen shows its scene only from that second on, when the curtains cover the change.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Driftbloom;

/// <summary>The fairy as a figure, and the curtains of blossoms that she draws over the machine.</summary>
static class Fairy
{
    // Seconds into the transition.
    public const float Shut = .85f;
    /// <summary>
    /// The times must enclose the crossing: she is near the middle from 1.3 to 2.7 and gone at 3.4,
    /// before the curtains stand open at 4.
    /// </summary>
    static readonly Slide Curtains = new(Closed: Shut, Opening: 3.1f, Open: 4);

    const float CurtainY = 350, CurtainWay = 950, CurtainScale = 1.15f;
    const float OffScreenX = 760;

    /// <summary>Her neck is at (0, 0).</summary>
    public static Node Figure() => Area("Fairy",
        Area("Hovering",
            Wing("LeftWing").At(-22, -26),
            Area("Mirror", Wing("RightWing").At(-22, -26)).Scaled(-1, 1),
            Part("Arm", "arm").At(20, -18).Swaying(degrees: 15, time: 1.3f),
            Part("Body", "body"),
            Area("Head",
                Part("Face", "head"),
                Part("Eyelids", "eyelids").Hidden())
                .Plays(Loop("Idle", Swing(degrees: 4, time: 3), Show("Eyelids", from: 2, until: 2.12f))))
            .Floating(height: 12, time: 1.7f));

    /// <summary>
    /// The two halves travel the same way with opposite signs, so they part from the middle. The
    /// track paths name the nodes built above them, so a rename must be made in both.
    /// </summary>
    public static Node Transition() => Spot("Slot_112007_Transition",
        Area("Stage",
            Image("Upper", Sprites.Feature + "curtain").At(0, CurtainY).Scaled(CurtainScale),
            Image("Lower", Sprites.Feature + "curtain").At(0, -CurtainY).Scaled(CurtainScale),
            Area("Crossing",
                Image("Orb", Sprites.Feature + "orb"),
                Figure().At(0, 120).Scaled(1.4f),
                Image("Logo", Sprites.Panel + "logo").At(0, -150),
                Effects.Glitter("Sparks", 520, 620, rate: 12)))
            .InFront())
        .Plays(Once("Default",
            Curtains.Curtain("Stage/Upper", CurtainWay, axis: Channel.Y),
            Curtains.Curtain("Stage/Lower", -CurtainWay, axis: Channel.Y),
            Move("Stage/Crossing", Channel.X,
                new Key(.5f, -OffScreenX), new Key(1.3f, -20, KeyCurve.Out), new Key(2.7f, 20), new Key(3.4f, OffScreenX, KeyCurve.In))));

    /// <summary>
    /// The flap starts and ends at full width, so the loop closes without a jump.
    /// </summary>
    static Node Wing(string name) => Part(name, "wing").Plays(Loop("Flap", Through("", Channel.ScaleX, .45f, 1, .6f, 1)));

    static Node Part(string name, string sprite) => Image(name, $"{Sprites.Feature}fairy-{sprite}");
}
