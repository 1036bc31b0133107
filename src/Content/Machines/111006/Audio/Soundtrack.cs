/*
 * Maps the names of the machine's sounds to the recipes that make them. An entry is a function, so
 * filling the table makes no sound yet. Most short effects start from Kindle or Call, which leave
 * the final Finish to the entry, while Phoenix and FireWall finish themselves. The two keys are
 * shared with the music and with the machine's own constructor.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.EmberRoost;

static class Soundtrack
{
    public const string Key = "C minor";

    /// <summary>Wins are sung in the relative major, which has the notes of the music.</summary>
    public const string BrightKey = "Eb major";

    /// <summary>
    /// The table is built anew at each reading, as this is a property and not a field.
    /// </summary>
    public static Recipes All => new()
    {
        { "Slot_111006_Bg", Music.Bg },
        { "Slot_111006_FreeBg", Music.FreeBg },
        { "Slot_111006_LinkBg", Music.LinkBg },
        { "Slot_111006_Scatter", () => Scatter(1, BrightKey) },
        { "Slot_111006_Audio_BaseFeature", () => Kindle(Celesta, "5 1'").Finish(-21) },
        { "Slot_111006_Audio_BaseFeatureWheel", () => Kindle(Harp, "1 5 1' 3'").Finish(-21) },
        { "Slot_111006_Audio_BaseFeatureEnd", () => Call("1 2 3 5", Key).Finish(-19) },
        { "Slot_111006_Audio_PhenixFeature", Phoenix },
        { "Slot_111006_Audio_FreeStart", () => Call("1 2 3 5 . 3 5 1'", BrightKey).Finish(-17) },
        { "Slot_111006_Audio_FreeTransition", FireWall },
        { "Slot_111006_Audio_FreeWin", () => Call("5 3 5 1' . 5 1' 3'", BrightKey).With(CoinFlight(2, BrightKey), 1, .6).Finish(-17) },
        { "Slot_111006_Audio_LinkStart", () => Call("1 1 5 . 3 5 1'", Key).With(Sparkle(key: Key), 1).Finish(-17) },
        { "Slot_111006_Audio_LinkConsume", () => Run(Harp, "5 3", Key, 0, .07, .2).With(Skin(70, 1.8, .2, 1), gain: .5).Finish(-24) },
        { "Slot_111006_Audio_LinkReset", () => Kindle(Bell, "1 3 5 1'").Finish(-19) },
        { "Slot_111006_Audio_LinkWin", () => Kindle(Celesta, "3 7").With(Coin(), .08, .5).Finish(-20) },
        { "Slot_111006_Audio_Jackpot", () => Jackpot(4, BrightKey).With(Chord(Ah, "1 3 5 1'", BrightKey, 0, 2.5), 1, .3).Finish(-15) },
    };

    /// <summary>A puff of flame and a few quick notes.</summary>
    static Sound Kindle(Instrument play, string steps) =>
        Run(play, steps, Key, 1, .06, .4).With(Whoosh(.35, 300, 1800, 1, .2), gain: .5).With(Skin(80, 1.8, .2, 1), gain: .4).Room(.2);

    /// <summary>A horn call that the choir and a great drum answer on its last note.</summary>
    static Sound Call(string steps, string key)
    {
        const double step = .14;
        // Finds when the last note starts, so that choir, drum and crash fall on it. "1 2 3 5" has
        // four entries: (4 - 1) * .14 = .42 seconds. A rest written as "." counts as well, and so
        // would the gap of a double space, which would make the answer late.
        double last = (steps.Split(' ').Length - 1) * step;
        return Run(Brass, steps, key, 0, step, .4)
            .With(Chord(Ah, "1 3 5 1'", key, 0, 1.1), last, .7)
            .With(Skin(60, 2.2, .8, 1), last, .8)
            .With(Crash(), last, .5)
            .Room(.35);
    }

    /// <summary>A cry, then wing beats that cross from one side to the other.</summary>
    static Sound Phoenix()
    {
        // The wing beats start at .3 and follow every half second up to 2.3. Their places run -.6,
        // -.3, 0, .3, .6, even about the middle only because there are five; a sixth would end at
        // .9.
        const int wingBeats = 5;
        var sound = Run(Flute, "5 1' 3' 5' 4' 3'", Key, 1, .06, .3).With(Chord(Ah, "1 5 1' 3'", Key, 0, 2), .3, .6);
        for (int beat = 0; beat < wingBeats; beat++)
            sound = sound.With(Whoosh(.45, 900, 200, 1, .3), .3 + beat * .5, .9, beat * .3 - .6);
        return sound.Room(.35).Finish(-19);
    }

    /// <summary>The fire roars up, covers the screen, and burns out.</summary>
    static Sound FireWall() =>
        Whoosh(3.6, 150, 1800, .7, .35)
            .With(Run(Strings, "1 2 3 5 1' 2' 3' 5'", Key, 0, .14, .3), gain: .7)
            .With(Skin(55, 2.2, 1, 1), 1.1)
            .With(Chord(Ah, "1 3 5 1'", BrightKey, 0, 1.8), 1.1, .8)
            .With(Sparkle(rises: false, BrightKey), 2.4)
            .Room(.35).Finish(-18);
}
