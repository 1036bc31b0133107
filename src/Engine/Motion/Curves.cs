namespace Parlune.Engine;

/// <summary>How far a movement is at a part of its time; both run from 0 to 1.</summary>
public delegate float Curve(float time);

public static class Curves
{
    const float Overshoot = 1.70158f;

    /// <summary>What a tween uses when nothing else is said.</summary>
    public static readonly Curve Default = OutQuad;

    public static float Linear(float t) => t;
    public static float OutQuad(float t) => t * (2 - t);
    public static float InOutQuad(float t) => t < .5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
    public static float InCubic(float t) => t * t * t;
    public static float OutCubic(float t) => 1 - (1 - t) * (1 - t) * (1 - t);
    public static float InOutSine(float t) => .5f - .5f * MathF.Cos(MathF.PI * t);
    public static float InBack(float t) => t * t * ((Overshoot + 1) * t - Overshoot);
    public static float OutBack(float t) => 1 - InBack(1 - t);

    public static float InOutBack(float t)
    {
        const float s = Overshoot * 1.525f;
        t *= 2;
        if (t < 1)
            return .5f * t * t * ((s + 1) * t - s);
        t -= 2;
        return .5f * (t * t * ((s + 1) * t + s) + 2);
    }
}
