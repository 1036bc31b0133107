/*
 * Composes three songs in one key, each from four parts of eight bars with six steps to the bar.
 * Each method sets up its tracks, then for every part names the chords with Part and only
 * afterwards writes what the tracks play. That order matters, because Harmony and Bass are given
 * no chords of their own and rely on the part begun last. Accompaniment that stays the same from
 * part to part is in a local function at the method's end, called once in each part.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Pearldeep;

/// <summary>A boat song in six: waves on the harp, a clear voice above, others from below, and the sea itself.</summary>
static class Music
{
    /// <summary>
    /// The flute leads the first, second and fourth parts. In the third it rests and the music box
    /// has the tune, so the fourth is heard as a return.
    /// </summary>
    public static Song Bg()
    {
        var song = new Song(Soundtrack.Key, tempo: 58, beats: 2);
        var voice = new Track(song, Flute) { Room = .5, Echo = .15 };
        var box = new Track(song, MusicBox, -2, .3, release: 1.5) { Room = .5, Echo = .2 };
        var harp = new Track(song, Harp, -3, -.1, width: .6, release: 1.2) { Room = .4 };
        var choir = new Track(song, Oh, -5, release: .8) { Room = .5 };
        var strings = new Track(song, Strings, -10, release: .8) { Room = .5 };
        var bass = new Track(song, Bass, -6, release: .4) { Room = .05 };
        // Surf reads only the length of its tone, so the digit and commas written in Deep do not
        // tune the noise.
        var sea = new Track(song, Surf, -17, release: .5);
        var drums = new Track(song, Drums.Kit, -9) { Room = .3 };

        // Six bars that end with a bar line, so that each use can add its own two-bar ending and
        // fill the eight bars of the part.
        const string tune = "5--3-5 | 7--6-5 | 3--2-3 | 5----. | 5--6-7 | 1'--7-6 |";

        song.Part("Gmaj9 | Em9 | Cmaj9 | D7sus | Gmaj9 | Em7 | Am7 | D7sus");
        // Ends on 2 over D7sus, which leaves the tune open for the next part.
        voice.Melody(tune + "5-43-1 | 2----.");
        harp.Harmony("123432");
        Deep();

        // The seventh bar holds two chords: 5-4 falls on Am7 and 2-7, on D7, whose third is that
        // low 7, F sharp. It leads home to the 1 over G69.
        song.Part("Gmaj9 | Em9 | Cmaj9 | D7sus | Gmaj9 | Em7 | Am7 D7 | G69");
        voice.Melody(tune + "5-42-7, | 1----.");
        box.Melody("...... | ...3'2'7 | ...... | ...5'3'2' | ...... | ...... | ...... | ..3565", force: .5);
        harp.Harmony("123432");
        choir.Harmony();
        Deep();

        song.Part("Em9 | Cmaj9 | G69 | D | Em9 | A9 | Cmaj9 | D7sus");
        box.Melody("3'--2'-7 | 1'--7-5 | 6--5-3 | 2----. | 3'--2'-7 | 1'--7-6 | 5--6-7 | 6----.", force: .9);
        harp.Harmony("123454");
        strings.Harmony(low: 62);
        choir.Harmony(force: .5);
        Deep();

        song.Part("Gmaj9 | Em9 | Cmaj9 | D7sus | Gmaj9 | Em7 | Am7 D7 | G69");
        voice.Melody(tune + "5-42-7, | 1----.");
        // Repeats the flute's text, so a change to the ending there belongs here too.
        box.Melody(tune + "5-42-7, | 1----.", 1, .4);
        harp.Harmony("123432");
        choir.Harmony();
        strings.Harmony(low: 62);
        Deep();
        return song;

        void Deep()
        {
            bass.Bass("1--5-- | 1-----");
            // One tone held for twelve steps, which gives Surf a single swell over two bars.
            sea.Melody("1,,,----- | ------");
            drums.Beat("""
                shaker  x.ox.o
                low     o.....
                """);
        }
    }

    /// <summary>The shining deep: the same boat song as a dance, with bells and a swifter current.</summary>
    public static Song FreeBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 76, beats: 2);
        var voice = new Track(song, Flute) { Room = .4, Echo = .12 };
        var bells = new Track(song, Celesta, -3, .3, release: 1) { Room = .45, Echo = .2 };
        var harp = new Track(song, Harp, -4, -.25, width: .6, release: .8) { Room = .35 };
        var guitar = new Track(song, Guitar, -8, .35) { Room = .3 };
        var choir = new Track(song, Ah, -6, release: .6) { Room = .5 };
        var bass = new Track(song, Bass, -4, release: .2) { Room = .05 };
        var drums = new Track(song, Drums.Kit, -4) { Room = .25 };

        // Bars one to three and five are those of the tune in Bg with the held note struck again
        // on the third step: 5--3-5 becomes 5-53-5.
        const string tune = "5-53-5 | 7-76-5 | 3-32-3 | 5---.. | 5-56-7 | 1'-76-5 |";
        // Shared by the second and fourth parts, whose tune closes on 1 over G69. The first part
        // has its own chords, as it stays open on D7sus.
        const string home = "G | Em7 | C69 | D7sus | G | Em7 | Am7 D7 | G69";

        song.Part("G | Em7 | C69 | D7sus | G | Em7 | Am7 | D7sus");
        voice.Melody(tune + "4-32-1 | 2---..");
        Dance();

        song.Part(home);
        voice.Melody(tune + "4-32-7, | 1---..");
        // The bells play in bars four and eight, just where the flute holds one note and then
        // rests.
        bells.Melody("...... | ...... | ...... | ..561'2' | ...... | ...... | ...... | ..3561'", force: .6);
        choir.Harmony();
        Dance();

        song.Part("C | D | Bm7 | Em7 | C | D | Am7 | D7sus");
        bells.Melody("6-71'-6 | 7-1'2'-7 | 7-65-3 | 5---.. | 6-71'-6 | 7-1'2'-7 | 1'-76-4 | 5---..", force: .9);
        choir.Harmony(force: .5);
        Dance();

        song.Part(home);
        voice.Melody(tune + "4-32-7, | 1---..");
        bells.Melody(tune + "4-32-7, | 1---..", 1, .4);
        choir.Harmony();
        Dance();
        return song;

        // The soft drum falls on the first step of each group of three and the guitar on the last,
        // so the two alternate.
        void Dance()
        {
            harp.Harmony("123432");
            guitar.Harmony("..x..x");
            bass.Bass("1-15-1");
            drums.Beat("""
                soft    x..x..
                conga   ..o.ox
                shaker  XoxXox
                """);
        }
    }

    /// <summary>Diving for pearls: drops tick like a clock over a heartbeat, and the tune is only hinted at.</summary>
    public static Song LinkBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 72, beats: 2);
        var drops = new Track(song, Marimba, -2, -.25, width: .5) { Room = .35, Echo = .15 };
        var call = new Track(song, Vibes, 0, .25, release: .6) { Room = .45, Echo = .15 };
        var voice = new Track(song, Flute) { Room = .45, Echo = .12 };
        var glints = new Track(song, Zither, -7, .35, release: .4) { Room = .4, Echo = .2 };
        var strings = new Track(song, Strings, -8, release: .5) { Room = .5 };
        var bass = new Track(song, Bass, -4) { Room = .05 };
        var drums = new Track(song, Drums.Kit, -5) { Room = .25 };

        // No bar of this row or of the next stands on G, the key's own chord, so the song does not
        // come to rest.
        const string chords = "Em | Em7 | C | D | Em | Em7 | Am7 | D7sus";
        const string rising = "C | D | Bm7 | Em | C | D | Am7 | D";
        // Fills eight bars without an added ending. The vibes play it first and the flute repeats
        // it in the last part.
        const string climb = "4-56-1' | 7----. | 5-67-2' | 1'----. | 6-71'-6 | 7-1'2'-7 | 1'-76-1' | 7----.";

        song.Part(chords);
        call.Melody("6--5-6 | 3----. | 6--5-6 | 7----. | 1'--7-6 | 5----. | 4--3-4 | 5----.");
        Pulse();

        song.Part(rising);
        call.Melody(climb);
        // The strings join in this part and take up the rhythm x.xx.x from the next one on, so the
        // song grows while Pulse stays the same.
        strings.Harmony(low: 57);
        Pulse();

        song.Part(chords);
        call.Melody("6-65-6 | 1'--7-6 | 6-65-6 | 7----. | 1'-1'7-6 | 5--6-5 | 4--3-4 | 5----.");
        strings.Harmony("x.xx.x", low: 57);
        Pulse();

        song.Part(rising);
        voice.Melody(climb);
        strings.Harmony("x.xx.x", low: 57);
        Pulse();
        return song;

        void Pulse()
        {
            drops.Harmony("132313");
            glints.Harmony("....23", low: 70);
            bass.Bass("1-11-1");
            drums.Beat("""
                low     xo....
                block   ...o..
                shaker  xooxoo
                """);
        }
    }

    /// <summary>A wave that rolls in and draws back.</summary>
    static Sound Surf(Tone t) => Hiss(420, .5, t.Seconds, .5, t.Seconds * .5, t.Seconds).Through(Filter.Low(2500));
}
