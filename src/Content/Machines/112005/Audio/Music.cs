/*
 * Composes the five looping moods of the machine as songs in the key that Soundtrack holds. Each
 * method makes a song, then its tracks, then one or more eight-bar parts; song.Part sets the
 * chords, and the calls that follow fill that part, so it has to come first. Where a song has
 * several parts, a local function repeats the accompaniment and only the melodies change. A bar is
 * written as twelve pulses between bar lines, in melodies, patterns and drum rows alike, and
 * Hooves and Stampede are shared by three of the songs.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>Twelve pulses to the bar: marimba and kalimba interlock, one calls, the others answer.</summary>
static class Music
{
    public static Song Bg()
    {
        var song = new Song(Soundtrack.Key, tempo: 104);
        var flute = new Track(song, Bamboo) { Room = .35, Echo = .12 };
        var choir = new Track(song, Ah, -1, release: .3) { Room = .4 };
        var marimba = new Track(song, Marimba, -3, -.3, width: .3, release: .5);
        var kalimba = new Track(song, Kalimba, -6, .35, width: .3, release: .5) { Room = .25 };
        var strings = new Track(song, Strings, -12, release: .5) { Room = .4 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit);

        // A digit with its ' or , mark takes one pulse and so does each - or dot, so
        // "2--3-21-7,---" is twelve pulses although it has thirteen characters. A lone dot stands
        // for a whole empty bar.
        const string call = "5--5-65-3--- | . | 5--5-65-2--- | . | 5--5-65-3-12 | 3-----2--1-- | 2--3-21-7,--- | 1--------...";
        // The choir sings only in bars 2 and 4, just where the call is empty. Moving either melody
        // by a bar would make them talk over each other.
        const string answer = ". | ...6--6--5-- | . | ...3--2--1-- | . | . | . | .";
        // Every row has twelve steps, so columns line up across the instruments: the slap falls on
        // pulses 4 and 10.
        const string dance = """
            low     x.....x..x..
            conga   ..x.xx..x.xx
            slap    ...X.....X..
            block   x.x.xx.x.x.x
            shaker  xoxxoxxoxxox
            """;
        const string shout = """
            low     x..x..x..x..
            mid     .xx.xx.xx...
            slap    .........X.X
            block   x.x.xx.x.x.x
            """;

        song.Part("A | D6 | E | A | A | D6 | E | A");
        flute.Melody(call);
        choir.Melody(answer);
        Village();

        song.Part("F#m7 | D6 | A | E | F#m7 | D6 | E | E7sus");
        // The bar line before the closing quote separates bars 4 and 5 once the two strings are
        // joined; without it they would run together.
        choir.Melody("1'-----7--6-- | 6-----5--4-- | 5-----4--3-- | 2--------... | "
            + "1'-----7--6-- | 6-----5--6-- | 7-----6--7-- | 1'--------...");
        // A second line for the same eight bars, mostly a third or so below the first and softer,
        // so the upper one stays the tune.
        choir.Melody("6-----5--3-- | 4--------2-- | 3-----2--1-- | 7,--------... | "
            + "6-----5--3-- | 4----------- | 5-----4--5-- | 5--------...", force: .6);
        strings.Harmony(low: 60);
        Village();

        song.Part("A | D6 | E | A | A | D6 | E | A");
        flute.Melody(call);
        choir.Melody(answer);
        strings.Harmony(low: 60);
        Village();

        // The last chord, E7sus, leans back towards A, the chord on which the first part opens.
        song.Part("D6 | A | E | A | D6 | A | E | E7sus");
        flute.Melody("6-----5--6-- | 5--3-----... | 5-----4--2-- | 3--------... | "
            + "6-----1'--6-- | 5--3-----1-- | 2-----3--2-- | 5--------...");
        strings.Harmony(low: 60);
        Village();
        return song;

        void Village()
        {
            // The marimba strikes pulses 1, 3, 5, 6, 8, 10 and 12 and the kalimba the even ones,
            // so they alternate at first and meet from pulse 6 on. Changing one pattern alone
            // breaks the interlock.
            marimba.Harmony("1.3.24.3.2.4");
            kalimba.Harmony(".5.4.6.5.4.5", 57);
            bass.Bass("1--..5..1.5. | 1--..5..3.>.");
            drums.Beat(dance, shout);
        }
    }

    /// <summary>The herd runs: horns take over the call, and the drums gallop.</summary>
    public static Song FreeBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 116);
        var horn = new Track(song, Brass) { Room = .3, Echo = .12 };
        var choir = new Track(song, Ah, -1, release: .3) { Room = .4 };
        var marimba = new Track(song, Marimba, -4, -.3, width: .3, release: .4);
        var guitar = new Track(song, Guitar, -6, .35) { Room = .25 };
        var strings = new Track(song, Strings, -10, release: .4) { Room = .4 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit);

        // Bars 2 and 4 are filled here, unlike in the call of Bg, so there is no gap for an
        // answer; in the third part the choir doubles the horn instead.
        const string call = "5--5-65-3--- | 4--5--6----- | 5--5-65-2--- | 3--2--1--... | "
            + "5--5-65-3-5- | 6--7--1'----- | 7--6--5--2-- | 1--------...";

        song.Part("A | D6 | E | A | A | D6 | E | A");
        horn.Melody(call);
        Gallop();

        song.Part("D6 | A | E | F#m7 | D6 | A | E | E7sus");
        choir.Melody("6-----5--6-- | 1'-----7--6-- | 5-----6--5-- | 3--------... | "
            + "4-----5--6-- | 5-----4--3-- | 2-----3--4-- | 5--------...");
        strings.Harmony(low: 60);
        Gallop();

        song.Part("A | D6 | E | A | A | D6 | E | A");
        horn.Melody(call);
        choir.Melody(call, force: .6);
        strings.Harmony(low: 60);
        Gallop();
        return song;

        void Gallop()
        {
            // The marimba plays on all twelve pulses, while the guitar strikes 3, 6, 9, 11 and 12,
            // pushing into the next group of three.
            marimba.Harmony("132413241324");
            guitar.Harmony("..x..x..x.xx", 55);
            bass.Bass("1-81-81-85-8 | 1-81-85-3>--");
            drums.Beat(Hooves, Stampede);
        }
    }

    /// <summary>The wheel waits and turns: drums, a circling marimba and chords that climb.</summary>
    public static Song BonusBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 124);
        var marimba = new Track(song, Marimba, -1, -.25, width: .3, release: .4) { Room = .25 };
        var flute = new Track(song, Bamboo, -1, .2) { Room = .35, Echo = .15 };
        var choir = new Track(song, Oh, -8, release: .4) { Room = .4 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit);

        // No melody in this part: the accompaniment stands alone, and the flute enters when the
        // same chords come round again.
        song.Part("F#m7 | F#m7 | D6 | D6 | Bm7 | Bm7 | E7sus | E");
        Circle();

        song.Part("F#m7 | F#m7 | D6 | D6 | Bm7 | Bm7 | E7sus | E");
        // The first bars borrow the rhythm of Bg's call, "5--5-65-3---", on other notes, which
        // ties the songs together.
        flute.Melody("3--3-53-1--- | . | 4--4-54-2--- | . | 6--6-76-4--- | 4--5--6----- | 1'-----2'----- | 7--------...");
        Circle();

        song.Part("D6 | D6 | E | E | F#m7 | F#m7 | E7sus | E");
        flute.Melody("6--6-76-4--- | 6-----1'----- | 7--7-1'7-5--- | 7-----2'----- | "
            + "1'--1'-2'1'-6--- | 1'-----6----- | 1'-----2'----- | 7--------...");
        Circle();
        return song;

        void Circle()
        {
            // Six pulses up and down the chord, twice in a bar, give the circling.
            marimba.Harmony("123432123432", 57);
            choir.Harmony(low: 55);
            bass.Bass("1-.1-.1-.5-.");
            drums.Beat(Hooves, Stampede);
        }
    }

    /// <summary>The wheel has stopped for good: the village cheers until the free spins start.</summary>
    public static Song ScatterBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 116);
        var choir = new Track(song, Ah, release: .3) { Room = .4 };
        var kalimba = new Track(song, Kalimba, -4, .3, width: .3, release: .5) { Room = .25 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -1);

        // There is just one part, so the accompaniment is written in place. It ends on E7sus,
        // which leads back to the opening A.
        song.Part("A | D6 | A | E | A | D6 | E | E7sus");
        choir.Melody("3--4--5----- | 6-----...... | 5--4--3----- | 2-----...... | "
            + "3--4--5----- | 6-----1'----- | 7-----6----- | 5-----......");
        kalimba.Harmony("1.32.43.54.2", 57);
        bass.Bass("1--..5..1.5.");
        drums.Beat(Hooves, Stampede);
        return song;
    }

    /// <summary>Leafing through the album by the camp fire.</summary>
    public static Song CollectBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 84);
        var kalimba = new Track(song, Kalimba, 0, .15, release: .8) { Room = .35, Echo = .15 };
        var flute = new Track(song, Bamboo, -1) { Room = .4, Echo = .12 };
        var guitar = new Track(song, Guitar, -5, -.3, release: .5) { Room = .3, Chorus = .3 };
        var bass = new Track(song, Bass, -5) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -6);

        song.Part("A | F#m7 | D6 | E | A | F#m7 | E | A");
        // Bars 1 and 5 and the last two are taken from Bg's call, here at tempo 84 instead of 104.
        kalimba.Melody("5--5-65-3--- | 3--2--1--... | 4--4-54-2--- | 2--3--2--... | "
            + "5--5-65-3--- | 6--5--3--... | 2--3-21-7,--- | 1--------...");
        Fireside();

        song.Part("D6 | A | Bm7 | A | D6 | A | E7sus | E");
        flute.Melody("4-----5--6-- | 5--------... | 4-----3--2-- | 3--------... | "
            + "4-----5--6-- | 5-----4--3-- | 2-----1----- | 2--------...");
        Fireside();
        return song;

        void Fireside()
        {
            guitar.Harmony("1-23-24-23-2");
            bass.Bass("1-----5-----");
            // The same grid as the raw strings, written on one line, with \n between the rows.
            drums.Beat("conga x.....x.x...\nshaker x.ox.ox.ox.o");
        }
    }

    /// <summary>
    /// Used with Stampede by FreeBg, BonusBg and ScatterBg, so an edit changes all three.
    /// </summary>
    const string Hooves = """
        taiko   x.....x.....
        low     x.xx.xx.xx.x
        slap    ...X.....X.x
        block   x.x.xx.x.x.x
        shaker  XoxXoxXoxXox
        """;

    /// <summary>
    /// The taiko strikes pulses 1, 4, 7 and 10, twice as often as in Hooves. The mid drum fills the
    /// gaps in the first half of the bar and the high drum those in the second, so the pattern
    /// climbs.
    /// </summary>
    const string Stampede = """
        taiko   x..x..x..X..
        mid     .xx.xx......
        high    .......xx.XX
        shaker  XoxXoxXoxXox
        """;
}
