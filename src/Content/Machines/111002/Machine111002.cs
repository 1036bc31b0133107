using Parlune.Content.Audio;

namespace Parlune.Content.Machines.Plumepaw;

sealed class Machine111002() : Machine(111002, Soundtrack.Key, Instruments.Zither)
{
    public override IEnumerable<string> Atlases => ["SlotSymbolAtlas_111002", "SlotPanelAtlas_111002", "SlotFeatureAtlas_111002"];

    public override IEnumerable<string> Data => [];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
