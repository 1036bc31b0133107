/*
 * Builds the phoenix from separate sprites and sets it in two places: a small bird over the reels
 * and a larger one inside the cut scene. Bird assembles the parts with Part and Trail and gives
 * them one Fly loop, whose tracks Wingbeats keeps equally long. Transition puts a second bird in
 * front of a rising wall and drives both from one timeline. The tracks find their targets by path,
 * so a renamed node needs its path renamed too.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.EmberRoost;

/// <summary>The phoenix: over the reels with its rubies, and through the wall of fire that hides a change of scene.</summary>
static class Phoenix
{
    /// <summary>
    /// Three beats make a loop of 1.5 seconds, and the lid shows from 1.1 to 1.22 within it; a beat
    /// shorter than about .41 would cut the blink off.
    /// </summary>
    const float BeatTime = .5f;

    // Seconds into the cut scene.
    const float Risen = .9f, Fading = 2.4f, Gone = 3.6f;

    /// <summary>The wall waits below the screen; only its top quarter can be seen through.</summary>
    static readonly Box Wall = new(-130, 768, 1640, 1070);
    /// <summary>
    /// Lifts the wall's top from 768 to -292. Its clear top quarter, about 267 high, then ends at
    /// -25, just above the screen, so the solid part covers the view.
    /// </summary>
    const float WallRise = 1060;
    /// <summary>
    /// The flight starts 2300 / 2 - 100 = 1050 to the right of the middle and ends 1250 to the
    /// left.
    /// </summary>
    const float FlightWay = 2300;

    public static IEnumerable<Node> All =>
    [
        Spot("Slot_111006_Phenix_Transion", Bird("Bird").Scaled(.7f).OnStage(1, Layers.LocalFx)),
        Spot("Slot_111006_RubyTrail", Trail("Trail", Sprites.Panel + "ember", size: 40, rate: 40).OnStage(-1)),
        Spot("Slot_111006_spinTitleParticle",
            Image("Ring", Effects.Ring, 150).Tinted("#ffb050").Hidden().OnStage(0, Layers.LocalFx),
            Effects.Burst("Burst", radius: 170).Tinted("#ffb050").OnStage(0, Layers.LocalFx))
            .Plays(Once("Land", Flare("Ring"))),
        Transition(),
    ];

    /// <summary>It flies to the left; the middle of its body is its origin.</summary>
    static Node Bird(string name) => Area(name,
        Trail("Embers", Sprites.Panel + "ember", size: 44, rate: 26).At(160, -20),
        Trail("Feathers", Sprites.Feature + "feather", size: 60, rate: 4).At(120, 0),
        Area("Whole",
            Part("FarWing", "wing").At(-60, 45).Scaled(.85f).Tinted("#c09090"),
            Part("Tail", "tail").At(80, 8),
            Part("Body", "body"),
            Area("Head",
                Part("Plumage", "head"),
                Part("Lid", "lid").Hidden()).At(-62, 52),
            Part("NearWing", "wing").At(-15, 15)))
        .Plays(Loop("Fly",
            Wingbeats("Whole/FarWing", Channel.ScaleY, 1, -.6f),
            Wingbeats("Whole/NearWing", Channel.ScaleY, 1, -.6f),
            Wingbeats("Whole", Channel.Y, -5, 5),
            Wingbeats("Whole/Tail", Channel.Rotation, 8, -8),
            Wingbeats("Whole/Head", Channel.Rotation, -4, 4),
            Show("Whole/Head/Lid", from: 1.1f, until: 1.22f)));

    /// <summary>Three beats of the wings, so that the eye blinks only now and then.</summary>
    static Track[] Wingbeats(string path, Channel channel, float up, float down) => Beats(path, channel, 3 * BeatTime, 3, down, up);

    public static Node Part(string name, string sprite) => Image(name, $"{Sprites.Feature}phoenix-{sprite}");

    /// <summary>
    /// The size sets both the square where particles are born and their own size: 40 gives a 40 by
    /// 40 square and particles of 24 to 40.
    /// </summary>
    static Node Trail(string name, string sprite, float size, float rate) => Effects.Emitter(name, new()
    {
        Sprites = [Sprite(sprite)],
        Trails = true,
        Area = new(size, size),
        Rate = rate,
        Life = new(.4f, .7f),
        Speed = new(10, 80),
        Size = new(size * .6f, size),
        Growth = new(1, .3f),
        Spin = new(-180, 180),
        FadeIn = 0,
    });

    /// <summary>
    /// The wall stands still from .9 to 2.4 seconds, which leaves 1.5 seconds to change the scene
    /// behind it. Its fade and the flight both end at 3.6. Flight wraps the bird so that the path
    /// moves one node while the Fly loop goes on moving the parts inside.
    /// </summary>
    static Node Transition() => Spot("Slot_111006_Transition",
        Area("Stage",
            Image("Wall", Sprites.Feature + "fire-wall").Place(Wall),
            Area("Flight", Bird("Bird").Scaled(1.2f)).At(FlightWay / 2 - 100, -120))
            .InFront())
        .Plays(Once("Slot_111006_Transition",
            Move("Stage/Wall", Channel.Y, new Key(0, 0), new Key(Risen, WallRise, KeyCurve.Out)),
            FadeOut("Stage/Wall", at: Fading, time: Gone - Fading),
            Move("Stage/Flight", Channel.X, new Key(.4f, 0), new Key(Gone, -FlightWay)),
            Move("Stage/Flight", Channel.Y, new Key(.4f, 0), new Key(Gone, 260, KeyCurve.In))));
}
