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
        Make("Slot_111008_LinkBeginDialog", Flat("link"), "", [Crest("link"), Promise(), Start("startBtn")]),
        Make("Slot_111008_LinkEndDialog", Flat("link"), "", [Crest("link"), .. Sum("numTxt"), Collect("collectBtn")]),
        Make("Slot_111008_FreeSpinGrandDialog", Flat("grand"), "", [Crest("grand"), .. Sum("numTxt"), Collect("collectBtn")]),
    ];

    static DialogStyle Style(string head) => new($"{Sprites.Feature}head-{head}", "panel");

    /// <summary>For the dialogs whose code looks for its button at the root.</summary>
    static DialogStyle Flat(string head) => Style(head) with { Holder = "" };

    static Node Promise() =>
        Kit.Text("Promise", "EVERY ROBOT SPINS ITS OWN MACHINE", Styles.White(44), wraps: true).Place(Line(y: 450, height: 160));

    static Node Crest(string head) => Emblem($"{Sprites.Feature}emblem-{head}");

    static Node NothingWon()
    {
        var dialog = Loss("Slot_111008_FreeSpinNextDialog", Style("free"), Crest("free"), "NO WIN THIS TIME");
        dialog.Find("UI/Title")!.Hidden();
        return dialog;
    }
}
