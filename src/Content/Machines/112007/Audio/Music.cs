/*
 * Composes the three background songs. Each method creates a song in the machine's key, adds its
 * tracks, and fills three parts in the order Chords, BridgeChords, Chords. Part has to be called
 * before the melodies, harmonies, bass and beats that belong to it. Local functions hold the
 * accompaniment that returns in each part, and Soundtrack lists the methods as recipes.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Driftbloom;

/// <summary>Five notes (1 2 3 5 6); the tune floats up and sinks by steps, like a petal.</summary>
static class Music
{
    /// <summary>
    /// Eight bars between the strokes, the seventh with two chords. The melodies played over it
    /// have eight bars too, and a bar added to one must be added to the others.
    /// </summary>
    const string Chords = "E | C#m7 | A69 | Bsus | E | C#m7 | F#sus Bsus | E";
    /// <summary>
    /// Each bar has eight marks. The ' belongs to the digit before it and takes no place of its
    /// own, so 6-1'65-3- still counts eight.
    /// </summary>
    const string Tune = "5-653--- | 3-321--- | 1-236-53 | 2-----.. | 5-653-5- | 6-1'65-3- | 2-3-2-12 | 1-----..";
    const string BridgeChords = "A69 | E | F#sus | C#m7 | A69 | E | F#sus | Bsus";
    /// <summary>
    /// Laid out like Tune, eight bars of eight marks, to fit BridgeChords.
    /// </summary>
    const string Bridge = "6---1'-6- | 5-----3- | 2--36-5- | 3-----.. | 6---1'-2'- | 1'--65--- | 6-5-2-3- | 5-----..";

    public static Song Bg()
    {
        // The key is shared with the short sounds in Soundtrack, so effects that play over the
        // music fit its harmony.
        var song = new Song(Soundtrack.Key, tempo: 84);
        var box = new Track(song, MusicBox, release: 1) { Room = .4, Echo = .15 };
        var flute = new Track(song, Bamboo) { Room = .45, Echo = .12 };
        var harp = new Track(song, Harp, -5, -.25, width: .5, release: .8) { Room = .35 };
        var strings = new Track(song, Strings, -10, .2, release: .6) { Room = .5 };
        var bass = new Track(song, Bass, -5, release: .3) { Room = .05 };
        var drums = new Track(song, Drums.Kit, -8) { Room = .25 };

        song.Part(Chords);
        box.Melody(Tune);
        Breeze("1-2-3-4-");

        song.Part(BridgeChords);
        flute.Melody(Bridge);
        // Flute and strings are silent in the first part and enter with the bridge, so the song
        // grows fuller from part to part.
        strings.Harmony(low: 57);
        Breeze("12343-2-");

        song.Part(Chords);
        flute.Melody(Tune);
        // The music box answers the flute: it plays only in the second half of bars 2, 4 and 8,
        // where the tune settles on a long note. A single "." leaves a whole bar empty. The lower
        // force keeps it behind the flute.
        box.Melody(". | ....5653 | . | ....2356 | . | . | . | ....3565", force: .6);
        strings.Harmony(low: 57);
        Breeze("12343-2-");
        return song;

        // Adds harp, bass and drums to the part opened last. Only the harp pattern varies: the
        // first part has a calmer one than the other two.
        void Breeze(string pattern)
        {
            harp.Harmony(pattern);
            bass.Bass("1-----5-");
            drums.Beat("soft x.......\nshaker ..x.o.xo");
        }
    }

    public static Song FreeBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 104);
        var flute = new Track(song, Bamboo) { Room = .4, Echo = .12 };
        var bells = new Track(song, Celesta, -1, .3, release: .8) { Room = .4, Echo = .15 };
        var harp = new Track(song, Harp, -5, -.3, width: .5, release: .5) { Room = .3 };
        var strings = new Track(song, Strings, -8, release: .5) { Room = .45 };
        var bass = new Track(song, Bass, -3) { Room = .04 };
        var drums = new Track(song, Drums.Kit, -3) { Room = .2 };

        song.Part(Chords);
        flute.Melody(Tune);
        Dance();

        song.Part(BridgeChords);
        bells.Melody(Bridge);
        Dance();

        song.Part(Chords);
        flute.Melody(Tune);
        // Doubles the flute in the last part, with less force so that the flute still leads.
        bells.Melody(Tune, force: .7);
        Dance();
        return song;

        // Unlike Breeze, it includes the strings, so they sound through all three parts.
        void Dance()
        {
            harp.Harmony("12343432");
            strings.Harmony(low: 57);
            bass.Bass("1--15-15");
            // One line for each drum, eight marks long; the fill is written in the same way.
            drums.Beat("soft x..xx...\nblock ..x...x.\nshaker xoxXxoxX", fill: "soft x..x....\nmid ....xx..\nhigh ......xX");
        }
    }

    /// <summary>The pick: drops of kalimba and zither over a ticking block.</summary>
    public static Song BonusBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 112);
        var drops = new Track(song, Kalimba, release: .5) { Room = .35, Echo = .2 };
        var zither = new Track(song, Zither, -3, .3, release: .4) { Room = .3 };
        var harp = new Track(song, Harp, -5, -.3, width: .5, release: .3) { Room = .35 };
        var strings = new Track(song, Strings, -12, .2, release: .5) { Room = .5 };
        var bass = new Track(song, Bass, -4) { Room = .04 };
        var drums = new Track(song, Drums.Kit, -5) { Room = .2 };

        // The Tune again with rests in place of the held notes, and with extra notes in bars 4 and
        // 8, where the original holds one long note.
        const string hops = "5.653.5. | 3.321... | 1.236.53 | 2.2.5... | 5.653.5. | 6.1'65.3. | 2.3.2.12 | 1.3.1...";

        Round(Chords, hops);
        Round(BridgeChords, "6.6.1'.6. | 5.565.3. | 2.236.5. | 3.5.3... | 6.6.1'.2'. | 1'.1'65... | 6.5.2.3. | 5.2.5...");
        Round(Chords, hops);
        return song;

        // Opens the part itself, so a call is all that a section needs. Kalimba and zither play
        // the same notes, and the harp falls on the same marks as the shaker, between the strokes
        // of the block.
        void Round(string chords, string tune)
        {
            song.Part(chords);
            drops.Melody(tune);
            zither.Melody(tune);
            harp.Harmony(".x.x.x.x");
            strings.Harmony(low: 57);
            bass.Bass("1-..5-..");
            drums.Beat("block x.o.x.o.\nshaker .x.x.x.x");
        }
    }
}
