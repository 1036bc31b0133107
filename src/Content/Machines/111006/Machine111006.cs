using Parlune.Content.Audio;

namespace Parlune.Content.Machines.EmberRoost;

sealed class Machine111006() : Machine(111006, Soundtrack.Key, Instruments.Bell)
{
    public override IEnumerable<string> Atlases => ["SlotSymbolAtlas_111006", "SlotPanelAtlas_111006", "SlotFeatureAtlas_111006"];

    public override IEnumerable<string> Data => [];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
