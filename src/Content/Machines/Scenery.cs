using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines;

/// <summary>
/// Backgrounds that live. Each movement runs by itself and without end; give neighbours different times, so that they drift
/// apart. Without a graphics card every moving pixel costs time: a few small things in motion are enough.
/// </summary>
static class Scenery
{
    /// <summary>Seconds in which one look fades into another.</summary>
    public const float ChangeTime = .6f;

    /// <summary>
    /// A background with a state for each look, called like the look's node. The first is the usual one; the others fade in over
    /// it. What lies in a look counts in pixels.
    /// </summary>
    public static Node Background(string name, Node usual, params Node[] others)
    {
        AnimatorState Change(Node look) =>
            Once(look.Name, Show(look.Name), FadeIn(look.Name, time: ChangeTime), Show(usual.Name, until: ChangeTime));
        return Staged(name, Orders.Background, [usual, .. others.Select(look => look.Hidden())])
            .Plays([Once(usual.Name), .. others.Select(Change)]);
    }

    /// <summary>A flame that flickers on its foot.</summary>
    public static Node Burning(this Node flame, float time) => flame.Plays(Loop("Burn",
        Through("", Channel.ScaleY, time, 1, 1.18f, .92f, 1.1f, 1),
        Through("", Channel.ScaleX, time, 1, .88f, 1.06f, .94f, 1)));

    /// <summary>Rocks round its pivot: searchlights, kelp, lanterns.</summary>
    public static Node Swaying(this Node piece, float degrees, float time) => piece.Plays(Loop("Sway", Swing("", degrees, time)));

    /// <summary>Rises and sinks: balloons, boats, ghosts.</summary>
    public static Node Floating(this Node piece, float height, float time) => piece.Plays(Loop("Float", Bob("", height, time)));

    /// <summary>Gets dim and bright again: lamps, stars, embers.</summary>
    public static Node Twinkling(this Node piece, float time, float dimmest = .2f) =>
        piece.Plays(Loop("Twinkle", Through("", Channel.Alpha, time, 1, dimmest, 1)));

    /// <summary>Appears after a pause, travels so far and fades, again and again: comets, clouds, birds.</summary>
    public static Node Crossing(this Node piece, float right, float down, float time, float pause = 0)
    {
        float end = pause + time;
        float fade = time / 5;
        return piece.Plays(Loop("Cross",
            Move("", Channel.X, new Key(pause, 0), new Key(end, right)),
            Move("", Channel.Y, new Key(pause, 0), new Key(end, -down)),
            Move("", Channel.Alpha, new Key(pause, 0), new Key(pause + fade, 1), new Key(end - fade, 1), new Key(end, 0))));
    }

    /// <summary>A far bird or bat: with each beat its picture folds to this share of its height.</summary>
    public static Node Bird(string name, string sprite, float beat, float folded, float width = 0) => Area(name,
        Image("Wings", sprite, width).Plays(Loop("Flap", Through("", Channel.ScaleY, beat, 1, folded, 1))));

    /// <summary>Small things that appear in a rectangle and drift one way (90 is up, 270 down): bubbles, petals, snow.</summary>
    public static Node Drift(string name, string sprite, Box area, float angle, float speed, float rate, bool portrait = false)
    {
        float size = Sprite(sprite).Size.X;
        return Effects.Emitter(name, new()
        {
            Sprites = [Sprite(sprite)],
            Area = new(area.Width, area.Height),
            Burst = (int)(2 * rate),
            Rate = rate,
            Life = new(3, 5),
            Speed = new(speed * .6f, speed),
            Angle = new(angle - 12, angle + 12),
            Size = new(size / 2, size),
            FadeIn = .2f,
        }).Place(area, portrait);
    }

    /// <summary>Bursts after each pause.</summary>
    public static Node Firework(string name, string color, float radius, float pause)
    {
        const float time = 1.2f;
        float end = pause + time;
        return Image(name, "SlotCommonAtlas/firework", 2 * radius).Tinted(color).Plays(Loop("Burst",
            Scale("", new Key(pause, 0), new Key(end, 1, KeyCurve.Out)),
            Move("", Channel.Y, new Key(pause, 0), new Key(end, -radius / 5, KeyCurve.In)),
            FadeOut(at: end - time / 2, time: time / 2)));
    }

    /// <summary>Two sets of lamps that are bright in turn, each for so many seconds.</summary>
    public static Track[] Alternate(string first, string second, float time, float dim)
    {
        Track[] Lamps(string path, float before, float after) =>
            Move(path, Channel.Alpha, new Key(0, before), new Key(time, after, KeyCurve.Step), new Key(2 * time, before, KeyCurve.Step));
        return [.. Lamps(first, 1, dim), .. Lamps(second, dim, 1)];
    }
}
