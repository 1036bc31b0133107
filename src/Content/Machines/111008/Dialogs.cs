using Parlune.Engine;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>The machine's dialogs. Their heads have the titles drawn in.</summary>
static class Dialogs
{
    public static IEnumerable<Node> All =>
    [
        Make("Slot_111008_FreeSpinBeginDialog", Style("free"), "", [Crest("free"), .. Won(), Start()]),
        Make("Slot_111008_FreeSpinEndDialog", Style("free"), "", [Crest("free"), .. Sum(), .. InSpins(), Collect()]),
        NothingWon(),
    ];

    static DialogStyle Style(string head) => new($"{Sprites.Feature}head-{head}", "panel");

    static Node Crest(string head) => Emblem($"{Sprites.Feature}emblem-{head}");

    static Node NothingWon()
    {
        var dialog = Loss("Slot_111008_FreeSpinNextDialog", Style("free"), Crest("free"), "NO WIN THIS TIME");
        dialog.Find("UI/Title")!.Hidden();
        return dialog;
    }
}
