/*
 * Gathers the node templates of the machine with id 111008 from the classes that build them, and
 * adds its soundtrack's recipes to those of the base class.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.Boltbelly;

sealed class Machine111008() : Machine(111008, Soundtrack.Key, Instruments.Marimba)
{
    public override IEnumerable<Node> Templates =>
    [
        .. Hall.All,
        Foreman.Make(),
        .. Reels.All,
        .. Symbols.All,
        .. Respins.All,
        .. MiniSlots.All,
        .. Dialogs.All,
        .. PayTable.All,
    ];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
