using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>What covers the whole screen, panels and title bar too, while the machine changes behind it.</summary>
static class CutScenes
{
    // Above the canvases of the machine, which have the order 0, and the lifted ones of the guide.
    const int Front = 100;

    public static IEnumerable<Node> All => [Curtain(), Comets()];

    /// <summary>Closes in half a second, and opens again.</summary>
    static Node Curtain()
    {
        Node Half(string name) => Spot(name, Image("Cloth", Sprites.Feature + "curtain").Place(-50, 0, 740, 768).OnStage(Front, Layers.UI));
        Track[] Close(string path, float from) =>
            Move(path, Channel.X, new Key(0, from), new Key(.5f, 0, KeyCurve.Out), new Key(.8f, 0), new Key(1.4f, from, KeyCurve.In));
        return Spot("Slot_111001_Transitions1", Half("Left"), Half("Right").Scaled(-1, 1)).Plays(Once("Default", Close("Left", -7.6f), Close("Right", 7.6f)));
    }

    /// <summary>Comets cross the sky, a star grows over everything and fades.</summary>
    static Node Comets()
    {
        Node Comet(string name, string look, float y) =>
            Image(name, Sprites.Feature + look).Place(1500, y, 600, 200).OnStage(Front, Layers.UI);
        Track[] Fly(string path, float at) => Move(path, Channel.X, new Key(at, 0), new Key(at + .6f, -24));
        return Spot("Slot_111001_Transitions2",
            Comet("Gold", "comet-gold", 90), Comet("Cyan", "comet-cyan", 300), Comet("Pink", "comet-pink", 480),
            Image("Star", Sprites.Feature + "wipe").OnStage(Front + 1, Layers.UI))
            .Plays(Once("Default", Fly("Gold", 0), Fly("Cyan", .12f), Fly("Pink", .24f),
                Scale("Star", new Key(0, 0), new Key(.5f, 0), new Key(1.1f, 12.5f, KeyCurve.In)),
                Move("Star", Channel.Rotation, new Key(.5f, 0), new Key(1.1f, 72)),
                Move("Star", Channel.Alpha, new Key(0, 1), new Key(1.35f, 1), new Key(1.8f, 0))));
    }
}
