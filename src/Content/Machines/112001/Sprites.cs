/*
 * Holds the atlas folders, whose closing slash lets callers append a sprite's name directly.
 */
namespace Parlune.Content.Machines.Coinscale;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_112001/";
    public const string Panel = "SlotPanelAtlas_112001/";
    public const string Feature = "SlotFeatureAtlas_112001/";
}
