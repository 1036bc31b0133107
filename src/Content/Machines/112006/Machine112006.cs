/*
 * Joins the machine's parts: it adds one atlas and its own sound recipes to those of the base
 * class, and strings the nodes of the feature classes into one list of templates.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.Stonehiss;

sealed class Machine112006() : Machine(112006, Soundtrack.Key, Instruments.Harp)
{
    /// <summary>
    /// The paths under Sprites.Offers begin with this atlas name, so the two must change together.
    /// </summary>
    public override IEnumerable<string> Atlases => [.. base.Atlases, "Slot_112006_Atlas_Free"];

    public override IEnumerable<Node> Templates =>
    [
        Terrace.Background(),
        Gorgon.Make(),
        .. Reels.All,
        .. Symbols.All,
        .. BigSymbols.All,
        .. Jackpots.All,
        .. Towers.All,
        Choice.Make(),
        .. Dialogs.All,
        .. CutScenes.All,
        .. PayTable.All,
    ];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
