/*
 * Simulates particles and draws them as sprites. Restart empties the list and bears the style's
 * burst; each Animate then ages and moves the living, removes the expired and only afterwards
 * bears new ones, so a newborn is first drawn at age zero. Draw changes no particle. Places,
 * speeds and sizes stay in the style's pixels with y up, and are multiplied by Unit only for
 * drawing and bounds.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>Sparks, coins, petals. They start each time the node is shown.</summary>
public sealed class Particles : Visual, IAnimate
{
    readonly List<Particle> living = [];
    ParticleStyle? style;
    float? rate;
    /// <summary>
    /// Particles owed but not yet born. The fraction carries over, so a rate of 20 at 60 steps a
    /// second adds a third each time and bears one every third step.
    /// </summary>
    float due;
    float age;
    /// <summary>
    /// Null after a restart, so that the first step of a trail measures no way.
    /// </summary>
    Vector2? lastWorldPlace;

    public ParticleStyle? Style { get => style; set => style = value; }

    /// <summary>New particles a second, at first the style's.</summary>
    public float Rate { get => rate ?? style?.Rate ?? 0; set => rate = value; }

    public bool Paused { get; set; }

    /// <summary>Drops all particles and starts anew.</summary>
    public void Restart()
    {
        living.Clear();
        age = due = 0;
        lastWorldPlace = null;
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

    // Paused particles don't move, but their bounds are unknown.
    internal override bool Keeps(bool lowest) => living.Count == 0;

    protected override void OnEnabled() => Restart();

    internal override void Draw(Brush brush)
    {
        if (style == null)
            return;
        // Read before the loop, which overwrites the brush's colour; otherwise each particle would
        // be tinted by the one before.
        var color = brush.Color;
        brush.Exact = true;
        brush.Mode = style.Additive ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        var own = style.Color;
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(living))
        {
            if (particle.Sprite.Image == null)
                continue;
            float part = particle.Age / particle.Life;
            // The weaker fade wins: with .1 and .3, strength is a half at .05 of the life and
            // again at .85.
            float alpha = Math.Min(Strength(part, style.FadeIn), Strength(1 - part, style.FadeOut));
            // Size is the width on screen before growth; dividing by the sprite's width keeps its
            // proportions.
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
        var back = style.Trails ? WayBack() : Vector2.Zero;
        foreach (ref var particle in CollectionsMarshal.AsSpan(living))
        {
            particle.Age += time;
            particle.Speed.Y -= style.Gravity * time;
            // Adding the way back cancels the node's own movement, so a trail's particles stay put
            // in the world.
            particle.Place += particle.Speed * time + back;
            particle.Angle += particle.Spin * time;
        }
        // Counted before the removal, so that the step in which the last particle dies is reported
        // too.
        int before = living.Count;
        living.RemoveAll(static particle => particle.Age >= particle.Life);
        bool standsStill = style.Trails && back == Vector2.Zero;
        if (!standsStill && (style.Duration == 0 || age < style.Duration))
        {
            // A trail is spread over the way of this frame, or it would come in clumps.
            float born = due += Rate * time;
            // With 2.5 due, births fall at 1 and .6 of the way back, and .5 remains for the next
            // step.
            for (; due >= 1; due--)
                Bear(style, back * (due / born));
        }
        if (before + living.Count > 0)
            Changed();
    }

    /// <summary>Where the node stood a frame ago, in the pixels that particles count in.</summary>
    Vector2 WayBack()
    {
        var world = Node.World;
        var back = (lastWorldPlace ?? world.Translation) - world.Translation;
        lastWorldPlace = world.Translation;
        // A direction, so the translation is left out. A world matrix without an inverse, such as
        // scale zero, counts as standing still.
        return Matrix3x2.Invert(world, out var toLocal) ? Vector2.TransformNormal(back, toLocal) / Unit : Vector2.Zero;
    }

    void Bear(ParticleStyle style, Vector2 place = default)
    {
        if (style.Sprites.Count == 0)
            return;
        var random = Stage.Random;
        var (sin, cos) = MathF.SinCos(Degrees(Pick(style.Angle)));
        // The least life keeps Draw from dividing by zero.
        living.Add(new Particle
        {
            Sprite = style.Sprites[random.Next(style.Sprites.Count)],
            Life = Math.Max(Pick(style.Life), .01f),
            Size = Pick(style.Size),
            Speed = new Vector2(cos, sin) * Pick(style.Speed),
            Spin = Degrees(Pick(style.Spin)),
            Place = place + style.Area * new Vector2(random.NextSingle() - .5f, random.NextSingle() - .5f),
        });

        float Pick(Span span) => float.Lerp(span.From, span.To, random.NextSingle());
        static float Degrees(float value) => value * (MathF.PI / 180);
    }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Shared(ref style);
    }

    /// <summary>
    /// Angle and Spin are in radians, unlike the style's degrees.
    /// </summary>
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
