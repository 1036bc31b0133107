/*
 * Gathers the nodes of the machine's static classes into one list of templates and adds its own
 * recipes after those of the base machine.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.Pearldeep;

sealed class Machine112002() : Machine(112002, Soundtrack.Key, Instruments.Kalimba)
{
    public override IEnumerable<Node> Templates =>
    [
        Lagoon.Background(),
        Jackpots.Title(),
        CutScenes.Wave(),
        .. Reels.All,
        .. RespinReels.All,
        .. Symbols.All,
        .. Dialogs.All,
        .. PayTable.All,
    ];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
