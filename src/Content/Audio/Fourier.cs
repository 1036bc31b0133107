/*
 * Runs an in-place Fourier transform that does not divide by the length, so levelling is left to
 * the caller.
 */
using System.Numerics;

namespace Parlune.Content.Audio;

public static class Fourier
{
    /// <summary>Turns a spectrum into a wave, in place. The length must be a power of two.</summary>
    public static void Transform(Complex[] x)
    {
        // Reorders by reversed index bits: with 8 values, 1 trades with 4 and 3 with 6. Testing i
        // < j keeps a pair from being swapped back.
        for (int i = 1, j = 0; i < x.Length; i++)
        {
            int bit = x.Length / 2;
            for (; (j & bit) != 0; bit /= 2)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (x[i], x[j]) = (x[j], x[i]);
        }
        for (int half = 1; half < x.Length; half *= 2)
        {
            var turn = Complex.FromPolarCoordinates(1, Math.PI / half);
            for (int start = 0; start < x.Length; start += 2 * half)
            {
                var w = Complex.One;
                for (int i = start; i < start + half; i++, w *= turn)
                {
                    var other = x[i + half] * w;
                    (x[i], x[i + half]) = (x[i] + other, x[i] - other);
                }
            }
        }
    }
}
