/*
 * Composes the piggy bank's background song in three parts of eight bars. Each Part call sets the
 * chords, and the track calls after it write that part's notes, so a track's lines must stay below
 * the Part they belong to.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Activities.Piggy;

static class Music
{
    /// <summary>A trotting little polka.</summary>
    public static Song Polka()
    {
        var song = new Song("C major", tempo: 116);
        var marimba = new Track(song, Marimba) { Room = .25 };
        var musicBox = new Track(song, MusicBox, -3, .3, release: 1) { Room = .3 };
        var guitar = new Track(song, Guitar, -7, -.3);
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -3);

        // Eight columns make one bar, the same grid as the melodies.
        const string trot = """
            soft    x...x...
            rim     ..x...x.
            shaker  oxoxoxox
            """;

        const string chords = "C | C | F | C | Dm7 | C | G7 | C";

        song.Part(chords);
        // A bar has eight steps, and an apostrophe belongs to the note before it: "4.6.1'.1'6" is
        // ten characters but eight steps. The bars must match the eight chords.
        marimba.Melody("1.3.5.53 | 5.6.5-.. | 4.6.1'.1'6 | 5.3.5-.. | 4.4.2.24 | 3.3.1.13 | 2.5.4.2. | 1-..1'...");
        guitar.Harmony("..x...x.");
        bass.Bass("1-..5-..");
        drums.Beat(trot);

        song.Part(chords);
        marimba.Melody("1.3.5.53 | 5.1'.5-.. | 6.4.6.1'6 | 5.3.1-.. | 2.4.6.64 | 5.3.1.35 | 4.2.5.2. | 1-..1...");
        musicBox.Melody("........ | ......1'. | ........ | ......5. | ........ | ........ | ........ | ..3.5.1'.", octave: 1);
        guitar.Harmony("..x...xx");
        bass.Bass("1-..5-..");
        drums.Beat(trot);

        // The marimba rests here and the music box takes over the tune. The part ends on G7, which
        // pulls back to the C that opens the others.
        song.Part("F | C | G7 | C | F | Am7 | Dm7 | G7");
        musicBox.Melody("6-1'-6-4- | 5-1'-5-3- | 4-5-7-5- | 1'---5-.. | 6-1'-6-4- | 3-6-1'-6- | 4-3-2-4- | 5---....", octave: 1);
        guitar.Harmony("..x...x.");
        bass.Bass("1-..5-..");
        drums.Beat(trot);
        return song;
    }
}
