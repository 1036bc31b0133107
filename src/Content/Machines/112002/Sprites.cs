/*
 * Holds the atlas prefixes, each ending in a slash, to which a bare sprite name is appended.
 */
namespace Parlune.Content.Machines.Pearldeep;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_112002/";
    public const string Panel = "SlotPanelAtlas_112002/";
    public const string Feature = "SlotFeatureAtlas_112002/";
}
