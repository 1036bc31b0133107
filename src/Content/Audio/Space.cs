using System.Numerics;

namespace Parlune.Content.Audio;

/// <summary>What happens between the instruments and the listener. All of it takes the sound for a ring, so loops stay seamless.</summary>
public static class Space
{
    /// <summary>A second player who is never quite together with the first: warm and wide.</summary>
    public static Sound Chorus(this Sound dry)
    {
        var wet = new Sound(dry.Length);
        double turns = Math.Max(1, Math.Round(.6 * dry.Seconds));    // whole turns fit into the ring
        var turn = Complex.FromPolarCoordinates(1, Math.Tau * turns / dry.Length);
        var drift = new Complex(.005 * Sound.Rate, 0);
        for (int i = 0; i < dry.Length; i++, drift *= turn)
        {
            wet.Left[i] = Read(dry.Right, i - .013 * Sound.Rate - drift.Real);
            wet.Right[i] = Read(dry.Left, i - .015 * Sound.Rate - drift.Imaginary);
        }
        return wet;

        static float Read(float[] ring, double place)
        {
            if (place < 0)
                place += ring.Length;
            int i = (int)place;
            return ring[i] + (float)(place - i) * (ring[i + 1 < ring.Length ? i + 1 : 0] - ring[i]);
        }
    }

    /// <summary>Repeats that walk from side to side.</summary>
    public static Sound Echo(this Sound dry, double seconds)
    {
        const double fade = .42;
        var wet = new Sound(dry.Length);
        for (int n = 1; n <= 5; n++)
            wet.Mix(dry, n * seconds, Math.Pow(fade, n), n % 2 == 0 ? -.6 : .6);
        return wet;
    }

    /// <summary>A hall: eight long paths that feed each other and lose their brightness on the way.</summary>
    public static Sound Reverb(this Sound dry, double seconds = 1.7)
    {
        const float dark = .42f;
        int[] paths = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797], doors = [142, 379, 107, 277];
        float[] keep = [.. paths.Select(path => (float)Math.Pow(.001, path / (seconds * Sound.Rate)))];
        const int size = 4096;
        float[] lines = new float[8 * size], rooms = new float[8 * size];
        Span<float> soft = stackalloc float[8], back = stackalloc float[8];
        var wet = new Sound(dry.Length);
        for (int t = -Math.Min(dry.Length, Sound.Samples(seconds)); t < dry.Length; t++)    // starts early, as if the loop had been playing before
        {
            int i = t < 0 ? t + dry.Length : t;
            float left = dry.Left[i], right = dry.Right[i], sum = 0;
            for (int k = 0; k < 4; k++)
            {
                left = Spread(rooms.AsSpan(k * size), left, t, doors[k]);
                right = Spread(rooms.AsSpan((k + 4) * size), right, t, doors[k] + 23);
            }
            for (int k = 0; k < 8; k++)
            {
                soft[k] += (lines[k * size + (t - paths[k] & size - 1)] - soft[k]) * (1 - dark);
                sum += back[k] = soft[k] * keep[k];
            }
            for (int k = 0; k < 8; k++)
                lines[k * size + (t & size - 1)] = back[k] - sum / 4 + (k % 2 == 0 ? left : right);
            wet.Left[i] = .35f * (back[0] - back[2] + back[4] - back[6]);
            wet.Right[i] = .35f * (back[1] - back[3] + back[5] - back[7]);
        }
        return wet;

        static float Spread(Span<float> line, float x, int t, int path)
        {
            float old = line[t - path & size - 1];
            float now = line[t & size - 1] = x - .6f * old;
            return old + .6f * now;
        }
    }

    /// <summary>How loud it is while it sounds, in decibels. Deep notes count less, as they do for the ear.</summary>
    public static double Loudness(this Sound sound)
    {
        const int skip = 3, block = Sound.Rate / 10 / skip;    // every third sample tells enough
        var powers = new double[sound.Length / skip / block + 1];
        Filter deepLeft = Filter.High(38 * skip, .5), deepRight = deepLeft, brightLeft = Filter.Shelf(1680 * skip, 4), brightRight = brightLeft;
        for (int i = 0; i < sound.Length / skip; i++)
        {
            float left = brightLeft.Run(deepLeft.Run(sound.Left[i * skip]));
            float right = brightRight.Run(deepRight.Run(sound.Right[i * skip]));
            powers[i / block] += (left * left + right * right) / block;
        }
        return 10 * Math.Log10(powers.Sum(p => Math.Pow(p, 1.25)) / (powers.Sum(p => Math.Pow(p, .25)) + 1e-9) + 1e-9) - 1;    // silence weighs nothing
    }

    /// <summary>The factor that brings the sound to a loudness.</summary>
    public static double GainTo(this Sound sound, double loudness) => Math.Pow(10, (loudness - sound.Loudness()) / 20);

    /// <summary>Bends peaks over gently instead of cutting them off. What is below the knee stays as it is.</summary>
    public static Sound Limit(this Sound sound)
    {
        const float knee = .45f, room = .35f;
        foreach (float[] side in new[] { sound.Left, sound.Right })
        {
            for (int i = 0; i < side.Length; i++)
            {
                if (Math.Abs(side[i]) is var x && x > knee)
                    side[i] = MathF.CopySign(knee + room * MathF.Tanh((x - knee) / room), side[i]);
            }
        }
        return sound;
    }
}
