/*
 * Writes the five songs of the machine as note strings. Each method makes a Song and its tracks,
 * then adds sections: song.Part sets the chords first, and the tracks then fill that section, so
 * the order of the calls is the order of the music. Local functions hold the accompaniment that
 * sections share. Bars are parted by "|", and a melody needs as many of them as its section has
 * chords bars; the three waiting songs differ only in tempo, lead instrument and beat.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>Five notes (1 2 3 5 6) over open chords; zither and flute share the tune, and each decorates it in its own way.</summary>
static class Music
{
    /// <summary>
    /// Three sections of eight bars: the zither leads, then the flute, then both together.
    /// </summary>
    public static Song Bg()
    {
        // Soundtrack.Key names the same key for the effects. Change both together, or the effects
        // will clash with the music.
        var song = new Song("D major", tempo: 92);
        var flute = new Track(song, Bamboo) { Room = .45, Echo = .12 };
        var zither = new Track(song, Zither, -2, -.25, width: .3, release: 1.2) { Room = .35, Echo = .1 };
        var harp = new Track(song, Harp, -7, .25, width: .5, release: 1) { Room = .4 };
        var strings = new Track(song, Strings, -8, release: .8) { Room = .5 };
        var gong = new Track(song, Gong, -12, release: 3) { Room = .5 };
        var bass = new Track(song, Bass, -5, release: .3) { Room = .05 };
        var drums = new Track(song, Drums.Kit, -3) { Room = .3 };

        // Eight steps to a bar. A mark such as ' or , belongs to the digit before it and takes no
        // step, so "3--56-1'-" still counts eight. It is kept in a constant because the third
        // section plays it again.
        const string tune = "3--56-5- | 3--21--- | 2--35-3- | 2------- | 3--56-1'- | 6--53--- | 2-3-5-23 | 1-------";
        // Sixteen steps to a bar, twice as fine as the tune, one row for each drum.
        const string steps = """
            taiko   x.......x.......
            mid     ......x...x.....
            block   ....x.......x.o.
            shaker  x.o.x.o.x.o.x.o.
            """;
        // The second pattern handed to Beat; it thickens towards the end of the bar with the mid
        // and high drums.
        const string roll = """
            taiko   x.......x...x...
            mid     ......x...x...xx
            high    ..........o.x.x.
            block   ....x.......x...
            """;

        // Eight bars, though nine chords: "Esus Asus" share the seventh.
        song.Part("D5 | Bm7 | Esus | Asus | D69 | Bm7 | Esus Asus | D5");
        zither.Melody(tune);
        harp.Harmony("1-3-4-3-");
        // The gong is struck in the first bar only and rests for the other seven.
        Ground("1,,------- | . | . | . | . | . | . | .");

        // The flute takes the lead and the zither falls back to accompaniment, in place of the
        // harp.
        song.Part("D69 | G69 | Esus | Bm7 | G69 | Esus | Asus | Asus");
        flute.Melody("5--61'--- | 2'-1'65--- | 6--1'5-3- | 2------- | 3-5-6-1'- | 2'--1'6-5- | 6-5-3-2- | 5-------");
        zither.Harmony("1---3-4-5-4-3---");
        // Rests in all eight bars keep the gong silent here, while strings, bass and drums go on.
        Ground(". | . | . | . | . | . | . | .");

        song.Part("D69 | Bm7 | Esus | Asus | D69 | Bm7 | Esus Asus | D5");
        // Sixteen steps to a bar where the zither has eight, so "3-----5-6-5-5---" runs alongside
        // "3--56-5-": the same outline, with notes added between.
        flute.Melody("3-----5-6-5-5--- | 3---2-321------- | 2-----3-5-6-5-3- | 2--------------- | "
            + "3-----5-6---1'--- | 6---5-653------- | 2---3---5---2-3- | 1---------------", 1);
        zither.Melody(tune, force: .7);
        harp.Harmony("1-3-4-3-5-4-3-4-");
        Ground("1,,------- | . | . | . | . | . | . | .");
        return song;

        // Plays the accompaniment of the current section, so it is called after song.Part. Only
        // the gong differs from section to section.
        void Ground(string strokes)
        {
            gong.Melody(strokes);
            strings.Harmony(low: 57);
            bass.Bass("1---5--- | 1-----5-");
            drums.Beat(steps, roll);
        }
    }

    /// <summary>The lantern night: the garden's tune as a dance.</summary>
    public static Song FreeBg()
    {
        // Same key as Bg but faster, 112 against 92.
        var song = new Song("D major", tempo: 112);
        var flute = new Track(song, Bamboo) { Room = .4, Echo = .1 };
        var bells = new Track(song, Celesta, -2, .25) { Room = .4 };
        var zither = new Track(song, Zither, -7, -.3, width: .5, release: .6) { Room = .35 };
        var strings = new Track(song, Strings, -9, release: .6) { Room = .5 };
        var bass = new Track(song, Bass, -6) { Room = .05 };
        var drums = new Track(song, Drums.Kit, -3) { Room = .25 };

        // Flute, bells and flute again take turns. The third verse repeats the chords of the first
        // and fills the long notes of its tune with shorter ones.
        Verse(flute, "D69 | Bm7 | Esus | Asus | D69 | Bm7 | Esus Asus | D5",
            "3-356-5- | 3-321--. | 2-235-3- | 2-----.. | 3-356-1'- | 6-653--. | 2-235-32 | 1-----..");
        Verse(bells, "G69 | D69 | Esus | Bm7 | G69 | D69 | Esus | Asus",
            "6-565-3- | 5---3-.. | 2-356-5- | 6---3-.. | 6-565-6- | 1'-655-3- | 2-356-53 | 5-----..");
        Verse(flute, "D69 | Bm7 | Esus | Asus | D69 | Bm7 | Esus Asus | D5",
            "32356-65 | 35321--. | 21235-53 | 2-----.. | 32356-1'- | 61'653--. | 21235-32 | 1-----..");
        return song;

        // Everything but singer, chords and tune is the same in each verse, so a change here is
        // heard in all three.
        void Verse(Track singer, string chords, string tune)
        {
            song.Part(chords);
            singer.Melody(tune, 1);
            zither.Harmony("13431343");
            strings.Harmony(low: 57);
            bass.Bass("1-5-1-5-");
            drums.Beat("taiko x..x..x.\nblock ..x..x.x\nshaker xoxoxoxo", fill: "taiko x..x....\nhigh ....xxXX");
        }
    }

    public static Song LinkBg() => Waiting(124, Zither, "taiko x..x..x.\nmid ....x..x\nblock xoxoxoxo");

    public static Song BonusBg() => Waiting(100, Guitar, "taiko x.......\nblock ..x...xo\nshaker xoxoxoxo");

    public static Song ScatterBg() => Waiting(84, Bamboo, "taiko x..o....\nshaker ..x...x.");

    /// <summary>Half the band asks a question over a ticking pattern while the player waits or chooses.</summary>
    static Song Waiting(int tempo, Instrument voice, string beat)
    {
        // The tracks are made once and shared by the three verses below.
        var song = new Song("D major", tempo: tempo);
        var tune = new Track(song, voice, release: .5) { Room = .4, Echo = .15 };
        var harp = new Track(song, Harp, -5, .3, width: .5) { Room = .35 };
        var strings = new Track(song, Strings, -9, release: .6) { Room = .5 };
        var bass = new Track(song, Bass, -4) { Room = .05 };
        var drums = new Track(song, Drums.Kit, -2) { Room = .25 };

        // Most bars end in rests, which leave the ticking beat alone between phrases. The third
        // verse is this one again with more notes in it.
        Verse("3-356-.. | 6-53--.. | 2-235-.. | 5-32--.. | 3-356-.. | 6-1'6--.. | 6-532-3- | 2-----..");
        Verse("6-656-1'- | 6---3-.. | 5-565-3- | 2-----.. | 3-323-5- | 6---5-6- | 2'-1'66-53 | 5-----..");
        Verse("32356-.. | 6553--.. | 21235-.. | 5332--.. | 32356-.. | 6-1'6--.. | 6-532-3- | 2-----..");
        return song;

        // The chords are fixed, so any tune passed in must have eight bars of eight steps that fit
        // them. The last bar is on Asus, which leaves the phrase open.
        void Verse(string notes)
        {
            song.Part("Bm7 | Bm7 | G69 | Asus | Bm7 | G69 | Esus | Asus");
            tune.Melody(notes);
            harp.Harmony("13231323");
            strings.Harmony(low: 57);
            bass.Bass("1--1--5-");
            drums.Beat(beat, fill: "taiko x...x...\nhigh ..o.xxXX");
        }
    }
}
