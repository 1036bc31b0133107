/*
 * Maps the machine's sound names to recipes for the audio library. Most recipes follow one
 * pattern: a main sound, more sounds laid over it with With, then Room, and Finish with a negative
 * level. The private helpers make the sounds that several recipes share, and Fanfare is itself
 * built from Strum and Maracas. The melodic helpers play in Key, so the effects agree with each
 * other in pitch. Machine111003 appends this table to the sounds of its base class.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.PepperNoon;

static class Soundtrack
{
    /// <summary>
    /// Machine111003 hands the same constant to its base class, so a change here reaches further
    /// than this table.
    /// </summary>
    public const string Key = "E major";

    /// <summary>
    /// Builds a new table at each read. The effects stand behind lambdas, so reading the table does
    /// not yet make their sounds. What a recipe adds after Fanfare, such as Blast or Coin, comes
    /// after the Room call inside it.
    /// </summary>
    public static Recipes All => new()
    {
        { "Slot_111003_Bg", Music.Bg },
        { "Slot_111003_FreeBg", Music.FreeBg },
        { "Slot_111003_BonusBg", Music.BonusBg },
        { "Slot_111003_Scatter", () => Scatter(1, Key) },
        { "Slot_111003_FreeRing", () => Maracas(1.4).With(Strum(), gain: .8).Room().Finish(-21) },
        { "Slot_111003_FreeSpinStart", () => Fanfare("3 3 5 5 1'", "1 1 3 3 5").Finish(-17) },
        { "Slot_111003_FreeFinish", () => Strum().With(Strum("5, 7, 2 5"), .14).With(Strum(), .28).Room().Finish(-21) },
        { "Slot_111003_FreeWin", () => Fanfare("5 5 5 3 4 5 6 7 1'", "3 3 3 1 2 3 4 5 5").Finish(-17) },
        { "Slot_111003_ChangeScene", () => Whoosh(1.4, 300, 3000).With(Run(Guitar, "1, 3, 5, 1 3 5 1' 3'", Key), .3).Room().Finish(-19) },
        { "Slot_111003_Fly", () => Run(Celesta, "3 5 1'", Key, step: .06).With(Whoosh(.5, 700, 4000), gain: .5).Room().Finish(-24) },
        { "Slot_111003_ChiliLand", () => Run(Marimba, "1 5", Key, step: .05).Room(.15).Finish(-24) },
        { "Slot_111003_BonusWin", () => Fanfare("5 b6 5 b6 5 1'", "3 4 3 4 3 5").With(Sizzle(1.4), gain: .15).Finish(-18) },
        { "Slot_111003_BonusStart", () => Fanfare("1 3 5 3 5 1'", "5, 1 3 1 3 5").With(Blast(.6), gain: .4).Finish(-17) },
        { "Slot_111003_BonusChangeScene", () => Whoosh(1.6, 150, 1800).With(Sizzle(1.8), gain: .3).With(Blast(), .8, .5).Finish(-19) },
        { "Slot_111003_BonusReel", () => Maracas(2.4).Room(.15).Finish(-28) },
        { "Slot_111003_BonusReelDown", () => Skin(150, .4, .15, 1).With(Hiss(4500, 1, .06, .3)).Room(.1).Finish(-23) },
        { "Slot_111003_BonusSpinChange", () => Run(Marimba, "5 1' 3'", Key, step: .07).With(Maracas(.25), gain: .5).Room().Finish(-20) },
        { "Slot_111003_BonusFinish", () => Fanfare("1 3 5 6 5 6 7 1'", "5, 1 3 4 3 4 5 5").With(CoinFlight(2, Key), .9, .6).Finish(-16) },
        { "Slot_111003_Pick", () => Crack().With(Run(Marimba, "5 1'", Key), .06).Room(.2).Finish(-21) },
        { "Slot_111003_PickAdd", () => Run(Marimba, "1 5 3 1' 5 3'", Key, step: .08).Room().Finish(-20) },
        { "Slot_111003_PickFinish", () => Crack().With(Strum(), .05).With(Sparkle(key: Key), .15).Room().Finish(-20) },
        { "Slot_111003_MoveUp", () => Run(Brass, "1 2 3 5", Key, step: .1, ring: .2).Room().Finish(-20) },
        { "Slot_111003_HighReward", () => Fanfare("5 1'", "3 5").With(Coin(), .1).With(Coin(104), .22).Finish(-19) },
        { "Slot_111003_PrizeAdd", () => Coin().With(Run(Marimba, "1'", Key, ring: .25), gain: .6).Room(.15).Finish(-22) },
        { "Slot_111003_GoldBonus", () => Whoosh(.9, 400, 5000).With(Fanfare("1 3 5 1' 3'", "5, 1 3 5 1'"), .5).Finish(-18) },
        { "Slot_111003_JackpotDown", () => Run(Marimba, "1' 7 6 5 4 3 2 1", Key, step: .08).With(Strum(), .64).Room().Finish(-20) },
        { "Slot_111003_JackpotUp", () => Run(Marimba, "1 2 3 4 5 6 7 1'", Key, step: .07).With(Sparkle(key: Key), .5).Room().Finish(-19) },
        { "Slot_111003_JackpotWin", () => Jackpot(2, Key).With(Maracas(2), gain: .25).Finish(-16) },
    };

    /// <summary>
    /// The five default notes start .018 s apart, so the last one enters at .072 s and the run is
    /// heard as one chord.
    /// </summary>
    static Sound Strum(string steps = "1, 5, 1 3 5") => Run(Guitar, steps, Key, octave: 0, step: .018);

    static Sound Sizzle(double seconds) => Hiss(5000, .7, seconds, 1, attack: .15);

    /// <summary>
    /// A struck skin and a hiss start together, and a second, higher hiss follows .05 s later.
    /// </summary>
    static Sound Crack() => Skin(420, .2, .07, .7).With(Hiss(2200, 2, .06, .8)).With(Hiss(3400, 4, .05, .5), .05);

    static Sound Maracas(double seconds)
    {
        // Longer than the .09 s of a single hiss, so the shakes stay apart.
        const double shake = .117;
        var sound = new Sound(seconds);
        // Shakes start only before the end: .25 s gives three, at 0, .117 and .234. The pitch
        // alternates, and each fourth shake, from the first on, is louder. Zero seconds gives
        // none.
        for (var i = 0; i * shake < seconds; i++)
            sound = sound.With(Hiss(i % 2 == 0 ? 4200 : 5400, 1.5, .09, i % 4 == 0 ? .6 : .35, attack: .012), i * shake);
        return sound;
    }

    /// <summary>Both trumpets play their call, and the band holds the chord on its last note.</summary>
    static Sound Fanfare(string first, string second)
    {
        const double step = .13;
        // Counts spaces, so notes need exactly one space between them: "3 3 5 5 1'" has four, and
        // its last note starts at .52 s. Only the first call is measured, so the second needs as
        // many notes to end with it.
        var last = first.Count(' ') * step;
        return Run(Brass, first, Key, step: step, ring: step)
            .With(Run(Brass, second, Key, step: step, ring: step), gain: .7, pan: .3)
            .With(Chord(Brass, "3 5 1'", Key, octave: 1), last, .6)
            .With(Strum(), last)
            .With(Maracas(.7), last, .4)
            .Room();
    }
}
