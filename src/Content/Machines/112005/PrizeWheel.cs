/*
 * Builds the prize wheel and the tally, which Reels.Panel puts into the panel, and the templates
 * around them: the intro, the board that waits for a tap and two flying pictures. The prizes come
 * from the table of odds, one row for each stage of the wheel and one number for each sector.
 * Prizes reads that table and On turns a sector's number into a place on the disc. The effects for
 * turning, stopping and upgrading are all in the tree from the start, hidden under names that
 * begin with Light.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;
using static Parlune.Content.Machines.Hornwind.Sprites;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>The wheel, the tally below it, and the boards that lead into its game.</summary>
static class PrizeWheel
{
    /// <summary>Where the game keeps the wheel's parent outside the wheel game, in units.</summary>
    public static readonly (float X, float Y) Rest = (-4.91f, 1.05f);
    public const float RestScale = .78f;

    const float Size = .86f;
    const float DiscSize = 560, RimSize = 640;
    const float PrizeY = 200, PointerY = 352;
    /// <summary>
    /// In degrees clockwise from the top. With 30 degrees to a sector, sector 0 lies at -45, sector
    /// 1 at -15 and sector 2 at 15.
    /// </summary>
    const float FirstSectorAngle = -45;
    const int Sectors = 12;
    /// <summary>
    /// Rhinos are stored as numbers below this one, and the distance is their count: -13 stands for
    /// 3 rhinos.
    /// </summary>
    const int NoRhinos = -10;
    const int FreeGames = -3;
    const float IntroTime = 4;
    const string Light = "Slot_112005_CircleWheel_";

    /// <summary>From the parent's origin to the wheel's middle, which the game brings to the middle of the screen's width.</summary>
    static readonly (float X, float Y) Middle = (644, 375);
    static readonly Box TallyBox = Box.Around(384, 1046, 560, 152);
    static readonly Box Heading = Box.Around(384, 152, 560, 122);
    static readonly Box LeftRhino = Box.Around(92, 936, 100, 100);
    static readonly Box RightRhino = Box.Around(676, 936, 100, 100);
    /// <summary>
    /// Indexed by stage, then by sector. A number above 0 is a prize in coins, and one below
    /// NoRhinos is a number of rhinos.
    /// </summary>
    static readonly int[][] stages = MachineFiles.Odds(112005).At<int[][]>("wheel");

    public static IEnumerable<Node> All =>
    [
        Intro(),
        PressBoard(),
        Effects.Flying("Slot_112005_CircleWheel_Fly", "coin", size: 90, Sunlight),
        Effects.Flying("Slot_112005_GoldRhino_Fly", GoldRhino, size: 100, Sunlight, spins: false),
    ];

    public static Node Wheel()
    {
        // The prizes are children of the disc, so they turn with it, while rim, hub and pointer
        // stay still. The sparks of "Frame" and the start of the flying prizes both lie at PrizeY,
        // on the line to the pointer.
        var wheel = Area("wheel",
            Image("wheel_inside", OnPanel + "wheel-disc").With(Prizes()),
            Area(Light + "Frame",
                Image("Light", OnPanel + "wheel-light").Twinkling(time: .5f, dimmest: .55f),
                Sparks().At(0, PrizeY)).Hidden(),
            Image("Rim", OnPanel + "wheel-rim"),
            Lamps("Lamps", step: .6f),
            Effects.Glitter(Light + "Loop", DiscSize, DiscSize, rate: 3).Hidden(),
            Area(Light + "Rotation",
                Lamps("Lamps", step: .1f),
                Effects.Glitter("Sparks", RimSize, RimSize, rate: 14)).Hidden(),
            Area(Light + "Spin",
                Wave(time: .43f),
                Sparks()).Hidden(),
            Area(Light + "Up",
                Wave(time: 1),
                Effects.Glitter("Sparks", DiscSize, DiscSize, rate: 30),
                Upgrade()).Hidden(),
            Image("common", OnPanel + "wheel-hub"),
            Image("btn_spin", OnPanel + "wheel-spin").Hidden(),
            Image("Pointer", OnPanel + "wheel-pointer").At(0, PointerY),
            Area("particleStartPosition").At(0, PrizeY));
        // The wheel is scaled inside its parent, which leaves the parent's own place and scale
        // free. The loop finds the spin button by the path "wheel/btn_spin".
        return Area("Slot_112005_CircleWheel", wheel.Scaled(Size))
            .At(Middle.X, Middle.Y)
            .OnStage(Orders.BehindCabinet)
            .Plays(Once("Normal"), Loop("Loop", Pulse("wheel/btn_spin", to: 1.14f, time: .8f)));
    }

    /// <summary>
    /// The left rhino is mirrored, so both look towards the middle. Their strides differ, so they
    /// don't tread in step.
    /// </summary>
    public static Node Tally()
    {
        var board = Image("Board", OnPanel + "tally", TallyBox.Width);
        var rhinos = Text("rhino_Num", "", Styles.White(40), width: 76).At(-128, -10);
        var coins = Text("win_Num", "", Styles.Gold(46), width: 290).At(93, -10);
        return Reels.Sheet("Slot_112005_WheelBottomPanel", Orders.Sign,
            Image("Heading", Feature + "word-wheel").Place(Heading, portrait: true).Shining(pause: 2),
            Herd.Walker("LeftRhino", "rhino", LeftRhino, stride: 1.3f, facesRight: true),
            Herd.Walker("RightRhino", "gold", RightRhino),
            Area("UI", board, rhinos, coins).Place(TallyBox, portrait: true));
    }

    static IEnumerable<Node> Prizes()
    {
        // The kind of prize on a sector is taken from the first stage only. The later stages must
        // therefore keep coins and rhinos on the same sectors.
        int[] SectorsWith(Func<int, bool> prize) => [.. Enumerable.Range(0, Sectors).Where(sector => prize(stages[0][sector]))];
        // The names count the coin sectors, not all sectors: if coins lie on 0, 2 and 5, they
        // become win_Num1, win_Num2 and win_Num3. The extra quarter turn makes the number read
        // along the radius.
        foreach (var (index, sector) in SectorsWith(prize => prize > 0).Index())
            yield return On(sector, Text($"win_Num{index + 1}", "", Styles.White(50), width: 160), radius: 190, turn: -90);
        foreach (var (index, stage) in stages.Index())
        {
            // One hidden group for each stage. The sectors are the same in each, but the picture
            // comes from that stage's own number, so -12 shows wheel-rhino-2.
            yield return Area($"niutou{index + 1}", SectorsWith(prize => prize < NoRhinos).Select(sector =>
                On(sector, Image($"Sector{sector}", $"{OnPanel}wheel-rhino-{NoRhinos - stage[sector]}"), radius: 196))).Hidden();
        }
        foreach (var (index, sector) in SectorsWith(prize => prize != FreeGames).Index())
            yield return On(sector, Image(index == 0 ? "freegames" : $"freegames{index}", OnPanel + "wheel-free"), radius: 288).Hidden();
    }

    /// <summary>Sector 0 lies left of the top, and the others follow clockwise.</summary>
    static Node On(int sector, Node piece, float radius, float turn = 0)
    {
        // The angle is measured from the top, hence sine for x and cosine for y. Sector 0 at
        // radius 196 lands at about (-139, 139). A positive turn runs counter-clockwise, so
        // subtracting the angle points the piece outwards: here it turns by 45 degrees.
        float clockwise = 360f / Sectors * sector + FirstSectorAngle;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(clockwise));
        return piece.At(radius * sin, radius * cos).Turned(turn - clockwise);
    }

    /// <summary>
    /// The lamps jump by 15 degrees, half a sector, and back, without gliding. A shorter step gives
    /// a faster chase: 0.6 s at rest, 0.1 s in "Rotation".
    /// </summary>
    static Node Lamps(string name, float step) => Image(name, OnPanel + "wheel-lamps").Plays(Loop("Chase",
        Move("", Channel.Rotation, new Key(0, 0), new Key(step, 15, KeyCurve.Step), new Key(2 * step, 0, KeyCurve.Step))));

    static Node Sparks() => Effects.Burst("Burst", radius: 220, count: 24).Tinted(Sunlight);

    /// <summary>
    /// The ring grows for the whole time and fades in its second half, so it is gone when the loop
    /// starts again.
    /// </summary>
    static Node Wave(float time) => Image("Wave", Effects.Ring, RimSize).Tinted(Sunlight)
        .Plays(Loop("Spread", Scale("", new Key(0, .25f), new Key(time, 1.1f, KeyCurve.Out)), FadeOut(at: time / 2, time: time / 2)));

    /// <summary>
    /// The banner waits 0.8 s before it grows, and fades from 2.6 s to 2.9 s.
    /// </summary>
    static Node Upgrade() => Image("Banner", Feature + "board-night", 640, 130).BordersScaled(.5f).At(0, -200)
        .With(Text("Words", "BIGGER PRIZES!", Styles.Gold(66), width: 570))
        .Plays(Once("Pop", Grow(at: .8f), FadeOut(at: 2.6f, time: .3f)));

    /// <summary>The game closes it when its clip ends.</summary>
    static Node Intro() => Dialogs.Board("Slot_112005_BonusBegin", "purple", "wheel",
            View("part1", Dialogs.Spins("freetimes_Num", y: 440)),
            FeatureDialogs.Note("AND THE PRIZES OF THE WHEEL"))
        .AlsoPlays(Once("Open", Grow("UI", from: .5f, time: .4f),
            FadeInAndOut("", IntroTime)));

    /// <summary>
    /// The first two digits of the color are its opacity, so this shade is nearly invisible. It is
    /// there to block what lies beneath, not to dim it.
    /// </summary>
    static Node PressBoard() => Shade("Slot_112005_BonusPress", "#01000000").Blocking()
        .With(Image("Board", Feature + "board-night", 680, 250).At(0, -305).With(
            Text("Rule", "Collect coins, gold rhinos and jackpots until the wheel stops on FREE SPINS, five times at most.", Styles.White(30), wraps: true)
                .Sized(580, 90).At(0, 42),
            Text("Press", "TAP TO BEGIN", Styles.Gold(54), width: 560).At(0, -50).Plays(Loop("Call", Pulse(to: 1.08f)))))
        .Plays(Once("Open", Grow("Board")));
}
