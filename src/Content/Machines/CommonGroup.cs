/*
 * Supplies the atlas, the templates and the sounds that do not belong to a single machine: the
 * scene, title bars, spin panels, hints and the shows for big wins.
 */
using Parlune.Content.Audio;
using Parlune.Content.Lobby;
using Parlune.Engine;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content.Machines;

/// <summary>What all machines share.</summary>
sealed class CommonGroup() : Group("Slot_Common")
{
    public override IEnumerable<string> Atlases => ["SlotCommonAtlas"];

    /// <summary>
    /// The four shows differ only in their names, pictures and number of coins, which grows from 14
    /// to 44 with the win.
    /// </summary>
    public override IEnumerable<Node> Templates =>
    [
        Scene.Make(), TitleBar.GameTitleUI(), TitleBar.GameTitleUIVertical(),
        SpinPanel.Landscape(), SpinPanel.Portrait(), .. Hints.All,
        WinShow.Make("WinEffectBigWin", "big", "bigwin", coins: 14),
        WinShow.Make("WinEffectMegaWin", "mega", "megawin", coins: 22),
        WinShow.Make("WinEffectEpicWin", "epic", "epicwin", coins: 32),
        WinShow.Make("WinEffectUltraWin", "ultra", "ultrawin", coins: 44),
    ];

    /// <summary>
    /// Each read builds a new table, whose entries are functions that make a sound when called.
    /// </summary>
    public override Recipes Sounds => new()
    {
        { "Slot_ClickSpin", () => SpinButton() },
        { "Slot_ComVolWinLevel5", () => BigWin(5) },
        { "Slot_ComVolWinLevel6", () => BigWin(6) },
        { "Slot_ComVolWinLevel7", () => BigWin(7) },
        { "Slot_ComVolWinLevel8", () => BigWin(8) },
        // For a machine whose file names no sound for a landing symbol or a small win.
        { "scatter_appear", () => Scatter(1) },
        { "win_effect_smallwin", () => Win(1) },
    };
}
