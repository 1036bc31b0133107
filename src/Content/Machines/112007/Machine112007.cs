using Parlune.Content.Audio;

namespace Parlune.Content.Machines.Driftbloom;

sealed class Machine112007() : Machine(112007, Soundtrack.Key, Instruments.Kalimba)
{
    public override IEnumerable<string> Atlases => ["SlotSymbolAtlas_112007", "SlotPanelAtlas_112007", "SlotFeatureAtlas_112007"];

    public override IEnumerable<string> Data => [];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
