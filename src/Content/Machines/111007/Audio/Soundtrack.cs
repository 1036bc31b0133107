/*
 * Maps each sound name of the machine to a recipe that makes it. The table holds functions, so
 * building it composes nothing; a song or effect is made when its recipe is called. Most effects
 * come from four small helpers, Glass, Chimes, Flourish and Fanfare, which fix the instrument and
 * the key and leave the notes to the caller. Finish comes last in a recipe, after other sounds are
 * mixed in.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;
using static Parlune.Content.Audio.Instruments;

namespace Parlune.Content.Machines.ElevenChimes;

static class Soundtrack
{
    /// <summary>
    /// Shared by the songs and the tuned effects, so that an effect fits the music it sounds over.
    /// </summary>
    public const string Key = "Eb major";

    public static Recipes All => new()
    {
        { "Slot_111007_Bg", Music.Bg },
        { "Slot_111007_FreeBg", Music.FreeBg },
        { "Slot_111007_LinkBg", Music.LinkBg },
        { "Slot_111007_BonusBg", Music.BonusBg },
        { "Slot_111007_Scatter", () => Scatter(1, Key) },
        { "Slot_111007_Audio_BonusAppear", () => Glass("5 1'", .06).Finish(-23) },
        { "Slot_111007_Audio_Up", () => Glass("1 2 3 5", .05).Finish(-23) },
        { "Slot_111007_Audio_PickFull", () => Flourish("1 3 5 1' 3' 5'").With(Sparkle(key: Key), .5, gain: .5).Finish(-18) },
        { "Slot_111007_Audio_Map", () => Whoosh(.5, 900, 3200).With(Run(Harp, "1 5 1'", Key), .1).Room().Finish(-23) },
        { "Slot_111007_Audio_Move", () => Run(Marimba, "1 5 2 5 3 5 5 1'", Key, 0, .14, .15).Room().Finish(-22) },
        { "Slot_111007_Audio_Coin", () => CoinFlight(2.6, Key).With(Glass("3 5 1'", .08), gain: .4).Finish(-20) },
        { "Slot_111007_Audio_Bonus", () => Fanfare("5, 1 3 5").Finish(-18) },
        { "Slot_111007_Audio_PickStart", () => Flourish("5, 1 3 5 6 5 1'").Finish(-18) },
        { "Slot_111007_Audio_PickSpecial", () => Glass("3 5 1' 3'", .05).With(Whoosh(.3, 800, 4000), gain: .2).Finish(-20) },
        { "Slot_111007_Audio_PickNormal", () => Run(Harp, "5 3 5", Key, step: .07).Room().Finish(-23) },
        { "Slot_111007_Audio_PickUp", () => Run(Harp, "1 2 3 4 5 6 7 1'", Key, step: .04).Room().Finish(-22) },
        { "Slot_111007_Audio_PickEnd", () => Chimes("3 1 2 5, 5, 2 3 1", .22).Finish(-19) },
        { "Slot_111007_Audio_PickWin", () => Win(2, Key).With(Flourish("1 3 5 1' 3'"), gain: .4).Finish(-17) },
        { "Slot_111007_Audio_JackpotSpin", () => Fanfare("1 1 5").Finish(-19) },
        { "Slot_111007_Audio_JackpotRun", () => Run(Marimba, Repeated("1 3 5", 12), Key, 1, 1 / 12.0, .08).Room(.2).Finish(-24) },
        { "Slot_111007_Audio_JackpotEnd", () => Chord(Bell, "1 5 1'", Key).With(Crash(), gain: .4).Room().Finish(-18) },
        { "Slot_111007_Audio_JackpotWin", () => Jackpot(2, Key).With(Chimes("1 3 5 1'", .2), gain: .3).Finish(-16) },
        { "Slot_111007_Audio_ScatterWin", () => Chimes("1 3 2 5 1'", .2).Finish(-18) },
        { "Slot_111007_Audio_ScatterChange", () => Glass("1 3 5 6 1' 3'", .07).With(Chimes("1", .2), .45).Finish(-19) },
        { "Slot_111007_Audio_FreeStart", () => Fanfare("5, 3 4 5 1'").With(Sparkle(key: Key), .6, gain: .5).Finish(-17) },
        { "Slot_111007_Audio_FreeChange", () => Chimes(Repeated("1", 11), .2).With(Whoosh(2.4, 300, 3000), gain: .3).Finish(-18) },
        { "Slot_111007_Audio_FreeWin", () => Fanfare("5 3 4 5 1' 1'").With(CoinFlight(2, Key), .4, gain: .5).Finish(-17) },
    };

    /// <summary>
    /// Twelve times "1 3 5" gives 36 notes, which at twelve a second run for 3 seconds. The eleven
    /// bell strokes of FreeChange, .2 seconds apart, have the count and pace of the clock's swells
    /// in Garden, so change them together.
    /// </summary>
    static string Repeated(string steps, int times) => string.Join(' ', Enumerable.Repeat(steps, times));

    /// <summary>
    /// The step is the time between notes: four notes at .05 start within .15 seconds, and each
    /// rings for .4, so they blur into one shimmer.
    /// </summary>
    static Sound Glass(string steps, double step) => Run(Celesta, steps, Key, step: step, ring: .4).Room();

    static Sound Chimes(string steps, double step) => Run(Bell, steps, Key, 0, step, 1.2).Room(.4);

    /// <summary>
    /// The string chord enters .2 seconds after the harp begins and is quieter, so it carries the
    /// run without covering its start.
    /// </summary>
    static Sound Flourish(string steps) => Run(Harp, steps, Key).With(Chord(Strings, "1 3 5", Key, ring: 1.2), .2, gain: .6).Room(.4);

    /// <summary>
    /// Brass notes come .16 seconds apart and the flourish enters at .45, just before a fourth note
    /// at .48. The flourish already has its own room, so it passes through Room twice.
    /// </summary>
    static Sound Fanfare(string steps) => Run(Brass, steps, Key, 0, .16, .2).With(Flourish("1 3 5 1'"), .45).Room();
}
