/*
 * Puts the machine together from the templates of its parts, and adds its soundtrack to the base
 * machine's sounds, in the key that both share.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.PepperNoon;

sealed class Machine111003() : Machine(111003, Soundtrack.Key, Instruments.Marimba)
{
    public override IEnumerable<Node> Templates =>
    [
        Town.Background(),
        .. Reels.All,
        .. Symbols.All,
        Banner.Make(),
        Ladder.Make(),
        .. Sparks.All,
        .. Dialogs.All,
        .. CutScenes.All,
        .. PayTable.All,
    ];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
