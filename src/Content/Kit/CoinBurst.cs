using Parlune.Engine;

namespace Parlune.Content;

/// <summary>Coins and sparks that spring from a place.</summary>
public static class CoinBurst
{
    /// <summary>A handful of coins, thrown up once.</summary>
    public static Node Coins(string name, int count = 14) => new Node(name).Sized(10, 10).With(new Particles
    {
        Style = new ParticleStyle
        {
            Sprites = [Kit.Sprite("coin")],
            Rate = 0, Burst = count, Duration = .1f, Life = new Span(.7f, 1.1f), Speed = new Span(250, 620), Angle = new Span(50, 130),
            Size = new Span(34, 62), Growth = new Span(1, .7f), Spin = new Span(-300, 300), Gravity = 1400, FadeIn = 0, FadeOut = .25f,
        },
    });

    /// <summary>Stars that light up here and there in a rectangle.</summary>
    public static Node Twinkles(string name, float width, float height, float rate = 5) => new Node(name).Sized(10, 10).With(new Particles
    {
        Style = new ParticleStyle
        {
            Sprites = [Kit.Sprite("spark")],
            Rate = rate, Area = new(width, height), Life = new Span(.6f, 1), Speed = new Span(0, 10), Size = new Span(30, 64),
            Growth = new Span(.3f, 1), Spin = new Span(-90, 90), FadeIn = .4f, FadeOut = .5f, Additive = true,
        },
    });

    /// <summary>A glittering heap of coins.</summary>
    public static Node Heap(string name, float width) =>
        Kit.Image(name, "heap", width).With(Twinkles("Twinkles", width / 2, width / 5, rate: 1.5f).At(0, -width / 16));

    /// <summary>Sparks in all directions; with a rate they go on coming.</summary>
    public static Node Sparks(string name, int count = 18, float rate = 0) => new Node(name).Sized(10, 10).With(new Particles
    {
        Style = new ParticleStyle
        {
            Sprites = [Kit.Sprite("spark")],
            Rate = rate, Burst = count, Duration = rate > 0 ? 0 : .1f, Life = new Span(.4f, .9f), Speed = new Span(60, 320), Size = new Span(20, 60),
            Growth = new Span(1, .1f), Spin = new Span(-180, 180), FadeIn = .1f, FadeOut = .4f, Additive = true,
        },
    });
}
