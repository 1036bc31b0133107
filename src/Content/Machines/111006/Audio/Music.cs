/*
 * Writes the machine's three pieces of background music as patterns in text. Bg and FreeBg share
 * Theme and differ in tempo, instruments, bass and drums, while LinkBg has its own tracks but uses
 * the same chords and melodies. In both builders a part is opened with its chords first, and then
 * the tracks are filled for it. Each call makes a new Song in the machine's key.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.EmberRoost;

/// <summary>111006, the phoenix. One motif, "1 2 3 5", starts higher each time, like a fire that rises.</summary>
static class Music
{
    /// <summary>
    /// Chords and melodies go in pairs of eight bars, and a bar of melody has eight marks. The
    /// stroke after a number belongs to it and takes no place of its own: "3'--2'1'-6-" is 3', -,
    /// -, 2', 1', -, 6, -. Keep both counts when changing a bar, or the tune slips against its
    /// chords.
    /// </summary>
    const string Chords = "Cm | Ab | Eb | Bb | Fm | Ab | Gm | Cm";
    const string Tune = "1--23-5- | 6--53--. | 3--45-7- | 7--54--. | 4--56-1'- | 3'--2'1'-6- | 5--67-5- | 1'-----..";
    const string FlightChords = "Ab | Bb | Eb | Cm | Fm | Ab | Bb | Gm";
    const string Flight = "1'---6-1'- | 2'---7--- | 3'--2'7-5- | 5-----.. | 6---4-6- | 1'---6-1'- | 2'--1'7-4- | 5-----..";
    const string Roll = """
        taiko   x...x.x.
        mid     ....xxXX
        """;

    public static Song Bg() => Theme(tempo: 100, Strings, Flute, bassLine: "1--1--5-", """
        taiko   x..o..x.
        mid     ....x..o
        shaker  xoxoxoxo
        """);

    /// <summary>
    /// The shaker has sixteen marks where the other drums have eight, so it runs twice as fast as
    /// they do.
    /// </summary>
    public static Song FreeBg() => Theme(tempo: 116, Brass, Strings, bassLine: "18181818", """
        taiko   x..xx.x.
        snare   ..x...xo
        shaker  oxXxoxXxoxXxoxXx
        """);

    /// <summary>A heartbeat under a ticking harp while the rubies gather.</summary>
    public static Song LinkBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 124);
        var bells = new Track(song, Celesta, -1, .25, release: 1) { Room = .4, Echo = .15 };
        var harp = new Track(song, Harp, -3, -.3) { Room = .3 };
        var strings = new Track(song, Strings, -5, release: .4) { Room = .4 };
        var bass = new Track(song, Bass, -5) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -3);

        // Tune, flight and tune again make 3 * 8 = 24 bars. Every track plays in all three parts;
        // only the chords and the bells' melody change.
        foreach (var (chords, melody) in new[] { (Chords, Tune), (FlightChords, Flight), (Chords, Tune) })
        {
            song.Part(chords);
            bells.Melody(melody, 1, .9);
            harp.Harmony("1323132313231324", 63, .6);
            strings.Harmony("x..x..x.", 62);
            bass.Bass("1-11-11-");
            drums.Beat("""
                taiko   xo..xo..
                block   ..o...o.
                hat     xxxxxxxx
                """, Roll);
        }
        return song;
    }

    /// <summary>The tune twice, the flight, and the tune with everybody.</summary>
    static Song Theme(int tempo, Instrument lead, Instrument second, string bassLine, string beat)
    {
        var song = new Song(Soundtrack.Key, tempo);
        var tune = new Track(song, lead, release: .25) { Room = .35, Echo = .1 };
        var answer = new Track(song, second, -1, .15, release: .25) { Room = .4, Echo = .12 };
        var sparks = new Track(song, Celesta, -10, .35, release: 1) { Room = .45 };
        var harp = new Track(song, Harp, -5, -.3) { Room = .3 };
        var choir = new Track(song, Ah, -7, release: .5) { Room = .5 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -2);

        // Part must come first: harp and bass are given only a pattern, and take their chords from
        // the part that is open.
        void Begin(string chords)
        {
            song.Part(chords);
            harp.Harmony("12341234", 51);
            bass.Bass(bassLine);
            drums.Beat(beat, Roll);
        }

        Begin(Chords);
        tune.Melody(Tune);

        Begin(Chords);
        tune.Melody(Tune);
        choir.Harmony(low: 55);

        // The lead rests here, and the second instrument has its only entry. The choir goes on
        // from the part before, and the celesta waits until the last part, where it doubles the
        // tune.
        Begin(FlightChords);
        answer.Melody(Flight);
        choir.Harmony(low: 55);

        Begin(Chords);
        tune.Melody(Tune);
        sparks.Melody(Tune, 1, .6);
        choir.Harmony(low: 55);
        return song;
    }
}
