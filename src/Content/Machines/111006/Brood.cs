/*
 * Builds the animated scenery at both sides of the reels as one staged node with three clips. Idle
 * loops, while Cheer and Away play once and lead back to it. The clips reach the bird and the
 * hatchlings by path, so the names given in Make, Perched, Shoulder and Hatchling must agree with
 * those in the tracks. Wings, Hops and Way make the tracks that the clips have in common. Boxes
 * are measured within the panel of the reels.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.EmberRoost;

/// <summary>Who lives beside the reels: the phoenix on its pillar at the right, and its hatchlings in the nest at the left.</summary>
static class Brood
{
    /// <summary>
    /// The path of the whole bird below the staged node: the area Perched from Make, then the area
    /// Bird from Perched().
    /// </summary>
    const string Bird = "Perched/Bird";
    const float ShoulderX = 34, ShoulderY = 100, NeckY = 158;
    /// <summary>
    /// The idle tracks share this length and end at the 0 they began with, so the loop closes
    /// without a jump.
    /// </summary>
    const float IdleTime = 4.2f, CheerTime = 1.5f;

    // Seconds into its absence, while a second phoenix flies over the reels.
    const float Gone = .3f, Returning = 3.1f, Landed = 4;

    static readonly Box Pillar = new(1166, 232, 220, 540);
    /// <summary>
    /// Has no size, as it is only the point on which the bird's origin rests, 18 below the top of
    /// the pillar's box.
    /// </summary>
    static readonly Box Claws = Box.Around(1268, 250, 0, 0);
    static readonly Box Nest = new(0, 572, 236, 110);
    /// <summary>
    /// The index becomes part of the name, as in Hatchling0. Idle and Hops name these two, so
    /// another box would add a bird that stands still.
    /// </summary>
    static readonly Box[] Hatchlings = [Box.Around(58, 566, 92, 92), Box.Around(174, 560, 104, 104)];
    static readonly Box Egg = Box.Around(114, 580, 88, 88);

    public static Node Make() => Staged("Slot_111006_Brood", Orders.Backdrop + 1,
        [
            Put(Image("Pillar", Sprites.Panel + "perch"), Pillar),
            Put(Area("Perched", Perched()), Claws).Scaled(.62f),
            Put(Image("Egg", Sprites.Panel + "nest-egg"), Egg).Swaying(degrees: 6, time: 1.1f),
            .. Hatchlings.Select(Hatchling),
            Put(Image("Nest", Sprites.Panel + "nest"), Nest),
        ])
        .Plays(
            Loop("Idle",
                Wings(IdleTime, beats: 2, degrees: 9),
                Through($"{Bird}/Head", Channel.Rotation, IdleTime, 0, 7, 7, -3, 0),
                Show($"{Bird}/Head/Lid", from: 2.6f, until: 2.74f),
                Through("Hatchling0/Art", Channel.Rotation, IdleTime, 0, 9, -7, 9, -7, 0),
                Through("Hatchling1/Art", Channel.Y, IdleTime, 0, -14, -14, 4, 0, 4, 0)),
            Then("Cheer", next: "Idle",
                Wings(CheerTime, beats: 4, degrees: 34),
                Through(Bird, Channel.Y, CheerTime, 0, 22, 22, 0),
                Through($"{Bird}/Head", Channel.Rotation, CheerTime, 0, -22, -22, 0),
                Hops(CheerTime, count: 4)),
            Then("Away", next: "Idle",
                Wings(Landed, beats: 12, degrees: 34),
                Way(Channel.X, far: 420),
                Way(Channel.Y, far: 160),
                Move(Bird, Channel.Alpha, new Key(0, 1), new Key(Gone, 0), new Key(Returning, 0), new Key(Returning + Gone, 1)),
                Hops(Landed, count: 9)));

    static Node Put(Node node, Box box) => node.Place(box, within: Reels.Panel);

    static Node Hatchling(Box box, int index) =>
        Put(Area($"Hatchling{index}", Image("Art", Symbols.SpriteOf(Symbols.Hatchling), box.Width)), box);

    /// <summary>
    /// The outer area holds the place and the mirroring, the inner wing takes the beats, so that a
    /// beat leaves the shoulder where it is.
    /// </summary>
    static Node Shoulder(string name) => Area(name, Phoenix.Part("Wing", "wing").Scaled(.6f).Turned(20));

    /// <summary>Its origin is between its claws.</summary>
    static Node Perched() => Area("Bird",
        Phoenix.Part("Tail", "tail").At(20, 60).Scaled(.7f).Turned(-52),
        Shoulder("Left").At(-ShoulderX, ShoulderY).Scaled(-1, 1),
        Shoulder("Right").At(ShoulderX, ShoulderY),
        Phoenix.Part("Body", "perched"),
        Area("Head",
            Phoenix.Part("Plumage", "head"),
            Phoenix.Part("Lid", "lid").Hidden())
            .At(0, NeckY).Scaled(.92f));

    /// <summary>
    /// Both sides get the same angle, because the left shoulder is mirrored and turns it the other
    /// way round.
    /// </summary>
    static Track[] Wings(float time, int beats, float degrees) =>
    [
        .. Beats($"{Bird}/Left/Wing", Channel.Rotation, time, beats, -degrees),
        .. Beats($"{Bird}/Right/Wing", Channel.Rotation, time, beats, -degrees),
    ];

    /// <summary>
    /// The second bird hops once less and higher, so the two fall out of step: in a cheer of 1.5
    /// seconds, four hops against three.
    /// </summary>
    static Track[] Hops(float time, int count) =>
        [.. Beats("Hatchling0/Art", Channel.Y, time, count, 20), .. Beats("Hatchling1/Art", Channel.Y, time, count - 1, 26)];

    /// <summary>
    /// Goes out by .3, waits while the bird is invisible, and is back at 0 by 4. The distance
    /// counts inside the area scaled by .62, so 420 comes to about 260 on the panel.
    /// </summary>
    static Track[] Way(Channel channel, float far) =>
        Move(Bird, channel, new Key(0, 0), new Key(Gone, far, KeyCurve.In), new Key(Returning, far), new Key(Landed, 0, KeyCurve.Out));
}
