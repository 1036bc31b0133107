/*
 * Holds the paths of the three atlases; each ends in a slash, so a sprite's name can be added
 * directly.
 */
namespace Parlune.Content.Machines.ThreeRoofs;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_112004/";
    public const string Panel = "SlotPanelAtlas_112004/";
    public const string Feature = "SlotFeatureAtlas_112004/";
}
