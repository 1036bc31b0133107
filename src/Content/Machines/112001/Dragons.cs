/*
 * Draws the two dragons in three poses from one set of sprites: Figure stands behind the reels,
 * Rising winds beside the upper panel, and Flying crosses the cut scene that Transition builds.
 * HeadOf gives all three the same head, so a clip can move the jaw, eyelid and fire by their node
 * names. Rising and Flying hang a chain of segments behind the head, and Waves moves both along
 * it. Clips address nodes by path from the node that plays them, so renaming or nesting a part
 * means changing its tracks too.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Coinscale;

/// <summary>The red and the blue dragon: behind the reels, beside the upper panel, and flying through the cut scene.</summary>
static class Dragons
{
    /// <summary>
    /// Length in seconds of the Win clip and of the shaking in Sky, which both scale with it. The
    /// timings of Soundtrack.DragonsWake are written out there and do not follow.
    /// </summary>
    public const float RoarTime = 4;
    const string Head = "Body/Head";

    // Seconds into the cut scene.
    const float Closed = .95f, Parting = 1.3f, Parted = 2.2f;
    /// <summary>
    /// Flying shrinks its segments by .035 apiece, down to .58 for the twelfth. From 29 segments on
    /// that scale would fall below zero and mirror them.
    /// </summary>
    const int Segments = 12;
    const float SegmentGap = 45, WaveHeight = 46, WaveTime = .9f;
    /// <summary>
    /// Cloud banks wait 1020 to the side and slide in by the same distance, which brings them to
    /// the middle. A flight of 1550 takes the red dragon from -600 to 950.
    /// </summary>
    const float CloudWay = 1020, FlightWay = 1550;

    /// <summary>
    /// Counts from 12 down to 1, so the tail's end is listed first and the head can follow as the
    /// last child.
    /// </summary>
    static IEnumerable<int> TailFirst => Enumerable.Range(1, Segments).Reverse();

    /// <summary>It faces right; its foot is the node's origin.</summary>
    public static Node Figure(string name, string color, float breath) => Area(name,
        Part("Tail", $"{color}-tail").At(-50, -20),
        Area("Body",
            Part("Trunk", $"{color}-body"),
            Part("Arm", $"{color}-arm").At(2, 114),
            HeadOf(color).At(20, 195)))
        .Plays(
            Loop("Normal",
                Swing("Tail", 6, breath),
                Swing("Body", 2, breath),
                Swing("Body/Arm", 8, breath),
                Swing(Head, -3, breath),
                Through($"{Head}/Jaw", Channel.Rotation, breath, 3, -4, 3),
                Show($"{Head}/Eyelid", from: breath - .6f, until: breath - .48f)),
            Then("Win", "Normal",
                Through("Tail", Channel.Rotation, RoarTime, 0, 16, -16, 16, -16, 16, -16, 16, -16, 16, 0),
                Through("Body", Channel.Rotation, RoarTime, 0, 12, 8, 11, 8, 11, 8, 0),
                Through("Body/Arm", Channel.Rotation, RoarTime, 0, 35, 15, 35, 15, 35, 15, 0),
                Through(Head, Channel.Rotation, RoarTime, 0, 15, 4, 12, 2, 12, 4, 0),
                Through($"{Head}/Jaw", Channel.Rotation, RoarTime, 0, -22, -26, -20, -26, -20, -24, 0),
                Show($"{Head}/Fire", from: .5f, until: RoarTime - .4f)));

    /// <summary>It stands upright and faces right; its head is the node's origin, and a wave runs down from there.</summary>
    public static Node Rising(string name, string color, float waveTime)
    {
        // The fire of a roar burns from .2 to .8 seconds. The blink starts .6 before the wave
        // ends, so waveTime has to be longer than that; at 3 the eye is shut from 2.4 to 2.52.
        const float sway = 20, roarTime = .9f;
        Node Segment(int i) => Part($"Segment{i}", $"{color}-segment").Turned(90).At(0, -i * SegmentGap);
        // The head plays its own clips, with paths that start at itself, so it can roar while the
        // body goes on with Wind.
        var head = HeadOf(color).Plays(
            Loop("Normal",
                Swing("", 3, waveTime),
                Through("Jaw", Channel.Rotation, waveTime, 3, -4, 3),
                Show("Eyelid", from: waveTime - .6f, until: waveTime - .48f)),
            Then("Roar", "Normal",
                Through("", Channel.Rotation, roarTime, 0, 10, -16, -14, 0),
                Through("Jaw", Channel.Rotation, roarTime, 0, -24, -26, -20, 0),
                Show("Fire", from: .2f, until: roarTime - .1f)));

        // Neck wraps the head so that the wave can shift the one sideways while the clips turn the
        // other. Respins also finds Neck and Neck/Head/Fire by these names.
        return Area(name, [.. TailFirst.Select(Segment), Area("Neck", head)])
            .Plays(Loop("Wind", Waves("Neck", Channel.X, sway, waveTime)));
    }

    /// <summary>Clouds close over the screen and part again; the dragons cross in front of them.</summary>
    public static Node Transition()
    {
        int[] banks = [0, 1, 2];
        // Even banks come from the left and odd ones from the right, at heights 500, 0 and -500.
        float Side(int bank) => bank % 2 == 0 ? -1 : 1;
        Node Bank(int bank) => Part($"Bank{bank}", "cloud-bank").Scaled(1.3f).At(Side(bank) * CloudWay, (1 - bank) * 500);
        // The keys are offsets from where the bank stands. Bank 0 stands at -1020, has moved by
        // +1020 at .95 seconds, holds until 1.3 so that the screen stays covered, and is back at
        // 2.2.
        Track[] Drift(int bank) => Move($"Stage/Bank{bank}", Channel.X,
            new Key(0, 0),
            new Key(Closed, -Side(bank) * CloudWay, KeyCurve.Out),
            new Key(Parting, -Side(bank) * CloudWay),
            new Key(Parted, 0, KeyCurve.In));

        return Spot("Slot_112001_Long_Transition",
            Area("Stage",
            [
                .. banks.Select(Bank),
                Flying("Red", "red").At(-600, -330).Turned(12),
                Flying("Blue", "blue").At(600, 130).Turned(-12).Scaled(-1, 1),
            ])
            .InFront())
            .Plays(Once("Default", [.. banks.Select(Drift), Cross("Stage/Red", FlightWay), Cross("Stage/Blue", -FlightWay)]));
    }

    /// <summary>
    /// The sign of way sets the direction, but the climb uses FlightWay itself, so both dragons
    /// rise by 310 whichever way they fly.
    /// </summary>
    static Track[] Cross(string path, float way) =>
    [
        .. Move(path, Channel.X, new Key(0, 0), new Key(Parted, way)),
        .. Move(path, Channel.Y, new Key(0, 0), new Key(Parted, FlightWay / 5)),
    ];

    static Node Flying(string name, string color)
    {
        // The chain trails to the left of a head that faces right, the twelfth segment 540 behind.
        // Transition mirrors the whole dragon to make the blue one face left.
        Node Segment(int i) => Part($"Segment{i}", $"{color}-segment").Scaled(1 - i * .035f).At(-i * SegmentGap, 0);
        return Area(name, [.. TailFirst.Select(Segment), HeadOf(color).At(-20, 0)])
            .Plays(Loop("Fly", Waves("Head", Channel.Y, WaveHeight, WaveTime)));
    }

    /// <summary>A wave that runs from the head through all segments.</summary>
    static IEnumerable<Track[]> Waves(string head, Channel across, float height, float time)
    {
        // Thirteen keys span one full turn of the sine, so the first and last agree and the loop
        // has no jump. A segment runs .6 radians behind the one before it, about .086 seconds in a
        // wave of .9, and the twelve together hold a little more than one wave.
        const int steps = 12;
        const float lag = .6f;
        Track[] Wave(string path, int i) => Move(path, across, [.. Enumerable.Range(0, steps + 1).Select(step =>
            new Key(time * step / steps, height * MathF.Sin(MathF.Tau * step / steps - i * lag)))]);
        return [Wave(head, 0), .. TailFirst.Select(i => Wave($"Segment{i}", i))];
    }

    /// <summary>
    /// Eyelid and Fire start hidden and appear only where a clip shows them; the Fly clip does not.
    /// </summary>
    static Node HeadOf(string color) => Area("Head",
        Part("Jaw", $"{color}-jaw").At(18, -11),
        Part("Skull", $"{color}-head"),
        Part("Eyelid", $"{color}-eyelid").At(37, 18).Hidden(),
        Part("Whisker", "whisker").At(96, 5).Swaying(degrees: 10, time: 1.7f),
        Fire().At(110, -15).Hidden());

    static Node Fire() => Effects.Emitter("Fire", new()
    {
        Sprites = [Sprite(Sprites.Feature + "flame"), Sprite(Sprites.Feature + "flame"), Sprite(Sprites.Feature + "cash")],
        Rate = 34,
        Life = new(.4f, .6f),
        Speed = new(220, 380),
        Angle = new(-35, 5),
        Size = new(34, 56),
        Growth = new(.6f, 1.5f),
        Spin = new(-160, 160),
        FadeIn = 0,
    });

    static Node Part(string name, string sprite) => Image(name, Sprites.Feature + sprite);
}
