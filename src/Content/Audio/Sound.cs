// A few neighbouring samples, reckoned all at once.
using Wave = System.Numerics.Vector<float>;

namespace Parlune.Content.Audio;

/// <summary>Stereo samples: one note, one effect or a whole piece.</summary>
public sealed class Sound(int length)
{
    public const int Rate = 44100;

    public readonly float[] Left = new float[length], Right = new float[length];

    public Sound(double seconds) : this(Samples(seconds)) { }

    public int Length => Left.Length;
    public double Seconds => (double)Length / Rate;

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    /// <summary>
    /// Adds another sound in place; after <paramref name="held"/> seconds it is let go and fades.
    /// What runs over the end comes in again at the start: a piece is a ring, so it loops without a seam.
    /// </summary>
    public Sound Mix(Sound other, double at = 0, double gain = 1, double pan = 0, double held = 1e6, double release = .02)
    {
        pan = Math.Clamp(pan, -1, 1);
        float left = (float)(gain * Math.Sqrt(1 - pan)), right = (float)(gain * Math.Sqrt(1 + pan)), fall = (float)(1 / (release * Rate));
        int let = (int)Math.Min(other.Length, held * Rate), gone = (int)Math.Min(other.Length, (held + release) * Rate);
        int to = ((Samples(at) % Length) + Length) % Length;
        for (int from = 0, run; from < gone; from += run, to = (to + run) % Length)
        {
            run = Math.Min((from < let ? let : gone) - from, Length - to);
            var (loud, step) = from < let ? (1f, 0f) : (1 - (from - let) * fall, fall);
            Add(other.Left.AsSpan(from, run), Left.AsSpan(to), left * loud, left * step);
            Add(other.Right.AsSpan(from, run), Right.AsSpan(to), right * loud, right * step);
        }
        return this;

        static void Add(ReadOnlySpan<float> from, Span<float> to, float gain, float step)
        {
            int i = 0;
            for (; i <= from.Length - Wave.Count; i += Wave.Count)
                (new Wave(to[i..]) + new Wave(from[i..]) * (new Wave(gain - step * i) - Wave.Indices * step)).CopyTo(to[i..]);
            for (; i < from.Length; i++)
                to[i] += from[i] * (gain - step * i);
        }
    }

    /// <summary>A new sound with the other one laid over this, as long as both need.</summary>
    public Sound With(Sound other, double at = 0, double gain = 1, double pan = 0) =>
        new Sound(Math.Max(Length, Samples(at) + other.Length)).Mix(this).Mix(other, at, gain, pan);

    /// <summary>Changes the loudness over time; the function gets seconds and answers with a factor.</summary>
    public Sound Shape(Func<double, double> gain)
    {
        for (int i = 0; i < Length; i++)
        {
            float factor = (float)gain((double)i / Rate);
            Left[i] *= factor;
            Right[i] *= factor;
        }
        return this;
    }

    /// <summary>Sends both sides through a filter, whose frequency may move.</summary>
    public Sound Through(Filter filter, Func<double, double>? hz = null)
    {
        foreach (float[] side in new[] { Left, Right })
        {
            var run = filter;
            foreach (float x in side.AsSpan(Math.Max(0, Length - Rate / 5)))
                run.Run(x);    // as if the loop had been playing before
            for (int i = 0; i < Length; i++)
            {
                if (hz != null && i % 32 == 0)
                    run.Tune(hz((double)i / Rate));
                side[i] = run.Run(side[i]);
            }
        }
        return this;
    }
}
