/*
 * Makes two pieces of audio for the free bonus: the ticking of the daily wheel and a swing tune.
 * WheelRoll computes when each peg passes, mixes one tick at each of those times and appends a
 * ready-made slowing wheel. Luxury writes three parts of eight chords each and passes the tune
 * between brass and vibes.
 */
using Parlune.Content.Audio;
using Parlune.Content.Audio.Effects;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Activities.FreeBonus;

static class Music
{
    /// <summary>The pegs pass as the daily wheel turns: faster and faster, evenly, then slower until it rests.</summary>
    public static Sound WheelRoll()
    {
        // The mean speed while speeding up is half the full speed, hence the division by 2: 20 *
        // 2.2 / 2 = 22 pegs. The slowing end gets 20 * 4.6 / 2 = 46 in the same way, so the speeds
        // meet at both joins.
        const double speedUp = 2.2, even = 2, slowDown = 4.6, pegsPerSecond = 20;
        const double pegsOfSpeedUp = pegsPerSecond * speedUp / 2;
        var roll = Effect.Wheel(slowDown, (int)(pegsPerSecond * slowDown / 2));
        var start = new Sound(speedUp + even + .3);
        var tick = Effect.Tick();
        // Peg 61 is the last one, at 2.2 + 39 / 20 = 4.15 seconds. Peg 62 would fall at 4.2, just
        // where the slowing roll takes over, and the extra .3 seconds of the sound let the last
        // ticks ring out.
        for (int peg = 1; peg < pegsOfSpeedUp + even * pegsPerSecond; peg++)
            start.Mix(tick, TimeOf(peg));
        return start.Finish(-23).With(roll, speedUp + even).Finish(-23);

        // Under even acceleration the pegs passed grow with the square of time, so the time is a
        // square root: peg 11 of 22 comes at 2.2 * √0.5, about 1.56 seconds.
        static double TimeOf(int peg) =>
            peg < pegsOfSpeedUp ? speedUp * Math.Sqrt(peg / pegsOfSpeedUp) : speedUp + (peg - pegsOfSpeedUp) / pegsPerSecond;
    }

    /// <summary>A big band that shows off: brass over a walking bass.</summary>
    public static Song Luxury()
    {
        // A melody bar has eight steps, and an apostrophe belongs to the digit before it:
        // "1'--6-..." is eight steps, not nine. Keep that count, and the eight bars to a part,
        // when changing a line.
        var song = new Song("C major", tempo: 126, swing: .62);
        var brass = new Track(song, Brass) { Room = .3 };
        var vibes = new Track(song, Vibes, -3, .3, release: 1) { Room = .3 };
        var piano = new Track(song, Piano, -6, -.3) { Room = .25 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -2);

        const string chords = "C69 | Am7 | Dm7 | G7 | Em7 | Am7 | Dm7 | G7";
        const string swing = """
            soft    x...x...
            hat     x.xxx.xx
            clap    ..x...x.
            """;

        song.Part(chords);
        brass.Melody("3-56-5-. | 1'--6-... | 2-46-4-. | 7--5-... | 3-57-5-. | 1'--6-3-. | 4-32-6-. | 5---....");
        piano.Harmony("x--x.... | ..x-.x..");
        bass.Bass("1-5-1-5- | 1-5-1->-");
        drums.Beat(swing);

        song.Part(chords);
        vibes.Melody("1'-65-35- | 6---3-.. | 2'-1'6-46- | 5---2-.. | 7-53-57- | 1'---6-.. | 6-42-46- | 5---..12");
        brass.Harmony("........ | ....x..x", 55);
        piano.Harmony("x--x.... | ..x-.x..");
        bass.Bass("1-5-1-5- | 1-5-1->-");
        drums.Beat(swing);

        song.Part("Fmaj7 | Fmaj7 | Em7 | Am7 | Dm7 | Em7 | Dm7 | G7");
        brass.Melody("6--1'6-.. | ........ | 5--75-.. | ........ | 4--64-2- | 5--75-3- | 6-1'-2'-1'- | 7--5--..");
        vibes.Melody("........ | 3'-1'6-46- | ........ | 1'-65-35- | ........ | ........ | ........ | ......2.");
        piano.Harmony("..x...x.");
        bass.Bass("1-5-1-5- | 1-5-1->-");
        drums.Beat(swing);
        return song;
    }
}
