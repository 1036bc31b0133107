/*
 * Builds the two identical small machines of the super bonus and the turntable that swaps them.
 * Wheel lays out a machine in the coordinates of its own 760 by 440 drawing, with prize windows on
 * both sides of the reels, all taken from the Prizes table. Turntable places two empty holders on
 * the screen, scaled so that such a drawing fills the Front or the Back box. Its Switch clip sends
 * the holders along opposite ways at once, using the same boxes, so the end of one way is the
 * start of the other.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.SevensAglow.Symbols;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>The two small machines of the super bonus, and the turntable on which they stand.</summary>
static class SuperBonus
{
    const float SwitchTime = 2;

    /// <summary>The game draws the turntable a tenth larger than it stands here.</summary>
    const float Shrink = 1 / 1.1f;

    // Drawing orders on the turntable.
    const int BackOrder = 10;
    /// <summary>
    /// The gap between the two orders decides which machine covers the other; Travel exchanges them
    /// half way.
    /// </summary>
    const int FrontOrder = 20;
    const int LeverOrder = 30;

    // On the drawing of one machine.
    static readonly Box Cabinet = new(0, 0, 760, 440);
    static readonly Box WildSign = new(194, 16, 372, 84);
    static readonly Box Window = new(170, 112, 420, 288);
    /// <summary>
    /// Static fields are set in the order they are written, so Window and Cabinet must stand above
    /// this line, just as Sevens and Bars must stand above Prizes.
    /// </summary>
    static readonly ReelWindow SmallReels = new(Window, Cabinet, rows: [3, 3, 3]) { Dims = false };
    static readonly PrizeWindow Sevens = new(Frame: new(14, 98, 154, 122), SymbolY: 138, SymbolSize: 40, SumY: 181, SumSize: 27);
    static readonly PrizeWindow Bars = new(Frame: new(594, 103, 150, 86), SymbolY: 133, SymbolSize: 38, SumY: 165, SumSize: 22);
    /// <summary>
    /// Less than the frame's height of 122, so neighbouring frames overlap by 19. The third one
    /// starts at 98 + 206 = 304 and ends at 426, still inside the cabinet's 440.
    /// </summary>
    const float SevensPitch = 103;
    /// <summary>
    /// Four frames of 86 overlap by 9 and end at 103 + 231 + 86 = 420.
    /// </summary>
    const float BarsPitch = 77;

    // On the screen.
    static readonly Box Stage = new(40, 190, 1300, 470);
    static readonly Box Lever = new(1082, 306, 80, 260);
    /// <summary>
    /// Front and Back must keep the cabinet's proportions, since Holder scales by width alone: 722
    /// / 760 = .95, and 440 * .95 = 418.
    /// </summary>
    static readonly Box Front = new(378, 232, 722, 418);
    static readonly Box Back = new(62, 338, 426, 246);

    /// <summary>In the order in which the server numbers them.</summary>
    static readonly (PrizeWindow Window, int[] Line)[] Prizes =
    [
        (Sevens, [RedSeven, RedSeven, RedSeven]),
        (Sevens.Lower(SevensPitch), [BlueSeven, BlueSeven, BlueSeven]),
        (Sevens.Lower(2 * SevensPitch), [RedSeven, GreenSeven, BlueSeven]),
        (Bars, [TripleBar, TripleBar, TripleBar]),
        (Bars.Lower(BarsPitch), [DoubleBar, DoubleBar, DoubleBar]),
        (Bars.Lower(2 * BarsPitch), [SingleBar, SingleBar, SingleBar]),
        (Bars.Lower(3 * BarsPitch), [SingleBar, DoubleBar, TripleBar]),
    ];

    /// <summary>A window of the cabinet with three symbols and their prize; the heights are those of their middles.</summary>
    sealed record PrizeWindow(Box Frame, float SymbolY, float SymbolSize, float SumY, float SumSize)
    {
        public Box Sum => Box.Around(Frame.MiddleX, SumY, 120, SumSize * 1.3f);

        /// <summary>
        /// Reel 1 stands in the middle and the others one symbol and a gap of 2 to either side. For
        /// Sevens, whose middle is 91, the three stand at 49, 91 and 133.
        /// </summary>
        public Box Symbol(int reel) => Box.Around(Frame.MiddleX + (reel - 1) * (SymbolSize + 2), SymbolY, SymbolSize, SymbolSize);

        /// <summary>
        /// Returns a moved copy. The heights of symbols and sum are measured on the cabinet and not
        /// from the frame, so all three have to move together.
        /// </summary>
        public PrizeWindow Lower(float by) => this with { Frame = Frame.Moved(down: by), SymbolY = SymbolY + by, SumY = SumY + by };
    }

    public static IEnumerable<Node> All => [Wheel(1), Wheel(2), Turntable()];

    /// <summary>
    /// WonPrize holds the seven prize frames in the order of Prizes and the wild sign's as the
    /// eighth. They all bear the name "Won", so only their position tells them apart.
    /// </summary>
    static Node Wheel(int panel) => Staged($"Slot_111001_Wheel_{panel}", Orders.Cabinet,
    [
        Image("bgSprite", Sprites.Panel + "Slot_111001_bonus_lunpan_blue"),
        Image("Slot_111001_bonus_wild", Sprites.Panel + "Slot_111001_bonus_wild").Place(WildSign, Cabinet),
        .. SmallReels.EachReel(i => Image($"Reel{i}", Sprites.Panel + "reel-classic")),
        Image("Payline", Sprites.Panel + "payline").Place(Window.Resized(460, 40), Cabinet),
        .. Enumerable.Range(0, Prizes.Length).SelectMany(Prize),
        Image("WonLine", Sprites.Panel + "marquee-line").Place(Window.Resized(460, 182), Cabinet).Hidden(),
        Area("WonPrize", [.. Prizes.Select(prize => WonFrame(prize.Window.Frame)), WonFrame(WildSign.Resized(400, 108))]),
    ]).With(SmallReels.Nodes());

    /// <summary>
    /// Node names count prizes from 1 but reels from 0: index 0 gives Prize1_0 to Prize1_2 and
    /// JackpotWin1. The sum starts empty.
    /// </summary>
    static Node[] Prize(int index)
    {
        var (window, line) = Prizes[index];
        return
        [
            .. line.Select((id, reel) => Image($"Prize{index + 1}_{reel}", SpriteOf(id)).Place(window.Symbol(reel), Cabinet)),
            Text($"JackpotWin{index + 1}", "", Styles.Gold(window.SumSize)).Place(window.Sum, Cabinet),
        ];
    }

    static Node WonFrame(Box box) => Image("Won", "win-frame", 120, 120).BordersScaled(.62f).Place(box, Cabinet).Hidden();

    /// <summary>The machine in front plays, the other one waits behind.</summary>
    static Node Turntable() => Spot("Slot_111001_Container",
        Image("Stage", Sprites.Panel + "stage").Place(Stage).OnStage(Orders.Backdrop).Within(Shrink),
        Holder("Back", Back, BackOrder),
        Holder("Front", Front, FrontOrder),
        Reels.Lever("Rod", Lever).OnStage(LeverOrder).Within(Shrink))
        .Plays(
            Once("Normal"),
            Once("Switch",
                Travel("Front", Front, Back, FrontOrder, BackOrder),
                Travel("Back", Back, Front, BackOrder, FrontOrder),
                Move("Rod", Channel.Alpha, new Key(0, 1), new Key(.2f, 0), new Key(SwitchTime - .2f, 0), new Key(SwitchTime, 1))));

    /// <summary>
    /// The scale makes the cabinet as wide as the box once the turntable is enlarged: for Front .95
    /// / 1.1, about .86. The sorting group draws everything in the holder as one, so the parts of
    /// the two machines can't mix while they pass.
    /// </summary>
    static Node Holder(string name, Box box, int order) => Spot(name)
        .At(OnTurntable(box.Middle()))
        .Scaled(box.Width / Cabinet.Width * Shrink)
        .With(new SortingGroup { Order = order });

    /// <summary>On an arc to the other place; half way the two machines pass each other.</summary>
    static Track[] Travel(string path, Box from, Box to, int orderBefore, int orderAfter)
    {
        // Both holders take their new order at this same moment, in a single step, so they never
        // share one.
        const float halfWay = SwitchTime / 2;
        // The tracks start from 0, 0 and scale 1, so they are offsets from the holder's resting
        // place. From Front to Back the middle goes from 739 to 275, 464 to the left, and the
        // scale falls to 426 / 722, about .59.
        var way = OnTurntable(to.From(from));
        // Half of the height difference is the straight line's middle; the extra 50 bends the way
        // into an arc.
        float top = way.Y / 2 + Units(50);
        return
        [
            .. Move(path, Channel.Order, new Key(0, orderBefore), new Key(halfWay, orderAfter, KeyCurve.Step)),
            .. Through(path, Channel.X, SwitchTime, 0, way.X),
            .. Move(path, Channel.Y, new Key(0, 0), new Key(halfWay, top, KeyCurve.Out), new Key(SwitchTime, way.Y, KeyCurve.In)),
            .. Scale(path, new Key(0, 1), new Key(SwitchTime, to.Width / from.Width, KeyCurve.InOut)),
        ];
    }

    static Vector2 OnTurntable(Vector2 pixels) => pixels * Units(Shrink);
}
