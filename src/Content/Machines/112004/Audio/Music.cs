/*
 * Writes the machine's songs as strings of steps: Bg is spelled out by itself, while FreeBg and
 * LinkBg are two arrangements of Building. A song first sets up its tracks and then goes part by
 * part. Part names the chords, and the calls after it lay melody, harmony, bass and drums over
 * them, so it has to come before them. Chords and Tune have eight bars each, and a replacement for
 * either must keep that length to fit the other.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.ThreeRoofs;

/// <summary>One motif, "1 . 2 3 . 5": the wolf tiptoes to it in the woods, and the pigs hammer to it in the house game.</summary>
static class Music
{
    const string Chords = "Dm | G | Dm | Am | F | G | Am7 | Dm";
    const string Tune = "1.23.5.3 | 4.56-.4. | 5.43.2.1 | 2.32-... | 3.45.7.5 | 6.76-.4. | 5.43.2.7, | 1---....";

    public static Song Bg()
    {
        var song = new Song(Soundtrack.Key, tempo: 104, swing: .64);
        var marimba = new Track(song, Marimba, pan: .15, release: .3) { Room = .4, Echo = .15 };
        var flute = new Track(song, Flute, -2, .2) { Room = .4, Echo = .12 };
        var guitar = new Track(song, Guitar, -4, -.5) { Room = .35, Chorus = .4, Strum = .002 };
        var owl = new Track(song, Celesta, -10, .4, release: .6) { Room = .5 };
        var strings = new Track(song, Strings, -9, release: .4) { Room = .45 };
        var bass = new Track(song, Bass, -2) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -3);

        // Two bars against the eight of a part, so the pattern comes round four times.
        const string tiptoe = "1.5.1.5. | 1.3.5.>.";
        // One line per drum, its name and then eight steps. A raw string ends without a line
        // break, which is why a drum added later starts with "\n".
        const string steps = """
            soft    x...x...
            rim     ..x...x.
            shaker  x.xox.xo
            """;
        const string knock = """
            soft    x...x...
            block   ....xxX.
            shaker  x.xo....
            """;

        song.Part(Chords);
        marimba.Melody(Tune, 1);
        guitar.Harmony("..x...x.");
        bass.Bass(tiptoe);
        drums.Beat(steps, knock);

        song.Part(Chords);
        marimba.Melody(Tune, 1);
        // The owl answers only where the tune rests, at the ends of the fourth and eighth bars.
        // The bars of dots hold its place.
        owl.Melody("........ | ........ | ........ | .....5.2 | ........ | ........ | ........ | ....5.1.", 2, .6);
        strings.Harmony(low: 57);
        guitar.Harmony("..x..xx.");
        bass.Bass(tiptoe);
        drums.Beat(steps, knock);

        // The middle part leaves the home chords; the marimba pauses and the flute has the melody.
        song.Part("G | G | Dm | Dm | F | C | G | Am");
        flute.Melody("6---5-4- | 6--54-.. | 5---4-3- | 5--43-.. | 3-4-5-3- | 4---3-2- | 1-2-4-3- | 2-----..", 1);
        guitar.Harmony("12341432");
        bass.Bass("1---5--- | 1---5->-");
        drums.Beat("soft x.....x.\nshaker x.xox.xo", knock);

        // The tune returns on the marimba, now with long flute notes above it and a hat added to
        // the beat.
        song.Part(Chords);
        marimba.Melody(Tune, 1);
        flute.Melody("5------- | 6------- | 5------- | 5-----.. | 7------- | 1'------- | 7---5--- | 5---....", 1, .5);
        guitar.Harmony("..x..xx.");
        bass.Bass(tiptoe);
        drums.Beat(steps + "\nhat ..x..xx.", knock);
        return song;
    }

    public static Song FreeBg() => Building(full: true);

    /// <summary>The house game with half the band: the hammers go on, and the tune waits.</summary>
    public static Song LinkBg() => Building(full: false);

    /// <summary>
    /// The flag picks brass or zither as lead, sets the guitar's level and pattern and adds kick
    /// and clap or just a rim. It also decides, through Verse, how often the lead plays.
    /// </summary>
    static Song Building(bool full)
    {
        var song = new Song(Soundtrack.Key, tempo: 124);
        var lead = new Track(song, full ? Brass : Zither) { Room = .3, Echo = .12 };
        var marimba = new Track(song, Marimba, -5, .35, release: .2) { Room = .25 };
        var guitar = new Track(song, Guitar, full ? -5 : -3, -.45) { Room = .3, Chorus = .4, Strum = .0015 };
        var strings = new Track(song, Strings, -9, release: .4) { Room = .45 };
        var bass = new Track(song, Bass, -2) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -2);

        const string hammers = """
            soft    x...x...
            block   x..x..x.
            shaker  xoxoxoxo
            """;
        const string fill = """
            soft    x...x...
            low     ....x.xx
            block   xxxx....
            """;
        const string bridge = "6-6-5-4- | 5---3-.. | 4-4-3-2- | 3---1-.. | 3-4-5-7- | 6---4-6- | 5-4-3-2- | 5-----..";

        // A local function, so it writes to the tracks above. The lead plays if the band is full
        // or the verse is bowed, the strings only if it is bowed; guitar, marimba, bass and drums
        // play in every verse.
        void Verse(string chords, string tune, bool bowed)
        {
            song.Part(chords);
            if (full || bowed)
                lead.Melody(tune, 1);
            if (bowed)
                strings.Harmony(low: 57);
            guitar.Harmony(full ? ".x.x.x.x" : ".x.x...x");
            marimba.Harmony("13231323", 55);
            bass.Bass("1.1.5.1. | 1.1.5.>.");
            drums.Beat(full ? hammers + "\nkick x.x.x.x.\nclap ..x...x." : hammers + "\nrim ..x...x.", fill);
        }

        Verse(Chords, Tune, bowed: false);
        Verse("G | Dm | C | Dm | F | G | Am | Am7", bridge, bowed: true);
        // With the full band the strings stay for the last verse. With half of it, lead and
        // strings are heard only in the middle one.
        Verse(Chords, Tune, bowed: full);
        return song;
    }
}
