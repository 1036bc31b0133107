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

    // Seconds for one turn of the flywheels, and for a toy's way along the rail.
    const float TurnTime = 9, RailTime = 11;

    /// <summary>Degrees by which the second flywheel is turned, so that its teeth lie in the gaps of the first.</summary>
    const float HalfTooth = 15;
    const float ToySize = 104, ToyDrop = 100;

    static readonly int[] Toys = [Symbols.Rocket, Symbols.OilCan, Symbols.Top];

    static readonly Box Rail = new(0, 80, 260, 100);

    /// <summary>From beyond the screen's edge to behind the reels.</summary>
    static readonly Box ToyWay = new(-70, 162, 390, 2);
    static readonly Box UpperFlywheel = Box.Around(1200, 150, 150, 150);
    static readonly Box LowerFlywheel = Box.Around(1314, 216, 150, 150);
    static readonly Box Boiler = new(1142, 50, 240, 620);
    static readonly Box Gauge = Box.Around(1262, 380, 2, 2);
    static readonly Box Firebox = new(1212, 478, 100, 90);
    static readonly Box Whistle = Box.Around(1202, 214, 10, 10);
    static readonly Box LeftDoor = new(-10, 0, 700, 768);

    public static IEnumerable<Node> All =>
    [
        Scenery.Background("Slot_111008_BackGround",
            Look("Normal", "background-normal", light: "#ffffff"),
            Look("Free", "background-free", light: "#b8b0f0")),
        Gate(),
    ];

    static Node Look(string state, string sprite, string light) => Area(state,
        Part("Hall", sprite).Place(Box.Landscape),
        Part("Rail", "rail").Tinted(light).Place(Rail),
        Area("Toys", Toys.Select(Toy)).Place(ToyWay),
        Flywheel("brass", light, degrees: -360).Place(UpperFlywheel),
        Flywheel("teal", light, degrees: 360).Place(LowerFlywheel).Turned(HalfTooth),
        Area("Firebox",
            Shade("Embers", "#701410"),
            Fire())
            .Place(Firebox),
        Part("Boiler", "boiler").Tinted(light).Place(Boiler),
        Area("Gauge", Needle()).Place(Gauge),
        Scenery.Drift("Steam", Sprites.Panel + "steam", Whistle, angle: 90, speed: 40, rate: .8f));

    static Node Part(string name, string sprite) => Image(name, Sprites.Panel + sprite);

    static Node Flywheel(string metal, string light, float degrees) => Part(metal, $"flywheel-{metal}").Tinted(light)
        .Plays(Loop("Turn", Move("", Channel.Rotation, new Key(0, 0), new Key(TurnTime, degrees))));

    static Node Needle() => Part("Needle", "needle")
        .Plays(Loop("Tremble", Through("", Channel.Rotation, time: 5, 50, 10, 25, -60, -45, -70, 50)));

    static Node Fire() => Part("Fire", "fire").At(0, -Firebox.Height / 2).Burning(time: 1.1f);

    /// <summary>The toys follow each other at even gaps: each begins further along, and jumps back while the reels hide it.</summary>
    static Node Toy(int symbol, int place)
    {
        float way = ToyWay.Width;
        float ahead = (float)place / Toys.Length;
        float wraps = RailTime * (1 - ahead);
        var hanger = Area("Hanger",
            Part("Hook", "hook"),
            Image("Toy", Symbols.SpriteOf(symbol), ToySize).At(0, -ToyDrop));
        return Area($"Toy{place}", hanger.Swaying(degrees: 4, time: 2 + ahead))
            .At(-way / 2, 0)
            .Plays(Loop("Travel", Move("", Channel.X,
                new Key(0, way * ahead), new Key(wraps, way), new Key(wraps, 0, KeyCurve.Step), new Key(RailTime, way * ahead))));
    }

    /// <summary>Slams shut over the whole screen, rattles, lets off steam and opens.</summary>
    static Node Gate()
    {
        float away = Units(LeftDoor.Width);
        float rebound = Units(16);
        Node Door(string name) => Spot(name, Image("Plates", Sprites.Feature + "shutter").Place(LeftDoor).InFront());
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
            Area("Slam",
                Steam(),
                Scrap("Scrap", radius: 520, count: 22))
                .InFront()
                .Hidden())
            .Plays(Once("Default", Slide("Left", side: -1), Slide("Right", side: 1), Show("Slam", from: Shut)));
    }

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
