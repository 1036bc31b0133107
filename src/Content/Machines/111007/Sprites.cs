/*
 * Gives the atlas prefixes; each ends in a slash, so a bare sprite name can follow.
 */
namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_111007/";
    public const string Panel = "SlotPanelAtlas_111007/";
    public const string Feature = "SlotFeatureAtlas_111007/";
}
