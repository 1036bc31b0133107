using System.Numerics;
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
    bool trails;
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

    /// <summary>Particles stay behind where they were born, and are born only while the node moves.</summary>
    public bool Trails { get => trails; init => trails = value; }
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
        transfer.Value(ref trails);
        transfer.Value(ref color);
        transfer.Shared(Sprites);
    }
}
