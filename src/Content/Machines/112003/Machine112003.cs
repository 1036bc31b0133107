/*
 * Gathers the node templates of the machine's classes and adds its own soundtrack to the sounds of
 * the base class.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.Jadelight;

sealed class Machine112003() : Machine(112003, Soundtrack.Key, Instruments.Zither)
{
    /// <summary>
    /// Jackpots and Pot come in through the wheel in Reels.
    /// </summary>
    public override IEnumerable<Node> Templates =>
    [
        Garden.Background(),
        PickGame.Board(),
        .. Reels.All,
        .. Symbols.All,
        .. Choice.All,
        .. CutScenes.All,
        .. Dialogs.All,
        .. PayTable.All,
    ];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
