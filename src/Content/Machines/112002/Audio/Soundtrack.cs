/*
 * Maps the names of the machine's sounds to the recipes that make them. The songs come from Music;
 * the effects are layered here with With, which takes an offset in seconds and a gain, and are
 * closed with Finish. Drop is the single bubble in many of them, and Bubbles scatters a shower of
 * such drops, so a change to either is heard in several sounds.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Pearldeep;

static class Soundtrack
{
    /// <summary>
    /// The tunes are written as steps of this scale, while the chords in Music are written as
    /// letters. Another key therefore needs those chords rewritten as well.
    /// </summary>
    public const string Key = "G major";

    /// <summary>
    /// Each entry is a function, so listing the sounds does not yet make them. The four tunes given
    /// to Call have seven notes each: at .17 s a step the last one starts at 6 * .17 = 1.02 s, just
    /// when the chords enter. A tune of another length needs another offset there.
    /// </summary>
    public static Recipes All => new()
    {
        { "Slot_112002_Bg", Music.Bg },
        { "Slot_112002_FreeBg", Music.FreeBg },
        { "Slot_112002_LinkBg", Music.LinkBg },
        { "Slot_112002_Scatter", () => Scatter(1, Key) },
        { "Slot_112002_Audio_Click", () => Drop(620).With(Run(Kalimba, "5", Key, 0, ring: .2), .02, .6).Finish(-25) },
        { "Slot_112002_Audio_Touch", Laughter },
        { "Slot_112002_Audio_Cutscene", Wave },
        { "Slot_112002_Audio_Water", Dive },
        { "Slot_112002_Audio_Freestart", () => Call(Flute, "5 3 5 7 1' 2' 3'", "1 3 5 1'") },
        { "Slot_112002_Audio_FreeEnd", () => Call(Flute, "3' 2' 1' 6 5 7 1'", "1 3 5 6") },
        { "Slot_112002_Audio_RespinStart", () => Call(Vibes, "1 5 2 6 3 7 2'", "5, 2 5 7") },
        { "Slot_112002_Audio_RespinEnd", () => Call(Vibes, "1 3 5 6 5 2' 1'", "1 3 5 1'").With(CoinFlight(2, Key), .6, .5).Finish(-17) },
        { "Slot_112002_Audio_Jackpotappear", ShellOpens },
        { "Slot_112002_Audio_Jackpotact", ReelFilled },
        { "Slot_112002_Audio_Jackpotend", () => Jackpot(3, Key).With(Chord(Ah, "1 5 1' 3'", Key, ring: 3), .3, .2).Finish(-15) },
        { "Slot_112002_Audio_LinkBonusScatterAppear", PearlLands },
        { "Slot_112002_Audio_LinkBonusCollect", PearlCollected },
        { "Slot_112002_Audio_LinkBonusSpinRefresh", RespinsRefilled },
        { "Slot_112002_Audio_LinkBonusSpinRemind", () => Drop(300).With(Run(Marimba, "5", Key, 0, ring: .25), gain: .7).Finish(-25) },
        { "Slot_112002_Audio_LinkBonusdrummode", () => Tension(Key).Mix(Water(2.4, 24), gain: .8).Finish(-21, loop: true) },
    };

    /// <summary>A bubble rises in pitch as it bursts.</summary>
    static Sound Drop(double hz) => Skin(hz, .5, .09, .7);

    /// <summary>
    /// The pitch slides from one end to the other, and each bubble strays from it by up to a fifth.
    /// Halfway from 1100 to 300 the centre is 700 Hz, so a bubble there lies between 560 and 840.
    /// </summary>
    static Sound Bubbles(double seconds, double from, double to) =>
        Shower(seconds, 22, (progress, die) => Drop((from + (to - from) * progress) * (.8 + .4 * die.NextDouble())));

    /// <summary>The call of a dialog: a short tune over the harp, and the choir takes up its last note.</summary>
    static Sound Call(Instrument voice, string tune, string chord) =>
        Run(voice, tune, Key, 0, step: .17, ring: .36)
            .With(Run(Harp, "1, 5, 1 2 3 5 6 1'", Key, 0, step: .13), gain: .6)
            .With(Chord(Oh, chord, Key, ring: 2), 1.02, .5)
            .With(Chord(MusicBox, chord, Key, 1, ring: 1.8), 1.02, .4)
            .With(Crash(.3), 1.02, .4)
            .Room(.4, 1.6).Finish(-18);

    static Sound Laughter() =>
        Run(Flute, "5 1' 6 1' 5", Key, 0, step: .09, ring: .14).With(Bubbles(.5, 700, 1300), .1, .3).Room(.3).Finish(-22);

    /// <summary>The wave breaks after one second, when it covers the screen.</summary>
    static Sound Wave() =>
        Whoosh(2.2, 250, 1800, .6, .45)
            .With(Splash(1.6), .9, 1.2)
            .With(Run(Harp, "1, 3, 5, 6, 1 2 3 5 6 1' 2' 3'", Key, 0, step: .08), gain: .35)
            .With(Chord(Oh, "1 3 5 2'", Key, ring: 1.4), 1, .25)
            .Room(.3).Finish(-18);

    /// <summary>
    /// The whoosh goes from 1400 to 200 and the bubbles from 1100 to 300: both sink, as the
    /// listener does.
    /// </summary>
    static Sound Dive() =>
        Splash(1.2).With(Whoosh(2.2, 1400, 200, .8, .3), gain: .6).With(Bubbles(2, 1100, 300), .2, .3).Room(.35).Finish(-20);

    static Sound ShellOpens() =>
        Run(Celesta, "1 3 5 2'", Key, step: .06).With(Whoosh(.5, 700, 3500), gain: .25).With(Drop(440)).Room(.35).Finish(-21);

    /// <summary>
    /// Seven notes at .05 s put the last one at .3 s, where the choir enters; the bell and the
    /// crash follow one step later.
    /// </summary>
    static Sound ReelFilled() =>
        Run(Harp, "1 2 3 5 6 1' 3'", Key, 0, step: .05)
            .With(Chord(Bell, "1 5 1'", Key, ring: 1.4), .35, .6)
            .With(Chord(Ah, "1 3 5", Key, ring: 1.2), .3, .5)
            .With(Crash(.4), .35, .5)
            .Room(.35).Finish(-17);

    static Sound PearlLands() =>
        Drop(220).With(Run(Vibes, "5 1'", Key, 0, step: .05, ring: .6), .01, .8)
            .With(Run(MusicBox, "3'", Key), .1, .3)
            .Room(.3, .8).Finish(-19);

    /// <summary>
    /// The notes start at .02, .06 and .1 s, so the coin at .14 s falls where a fourth note would.
    /// </summary>
    static Sound PearlCollected() =>
        Drop(520).With(Run(MusicBox, "3 5 1'", Key, step: .04, ring: .3), .02, .7).With(Coin(), .14, .3).Room(.2, .5).Finish(-21);

    /// <summary>One note for each of the three pearls that come back on the counter.</summary>
    static Sound RespinsRefilled() =>
        Run(Kalimba, "1 3 5", Key, step: .12, ring: .5).With(Bubbles(.4, 500, 1200), gain: .3).Room(.3, .8).Finish(-20);
}
