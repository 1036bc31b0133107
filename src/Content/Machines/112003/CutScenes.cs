using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>What covers the screen while the machine changes behind it.</summary>
static class CutScenes
{
    // Seconds into the gate's scene.
    public const float Shut = 1;
    const float Opening = 3.2f, Open = 4.2f;

    // Seconds into the fan's scene.
    const float Widest = 1, Folded = 2.2f;

    const float LeafWidth = 384, LeafWay = 420;
    const float DancerX = 190, DancerY = -400, DancerScale = 1.5f;

    static readonly Slide Leaves = new(Shut, Opening, Open);

    public static IEnumerable<Node> All => [Gate(), Fan()];

    /// <summary>Into free spins and respins, and out of them: the gate shuts, and the children dance before it.</summary>
    static Node Gate() => Spot("Slot_112003_LinkTransition",
            Area("Stage",
                Image("Left", Sprites.Feature + "door").At(-LeafWidth, 0),
                Image("Right", Sprites.Feature + "door").At(LeafWidth, 0).Scaled(-1, 1),
                Area("Feast",
                    Scenery.Firework("Gold", Effects.Gold, radius: 170, pause: 0).At(-170, 380),
                    Scenery.Firework("Jade", "#4affb0", radius: 150, pause: .35f).At(180, 440),
                    Children.Dancing("boy").At(-DancerX, DancerY).Scaled(DancerScale),
                    Children.Dancing("girl").At(DancerX, DancerY).Scaled(DancerScale)).Hidden())
                .InFront())
        .Plays(Once("Win",
            Leaves.Door("Stage/Left", -LeafWay),
            Leaves.Door("Stage/Right", LeafWay),
            Show("Stage/Feast", from: Shut, until: Opening + .2f),
            Move("Stage/Feast", Channel.Alpha, new Key(Shut, 0), new Key(Shut + .2f, 1), new Key(Opening, 1), new Key(Opening + .2f, 0))));

    /// <summary>Out of the pick game: a fan sweeps by in a shower of blossoms.</summary>
    static Node Fan() => Spot("Slot_112003_LinkTransition2",
            Area("Stage",
                Effects.PortraitVeil("Silk", "#8c1024"),
                Image("Fan", Sprites.Feature + "fan", width: 640),
                Scenery.Drift("Blossoms", Sprites.Panel + "blossom", Box.Portrait, angle: 200, speed: 260, rate: 14, portrait: true))
                .InFront())
        .Plays(Once("Default",
            Move("Stage/Silk", Channel.Alpha,
                new Key(.3f, 0), new Key(Widest - .1f, 1), new Key(Widest + .2f, 1), new Key(Folded - .3f, 0)),
            Through("Stage/Fan", Channel.X, Folded, 850, 0, -850),
            Through("Stage/Fan", Channel.Rotation, Folded, -70, 0, 70),
            Through("Stage/Blossoms", Channel.Alpha, Folded, 0, 1, 1, 0)));
}
