using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>111007, the glass slipper. A waltz on glass; the tune takes one step more with every phrase, until the clock calls.</summary>
static class Music
{
    public static Song Bg()
    {
        var song = new Song("Eb major", tempo: 150, beats: 3);
        var glass = new Track(song, Celesta, release: 1) { Room = .4, Echo = .15 };
        var flute = new Track(song, Flute, -2, .2) { Room = .45 };
        var harp = new Track(song, Harp, -5, width: .5, release: 1) { Room = .4 };
        var strings = new Track(song, Strings, -4, release: .5) { Room = .4 };
        var bass = new Track(song, Bass, -4);
        var drums = new Track(song, Drums.Kit, -3);

        const string ball = "Eb | Eb | Eb | Cm7 | Ab6 | Ab6 | Fm7 | Fm7 | Bb | Bb7 | Bb7 | Gm7 | Ab6 | Fm7 | Bb7 | Eb69";
        const string tune = "5-- | 3-4 | 5-- | 1'-7 | 6-- | 4-5 | 6-- | 2'-1' | 7-- | 5-6 | 7-- | 3'-2' | 1'-- | 6-4 | 3-2 | 1--";

        song.Part(ball);
        glass.Melody(tune, 1);
        Dance();

        song.Part("Cm7 | Gm7 | Ab6 | Eb69 | Fm7 | Cm7 | Bb7sus | Bb7 | Cm7 | Gm7 | Ab6 | Eb69 | Fm7 | Ab6 | Bb7sus | Bb7");
        strings.Melody("1'-- | 7-5 | 6-- | 5-- | 4-6 | 5-3 | 4-- | 2-- | 1'-- | 7-5 | 6-- | 5-- | 4-6 | 1'-6 | 5-- | 5--", force: 1);
        glass.Harmony(".45654", 62, .5);
        Dance();

        song.Part(ball);
        flute.Melody(tune);
        glass.Melody(tune, 1, .6);
        strings.Harmony(low: 57, force: .5);
        Dance();
        return song;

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
}
