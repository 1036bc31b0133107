using Parlune.Content.Audio;
using static Parlune.Content.Audio.Effects.Effect;

namespace Parlune.Content.Machines;

/// <summary>
/// What every machine has: three atlases, its SlotConfig, and the sounds of its reels and wins. They speak the key of its music,
/// and <paramref name="reel"/> is what the reels are made of. Wins may have a happier key, <paramref name="gladKey"/>.
/// </summary>
public abstract class Machine(int id, string key, Instrument reel, int octave = 0, string? gladKey = null) : Group($"Slot_{id}")
{
    public override IEnumerable<string> Atlases => [$"SlotSymbolAtlas_{id}", $"SlotPanelAtlas_{id}", $"SlotFeatureAtlas_{id}"];

    public override IEnumerable<string> Data => [$"SlotConfig_{id}"];

    public override Recipes Sounds => new()
    {
        { $"Slot_{id}_ReelStop", () => ReelStop(reel, key, octave) },
        { $"Slot_{id}_Audio_DrumMode_Scroll", () => Tension(key) },
        { $"Slot_{id}_Free_Ring", () => FreeRing(key) },
        { $"Slot_{id}_Win1", () => Win(1, gladKey ?? key) },
        { $"Slot_{id}_Win2", () => Win(2, gladKey ?? key) },
        { $"Slot_{id}_Win3", () => Win(3, gladKey ?? key) },
        { $"Slot_{id}_Win4", () => Win(4, gladKey ?? key) },
    };
}
