/*
 * Maps the machine's sound names to recipes that build a song or an effect when they are called.
 * The songs come from Music; the effects layer short sounds through With, where a time counts
 * seconds from the start, and end with Finish. Thud, TempleGong and Grind are layers that several
 * recipes share, and Machine111004 joins the table to the base machine's sounds.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.QueenNereb;

static class Soundtrack
{
    /// <summary>
    /// Music and Machine111004 read this too, so a change moves the songs, the effects and the
    /// machine's own key together.
    /// </summary>
    public const string Key = "E harmonic";

    /// <summary>
    /// Eight notes, so a run spans seven steps: in TombDoor it starts at 2.6 and its last note at
    /// 2.6 + 7 * .08 = 3.16, while the second Grind still slides.
    /// </summary>
    const string Scale = "1 2 3 4 5 6 7 1'";

    public static Recipes All => new()
    {
        { "Slot_111004_Bg", Music.Bg },
        { "Slot_111004_FreeBg", Music.FreeBg },
        { "Slot_111004_LinkBg", Music.LinkBg },
        { "Slot_111004_ScatterBg", Music.ScatterBg },
        { "Slot_111004_BonusAppear", () => Thud().With(Run(Bell, "5 1'", Key, step: .06, ring: .5), gain: .6).Room().Finish(-20) },
        { "Slot_111004_PigChange", () => Grind(.5).With(Thud(), .45).With(Chord(Oh, "1 3 5 1'", Key), .45).Room().Finish(-18) },
        { "Slot_111004_FeatureBegin", TombDoor },
        { "Slot_111004_FreeStart", () => TempleGong().With(Run(Bamboo, "5 6 7 1'", Key, step: .14, ring: .3), .1).Room().Finish(-18) },
        { "Slot_111004_FreeWin", () => Fanfare(Bamboo) },
        { "Slot_111004_BounsWin", () => Fanfare(Brass) },
        { "Slot_111004_ChooseComplete", () => Run(Zither, "1 5 1'", Key, step: .05).With(Thud(), gain: .5).Room().Finish(-20) },
        { "Slot_111004_Chooserevovle", () => Run(Harp, Scale, Key, step: .07).With(Whoosh(.9, 400, 3200), gain: .3).Room().Finish(-20) },
        { "Slot_111004_3Wild", () => Grind(.7).With(Run(Zither, "3 4 5", Key, step: .2)).With(Thud(), .65).Room().Finish(-19) },
        { "Slot_111004_WildExpandinng", () =>
            Chord(Ah, "1 5 1' 3'", Key, ring: 1).With(Run(Harp, Scale, Key, step: .05)).Room().Finish(-18) },
        { "Slot_111004_Fire", () => Whoosh(.5, 250, 1800, peak: .25).With(Thud(), gain: .6).With(Coin(), .3, .6).Room().Finish(-21) },
        { "Slot_111004_JackpotBonusBroke", BlockBreaks },
        { "Slot_111004_JackpotReel", () => Wheel(3, pegs: 36).With(Run(Zither, Scale, Key, step: .34), gain: .25).Finish(-21) },
        { "Slot_111004_JackpotWin", () => Jackpot(3, Key).With(TempleGong(), gain: .3).Finish(-16) },
    };

    /// <summary>
    /// Has no Finish of its own, like TempleGong and Grind; the recipe that layers it finishes the
    /// whole mix once.
    /// </summary>
    static Sound Thud() => Skin(70, 1.8, .4, .7).With(Hiss(600, .8, .08, .4));

    static Sound TempleGong() => Chord(Gong, "1", Key, octave: -1, ring: 2);

    /// <summary>Stone slides over stone.</summary>
    static Sound Grind(double seconds) =>
        Whoosh(seconds, 140, 420, q: 2).With(Shower(seconds, 40, (_, die) => Hiss(500 + 900 * die.NextDouble(), 2, .04, .25)));

    /// <summary>The leaves meet after one second and part again at 2.6.</summary>
    static Sound TombDoor() =>
        Grind(1)
            .With(Thud(), 1)
            .With(TempleGong(), 1, .7)
            .With(Chord(Oh, "1 3 5", Key, ring: 1.3), 1.2)
            .With(Grind(1), 2.6)
            .With(Run(Harp, Scale, Key, step: .08), 2.6, .7)
            .Room(.4).Finish(-18);

    /// <summary>
    /// The blast comes at .5, when Blocks.ShakeTime runs out and the stone vanishes, so the two
    /// must change together. The coins follow from .6, with first arguments from 94 to 103, since
    /// the upper bound of Next is excluded.
    /// </summary>
    static Sound BlockBreaks() =>
        Grind(.6)
            .With(Blast(), .5, 2)
            .With(Shower(1.1, 16, (gone, die) => Coin(94 + die.Next(10), .5 * (1 - gone))), .6, .6)
            .With(Chord(Ah, "1 5 1'", Key, ring: 1.2), .7)
            .Room().Finish(-17);

    /// <summary>
    /// Eight notes .16 apart: the last starts at 7 * .16 = 1.12, just where the chord and the gong
    /// come in. Another step or number of notes needs new times below.
    /// </summary>
    static Sound Fanfare(Instrument lead) =>
        Run(lead, "1 2 3 5 6 5 7 1'", Key, step: .16, ring: .2)
            .With(Chord(Ah, "1 3 5 1'", Key, ring: 1.6), 1.12)
            .With(TempleGong(), 1.12, .6)
            .With(Run(Zither, "1 3 5 1' 3' 5'", Key), 1.2, .6)
            .Room(.4).Finish(-17);
}
