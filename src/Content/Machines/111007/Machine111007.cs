/*
 * Gathers the node templates and sound recipes of machine 111007 from the static classes that
 * build them.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.ElevenChimes;

sealed class Machine111007() : Machine(111007, Soundtrack.Key, Instruments.Celesta)
{
    public override IEnumerable<Node> Templates =>
    [
        .. Garden.All,
        .. Reels.All,
        .. Symbols.All,
        .. Meter.All,
        .. Map.All,
        .. PickBoard.All,
        JackpotWheel.Make(),
        .. Dialogs.All,
        .. PayTable.All,
    ];

    /// <summary>
    /// The base recipes are spread in first, because this override would otherwise drop them.
    /// </summary>
    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
