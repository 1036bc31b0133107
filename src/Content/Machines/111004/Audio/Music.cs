/*
 * Composes the machine's background songs from text patterns. Each song creates its tracks, then
 * opens a part with its chords and lets the tracks write melody, harmony, bass and drums into it;
 * Part has to come first, because the harmony and bass calls name no chords themselves. Bg and
 * FreeBg share the form in Procession, while LinkBg and ScatterBg lay out their own parts.
 * Soundtrack lists the four methods as recipes and supplies the key.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.QueenNereb;

/// <summary>111004, the queen of the river. One winding motif, "5 6 5 4 3", drifts by day and dances by night.</summary>
static class Music
{
    const string Chords = "Em | Em | Am | B | Em | Am | B | Em";
    /// <summary>
    /// The upright strokes part the bars, eight steps to each. The marks ' and , belong to the
    /// digit before them and take no step, as in 5-432-7,- which still counts eight. The bars must
    /// be as many as in Chords, here eight.
    /// </summary>
    const string Tune = "5--65-43 | 5-3-1--. | 6--76-54 | 5-4-2--. | 5--65-71' | 1'-6-4--. | 5-432-7,- | 1-----..";
    const string BridgeChords = "Am | Em | Am | Em | C | Am | B | B";
    const string Bridge = "4---6-1'- | 1'--75--. | 6---4-6- | 5--43--. | 3---6-1'- | 1'--76--. | 5---7-2'- | 7-5---..";
    const string Fill = "low x..x....\nconga ....x.xx\nslap .....x.X";

    public static Song Bg() => Procession(88, "1.3.2.3. | 1.324.3.", "1--1--5-", "low x..x....\nconga ....x.o.\nshaker o.xoo.xo");

    public static Song FreeBg() =>
        Procession(108, "13243423", "1-81-85-", "low x...x...\nslap .x.x..x.\nconga ......ox\nshaker oxXxoxXxoxXxoxXx", festive: true);

    /// <summary>Drums in the tomb, and a zither that counts the respins.</summary>
    public static Song LinkBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 116);
        var horn = new Track(song, Brass, -2) { Room = .4 };
        var zither = new Track(song, Zither, -2, -.3) { Room = .3, Echo = .15 };
        var choir = new Track(song, Oh, -8, .2, release: .5) { Room = .5 };
        var bass = new Track(song, Bass, -5) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -2);

        // Three parts of eight bars: part 0 leaves the horn silent, part 1 gives it long notes
        // over the same chords, and part 2 gives it the Bridge over the chords that belong to it.
        foreach (var (part, chords) in new[] { Chords, Chords, BridgeChords }.Index())
        {
            song.Part(chords);
            if (part == 1)
                horn.Melody("5------. | 3---1--. | 6------. | 5---2--. | 5------. | 6---4--. | 5---7--. | 1'-----..");
            if (part == 2)
                horn.Melody(Bridge);
            zither.Harmony("13231323", 55);
            choir.Harmony(low: 57);
            bass.Bass("1-11-1-1");
            drums.Beat("taiko x.......\nmid ...x..x.\nblock ..x..x..\nshaker xoxoxoxoxoxoxoxo", Fill);
        }
        return song;
    }

    /// <summary>The choice: it ends on the dominant, like a question.</summary>
    public static Song ScatterBg()
    {
        var song = new Song(Soundtrack.Key, tempo: 88);
        var flute = new Track(song, Bamboo, -1, .2) { Room = .5, Echo = .25 };
        var zither = new Track(song, Zither, -3, -.3) { Room = .4 };
        var choir = new Track(song, Oh, -7, release: .6) { Room = .5 };
        var bass = new Track(song, Bass, -5) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -5);

        void Wait(string chords, string melody)
        {
            song.Part(chords);
            flute.Melody(melody);
            zither.Harmony("12343212");
            choir.Harmony(low: 57);
            bass.Bass("1-------");
            drums.Beat("low xo......\nshaker ..o.x.o.");
        }

        Wait("Em | C | Am | B | Em | C | Am | B", "5--65--. | ........ | 6--54--. | 5-----.. | 5--65--. | 1'-----.. | 6--54-6- | 7-----..");
        // Chords and melody both gain a ninth bar, so they stay equally long: the flute rests
        // while the B chord goes on.
        Wait(BridgeChords + " | B", Bridge + " | ........");
        return song;
    }

    /// <summary>
    /// The festive flag changes the colour, not the form: strings replace the harp, Ah replaces Oh,
    /// and the choir already sings in the first verse.
    /// </summary>
    static Song Procession(int tempo, string plucking, string steps, string beat, bool festive = false)
    {
        var song = new Song(Soundtrack.Key, tempo);
        var flute = new Track(song, Bamboo) { Room = .4, Echo = .15 };
        var answer = new Track(song, festive ? Strings : Harp, -1, .3, release: .4) { Room = .4 };
        var zither = new Track(song, Zither, -4, -.35) { Room = .3, Chorus = .3 };
        var choir = new Track(song, festive ? Ah : Oh, -10, release: .5) { Room = .5 };
        var gong = new Track(song, Gong, -15, .2, release: 2) { Room = .4 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit, -2);

        void Verse(string chords, Track lead, string melody, bool sung)
        {
            song.Part(chords);
            lead.Melody(melody);
            zither.Harmony(plucking);
            if (sung)
                choir.Harmony(low: 57);
            bass.Bass(steps);
            drums.Beat(beat, Fill);
        }

        Verse(Chords, flute, Tune, sung: festive);
        // Goes into the first verse, the part that is open at this point: one stroke, then three
        // silent bars. Below the next Verse call it would sound under the bridge instead.
        gong.Bass("1------- | ........ | ........ | ........", 45);
        Verse(BridgeChords, answer, Bridge, sung: true);
        Verse(Chords, flute, Tune, sung: true);
        // The third verse is still open, so the answering track joins the flute in the same Tune.
        answer.Melody(Tune, festive ? 1 : -1, .5);
        return song;
    }
}
