/*
 * Assembles the mermaid from separate sprites and moves her by turning her joints. Figure builds
 * the tree, in which a child goes with its parent; Float gives the sway of the whole body, and
 * each state lays its own tracks for arms, eyes and mouth over it. OnHerRock adds the states and a
 * tap area, while the wave scene takes only Figure and Float. Idle loops, and the other states
 * lead back to it.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Pearldeep;

/// <summary>The mermaid, jointed: each part turns round its pivot and carries those that hang on it.</summary>
static class Mermaid
{
    /// <summary>
    /// A box without size stands for a single point, which Middle then turns into scene
    /// coordinates.
    /// </summary>
    public static readonly Vector2 Waist = Box.Around(374, 448, 0, 0).Middle(portrait: true);

    /// <summary>
    /// Paths begin below the node that plays the clip and must match the names in Figure. Float
    /// moves this node and not Figure, so the bubbles, which hang on Figure, do not bob with her.
    /// </summary>
    const string Whole = "Figure/Whole";
    const string Hair = Whole + "/Hair";
    const string Tail = Whole + "/Tail";
    const string Fin = Tail + "/Fin";
    const string Body = Whole + "/Body";
    const string Head = Body + "/Head";
    const string LeftArm = Body + "/LeftArm";
    const string LeftHand = LeftArm + "/LeftHand";
    const string RightArm = Body + "/RightArm";
    const string RightHand = RightArm + "/RightHand";
    const string Eyelids = Head + "/Eyelids";
    const string Mouth = Head + "/Mouth";
    const string Bubbles = "Figure/Bubbles";

    /// <summary>
    /// One rise takes the time divided by the beats: 1.8 s when she sings, .5 s when she laughs and
    /// 1 s when she cheers.
    /// </summary>
    const float BreathTime = 4, WaveTime = 2.4f, SongTime = 3.6f, LaughTime = 1.5f, CheerTime = 3;

    // It leaves out the tip of her fin, beside which a widget may stand.
    static readonly Vector2 TapSize = new(Units(310), Units(370));
    /// <summary>
    /// Measured from her waist, the area reaches from -134 to 176 sideways and from -147 to 223 in
    /// height. The fin's pivot, at 139 and -63, lies inside it.
    /// </summary>
    static readonly Vector2 TapMiddle = new(Units(21), Units(38));

    public static Node OnHerRock() => Spot("Slot_112002_Mermaid", Figure().OnStage(Orders.BehindCabinet))
        .With(new HitBox { Size = TapSize, Center = TapMiddle })
        .Plays(Rest(), Wave(), Sing(), Laugh(), Cheer());

    /// <summary>Her waist is its origin.</summary>
    public static Node Figure() => Area("Figure",
        Area("Whole",
            Part("Hair", "hair").At(0, 173),
            Area("Tail",
                Part("Fin", "fin").At(139, -60),
                Part("Scales", "tail")).At(0, -3),
            Area("Body",
                Part("Skin", "body"),
                Area("LeftArm",
                    Part("Skin", "arm-left"),
                    Part("LeftHand", "hand-left").At(-25, -45)).At(-31, 71),
                Area("RightArm",
                    Part("Skin", "arm-right"),
                    Part("RightHand", "hand-right").At(32, -40)).At(31, 71),
                Area("Head",
                    Part("Face", "head"),
                    Part("Eyelids", "eyelids").Hidden(),
                    Part("Mouth", "mouth").Hidden()).At(0, 100))),
        CutScenes.Bubbles("Bubbles", width: 240, height: 160, rate: 10).At(0, 60).Hidden());

    /// <summary>For a clip of the node above <see cref="Figure"/>: she rises and sinks so many times, and all of her sways.</summary>
    public static Track[] Float(float time, int beats, float hop = 6) =>
    [
        .. Beats(Whole, Channel.Y, time, beats, to: hop),
        .. Beats(Hair, Channel.Rotation, time, beats, to: 3),
        .. Beats(Tail, Channel.Rotation, time, beats, to: 3),
        .. Beats(Fin, Channel.Rotation, time, beats, to: -14),
        .. Beats(Body, Channel.Rotation, time, beats, to: -1.5f),
        .. Beats(Head, Channel.Rotation, time, beats, to: 5),
    ];

    /// <summary>
    /// She blinks for .12 s in each breath of 4 s.
    /// </summary>
    static AnimatorState Rest() => Loop("Idle",
        Float(BreathTime, beats: 1),
        Show(Eyelids, from: 2.6f, until: 2.72f));

    /// <summary>
    /// The arm has four steps of .6 s, so it stays up from .6 to 1.8 s, while the hand swings in
    /// seven steps of about .34 s.
    /// </summary>
    static AnimatorState Wave() => Then("Idle2", next: "Idle",
        Float(WaveTime, beats: 1),
        Turns(LeftArm, WaveTime, 0, -35, -35, -35, 0),
        Turns(LeftHand, WaveTime, 0, 20, -15, 20, -15, 20, -15, 0));

    /// <summary>
    /// The hand's turn adds to that of the arm which carries it: 110 on top of 40 makes 150. The
    /// eyelids close before the mouth opens and stay until after it shuts.
    /// </summary>
    static AnimatorState Sing() => Then("Idle3", next: "Idle",
        Float(SongTime, beats: 2),
        Show(Eyelids, from: .3f, until: 3.2f),
        Show(Mouth, from: .4f, until: 3.1f),
        Turns(RightArm, SongTime, 0, 30, 40, 30, 0),
        Turns(RightHand, SongTime, 0, 90, 110, 90, 0));

    static AnimatorState Laugh() => Then("Touch", next: "Idle",
        Float(LaughTime, beats: 3),
        Show(Eyelids, until: 1.1f),
        Show(Mouth, until: 1.3f),
        Show(Bubbles, until: LaughTime),
        Turns(LeftHand, LaughTime, 0, -45, -45, 0));

    /// <summary>
    /// The arms turn with opposite signs because they mirror each other. The hop of 24 is four
    /// times the usual one.
    /// </summary>
    static AnimatorState Cheer() => Then("Win", next: "Idle",
        Float(CheerTime, beats: 3, hop: 24),
        Show(Mouth, until: CheerTime),
        Show(Bubbles, until: CheerTime),
        Turns(LeftArm, CheerTime, 0, -70, -50, -70, -50, -70, 0),
        Turns(RightArm, CheerTime, 0, 80, 60, 80, 60, 80, 0),
        Turns(RightHand, CheerTime, 0, 120, 120, 120, 120, 120, 0));

    /// <summary>
    /// The angles are spread evenly over the time. Each list here starts and ends with 0, the
    /// joint's rest, so that the return to Idle makes no jump.
    /// </summary>
    static Track[] Turns(string path, float time, params float[] degrees) => Through(path, Channel.Rotation, time, degrees);

    static Node Part(string name, string sprite) => Image(name, $"{Sprites.Feature}mermaid-{sprite}");
}
