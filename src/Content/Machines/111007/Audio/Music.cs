/*
 * Composes the machine's four pieces of background music, all in three-beat bars and all built on
 * the Ball chords and the Tune. Each method makes a song and its tracks, then opens a section with
 * Part and lets the tracks write into it. The order matters, because Harmony and Bass are given
 * only patterns and take their chords from the section. LinkBg and BonusBg share Interlude and
 * differ in voice, tempo and drums.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>A waltz on glass; the tune takes one step more with every phrase, until the clock calls.</summary>
static class Music
{
    /// <summary>
    /// Sixteen bars, as many as Tune has; a bar added to one needs a bar in the other. The chords
    /// are named for E flat major while the melodies count scale steps, so another key would need
    /// new chords here.
    /// </summary>
    const string Ball = "Eb | Eb | Eb | Cm7 | Ab6 | Ab6 | Fm7 | Fm7 | Bb | Bb7 | Bb7 | Gm7 | Ab6 | Fm7 | Bb7 | Eb69";
    /// <summary>
    /// Every fourth bar starts a phrase a step higher: 5, 6, 7, then 1' in bars 1, 5, 9 and 13.
    /// </summary>
    const string Tune = "5-- | 3-4 | 5-- | 1'-7 | 6-- | 4-5 | 6-- | 2'-1' | 7-- | 5-6 | 7-- | 3'-2' | 1'-- | 6-4 | 3-2 | 1--";

    /// <summary>
    /// Three sections of sixteen bars: the tune on glass, a middle part led by strings, and the
    /// tune again with flute and glass together. That is 144 beats, or 57.6 seconds at a tempo of
    /// 150.
    /// </summary>
    public static Song Bg()
    {
        var song = new Song(Soundtrack.Key, tempo: 150, beats: 3);
        var glass = new Track(song, Celesta, release: 1) { Room = .4, Echo = .15 };
        var flute = new Track(song, Flute, -2, .2) { Room = .45 };
        var harp = new Track(song, Harp, -5, width: .5, release: 1) { Room = .4 };
        var strings = new Track(song, Strings, -4, release: .5) { Room = .4 };
        var bass = new Track(song, Bass, -4);
        var drums = new Track(song, Drums.Kit, -3);

        song.Part(Ball);
        glass.Melody(Tune, 1);
        Dance();

        song.Part("Cm7 | Gm7 | Ab6 | Eb69 | Fm7 | Cm7 | Bb7sus | Bb7 | Cm7 | Gm7 | Ab6 | Eb69 | Fm7 | Ab6 | Bb7sus | Bb7");
        strings.Melody("1'-- | 7-5 | 6-- | 5-- | 4-6 | 5-3 | 4-- | 2-- | 1'-- | 7-5 | 6-- | 5-- | 4-6 | 1'-6 | 5-- | 5--", force: 1);
        // Six signs fill a bar of three beats, so each lasts half a beat; the leading dot leaves
        // the downbeat to the harp and bass.
        glass.Harmony(".45654", 62, .5);
        Dance();

        song.Part(Ball);
        flute.Melody(Tune);
        glass.Melody(Tune, 1, .6);
        strings.Harmony(low: 57, force: .5);
        Dance();
        return song;

        // Uses the harp, bass and drums of the enclosing method, so these must be assigned before
        // the first call, and Part must have opened the section.
        void Dance()
        {
            harp.Harmony("1.3.4.");
            bass.Bass("1-- | 5--");
            drums.Beat("""
                soft    x.....
                shaker  ..x.x.
                """, fill: """
                soft    x.....
                block   x.x.x.
                """);
        }
    }

    /// <summary>The same waltz at the height of the ball: faster, with the tower's bells.</summary>
    public static Song FreeBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 168, beats: 3);
        var strings = new Track(song, Strings, release: .4) { Room = .4 };
        var horn = new Track(song, Brass, -1, -.15) { Room = .35 };
        var bells = new Track(song, Bell, -9, .3, release: .6) { Room = .4 };
        var harp = new Track(song, Harp, -5, width: .5, release: .6) { Room = .35 };
        var bass = new Track(song, Bass, -3);
        var drums = new Track(song, Drums.Kit, -2);

        // The strings lead twice through the same track object, so both passes share its settings
        // and the song gets no second string track.
        foreach (var lead in new[] { strings, horn, strings })
        {
            song.Part(Ball);
            lead.Melody(Tune);
            bells.Harmony("345 | 3--", 62, .6);
            // The harp runs in six half beats under the horn, and only answers on the second and
            // third beats under the strings.
            harp.Harmony(lead == horn ? "123432" : ".xx");
            bass.Bass("1-8 | 5-8");
            drums.Beat("kick x.....\nsnare ..o.o.\nshaker ..o.o.", fill: "kick x.....\nsnare ..xxXX");
        }

        return song;
    }

    /// <summary>The picks: the clock ticks under a music box.</summary>
    public static Song LinkBg() => Interlude(MusicBox, 156, "soft x.....\nblock x.o.o.\nshaker .o.o.o");

    /// <summary>The map: a flute over the trot of the horses.</summary>
    public static Song BonusBg() => Interlude(Flute, 138, "soft x.....\nrim ..xo.x");

    /// <summary>
    /// Eight bars of introduction, sixteen of the tune and sixteen of the middle part make 120
    /// beats: about 46 seconds at 156 and 52 at 138. The strings join only for the tune.
    /// </summary>
    static Song Interlude(Instrument voice, int tempo, string beat)
    {
        var song = new Song(Soundtrack.Key, tempo, beats: 3);
        var lead = new Track(song, voice, release: .4) { Room = .4, Echo = .12 };
        var zither = new Track(song, Zither, -4, width: .5, release: .6) { Room = .35 };
        var strings = new Track(song, Strings, -11, release: .5) { Room = .4 };
        var bass = new Track(song, Bass, -4);
        var drums = new Track(song, Drums.Kit, -3);

        song.Part("Eb | Cm7 | Ab6 | Bb | Eb | Cm7 | Fm7 | Bb7");
        lead.Melody("345 | 6-. | 456 | 7-. | 1'75 | 6-5 | 4-3 | 2-.", 1);
        Accompany();

        song.Part(Ball);
        lead.Melody(Tune);
        strings.Harmony(low: 57, force: .5);
        Accompany();

        song.Part("Cm7 | Gm7 | Ab6 | Eb69 | Fm7 | Cm7 | Bb7sus | Bb7 | Cm7 | Gm7 | Ab6 | Eb69 | Fm7 | Ab6 | Bb7sus | Bb7");
        lead.Melody("1'71' | 7-5 | 656 | 5-. | 456 | 5-3 | 454 | 2-. | 1'71' | 7-5 | 656 | 5-. | 456 | 1'-6 | 5-4 | 2-.", 1);
        Accompany();
        return song;

        // Repeats the same backing in all three sections, with the caller's beat passed on
        // unchanged.
        void Accompany()
        {
            zither.Harmony("1.3.2.");
            bass.Bass("1.. | 5..");
            drums.Beat(beat);
        }
    }
}
