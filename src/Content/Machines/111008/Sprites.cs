/*
 * Holds the atlas prefixes, each ending in a slash, to which the other classes add a sprite's bare
 * name.
 */
namespace Parlune.Content.Machines.Boltbelly;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_111008/";
    public const string Panel = "SlotPanelAtlas_111008/";
    public const string Feature = "SlotFeatureAtlas_111008/";

    public const string Board = Feature + "board";
}
