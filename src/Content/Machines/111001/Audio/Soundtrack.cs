/*
 * Pairs the names of the machine's sound clips with the recipes that make them. Music gives the
 * three background pieces; the short effects are wrapped in lambdas, so that building the table
 * does not yet compose them.
 */
using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content.Machines.SevensAglow;

static class Soundtrack
{
    /// <summary>
    /// Tunes the effects. The songs in Music write the same key out for themselves, so the two have
    /// to be changed together.
    /// </summary>
    public const string Key = "G major";

    public static Recipes All => new()
    {
        { "Slot_111001_Bg", Music.Bg },
        { "Slot_111001_FreeBg", Music.FreeBg },
        { "Slot_111001_BonusBg", Music.BonusBg },
        { "Slot_111001_Scatter", () => Scatter(1, Key) },
        { "Slot_111001_Scatter_2", () => Scatter(2, Key) },
        { "Slot_111001_Scatter_3", () => Scatter(3, Key) },
        { "Slot_111001_Bonus_ReelStop", () => ReelStop(Instruments.Marimba, Key, 1) },
        { "Slot_111001_Bonus_Win", () => Jackpot(1, Key) },
        { "Slot111001_Audio_Bonus_Win", () => Win(2, Key) },
        { "Slot_111001_Audio_Bonus_Term", () => Win(1, Key) },
        { "Slot_111001_PopupEnd", () => Dialog(opens: false, Key) },
        { "Slot_111001_RapidHit_Land", () => Clank(Key) },
        { "Slot_111001_Star_Land", () => Sparkle(key: Key, seconds: .5) },
        { "Slot_111001_Transitions1_Sound", () => Curtain(Key) },
        { "Slot_111001_Transitions2_Sound", () => Sparkle(key: Key, seconds: 1.4).With(Whoosh(1.2, 300, 2400)).Finish(-18) },
        { "Slot_111001_Star_Fly", () => Sparkle(key: Key) },
        { "Slot_111001_Change_Machine", () => Curtain(Key) },
    };
}
