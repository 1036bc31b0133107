using Parlune.Content.Audio;
using Parlune.Content.Audio.Music;
using Parlune.Engine;
using static Parlune.Content.Audio.Effects.Craft;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content.Machines;

/// <summary>Sevens Aglow.</summary>
sealed class Machine111001() : Machine(111001, "G major", Instruments.Celesta, 1)
{
    public override IEnumerable<string> Atlases => ["SlotSymbolAtlas_111001", "SlotPanelAtlas_111001", "SlotFeatureAtlas_111001"];

    public override IEnumerable<Node> Templates =>
        [.. Sevens.Reels.All, .. Sevens.Dialogs.All, .. Sevens.PayTable.All, .. Sevens.SuperBonus.All,
        .. Sevens.JackpotStars.All, Sevens.RapidHits.Board(), .. Sevens.CutScenes.All];

    public override Recipes Sounds => new(base.Sounds)
    {
        { "Slot_111001_Bg", Stars.Bg },
        { "Slot_111001_FreeBg", Stars.FreeBg },
        { "Slot_111001_BonusBg", Stars.BonusBg },
        { "Slot_111001_Bonus_ReelStop", () => ReelStop(Instruments.Marimba, "G major", 1) },
        { "Slot_111001_Bonus_Win", () => Jackpot(1, "G major") },
        { "Slot111001_Audio_Bonus_Win", () => Win(2, "G major") },
        { "Slot_111001_Audio_Bonus_Term", () => Win(1, "G major") },
        { "Slot_111001_PopupEnd", () => Dialog(opens: false, "G major") },
        { "Slot_111001_RapidHit_Land", () => Clank("G major") },
        { "Slot_111001_Star_Land", () => Sparkle(key: "G major", seconds: .5) },
        { "Slot_111001_Transitions1_Sound", () => Curtain("G major") },
        { "Slot_111001_Transitions2_Sound", () => Sparkle(key: "G major", seconds: 1.4).With(Whoosh(1.2, 300, 2400)).Finish(-18) },
        { "Slot_111001_Star_Fly", () => Sparkle(key: "G major") },
        { "Slot_111001_Change_Machine", () => Curtain("G major") },
    };
}
