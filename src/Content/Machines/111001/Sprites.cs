/*
 * Atlas prefixes for sprite names; the closing slash lets a name follow directly.
 */
namespace Parlune.Content.Machines.SevensAglow;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_111001/";
    public const string Panel = "SlotPanelAtlas_111001/";
    public const string Feature = "SlotFeatureAtlas_111001/";
}
