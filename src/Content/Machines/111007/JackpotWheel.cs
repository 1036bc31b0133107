using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ElevenChimes;

/// <summary>The jackpot wheel over the pick board, with the four jackpots beside it.</summary>
static class JackpotWheel
{
    const int Order = 100;
    const float RestAngle = -12.5f, PointerY = 310;
    const float PlateX = 450, PlateY = 60;

    public static Node Make() => Spot("Slot_111007_Pick_Wheel",
            Area("Stage",
                    Shade("Night", "#ff24124e").Pinned(.5f, .5f).Sized(2 * Box.Landscape.Width, 2 * Box.Landscape.Height),
                    Wheel().Scaled(.88f).At(0, -6),
                    Area("Jackpot", Reels.JackpotNames.SelectMany(Plate)))
                .OnStage(Order, Layers.LocalUI))
        .Plays(
            Once("Show", FadeIn("Stage", time: .3f), Grow("Stage/Wheel", from: .3f, time: .6f)),
            Once("Hide", FadeOut("Stage", time: .5f)));

    static Node[] Plate(string name, int level) => Reels.Plate(name, level % 2 == 0 ? PlateX : -PlateX, level < 2 ? -PlateY : PlateY);

    static Node Wheel() => Area("Wheel",
            Image("Wheel", Sprites.Feature + "wheel-disc").Turned(RestAngle),
            Image("Wheel_DarkGround", Sprites.Feature + "wheel-shade").Hidden().Plays(Once("Result_Matte", FadeIn())),
            Image("Rim", Sprites.Feature + "wheel-rim"),
            Area("Wheel_SpinFX", Effects.Glitter("WheelSparks", 560, 560, rate: 30)).With(new Fade()).Hidden(),
            Button(),
            Image("Pointer", Sprites.Feature + "wheel-pointer").At(0, PointerY))
        .Plays(
            Once("Rest"),
            Loop("SpinClick", Turn("Wheel", time: 1)));

    static Node Button() => Area("Btn_All",
            Image("SpinBtn", Sprites.Feature + "wheel-hub").With(new HitBox { Size = new(170, 170) }),
            Image("Off", Sprites.Feature + "wheel-hub-off").Hidden())
        .Plays(
            Loop("Normal", Pulse("SpinBtn", 1.1f)),
            Once("SpinResult", Show("Off")));
}
