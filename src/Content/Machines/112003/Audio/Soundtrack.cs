/*
 * Maps the name of each song and effect to the function that makes it. Songs come from Music;
 * effects are layered from the small builders below, which turn a drum name or a string of scale
 * steps into a Sound. With lays one sound over another, at a time in seconds and with a gain, and
 * Finish closes each effect once all its layers are in. The pitched builders pass Key on, so that
 * effects stay in tune with the songs.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Jadelight;

static class Soundtrack
{
    public const string Key = "D major";

    /// <summary>
    /// Each read builds a new table. The entries are functions, so no sound is made until one is
    /// called.
    /// </summary>
    public static Recipes All => new()
    {
        { "Slot_112003_Bg", Music.Bg },
        { "Slot_112003_FreeBg", Music.FreeBg },
        { "Slot_112003_LinkBg", Music.LinkBg },
        { "Slot_112003_BonusBg", Music.BonusBg },
        { "Slot_112003_ScatterBg", Music.ScatterBg },
        { "collect_wild", () => Sweep("1 2 3 5 6 1'", .05).With(Whoosh(.6, 700, 3200), gain: .25).Room(.3).Finish(-23) },
        { "wild_collect", () => Coin().With(Coin(96), .07, .7).With(Chime("1 5"), .03, .7).Room(.25, .7).Finish(-22) },
        { "bonus_appear", () => Drum("taiko").With(Chime("5 1'"), .01, .8).Room(.25, .7).Finish(-20) },
        { "bonus_choose", () => Drum("block").With(Sweep("1 3 5 6 1'", .07)).With(Chime("1' 3'"), .35, .5).Room().Finish(-19) },
        { "bonus_respinChange", () => Drum("mid").With(Drum("high"), .09).With(Chime("3 6"), .09, .8).Room(.25, .7).Finish(-20) },
        { "bonus_respinReset", () => Call("1 2 3 5 6 1'", .1).Finish(-18) },
        { "base_collect_star", () => Whoosh(.35, 900, 3600).With(Sweep("3 5 6", .04), gain: 1.5).Room(.2, .5).Finish(-23) },
        { "star_top_up", () => Chime("2 3 5").With(Whoosh(.3, 2600, 700), gain: .2).Room(.2, .5).Finish(-22) },
        { "collect_link_star", () => Sweep("5 1'", .05).With(Coin(), .12, .5).Room(.2, .5).Finish(-21) },
        { "pick", () => Whoosh(.16, 2400, 4200).With(Drum("block"), .1).With(Chime("1 3 5"), .12).Room(.25, .6).Finish(-21) },
        { "free_win", () => Call("3 5 6 1' 6 5 2' 1'", .17).With(CoinFlight(2, Key), .8, .5).Finish(-17) },
        { "match3trigger", () => Call("5, 6, 1 2 3 5 6 1'", .09).With(Crackers(1.4), .7, .5).Finish(-17) },
        { "jackpot_ring", () => Jackpot(3, Key).With(GongStroke(), gain: .3).With(Crackers(2), .4, .25).Finish(-16) },
        { "animation_star", FanOpens },
        { "fuwa", GateOpens },
    };

    /// <summary>
    /// The name must be one that Drums.Key knows, as in the beat patterns of Music.
    /// </summary>
    static Sound Drum(string name) => Drums.Kit(new(Drums.Key(name), .5, .7));

    static Sound GongStroke() => Run(Gong, "1,", Key, 0, ring: 2.2);

    /// <summary>
    /// A fixed step of .05 makes the notes nearly a chord; Sweep leaves the step to the caller, for
    /// slower runs.
    /// </summary>
    static Sound Chime(string steps) => Run(Celesta, steps, Key, step: .05, ring: .4);

    static Sound Sweep(string steps, double step) => Run(Zither, steps, Key, 0, step, ring: .5);

    /// <summary>
    /// One hit in three, on average, is a snare and the rest are blocks, drawn from the die that
    /// Shower hands over.
    /// </summary>
    static Sound Crackers(double seconds) => Shower(seconds, 14, (_, die) => Drum(die.Next(3) == 0 ? "snare" : "block"));

    /// <summary>Flute and zither play a short tune, and the gong falls on its last note.</summary>
    static Sound Call(string tune, double step)
    {
        // The spaces before the last note, times the step, give its start: "1 2 3 5 6 1'" has
        // five, so at a step of .1 the gong and the chord fall at .5 seconds. A double space would
        // make them late.
        var last = tune.Count(mark => mark == ' ') * step;
        return Run(Bamboo, tune, Key, 0, step, ring: step * 2)
            .With(Sweep(tune, step), gain: .7)
            .With(GongStroke(), last, .5)
            .With(Chord(Strings, "1 5 1' 3'", Key, ring: 1.4), last, .5)
            .Room(.35);
    }

    /// <summary>The fan covers the screen after one second.</summary>
    static Sound FanOpens() =>
        Sweep("1, 2, 3, 5, 6, 1 2 3 5 6 1' 2'", .08)
            .With(Whoosh(1.8, 400, 2600), gain: .3)
            .With(Chord(Bell, "1 5 1'", Key, ring: 1.1), 1, .4)
            .Room(.3).Finish(-19);

    /// <summary>The gate shuts after one second, the children dance before it, and it opens again after three.</summary>
    static Sound GateOpens() =>
        Whoosh(1, 250, 1200, peak: .9)
            .With(Drum("taiko"), 1, 2)
            .With(GongStroke(), 1)
            .With(Run(Bamboo, "3 5 6 5 3 5 6 1'", Key, 0, step: .2, ring: .3), 1.3, 1.2)
            .With(Crackers(1.5), 1.4, .5)
            .With(Sweep("1 2 3 5 6 1' 2' 3'", .07), 3, 1.2)
            .Room(.3).Finish(-18);
}
