/*
 * Builds the title of the free spins, which Reels.Panel places in the panel, and the flying trail,
 * which is a template of its own and so the one entry in All. Title puts a counter of gold rhinos
 * on the left and four medallions on the right. Clips carry the changes: "Act" and "Collected"
 * work on the left side, and each medallion has clips named after its node. The tracks find their
 * nodes by path, so names and clips must change together.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;
using static Parlune.Content.Machines.Hornwind.Sprites;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>The title of the free spins, in which gold rhinos turn the four animals, and the trail on which they come.</summary>
static class FreeTitle
{
    const int Turning = 4;
    /// <summary>
    /// The medallion's index for the rhino, right after the animals 0 to 3. It equals Turning only
    /// because the rhino follows the last animal.
    /// </summary>
    const int Rhino = 4;
    /// <summary>
    /// The medallions stand at -16, 86, 188 and 290, so with a size of 100 they leave gaps of 2.
    /// </summary>
    const float FirstAnimalX = -16, AnimalStep = 102, AnimalSize = 100;
    const float TurnTime = .6f;
    const float TrailLength = 330;
    /// <summary>
    /// The path from the title's root to the node "Collecting", built in Title. The clips "Act" and
    /// "Collected" use it.
    /// </summary>
    const string Left = "UI/Panel_left/Collecting";

    static readonly Box Board = Box.Around(384, 482, 740, 190);
    static readonly Box Walker = Box.Around(630, 338, 100, 100);

    public static IEnumerable<Node> All => [Trail()];

    public static Node Title()
    {
        var collecting = Area("Collecting",
            Logo().At(-295, 2),
            Text("Rhino_Num", "4", Styles.Gold(54), width: 70).At(-214, 18),
            Image("Arrow", OnPanel + "title-arrow").At(-214, -31),
            Image("Symbol", Head(0), 86).At(-128, 2));
        var ui = Area("UI",
            Image("Board", OnPanel + "title"),
            Area("Panel_left",
                collecting,
                Text("Done", "ALL RHINOS!", Styles.Gold(42), width: 236).At(-212, 0).Hidden()),
            Area("Panel_right", Enumerable.Range(0, Turning).Select(animal => Animal(animal).At(FirstAnimalX + AnimalStep * animal, 2))));
        // "Collected" swaps the whole counter for the words "ALL RHINOS!". These sit beside
        // "Collecting" and not inside it, or hiding the counter would hide them too.
        return Reels.Sheet("Slot_112005_FreeTitle", Orders.Sign, Herd.Walker("Walker", "gold", Walker), ui.Place(Board, portrait: true))
            .Plays(
                Once("Normal"),
                Once("Act", Bump($"{Left}/Symbol", to: 1.4f, time: TurnTime), Bump($"{Left}/Rhino_Num", to: 1.4f, time: TurnTime)),
                Once("Collected", Hide(Left), Show("UI/Panel_left/Done"), Grow("UI/Panel_left/Done")));
    }

    static Node Logo() => Area("Logo_rihno",
            Image("Light", "glow", 170).Hidden(),
            Image("Head", GoldRhino, 86))
        .Plays(Once("Normal"), Once("Win", Flare("Light"), Bump("Head", to: 1.35f)));

    /// <summary>The zebra's turn is "Up". The others light up as the next one with "Up1", and turn with "Up2".</summary>
    static Node Animal(int animal)
    {
        // The numbers run against the order on the screen: with four animals, index 0 is M4 and
        // index 3 is M1.
        string name = $"M{Animals.Length - animal}";
        Track[][] next = [Show("Light"), Bump("Animal")];
        var node = Area(name,
            Image("Light", "glow", 170).Hidden(),
            Medallion("Animal", animal, AnimalSize),
            Medallion("Rhino", Rhino, AnimalSize).Hidden(),
            Effects.Burst("Burst", radius: 120).Tinted(Sunlight).Hidden());
        // The turn works like a flipped coin. The animal narrows to nothing in the first 0.3 s,
        // then the rhino appears with no width and widens until 0.6 s. The swap happens while both
        // are edge-on, so it isn't seen, and the burst starts at that moment.
        var turn = Once(animal == 0 ? $"{name}_Up" : $"{name}_Up2",
            Move("Animal", Channel.ScaleX, new Key(0, 1), new Key(TurnTime / 2, 0)),
            Show("Rhino", from: TurnTime / 2),
            Move("Rhino", Channel.ScaleX, new Key(TurnTime / 2, 0), new Key(TurnTime, 1, KeyCurve.Back)),
            Show("Burst", from: TurnTime / 2, until: TurnTime + Effects.BurstTime));
        // The first animal is next from the start, so its "Normal" clip already lights it and it
        // needs no "Up1".
        return animal == 0
            ? node.Plays(Once($"{name}_Normal", next), turn)
            : node.Plays(Once($"{name}_Normal"), Once($"{name}_Up1", next), turn);
    }

    /// <summary>It reaches left from its origin; the game turns and stretches "UI".</summary>
    static Node Trail() => Spot("Slot_112005_FreeTitle_Fly", Spot("UI",
        Image("Slot_112005_Particle_Guangtiao", Feature + "Slot_112005_Particle_Guangtiao", TrailLength, 36)
            .At(-TrailLength / 2, 0)
            .Turned(180)
            .OnStage(-1, Layers.LocalFx)));
}
