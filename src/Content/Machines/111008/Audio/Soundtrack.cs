/*
 * Lists the recipes for the music and sounds of machine 111008 by name. The music comes from
 * Music, and the short sounds are layered here from helpers: each With adds another sound, often
 * with a delay in seconds. The entries are functions, so listing them makes no sound yet. Beeps,
 * steam and the wind-up ratchet recur throughout and give the robots their common voice.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Boltbelly;

static class Soundtrack
{
    /// <summary>
    /// Music builds its songs in this key too, so a change here moves the melodies and the sounds
    /// together.
    /// </summary>
    public const string Key = "C mixolydian";

    /// <summary>
    /// Delays follow from the lengths of the layers. WindUp(12) clicks from 0 to .55, so in
    /// Link_Start the beeps enter at .6; the last of six, .11 apart, starts at .6 + .55 = 1.15,
    /// together with the crash. When changing a count or step, move the later layers as well.
    /// WindUp(1) is a single tick, and WindUp(0) throws, because its range would have a negative
    /// length.
    /// </summary>
    public static Recipes All => new()
    {
        { "Slot_111008_Bg", Music.Bg },
        { "Slot_111008_FreeBg", Music.FreeBg },
        { "Slot_111008_LinkBg", Music.LinkBg },
        { "Slot_111008_BonusBg", Music.BonusBg },
        { "Slot_111008_Bulb_Land", () => Run(Bell, "1 5 1'", Key, step: .05).With(Tick()).Room().Finish(-21) },
        { "Slot_111008_Robot_Land", () => Clank(Key).With(Beeps("1 5"), .06).Room().Finish(-21) },
        { "Slot_111008_Robot_Lock", () => WindUp(4).With(Clank(Key), .2).With(Beeps("3 5 1'"), .26).Room().Finish(-19) },
        { "Slot_111008_Link_Start", () => WindUp(12).With(Beeps("1 1 2 3 5 1'", .11), .6).With(Crash(), 1.15).Room().Finish(-18) },
        { "Slot_111008_Respin_Reset", () => WindUp(3).With(Run(Bell, "5 1'", Key), .15).Room().Finish(-21) },
        { "Slot_111008_Mini_Open", () => Steam(.35).With(Beeps("1 3 5"), .1).Room().Finish(-22) },
        { "Slot_111008_Mini_Spin", () => WindUp(44).Room(.15).Finish(-26) },
        { "Slot_111008_Mini_ReelStop", () => ReelStop(Kalimba, Key, 1) },
        { "Slot_111008_Mini_Win", () => Beeps("5 3 5 1'").With(Coin(), .28, gain: .4).Room().Finish(-19) },
        { "Slot_111008_Mini_Jackpot", () => Jackpot(1, Key).With(Beeps("1 3 5 1' 5 1'"), gain: .3).Finish(-17) },
        { "Slot_111008_Collect", () => Run(Marimba, "5 1'", Key, step: .05, ring: .2).With(Coin(), .08, gain: .4).Finish(-22) },
        { "Slot_111008_Grand", () => Jackpot(4, Key).With(Steam(1.2), gain: .5).Finish(-15) },
        { "Slot_111008_Link_End", () => Win(2, Key).With(Beeps("1 2 3 5 1'"), gain: .3).Finish(-18) },
        { "Slot_111008_Wild_Lock", () => Whoosh(.25, 3000, 500).With(Clank(Key), .2).With(Beeps("1 1'"), .22).Room().Finish(-20) },
        { "Slot_111008_Shutter_Sound", () => WindUp(10).With(Blast(.4), .5).With(Steam(.8), .6).Room().Finish(-20) },
        { "Slot_111008_No_Win", () => Beeps("5 4 3 2 1", .18).With(Steam(.6), .8).Room().Finish(-23) },
    };

    /// <summary>
    /// Runs the steps in the machine's key, .07 seconds apart unless told otherwise: the four beeps
    /// of Mini_Win start at 0, .07, .14 and .21, and the coin follows at .28.
    /// </summary>
    static Sound Beeps(string steps, double step = .07) => Run(Beep, steps, Key, step: step, ring: .35);

    /// <summary>Odd overtones only, hollow like the buzzer of a toy.</summary>
    static Sound Beep(Tone tone) => Strike(tone, (1, 1, .35), (3, .3, .25), (5, .12, .15));

    /// <summary>
    /// The length is the one thing that callers choose; it goes from .35 for a small machine
    /// opening to 1.2 for the grand jackpot.
    /// </summary>
    static Sound Steam(double seconds) => Whoosh(seconds, 5000, 2200, peak: .15);

    /// <summary>The ratchet of a wind-up key, twenty clicks a second.</summary>
    static Sound WindUp(int clicks) =>
        Enumerable.Range(1, clicks - 1).Aggregate(Tick(), (sound, click) => sound.With(Tick(click % 2 == 0 ? .7 : .5), click * .05));
}
