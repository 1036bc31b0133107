using Parlune.Content.Audio;

namespace Parlune.Content.Machines.ThreeRoofs;

sealed class Machine112004() : Machine(112004, Soundtrack.Key, Instruments.Marimba)
{
    public override IEnumerable<string> Atlases => ["SlotSymbolAtlas_112004", "SlotPanelAtlas_112004", "SlotFeatureAtlas_112004"];

    public override IEnumerable<string> Data => [];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
