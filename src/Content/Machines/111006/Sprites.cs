/*
 * Atlas prefixes that end in a slash, so a sprite's name can follow directly.
 */
namespace Parlune.Content.Machines.EmberRoost;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_111006/";
    public const string Panel = "SlotPanelAtlas_111006/";
    public const string Feature = "SlotFeatureAtlas_111006/";
}
