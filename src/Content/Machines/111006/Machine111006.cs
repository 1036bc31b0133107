/*
 * Joins the templates of the machine's parts into one sequence, and puts its own sounds after
 * those that the base machine already has.
 */
using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.EmberRoost;

sealed class Machine111006() : Machine(111006, Soundtrack.Key, Instruments.Bell, gladKey: Soundtrack.BrightKey)
{
    public override IEnumerable<Node> Templates =>
    [
        Roost.Background(),
        .. Reels.All,
        .. Wheels.All,
        .. Phoenix.All,
        .. Symbols.All,
        .. Dialogs.All,
        .. PayTable.All,
    ];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
