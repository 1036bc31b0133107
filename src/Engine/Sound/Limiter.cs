namespace Parlune.Engine;

/// <summary>Turns the mix down while it would clip, and slowly up again. A mix that fits passes unchanged.</summary>
sealed class Limiter
{
    /// <summary>Sounds are mixed this much quieter, because the mixer cuts off every sum above 1 before the limiter sees it.</summary>
    public const float Headroom = 32;

    const float Ceiling = .95f;
    const float RecoverySeconds = .5f;

    float gain = 1;

    public void Apply(Span<float> mix, int samplesPerSecond)
    {
        float recovery = 1 / (RecoverySeconds * samplesPerSecond);
        foreach (ref float sample in mix)
        {
            float wanted = sample * Headroom;
            gain = Math.Min(gain + (1 - gain) * recovery, Ceiling / Math.Abs(wanted));
            sample = wanted * gain;
        }
    }
}
