/*
 * Holds atlas prefixes that callers join directly to a sprite's name, hence the closing slashes.
 */
namespace Parlune.Content.Machines.QueenNereb;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_111004/";
    public const string Panel = "SlotPanelAtlas_111004/";
    public const string Feature = "SlotFeatureAtlas_111004/";
}
