using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>A band of light over a picture, moved by clips.</summary>
public sealed class Shine : ITransferable
{
    const int SoftnessSteps = 10;
    const float FullStrength = .6f;

    /// <summary>Part of the band that its core takes at most.</summary>
    const float CoreWidth = .35f;

    static readonly SKShader?[] gradients = new SKShader?[SoftnessSteps + 1];

    float location;
    float width = .25f;
    float rotation = 30;
    float softness = 1;
    float brightness = 1;
    float highlight = 1;
    float highlightThreshold;
    float highlightSoftFactor;
    SKColorF color = new(1, 1, 1, 1);

    /// <summary>0 to 1 leads the band over the picture; at both ends it is out of sight.</summary>
    public float Location { get => location; set => Change(ref location, value); }

    /// <summary>Part of the picture's width.</summary>
    public float Width { get => width; set => Change(ref width, value); }

    /// <summary>Degrees by which the band leans to the right.</summary>
    public float Rotation { get => rotation; set => Change(ref rotation, value); }

    /// <summary>Part of the band that fades out to its edges.</summary>
    public float Softness { get => softness; set => Change(ref softness, value); }
    public float Brightness { get => brightness; set => Change(ref brightness, value); }

    /// <summary>Brightness of the narrow core in the band's middle.</summary>
    public float Highlight { get => highlight; set => Change(ref highlight, value); }

    /// <summary>0 to 1 narrows the core until it is gone.</summary>
    public float HighlightThreshold { get => highlightThreshold; set => Change(ref highlightThreshold, value); }

    /// <summary>How much softer than the band the core is.</summary>
    public float HighlightSoftFactor { get => highlightSoftFactor; set => Change(ref highlightSoftFactor, value); }

    public SKColorF Color { get => color; set => Change(ref color, value); }

    /// <summary>The value that a clip's track moves.</summary>
    internal float this[Channel channel]
    {
        get => channel switch
        {
            Channel.Shine => location,
            Channel.ShineWidth => width,
            Channel.ShineRotation => rotation,
            Channel.ShineSoftness => softness,
            Channel.ShineBrightness => brightness,
            Channel.ShineHighlight => highlight,
            Channel.ShineRed => color.Red,
            Channel.ShineGreen => color.Green,
            Channel.ShineBlue => color.Blue,
            Channel.ShineAlpha => color.Alpha,
            Channel.ShineHighlightThreshold => highlightThreshold,
            Channel.ShineHighlightSoftFactor => highlightSoftFactor,
            _ => 0,
        };
        set
        {
            switch (channel)
            {
                case Channel.Shine: Location = value; break;
                case Channel.ShineWidth: Width = value; break;
                case Channel.ShineRotation: Rotation = value; break;
                case Channel.ShineSoftness: Softness = value; break;
                case Channel.ShineBrightness: Brightness = value; break;
                case Channel.ShineHighlight: Highlight = value; break;
                case Channel.ShineRed: Color = color.WithRed(value); break;
                case Channel.ShineGreen: Color = color.WithGreen(value); break;
                case Channel.ShineBlue: Color = color.WithBlue(value); break;
                case Channel.ShineAlpha: Color = color.WithAlpha(value); break;
                case Channel.ShineHighlightThreshold: HighlightThreshold = value; break;
                case Channel.ShineHighlightSoftFactor: HighlightSoftFactor = value; break;
            }
        }
    }

    internal bool IsSeen => location is > 0 and < 1;

    /// <summary>Counts the changes.</summary>
    internal int Version { get; private set; }

    /// <summary>Where the light lies on a picture in this place.</summary>
    internal Band Over(SKRect place)
    {
        var (sin, cos) = MathF.SinCos(rotation * (MathF.PI / 180));
        float way = place.Width * MathF.Abs(cos) + place.Height * MathF.Abs(sin);
        float band = width * way;
        var across = Matrix3x2.CreateScale(band, place.Width + place.Height) * Matrix3x2.CreateRotation(rotation * (MathF.PI / 180));
        across.Translation = new Vector2(place.MidX, place.MidY) + new Vector2(cos, sin) * ((location - .5f) * (way + band));
        float core = CoreWidth * (1 - Math.Clamp(highlightThreshold, 0, 1));
        return new Band(across, color, Stripe(1, softness, brightness), Stripe(core, softness + highlightSoftFactor, highlight));
    }

    Band.Stripe Stripe(float part, float soft, float strength) => new(
        part, (int)(Math.Clamp(soft, 0, 1) * SoftnessSteps) / (2f * SoftnessSteps), color.Alpha * Math.Clamp(strength, 0, 1) * FullStrength);

    /// <summary>Lays the light on what the brush's layer shows.</summary>
    internal void Draw(Brush brush, SKRect place)
    {
        var band = Over(place);
        brush.EnterBelow(band.Place);
        Light(brush, band.Wide);
        Light(brush, band.Core);
    }

    void Light(Brush brush, Band.Stripe stripe)
    {
        if (stripe.Width == 0)
            return;
        brush.EnterBelow(Matrix3x2.CreateScale(stripe.Width, 1));
        brush.Light(Gradient(stripe.Edge), new SKRect(-.5f, -.5f, .5f, .5f), color.WithAlpha(stripe.Strength));
    }

    public void Transfer(Transfer transfer)
    {
        transfer.Value(ref location);
        transfer.Value(ref width);
        transfer.Value(ref rotation);
        transfer.Value(ref softness);
        transfer.Value(ref brightness);
        transfer.Value(ref highlight);
        transfer.Value(ref highlightThreshold);
        transfer.Value(ref highlightSoftFactor);
        transfer.Value(ref color);
        Version++;
    }

    static SKShader Gradient(float edge) => gradients[(int)MathF.Round(edge * 2 * SoftnessSteps)] ??= SKShader.CreateLinearGradient(
        new SKPoint(-.5f, 0), new SKPoint(.5f, 0),
        [SKColors.White.WithAlpha(0), SKColors.White, SKColors.White, SKColors.White.WithAlpha(0)],
        [0, edge, 1 - edge, 1], SKShaderTileMode.Clamp);

    void Change<T>(ref T field, T value)
    {
        field = value;
        Version++;
    }
}
