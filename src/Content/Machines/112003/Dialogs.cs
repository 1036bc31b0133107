/*
 * Builds the dialogs that report the end of free spins, respins and the pick game, and the one for
 * extra spins. Each combines helpers from FeatureDialogs with one of two styles, which differ only
 * in their roof and board sprites.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>The machine's dialogs under their temple roofs: purple for free spins, green for respins.</summary>
static class Dialogs
{
    /// <summary>
    /// The style is named after its board; the roof has the other colour.
    /// </summary>
    static readonly DialogStyle Purple = Style("head-green", "board-purple");
    static readonly DialogStyle Green = Style("head-purple", "board-green");

    static readonly Box Card = Line(y: 120, height: 168, width: 136);

    /// <summary>
    /// The jackpot dialog gives its sum the box LowSum, where the other totals keep the default,
    /// and adds a card and a word of its own.
    /// </summary>
    public static IEnumerable<Node> All =>
    [
        Make("Slot_112003_FreespinEnd", Purple, "TOTAL WIN", [.. Sum(), .. InSpins(), Collect()]),
        Loss("Slot_112003_FreespinNext", Purple, Area("Emblem"), "THE FREE SPINS ARE OVER"),
        Make("Slot_112003_extraspins", Purple, "EXTRA SPINS", WonMore()),
        Make("Slot_112003_LinkEnd", Green, "TOTAL WIN", [.. Sum(), Note("IN THE RESPINS"), Collect()]),
        Make("Slot_112003_PickGameEnd", Purple, "JACKPOT",
            Image("Grand", Sprites.Feature + "card-grand").Place(Card),
            Image("GrandJackpot", Sprites.Feature + "word-grand").At(Headline.Middle()),
            View("LinkEndDialog_js_bg", Sum(box: LowSum)),
            Collect()),
    ];

    static DialogStyle Style(string head, string board) =>
        new(Sprites.Feature + head, Sprites.Panel + board) { HeadBox = new(330, 83, 720, 250), CloseState = "Finish" };
}
