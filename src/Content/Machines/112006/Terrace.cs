/*
 * Builds the background as one node with three areas: Normal, Free and Link. Normal and Free come
 * from the same method, Look, with the same clouds, gull, boat and braziers, and differ only in
 * their sprites. Link has just a sea picture and glitter for stars. The boxes at the top give the
 * places where the moving pieces start.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines.Stonehiss;

/// <summary>The terrace over the sea: by day, under the gorgon's spell in free spins, and by night in respins.</summary>
static class Terrace
{
    static readonly Box HighCloud = Box.Around(120, 200, 200, 84);
    static readonly Box LowCloud = Box.Around(430, 440, 150, 63);
    static readonly Box GullStart = Box.Around(100, 470, 60, 33);
    /// <summary>
    /// The box gives the glitter both its size and its place, as Sky does for the stars, so a
    /// change here moves and resizes it together.
    /// </summary>
    static readonly Box Bay = new(120, 524, 200, 30);
    static readonly Box BoatStart = Box.Around(170, 510, 104, 88);
    static readonly Box Sky = new(100, 80, 660, 220);
    static readonly Box LeftBrazier = Box.Around(84, 516, 80, 99);
    /// <summary>
    /// Derived from the left one, so both stay level and equal in size; its middle is at 84 + 600 =
    /// 684.
    /// </summary>
    static readonly Box RightBrazier = LeftBrazier.Moved(right: 600);

    public static Node Background() => Scenery.Background("Slot_112006_Bg",
        Look("Normal", "flame"),
        Look("Free", "flame-green"),
        Area("Link",
            Piece("Sea", "background-link", Box.Portrait),
            Effects.Glitter("Stars", Sky.Width, Sky.Height, rate: 4).Place(Sky, portrait: true)));

    /// <summary>
    /// The name is used twice: as the node's name and, in lower case, as the end of two sprite
    /// names. "Free" needs background-free and boat-free. The braziers burn at .7 and .83 seconds
    /// so that their flames do not flicker in step.
    /// </summary>
    static Node Look(string name, string flame) => Area(name,
        Piece("Sea", $"background-{name.ToLowerInvariant()}", Box.Portrait),
        Effects.Glitter("Glints", Bay.Width, Bay.Height, rate: 2).Place(Bay, portrait: true),
        Boat($"boat-{name.ToLowerInvariant()}"),
        Piece("HighCloud", "cloud", HighCloud).Crossing(right: 520, down: 0, time: 30),
        Piece("LowCloud", "cloud", LowCloud).Crossing(right: 240, down: 0, time: 19, pause: 3),
        Gull(),
        Brazier("LeftBrazier", LeftBrazier, flame, time: .7f),
        Brazier("RightBrazier", RightBrazier, flame, time: .83f));

    static Node Piece(string name, string sprite, Box box) => Image(name, Sprites.Panel + sprite).Place(box, portrait: true);

    /// <summary>
    /// The hull sways inside an area that sails, so the two moves do not disturb each other. The
    /// sail goes 80 out and back to 0 within its 40 seconds, which lets the loop close without a
    /// jump.
    /// </summary>
    static Node Boat(string sprite) => Area("Boat", Image("Hull", Sprites.Panel + sprite).At(0, -32).Swaying(degrees: 4, time: 2.6f))
        .Place(BoatStart, portrait: true)
        .Plays(Loop("Sail", Through("", Channel.X, time: 40, 0, 80, 0)));

    /// <summary>
    /// A negative "down" makes it climb: it crosses from x 100 to 660 in six seconds while rising
    /// 40.
    /// </summary>
    static Node Gull() => Scenery.Bird("Gull", Sprites.Panel + "gull", beat: .6f, folded: .3f)
        .Place(GullStart, portrait: true)
        .Crossing(right: 560, down: -40, time: 6, pause: 4);

    static Node Brazier(string name, Box box, string flame, float time) => Area(name,
        Image("Flame", Sprites.Panel + flame).At(0, 36).Burning(time),
        Image("Bowl", Sprites.Panel + "brazier"))
        .Place(box, portrait: true);
}
