/*
 * Turns stretches of samples into power by frequency. At makes one spectrum, Mean averages many
 * over a sound, and Between adds up a band. Between reckons with Size, so it fits only spectra
 * made with the default size.
 */
using System.Numerics;

namespace Parlune.Content.Audio.Listening;

/// <summary>Short-time power spectra of a sound.</summary>
public static class Spectrum
{
    public const int Size = 4096;

    public static double[] At(float[] side, int centre, int size = Size)
    {
        var x = new Complex[size];
        for (int i = 0; i < size; i++)
        {
            // Places outside the sound stay zero, so the centre may lie at or beyond its ends.
            int place = centre - size / 2 + i;
            if (place >= 0 && place < side.Length)
                x[i] = side[place] * (.5 - .5 * Math.Cos(Math.Tau * i / size));
        }
        Fourier.Transform(x);
        // The upper half only mirrors the lower for real input, so it is dropped.
        return [.. x.Take(size / 2).Select(c => (c.Real * c.Real + c.Imaginary * c.Imaginary) * 16 / ((double)size * size))];
    }

    /// <summary>The mean over the whole sound, both sides.</summary>
    public static double[] Mean(Sound sound)
    {
        var sum = new double[Size / 2];
        int count = 0;
        // Steps of half a window let the overlapping windows weigh each sample alike.
        for (int centre = 0; centre < sound.Length + Size / 2; centre += Size / 2, count += 2)
        {
            foreach (float[] side in new[] { sound.Left, sound.Right })
            {
                double[] one = At(side, centre);
                for (int k = 0; k < sum.Length; k++)
                    sum[k] += one[k];
            }
        }
        return [.. sum.Select(x => x / count)];
    }

    public static double Between(double[] power, double from, double to) =>
        power.Where((_, k) => k * (double)Sound.Rate / Size >= from && k * (double)Sound.Rate / Size < to).Sum();
}
