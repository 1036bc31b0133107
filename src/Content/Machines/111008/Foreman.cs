/*
 * Builds a jointed robot figure and its five animation states. Make stages the figure that Body
 * assembles and attaches the states, which reach the parts by node path, so the names in Body and
 * the paths in the states must agree. Idle and Hope loop, while Nod, Cheer and Sulk run once and
 * pass on to Idle. Those three end with head, arms and figure back at 0, where Idle begins, so the
 * change shows no jump.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>The wind-up robot beside the reels. His parts turn round their joints, measured upwards from his feet.</summary>
static class Foreman
{
    const float ShoulderX = 76, ShoulderY = 158, HipY = 62, NeckY = 188;
    const float KeyX = -35, KeyY = 170, KeyTilt = 55;

    // Seconds of his moves.
    const float IdleTime = 4, BlinkAt = 3.2f, BlinkTime = .14f;
    const float HopeTime = .5f, NodTime = 1, CheerTime = 2, SulkTime = 1.8f;

    /// <summary>
    /// Paths start below the node that Make stages: it holds Stand, which holds Figure, which holds
    /// Head. Renaming one of these areas means changing its path here.
    /// </summary>
    const string Figure = "Stand/Figure";
    const string Head = $"{Figure}/Head";

    static readonly Box Feet = Box.Around(118, 660, 2, 2);

    public static Node Make() => Staged("Slot_111008_Foreman", Orders.BehindCabinet, Area("Stand", Body()).Place(Feet))
        .Plays(Idle(), Hope(), Nod(), Cheer(), Sulk());

    /// <summary>
    /// The socket carries the place and the tilt, so the key inside it narrows along its own tilted
    /// axis. Head is an area set at the neck, so one rotation there turns the skull and all the
    /// eyes together.
    /// </summary>
    static Node Body() => Area("Figure",
        Area("Socket", Part("Key", "wind-key").Plays(Loop("Wind", Through("", Channel.ScaleX, time: 2, 1, .15f, 1))))
            .At(KeyX, KeyY).Turned(KeyTilt),
        Part("Legs", "robot-legs"),
        Part("LeftArm", "robot-arm").At(-ShoulderX, ShoulderY),
        Part("RightArm", "robot-arm").At(ShoulderX, ShoulderY),
        Part("Body", "robot-body").At(0, HipY),
        Area("Head",
            Part("Skull", "robot-head"),
            Part("Eyes", "robot-eyes"),
            Part("Happy", "robot-eyes-happy").Hidden(),
            Part("Shut", "robot-eyes-shut").Hidden())
            .At(0, NeckY));

    static Node Part(string name, string sprite) => Image(name, Sprites.Feature + sprite);

    /// <summary>
    /// The open eyes go at 3.2 s as the shut ones appear, and return at 3.34 s, well before the 4 s
    /// loop ends. Step keys switch them at once, with no blend between 0 and 1.
    /// </summary>
    static AnimatorState Idle() => Loop("Idle",
        Through(Head, Channel.Rotation, IdleTime, 0, 4, 0, -4, 0),
        Arms(IdleTime, 0, 8, 0, 8, 0),
        Show($"{Head}/Shut", from: BlinkAt, until: BlinkAt + BlinkTime),
        Move($"{Head}/Eyes", Channel.Active,
            new Key(0, 1), new Key(BlinkAt, 0, KeyCurve.Step), new Key(BlinkAt + BlinkTime, 1, KeyCurve.Step)));

    /// <summary>Leans towards the reels and trembles.</summary>
    static AnimatorState Hope() => Loop("Hope",
        Through(Head, Channel.Rotation, HopeTime, -8, -12, -8),
        Through(Figure, Channel.X, HopeTime, 0, 2, -2, 2, -2, 0),
        Arms(HopeTime, 30, 42, 30));

    static AnimatorState Nod() => Then("Nod", next: "Idle",
        Eyes("Happy"),
        Through(Head, Channel.Y, NodTime, 0, -7, 0, -7, 0),
        Arms(NodTime, 0, 30, 12, 30, 0));

    static AnimatorState Cheer() => Then("Cheer", next: "Idle",
        Eyes("Happy"),
        Through(Figure, Channel.Y, CheerTime, 0, 34, 0, 34, 0, 34, 0, 16, 0),
        Through(Head, Channel.Rotation, CheerTime, 0, 8, -8, 8, 0),
        Arms(CheerTime, 0, 150, 130, 150, 130, 150, 130, 140, 0));

    static AnimatorState Sulk() => Then("Sulk", next: "Idle",
        Eyes("Shut"),
        Through(Head, Channel.Rotation, SulkTime, 0, 16, 18, 16, 0),
        Through(Head, Channel.Y, SulkTime, 0, -10, -12, -10, 0),
        Arms(SulkTime, 0, -6, -6, -6, 0));

    /// <summary>
    /// The mood must name a child of Head that Body hides, Happy or Shut. The open eyes are hidden
    /// with it, or both pairs would show.
    /// </summary>
    static Track[] Eyes(string mood) => [.. Hide($"{Head}/Eyes"), .. Show($"{Head}/{mood}")];

    /// <summary>Both arms go through these angles, counted outwards from hanging down.</summary>
    static Track[] Arms(float time, params float[] degrees) =>
    [
        .. Through($"{Figure}/LeftArm", Channel.Rotation, time, [.. degrees.Select(angle => -angle)]),
        .. Through($"{Figure}/RightArm", Channel.Rotation, time, degrees),
    ];
}
