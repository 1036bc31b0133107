/*
 * Holds the beginnings of the sprite paths; callers append a name directly, so each must keep its
 * closing "/" or "_".
 */
namespace Parlune.Content.Machines.Stonehiss;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_112006/";
    public const string Panel = "SlotPanelAtlas_112006/";
    public const string Feature = "SlotFeatureAtlas_112006/";
    public const string Offers = "Slot_112006_Atlas_Free/Slot_112006_LoopSymbol_";
}
