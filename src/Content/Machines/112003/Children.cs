/*
 * Builds the boy and the girl from jointed parts and gives them their movements. Figure makes the
 * same tree for both, so Idle, Hops and Jump can use one set of paths. Beside the pot they idle
 * and cheer by their own states; on the boards they only idle, and the board's states play Jump on
 * them from above.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>The boy and the girl, jointed: each part turns round its pivot.</summary>
static class Children
{
    /// <summary>
    /// The two stand 244 to either side of 384, so they move as a pair.
    /// </summary>
    const float Feet = 626, BoyX = 140, GirlX = 628;
    const float HopTime = .575f, HopHeight = 30;

    public static Node BesideThePot() => Staged("UI", Orders.BehindCabinet,
        Figure("Slot_112003_Boy_Title", "boy").OnPanel(BoyX, Feet).Plays(Idle(time: 3), Cheer()),
        Figure("Slot_112003_Girl_Title", "girl").OnPanel(GirlX, Feet).Plays(Idle(time: 3.7f), Cheer()));

    /// <summary>Its feet are its origin.</summary>
    public static Node Dancing(string child) => Figure(child, child).Plays(Loop("Dance", Hops(2)));

    public static Node Waiting(string child, float time) => Figure(child, child).Plays(Idle(time));

    /// <summary>One jump of a waiting child, played from above it. It moves only what the child's own states leave alone.</summary>
    public static Track[] Jump(string child) =>
    [
        .. Through($"{child}/Whole", Channel.Y, HopTime, 0, HopHeight, 0),
        .. Through($"{child}/Whole/LeftShoulder", Channel.Rotation, HopTime, 0, -75, 0),
        .. Through($"{child}/Whole/RightShoulder", Channel.Rotation, HopTime, 0, 75, 0),
        .. Show($"{child}/Whole/Head/Mouth", until: HopTime),
    ];

    /// <summary>
    /// Each arm has two joints: Jump turns the shoulder, while Idle and Hops turn the "Arm" within
    /// it. The angles add up, so a jump can play over the idling without a fight for one channel.
    /// </summary>
    static Node Figure(string name, string child) => Area(name,
        Area("Whole",
            Area("LeftShoulder", Part("Arm", $"{child}-arm-left")).At(-22, 104),
            Area("RightShoulder", Part("Arm", $"{child}-arm-right")).At(22, 104),
            Part("Body", $"{child}-body"),
            Area("Head",
                Part("Face", $"{child}-head"),
                Part("Eyelids", "eyelids").At(0, 38).Hidden(),
                Part("Mouth", "mouth").At(0, 18).Hidden()).At(0, 117)));

    /// <summary>
    /// One blink a round, .12 seconds long: for a time of 3 the eyelids show from 2.5 to 2.62. The
    /// time must be longer than .5. Callers give the children 3 and 3.7, so they do not move in
    /// step.
    /// </summary>
    static AnimatorState Idle(float time) => Loop("Idle",
        Swing("Whole/Head", degrees: 4, time),
        Swing("Whole/LeftShoulder/Arm", degrees: 6, time),
        Swing("Whole/RightShoulder/Arm", degrees: -6, time),
        Show("Whole/Head/Eyelids", from: time - .5f, until: time - .38f));

    /// <summary>
    /// Rounds to whole hops, so that the child lands before "Idle" follows: an opening of 2.5
    /// seconds would give 4.35, thus 4 hops in 2.3 seconds.
    /// </summary>
    static AnimatorState Cheer() => Then("TitleOpen", "Idle", Hops((int)MathF.Round(Pot.OpenTime / HopTime)));

    static Track[] Hops(int count)
    {
        // Takes low before high but passes high first to Beats, so mind the order. Two hops last
        // 1.15 seconds.
        Track[] Hop(string path, Channel channel, float low, float high) => Beats(path, channel, count * HopTime, count, high, low);

        return
        [
            .. Hop("Whole", Channel.Y, 0, HopHeight),
            .. Hop("Whole/LeftShoulder/Arm", Channel.Rotation, -15, -75),
            .. Hop("Whole/RightShoulder/Arm", Channel.Rotation, 15, 75),
            .. Hop("Whole/Head", Channel.Rotation, -5, 5),
            .. Show("Whole/Head/Eyelids"),
            .. Show("Whole/Head/Mouth"),
        ];
    }

    static Node Part(string name, string sprite) => Image(name, Sprites.Feature + sprite);
}
