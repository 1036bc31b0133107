using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Stonehiss;

/// <summary>What covers the screen while the machine changes behind it.</summary>
static class CutScenes
{
    // Seconds into the gaze.
    const float Strikes = 1, Breaks = 1.6f, Over = 2.5f;
    const float ShatterTime = 1;
    const string Stone = "#3c4c58";

    public static IEnumerable<Node> All => [Gaze(), Shatter()];

    /// <summary>Things that fly apart from a rectangle once, and fall.</summary>
    public static Node Scatter(string name, string sprite, Vector2 area, int count, float speed, float size = 40) =>
        Effects.Emitter(name, new()
        {
            Sprites = [Sprite(Sprites.Feature + sprite)],
            Area = area,
            Burst = count,
            Rate = 0,
            Life = new(.6f, .9f),
            Speed = new(speed / 2, speed),
            Size = new(size * .6f, size * 1.2f),
            Spin = new(-300, 300),
            Gravity = 2 * speed,
            FadeIn = 0,
        });

    /// <summary>Into free spins and out of them: the gorgon rises, her gaze turns the screen to stone, and the stone bursts.</summary>
    static Node Gaze() => Spot("Slot_112006_Transition",
        Area("Stage",
            Effects.PortraitVeil("Stone", Stone),
            Gorgon.Figure("Gorgon").At(0, -305).Scaled(2.6f),
            Image("Ring", Effects.Ring, 700).Tinted("#a0ff90").Hidden(),
            Shards().Hidden())
            .InFront())
        .Plays(Once("Default",
        [
            Move("Stage/Stone", Channel.Alpha, new Key(0, 0), new Key(.4f, .6f), new Key(Strikes - .1f, .6f), new Key(Strikes, 1),
                new Key(Breaks, 1), new Key(Breaks + .2f, 0)),
            Grow("Stage/Gorgon", from: .3f, time: .5f),
            Move("Stage/Gorgon", Channel.Alpha, new Key(0, 0), new Key(.2f, 1), new Key(Breaks, 1), new Key(Breaks + .2f, 0)),
            .. Gorgon.Glare("Stage/Gorgon/Neck", from: Strikes - .3f, until: Breaks + .2f),
            Show("Stage/Ring", from: Strikes - .1f, until: Breaks),
            Scale("Stage/Ring", new Key(Strikes - .1f, .1f), new Key(Breaks, 1.6f, KeyCurve.Out)),
            FadeOut("Stage/Ring", at: Strikes, time: Breaks - Strikes),
            Show("Stage/Shards", from: Breaks, until: Over),
        ]));

    /// <summary>Into the respins and out of them: the old scene has just burst like stone.</summary>
    static Node Shatter() => Spot("Slot_112006_Shatter",
        Area("Stage",
            Effects.PortraitVeil("Stone", Stone),
            Shards())
            .InFront())
        .Plays(Once("Default", FadeOut("Stage/Stone", time: .4f), Show("Stage/Shards", until: ShatterTime)));

    static Node Shards() => Scatter("Shards", "shard", new(Screen.Short, Screen.Long), count: 46, speed: 500, size: 84);
}
