using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using Wave = System.Numerics.Vector<float>;

namespace Parlune.Content.Audio;

/// <summary>What a player tells an instrument: which key (60 is middle C), how many seconds, and how hard (0 to 1).</summary>
public readonly record struct Tone(double Pitch, double Seconds = 1, double Force = .7)
{
    public double Hz => 440 * Math.Pow(2, (Pitch - 69) / 12);
}

public delegate Sound Instrument(Tone tone);

public static class Instruments
{
    // Strings, bars and bells differ only in how they swing: multiple of the pitch, strength, seconds to die away at 440 Hz.

    public static Sound Harp(Tone t) => Pluck(t, ring: 2.6, place: .29, slope: 1.6, nail: .04);
    public static Sound Guitar(Tone t) => Pluck(t, ring: 1.9, place: .15, slope: 1.1, nail: .12);
    public static Sound Zither(Tone t) => Pluck(t, ring: 2.2, place: .12, slope: 1.35, nail: .09);
    public static Sound Bass(Tone t) => Pluck(t, ring: 1, place: .2, slope: 1.1, nail: .06);
    public static Sound Marimba(Tone t) => Strike(t, (1, 1, 1.1), (3.93, .5, .22), (9.5, .3, .06)).Mix(Hiss(900, .8, .02, .2 * t.Force));
    public static Sound Kalimba(Tone t) => Strike(t, (1, 1, .9), (2.01, .12, .5), (5.8, .16, .09), (10.4, .05, .04)).Mix(Hiss(2500, 1, .01, .1 * t.Force));
    public static Sound Vibes(Tone t) => Strike(t, (1, 1, 2.8), (1.002, .3, 2.6), (3.98, .28, .9), (9.8, .2, .2));
    public static Sound MusicBox(Tone t) => Strike(t, (1, 1, 1.7), (1.003, .35, 1.5), (2, .14, .9), (3.01, .06, .5), (6.27, .1, .12));
    public static Sound Celesta(Tone t) => Strike(t, (1, 1, 1.5), (2.76, .16, .45), (4, .1, .5), (5.4, .07, .12));
    public static Sound Gong(Tone t) => Strike(t, (1, 1, 5), (1.48, .7, 4.2), (1.83, .5, 4), (2.29, .6, 3.4), (2.74, .4, 3), (3.31, .35, 2.4), (4.17, .3, 2));

    // Formulas of phase (in turns) and age (in seconds).

    public static Sound Piano(Tone t) => Sing(t, .002, 3.2, (p, age) =>
        Sin(p + (float)(.1 + .3 * t.Force) * Die(age, 3) * Sin(p)) + .2f * (float)t.Force * Die(age, .4) * Sin(14 * p));

    public static Sound Bell(Tone t) => Sing(t, .001, 3.4, (p, age) =>
        .8f * Sin(p + .3f * Die(age, 1.5) * Sin(3.5f * p)) + .3f * Sin(2 * p + .2f * Die(age, .8) * Sin(7 * p)));

    public static Sound Brass(Tone t) => Sing(t, .03, 9, (p, age) => Buzz(p, (float)(.45 + .4 * t.Force) * (Wave.One - Die(age, .2)) * Die(age, 9)), .003, .5);
    public static Sound Synth(Tone t) => Sing(t, .003, 2.5, (p, age) => Buzz(p, (float)(.5 + .4 * t.Force) * Die(age, 1.4)), .002);
    public static Sound Flute(Tone t) => Blow(t, .07, 1, .6f, .3f, .14f, .07f, .04f, .02f);
    public static Sound Bamboo(Tone t) => Blow(t, .12, 1, .6f, .5f, .25f, .18f, .09f, .06f, .03f);

    // Many players at once: the strength of a partial follows from its frequency and its number.

    public static Sound Strings(Tone t) => Crowd(t, .1, 22, (hz, n) => 1.0 / n / (1 + Math.Pow(hz / 5500, 4)));
    public static Sound Ah(Tone t) => Crowd(t, .12, 20, (hz, n) => (Peak(hz, 750) + .6 * Peak(hz, 1150) + .25 * Peak(hz, 2700)) / Math.Sqrt(n));
    public static Sound Oh(Tone t) => Crowd(t, .12, 20, (hz, n) => (Peak(hz, 430) + .5 * Peak(hz, 800) + .08 * Peak(hz, 2600)) / Math.Sqrt(n));

    /// <summary>Sums dying sine waves. Every second one sits a little to the other side, which makes the note wide.</summary>
    public static Sound Strike(Tone tone, params ReadOnlySpan<(double Ratio, double Level, double Ring)> swings)
    {
        var sound = new Sound(tone.Seconds);
        double side = 0.0;
        foreach (var (ratio, level, ring) in swings)
        {
            double seconds = ring * Math.Pow(440 / tone.Hz, .45), strength = .4 * level * Math.Pow(tone.Force, 1 + .12 * ratio);
            double heard = Math.Min(tone.Seconds, seconds * Math.Log10(Math.Abs(strength) / .0002) / 3);
            if (tone.Hz * ratio > 15000 || heard <= 0)
                continue;
            var turn = Complex.FromPolarCoordinates(Math.Pow(.001, 1 / (seconds * Sound.Rate)), Math.Tau * tone.Hz * ratio / Sound.Rate);
            Swing(sound, Sound.Samples(heard), turn, (float)(strength * Math.Sqrt(1 - side)), (float)(strength * Math.Sqrt(1 + side)));
            side = side > 0 ? -.35 : .35;
        }
        for (int i = 0; i < Math.Min(64, sound.Length); i++)    // no finger and no mallet is perfectly hard
            (sound.Left[i], sound.Right[i]) = (sound.Left[i] * i / 64, sound.Right[i] * i / 64);
        return sound;
    }

    /// <summary>A point runs round a shrinking circle, and its height is the sound.</summary>
    static void Swing(Sound sound, int end, Complex turn, float left, float right)
    {
        var points = Enumerable.Range(0, Wave.Count).Select(i => Complex.Pow(turn, i)).ToArray();
        Wave x = new([.. points.Select(p => (float)p.Real)]), y = new([.. points.Select(p => (float)p.Imaginary)]);
        var leap = Complex.Pow(turn, Wave.Count);
        float cos = (float)leap.Real, sin = (float)leap.Imaginary;
        for (int i = 0; i < end - Wave.Count; i += Wave.Count)
        {
            (new Wave(sound.Left, i) + y * left).CopyTo(sound.Left, i);
            (new Wave(sound.Right, i) + y * right).CopyTo(sound.Right, i);
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
        }
    }

    static Sound Pluck(Tone t, double ring, double place, double slope, double nail) =>
        Strike(t, [.. Enumerable.Range(1, (int)Math.Min(36, 14000 / t.Hz)).Select(n =>
            (n * Math.Sqrt(1 + .0001 * n * n), Math.Sin(Math.PI * n * place) * Math.Pow(n, -slope), ring / (1 + .22 * n)))])
        .Mix(Hiss(Math.Min(6000, t.Hz * 6), 1, .012, nail));

    /// <summary>Draws both sides from a formula, a hair apart in pitch. The note dies in <paramref name="ring"/> seconds at 440 Hz; vibrato comes after a moment.</summary>
    static Sound Sing(Tone t, double attack, double ring, Func<Wave, Wave, Wave> wave, double apart = .0006, double vibrato = 0)
    {
        var sound = new Sound(t.Seconds);
        ring *= Math.Pow(440 / t.Hz, .4);
        foreach (var (side, hz) in new[] { (sound.Left, t.Hz * (1 - apart)), (sound.Right, t.Hz * (1 + apart)) })
        {
            for (int i = 0; i <= side.Length - Wave.Count; i += Wave.Count)
            {
                var age = (Wave.Indices + new Wave(i)) / Sound.Rate;
                var phase = new Wave((float)(hz * i / Sound.Rate % 64)) + Wave.Indices * (float)(hz / Sound.Rate);    // small numbers stay exact
                var loud = Die(age, ring) * (Wave.One - Die(age, attack * 3)) * (float)(.4 * t.Force);
                if (vibrato > 0)
                {
                    var sway = (float)vibrato * (Wave.One - Die(age, 2)) * Sin(age * 5.3f);
                    phase += (sway * .0002f + Die(age, .15) * .0003f) * (float)hz;    // each note is also taken from a little below
                    loud *= Wave.One + sway * .12f;
                }
                (wave(phase, age) * loud).CopyTo(side, i);
            }
        }
        return sound;
    }

    static Sound Blow(Tone t, double breath, params float[] overtones) =>
        Sing(t, .03, 60, (p, age) =>
        {
            var sum = Wave.Zero;
            for (int n = 0; n < overtones.Length; n++)
                sum += overtones[n] * (Wave.One - Die(age, .01 + .1 * n)) * Sin(p * (n + 1));
            return sum;
        }, 0, 1).Mix(Hiss(t.Hz * 2, 1.5, 60, breath * .2 * t.Force, .04, t.Seconds)).Mix(Hiss(t.Hz * 3, 1, .09, breath * t.Force, .01));

    static readonly ConcurrentDictionary<(MethodInfo, double), float[]> crowds = [];

    /// <summary>Reads a circle of sound that never repeats audibly and has no seam; the right side is half a turn behind.</summary>
    static Sound Crowd(Tone t, double attack, double cents, Func<double, int, double> level)
    {
        float[] circle = crowds.GetOrAdd((level.Method, t.Pitch), _ => Gather(t.Hz, cents, level));
        var sound = new Sound(t.Seconds);
        double rise = 0.0;
        for (int i = 0; i < sound.Length; i++)
        {
            rise += (1 - rise) / (attack * Sound.Rate);
            float loud = (float)(.15 * t.Force * rise * rise);
            sound.Left[i] = loud * circle[i % circle.Length];
            sound.Right[i] = loud * circle[(i + circle.Length / 2) % circle.Length];
        }
        return sound;
    }

    /// <summary>Each partial becomes a hill of neighbouring frequencies with random phases: no two players agree exactly.</summary>
    static float[] Gather(double hz, double cents, Func<double, int, double> level)
    {
        var random = new Random((int)hz);
        var wave = new Complex[1 << 16];
        for (int n = 1; n * hz < 12000; n++)
        {
            double centre = n * hz * wave.Length / Sound.Rate, width = Math.Max(1, centre * (Math.Pow(2, cents / 1200) - 1));
            Add(Math.Round(centre), 3 / Math.Sqrt(n));    // the leader of the section keeps it steady
            for (double place = Math.Floor(centre - 3 * width); place <= centre + 3 * width; place++)
                Add(place, Math.Exp(-.5 * Math.Pow((place - centre) / width, 2)) / Math.Sqrt(width));
            void Add(double place, double share) => wave[(int)place] += Complex.FromPolarCoordinates(level(n * hz, n) * share, random.NextDouble() * Math.Tau);
        }
        double power = Math.Sqrt(wave.Sum(x => x.Real * x.Real + x.Imaginary * x.Imaginary) / 2);
        Fourier.Transform(wave);
        return [.. wave.Select(x => (float)(x.Real / power))];
    }

    /// <summary>A drum skin or a drop: the pitch falls quickly to its place.</summary>
    public static Sound Skin(double hz, double drop, double ring, double level) =>
        Sing(new(69 + 12 * Math.Log2(hz / 440), ring * 1.2, level), .0007, ring / Math.Pow(440 / hz, .4),
            (p, age) => Sin(p + (float)(hz * (drop - 1) * .02) * (Wave.One - Die(age, .14))));

    /// <summary>Noise around one frequency that dies away in <paramref name="ring"/> seconds.</summary>
    public static Sound Hiss(double hz, double q, double ring, double level, double attack = .0005, double seconds = 0)
    {
        var sound = new Sound(seconds > 0 ? seconds : ring + attack);
        uint seed = (uint)(hz + level * 1e6);    // another force is another noise
        foreach (float[] side in new[] { sound.Left, sound.Right })
        {
            var filter = Filter.Band(hz, q);
            double fade = Math.Pow(.001, 1 / (ring * Sound.Rate)), loud = level / int.MaxValue, rise = 0;
            for (int i = 0; i < side.Length; i++, loud *= fade)
            {
                rise = Math.Min(1, rise + 1 / (attack * Sound.Rate));
                seed = seed * 1664525 + 1013904223;
                side[i] = filter.Run((float)(loud * rise * (int)seed));
            }
        }
        return sound;
    }

    static Wave Sin(Wave turns) => Vector.Sin(turns * MathF.Tau);
    static Wave Die(Wave age, double seconds) => Vector.Exp(age * (float)(-6.9 / seconds));
    static double Peak(double hz, double formant) => Math.Exp(-Math.Abs(hz - formant) / (80 + formant * .1));

    /// <summary>A sine with all its overtones, each weaker than the last by the factor <paramref name="bright"/>.</summary>
    static Wave Buzz(Wave turns, Wave bright) =>
        Sin(turns) * (Wave.One - bright * .5f) / (Wave.One - 2 * bright * Vector.Cos(turns * MathF.Tau) + bright * bright);
}
