/*
 * Builds the scenery behind the reels twice, for day and night, and the cut scene of the closing
 * doors. Both backgrounds come from one method and differ in their picture and in how far the
 * guards' eyes dim: to nothing by day, to .55 at night. The doors stand apart and run on a single
 * clip, Open, timed by the constants at the top.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.QueenNereb;

/// <summary>The two guards beside the reels, by day and in the night of the free spins, and the doors of the tomb.</summary>
static class Temple
{
    // Seconds into the cut scene; its sound keeps to them.
    const float Closed = 1, Sealed = 1.35f, Opening = 2.6f, Open = 3.6f;

    /// <summary>
    /// Measured upwards from the middle of a brazier's box. Half of its height is 64, so the
    /// flame's middle lies 6 below the top edge.
    /// </summary>
    const float FlameAboveBrazier = 58;
    static readonly Box LeftEyes = Box.Around(112, 145, 120, 60);
    static readonly Box RightEyes = Box.Around(1268, 145, 120, 60);
    static readonly Box LeftBrazier = Box.Around(190, 604, 80, 128);
    static readonly Box RightBrazier = Box.Around(1190, 604, 80, 128);
    static readonly Box IbisStart = Box.Around(150, 84, 48, 24);
    /// <summary>
    /// Its right edge, -10 + 700 = 690, is the line round which the eyes and braziers mirror: (112
    /// + 1268) / 2 is 690 too.
    /// </summary>
    static readonly Box LeftDoor = new(-10, 0, 700, 768);

    public static IEnumerable<Node> All =>
    [
        Background("Slot_111004_Background2", "background-normal", dimmestEyes: 0),
        Background("Slot_111004_Background1", "background-free", dimmestEyes: .55f),
        Doors(),
    ];

    /// <summary>
    /// The two braziers flicker at different rates so that their flames don't move in step.
    /// </summary>
    static Node Background(string name, string sprite, float dimmestEyes) => Staged(name, Orders.Background,
        Image("Temple", Sprites.Panel + sprite).Place(Box.Landscape),
        Image("LeftEyes", Sprites.Panel + "guard-eyes").Place(LeftEyes).Twinkling(time: 3.2f, dimmestEyes),
        Image("RightEyes", Sprites.Panel + "guard-eyes").Place(RightEyes).Twinkling(time: 3.2f, dimmestEyes),
        Area("Sky", Ibis().Place(IbisStart).Crossing(right: 1080, down: -12, time: 16, pause: 2)),
        Brazier("LeftBrazier", LeftBrazier, flicker: .7f),
        Brazier("RightBrazier", RightBrazier, flicker: .83f));

    static Node Ibis() => Scenery.Bird("Ibis", Sprites.Panel + "ibis", beat: .7f, folded: -.5f);

    static Node Brazier(string name, Box box, float flicker) => Area(name,
            Image("Flame", Sprites.Panel + "flame").At(0, FlameAboveBrazier).Burning(flicker),
            Image("Bowl", Sprites.Panel + "brazier"))
        .Place(box);

    static Node Doors()
    {
        // The door's own width and 20 more, 720 in all, takes the left door from -10 to -730,
        // wholly past the edge.
        float away = Units(LeftDoor.Width + 20);
        Node Door(string name) => Spot(name, Image("Stone", Sprites.Feature + "door").Place(LeftDoor).InFront());
        var slide = new Slide(Closed, Opening, Open);

        // The right door is the left one mirrored, so one box and one picture serve both, with
        // opposite travel. The seal appears once the doors have met at 1, shrinks from 1.9 to its
        // full weight at 1.35, where the sparks start, and fades over the last .2 before the doors
        // part at 2.6.
        return Spot("Slot_111004_Transition",
                Door("Left"),
                Door("Right").Scaled(-1, 1),
                Image("Seal", Sprites.Feature + "seal").Hidden().InFront(),
                Effects.Burst("Sparks", radius: 420, count: 30).Tinted(Effects.Gold).Hidden().InFront())
            .Plays(Once("Open",
                slide.Door("Left", -away),
                slide.Door("Right", away),
                Show("Seal", from: Closed, until: Opening),
                Scale("Seal", new Key(Closed, 1.9f), new Key(Sealed, 1, KeyCurve.In), new Key(Opening, 1.12f)),
                Move("Seal", Channel.Alpha, new Key(Closed, 0), new Key(Sealed, 1), new Key(Opening - .2f, 1), new Key(Opening, 0)),
                Show("Sparks", from: Sealed, until: Opening)));
    }
}
