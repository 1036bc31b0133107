/*
 * Makes the machine's sounds from small synthesised pieces. All maps each clip's name to a
 * function that returns the sound, so nothing is made before its recipe is called. The helpers
 * below build layers, which the recipes mix with With, at a start time and a gain, before Finish
 * closes the chain. Call, Thrust, SnareRoll and Fanfare leave Finish to the recipe, whereas Purse
 * and Defeat do it themselves and are listed directly.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.Plumepaw;

static class Soundtrack
{
    public const string Key = "D minor";

    // Good news is told in the relative major, which has the same notes as the music.
    public const string Triumph = "F major";

    public static Recipes All => new()
    {
        { "Slot_111002_Bg", Music.Bg },
        { "Slot_111002_FreeBg", Music.FreeBg },
        { "Slot_111002_BonusBg", Music.BonusBg },
        { "Slot_111002_Scatter", () => Scatter(1, Triumph) },
        { "Slot_111002_Attack", () => Blade().With(Call("5, 1", Key), .08, .6).Room().Finish(-19) },
        { "Slot_111002_FreeStart", () => Fanfare("1 1 1 3 5 3 5", Key).Finish(-17) },
        { "Slot_111002_PopupEnd", () => Run(Zither, "5 3 1", Key, step: .05).With(Whoosh(.5, 3000, 500), gain: .3).Room().Finish(-21) },
        { "Slot_111002_FreeBorn", () => SnareRoll(.8).With(Call("1 5, 1", Key), .8).Room().Finish(-19) },
        { "Slot_111002_FreeWin", () => Fanfare("5, 1 3 5 3 5 6 7", Triumph).With(Sparkle(key: Triumph), 1.1).Finish(-16) },
        { "Slot_111002_VsWheel", () => Wheel(3, pegs: 44).With(SnareRoll(2.8), gain: .12).Finish(-22) },
        { "Slot_111002_VsWin", () => Thrust().With(Fanfare("1 3 5", Triumph), .4).Finish(-17) },
        { "Slot_111002_JackpotWin", () => Jackpot(3, Triumph).With(SnareRoll(.6), gain: .2).Finish(-15) },
        { "Slot_111002_FreeAttack", () => Thrust().Room(.2).Finish(-22) },
        { "Slot_111002_FreeAttackCoin", Purse },
        { "Slot_111002_Defeat", Defeat },
        { "Slot_111002_EnemyFly", () => Whoosh(.5, 500, 2600).With(Run(Zither, "1 2 3 5", Key, 0, .06, .3), .15, .5).Finish(-23) },
        { "Slot_111002_EnemyDrop", () => Run(Marimba, "5 3 1 5,", Key, 0, .06, .2).With(Drum("low", .9), .26).Room(.2).Finish(-22) },
        { "Slot_111002_Unlock", () => Clank(Key).With(Run(Zither, "1 3 5 1'", Triumph, step: .05), .1, .5).Room().Finish(-21) },
        { "Slot_111002_Curtains", () => Curtain(Key).With(Blade(), .2, .6).With(Blade(.3), .45, .6).Finish(-19) },
    };

    static Sound Drum(string name, double force) => Drums.Kit(new(Drums.Key(name), 1, force));

    /// <summary>
    /// Notes ring .16 but follow each other after .14, so they overlap slightly. Fanfare relies on
    /// this step.
    /// </summary>
    static Sound Call(string steps, string key) => Run(Brass, steps, key, octave: 0, step: .14, ring: .16);

    /// <summary>
    /// The force grows with the roll's progress, from .25 at 0 to .75 at 1.
    /// </summary>
    static Sound SnareRoll(double seconds) => Shower(seconds, 30, (progress, _) => Drum("snare", .25 + .5 * progress));

    static Sound Thrust() => Whoosh(.2, 900, 5000).With(Blade(), .1).With(Drum("mid", .7), .18);

    /// <summary>A bugle call over a snare roll, answered by the whole band.</summary>
    static Sound Fanfare(string steps, string key)
    {
        // The band enters when the call has played its last step, so .14 must match the step in
        // Call. "1 3 5" gives .42 and eight notes 1.12. Steps are counted by single spaces; a
        // double one would delay the answer.
        double answer = steps.Split(' ').Length * .14;
        return Call(steps, key)
            .With(SnareRoll(answer), gain: .3)
            .With(Chord(Brass, "1 3 5 1'", key, ring: 1.1), answer)
            .With(Drum("taiko", .7), answer)
            .With(Crash(), answer)
            .Room(.35);
    }

    /// <summary>
    /// Each coin starts higher than 96 by up to 6 as the shower goes on, plus a random part below 1
    /// that keeps them from sounding alike.
    /// </summary>
    static Sound Purse() => Shower(.5, 18, (progress, die) => Coin(96 + 6 * progress + die.NextDouble(), .6)).Room(.2).Finish(-21);

    /// <summary>
    /// The falling brass starts at .4 and has four steps of .3, so the last chord and the drum come
    /// in at 1.6, just as it ends.
    /// </summary>
    static Sound Defeat() => Thrust()
        .With(Run(Brass, "5 4 3 2", Key, octave: -1, step: .3, ring: .28), .4)
        .With(Chord(Strings, "1 3 5", Key, octave: -1, ring: 1.2), 1.6)
        .With(Drum("taiko", .7), 1.6)
        .Room(.35)
        .Finish(-19);
}
