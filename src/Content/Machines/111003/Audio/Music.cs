/*
 * Composes three pieces of music for machine 111003. Bg and FreeBg share the form in Band: a verse
 * for trumpets, one for marimba, a bridge and a last, fuller verse, with fiesta choosing the
 * livelier patterns. BonusBg has chords and a form of its own. In each section Part comes first
 * with the chords, and the tracks then add what they play over them.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>111003, chili and suns. Two trumpets in thirds on a hot square, over a strummed guitar.</summary>
static class Music
{
    const string Verse = "E | E | B7 | B7 | A | E | B7 | E";
    /// <summary>
    /// Each tune has eight bars to match the eight chords of its part, and each bar has eight
    /// steps, where an accidental or octave mark takes no step of its own. Keep these lengths when
    /// editing, or the voices drift apart.
    /// </summary>
    const string Tune = "5-55-345 | 5-3---.. | 4-44-234 | 4-2---.. | 6-66-456 | 5-55-345 | 4-5-4-2- | 3-----..";
    /// <summary>
    /// Runs step for step under Tune, mostly a third lower: 3 under 5, and 2 under 4.
    /// </summary>
    const string Thirds = "3-33-123 | 3-1---.. | 2-22-7,7,2 | 2-7,---.. | 4-44-234 | 3-33-123 | 2-2-2-7,- | 1-----..";
    const string Bridge = "A | A | E | E | F#m | F#m | B | B7";
    const string Answer = "6---1'-76 | 6---4-.. | 5---1'-75 | 5---3-.. | 4---6-54 | 4---2-34 | 5-6-7-65 | 5---4-..";
    const string Fill = "soft x..x....\nsnare ....xxXX";

    public static Song Bg() => Band(tempo: 112, "soft x..x..x.\nrim ..x..x.x\nshaker xoxXxoxX", fiesta: false);

    /// <summary>
    /// The shaker has sixteen strokes to the eight steps of kick and clap, where the one in Bg has
    /// eight.
    /// </summary>
    public static Song FreeBg() => Band(tempo: 124, "kick x.x.x.x.\nclap ...x..x.\nshaker xoxXxoxXxoxXxoxX", fiesta: true);

    /// <summary>Respins and picks: the guitar circles round a half step, and the trumpet only calls.</summary>
    public static Song BonusBg()
    {
        var song = new Song("E major", tempo: 128);
        var trumpet = new Track(song, Brass, -1) { Room = .35, Echo = .18 };
        var marimba = new Track(song, Marimba, -4, .3) { Room = .3 };
        var guitar = new Track(song, Guitar, -3, -.3) { Room = .25, Strum = .002 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -2);

        // The same eight bars are played three times, and the trumpet stays out of the first.
        foreach (var calls in (bool[])[false, true, true])
        {
            // F and Am contain C, and G contains D, both of which are sharp in E major. The
            // trumpet's melody therefore writes them as b6 and b7.
            song.Part("E | F | G | F | Am | G | F | E");
            if (calls)
                trumpet.Melody("5-555--. | b6---4--. | b7-b7b7b7--. | b6-5-4--. | 1'-1'1'1'--. | b7-b6-5--. | b6-5-4-b6- | 5-----..");
            marimba.Harmony("13231323", 57, .6);
            guitar.Harmony("x..x..x. | x.xx.xx.");
            bass.Bass("1--1--5-");
            drums.Beat("soft x..x..x.\nrim x.x.x.x.\nshaker xoxoxoxoxoxoxoxo", Fill);
        }
        return song;
    }

    static Song Band(double tempo, string beat, bool fiesta)
    {
        var song = new Song("E major", tempo);
        var first = new Track(song, Brass, 0, -.15) { Room = .3, Echo = .1 };
        var second = new Track(song, Brass, -4, .3) { Room = .3 };
        var marimba = new Track(song, Marimba, -2, .2) { Room = .3 };
        var guitar = new Track(song, Guitar, -4, -.35) { Room = .25, Strum = .002 };
        var strings = new Track(song, Strings, fiesta ? -6 : -7, release: .4) { Room = .4 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -2);

        // Adds the rhythm section to the part opened last. Strings join only when full is set,
        // which is in the bridge and the last verse.
        void Accompany(bool full)
        {
            guitar.Harmony(fiesta ? "x.xx.xxx" : "..xx..x. | ..xx.xx.");
            bass.Bass(fiesta ? "1-81-85-" : "1--3--5- | 1--5--1-");
            drums.Beat(beat, Fill);
            if (full) strings.Harmony(low: 51);
        }

        // The marimba's figure needs both full and fiesta, so it is heard only in the last verse
        // of FreeBg.
        void Trumpets(bool full)
        {
            song.Part(Verse);
            first.Melody(Tune);
            second.Melody(Thirds);
            if (full && fiesta) marimba.Harmony("123.123.", 68, .5);
            Accompany(full);
        }

        Trumpets(full: false);

        song.Part(Verse);
        // One marimba takes both trumpet lines, with a force of its own for the lower.
        marimba.Melody(Tune).Melody(Thirds, force: .6);
        Accompany(full: false);

        // The answer has no second voice: the first trumpet plays it in the fiesta, and the
        // marimba otherwise.
        song.Part(Bridge);
        (fiesta ? first : marimba).Melody(Answer);
        Accompany(full: true);

        Trumpets(full: true);
        return song;
    }
}
