using Parlune.Content.Audio;

namespace Parlune.Content.Machines.Stonehiss;

sealed class Machine112006() : Machine(112006, Soundtrack.Key, Instruments.Harp)
{
    public override IEnumerable<string> Atlases => ["SlotSymbolAtlas_112006", "SlotPanelAtlas_112006", "SlotFeatureAtlas_112006"];

    public override IEnumerable<string> Data => [];

    public override Recipes Sounds => new([.. base.Sounds, .. Soundtrack.All]);
}
