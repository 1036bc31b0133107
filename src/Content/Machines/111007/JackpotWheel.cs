/*
 * Builds the jackpot wheel screen: a drape, the wheel with its hub button, the headings and the
 * jackpot plates. Make stacks these on one spot and moves the whole spot in and out with Show and
 * Hide. The inner parts have states of their own, so the turning, the button, the darkening of the
 * disc and the shining plate can each be set apart from the others.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>The jackpot wheel on a drape that falls before the pick board, with the four jackpots beside it.</summary>
static class JackpotWheel
{
    const int Order = 100;
    /// <summary>
    /// Measured from the wheel's middle before Make scales it by .88. The pointer stands 20 outside
    /// the circle of sparks; after scaling and the shift of -6 it is at about 267.
    /// </summary>
    const float RestAngle = -12.5f, PointerY = 310, RimRadius = 290, StreakY = 215;
    const float SideX = 470, HeadingY = 185, LevelY = -205, PlateY = 60, PlateScale = 1.3f;
    const float DropTime = .5f;
    const float HubSize = 170;

    /// <summary>
    /// An empty path means the spot itself. It starts one screen height up and slows as it lands;
    /// Hide runs the same way back, gathering speed. The height goes through Units because the spot
    /// is placed in the game's units, while the parts inside it use pixels.
    /// </summary>
    public static Node Make() => Spot("Slot_111007_Pick_Wheel",
            Image("Drape", Sprites.Feature + "drape").OnStage(Order, Layers.LocalUI),
            Wheel().Scaled(.88f).At(0, -6).OnStage(Order, Layers.LocalUI),
            Titles().OnStage(Order, Layers.LocalUI),
            Jackpots().OnStage(Order, Layers.LocalUI))
        .Plays(
            Once("Show", Move("", Channel.Y, new Key(0, Units(Box.Landscape.Height)), new Key(DropTime, 0, KeyCurve.Out))),
            Once("Hide", Move("", Channel.Y, new Key(0, 0), new Key(DropTime, Units(Box.Landscape.Height), KeyCurve.In))));

    /// <summary>
    /// The first jackpot gets no word here. The other words share one place under JACKPOT and start
    /// hidden, so only one should be shown at a time.
    /// </summary>
    static Node Titles() => Area("Top Root",
    [
        Text("Left", "JACKPOT", Styles.Gold(64), width: 320).At(-SideX, HeadingY),
        Text("Right", "WHEEL", Styles.Gold(64), width: 320).At(SideX, HeadingY),
        .. Reels.JackpotNames.Skip(1).Select(name =>
            Image($"Top_{name}", $"{Sprites.Feature}word-{name.ToLowerInvariant()}").At(-SideX, LevelY).Hidden()),
    ]);

    /// <summary>Each level has a state in which its plate shines.</summary>
    static Node Jackpots()
    {
        // Even levels go right and odd ones left, the first two in the lower row: level 0 is at
        // (470, -60) and level 3 at (-470, 60). A fifth level would land on top of level 2.
        static (float X, float Y) Place(int level) => (level % 2 == 0 ? SideX : -SideX, level < 2 ? -PlateY : PlateY);
        Node Light(string name, int level) => Area($"{name}Light",
                Image("Glow", "glow", 420, 220),
                Effects.Burst("Burst", radius: 220, count: 24).Tinted(Effects.Gold))
            .At(Place(level).X, Place(level).Y)
            .Hidden();
        // The state bears the jackpot's plain name. It blinks three nodes, so Reels.Plate must
        // keep making them under the names used here.
        AnimatorState Won(string name) => Loop(name, Show($"{name}Light"), Blink(name), Blink($"Num_{name}"), Blink($"{name}Word"));

        // Lights come before the plates so that each glow lies beneath its plate. Rest has no
        // tracks, so in it no plate shines.
        return Area("Jackpot",
            [
                .. Reels.JackpotNames.Select(Light),
                .. Reels.JackpotNames.SelectMany((name, level) => Reels.Plate(name, Place(level).X, Place(level).Y, PlateScale)),
            ])
            .Plays([Once("Rest"), .. Reels.JackpotNames.Select(Won)]);
    }

    /// <summary>
    /// Paths start inside this area, so "Wheel" in SpinClick means the disc and not the area of the
    /// same name. Disc and effects turn at the same pace, while rim, button and pointer stand
    /// still. The hidden effects are shown by no state here.
    /// </summary>
    static Node Wheel() => Area("Wheel",
            Image("Wheel", Sprites.Feature + "wheel-disc").Turned(RestAngle),
            Image("Wheel_DarkGround", Sprites.Feature + "wheel-shade").Hidden().Plays(Once("Result_Matte", FadeIn())),
            Image("Rim", Sprites.Feature + "wheel-rim"),
            SpinEffects().Hidden(),
            Button(),
            Image("Pointer", Sprites.Feature + "wheel-pointer").At(0, PointerY))
        .Plays(
            Once("Rest"),
            Loop("SpinClick", Turn("Wheel", time: 1), Turn("Wheel_SpinFX", time: 1)));

    /// <summary>The game sets how many sparks fly and how bright the streaks are.</summary>
    static Node SpinEffects() => Area("Wheel_SpinFX",
        Image("Wheel_SpeedRing", Sprites.Feature + "streak").At(0, StreakY),
        Image("Wheel_SpeedRing2", Sprites.Feature + "streak").At(0, -StreakY).Turned(180),
        Sparks("WheelSparks").At(0, RimRadius),
        Sparks("WheelSparks2").At(0, -RimRadius),
        Sparks("WheelSparks (1)").At(RimRadius, 0),
        Sparks("WheelSparks2 (1)").At(-RimRadius, 0),
        Effects.Emitter("WheelSoft", new()
        {
            Sprites = [Sprite(Effects.WhiteSpark)],
            Area = new(380, 380),
            Life = new(.06f, .12f),
            Size = new(8, 18),
            FadeIn = 0,
        }));

    /// <summary>
    /// Four of these sit a quarter turn apart on the rim, and SpinClick carries them round with
    /// their parent.
    /// </summary>
    static Node Sparks(string name) => Effects.Emitter(name, new()
    {
        Sprites = [Sprite("spark")],
        Trails = true,
        Life = new(.25f, .4f),
        Speed = new(20, 140),
        Size = new(26, 50),
        Growth = new(1, .3f),
        FadeIn = 0,
    });

    /// <summary>
    /// The hit box sits on SpinBtn, the node that pulses while the button waits. Off is laid over
    /// that picture rather than taking its place, and SpinResult bumps it as well.
    /// </summary>
    static Node Button() => Area("Btn_All",
            Image("SpinBtn", Sprites.Feature + "wheel-hub").With(new HitBox { Size = new(HubSize, HubSize) }),
            Image("Off", Sprites.Feature + "wheel-hub-off").Hidden())
        .Plays(
            Loop("Normal", Pulse("SpinBtn", 1.1f)),
            Once("Pressed", Show("Off")),
            Once("SpinResult", Show("Off"), Bump("Off")));
}
