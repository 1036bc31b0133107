using Parlune.Content.Audio;
using Parlune.Content.Audio.Music;
using Parlune.Engine;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content.Machines;

/// <summary>Sevens Aglow.</summary>
sealed class Machine111001() : Machine(111001, "G major", Instruments.Celesta, 1)
{
    public override IEnumerable<string> Atlases => ["SlotSymbolAtlas_111001", "SlotPanelAtlas_111001", "SlotFeatureAtlas_111001"];

    public override IEnumerable<Node> Templates => [.. Sevens.Reels.All, .. Sevens.Dialogs.All, .. Sevens.PayTable.All, .. Sevens.SuperBonus.All];

    public override Recipes Sounds => new(base.Sounds)
    {
        { "Slot_111001_Bg", Stars.Bg },
        { "Slot_111001_FreeBg", Stars.FreeBg },
        { "Slot_111001_PopupEnd", () => Dialog(opens: false, "G major") },
        { "Slot_111001_Star_Fly", () => Sparkle(key: "G major") },
        { "Slot_111001_Change_Machine", () => Curtain("G major") },
    };
}
