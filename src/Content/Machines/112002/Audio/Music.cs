using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Pearldeep;

/// <summary>112002, mermaid and pearls. A boat song in six: waves on the harp, a clear voice above, others from below, and the sea itself.</summary>
static class Music
{
    public static Song Bg()
    {
        var song = new Song("G major", tempo: 58, beats: 2);
        var voice = new Track(song, Flute) { Room = .5, Echo = .15 };
        var box = new Track(song, MusicBox, -2, .3, release: 1.5) { Room = .5, Echo = .2 };
        var harp = new Track(song, Harp, -3, -.1, width: .6, release: 1.2) { Room = .4 };
        var choir = new Track(song, Oh, -5, release: .8) { Room = .5 };
        var strings = new Track(song, Strings, -10, release: .8) { Room = .5 };
        var bass = new Track(song, Bass, -6, release: .4) { Room = .05 };
        var sea = new Track(song, Surf, -17, release: .5);
        var drums = new Track(song, Drums.Kit, -9) { Room = .3 };

        const string tune = "5--3-5 | 7--6-5 | 3--2-3 | 5----. | 5--6-7 | 1'--7-6 |";

        song.Part("Gmaj9 | Em9 | Cmaj9 | D7sus | Gmaj9 | Em7 | Am7 | D7sus");
        voice.Melody(tune + "5-43-1 | 2----.");
        harp.Harmony("123432");
        Deep();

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
        box.Melody(tune + "5-42-7, | 1----.", 1, .4);
        harp.Harmony("123432");
        choir.Harmony();
        strings.Harmony(low: 62);
        Deep();
        return song;

        void Deep()
        {
            bass.Bass("1--5-- | 1-----");
            sea.Melody("1,,,----- | ------");
            drums.Beat("""
                shaker  x.ox.o
                low     o.....
                """);
        }
    }

    /// <summary>A wave that rolls in and draws back.</summary>
    static Sound Surf(Tone t) => Hiss(420, .5, t.Seconds, .5, t.Seconds * .5, t.Seconds).Through(Filter.Low(2500));
}
