/*
 * Gathers the templates of the machine's parts into one list for the engine and adds the
 * soundtrack to the sounds that the base class already brings.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.Hornwind;

sealed class Machine112005() : Machine(112005, Soundtrack.Key, Instruments.Marimba)
{
    public override IEnumerable<Node> Templates =>
    [
        Savanna.Background(),
        .. Reels.All,
        .. Symbols.All,
        .. Jackpots.All,
        .. PrizeWheel.All,
        .. FreeTitle.All,
        .. Dialogs.All,
        .. Album.All,
        .. AlbumCards.All,
        .. PayTable.All,
    ];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
