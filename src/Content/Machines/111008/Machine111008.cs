using Parlune.Content.Audio;

namespace Parlune.Content.Machines.Boltbelly;

sealed class Machine111008() : Machine(111008, Soundtrack.Key, Instruments.Marimba)
{
    public override IEnumerable<string> Atlases => ["SlotSymbolAtlas_111008", "SlotPanelAtlas_111008", "SlotFeatureAtlas_111008"];

    public override IEnumerable<string> Data => [];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
