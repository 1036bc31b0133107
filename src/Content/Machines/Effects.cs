using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines;

/// <summary>Sparks, coins and light for any machine. Particles start each time their node is shown.</summary>
static class Effects
{
    /// <summary>White sprites, to be tinted.</summary>
    public const string Halo = "SlotCommonAtlas/halo", Ring = "SlotCommonAtlas/ring", WhiteSpark = "SlotCommonAtlas/spark-white";

    /// <summary>The usual tints of sparks and light.</summary>
    public const string Gold = "#ffe070", PaleGold = "#ffe98a";

    /// <summary>Seconds until the last spark of a <see cref="Burst"/> has gone.</summary>
    public const float BurstTime = .9f;

    static List<Sprite> Coins => [Sprite("system_reward_coins_00"), Sprite("system_reward_coins_03"), Sprite("system_reward_coins_22")];

    public static Node Emitter(string name, ParticleStyle style) => Area(name).With(new Particles { Style = style });

    /// <summary>Sparks that light up here and there in a rectangle, so many a second.</summary>
    public static Node Glitter(string name, float width, float height, float rate = 6) => Emitter(name, new()
    {
        Sprites = [Sprite("spark")],
        Area = new(width, height),
        Burst = 1,
        Rate = rate,
        Life = new(.45f, .65f),
        Speed = new(10, 60),
        Size = new(40, 72),
        Growth = new(1, .4f),
        Spin = new(-120, 120),
        FadeIn = .25f,
    });

    /// <summary>Sparks that fly apart once, about as far as the radius.</summary>
    public static Node Burst(string name, float radius, int count = 16) => Emitter(name, new()
    {
        Sprites = [Sprite(WhiteSpark)],
        Burst = count,
        Rate = 0,
        Life = new(BurstTime * .7f, BurstTime),
        Speed = new(radius * .6f, radius * 1.3f),
        Size = new(26, 48),
        Growth = new(1, .4f),
        Gravity = radius * .6f,
        FadeIn = 0,
    });

    /// <summary>
    /// Rays that turn behind a board, which must hide their middle. Turning single rays costs a quarter of what one picture of
    /// them all would.
    /// </summary>
    public static Node Rays(string name)
    {
        const int count = 8;
        const float radius = 305;
        Node Ray(int index) => Area($"Ray{index}", Image("Light", "SlotCommonAtlas/ray").At(0, radius)).Turned(index * 360 / count);
        return Area(name,
            Image("Halo", "SlotCommonAtlas/halo-gold", width: 3 * radius).Tinted("#70ffffff"),
            Area("Turning", Enumerable.Range(0, count).Select(Ray)).Plays(Loop("Turn", Turn())));
    }

    /// <summary>Coins thrown up to about this height: a handful at once, then so many a second.</summary>
    public static Node CoinFountain(string name, float height, int handful, float rate)
    {
        const float gravity = 1400;
        float speed = MathF.Sqrt(2 * gravity * height);
        float upAndDown = 2 * speed / gravity;
        return Emitter(name, new()
        {
            Sprites = Coins,
            Burst = handful,
            Rate = rate,
            Life = new(upAndDown, upAndDown * 1.2f),
            Speed = new(speed * .75f, speed),
            Angle = new(62, 118),
            Size = new(50, 84),
            Spin = new(-240, 240),
            Gravity = gravity,
            FadeIn = 0,
            FadeOut = .15f,
        });
    }

    /// <summary>Coins that fall from the upper edge of a view, landscape or portrait.</summary>
    public static Node CoinRain(string name, float rate) => Emitter(name, new()
    {
        Sprites = Coins,
        Area = new(Screen.Long, 0),
        Rate = rate,
        Life = new(1.6f, 1.9f),
        Speed = new(0, 160),
        Angle = new(200, 340),
        Size = new(56, 104),
        Spin = new(-240, 240),
        Gravity = 800,
        FadeOut = .1f,
    }).Pinned(.5f, 1);

    /// <summary>
    /// A template for the game's <c>Flight</c>: the sprite flies in a light of this colour, leaves a trail and bursts where it
    /// lands.
    /// </summary>
    public static Node Flying(string name, string sprite, float size, string color, bool spins = true)
    {
        var trail = new ParticleStyle
        {
            Sprites = [Sprite(Halo), Sprite(WhiteSpark)],
            Trails = true,
            Rate = 70,
            Life = new(.3f, .45f),
            Speed = new(0, 70),
            Size = new(size * .4f, size * .75f),
            Growth = new(1, .2f),
            FadeIn = 0,
            FadeOut = .6f,
        };
        var light = Area("Light",
            Emitter("Trail", trail).Tinted(color),
            Image("Halo", Halo, size * 1.8f).Tinted(color),
            Image("Ring", Ring, size * 1.5f).Tinted(color).Hidden(),
            Burst("Burst", radius: size * 1.8f, count: 10).Tinted(color).Hidden());
        return Spot(name,
            light.OnStage(0, Layers.LocalFx),
            Image("Art", sprite, size).OnStage(1, Layers.LocalFx))
            .Plays(
                Loop("Fly", spins ? Turn("Art", time: .8f) : Pulse("Art", 1.1f, time: .4f)),
                Once("Land", Hide("Art"), Hide("Light/Halo"), Flare("Light/Ring"), Show("Light/Burst", until: BurstTime)));
    }

    /// <summary>A rectangle of plain colour.</summary>
    public static Node Patch(string name, string color, float width, float height) =>
        Shade(name, color).Pinned(.5f, .5f).Sized(width, height);

    /// <summary>Plain colour over a portrait screen, with a margin for screens on which the machine is drawn smaller.</summary>
    public static Node PortraitVeil(string name, string color)
    {
        const float margin = 200;
        return Patch(name, color, Screen.Short + 2 * margin, Screen.Long + 2 * margin);
    }

    /// <summary>A golden line round a rectangle.</summary>
    public static Node Outline(string name, float width, float height, float thickness) => Area(name,
        Patch("Top", Gold, width, thickness).At(0, (height - thickness) / 2),
        Patch("Bottom", Gold, width, thickness).At(0, (thickness - height) / 2),
        Patch("Left", Gold, thickness, height).At((thickness - width) / 2, 0),
        Patch("Right", Gold, thickness, height).At((width - thickness) / 2, 0));
}
