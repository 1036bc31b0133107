using Parlune.Content.Audio;

namespace Parlune.Content.Machines.Coinscale;

sealed class Machine112001() : Machine(112001, Soundtrack.Key, Instruments.Marimba)
{
    public override IEnumerable<string> Atlases => ["SlotSymbolAtlas_112001", "SlotPanelAtlas_112001", "SlotFeatureAtlas_112001"];

    public override IEnumerable<string> Data => [];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
