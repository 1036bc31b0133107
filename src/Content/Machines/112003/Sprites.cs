/*
 * Holds the atlas prefixes, each ending in a slash so that a sprite's name can follow directly.
 */
namespace Parlune.Content.Machines.Jadelight;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_112003/";
    public const string Panel = "SlotPanelAtlas_112003/";
    public const string Feature = "SlotFeatureAtlas_112003/";
}
