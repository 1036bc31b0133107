/*
 * Builds the two scenes that hide a change of the machine: a wave with swimmers, and a whirl. Each
 * covers the screen with water of one colour, holds it there for a moment and clears it again, and
 * the change has to fall into that moment. The clips reach their nodes by paths such as
 * Screen/Stage/Sea, so a name in the tree and its path in the clip must change together.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Pearldeep;

/// <summary>What covers the screen while the machine changes behind it.</summary>
static class CutScenes
{
    const string DeepWater = "#1a56b8";

    // Seconds into the wave's scene.
    const float Risen = .9f, Ebbing = 1.4f, Ebbed = 2.2f;
    /// <summary>
    /// Both cross while the water is up, from .9 to 1.4 s: the swimmer's time is half over at 1.125
    /// s and the school's at 1.25 s.
    /// </summary>
    const float SwimmerEnters = .35f, SwimmerLeaves = 1.9f, SchoolEnters = .5f, SchoolLeaves = 2;

    /// <summary>Its crest is just below the screen.</summary>
    static readonly Box Crest = new(-56, 1380, 880, 480);
    /// <summary>
    /// Starts 2 above the crest's lower edge, which is at 1380 + 480 = 1860, so that no gap shows
    /// between the two.
    /// </summary>
    static readonly Box Depth = new(-56, 1858, 880, 1200);
    /// <summary>
    /// Lifts the crest's top from 1380 to -220 and the depth to between 258 and 1458, so together
    /// they cover the full height. Both reach 56 past the screen at each side, which leaves room
    /// for the sideways sway of 50.
    /// </summary>
    const float WaveRise = 1600;
    /// <summary>
    /// She starts half of this to the right of the middle and ends half of it to the left, from 650
    /// to -650.
    /// </summary>
    const float SwimWay = 1300;

    /// <summary>The minnows that follow her, from the middle of their school.</summary>
    static readonly Vector2[] School =
        [new(-260, 10), new(-150, 110), new(-120, -90), new(0, 20), new(90, 160), new(120, -130), new(240, 30)];
    /// <summary>
    /// Longer than the swimmer's way because the school is wide: from its start at 750 the foremost
    /// minnow, at -260, is at 490, still beyond the half screen of 384.
    /// </summary>
    const float SchoolWay = 1500;

    /// <summary>The game puts the wave's scene so many units from the screen's middle.</summary>
    const float SceneX = -31.62f, SceneY = 1.75f;

    /// <summary>Into free spins and out of them: the sea rises, and the mermaid swims by.</summary>
    public static Node Wave() => Spot("Slot_112002_Mermaid_T",
        Spot("Screen",
            Area("Stage",
                Area("Sea",
                    Shade("Depth", DeepWater).Pinned(.5f, .5f).Place(Depth, portrait: true),
                    Image("Crest", Sprites.Feature + "wave").Place(Crest, portrait: true)),
                Bubbles("Bubbles", width: 700, height: 1000, rate: 22).Hidden(),
                Area("School", School.Select(Minnow)).At(SchoolWay / 2, -420),
                Area("Swimmer", Mermaid.Figure()).At(SwimWay / 2, -260).Turned(35).Scaled(1.3f)
                    .Plays(Loop("Swim", Mermaid.Float(.6f, beats: 1))))
                .InFront())
            .At(-SceneX, -SceneY))
        .Plays(Once("Slot_112002_Transition",
            Move("Screen/Stage/Sea", Channel.Y,
                new Key(0, 0), new Key(Risen, WaveRise, KeyCurve.InOut), new Key(Ebbing, WaveRise), new Key(Ebbed, 0, KeyCurve.InOut)),
            Through("Screen/Stage/Sea", Channel.X, Ebbed, 0, -50, 50, -50, 0),
            Show("Screen/Stage/Bubbles", from: .55f, until: 1.75f),
            Move("Screen/Stage/School", Channel.X, new Key(SchoolEnters, 0), new Key(SchoolLeaves, -SchoolWay)),
            Move("Screen/Stage/School", Channel.Y,
                new Key(SchoolEnters, 0), new Key(1.2f, 220, KeyCurve.Out), new Key(SchoolLeaves, -160, KeyCurve.In)),
            Move("Screen/Stage/Swimmer", Channel.X, new Key(SwimmerEnters, 0), new Key(SwimmerLeaves, -SwimWay)),
            Move("Screen/Stage/Swimmer", Channel.Y, new Key(SwimmerEnters, 0), new Key(SwimmerLeaves, 520, KeyCurve.Out))));

    /// <summary>Between the base reels and the respin reels. The panels change 1.4 s into it, and 1 s into the way back.</summary>
    public static Node Whirl() => Spot("Slot_112002_WheelT",
        Area("Stage",
            Shade("Water", DeepWater).Pinned(.5f, .5f).Place(Box.Portrait, portrait: true),
            Image("Swirl", Sprites.Feature + "swirl"),
            Bubbles("Bubbles", width: 700, height: 1100, rate: 16))
            .InFront())
        .Plays(
            Whirling("Appear", covered: 1.4f, degrees: -540),
            Whirling("DisAppear", covered: 1, degrees: 420));

    /// <summary>
    /// Half a second's worth of bubbles comes at once, so the stream does not start thin: a rate of
    /// 22 gives a burst of 11. The cast rounds down, and a rate below 2 gives no burst.
    /// </summary>
    public static Node Bubbles(string name, float width, float height, float rate) => Effects.Emitter(name, new()
    {
        Sprites = [Sprite(Sprites.Panel + "bubble")],
        Area = new(width, height),
        Burst = (int)(rate / 2),
        Rate = rate,
        Life = new(.6f, 1),
        Speed = new(120, 260),
        Angle = new(75, 105),
        Size = new(24, 64),
        FadeIn = .15f,
    });

    /// <summary>
    /// The index keeps the names apart and alternates the colours: of seven minnows, four are
    /// orange and three pink.
    /// </summary>
    static Node Minnow(Vector2 place, int index) =>
        Image($"Minnow{index}", Sprites.Panel + (index % 2 == 0 ? "minnow-orange" : "minnow-pink")).At(place.X, place.Y).Scaled(1.8f);

    /// <summary>
    /// With covered at 1.4 the water starts to show at .47 s, is full from 1.28 to 1.52 s and is
    /// gone at 1.92 s. Its keys stay in order only while covered / 3 is less than covered - margin,
    /// so covered must be above .18.
    /// </summary>
    static AnimatorState Whirling(string state, float covered, float degrees)
    {
        // The margin keeps the water full shortly before and after the given moment, so a change
        // that comes slightly early or late stays hidden.
        const float margin = .12f, fadeTime = .4f;
        float end = covered + margin + fadeTime;
        return Once(state,
            Move("Stage/Water", Channel.Alpha,
                new Key(covered / 3, 0), new Key(covered - margin, 1), new Key(covered + margin, 1), new Key(end, 0)),
            Scale("Stage/Swirl", new Key(0, 0), new Key(covered, 1.8f, KeyCurve.Out), new Key(end, 0, KeyCurve.In)),
            Move("Stage/Swirl", Channel.Rotation, new Key(0, 0), new Key(end, degrees)),
            FadeOut("Stage/Bubbles", at: end - fadeTime, time: fadeTime));
    }
}
