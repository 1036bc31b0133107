/*
 * Filters a signal sample by sample, mixing the input with a band and a low output in fixed
 * proportions. The factories choose those proportions, Tune sets the frequency, and Run carries
 * two state values onward, so each channel needs its own filter and its samples in order.
 */
namespace Parlune.Content.Audio;

/// <summary>A state variable filter. It can be retuned while it runs, without clicks.</summary>
public struct Filter
{
    readonly float straight, band, low, damping;
    float a, b, c, first, second;

    Filter(double hz, double q, double straight, double band, double low)
    {
        (damping, this.straight, this.band, this.low) = ((float)(1 / q), (float)straight, (float)band, (float)low);
        Tune(hz);
    }

    public static Filter Low(double hz) => new(hz, .7, 0, 0, 1);
    public static Filter High(double hz, double q = .7) => new(hz, q, 1, -1 / q, -1);
    public static Filter Band(double hz, double q = 1) => new(hz, q, 0, 1 / q, 0);

    /// <summary>Lifts or lowers everything above the frequency.</summary>
    public static Filter Shelf(double hz, double decibels)
    {
        // Half the decibels, because the gain above the frequency is lift squared: 6 dB gives 1.41
        // and so about 2.
        double lift = Math.Pow(10, decibels / 40);
        return new(hz * Math.Sqrt(lift), .7, lift * lift, (1 - lift) * lift / .7, 1 - lift * lift);
    }

    public void Tune(double hz)
    {
        // The tangent grows without bound towards half the sample rate, so the ratio stops at .47.
        float g = (float)Math.Tan(Math.PI * Math.Min(hz / Sound.Rate, .47));
        a = 1 / (1 + g * (g + damping));
        (b, c) = (g * a, g * g * a);
    }

    public float Run(float x)
    {
        float rest = x - second;
        float middle = a * first + b * rest;
        float bottom = second + b * first + c * rest;
        (first, second) = (2 * middle - first, 2 * bottom - second);
        return straight * x + band * middle + low * bottom;
    }
}
