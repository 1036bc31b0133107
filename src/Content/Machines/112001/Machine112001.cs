/*
 * Joins the machine's parts for the engine: Templates gathers the nodes of the neighbouring
 * classes, and Sounds puts the machine's own recipes after those of the base class.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.Coinscale;

sealed class Machine112001() : Machine(112001, Soundtrack.Key, Instruments.Marimba)
{
    public override IEnumerable<Node> Templates =>
    [
        Sky.Background(),
        Dragons.Transition(),
        Envelopes.Dialog(),
        .. Jackpots.All,
        .. Reels.All,
        .. Respins.All,
        .. Symbols.All,
        .. Dialogs.All,
        .. PayTable.All,
    ];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
