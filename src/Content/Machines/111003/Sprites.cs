/*
 * Gives the folder prefixes, each with its closing slash, to which Symbols and Town append bare
 * sprite names.
 */
namespace Parlune.Content.Machines.PepperNoon;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string Symbols = "SlotSymbolAtlas_111003/";
    public const string Panel = "SlotPanelAtlas_111003/";
    public const string Feature = "SlotFeatureAtlas_111003/";
}
