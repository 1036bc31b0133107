/*
 * Gathers the machine under its id: Templates chains the node lists of its static classes, and
 * Sounds joins the base recipes with those of Soundtrack.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.QueenNereb;

sealed class Machine111004() : Machine(111004, Soundtrack.Key, Instruments.Zither)
{
    public override IEnumerable<Node> Templates =>
    [
        .. Temple.All,
        .. Reels.All,
        .. Symbols.All,
        .. Blocks.All,
        .. Choice.All,
        .. Dialogs.All,
        .. PayTable.All,
    ];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
