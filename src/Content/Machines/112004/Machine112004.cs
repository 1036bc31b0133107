/*
 * Puts the machine together: Templates gathers the nodes that its sibling classes build, and
 * Sounds adds the recipes of Soundtrack to those of the base class.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.ThreeRoofs;

sealed class Machine112004() : Machine(112004, Soundtrack.Key, Instruments.Marimba, gladKey: Soundtrack.Glad)
{
    public override IEnumerable<Node> Templates =>
    [
        Woods.Background(),
        .. Reels.All,
        .. Symbols.All,
        Signs.Jackpots(),
        .. Houses.All,
        .. Dialogs.All,
        .. PayTable.All,
    ];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
