using Parlune.Content.Audio;
using Parlune.Engine;

namespace Parlune.Content.Machines.EmberRoost;

sealed class Machine111006() : Machine(111006, Soundtrack.Key, Instruments.Bell)
{
    public override IEnumerable<string> Atlases => ["SlotSymbolAtlas_111006", "SlotPanelAtlas_111006", "SlotFeatureAtlas_111006"];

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
