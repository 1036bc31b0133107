/*
 * Composes the game's sound effects out of instruments and the tools in Craft. A recipe starts
 * with one sound, lays others over it at given seconds and gains, may add a hall, and ends in
 * Finish, which sets the loudness. Coin is the exception: it stays unfinished, as an ingredient
 * for coin flights, wins and jackpots. Finish comes last because whatever is laid on afterwards
 * would escape its levelling and limiting. Showers use a fixed seed, so a recipe gives the same
 * result each time.
 */
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Audio.Effects;

/// <summary>One method a family. The key makes an effect agree with the music it sounds over.</summary>
public static class Effect
{
    // Hands on the desk.

    public static Sound Button() =>
        Run(Marimba, "5", "C major", 2, ring: .16).With(Hiss(3200, 1, .02, .25)).Finish(-25);

    /// <summary>
    /// Two quick notes, .05 seconds apart, over a thud that falls from about 190 to 95 Hz.
    /// </summary>
    public static Sound SpinButton() =>
        Run(Marimba, "1 5", "C major", 1, .05, .25).With(Skin(95, 2, .16, .8)).With(Whoosh(.3, 500, 2600), gain: .25).Finish(-22);

    /// <summary>
    /// Opening and closing mirror each other in notes, air and thud. Skin's second number
    /// multiplies the starting pitch, so .45 rises from about 189 to 420 Hz, while 1.8 falls from
    /// about 756.
    /// </summary>
    public static Sound Dialog(bool opens = true, string key = "C major") =>
        Run(Kalimba, opens ? "5 1'" : "1' 5", key, 1, .07, .5)
            .With(Skin(420, opens ? .45 : 1.8, .12, .7))
            .With(opens ? Whoosh(.25, 600, 2400) : Whoosh(.25, 2400, 600), gain: .2)
            .Room(.2, .5).Finish(-23);

    // Coins.

    public static Sound Coin(double pitch = 100, double force = .7) =>
        Strike(new(pitch, .35, force), (1, 1, .5), (1.49, .7, .4), (2.11, .5, .3), (2.62, .35, .2)).Mix(Hiss(7000, 1, .008, .2 * force));

    /// <summary>A handful is thrown, then one after the other arrives, higher and higher.</summary>
    public static Sound CoinFlight(double seconds = 3.2, string key = "C major") =>
        Shower(.3, 40, (_, die) => Coin(96 + die.Next(9), .5))
            .With(Whoosh(1.1, 400, 3000), gain: .3)
            .With(Shower(seconds - 1.2, 15, (at, die) => Coin(95 + 7 * at + die.Next(4), .3 + .4 * at)), .8, .8)
            .With(Run(MusicBox, "1 2 3 5 6 1' 2' 3' 5' 6' 1''", key, 1, (seconds - 1.2) / 11, .5, .6), .8, .7)
            .With(Chord(Bell, "1 3 5", key, 2, .4, .5), seconds - .4, .6)
            .Room(.2, .4).Finish(-20);

    // Reels.

    /// <summary>A soft thud, and on top of it what the reels are made of.</summary>
    public static Sound ReelStop(Instrument stuff, string key = "C major", int octave = 0) =>
        Skin(82, 1.9, .14, .9).With(Run(stuff, "1", key, octave, ring: .22), gain: .6).With(Hiss(1800, .8, .025, .35)).Finish(-22);

    /// <summary>An endless staircase: it seems to climb for ever, because each step enters softly below and leaves softly above.</summary>
    public static Sound Tension(string key = "C major", double seconds = 2.4)
    {
        var stairs = new Sound(seconds);
        // Twelve half tones, each played in four octaves at once. A thirteenth step would equal
        // the first one an octave higher, so the loop can begin again without an audible jump.
        for (int step = 0; step < 12; step++)
        {
            for (int octave = -1; octave < 3; octave++)
            {
                var tone = new Tone(new Key(key)["1"] + 12 * octave + step, .4, .8);
                // A bell curve over height, loudest .6 octaves above the key note. At step 0 the
                // lowest octave has about .03 and the one at the key note .6; at step 11 the
                // highest is down to .0005, so it can drop out unnoticed.
                double loud = Math.Exp(-1.4 * Math.Pow(octave + step / 12.0 - .6, 2));
                stairs.Mix(Marimba(tone).Mix(Strings(tone), gain: 1.2), (step + .1) * seconds / 12, loud, step % 2 - .5, .2, .2);
            }
        }
        // A heartbeat: with 2.4 seconds a beat lasts .6, and its strokes fall .06 and .24 seconds
        // into it, the second one shorter and softer.
        for (int beat = 0; beat < 4; beat++)
            stairs.Mix(Skin(58, 1.8, .3, .9), (beat + .1) * seconds / 4).Mix(Skin(58, 1.8, .2, .5), (beat + .4) * seconds / 4);
        // The reverb is mixed into the existing length instead of using Room, whose added tail
        // would make the loop longer than its twelve steps. With loop set, Finish leaves the end
        // untrimmed.
        return stairs.Mix(stairs.Reverb(1), gain: .3).Finish(-21, loop: true);
    }

    /// <summary>The first, second and third scatter: each lands higher and richer, and together they make a chord.</summary>
    public static Sound Scatter(int count, string key = "C major") =>
        Skin(70, 2, .3, .9).With(Hiss(5000, .5, .25, .3, .01))
            .With(Run(Bell, new[] { "1 5", "3 1'", "5 3' 1''" }[count - 1], key, 1, .06, .9 + .2 * count))
            .With(Run(MusicBox, new[] { "1 3 5", "1 3 5 1' 3'", "1 3 5 1' 3' 5' 1''" }[count - 1], key, 2, .045, .7, .5), .08, .6)
            .Room(.35).Finish(-20 + count);

    /// <summary>The free games are won: all bells ring, and the strings lift the curtain.</summary>
    public static Sound FreeRing(string key = "C major") =>
        Run(Bell, "1' 5 1' 5 1' 5 1' 5 1' 5 1' 5 1' 5 1' 5 1' 5", key, 1, .075, .5, .6)
            .With(Run(Harp, "1 3 5 1' 3' 5' 1'' 3'' 5''", key, 0, .12), gain: .8)
            .With(Run(Strings, "1 5 1' 3'", key, 0, .3, 1.6), gain: .9)
            .With(Chord(Brass, "1 3 5 1'", key, 0, .7), 1.3, .7).With(Skin(70, 2, .4, .9), 1.3)
            .Room(.3).Finish(-18);

    // Wins.

    /// <summary>Tier 1 to 4: a longer climb, more players, a brighter end.</summary>
    public static Sound Win(int tier, string key = "C major")
    {
        // Tier must be 1 to 4; anything else runs off the array and throws.
        string climb = new[] { "1 3 5", "1 3 5 1'", "1 3 5 1' 3' 5'", "1 3 5 1' 3' 5' 1''" }[tier - 1];
        // Spaces are one fewer than notes, so this is when the last note starts: "1 3 5 1'" has
        // three, which gives .255 seconds. The extras below enter at that moment and add up from
        // tier to tier.
        double top = .085 * climb.Count(c => c == ' ');
        var win = Run(MusicBox, climb, key, 1, .085, 1).With(Run(Marimba, climb, key, 0, .085, .5), gain: .7);
        if (tier > 1)
            win = win.With(Chord(Brass, "1 3 5", key, 0, .25 + .1 * tier, .5), top, .45);
        if (tier > 2)
            win = win.With(Crash(), top, .6).With(Skin(70, 2, .3, .8), top);
        if (tier > 3)
            win = win.With(Shower(.8, 18, (_, die) => Coin(98 + die.Next(8), .4)), top, .5);
        return win.Room(.25).Finish(-20 + tier);
    }

    /// <summary>The great wins, level 5 to 8. The number counts for 8.9 seconds; the last chord falls exactly then.</summary>
    public static Sound BigWin(int level)
    {
        // Every level other than 5, 6 or 7 takes the last row, not just 8.
        var (key, climb, home) = level switch
        {
            5 => ("F major", "F | Bb | C | Dm | Bb C", "F69"),
            6 => ("G major", "G | C | D | Em | C D", "G69"),
            7 => ("A major", "A | D | E | F#m | D E", "A69"),
            _ => ("Bb major", "Bb | Eb | F | Gm | Eb F", "Bb69"),
        };
        // Five bars of four beats in 8.9 seconds make about 134.8 beats a minute. The climb must
        // keep its five bars, or the home chord no longer meets the end of the count.
        var song = new Song(key, tempo: 5 * 4 * 60 / 8.9);
        var brass = new Track(song, Brass) { Room = .4 };
        var bells = new Track(song, Bell, -6, .3, release: .6) { Room = .4, Echo = .2 };
        var strings = new Track(song, Strings, -7, release: .4) { Room = .4 };
        var choir = new Track(song, Ah, -5, release: .5) { Room = .5 };
        var bass = new Track(song, Synth, -4, release: .05);
        var drums = new Track(song, Drums.Kit);

        song.Part(climb);
        brass.Melody("1-1135-- | 6-6654-- | 5-5672'-- | 1'-7-6-5- | 4-5-6-7-");
        // Brass, bass and drums play at every level; bells join from 6, strings from 7 and the
        // choir from 8.
        if (level > 5)
            bells.Harmony("1234234534564567", 60);
        if (level > 6)
            strings.Harmony(low: 57);
        if (level > 7)
            choir.Harmony("x---x---", 57);
        bass.Bass("1.111.11");
        drums.Beat("kick x.x.x.x.\nsnare ..x...x.\nshaker xoxoxoxoxoxoxoxo", "kick x.x.x.x.\nsnare x.xxx.xxxxxxXXXX");

        song.Part(home);
        brass.Melody("1'---....").Harmony("x---....", 58);
        bells.Melody("5'----...");
        bass.Bass("1---....");
        drums.Beat("kick X...\ncrash X...\ntaiko X...");

        song.Part(home);    // an empty bar: here the hall rings out
        return song.Render().Finish(-18 + (level - 5) * .7);
    }

    /// <summary>Mini, minor, major, grand (1 to 4): alarm bells over a rising fanfare.</summary>
    public static Sound Jackpot(int rank, string key = "C major")
    {
        // When the eighth sign of both brass lines starts, .98 seconds in. The rest counts as a
        // step, so a change to either line's length or pace must be carried over here.
        const double top = 7 * .14;
        // Rank 1 rings 7 pairs, 14 notes of .07 seconds, and so fills just the .98 seconds before
        // the chord; rank 4 rings 16 pairs and goes on well past it.
        return Run(Bell, string.Join(' ', Enumerable.Repeat("1' 5", 4 + 3 * rank)), key, 1, .07, .5, .6)
            .With(Run(Brass, "1 1 3 5 . 3 5 1'", key, 0, .14, .4, .9), gain: .9)
            .With(Run(Brass, "5, 5, 1 3 . 1 3 5", key, 0, .14, .4, .7), gain: .9)
            .With(Chord(Brass, "1 3 5 1'", key, 0, .5 + .4 * rank), top, .6)
            .With(Chord(Strings, "1 3 5 1' 3'", key, 0, .6 + .5 * rank), top, .8)
            .With(Skin(66, 2, .8, 1), top)
            .With(Shower(.5 + .6 * rank, 22, (_, die) => Coin(96 + die.Next(10), .45)), top, .5)
            .Room(.35, 1.6).Finish(-18 + rank);
    }

    // Wheels.

    public static Sound Tick(double force = .7) =>
        Strike(new(84, .08, force), (1, 1, .07), (2.7, .6, .03), (5.1, .3, .02)).With(Hiss(2600, 1.2, .015, .6 * force)).Finish(-26);

    /// <summary>A wheel that slows down: the pegs come later and later.</summary>
    public static Sound Wheel(double seconds, int pegs = 60)
    {
        var wheel = new Sound(seconds + .3).Mix(Whoosh(seconds, 1400, 250, .8, .1), gain: .2);
        // Rendered once and mixed in again for each peg.
        var tick = Tick();
        // The times follow a wheel that brakes evenly. With 60 pegs in 4 seconds, peg 30 comes at
        // 1.17 and peg 59 at 3.48; the gap grows from .03 to .21 seconds.
        for (int peg = 0; peg < pegs; peg++)
            wheel.Mix(tick, seconds * (1 - Math.Sqrt(1 - (double)peg / pegs)), .6 + .4 * peg / pegs);
        return wheel.Finish(-23);
    }

    // Water.

    /// <summary>It loops, so what sways makes whole turns.</summary>
    public static Sound Water(double seconds = 5, double drops = 9) =>
        Air(seconds, 450, .5).Through(Filter.Low(1600))
            .Shape(t => .25 + .08 * Math.Sin(Math.Tau * 2 * t / seconds))
            .Mix(Shower(seconds, drops, (_, die) => Skin(300 + die.Next(700), .5, .06 + .08 * die.NextDouble(), .6)))
            .Finish(-26, loop: true);

    /// <summary>
    /// Size stretches the air and the shower of drops, not the loudness, which Finish levels.
    /// </summary>
    public static Sound Splash(double size = 1) =>
        Whoosh(.7 * size, 2500, 500, .6, .12).With(Skin(110, 2, .25, .7))
            .With(Shower(.6 * size, 30, (_, die) => Skin(500 + die.Next(1200), .5, .07, .4)), .1, .7)
            .Room(.25, .6).Finish(-21);

    // Magic and blows.

    /// <summary>A handful of stars, rising or falling.</summary>
    public static Sound Sparkle(bool rises = true, string key = "C major", double seconds = .9)
    {
        // Both lists have 14 steps, matching the division by 14 below; a longer list would outlast
        // the air.
        string steps = rises ? "1 2 3 5 6 1' 2' 3' 5' 6' 1'' 2'' 3'' 5''" : "5'' 3'' 2'' 1'' 6' 5' 3' 2' 1' 6 5 3 2 1";
        return Run(MusicBox, steps, key, 1, seconds / 14, .6, .6)
            .With(Run(Harp, steps, key, 0, seconds / 14, .8, .6), gain: .8)
            .With(rises ? Whoosh(seconds, 2500, 8000) : Whoosh(seconds, 8000, 2500), gain: .12)
            .Room(.4).Finish(-21);
    }

    /// <summary>The curtain between two scenes: air gathers, then the new place opens with a chord.</summary>
    public static Sound Curtain(string key = "C major")
    {
        // The air peaks at 1.36 seconds and the harp's ninth note starts at 1.42, so the chord at
        // 1.44 lands right behind both.
        const double seconds = 1.6, opening = seconds * .9;
        return Whoosh(seconds, 200, 3500, 1, .85)
            .With(Run(Harp, "1 3 5 1' 3' 5' 1'' 3'' 5''", key, 0, seconds / 9, .9, .7), gain: .8)
            .With(Chord(Strings, "1 5 1' 3'", key, 0, 1.4), opening)
            .With(Skin(60, 2.2, .9, 1), opening).With(Crash(), opening, .7)
            .Room(.35, 1.5).Finish(-19);
    }

    /// <summary>
    /// The ring enters at .7 of the length, exactly where the air is loudest.
    /// </summary>
    public static Sound Blade(double seconds = .4) =>
        Whoosh(seconds, 900, 5200, 2, .7)
            .With(Strike(new(91, .6, .6), (1, 1, .5), (1.42, .8, .45), (2.13, .6, .35), (2.96, .4, .25)), seconds * .7, .35)
            .Finish(-21);

    /// <summary>
    /// Size lengthens the thud and both noises alike; the final loudness stays the same.
    /// </summary>
    public static Sound Blast(double size = 1) =>
        Skin(48, 3, .7 * size, 1).With(Hiss(300, .4, .6 * size, 2)).With(Hiss(2200, .5, .2 * size, .5)).Room(.25, 1).Finish(-18);

    /// <summary>
    /// Partials at uneven multiples sound like metal, yet the lowest still follows the key.
    /// </summary>
    public static Sound Clank(string key = "C major") =>
        Strike(new(new Key(key)["1"] + 12, .5, .7), (1, 1, .3), (1.47, .8, .25), (2.09, .8, .2), (3.4, .5, .12))
            .With(Skin(90, 2, .12, .8)).With(Hiss(3000, 1, .02, .5)).Finish(-22);

    /// <summary>A short call, with a chord at its end.</summary>
    public static Sound LevelUp() =>
        Run(Brass, "1 1 1 3 5 . 1'", "C major", 0, .11, .3).With(Chord(Brass, "1 3 5 1'", "C major", 0, 1), .66, .6)
            .With(Run(Harp, "1 2 3 5 6 1' 2' 3' 5' 1''", "C major", 1, .05), .6).With(Crash(), .66, .6)
            .Room(.3).Finish(-18);
}
