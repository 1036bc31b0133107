/*
 * Maps the names of the machine's music and sounds to the methods that make them. The entries are
 * functions, so listing them in All makes no sound yet. Most effects are layered from a few small
 * voices below, such as Lyre, Stone and Drum: With adds a layer, Room gives it space, and Finish
 * comes last and sets the level of the whole mix.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Stonehiss;

static class Soundtrack
{
    /// <summary>
    /// Shared by the songs and the tuned effects, so that an effect fits whatever music is playing.
    /// The mode matters: the D chord in the songs has an F sharp, which A dorian contains and A
    /// minor does not.
    /// </summary>
    public const string Key = "A dorian";

    /// <summary>
    /// The levels given to Finish run from -26 for the roll of the choice, which repeats under
    /// other sounds, to -16 for the jackpot.
    /// </summary>
    public static Recipes All => new()
    {
        { "Slot_112006_NormalBg", Music.Bg },
        { "Slot_112006_FreeBg", Music.FreeBg },
        { "Slot_112006_LinkBg", Music.LinkBg },
        { "Slot_112006_Hiss", () => Snakes(.9).With(Lyre("5 4 5", .08), gain: .8).Room(.2).Finish(-23) },
        { "Slot_112006_FrameGrow", () => Lyre("1 3 5").With(Snakes(.35), gain: .3).Room(.2, .5).Finish(-25) },
        { "Slot_112006_WideStop", () => Drum().With(Stone(.25), gain: .4).Room(.2, .5).Finish(-22) },
        { "Slot_112006_BigSymbol", () => Stone(.5).With(Fanfare("1 5 1'"), .1, 2).Finish(-18) },
        { "Slot_112006_Gaze", Gaze },
        { "Slot_112006_ScatterLand", () => Lyre("1 5 1'").With(Chord(Oh, "1 5", Key, ring: .5), gain: .5).Room().Finish(-20) },
        { "Slot_112006_BonusLand", () => Drum(.4).With(Crystal("5 7 1'")).Room().Finish(-20) },
        { "Slot_112006_LinkStart", () => Fanfare("1 2 3 4 5 1'").With(Crystal("1 3 5 1'"), .7, .6).Finish(-18) },
        { "Slot_112006_GemLand", () => Crystal("5").With(Drum(.3), gain: .5).Room(.2, .6).Finish(-22) },
        { "Slot_112006_GemFly", () => Whoosh(.45, 900, 4200).With(Lyre("1 2 3 4 5"), gain: 1.5).Room(.2, .6).Finish(-24) },
        { "Slot_112006_GemSet", () => Crystal("5 1'").With(Tick(), gain: .5).Room(.25, .7).Finish(-21) },
        { "Slot_112006_ReelLock", () => Stone(.6).With(Drum(1), .45).Room().Finish(-20) },
        { "Slot_112006_Jackpot", () => Jackpot(3, Key).With(Chord(Oh, "1 3 5", Key, ring: 2), gain: .4).Finish(-16) },
        { "Slot_112006_ChoiceOpen", () => Lyre("1 2 3 4 5 6 7 1'").With(Chord(Oh, "1 5", Key, ring: 1), .3, .5).Room().Finish(-20) },
        { "Slot_112006_ChoiceRoll", () => Lyre("5").With(Tick(), gain: .4).Finish(-26) },
        { "Slot_112006_Chosen", () => Fanfare("5, 1").Finish(-19) },
        { "Slot_112006_TotalWin", () => Fanfare("1 3 5 4 5 7 1'").With(CoinFlight(1.5, Key), .8, .5).Finish(-17) },
        { "Slot_112006_BetterLuck", () => Run(Flute, "5 4 3 1", Key, 0, step: .2, ring: .25).With(Lyre("1, 5,"), .6).Room().Finish(-22) },
    };

    static Sound Drum(double force = .7) => Drums.Kit(new(Drums.Key("taiko"), .5, force));

    /// <summary>
    /// Notes start one step apart but ring for .4 seconds, so a quick run blurs into a chord: "1 3
    /// 5" starts its notes at 0, .05 and .1 seconds.
    /// </summary>
    static Sound Lyre(string steps, double step = .05) => Run(Harp, steps, Key, 0, step, ring: .4);

    static Sound Crystal(string steps) => Run(Celesta, steps, Key, 1, step: .06, ring: .5);

    /// <summary>
    /// A high band that rises from 4200 to 6200; Stone is its opposite, low and falling from 420 to
    /// 160.
    /// </summary>
    static Sound Snakes(double seconds) => Whoosh(seconds, 4200, 6200, q: 2.5, peak: .3);

    static Sound Stone(double seconds) => Whoosh(seconds, 420, 160, q: 2, peak: .3);

    /// <summary>The horns climb, and choir and drum join their last note.</summary>
    static Sound Fanfare(string tune)
    {
        // The spaces in the tune give the start of its last note: "1 5 1'" has two, so choir and
        // drum enter at .26 seconds. A doubled space would make them late.
        const double step = .13;
        var last = tune.Count(mark => mark == ' ') * step;
        return Run(Brass, tune, Key, 0, step, ring: step).With(Chord(Oh, "1 5 1'", Key, ring: 1), last).With(Drum(), last).Room(.35);
    }

    /// <summary>The snakes rear up, and after one second her look strikes.</summary>
    static Sound Gaze() =>
        Snakes(1.1)
            .With(Chord(Oh, "1 4 5", Key, ring: 1.5), .2)
            .With(Drum(1), 1)
            .With(Stone(.8), 1)
            .With(Run(Gong, "1,", Key, 0, ring: 1.6), 1, .5)
            .Room().Finish(-18);
}
