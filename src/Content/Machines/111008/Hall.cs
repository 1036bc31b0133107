using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>The tin works behind the machine, and their gate.</summary>
static class Hall
{
    // Seconds into the gate's scene. It shuts with the slam of its sound.
    const float Shut = .5f;
    const float Still = .75f;
    const float Opening = 1.1f;
    const float Open = 1.65f;

    /// <summary>Seconds in which a gear turns once, for each pixel of its width: neighbours keep pace.</summary>
    const float TurnTimePerPixel = .05f;

    static readonly Box LeftGear = Box.Around(30, 190, 360, 360);
    static readonly Box UpperRightGear = Box.Around(1232, 272, 230, 230);
    static readonly Box LowerRightGear = Box.Around(1340, 490, 300, 300);
    static readonly Box Lamp = Box.Around(1290, 125, 150, 150);
    static readonly Box Vent = Box.Around(1220, 560, 80, 20);
    static readonly Box LeftDoor = new(-10, 0, 700, 768);

    public static IEnumerable<Node> All =>
    [
        Scenery.Background("Slot_111008_BackGround", Look("Normal", "background-normal"), Look("Free", "background-free")),
        Gate(),
    ];

    static Node Look(string state, string sprite) => Area(state,
        Image("Hall", Sprites.Panel + sprite).Place(Box.Landscape),
        Gear("LeftGear", "gear-teal", LeftGear, clockwise: true),
        Gear("UpperRightGear", "gear-teal", UpperRightGear, clockwise: false),
        Gear("LowerRightGear", "gear-orange", LowerRightGear, clockwise: true),
        Image("Lamp", Sprites.Panel + "lamp").Place(Lamp).Swaying(degrees: 4, time: 3),
        Scenery.Drift("Steam", Sprites.Panel + "steam", Vent, angle: 90, speed: 45, rate: .7f));

    static Node Gear(string name, string sprite, Box box, bool clockwise) => Image(name, Sprites.Panel + sprite).Place(box)
        .Plays(Loop("Turn", Move("", Channel.Rotation, new Key(0, 0), new Key(box.Width * TurnTimePerPixel, clockwise ? -360 : 360))));

    /// <summary>Slams shut over the whole screen, rattles, lets off steam and opens.</summary>
    static Node Gate()
    {
        float away = Units(LeftDoor.Width);
        float rebound = Units(16);
        Node Door(string name) => Spot(name, InFront(Image("Plates", Sprites.Feature + "shutter").Place(LeftDoor)));
        Track[] Slide(string path, int side) => Move(path, Channel.X,
            new Key(0, side * away),
            new Key(Shut, 0, KeyCurve.In),
            new Key((Shut + Still) / 2, side * rebound, KeyCurve.Out),
            new Key(Still, 0, KeyCurve.In),
            new Key(Opening, 0),
            new Key(Open, side * away, KeyCurve.In));
        return Spot("Slot_111008_Shutter",
            Door("Left"),
            Door("Right").Scaled(-1, 1),
            InFront(Area("Slam", Steam(), Scrap("Scrap", radius: 520, count: 22))).Hidden())
            .Plays(Once("Default", Slide("Left", side: -1), Slide("Right", side: 1), Show("Slam", from: Shut)));
    }

    static Node InFront(Node piece) => piece.OnStage(Orders.CutScene, Layers.UI);

    static Node Steam() => Effects.Emitter("Steam", new()
    {
        Sprites = [Sprite(Sprites.Panel + "steam")],
        Area = new(0, LeftDoor.Height),
        Burst = 14,
        Rate = 0,
        Life = new(.6f, 1),
        Speed = new(60, 240),
        Size = new(90, 150),
        Growth = new(1, 1.6f),
        FadeIn = 0,
        FadeOut = .6f,
    });

    /// <summary>Nuts and cogs that fly apart once, about as far as the radius.</summary>
    public static Node Scrap(string name, float radius, int count) => Effects.Emitter(name, new()
    {
        Sprites = [Sprite(Sprites.Feature + "nut"), Sprite(Sprites.Feature + "cog")],
        Burst = count,
        Rate = 0,
        Life = new(Effects.BurstTime * .7f, Effects.BurstTime),
        Speed = new(radius * .7f, radius * 1.4f),
        Size = new(26, 46),
        Spin = new(-360, 360),
        Gravity = radius * 1.5f,
        FadeIn = 0,
    });
}
