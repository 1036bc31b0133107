using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>From one value to another, at random or along a particle's life.</summary>
public readonly record struct Span(float From, float To);

/// <summary>How particles come and go. Speeds and sizes count in pixels, angles in degrees (90 is up).</summary>
public sealed class ParticleStyle : ITransferable
{
    float rate = 20;
    int burst;
    float duration;
    Span life = new(1, 1);
    Span speed = new(100, 200);
    Span angle = new(0, 360);
    Span size = new(30, 30);
    Span growth = new(1, 1);
    Span spin;
    float gravity;
    float fadeIn = .1f;
    float fadeOut = .3f;
    Vector2 area;
    bool additive;
    SKColorF color = new(1, 1, 1, 1);

    public List<Sprite> Sprites { get; init; } = [];

    /// <summary>New particles a second.</summary>
    public float Rate { get => rate; init => rate = value; }

    /// <summary>New particles at once when it starts.</summary>
    public int Burst { get => burst; init => burst = value; }

    /// <summary>Seconds after which no more come; 0 = without end.</summary>
    public float Duration { get => duration; init => duration = value; }
    public Span Life { get => life; init => life = value; }
    public Span Speed { get => speed; init => speed = value; }
    public Span Angle { get => angle; init => angle = value; }
    public Span Size { get => size; init => size = value; }

    /// <summary>Scale at birth and at the end.</summary>
    public Span Growth { get => growth; init => growth = value; }

    /// <summary>Degrees a second.</summary>
    public Span Spin { get => spin; init => spin = value; }

    /// <summary>Pixels a second and second, downwards.</summary>
    public float Gravity { get => gravity; init => gravity = value; }

    /// <summary>Parts of the life in which a particle appears and vanishes.</summary>
    public float FadeIn { get => fadeIn; init => fadeIn = value; }
    public float FadeOut { get => fadeOut; init => fadeOut = value; }

    /// <summary>Size of the rectangle in which particles are born.</summary>
    public Vector2 Area { get => area; init => area = value; }
    public bool Additive { get => additive; init => additive = value; }
    public SKColorF Color { get => color; init => color = value; }

    public void Transfer(Transfer transfer)
    {
        transfer.Value(ref rate);
        transfer.Value(ref burst);
        transfer.Value(ref duration);
        transfer.Value(ref life);
        transfer.Value(ref speed);
        transfer.Value(ref angle);
        transfer.Value(ref size);
        transfer.Value(ref growth);
        transfer.Value(ref spin);
        transfer.Value(ref gravity);
        transfer.Value(ref fadeIn);
        transfer.Value(ref fadeOut);
        transfer.Value(ref area);
        transfer.Value(ref additive);
        transfer.Value(ref color);
        transfer.Shared(Sprites);
    }
}

/// <summary>Sparks, coins, petals. They start each time the node is shown.</summary>
public sealed class Particles : Visual, IAnimate
{
    readonly List<Particle> living = [];
    ParticleStyle? style;
    float? rate;
    float due;
    float age;

    public ParticleStyle? Style { get => style; set => style = value; }

    /// <summary>New particles a second, at first the style's.</summary>
    public float Rate { get => rate ?? style?.Rate ?? 0; set => rate = value; }

    public bool Paused { get; set; }

    /// <summary>Drops all particles and starts anew.</summary>
    public void Restart()
    {
        living.Clear();
        age = due = 0;
        for (int i = 0; i < style?.Burst; i++)
            Bear(style);
        Changed();
    }

    /// <summary>Where they are born.</summary>
    public override SKRect Bounds
    {
        get
        {
            var area = (style?.Area ?? Vector2.Zero) * Unit;
            return SKRect.Create(-area.X / 2, -area.Y / 2, area.X, area.Y);
        }
    }

    // Paused ones stand still, but nobody knows where.
    internal override bool Keeps(bool lowest) => living.Count == 0;

    // On the stage 100 pixels are one unit.
    float Unit => Node.Layout == null ? .01f : 1;

    protected override void OnEnabled() => Restart();

    internal override void Draw(Brush brush)
    {
        if (style == null)
            return;
        var color = brush.Color;
        brush.Exact = true;
        brush.Mode = style.Additive ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        var own = style.Color;
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(living))
        {
            if (particle.Sprite.Image == null)
                continue;
            float part = particle.Age / particle.Life;
            float alpha = Math.Min(Strength(part, style.FadeIn), Strength(1 - part, style.FadeOut));
            float scale = particle.Size * float.Lerp(style.Growth.From, style.Growth.To, part) * Unit / particle.Sprite.Size.X;
            var place = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(particle.Angle);
            place.Translation = particle.Place * Unit;
            brush.Enter(place * Node.World);
            brush.Color = new SKColorF(color.Red * own.Red, color.Green * own.Green, color.Blue * own.Blue, color.Alpha * own.Alpha * alpha);
            var size = particle.Sprite.Size;
            brush.Sprite(particle.Sprite, SKRect.Create(-size.X / 2, -size.Y / 2, size.X, size.Y));
        }
    }

    /// <summary>How much is seen of a particle at a distance from its birth or end.</summary>
    static float Strength(float distance, float fade) => fade > distance ? distance / fade : 1;

    void IAnimate.Animate()
    {
        if (style == null || Paused)
            return;
        float time = Stage.Clock.Delta;
        age += time;
        foreach (ref var particle in CollectionsMarshal.AsSpan(living))
        {
            particle.Age += time;
            particle.Speed.Y -= style.Gravity * time;
            particle.Place += particle.Speed * time;
            particle.Angle += particle.Spin * time;
        }
        int before = living.Count;
        living.RemoveAll(static particle => particle.Age >= particle.Life);
        if (style.Duration == 0 || age < style.Duration)
        {
            for (due += Rate * time; due >= 1; due--)
                Bear(style);
        }
        if (before + living.Count > 0)
            Changed();
    }

    void Bear(ParticleStyle style)
    {
        if (style.Sprites.Count == 0)
            return;
        var random = Stage.Random;
        var (sin, cos) = MathF.SinCos(Degrees(Pick(style.Angle)));
        living.Add(new Particle
        {
            Sprite = style.Sprites[random.Next(style.Sprites.Count)],
            Life = Math.Max(Pick(style.Life), .01f),
            Size = Pick(style.Size),
            Speed = new Vector2(cos, sin) * Pick(style.Speed),
            Spin = Degrees(Pick(style.Spin)),
            Place = style.Area * new Vector2(random.NextSingle() - .5f, random.NextSingle() - .5f),
        });

        float Pick(Span span) => float.Lerp(span.From, span.To, random.NextSingle());
        static float Degrees(float value) => value * (MathF.PI / 180);
    }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Shared(ref style);
    }

    struct Particle
    {
        public Sprite Sprite;
        public Vector2 Place;
        public Vector2 Speed;
        public float Size;
        public float Angle;
        public float Spin;
        public float Age;
        public float Life;
    }
}
