/*
 * Maps the names of the machine's sound cues to recipes that synthesise them. Entries written as
 * lambdas or method groups run only when their recipe is called, so reading the table builds none
 * of those sounds. Short helpers give the recurring phrases, and the longer cues layer them
 * through With, whose second argument is the start in seconds, then close the chain with Finish.
 * Machine112001 appends the table to the sounds of its base class.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Coinscale;

static class Soundtrack
{
    /// <summary>
    /// Goes to the tuned helpers here and, through Machine112001, to the base class, so a change
    /// moves them all to the new key together.
    /// </summary>
    public const string Key = "G major";

    public static Recipes All => new()
    {
        { "Slot_112001_Bg", Music.Bg },
        { "Slot_112001_FreeBg", Music.FreeBg },
        { "Slot_112001_BonusBg", Music.BonusBg },
        { "Slot_112001_Scatter", () => Scatter(1, Key) },
        { "Slot_112001_Audio_BonusAppear", () => Taiko().With(Coin(91)).With(Pluck("1 5"), .02).Room(.25, .7).Finish(-20) },
        { "Slot_112001_Audio_BonusLinkWin", () => Bolt("3 5 1'").Room(.2, .6).Finish(-21) },
        { "Slot_112001_Audio_BonusLinkWin2", () => Bolt("3 5 1'").With(Bolt("5 1' 3'"), .4).Room(.2, .6).Finish(-20) },
        { "Slot_112001_Audio_CopyLink", () => Pluck("1 2 3 5 6").With(Whoosh(.4, 700, 3400), gain: .3).Room(.2, .6).Finish(-22) },
        { "Slot_112001_Audio_FeatureDragon", DragonsWake },
        { "Slot_112001_Audio_FreeRing", () => Fanfare("5, 6, 1 2 3 5", .14).Finish(-19) },
        { "Slot_112001_PopupEnd", () => Pluck("5 3 1").With(Whoosh(.3, 2600, 700), gain: .2).Room(.2, .6).Finish(-23) },
        { "Slot_112001_Long_Transition_Sound", DragonPasses },
        { "Slot_112001_Audio_Power", () => Fanfare("1 1 5 5 1'", .15).Finish(-18) },
        { "Slot_112001_Audio_Pick", () => Whoosh(.18, 2400, 4400).With(Pluck("1 3 5 6 1'"), .12, 2).Room().Finish(-20) },
        { "Slot_112001_Audio_AllWins", () => Fanfare("1 2 3 5 3 5 6 1'", .11).With(CoinFlight(1.5, Key), .8, .5).Finish(-17) },
        { "Slot_112001_Audio_Jackpot", () => Jackpot(3, Key).With(Run(Gong, "1,", Key, 0, ring: 2), gain: .3).Finish(-16) },
    };

    static Sound Taiko(double force = .7) => Drums.Kit(new(Drums.Key("taiko"), .5, force));

    static Sound Pluck(string steps) => Run(Zither, steps, Key, 0, step: .05, ring: .4);

    /// <summary>
    /// A falling whoosh with the plucked steps over it and a coin .15 seconds later; callers choose
    /// only the steps.
    /// </summary>
    static Sound Bolt(string steps) => Whoosh(.2, 5000, 900, peak: .2).With(Pluck(steps), gain: 2).With(Coin(), .15);

    /// <summary>
    /// The brass rings for 70 percent of the roar, so a roar of 1.6 seconds holds its chord for
    /// 1.12.
    /// </summary>
    static Sound Roar(double seconds) =>
        Whoosh(seconds, 520, 140, q: 3, peak: .25).With(Chord(Brass, "1 5", Key, octave: -2, ring: seconds * .7), gain: .5);

    /// <summary>The brass climbs, and drum and gong fall on its last note.</summary>
    static Sound Fanfare(string tune, double step)
    {
        // Spaces are counted to find the start of the last note, so notes must be parted by
        // exactly one space. "1 1 5 5 1'" has four, which at a step of .15 puts the chord, drum
        // and gong at .6 seconds.
        var last = tune.Count(mark => mark == ' ') * step;
        return Run(Brass, tune, Key, 0, step, ring: step)
            .With(Chord(Brass, "1 3 5", Key, ring: .9), last, .7)
            .With(Taiko(), last)
            .With(Run(Gong, "1,", Key, 0, ring: 1.8), last, .4)
            .Room(.35);
    }

    /// <summary>Fills the four seconds by which the dragons hold up the reels: a roar, a swelling drum roll, a fanfare.</summary>
    static Sound DragonsWake()
    {
        // The strokes start at .9 and come every .11 seconds, so the last falls at 2.55, after the
        // fanfare has begun at 2.2. The force climbs from .3 to about .77; it is multiplied by .5
        // before the division, which keeps the arithmetic out of whole numbers.
        const int strokes = 16;
        var sound = Roar(1.6).With(Taiko(1));
        for (var stroke = 0; stroke < strokes; stroke++)
            sound = sound.With(Taiko(.3 + .5 * stroke / strokes), .9 + .11 * stroke, .5);
        // The fanfare's own last note comes .6 seconds in, so its closing chord lands at 2.8,
        // after the final stroke of the roll.
        return sound.With(Fanfare("1 2 3 5 6 1'", .12), 2.2).Finish(-18);
    }

    /// <summary>The clouds cover the screen after one second.</summary>
    static Sound DragonPasses() =>
        Whoosh(2.2, 250, 2200)
            .With(Roar(1.2), .2)
            .With(Run(Gong, "1,", Key, 0, ring: 1.6), 1, .5)
            .With(Pluck("1 2 3 5 6 1' 2' 3'"), 1.4)
            .Room().Finish(-19);
}
