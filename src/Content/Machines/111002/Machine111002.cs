/*
 * Defines machine 111002: it joins the node templates of its parts into one list, and adds its own
 * soundtrack after the sounds of the base machine.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.Plumepaw;

sealed class Machine111002() : Machine(111002, Soundtrack.Key, Instruments.Zither, gladKey: Soundtrack.Triumph)
{
    public override IEnumerable<Node> Templates =>
    [
        .. Roofs.All,
        .. Reels.All,
        .. Symbols.All,
        .. Jackpots.Templates,
        .. Duel.All,
        .. Wheel.Templates,
        .. Battle.Templates,
        .. Dialogs.All,
        .. PayTable.All,
    ];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
