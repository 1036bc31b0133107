namespace Parlune.Content.Audio.Effects;

/// <summary>Tools for effects. A recipe lays a few of these over each other.</summary>
public static class Craft
{
    /// <summary>Notes one after the other, in steps of a key: "1 3 5 1'". Each rings on for a while.</summary>
    public static Sound Run(Instrument play, string steps, string key, int octave = 1, double step = .09, double ring = .8, double force = .8)
    {
        string[] signs = steps.Split(' ');
        var run = new Sound(step * signs.Length + ring);
        for (int i = 0; i < signs.Length; i++)
        {
            if (signs[i] != ".")
                run.Mix(play(new(new Key(key)[signs[i]] + 12 * octave, ring, force)), i * step, 1, .3 * (i % 2 * 2 - 1), ring * .5, ring * .5);
        }
        return run;
    }

    public static Sound Chord(Instrument play, string steps, string key, int octave = 0, double ring = .8, double force = .7) =>
        Run(play, steps, key, octave, .004, ring, force);

    public static Sound Crash(double force = .5) => Drums.Kit(new(Drums.Key("crash"), 2, force));

    /// <summary>Steady noise of one colour, on a ring: the filter has heard the end before it starts.</summary>
    public static Sound Air(double seconds, double hz, double q, Func<double, double>? move = null) =>
        Instruments.Hiss(2000, .03, 99, 1, seconds: seconds).Through(Filter.Band(hz, q), move);

    /// <summary>Moving air: noise that slides from one colour to another and is loudest at its peak (0 to 1).</summary>
    public static Sound Whoosh(double seconds, double from, double to, double q = 1.5, double peak = .6) =>
        Air(seconds, from, q, time => from * Math.Pow(to / from, time / seconds))
            .Shape(time => Math.Pow(time / seconds < peak ? time / seconds / peak : (1 - time / seconds) / (1 - peak), 2));

    /// <summary>Many small sounds at chance moments; the function gets the progress from 0 to 1 and a die.</summary>
    public static Sound Shower(double seconds, double perSecond, Func<double, Random, Sound> drop)
    {
        var die = new Random(5);
        var shower = new Sound(seconds + 1);
        for (double time = 0.0; time < seconds; time += (.4 + 1.2 * die.NextDouble()) / perSecond)
            shower.Mix(drop(time / seconds, die), time, .6 + .4 * die.NextDouble(), die.NextDouble() - .5);
        return shower;
    }

    /// <summary>Puts an effect into a hall that rings on after it.</summary>
    public static Sound Room(this Sound dry, double amount = .3, double seconds = 1.2) =>
        dry.With(dry.With(new Sound(dry.Seconds + seconds)).Reverb(seconds), gain: amount);

    /// <summary>The last step of every effect: right loudness, no silence behind it, and a soft end unless it is a loop.</summary>
    public static Sound Finish(this Sound sound, double loudness, bool loop = false)
    {
        double gain = sound.GainTo(loudness);
        sound = sound.Shape(_ => gain).Limit();
        if (loop)
            return sound;
        double end = new[] { sound.Left, sound.Right }.Max(side => Array.FindLastIndex(side, x => Math.Abs(x) > .0008)) / (double)Sound.Rate;
        return new Sound(end + .06).Mix(sound, .003, held: end - .05, release: .1);    // the moment of silence keeps the first stroke whole in the packed file
    }
}
