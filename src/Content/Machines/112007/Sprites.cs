/*
 * Holds the atlas prefixes; each ends in a slash, so a sprite's name follows directly.
 */
namespace Parlune.Content.Machines.Driftbloom;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_112007/";
    public const string Panel = "SlotPanelAtlas_112007/";
    public const string Feature = "SlotFeatureAtlas_112007/";
}
