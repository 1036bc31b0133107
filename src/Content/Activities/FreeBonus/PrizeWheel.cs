using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.FreeBonus;

/// <summary>A wheel of 14 sectors, three of them jackpots. The game turns "WheelCircleObj" and writes the sums.</summary>
static class PrizeWheel
{
    const string Atlas = "WheelAtlas/";
    const float SectorAngle = 360f / 14;
    const float BulbAngle = 360f / 28;

    // Clockwise from the top, as in the drawing of the disc, which names the jackpots itself.
    static readonly string?[] sums =
        [null, "50K", "100K", "20K", null, "75K", "30K", "150K", "40K", "200K", null, "60K", "25K", "300K"];

    public static Node View() => Kit.View("PrizeWheel", Wheel().At(0, -30));

    public static Node Wheel() => Area("WheelObj",
        Image("WheelCircleObj", Atlas + "disc").With(Area("TxtObj", Sums())),
        Image("Rim", Atlas + "rim"),
        Image("Bulbs", Atlas + "bulbs").Plays(Loop("Chase",
            Move("", Channel.Rotation, new Key(0, 0), new Key(.4f, BulbAngle, KeyCurve.Step), new Key(.8f, 0, KeyCurve.Step)))),
        IconButton("SpinBtn", Atlas + "hub", 182).With(Text("Text", "SPIN", Styles.White(46), 130)),
        Image("Pointer", Atlas + "pointer").At(0, 332));

    static IEnumerable<Node> Sums()
    {
        int number = 0;
        for (int sector = 0; sector < sums.Length; sector++)
        {
            if (sums[sector] is not { } sum)
                continue;
            float angle = -SectorAngle * sector;
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            yield return Text($"WheelTxt_{++number}", sum, Styles.White(30), 90).At(-200 * sin, 200 * cos).Turned(angle);
        }
    }
}
