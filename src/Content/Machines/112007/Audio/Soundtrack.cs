/*
 * Maps the machine's audio names to recipes: the three songs from Music, and short sounds mixed
 * here. The small makers at the end each give one ingredient, such as a bubble, a chime, a harp
 * run or a string chord. The recipes layer them using With, which takes a start time and a gain,
 * and then set the room and the final level. Notes are written as steps of Key, so effects and
 * songs agree.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Driftbloom;

/// <summary>
/// Call finds the start of its last note by counting the spaces in the tune: "5 6 5 3 5 6 1'" has
/// six, and at .16 a step the strings open at .96 seconds. A doubled or trailing space would delay
/// them. Call leaves Finish to its caller, while BlossomCurtain finishes itself and is listed
/// directly.
/// </summary>
static class Soundtrack
{
    /// <summary>
    /// Music builds its songs on this key too, so a change moves the songs and the tuned effects
    /// together.
    /// </summary>
    public const string Key = "E major";

    /// <summary>
    /// Each read builds a new table. The entries are functions, so listing them makes no sound yet;
    /// the mixing happens when one is called.
    /// </summary>
    public static Recipes All => new()
    {
        { "Slot_112007_Bg", Music.Bg },
        { "Slot_112007_FreeBg", Music.FreeBg },
        { "Slot_112007_BonusBg", Music.BonusBg },
        { "Slot_112007_Audio_reel_stop", () => Pop(260).With(Chime("5 1'"), .02, .7).Room(.25, .6).Finish(-20) },
        { "Slot_112007_Audio_tree_activate", () => Sweep("1, 5, 1 2 3 5 6 1'", .07).With(Swell(.9), .3, .6).Room().Finish(-20) },
        { "Slot_112007_Audio_tree_smallSakuraDown", () => Chime("1' 6 5 3 5 1'", .13).With(Pops(1), .4, .4).Room().Finish(-21) },
        { "Slot_112007_Audio_tree_bigSakuraDown", () =>
            Swell(1.6).With(Pop(130), .5).With(Sweep("1, 5, 1 3 5", .16), .5).Room().Finish(-19) },
        { "Slot_112007_Audio_sakura_explode", () => Pop(220).With(Pops(.6), .06, .6).With(Splash(.6), gain: .5).Room(.25).Finish(-19) },
        { "Slot_112007_Audio_sakura_switch", () => Chime("3 5 6 1' 2'").With(Whoosh(.5, 900, 3600), gain: .2).Room().Finish(-21) },
        { "Slot_112007_Audio_jackpot_win", () => Jackpot(3, Key).With(Pops(2.5), .4, .2).Finish(-16) },
        { "Slot_112007_Audio_panel_switch", BlossomCurtain },
        { "Slot_112007_Audio_pick_start", () => Call("5 6 5 3 5 6 1'", .16).With(Pops(1.2), .9, .3).Finish(-18) },
        { "Slot_112007_Audio_pick_click", () => Pop(420).With(Chime("3 6"), .05, .6).Room(.2, .5).Finish(-21) },
        { "Slot_112007_Audio_pick_numberChange", () => Chime("5 1'", .07).With(Sweep("1", .07)).Room(.2, .5).Finish(-22) },
        { "Slot_112007_Audio_free_start", () => Call("1 2 3 5 3 5 6 2' 1'", .15).Finish(-17) },
        { "Slot_112007_Audio_free_win", () => Call("5 6 5 3 6 1' 2' 1'", .2).With(CoinFlight(2, Key), 1, .5).Finish(-17) },
        { "Slot_112007_Audio_Free_Ring", () => FreeRing(Key).With(Pops(1.4), .2, .25).Finish(-18) },
    };

    /// <summary>A bubble bursts: a short tone with a puff of air.</summary>
    static Sound Pop(double hz) => Skin(hz, .8, .09, .7).With(Hiss(hz * 5, 1.5, .02, .25));

    /// <summary>
    /// Every bubble in the shower gets its own random pitch from 380 up to 900 Hz, so they do not
    /// sound like one repeated tone.
    /// </summary>
    static Sound Pops(double seconds) => Shower(seconds, 14, (_, die) => Pop(die.Next(380, 900)));

    /// <summary>
    /// The steps are parted by spaces and start "step" seconds apart; the short default makes them
    /// almost a chord.
    /// </summary>
    static Sound Chime(string steps, double step = .05) => Run(MusicBox, steps, Key, step: step, ring: .4);

    /// <summary>
    /// The step sets how long the run takes. In BlossomCurtain eleven notes at .09 put the last one
    /// at .9 seconds, just before the strings enter at 1.
    /// </summary>
    static Sound Sweep(string steps, double step) => Run(Harp, steps, Key, 0, step, ring: .6);

    /// <summary>
    /// The seconds are how long the chord rings, not when it starts; the caller gives the start in
    /// With.
    /// </summary>
    static Sound Swell(double seconds) => Chord(Strings, "1 5 1' 3'", Key, ring: seconds);

    /// <summary>Flute and harp play a short tune, and the strings open under its last note.</summary>
    static Sound Call(string tune, double step) =>
        Run(Bamboo, tune, Key, 0, step, ring: step * 2)
            .With(Sweep(tune, step), gain: .7)
            .With(Swell(1.4).With(Chime("1 3 5 1'")), tune.Count(mark => mark == ' ') * step, .5)
            .Room(.35);

    /// <summary>The blossoms cover the screen after one second and blow away after three.</summary>
    static Sound BlossomCurtain() =>
        Sweep("1, 2, 3, 5, 6, 1 2 3 5 6 1'", .09)
            .With(Whoosh(1.4, 400, 2400), gain: .3)
            .With(Swell(1.8), 1, .5)
            .With(Chime("5 6 5 3 5 6 1'", .22), 1.2, .7)
            .With(Whoosh(1, 2400, 600), 2.9, .3)
            .With(Pops(.8), 3, .3)
            .Room(.3).Finish(-19);
}
