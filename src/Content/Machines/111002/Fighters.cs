/*
 * Builds the jointed figures of the cat and his enemies out of sprites, and the animation states
 * that move them. Stand assembles the parts and Figure puts the result on stage, while each state
 * method returns tracks that reach the parts by their path from the figure's parent, so node names
 * and paths have to agree. Position and rotation tracks are offsets from the pose that Stand sets,
 * and 0 brings a part back to rest. Enter and Lunge name the state that follows them, whereas
 * OnGuard, Salute and Cheer loop.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>The cat and his enemies as jointed figures. They face right, and stand with their feet on the origin.</summary>
static class Fighters
{
    public const string Cat = "cat";
    /// <summary>
    /// A name's index is the enemy's kind. PayTable reads prizes and ladders by it, and
    /// Symbols.FirstEnemy + kind gives the symbol, so a new order here would pair names with the
    /// wrong numbers. The king at index 1 has symbol 1002.
    /// </summary>
    public static readonly string[] Enemies = ["cardinal", "king", "noble", "commander"];

    public const string Body = "Stand/Body";
    /// <summary>
    /// Arm and head hang in Upper, so when OnGuard lets Upper breathe they move with the torso,
    /// while the legs stand still.
    /// </summary>
    const string Upper = Body + "/Upper", Arm = Upper + "/Arm", Head = Upper + "/Head";
    // Heights of the joints above the feet.
    const float Hip = 112, Neck = 248;

    /// <summary>Degrees by which the sword arm is raised at rest.</summary>
    const float Guard = 32;

    /// <param name="facing">-1 to the left.</param>
    public static Node Figure(string name, string who, float scale, int facing, int order) =>
        Spot(name, Stand(who, scale, facing).OnStage(order, Layers.LocalUI));

    /// <summary>The figure in pixels. The states below are for its parent.</summary>
    public static Node Stand(string who, float scale, int facing)
    {
        Node Part(string node, string part) => Image(node, $"{Sprites.Feature}{who}-{part}");

        // The heads share one spot, and a state swaps them by hiding Face and showing another. The
        // enemies' Glad is their plain head again, so Cheer works for them as well.
        var head = Area("Head",
            Part("Face", "head"),
            Part("Lids", "lids").Hidden(),
            Part("Hurt", "head-hurt").Hidden(),
            Part("Glad", who == Cat ? "head-glad" : "head").Hidden());
        // Joints are measured from the feet, but what hangs in Upper has to subtract Hip, since
        // Upper itself is lifted by it. The head sits at 248 - 112 = 136 in Upper, and so 248
        // above the feet.
        var body = Area("Body",
            Part("Cape", "cape").At(0, Neck),
            Part("Tail", "tail").At(-44, 114),
            Part("BackLeg", "leg").At(-30, 108),
            Part("FrontLeg", "leg").At(30, 108),
            Area("Upper",
                Part("Elbow", "elbow").At(-44, 226 - Hip),
                Part("Torso", "torso"),
                Part("Arm", "arm").At(42, 216 - Hip).Scaled(.85f).Turned(Guard),
                head.At(0, Neck - Hip))
                .At(0, Hip),
            Image("Slash", Sprites.Feature + "slash").At(330, 230).Hidden(),
            Image("Impact", Sprites.Feature + "impact", width: 300).At(40, 240).Hidden(),
            Stars("Stars").At(0, 380).Hidden());
        // A facing of -1 mirrors the directions of the tracks along with the picture, so a
        // positive reach in Lunge goes left for someone who faces left.
        return Area("Stand", body).Scaled(facing * scale, scale);
    }

    /// <summary>Fly apart from someone who has been hit.</summary>
    public static Node Stars(string name) => Effects.Emitter(name, new()
    {
        Sprites = [Sprite(Sprites.Feature + "star")],
        Burst = 6,
        Rate = 0,
        Life = new(.6f, .9f),
        Speed = new(90, 220),
        Size = new(24, 44),
        Spin = new(-300, 300),
        Gravity = 260,
        FadeIn = 0,
    });

    public static AnimatorState OnGuard(string name)
    {
        const float time = 2.4f;
        // The tracks with listed values end on the value they start from, so the loop closes
        // without a jump.
        return Loop(name,
            Swing(Body + "/Cape", degrees: 4, time),
            Through(Body + "/Tail", Channel.Rotation, time, -10, 10, -10, 10, -10),
            Through(Upper, Channel.Y, time, 0, -5, 0, -5, 0),
            Through(Arm, Channel.Rotation, time, 0, 7, -3, 7, 0),
            Swing(Head, degrees: 3, time),
            Show(Head + "/Lids", from: 1.5f, until: 1.62f));
    }

    /// <summary>Holds his rapier upright, and flourishes it now and then.</summary>
    public static AnimatorState Salute(string name)
    {
        // The arm already rests at 32 degrees, so an offset of 56 - 32 = 24 holds it at 56.
        const float time = 7.2f, upright = 56 - Guard;
        // The sword stands still until second 6, then swings through 36, 70 and 42 degrees, and is
        // back at 56 when the loop restarts.
        return Loop(name,
            Beats(Body + "/Tail", Channel.Rotation, time, count: 4, to: 14, rest: -6),
            Beats(Head, Channel.Rotation, time, count: 2, to: 3, rest: -3),
            Move(Arm, Channel.Rotation, new Key(0, upright), new Key(time - 1.2f, upright),
                new Key(time - .9f, upright - 20, KeyCurve.InOut), new Key(time - .6f, upright + 14, KeyCurve.InOut),
                new Key(time - .3f, upright - 14, KeyCurve.InOut), new Key(time, upright, KeyCurve.InOut)),
            Show(Head + "/Lids", from: 2.5f, until: 2.62f));
    }

    /// <summary>Jumps in from behind.</summary>
    public static AnimatorState Enter(string name, string next) => Then(name, next,
        Move(Body, Channel.X, new Key(0, -480), new Key(.4f, 0, KeyCurve.Out)),
        Through(Body, Channel.Y, time: .4f, 0, 70, 0),
        Through(Arm, Channel.Rotation, time: .6f, 45, 45, 0));

    /// <summary>Winds up, and hits at a moment and so many pixels ahead.</summary>
    public static AnimatorState Lunge(string name, string next, float hit, float reach, params Track[] more)
    {
        // With a hit at .5, a part is wound up by .35, strikes at .5, stays there until .7 and is
        // at rest again by 1.05.
        Track[] Pose(string path, Channel channel, float woundUp, float thrust) => Move(path, channel,
            new Key(0, 0), new Key(hit * .7f, woundUp, KeyCurve.Out), new Key(hit, thrust, KeyCurve.In),
            new Key(hit + .2f, thrust), new Key(hit + .55f, 0, KeyCurve.InOut));

        // The arm goes up to 70 degrees and comes down level, as -Guard cancels the 32 of its
        // rest. The slash appears .05 before the hit, so hit has to be later than that.
        return Then(name, next,
            Pose(Body, Channel.X, woundUp: -40, thrust: reach),
            Pose(Body, Channel.Y, woundUp: 0, thrust: -14),
            Pose(Arm, Channel.Rotation, woundUp: 70 - Guard, thrust: -Guard),
            Pose(Body + "/BackLeg", Channel.Rotation, woundUp: 0, thrust: -28),
            Pose(Body + "/FrontLeg", Channel.Rotation, woundUp: 0, thrust: 28),
            Pose(Body + "/Cape", Channel.Rotation, woundUp: 4, thrust: -25),
            Show(Body + "/Slash", from: hit - .05f, until: hit + .2f),
            more);
    }

    /// <summary>
    /// The arm waves between 67 and 75 degrees, which are offsets of 35 and 43 on top of its rest.
    /// </summary>
    public static AnimatorState Cheer(string name) => Loop(name,
        Through(Body, Channel.Y, time: .5f, 0, 50, 0),
        Through(Arm, Channel.Rotation, time: .5f, 35, 75 - Guard, 35),
        Swing(Body + "/Tail", degrees: 12, time: .5f),
        Hide(Head + "/Face"),
        Show(Head + "/Glad"));

    /// <summary>Is hit, and falls on his back.</summary>
    public static AnimatorState Fall(string name, params Track[][] more) => Once(name,
    [
        Hide(Head + "/Face"),
        Show(Head + "/Hurt"),
        Flare(Body + "/Impact", time: .35f),
        Show(Body + "/Stars"),
        Move(Arm, Channel.Rotation, new Key(0, 0), new Key(.3f, 50, KeyCurve.Out)),
        Move(Body, Channel.Rotation, new Key(0, 0), new Key(.15f, 14, KeyCurve.Out), new Key(.5f, 10), new Key(.95f, 80, KeyCurve.In)),
        .. more,
    ]);
}
