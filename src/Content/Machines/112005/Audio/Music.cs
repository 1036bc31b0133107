using Parlune.Content.Audio;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>112005, savanna. Twelve pulses to the bar: marimba and kalimba interlock, one calls, the others answer.</summary>
static class Music
{
    public static Song Bg()
    {
        var song = new Song("A major", tempo: 104);
        var flute = new Track(song, Bamboo) { Room = .35, Echo = .12 };
        var choir = new Track(song, Ah, -1, release: .3) { Room = .4 };
        var marimba = new Track(song, Marimba, -3, -.3, width: .3, release: .5);
        var kalimba = new Track(song, Kalimba, -6, .35, width: .3, release: .5) { Room = .25 };
        var strings = new Track(song, Strings, -12, release: .5) { Room = .4 };
        var bass = new Track(song, Bass, -3) { Room = .03 };
        var drums = new Track(song, Drums.Kit);

        const string call = "5--5-65-3--- | . | 5--5-65-2--- | . | 5--5-65-3-12 | 3-----2--1-- | 2--3-21-7,--- | 1--------...";
        const string answer = ". | ...6--6--5-- | . | ...3--2--1-- | . | . | . | .";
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
        choir.Melody("1'-----7--6-- | 6-----5--4-- | 5-----4--3-- | 2--------... | 1'-----7--6-- | 6-----5--6-- | 7-----6--7-- | 1'--------...");
        choir.Melody("6-----5--3-- | 4--------2-- | 3-----2--1-- | 7,--------... | 6-----5--3-- | 4----------- | 5-----4--5-- | 5--------...", force: .6);
        strings.Harmony(low: 60);
        Village();

        song.Part("A | D6 | E | A | A | D6 | E | A");
        flute.Melody(call);
        choir.Melody(answer);
        strings.Harmony(low: 60);
        Village();

        song.Part("D6 | A | E | A | D6 | A | E | E7sus");
        flute.Melody("6-----5--6-- | 5--3-----... | 5-----4--2-- | 3--------... | 6-----1'--6-- | 5--3-----1-- | 2-----3--2-- | 5--------...");
        strings.Harmony(low: 60);
        Village();
        return song;

        void Village()
        {
            marimba.Harmony("1.3.24.3.2.4");
            kalimba.Harmony(".5.4.6.5.4.5", 57);
            bass.Bass("1--..5..1.5. | 1--..5..3.>.");
            drums.Beat(dance, shout);
        }
    }
}
