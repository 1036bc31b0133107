using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>Where the machine's sprites lie.</summary>
static class Sprites
{
    public const string OnReels = "SlotSymbolAtlas_112005/";
    public const string OnPanel = "SlotPanelAtlas_112005/";
    public const string Feature = "SlotFeatureAtlas_112005/";
    public const string BadgeToken = OnReels + "badge";
    public const string GoldRhino = Feature + "gold-rhino";
    public const string Sunlight = "#ffd860";

    /// <summary>In the order of the album's pages, which is the order in which the first four turn into rhinos.</summary>
    public static readonly string[] Animals = ["Zebra", "Leopard", "Elephant", "Lion", "Rhino"];

    public static string Head(int animal) => $"{Feature}Slot_112005_M{Animals.Length - animal}{Lower(animal)}";

    public static string Lower(int animal) => Animals[animal].ToLowerInvariant();

    public static string Plural(int animal) => $"{Animals[animal].ToUpperInvariant()}S";

    /// <summary>An animal's head on a round shield of its colour.</summary>
    public static Node Medallion(string name, int animal, float size) => Area(name,
        Image("Shield", $"{Feature}medallion-{Lower(animal)}", size),
        Image("Head", Head(animal), size * .8f));
}
