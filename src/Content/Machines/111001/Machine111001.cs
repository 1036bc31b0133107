/*
 * Gathers the templates and sounds that the other classes of this namespace build for machine
 * 111001.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.SevensAglow;

sealed class Machine111001() : Machine(111001, Soundtrack.Key, Instruments.Celesta, 1)
{
    public override IEnumerable<Node> Templates =>
    [
        Avenue.Background(),
        .. Reels.All,
        .. Symbols.All,
        .. JackpotStars.All,
        RapidHits.Board(),
        .. SuperBonus.All,
        .. Dialogs.All,
        .. CutScenes.All,
        .. PayTable.All,
    ];

    /// <summary>
    /// Puts the machine's own recipes after those of the base class.
    /// </summary>
    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
