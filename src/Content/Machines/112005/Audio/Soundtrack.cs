/*
 * Maps the name of each piece of music and each sound effect to the function that makes it. The
 * songs come from Music; the effects are layered here from a few helpers for drums, note runs,
 * calls, cheers, gusts and snorts, each placed at a time in seconds and with its own gain. Every
 * effect passes through Finish last, once all its layers are in. Key is shared with Music, so the
 * effects stay in tune with the songs playing behind them.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Hornwind;

static class Soundtrack
{
    public const string Key = "A major";

    /// <summary>
    /// The entries are functions, so making the table renders no sound; that happens when an entry
    /// is called. Each read of the property makes a new table.
    /// </summary>
    public static Recipes All => new()
    {
        { "Slot_112005_Bg", Music.Bg },
        { "Slot_112005_FreeBg", Music.FreeBg },
        { "Slot_112005_BonusBg", Music.BonusBg },
        { "Slot_112005_ScatterBg", Music.ScatterBg },
        { "Slot_112005_CollectBg", Music.CollectBg },

        { "Slot_112005_Audio_ScatterAppear", () => Drum("low").With(Notes(Marimba, "1 5 1'", .06)).Room().Finish(-19) },
        { "Slot_112005_Audio_BonusStart", () => Roll(1.1).With(Call("5, 1 2 3 5"), 1).With(Cheer(), 1.8).Room().Finish(-17) },
        { "Slot_112005_Audio_WheelMove", () => Whoosh(1, 150, 900).With(Roll(.8), gain: .4).With(Drum("taiko"), .9).Room().Finish(-21) },
        { "Slot_112005_Audio_WheelStart", () => Drum("slap").With(Notes(Marimba, "1 2 3 5 6 1' 2' 3'", .06)).Room().Finish(-20) },
        { "Slot_112005_Audio_WheelSpin", () => Wheel(9).With(Roll(1), gain: .15).Finish(-23) },
        { "Slot_112005_Audio_WheelFan", () => Drum("taiko").With(Notes(Marimba, "5 1' 5 1' 3'", .1)).With(Cheer(), .4).Room().Finish(-18) },
        { "Slot_112005_Audio_WheelRefresh", () =>
            Notes(Kalimba, "1 3 5 2 4 6 3 5 1' 3'", .11).With(Gust(1.3), gain: .3).Room().Finish(-20) },
        { "Slot_112005_Audio_JackpotUI", () => Jackpot(3, Key).With(Roll(.8), gain: .3).With(Cheer(), .8, .3).Finish(-15) },

        { "Slot_112005_Audio_FreeStart", () => Drum("taiko").With(Call("5 5 6 5 1'")).With(Cheer(), .7).Room().Finish(-17) },
        { "Slot_112005_Audio_Cutscene", () => Stampede(2.6).With(Snort(), .2).With(Call("1 5"), .8, .6).Room(.2).Finish(-18) },
        { "Slot_112005_Audio_GoldRhinoAppear", () =>
            Drum("taiko").With(Snort(), gain: .6).With(Notes(Bell, "5 1'", .08), .05, .5).Finish(-20) },
        { "Slot_112005_Audio_GoldRhinoCollect", () => Gust(.6).With(Notes(Celesta, "1 3 5 1' 3'", .1)).Room().Finish(-20) },
        { "Slot_112005_Audio_SymbolChange", () =>
            Roll(.5).With(Snort(), .4).With(Call("1 3 5"), .5).With(Cheer(), .85).Room().Finish(-18) },
        { "Slot_112005_Audio_WildMmultiply", () =>
            Notes(Marimba, "1 5 2 6 3 1'", .07).With(Chord(Bell, "1 5", Key, 1), .42).Room().Finish(-19) },
        { "Slot_112005_Audio_ExtraSpin", () =>
            Roll(.5).With(Notes(Bamboo, "3 5 6 1'", .13, .25), .4).With(Cheer(), .8).Room().Finish(-18) },
        { "Slot_112005_Audio_FreeWin", () => Call("5 6 5 3 5 1'").With(Cheer(), .85).With(CoinFlight(2, Key), .9).Room().Finish(-17) },
        { "Slot_112005_Audio_BetterLuck", () => Notes(Bamboo, "5 3 2 1", .24, .35).With(Snort(), 1.1, .5).Room().Finish(-22) },

        { "Slot_112005_Audio_BadgeFly", () => Notes(Kalimba, "5 6 1'", .06, .3).With(Gust(.4), gain: .3).Finish(-25) },
        { "Slot_112005_Audio_PageTurn", () => Whoosh(.3, 1200, 3800).With(Drum("shaker"), .22).Finish(-25) },
        { "Slot_112005_Audio_CardClick", () => Drum("conga").With(Whoosh(.25, 900, 3000), .05, .5).Finish(-23) },
        { "Slot_112005_Audio_CardCoin", () => Notes(Kalimba, "1 3 5", .07).With(CoinFlight(1, Key), .1).Room().Finish(-20) },
        { "Slot_112005_Audio_CardDouble", () =>
            Notes(Marimba, "1 3 5", .07).With(Notes(Bell, "1' 3' 5'", .07), .3, .6).Room().Finish(-19) },
        { "Slot_112005_Audio_CardDoubleFly", () => Gust(.7).With(Notes(Kalimba, "1 1' 3 3' 5 5'", .09)).Room().Finish(-21) },
        { "Collect_Audio_Unlock", () => Drum("block").With(Notes(Kalimba, "1 2 3 5 6 1'", .08), .1).With(Cheer(), .55).Room().Finish(-18) },
    };

    /// <summary>
    /// The names are those of the rows in Music's drum grids. Drums.Key looks up a drum and has
    /// nothing to do with the musical Key above.
    /// </summary>
    static Sound Drum(string name, double force = .8) => Drums.Kit(new(Drums.Key(name), 1, force));

    static Sound Notes(Instrument play, string steps, double step, double ring = .7) => Run(play, steps, Key, 1, step, ring);

    /// <summary>
    /// The notes start .17 seconds apart and ring for .26, so they overlap slightly. A five-note
    /// call placed at 1 starts its last note at 1.68, which is why BonusStart can bring in the
    /// cheer at 1.8.
    /// </summary>
    static Sound Call(string steps) => Run(Brass, steps, Key, 0, step: .17, ring: .26);

    /// <summary>
    /// Already holds a taiko stroke and a crash at its start, so the time given to a cheer is also
    /// that of a strong beat.
    /// </summary>
    static Sound Cheer() => Chord(Ah, "1 3 5 1'", Key, ring: 1.1).With(Drum("taiko")).With(Crash(.3));

    static Sound Gust(double seconds) => Whoosh(seconds, 500, 3200);

    /// <summary>
    /// Two falling breaths: the second starts at .17, just after the first ends at .16, and is
    /// about twice as long.
    /// </summary>
    static Sound Snort() => Whoosh(.16, 900, 350, 2, .15).With(Whoosh(.34, 750, 220, 2, .15), .17);

    /// <summary>Two hands on the congas, growing louder.</summary>
    static Sound Roll(double seconds)
    {
        const double stroke = .07;
        // The extra second leaves room for the last stroke to ring out.
        var roll = new Sound(seconds + 1);
        // Even strokes are conga on the left, odd ones mid on the right. Roll(1) makes 15 strokes,
        // the last at .98 with force .79, up from .3 at the start. With zero seconds the loop does
        // not run, so nothing is divided by zero.
        for (var i = 0; i * stroke < seconds; i++)
            roll.Mix(Drum(i % 2 == 0 ? "conga" : "mid", .3 + .5 * i * stroke / seconds), i * stroke, pan: i % 2 == 0 ? -.3 : .3);
        return roll;
    }

    /// <summary>Heavy feet in threes that pass from right to left, as the rhinos do.</summary>
    static Sound Stampede(double seconds)
    {
        // The three feet fall .075 apart and the next group starts .32 after the last, leaving a
        // longer gap of .17 that makes it a gallop.
        const double stride = .32, foot = .075;
        var herd = new Sound(seconds + 1.3).Mix(Whoosh(seconds, 120, 700), gain: .5);
        // For 2.6 seconds this gives nine strides, the last at 2.56. Its third foot falls at 2.71,
        // past the nominal end but within the 1.3 seconds added to the sound.
        for (var at = 0.0; at < seconds; at += stride)
        {
            // Half a sine wave: force rises from .35 to .9 in the middle and sinks again, as if
            // the herd came near and went by. Pan crosses the centre at that same moment.
            var force = .35 + .55 * Math.Sin(Math.PI * at / seconds);
            var pan = .8 - 1.6 * at / seconds;
            herd.Mix(Drum("mid", force), at, pan: pan).Mix(Drum("low", force), at + foot, pan: pan);
            herd.Mix(Drum("taiko", force), at + 2 * foot, pan: pan);
        }
        return herd;
    }
}
