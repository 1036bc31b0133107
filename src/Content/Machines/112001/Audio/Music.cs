/*
 * Composes three pieces of background music as note strings laid over chords. Bg and FreeBg differ
 * only in tempo and patterns and share the form and instruments in Procession, while BonusBg sets
 * up its own. Each song is made first, then its tracks, and then a local Verse adds one part after
 * another. Within Verse, song.Part comes first, because the melody, harmony, bass and beat calls
 * after it name no chords or position of their own.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Coinscale;

/// <summary>A procession on five notes (1 2 3 5 6): brass calls, the zither answers, a gong opens each part.</summary>
static class Music
{
    /// <summary>
    /// Eight bars, with two chords sharing the seventh. A tune sung over them needs eight bars as
    /// well.
    /// </summary>
    const string CallChords = "G | Em7 | Asus | Dsus | G | Em7 | C69 Dsus | G";
    const string AnswerChords = "C69 | G | Em7 | Dsus | C69 | G | Asus | Dsus";
    /// <summary>
    /// Sixteen steps to a row, where the ordinary beats have eight, which leaves room for the quick
    /// strokes at the end.
    /// </summary>
    const string Roll = "taiko x...x...x.......\nmid ..x...x...xx....\nhigh ............xxXX";

    /// <summary>
    /// Every tune has eight bars of eight steps. A mark after a digit belongs to that note and
    /// takes no step: 6-656-1'- is 6, -, 6, 5, 6, -, 1', -, which makes eight.
    /// </summary>
    public static Song Bg() => Procession(
        tempo: 104,
        call: "1--23-5- | 6-533--. | 2--35-6- | 5-322--. | 3--56-1'- | 6-533-5- | 3-212-32 | 1-----..",
        answer: "6-656-1'- | 5---3-.. | 3-323-5- | 2-----.. | 6-656-1'- | 5-653-5- | 6-532-3- | 5-----..",
        ripple: "1-3-2-3-",
        steps: "1---5-5-",
        beat: "taiko x...x.x.\nblock ..x...xo\nshaker xoxoxoxo");

    /// <summary>The red hour: the procession breaks into a dance.</summary>
    public static Song FreeBg() => Procession(
        tempo: 120,
        call: "1-123-55 | 66533-.. | 2-235-66 | 55322-.. | 3-356-1'1' | 66533-5- | 33212-32 | 1-1-1-..",
        answer: "65656-1'6 | 56533-.. | 32323-53 | 2-232-.. | 65656-1'6 | 56533-5- | 66532-23 | 5-----..",
        ripple: "13243243",
        steps: "1-5-1-55",
        beat: "taiko x..xx.x.\nhigh ..x..x.x\nopen ..x...x.\nshaker xoxoxoxo");

    /// <summary>The respins: short questions over running drums, on chords that never come home.</summary>
    public static Song BonusBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 128);
        var zither = new Track(song, Zither, 0, -.2, release: .5) { Room = .35, Echo = .15 };
        var brass = new Track(song, Brass, -1, .15) { Room = .35 };
        var marimba = new Track(song, Marimba, -6, .35, width: .4) { Room = .3 };
        var strings = new Track(song, Strings, -9, release: .5) { Room = .5 };
        var bass = new Track(song, Bass, -6) { Room = .05 };
        var drums = new Track(song, Drums.Kit, -4) { Room = .25 };

        // Three verses of eight bars: zither, brass, then the zither again with the first tune
        // made busier, so that 3-323-.. becomes 33233-.. in its opening bar.
        Verse(zither, "3-323-.. | 3-356-.. | 6-656-.. | 5-322-.. | 3-323-.. | 6-653-.. | 2-235-6- | 5-----..");
        Verse(brass, "3--56--. | 6-533--. | 3--56-1'- | 5-----.. | 6--53--. | 3-566--. | 6-532-3- | 2-----..");
        Verse(zither, "33233-.. | 32356-.. | 66566-.. | 55322-.. | 33233-.. | 66533-.. | 21235-6- | 5-----..");
        return song;

        // Takes no chords, unlike the Verse in Procession, since all three verses run over the
        // same eight bars. Only the singer and the tune change.
        void Verse(Track singer, string tune)
        {
            song.Part("Em7 | Em7 | C69 | Dsus | Em7 | C69 | Asus | Dsus");
            singer.Melody(tune);
            marimba.Harmony("12131213");
            strings.Harmony(low: 57);
            bass.Bass("1-11-15-");
            drums.Beat("taiko x..x..x.\nblock xoxoxoxo\nshaker .x.x.x.x", Roll);
        }
    }

    static Song Procession(int tempo, string call, string answer, string ripple, string steps, string beat)
    {
        var song = new Song(Soundtrack.Key, tempo: tempo);
        var brass = new Track(song, Brass, 0, .1) { Room = .35, Echo = .08 };
        var zither = new Track(song, Zither, -1, -.25, width: .3, release: .8) { Room = .35, Echo = .1 };
        var harp = new Track(song, Harp, -7, .3, width: .5, release: .6) { Room = .35 };
        var strings = new Track(song, Strings, -9, release: .6) { Room = .5 };
        var gong = new Track(song, Gong, -12, release: 3) { Room = .5 };
        var bass = new Track(song, Bass, -4) { Room = .05 };
        var drums = new Track(song, Drums.Kit, -2) { Room = .25 };

        Verse(CallChords, zither, call);
        Verse(CallChords, brass, call);
        Verse(AnswerChords, zither, answer);
        Verse(CallChords, brass, call);
        // Comes after the last Verse and opens no new part, so the zither doubles the brass in the
        // closing call, at half force. Placed earlier, it would fall on another verse.
        zither.Melody(call, 1, force: .5);
        return song;

        // The accompaniment is the same in each verse: ripple, steps and beat come from
        // Procession's arguments, and only chords, singer and tune vary.
        void Verse(string chords, Track singer, string tune)
        {
            song.Part(chords);
            singer.Melody(tune);
            // One note in the first bar and seven bars of rest, which matches the eight bars of
            // both chord lines.
            gong.Melody("1,,------- | . | . | . | . | . | . | .");
            harp.Harmony(ripple);
            strings.Harmony(low: 57);
            bass.Bass(steps);
            drums.Beat(beat, Roll);
        }
    }
}
