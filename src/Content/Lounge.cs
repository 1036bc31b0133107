/*
 * Writes the background song: Bgm sets up a track for each instrument, composes four parts of
 * eight bars and returns the song. The tracks are tied to the song when they are made, and the
 * notes given after a call of song.Part belong to that part, so the order of the calls matters.
 * The flute carries the tune in the first, second and last part, and the vibes lead in the third.
 * The brass plays only in the last.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content;

/// <summary>Welcoming and unhurried: a small lounge band. Each phrase of the tune begins one step higher, then it comes home.</summary>
public static class Lounge
{
    public static Song Bgm()
    {
        var song = new Song("F major", tempo: 108, swing: .55);
        var flute = new Track(song, Flute) { Room = .35, Echo = .12 };
        var vibes = new Track(song, Vibes, -2, .2, release: 1) { Room = .3, Echo = .15 };
        var piano = new Track(song, Piano, -5, -.2) { Room = .3, Chorus = .4 };
        var guitar = new Track(song, Guitar, -7, .35) { Strum = .0012 };
        var brass = new Track(song, Brass, -7, -.1) { Room = .35 };
        var strings = new Track(song, Strings, -12, release: .5) { Room = .4 };
        var sparks = new Track(song, Celesta, -12, .4, release: 1) { Room = .4, Echo = .3 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -1);

        // Six bars of eight steps, ending in a bar line so that each part can add its own two-bar
        // ending. A comma or an apostrophe belongs to the digit before it and takes no step:
        // 6--1'-65- is still eight.
        const string tune = "3--5-32- | 1---.123 | 4--6-43- | 2---.234 | 5--6-53- | 6--1'-65- |";
        const string latin = """
            soft    x..xx..x
            rim     x..x..x. | ..x..x..
            shaker  oxXxoxXxoxXxoxXx
            """;
        const string fill = """
            soft    x..xx...
            conga   ..x.xx.x
            slap    ......X.
            shaker  oxXxoxXx
            """;

        song.Part("Fmaj9 | Dm7 | Gm7 | C9sus | Am7 | Dm7 | Gm7 | C9sus");
        flute.Melody(tune + "5-43-21- | 2----.12");
        piano.Harmony("x--x..x- | .x--x...");
        bass.Bass("1--15--5 | 1--15-->");
        drums.Beat(latin);

        song.Part("Fmaj9 | Dm7 | Gm7 | C9sus | Am7 | Dm7 | Gm7 C7 | F69");
        // This ending comes home to 1, while the first part's stops on 2 and runs up through 1 and
        // 2 to the 3 that begins the tune again.
        flute.Melody(tune + "5-43-27,- | 1-----..");
        vibes.Melody("........ | ....6-5- | ........ | ....1'-6- | ........ | ........ | ........ | .1235-6-", force: .6);
        piano.Harmony("x--x..x- | .x--x...");
        guitar.Harmony("..3x.23x");
        strings.Harmony(low: 57);
        bass.Bass("1--15--5 | 1--15-->");
        // The raw string has no line break at its end, so the added hat line must bring its own.
        drums.Beat(latin + "\nhat ..x...x.", fill);

        song.Part("Bbmaj7 | Am7 | Gm7 | F69 | Bb6 | Am7 Dm7 | Gm7 | C9sus");
        vibes.Melody("1'---7-6- | 5-----.. | 6---5-4- | 3-----.. | 4---5-6- | 5---6-1'- | 2'---1'-6- | 5---..12");
        guitar.Harmony("1234.234");
        strings.Harmony(low: 57, force: .8);
        sparks.Harmony("................ | ........56786...", 55);
        bass.Bass("1-----5- | 1---5-->");
        drums.Beat("""
            soft    x.....x.
            conga   ...o..xx
            shaker  oxXxoxXxoxXxoxXx
            """, fill);

        // The vibes' closing 1 and 2 in the part before lead into the tune here. This part ends on
        // C9sus with the same run, which leads back to the song's opening.
        song.Part("F69 | Dm7 | Gm7 | C9sus | Am7 | Dm7 | Gm7 | C9sus");
        flute.Melody(tune + "5-43-21- | 2----.12");
        vibes.Melody("1--3-17,- | 6,---.6,7,1 | 2--4-21- | 5,---.7,12 | 3--3-3-- | 3--6-33- | 2-21-7,6,- | 5,-------", force: .5);
        brass.Harmony("........ | ....x..x", 55);
        piano.Harmony("x--x..x- | .x--x...");
        guitar.Harmony("..3x.23x");
        strings.Harmony(low: 57);
        sparks.Harmony("................ | ........56786...", 55);
        bass.Bass("1--15--5 | 1--15-->");
        drums.Beat(latin + "\nhat ..x...x.\nclap ..x...x.", fill);
        return song;
    }
}
