using Parlune.Content.Audio;

namespace Parlune.Content.Machines.PepperNoon;

sealed class Machine111003() : Machine(111003, Soundtrack.Key, Instruments.Marimba)
{
    public override IEnumerable<string> Atlases => ["SlotSymbolAtlas_111003", "SlotPanelAtlas_111003", "SlotFeatureAtlas_111003"];

    public override IEnumerable<string> Data => [];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
