/*
 * Builds the wolf as a jointed figure, together with the wind he blows and the ten states he
 * plays. Make joins Parts and Wind and adds one state from each of the state methods. Those
 * methods move the parts by the path constants, and share helpers such as Breathing, EyesShut and
 * ArmsUp for what several states do. Spare mouths and arms are there all the time but hidden, and
 * Instead swaps one in for the usual part and back again.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines.ThreeRoofs;

/// <summary>
/// The wolf, who leans on the reels' frame. Parts are placed by their pivots, in pixels upwards from the middle of the frame's
/// top edge. The game plays each idle state "Normal1" to "Normal5" for as long as it is.
/// </summary>
static class Wolf
{
    /// <summary>In the layer of the houses, over all of them.</summary>
    const int WindOrder = 900;

    /// <summary>
    /// These paths must match the names given in Parts, Reach and Face. What lies under Head moves
    /// along with it, so a state need not move the ears or the hat to turn the head.
    /// </summary>
    const string Figure = "Figure", Tail = "Figure/Tail", Body = "Figure/Body", Head = "Figure/Head";
    const string LeftArm = "Figure/LeftArm", RightArm = "Figure/RightArm", LeftReach = "Figure/LeftReach", RightReach = "Figure/RightReach";
    const string LeftEar = Head + "/LeftEar", RightEar = Head + "/RightEar", LeftLid = Head + "/LeftLid", RightLid = Head + "/RightLid";
    const string LeftBrow = Head + "/LeftBrow", RightBrow = Head + "/RightBrow", Pupils = Head + "/Pupils", Hat = Head + "/Hat";
    const string Grin = Head + "/Grin", Laugh = Head + "/Laugh", Puff = Head + "/Puff", Lips = Head + "/Lips", Tongue = Head + "/Tongue";

    /// <summary>
    /// The head turns about this height. Face writes its heights from the frame's edge and takes
    /// this off: the ears at 252 end up 122 above the neck.
    /// </summary>
    const float Neck = 130;
    const float ShoulderX = 76, ShoulderY = 112;
    const float MuzzleY = 180 - Neck;
    /// <summary>
    /// Measured from the frame's edge and not from the neck, because the wind hangs on the wolf and
    /// not on his head.
    /// </summary>
    const float Mouth = 138;
    const float RestTime = 5.8f, AnticTime = 2, TapTime = 1.067f, HowlTime = 4.1f, OpenTime = 5, BlowTime = 3;

    /// <summary>
    /// The middle of the reels' frame, 4 below its top edge at 626. It is a number of its own, so
    /// it must follow if the frame moves.
    /// </summary>
    static readonly Box Seat = Box.Around(384, 630, 0, 0);

    /// <summary>
    /// The area that takes a tap is 300 wide and runs from 10 to 350 above the seat.
    /// </summary>
    public static Node Make() => Area("Slot_112004_TitleLang", Parts(), Wind())
        .With(new HitBox { Size = new(300, 340), Center = new(0, 180) })
        .Place(Seat, portrait: true)
        .Plays(Rest(), LookAround(), LickLips(), DrumPaws(), Chuckle(), Startle(), Howl(), SpringUp(), Watch(), Blow())
        .OnStage(Orders.BehindCabinet)
        .WithWindInFront();

    static Node WithWindInFront(this Node wolf)
    {
        // The wolf himself stands behind the cabinet, so the wind needs an order of its own to
        // pass in front of the houses.
        wolf.Find("Wind")!.DrawnAt(WindOrder, Layers.LocalUI);
        return wolf;
    }

    static Node Part(string name, string sprite, float x, float y) => Image(name, $"{Sprites.Feature}wolf-{sprite}").At(x, y);

    static Node Parts() => Area(Figure,
        Part("Tail", "tail", 70, 0),
        Part("Body", "body", 0, -10),
        Part("LeftArm", "arm-left", -ShoulderX, ShoulderY),
        Part("RightArm", "arm-right", ShoulderX, ShoulderY),
        Reach("LeftReach", "reach-left", "fork", side: -1),
        Reach("RightReach", "reach-right", "knife", side: 1),
        Area("Head", Face()).At(0, Neck));

    /// <summary>
    /// The side, -1 or 1, mirrors the arm. The cutlery is hidden separately, so that the arms can
    /// also go up with empty paws, as in the howl.
    /// </summary>
    static Node Reach(string name, string arm, string cutlery, int side) => Area(name,
        Image("Cutlery", Sprites.Feature + cutlery).At(side * 80, 73).Hidden(),
        Part("Arm", arm, 0, 0))
        .At(side * ShoulderX, ShoulderY)
        .Hidden();

    /// <summary>
    /// The four mouths sit on the same spot, and only the grin starts visible.
    /// </summary>
    static Node[] Face() =>
    [
        Part("LeftEar", "ear-left", -62, 252 - Neck),
        Part("RightEar", "ear-right", 62, 252 - Neck),
        Part("Skull", "head", 0, 0),
        Part("Eyes", "eyes", 0, 222 - Neck),
        Part("Pupils", "pupils", 0, 221 - Neck),
        Part("LeftLid", "lid-left", -38, 242 - Neck).Hidden(),
        Part("RightLid", "lid-right", 38, 242 - Neck).Hidden(),
        Part("LeftBrow", "brow-left", -40, 244 - Neck),
        Part("RightBrow", "brow-right", 40, 244 - Neck),
        Part("Grin", "grin", 0, MuzzleY),
        Part("Laugh", "laugh", 0, MuzzleY).Hidden(),
        Part("Puff", "puff", 0, MuzzleY).Hidden(),
        Part("Lips", "blow", 0, MuzzleY).Hidden(),
        Part("Tongue", "tongue", 22, 150 - Neck).Hidden(),
        Part("Hat", "hat", 0, 276 - Neck),
    ];

    static Node Wind() => Area("Wind",
        Gust("LongGust", time: .7f),
        Gust("ShortGust", time: .45f),
        Effects.Emitter("Leaves", new()
        {
            Sprites = [Sprite(Sprites.Feature + "leaf-green"), Sprite(Sprites.Feature + "leaf-orange")],
            Rate = 16,
            Life = new(.7f, .9f),
            Speed = new(500, 750),
            Angle = new(230, 310),
            Size = new(28, 46),
            Spin = new(-500, 500),
        }))
        .At(0, Mouth)
        .Hidden();

    /// <summary>
    /// Fades through the second half of its growth, so it is gone when the loop starts again from
    /// small.
    /// </summary>
    static Node Gust(string name, float time) => Image(name, Sprites.Feature + "gust").Plays(Loop("Blow",
        Scale("", new Key(0, .2f), new Key(time, 1.1f, KeyCurve.Out)),
        FadeOut(at: time / 2, time: time / 2)));

    static AnimatorState Rest() => Loop("Normal1",
        Breathing(RestTime, breaths: 3),
        EyesShut(from: 2.4f, until: 2.52f));

    /// <summary>
    /// A value given twice holds the glance for a moment. The tracks start and end at 0, so he
    /// comes back to his resting pose.
    /// </summary>
    static AnimatorState LookAround() => Once("Normal2",
        Breathing(AnticTime),
        Through(Pupils, Channel.X, AnticTime, 0, -8, -8, 8, 8, 0),
        Through(Head, Channel.Rotation, AnticTime, 0, 5, 5, -5, -5, 0),
        Through(RightEar, Channel.Rotation, AnticTime / 3, 0, -16, 0, -12, 0));

    /// <summary>
    /// Here the arms are up from 0. For that case Instead begins with the usual arm already off, so
    /// it does not show at the start.
    /// </summary>
    static AnimatorState LickLips() => Once("Normal3",
        Breathing(AnticTime),
        Cutlery(from: 0, AnticTime, beats: 3),
        Show(Tongue),
        Beats(Tongue, Channel.Rotation, AnticTime, 4, to: -20));

    /// <summary>
    /// The two lists are shifted by one place, so one paw is down while the other is up; the extra
    /// 0 keeps them equally long. Only one lid closes, which makes a wink.
    /// </summary>
    static AnimatorState DrumPaws() => Once("Normal4",
        Breathing(AnticTime),
        Through(LeftArm, Channel.Rotation, AnticTime, 0, -7, 0, -7, 0, -7, 0, -7, 0, 0),
        Through(RightArm, Channel.Rotation, AnticTime, 0, 0, 7, 0, 7, 0, 7, 0, 7, 0),
        Show(RightLid, from: 1.1f, until: 1.5f));

    /// <summary>
    /// Eight bobs of the body to four nods of the head, so two bobs go to each nod.
    /// </summary>
    static AnimatorState Chuckle() => Once("Normal5",
        Breathing(AnticTime),
        Muzzle(Laugh, from: .1f, until: 1.8f),
        EyesShut(from: .3f, until: 1.6f),
        Beats(Figure, Channel.Y, AnticTime, 8, to: -7),
        Beats(Head, Channel.Rotation, AnticTime, 4, to: 4));

    static AnimatorState Startle() => Once("Click",
        Muzzle(Laugh, from: .05f, until: .9f),
        Through(Hat, Channel.Y, TapTime, 0, 50, 0, 8, 0),
        Through(Hat, Channel.Rotation, TapTime, 0, 24, -8, 0),
        EarsBack(TapTime),
        Beats(LeftBrow, Channel.Y, TapTime, 1, to: 10),
        Beats(RightBrow, Channel.Y, TapTime, 1, to: 10));

    static AnimatorState Howl()
    {
        const float start = 1, end = 3.4f;
        // Crouches until .85, springs into the howl by 1.2, holds it to 3.4 and is back at 0 at
        // 4.1. The spring straddles start, when mouth, eyes and arms change.
        Track[] Held(string path, Channel channel, float crouched, float howling) => Move(path, channel,
            new Key(0, 0), new Key(start - .15f, crouched, KeyCurve.InOut), new Key(start + .2f, howling, KeyCurve.Back),
            new Key(end, howling), new Key(HowlTime, 0, KeyCurve.InOut));
        return Once("Drummder",
            Held(Figure, Channel.Y, crouched: -50, howling: 0),
            Held(Head, Channel.Y, crouched: -8, howling: 14),
            Held(Head, Channel.Rotation, crouched: 0, howling: 10),
            Muzzle(Lips, start, end),
            EyesShut(start, end),
            ArmsUp(start, end, beats: 9),
            Beats(Tail, Channel.Rotation, HowlTime, 8, to: 10),
            EarsBack(HowlTime));
    }

    static AnimatorState SpringUp()
    {
        // He ducks 130 until .4 and is up again at .75, so the arms with the cutlery appear while
        // he is on the rise.
        const float jump = .5f;
        return Once("Open",
            Move(Figure, Channel.Y, new Key(0, 0), new Key(jump - .1f, -130, KeyCurve.InOut), new Key(jump + .25f, 0, KeyCurve.Back)),
            Cutlery(jump, OpenTime, beats: 8),
            Muzzle(Laugh, jump, OpenTime - .6f),
            Beats(Head, Channel.Rotation, OpenTime, 6, to: 6),
            Beats(Hat, Channel.Y, OpenTime, 8, to: 12),
            Beats(Tail, Channel.Rotation, OpenTime, 10, to: 10));
    }

    /// <summary>
    /// The single key keeps the pupils 4 lower for the whole loop. He takes six breaths in the time
    /// that Rest takes three.
    /// </summary>
    static AnimatorState Watch() => Loop("LinkLoop",
        Breathing(RestTime, breaths: 6),
        Move(Pupils, Channel.Y, new Key(0, -4)),
        Through(Pupils, Channel.X, RestTime, 0, -7, 7, 0),
        EyesShut(from: 4, until: 4.12f));

    static AnimatorState Blow()
    {
        // He draws breath until start, as long as the first whoosh of HuffAndPuff lasts. Puff,
        // Lips and Grin follow each other at start and end, so one mouth is in view at any time.
        const float start = .6f, end = 2.8f;
        return Once("Link",
            Scale(Head, new Key(0, 1), new Key(start, 1.14f, KeyCurve.Out), new Key(end, .98f), new Key(BlowTime, 1)),
            Move(Body, Channel.ScaleX, new Key(0, 1), new Key(start, 1.16f, KeyCurve.Out), new Key(end, 1)),
            Show(Grin, from: end),
            Show(Puff, until: start),
            Show(Lips, start, end),
            EyesShut(from: .1f, until: start),
            EarsBack(BlowTime),
            Beats(Hat, Channel.Rotation, BlowTime, 14, to: 7),
            Show("Wind", start, end),
            FadeOut("Wind", at: end - .3f, time: .3f));
    }

    /// <summary>
    /// The scale has to rest at 1, his natural size, while the head and the tail move away from
    /// their resting place and back.
    /// </summary>
    static Track[] Breathing(float time, int breaths = 1) =>
    [
        .. Beats(Body, Channel.ScaleY, time, breaths, to: 1.02f, rest: 1),
        .. Beats(Head, Channel.Y, time, breaths, to: 4),
        .. Beats(Tail, Channel.Rotation, time, breaths, to: 9),
    ];

    static Track[] EyesShut(float from, float until) => [.. Show(LeftLid, from, until), .. Show(RightLid, from, until)];

    static Track[] EarsBack(float time) =>
        [.. Through(LeftEar, Channel.Rotation, time, 0, 25, 25, 0), .. Through(RightEar, Channel.Rotation, time, 0, -25, -25, 0)];

    static Track[] Muzzle(string muzzle, float from, float until) => Instead(Grin, muzzle, from, until);

    /// <summary>
    /// The beats are counted from 0 and not from the moment the arms appear. In the howl nine beats
    /// fill 3.4 seconds, so more than two have passed unseen when the arms come up at 1.
    /// </summary>
    static Track[] ArmsUp(float from, float until, int beats) =>
    [
        .. Instead(LeftArm, LeftReach, from, until),
        .. Instead(RightArm, RightReach, from, until),
        .. Beats(LeftReach, Channel.Rotation, until, beats, to: 10),
        .. Beats(RightReach, Channel.Rotation, until, beats, to: -10),
    ];

    /// <summary>
    /// The cutlery needs no times of its own, as it can be seen only while the arm that holds it is
    /// shown.
    /// </summary>
    static Track[] Cutlery(float from, float until, int beats) =>
        [.. ArmsUp(from, until, beats), .. Show(LeftReach + "/Cutlery"), .. Show(RightReach + "/Cutlery")];

    /// <summary>One part takes the place of another for a while.</summary>
    static Track[] Instead(string usual, string other, float from, float until) =>
    [
        .. Move(usual, Channel.Active, new Key(0, from > 0 ? 1 : 0), new Key(from, 0, KeyCurve.Step), new Key(until, 1, KeyCurve.Step)),
        .. Show(other, from, until),
    ];
}
