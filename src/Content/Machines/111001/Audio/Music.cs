/*
 * Composes the machine's three pieces of background music, all in G major. Each method creates a
 * song, hangs its tracks on it and goes through the piece part by part: song.Part lays down eight
 * bars of chords, and the track calls after it write what is played over them. Those calls name no
 * part, so they must stay below the Part they belong to. Bg and FreeBg hand back the song itself,
 * while BonusBg renders it first.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>111001, stars and sevens. One motif, ". 1 2 3 5", swings in the normal game and flies in the free one.</summary>
static class Music
{
    public static Song Bg()
    {
        var song = new Song("G major", tempo: 126, swing: .64);
        var horn = new Track(song, Brass) { Room = .3, Echo = .1 };
        var bells = new Track(song, Celesta, -7, .3, release: 1) { Room = .4 };
        var piano = new Track(song, Piano, -4, -.25) { Room = .25, Chorus = .4 };
        var section = new Track(song, Brass, -6, .2) { Room = .35 };
        var strings = new Track(song, Strings, -12, release: .4) { Room = .4 };
        var bass = new Track(song, Bass, -2) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -1);

        // Six bars that end in a bar line, so that each use can append its own two and fill the
        // eight of a part. A bar has eight steps; an accidental or an octave mark belongs to its
        // digit and takes no step, so .3451'-5- is still eight.
        const string tune = ".1235-3- | 6-53---. | .2346-4- | 5-42---. | .3451'-5- | 6-54---. |";
        const string shuffle = """
            soft    x...x..x
            snare   ..o...o.
            hat     x.xxx.xx
            """;
        const string fill = """
            soft    x...x...
            snare   ..o.xxXx
            hat     x.x.....
            """;

        song.Part("G69 | E7 | Am7 | D7 | G7 | C69 | Am7 D7 | G69");
        horn.Melody(tune + "3-432-7,- | 1----...");
        piano.Harmony("x..x.... | .x....x.");
        bass.Bass("1-3-5-3- | 1-3-5->-");
        drums.Beat(shuffle);

        song.Part("G69 | E7 | Am7 | D7 | G7 | C69 | Am7 D7 | G69");
        horn.Melody(tune + "3-432-7,- | 1----...");
        bells.Melody(tune + "3-432-7,- | 1----...", 1, .6);
        section.Harmony("........ | ......xx", 55);
        piano.Harmony("x..x.... | .x....x.");
        bass.Bass("1-3-5-3- | 1-3-5->-");
        drums.Beat(shuffle, fill);

        song.Part("C69 | Cm6 | G69 | E7 | A9 | A9 | D9sus | D7");
        // The digits count degrees of the key, not of the chord: in G major b6 is E flat, the
        // minor third of Cm6, and #4 is C sharp, the major third of A9. Other chords under this
        // line would need other digits.
        bells.Melody("6---5-6- | b6---5-4- | 3---2-3- | 5---3-5- | #4---3-#4- | 6---#4-6- | 1'---6-1'- | 7--5-4-2", 1, .9);
        strings.Harmony(low: 60);
        piano.Harmony("x..x..x.");
        bass.Bass("1---5--- | 1---5->-");
        drums.Beat("""
            soft    x.....x.
            rim     ..x...x.
            shaker  x.xxx.xx
            """, fill);

        song.Part("G69 | E7 | Am7 | D7 | G7 | C69 | Am7 D7 | G69 D7");
        horn.Melody(tune + "3-432-7,- | 1----...");
        // In the last bar the bells climb 5, 6, 7 while the horn lets its final note go. With the
        // D7 added to the chords, this leads back to the G69 of the first part when the song is
        // repeated.
        bells.Melody(tune + "3-432-7,- | 1---567-", 1, .6);
        section.Harmony("x....... | ......xx", 55);
        strings.Harmony(low: 60);
        piano.Harmony("x..x.... | .x....x.");
        bass.Bass("1-3-5-3- | 1-3-5->-");
        // A raw string has no line break at its end, so the added row brings its own; without it
        // the claps would run on from the hat's row.
        drums.Beat(shuffle + "\nclap ..x...x.", fill);
        return song;
    }

    public static Song FreeBg()
    {
        var song = new Song("G major", tempo: 136);
        var horn = new Track(song, Brass) { Room = .3, Echo = .15 };
        var bells = new Track(song, Bell, -8, .3, release: .5) { Room = .4, Echo = .2 };
        var piano = new Track(song, Piano, -6, -.2) { Room = .25, Chorus = .4 };
        var strings = new Track(song, Strings, -6, release: .4) { Room = .4 };
        var bass = new Track(song, Synth, -3, release: .05) { Room = .02 };
        var drums = new Track(song, Drums.Kit);

        const string tune = ".1235-3- | 5-432--- | .2357-5- | 6-53---- | .1235-3- | 5-672'--- |";
        // The shaker's row has sixteen characters where the others have eight, so its strokes are
        // twice as fine within the same bar.
        const string flight = """
            kick    x.x.x.x.
            clap    ..x...x.
            open    .x.x.x.x
            shaker  oxXxoxXxoxXxoxXx
            """;
        const string fill = """
            kick    x.x.x.x.
            snare   ........xxoxxxXX
            """;

        song.Part("C69 | D | Bm7 | Em7 | C69 | D | G | G");
        horn.Melody(tune + "1'---7-5- | 5------.");
        piano.Harmony("x..x..x.");
        strings.Harmony(low: 60);
        bass.Bass("18181818");
        drums.Beat(flight);

        song.Part("C69 | D | Bm7 | Em7 | C69 | D | Em7 | C69");
        // The tune closes on 6 here and on 5 in the part before because the last chord differs: 6
        // is E, the third of C69, and 5 is D, the fifth of G.
        horn.Melody(tune + "1'---7-5- | 6------.");
        bells.Harmony("1234234534564567", 62, .6);
        piano.Harmony("x..x..x.");
        strings.Harmony(low: 60);
        bass.Bass("18181818");
        drums.Beat(flight, fill);

        song.Part("Em7 | D | G | C69 | Am7 | Bm7 | C69 | D");
        strings.Melody("3'---2'-1'- | 2'---1'-7- | 1'---7-5- | 6------- | 4-5-6-1'- | 7---5-7- | 1'---6-1'- | 2'-------", force: 1);
        bells.Harmony("1234234512342345", 62, .6);
        piano.Harmony("x-------");
        bass.Bass("1--1--5-");
        drums.Beat("""
            kick    x.....x.
            clap    ....x...
            hat     xxxxxxxx
            """, fill);

        song.Part("C69 | D | Bm7 | Em7 | C69 | D | G | D7sus D7");
        horn.Melody(tune + "1'---7-5- | 5---7-2'-");
        bells.Harmony("1234234534564567", 62, .6);
        piano.Harmony("x..x..x.");
        strings.Harmony(low: 60);
        bass.Bass("18181818");
        drums.Beat(flight, fill);
        return song;
    }

    /// <summary>Half the band and a clockwork: the small machines spin.</summary>
    public static Sound BonusBg()
    {
        var song = new Song("G major", tempo: 126, swing: .6);
        var bells = new Track(song, Celesta, -1, .2, release: 1) { Room = .35, Echo = .12 };
        var piano = new Track(song, Piano, -4, -.25) { Room = .25, Chorus = .4 };
        var strings = new Track(song, Strings, -11, release: .4) { Room = .4 };
        var bass = new Track(song, Bass, -2) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -2);

        // The same notes as the tune in Bg, held in a second constant, so a change to the theme
        // has to be made in both.
        const string tune = ".1235-3- | 6-53---. | .2346-4- | 5-42---. | .3451'-5- | 6-54---. |";
        const string clockwork = """
            rim     x.x.x.x.
            hat     xxxxxxxx
            soft    x.....x.
            """;

        song.Part("G69 | E7 | Am7 | D7 | G7 | C69 | Am7 D7 | G69");
        piano.Harmony("x..x.... | .x....x.");
        bass.Bass("1---5--- | 1---5->-");
        bells.Harmony("1234321- | 2345432-", 62, .5);
        drums.Beat(clockwork);

        song.Part("G69 | E7 | Am7 | D7 | G7 | C69 | Am7 D7 | G69 D7");
        bells.Melody(tune + "3-432-7,- | 1----...", 1, .9);
        piano.Harmony("x..x.... | .x....x.");
        strings.Harmony(low: 60);
        bass.Bass("1-3-5-3- | 1-3-5->-");
        drums.Beat(clockwork, """
            rim     x.x.x.x.
            snare   ....x.xX
            """);
        return song.Render();
    }
}
