using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>The avenue, the big reels and their symbols.</summary>
static class Reels
{
    static readonly int[] plain = [1000, 1001, 1002, 1003, 1004, 1005, 1006, 1007, 1008, 1009, 1010];
    static readonly int[] special = [1, 2, 1101, 1102, 1103, 2001, 2002, 2003, 2004, 2005];

    public static IEnumerable<Node> All =>
    [
        Background(), Wheel(), WinFrame(), Waiting(),
        .. plain.Select(id => Symbol(id, $"S{id}", shines: false)),
        .. special.Select(id => Symbol(id, $"S{id}", shines: true)),
        Symbol(6, "Slot_111001_JPrapidHit", shines: true),
        Symbol(1201, "Slot_111001_WDrapidHit", shines: true),
    ];

    static Node Background()
    {
        Node Look(string name, string sprite) => Image(name, Sprites.Panel + sprite).Place(0, 0, Screen.Long, Screen.Short).OnStage(-100);
        return Spot("Slot_111001_BackGround",
            Look("Evening", "avenue-normal"), Look("FreeLook", "avenue-free").Hidden(), Look("SuperLook", "avenue-super").Hidden())
            .Plays(
                Once("Normal"),
                Once("Free", Show("FreeLook"), FadeIn("FreeLook", time: .6f)),
                Once("SuperFree", Show("SuperLook"), FadeIn("SuperLook", time: .6f)));
    }

    static Node Wheel()
    {
        Node Look(string name, string cabinet, string reel)
        {
            var look = Spot(name, Image("Cabinet", Sprites.Panel + cabinet, 240, 240).Place(261, 156, 858, 492).OnStage(-20));
            for (int i = 0; i < 5; i++)
                look.With(Image($"Reel{i}", Sprites.Panel + reel).Place(295 + 158 * i, 190, 158, 424).OnStage(-19));
            return look;
        }

        Node Lamps(string name, string sprite) => Image(name, Sprites.Panel + sprite).Place(261, 156, 858, 492).OnStage(-18);
        Track[] Swap(string path, float bright, float dim, float time) => Move(path, Channel.Alpha,
            new Key(0, bright), new Key(time, dim, KeyCurve.Step), new Key(2 * time, bright, KeyCurve.Step));

        return Spot("Slot_111001_Wheel_0",
            Lever("Lever", 1108, 262, -21),
            Look("EveningLook", "cabinet-red", "reel-normal"),
            Look("FreeLook", "cabinet-purple", "reel-free").Hidden(),
            Look("SuperLook", "cabinet-orange", "reel-super").Hidden(),
            Spot("WheelEffects", Lamps("Lamps1", "lamps-1"), Lamps("Lamps2", "lamps-2")).Plays(
                Loop("Normal", Swap("Lamps1", 1, .35f, .6f), Swap("Lamps2", .35f, 1, .6f)),
                Loop("Win", Swap("Lamps1", 1, .1f, .12f), Swap("Lamps2", .1f, 1, .12f))),
            Spot("StarJackpot"), Spot("RapidHitJackpot"))
            .With(Standing.Reels(0, -18, 790, 424, shades: 5))
            .Plays(Once("Normal"), Once("Free", Show("FreeLook")), Once("SuperFree", Show("SuperLook")));
    }

    /// <summary>The arm beside a machine; the game pulls it when the reels start.</summary>
    public static Node Lever(string name, float x, float y, int order, float scale = 1)
    {
        Node Part(string part, int above) => Image(part, $"{Sprites.Panel}lever-{part}").Place(x, y, 80, 260).OnStage(order + above).Within(scale);
        return Spot(name, Part("foot", 0), Part("rod", 0), Part("ball", 0)).Plays(Once("Rest"), Once("Spin",
            Move("rod", Channel.ScaleY, new Key(0, 1), new Key(.2f, -.6f, KeyCurve.InOut), new Key(.45f, 1, KeyCurve.InOut)),
            Move("ball", Channel.Y, new Key(0, 0), new Key(.2f, -2.6f * scale, KeyCurve.InOut), new Key(.45f, 0, KeyCurve.InOut))));
    }

    /// <summary>Runs round a winning cell.</summary>
    static Node WinFrame() => Spot("Slot_111001_Frame",
        Image("Marquee", Sprites.Panel + "marquee-cell-1").OnStage(0, Layers.SlotSymbol)).Plays(
        Loop("Run", Frames("Marquee", .1f, Sprites.Panel + "marquee-cell-1", Sprites.Panel + "marquee-cell-2")));

    /// <summary>Stands over a reel that may still complete the free spins.</summary>
    static Node Waiting() => Spot("Slot_111001_0_DrumMode", Image("Marquee", Sprites.Panel + "marquee-reel-1").OnStage(0, Layers.SlotSymbol)).Plays(
        Loop("Run", Move("Marquee", Channel.Alpha, new Key(0, 1), new Key(.2f, .55f, KeyCurve.InOut), new Key(.4f, 1, KeyCurve.InOut))));

    static Node Symbol(int id, string sprite, bool shines) => Standing.Symbol($"Slot_111001_S{id}", Sprites.Symbols + sprite, shines);
}
