/*
 * Composes the three pieces of background music, each in three parts: theme chords, hymn chords,
 * theme chords again. A method makes its song and tracks first, then opens a part with its chords
 * and lets the tracks play into it, so Part has to come before the notes that belong to it. Bg and
 * FreeBg keep their accompaniment in a local function called once per part, while the lead
 * instrument changes. LinkBg has no tune and runs one pattern through the three parts.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Stonehiss;

/// <summary>112006, Greek myth. A flute over a lyre, old and noble; the features take up its tune or its chords.</summary>
static class Music
{
    /// <summary>
    /// Eight bars, like the tune beneath and the hymn with its chords. Chords and melody share a
    /// part, so a bar added to one is needed in the other.
    /// </summary>
    const string ThemeChords = "Am | G | C | D | Am | G | Em | Am";
    /// <summary>
    /// A bar has eight steps in two groups of four. A comma belongs to the digit before it and
    /// takes no step: "7,--." is still four steps long.
    /// </summary>
    const string Theme = "1--2 3-21 | 2--- 7,--. | 3--4 5-43 | 4--- 6--. | 5--4 3-45 | 4--3 2--. | 2--3 2-7,- | 1--- --..";
    const string HymnChords = "C | G | D | Am | C | G | D | Em";
    const string Hymn = "5--- 7-5- | 4--- 2--. | 4--5 6-4- | 5--- 3--. | 3--4 5-7- | 7--6 4--. | 6--5 4--- | 5--- --..";

    public static Song Bg()
    {
        var song = new Song(Soundtrack.Key, tempo: 96);
        var flute = new Track(song, Flute) { Room = .35, Echo = .12 };
        var choir = new Track(song, Oh, -1, release: .4) { Room = .45 };
        var lyre = new Track(song, Harp, -4, -.3, width: .3, release: .6) { Room = .3 };
        var strings = new Track(song, Strings, -11, .25, release: .5) { Room = .4 };
        var bass = new Track(song, Bass, -4) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -3);

        song.Part(ThemeChords);
        flute.Melody(Theme);
        Terrace();

        // The flute rests here and the choir has the tune. The strings enter for the first time
        // and stay for the last part.
        song.Part(HymnChords);
        choir.Melody(Hymn);
        strings.Harmony(low: 62);
        Terrace();

        song.Part(ThemeChords);
        flute.Melody(Theme);
        strings.Harmony(low: 62);
        Terrace();
        return song;

        // Takes no chords of its own: it plays into whichever part was opened last, so it is
        // called after song.Part.
        void Terrace()
        {
            lyre.Harmony("1234 3232");
            bass.Bass("1--- --5- | 1--- 5->-");
            drums.Beat("low x..x....\nmid ......x.\nshaker x.xox.xo", fill: "low x..x..x.\nmid ....xx.x");
        }
    }

    /// <summary>The gorgon's hour: the tune again, faster, over drums in three, three and two.</summary>
    public static Song FreeBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 108);
        var flute = new Track(song, Flute) { Room = .35, Echo = .12 };
        var horns = new Track(song, Brass, -1) { Room = .35 };
        var choir = new Track(song, Oh, -9, .25, release: .4) { Room = .45 };
        var lyre = new Track(song, Harp, -4, -.35, width: .3, release: .4) { Room = .3 };
        var strings = new Track(song, Strings, -8, .35) { Room = .3 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -1);

        song.Part(ThemeChords);
        flute.Melody(Theme);
        Dance();

        // The same hymn as in Bg, now given to the horns. The choir waits for the last part, where
        // it only fills the harmony.
        song.Part(HymnChords);
        horns.Melody(Hymn);
        Dance();

        song.Part(ThemeChords);
        flute.Melody(Theme);
        choir.Harmony(low: 57);
        Dance();
        return song;

        void Dance()
        {
            // Sixteen steps, twice as many as the pattern in Terrace.
            lyre.Harmony("1234 3212 3432 1234");
            strings.Harmony("x..x..x.", 62);
            // Strikes on steps 1, 4 and 7 of eight, which makes the three, three and two. The
            // strings and the low drum share these steps, so the patterns have to be changed
            // together.
            bass.Bass("1--1--5- | 1--1--5>");
            drums.Beat("low x..x..x.\nslap ..x..x.x\nshaker XoxXoxXo", fill: "taiko x..x..xx\nmid .xx.xx..");
        }
    }

    /// <summary>The gem respins: a ticking pattern in place of the tune.</summary>
    public static Song LinkBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 116);
        var lyre = new Track(song, Harp, 0, -.25, width: .3, release: .3) { Room = .3 };
        var bells = new Track(song, Celesta, -5, .35) { Room = .4, Echo = .15 };
        var strings = new Track(song, Strings, -7, .2, release: .4) { Room = .4 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -2);

        foreach (var chords in new[] { ThemeChords, HymnChords, ThemeChords })
        {
            song.Part(chords);
            lyre.Harmony("1313 2424", 66);
            // Three notes in one bar, then a whole bar of rest, so the bells answer only every
            // other bar.
            bells.Harmony("3..2..1. | ........", 81);
            strings.Harmony(low: 60);
            bass.Bass("1.1.1.5.");
            drums.Beat("low x...x...\nblock ..x...x.\nshaker xoxoxoxo", fill: "low x...x.x.\nmid ..x..x.x");
        }
        return song;
    }
}
