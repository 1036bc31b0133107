using Parlune.Content.Audio;

namespace Parlune.Content.Machines.Jadelight;

sealed class Machine112003() : Machine(112003, Soundtrack.Key, Instruments.Zither)
{
    public override IEnumerable<string> Atlases => ["SlotSymbolAtlas_112003", "SlotPanelAtlas_112003", "SlotFeatureAtlas_112003"];

    public override IEnumerable<string> Data => [];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
