/*
 * Composes the four background pieces of machine 111008 from shared chords, tunes and drum
 * patterns. Three of them come from Shift, which differs by tempo, instruments, beat and bass
 * line; LinkBg is built on its own and has no melody. A song grows part by part: song.Part sets
 * the chords first, then the tracks add what they play over them. The key comes from Soundtrack,
 * so the music and the short sounds agree.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>111008, tin robots. One motif in short notes, "1 . 1 2 3 . 5", runs like clockwork through every piece.</summary>
static class Music
{
    /// <summary>
    /// Eight bars, like the tune; "F Gm" puts two chords into one bar.
    /// </summary>
    const string Chords = "C | Bb | F | C | C | Bb | F Gm | C";
    /// <summary>
    /// Bars have eight steps, and a mark as in 1' belongs to its note and is no step: "4.456.1'."
    /// still counts eight. Keep to this when editing, or the tune no longer fits the chords.
    /// </summary>
    const string Tune = "1.123.5. | 4.432-.. | 4.456.1'. | 5.543-.. | 1.123.5. | 7.654-.. | 6.545.2. | 1---....";
    const string BridgeChords = "F | F | C | Am | Dm | F | Bb | Gm";
    const string Bridge = "6---5-4- | 6-1'---.. | 5---4-3- | 3-6---.. | 4---3-2- | 4-6---.. | 7---6-4- | 5---2-..";

    const string Clockwork = """
        soft    x...x...
        block   ..o...o.
        hat     xoxoxoxo
        """;

    /// <summary>
    /// The shaker line has sixteen steps where the kick has eight, so lines of one pattern may
    /// differ in fineness.
    /// </summary>
    const string NightShift = """
        kick    x.x.x.x.
        clap    ..x...x.
        shaker  oxXxoxXxoxXxoxXx
        """;

    const string Ratchet = """
        soft    x...x...
        rim     ..x.x.x.xxxxxxXX
        """;

    /// <summary>
    /// Not full, so the strings wait until the bridge.
    /// </summary>
    public static Song Bg() => Shift(tempo: 120, Marimba, Synth, Clockwork, "1.5.1.5.", full: false);

    /// <summary>
    /// The one piece that is full: strings play from the first part on.
    /// </summary>
    public static Song FreeBg() => Shift(tempo: 130, Synth, Bell, NightShift, "18181818", full: true);

    /// <summary>Ticking in place of the tune, while the robots lock.</summary>
    public static Song LinkBg()
    {
        // Uses its own tempo and tracks, but the same chords as the other pieces.
        var song = new Song(Soundtrack.Key, tempo: 126);
        var ticks = new Track(song, Marimba, -1, .25) { Room = .3, Echo = .15 };
        var strings = new Track(song, Strings, -8, -.2, release: .4) { Room = .4 };
        var bass = new Track(song, Synth, -6, release: .05) { Room = .02 };
        var drums = new Track(song, Drums.Kit, -1);

        (string Chords, string Pattern)[] parts = [(Chords, "13231323"), (BridgeChords, "1232123412321234"), (Chords, "1.123.4.")];
        // Every track is written once in each round, which keeps them together through the three
        // parts.
        foreach (var (chords, pattern) in parts)
        {
            song.Part(chords);
            ticks.Harmony(pattern, 69);
            strings.Harmony(low: 55);
            bass.Bass("1.11.1.1");
            drums.Beat(Clockwork, Ratchet);
        }

        return song;
    }

    /// <summary>The tune on a toy's bells, while the small machines spin.</summary>
    public static Song BonusBg() => Shift(tempo: 140, Celesta, Marimba, NightShift, "1.5.8.5.", full: false);

    static Song Shift(int tempo, Instrument lead, Instrument second, string beat, string bassLine, bool full)
    {
        var song = new Song(Soundtrack.Key, tempo);
        var tune = new Track(song, lead) { Room = .3, Echo = .12 };
        var answer = new Track(song, second, -3, .3) { Room = .35, Echo = .15 };
        var piano = new Track(song, Piano, -5, -.3) { Room = .25, Chorus = .4 };
        // Strings that play throughout get -8 here, and those that enter at the bridge get -13.
        var strings = new Track(song, Strings, full ? -8 : -13, release: .4) { Room = .4 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -1);

        // Writes the accompaniment alone. Tune and answer are added after each call, because they
        // differ from part to part.
        void Part(string chords, bool withStrings)
        {
            song.Part(chords);
            piano.Harmony(".x.x.x.x | .x.x.xx.");
            bass.Bass(bassLine);
            drums.Beat(beat, Ratchet);
            if (withStrings)
            {
                strings.Harmony(low: 57);
            }
        }

        // Four parts of eight bars: the tune, the tune with short answers, the bridge, and the
        // tune again.
        Part(Chords, withStrings: full);
        tune.Melody(Tune, 1);

        Part(Chords, withStrings: full);
        tune.Melody(Tune, 1);
        answer.Harmony("........ | ......32", 62, .6);

        // The second instrument leads in the bridge while the first is silent, and the strings are
        // in from here on in every piece.
        Part(BridgeChords, withStrings: true);
        answer.Melody(Bridge, 1);

        // Both instruments now play the same tune together.
        Part(Chords, withStrings: true);
        tune.Melody(Tune, 1);
        answer.Melody(Tune, 0, .6);
        return song;
    }
}
