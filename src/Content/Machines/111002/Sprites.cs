/*
 * Holds the atlas prefixes, each ending in a slash so that a sprite's name can simply be appended.
 */
namespace Parlune.Content.Machines.Plumepaw;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_111002/";
    public const string Panel = "SlotPanelAtlas_111002/";
    public const string Feature = "SlotFeatureAtlas_111002/";

    public const string Board = Panel + "board";
}
