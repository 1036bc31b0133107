using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>112003, jade and lanterns. Five notes (1 2 3 5 6) over open chords; zither and flute share the tune, and each decorates it in its own way.</summary>
static class Music
{
    public static Song Bg()
    {
        var song = new Song("D major", tempo: 92);
        var flute = new Track(song, Bamboo) { Room = .45, Echo = .12 };
        var zither = new Track(song, Zither, -2, -.25, width: .3, release: 1.2) { Room = .35, Echo = .1 };
        var harp = new Track(song, Harp, -7, .25, width: .5, release: 1) { Room = .4 };
        var strings = new Track(song, Strings, -8, release: .8) { Room = .5 };
        var gong = new Track(song, Gong, -12, release: 3) { Room = .5 };
        var bass = new Track(song, Bass, -5, release: .3) { Room = .05 };
        var drums = new Track(song, Drums.Kit, -3) { Room = .3 };

        const string tune = "3--56-5- | 3--21--- | 2--35-3- | 2------- | 3--56-1'- | 6--53--- | 2-3-5-23 | 1-------";
        const string steps = """
            taiko   x.......x.......
            mid     ......x...x.....
            block   ....x.......x.o.
            shaker  x.o.x.o.x.o.x.o.
            """;
        const string roll = """
            taiko   x.......x...x...
            mid     ......x...x...xx
            high    ..........o.x.x.
            block   ....x.......x...
            """;

        song.Part("D5 | Bm7 | Esus | Asus | D69 | Bm7 | Esus Asus | D5");
        zither.Melody(tune);
        harp.Harmony("1-3-4-3-");
        Ground("1,,------- | . | . | . | . | . | . | .");

        song.Part("D69 | G69 | Esus | Bm7 | G69 | Esus | Asus | Asus");
        flute.Melody("5--61'--- | 2'-1'65--- | 6--1'5-3- | 2------- | 3-5-6-1'- | 2'--1'6-5- | 6-5-3-2- | 5-------");
        zither.Harmony("1---3-4-5-4-3---");
        Ground(". | . | . | . | . | . | . | .");

        song.Part("D69 | Bm7 | Esus | Asus | D69 | Bm7 | Esus Asus | D5");
        flute.Melody("3-----5-6-5-5--- | 3---2-321------- | 2-----3-5-6-5-3- | 2--------------- | 3-----5-6---1'--- | 6---5-653------- | 2---3---5---2-3- | 1---------------", 1);
        zither.Melody(tune, force: .7);
        harp.Harmony("1-3-4-3-5-4-3-4-");
        Ground("1,,------- | . | . | . | . | . | . | .");
        return song;

        void Ground(string strokes)
        {
            gong.Melody(strokes);
            strings.Harmony(low: 57);
            bass.Bass("1---5--- | 1-----5-");
            drums.Beat(steps, roll);
        }
    }
}
