/*
 * Builds the daily wheel's dialog and the guide for a first turn. Dialog puts the shared stage
 * first, then the wheel with its plates, and last the two hidden results: the jackpot win and the
 * reward board. The wheel has its own clips, from idling through the start and the turning to the
 * stop, apart from those that open and close the dialog. Wheel and guide share their positions, so
 * that the guide fits over the dialog.
 */
using Parlune.Content.Progress;
using Parlune.Engine;
using static Parlune.Content.Activities.Pieces;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Activities.FreeBonus;

/// <summary>The daily wheel: 14 sectors, three of them jackpots. The game turns "WheelCircleObj" and writes the sums.</summary>
static class PrizeWheel
{
    const string Atlas = "WheelAtlas/";
    /// <summary>
    /// The drawing of the disc has these sectors painted in, so the number can't change without a
    /// new drawing and new jackpotSectors. One sector spans 360 / 14, about 25.71 degrees.
    /// </summary>
    const int Sectors = 14;
    const float SectorAngle = 360f / Sectors;
    const float BulbAngle = SectorAngle / 2;
    const float SumRadius = 204;
    const float PointerY = 332;
    /// <summary>
    /// Rays, wheel, hand and the guide's bubble are all placed from WheelX and WheelY, so they move
    /// together.
    /// </summary>
    const float WheelX = -226;
    const float WheelY = -34;
    const float BoardX = 380;
    const float VipY = -208;
    /// <summary>
    /// Bulbs, light and pointer share this time in "WheelStop", so they beat together and the loop
    /// closes without a jump.
    /// </summary>
    const float WinBeat = .5f;

    // Clockwise from the top, as in the drawing of the disc, which names the jackpots itself.
    static readonly int[] jackpotSectors = [0, 4, 10];

    /// <summary>
    /// Two nodes are called "JackpotObj": the plates inside "Container" and the hidden win directly
    /// under the dialog. Only the path tells them apart, so keep both where they are.
    /// </summary>
    public static Node Dialog() => View("FreeBonusWheelDialog",
            RewardBoard.Stage(),
            Area("Container",
                TurningRays(900).At(WheelX, WheelY),
                Wheel().At(WheelX, WheelY),
                Hand("HandObj").Hidden(),
                Panel("Panel", 480, 484).At(BoardX, -48),
                Heading("DAILY WHEEL", Paint.Purple, textWidth: 360).At(BoardX, 263),
                Area("JackpotObj",
                    Plate("Grand", height: 108).At(0, 104),
                    Plate("Major", height: 102).At(0, -2),
                    Plate("Mini", height: 102).At(0, -105)).At(BoardX, 0),
                Area("VipObj", VipLevels.Badges("VipLevel", "vip-", 92)).At(BoardX - 140, VipY),
                Paragraph("VipText", "The higher your VIP level, the more you win", Styles.Lilac(24), 280, 70).At(BoardX + 56, VipY),
                Text("Note", "One free spin every day", Styles.White(24), 480).At(BoardX, -322)),
            JackpotWin().Hidden(),
            RewardBoard.View("Daily Wheel"))
        .Plays(
            Once("Open", FadeIn(), Grow("Container/WheelObj", from: .5f, time: .5f), Grow("Container/Heading", at: .2f)),
            Once("Close", FadeOut()));

    /// <summary>For a new player's first turn. Bubble and hand lie between the hub and the prizes, and hide none.</summary>
    public static Node Guide() => View("DailyWheelGuide",
            Bubble("Bubble", "Tap SPIN!", 158, 54, letters: 27).At(WheelX, WheelY + 80),
            Hand("Hand"))
        .Plays(Once("Appear", FadeIn(at: .5f)));

    /// <summary>
    /// The dialog's hidden hand and the guide's hand both come from here and therefore point at the
    /// same spot of the wheel.
    /// </summary>
    static Node Hand(string name) => PointingHand(name, size: 112).At(WheelX + 44, WheelY - 56);

    /// <summary>
    /// The sums are children of the disc and turn with it, while rim, bulbs, hub and pointer are
    /// its siblings and stay behind. "SpinBtn" and "SkipBtn" lie at the same place, so showing one
    /// calls for hiding the other.
    /// </summary>
    static Node Wheel() => Area("WheelObj",
            Image("WheelCircleObj", Atlas + "disc").With(Area("TxtObj", Sums())),
            Image("Rim", Atlas + "rim"),
            Image("Bulbs", Atlas + "bulbs"),
            Image("Light", "glow", 300).Tinted("#70ffffff").At(0, SumRadius).Hidden(),
            Hub("SpinBtn", "SPIN"),
            Hub("SkipBtn", "STOP").Hidden(),
            Image("Pointer", Atlas + "pointer").At(0, PointerY),
            CoinBurst.Sparks("Sparks", rate: 12).At(0, PointerY).Hidden())
        .Plays(
            Loop("Idle", Chase(.8f), Pulse("SpinBtn/Text", to: 1.1f, time: .8f)),
            Then("WheelStart", "Turning", Bump(to: 1.04f, time: .8f), Chase(.4f)),
            Loop("Turning", Chase(.2f), Through("Pointer", Channel.Rotation, .2f, 0, 9, 0)),
            Loop("WheelStop",
                Chase(WinBeat),
                Show("Light"),
                Show("Sparks"),
                Pulse("Light", to: 1.25f, WinBeat),
                Pulse("Pointer", to: 1.12f, WinBeat)));

    /// <summary>
    /// The step curves make the ring jump between 0 and half a sector, about 12.86 degrees, so the
    /// bulbs seem to change places rather than slide. With a time of .2 there is a jump every tenth
    /// of a second.
    /// </summary>
    static Track[] Chase(float time) =>
        Move("Bulbs", Channel.Rotation, new Key(0, 0), new Key(time / 2, BulbAngle, KeyCurve.Step), new Key(time, 0, KeyCurve.Step));

    static Node Hub(string name, string caption) => IconButton(name, Atlas + "hub", 182).With(Text("Text", caption, Styles.White(46), 124));

    /// <summary>
    /// The texts are numbered without gaps, past the jackpots: sector 3 has "WheelTxt_3", sector 5
    /// "WheelTxt_4" and sector 13 "WheelTxt_11". The angle is negative to go clockwise: sector 1
    /// gives -25.71 degrees and lands at about (88.5, 183.8), right of the top, turned to match.
    /// </summary>
    static IEnumerable<Node> Sums() => Enumerable.Range(0, Sectors).Except(jackpotSectors).Select((sector, i) =>
    {
        float angle = -SectorAngle * sector;
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return Text($"WheelTxt_{i + 1}", "", Styles.White(31), 74).At(-SumRadius * sin, SumRadius * cos).Turned(angle);
    });

    /// <summary>
    /// One word gives the node names, the picture and the caption: "Mini" makes "MiniObj",
    /// "plate-mini", "MINI" and "MiniTxt1". The invariant casing matters, as a Turkish locale would
    /// change the letter i and miss the picture.
    /// </summary>
    static Node Plate(string name, float height) => Image($"{name}Obj", $"{Atlas}plate-{name.ToLowerInvariant()}", 396, height).With(
        Text("Caption", name.ToUpperInvariant(), Styles.White(height * .25f)).At(0, height * .19f),
        Text($"{name}Txt1", "", Styles.Gold(height * .36f), 340).At(0, -height * .14f));

    /// <summary>From the size at which it begins to grow, the dim layer fills the screen.</summary>
    static Node JackpotWin() => Area("JackpotObj",
        Shade("Dim", "#b412042a").Stretched(-Screen.Long),
        TurningRays(1200),
        CoinBurst.Heap("Heap", 700).At(0, 230),
        Image("Crown", Atlas + "crown").At(0, 250),
        Panel("Panel", 860, 320).At(0, -40),
        Ribbon("Ribbon", Paint.Red, 760, 160).At(0, 110),
        Area("Title",
            Text("GrandJackpotTxt", "GRAND JACKPOT", Styles.Gold(62), 500),
            Text("MajorJackpotTxt", "MAJOR JACKPOT", Styles.Gold(62), 500),
            Text("MiniJackpotTxt", "MINI JACKPOT", Styles.Gold(62), 500)).At(0, 122),
        Text("JackpotTxt", "", Styles.Gold(104), 680).At(0, -56).Plays(Loop("Pulse", Pulse())),
        CoinBurst.Coins("Coins", count: 40).At(0, 180),
        CoinBurst.Twinkles("Sparks", 900, 500, rate: 12).At(0, 60))
        .Plays(Once("Open", Grow(from: .6f, time: .4f)));
}
