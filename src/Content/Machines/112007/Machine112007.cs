/*
 * Registers the machine under its id and gathers the templates of its parts; its own sounds are
 * added to those of the base, not put in their place.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.Driftbloom;

sealed class Machine112007() : Machine(112007, Soundtrack.Key, Instruments.Kalimba)
{
    public override IEnumerable<Node> Templates =>
    [
        Garden.Background(),
        .. Reels.All,
        .. Symbols.All,
        Bubble.Make(),
        .. PickGame.All,
        Fairy.Transition(),
        .. Dialogs.All,
        .. PayTable.All,
    ];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
