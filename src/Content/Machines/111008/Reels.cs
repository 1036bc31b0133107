/*
 * Builds the main panel of the game and the pieces laid over its cells. Panel nests the two looks
 * of the reels, the frame, the jackpot plates, and the counter, socket board and pay boards made
 * by Respins and MiniSlots. Its "Free" state swaps the normal look for the free one. Window holds
 * the measures that the other pieces share: the locked wild's ring and both light frames take
 * their size from it, and Respins places its sockets by it.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>The reels in their frame, under the jackpots. The panel's origin is the middle of the screen.</summary>
static class Reels
{
    /// <summary>
    /// With plates 220 wide this leaves gaps of 10. The middles fall at 345, 575, 805 and 1035, so
    /// the row is centred on 690, the middle of Opening (260 + 860 / 2).
    /// </summary>
    const float PlatePitch = 230;

    /// <summary>Seconds until a locked wild has dropped onto its cell.</summary>
    const float WildLands = .25f;

    static readonly Box Opening = new(260, 152, 860, 480);
    static readonly Box FirstPlate = Box.Around(345, 92, 220, 70);
    /// <summary>
    /// The order sets the level: mini becomes jackpotLevel1 and grand jackpotLevel4. The names also
    /// end the plates' sprite names.
    /// </summary>
    static readonly string[] Plates = ["mini", "minor", "major", "grand"];

    /// <summary>
    /// Static fields initialise from top to bottom, so this must stay below Opening, which it
    /// reads.
    /// </summary>
    public static readonly ReelWindow Window = new(Opening, Box.Landscape, rows: [3, 3, 3, 3, 3]);

    public static IEnumerable<Node> All => [Panel(), LockedWild(), WinFrame(), AnticipationFrame()];

    static Node Panel() => Spot("Slot_111008_Wheel_0",
        Window.Look("NormalReels", Sprites.Panel + "reel-normal"),
        Window.Look("FreeReels", Sprites.Panel + "reel-free").Hidden(),
        Image("Frame", Sprites.Panel + "frame").Place(Opening.Grown(28)).OnStage(Orders.Board),
        Staged("Slot_111008_Jackpot", Orders.Sign, Plates.SelectMany(Plate)),
        Respins.Counter(),
        MiniSlots.PayBoards())
        .With(Window.Nodes(Spot("specialLayer"), Respins.Board(), Window.LinkLayer()))
        .Plays(Once("Normal"), Once("Free", Hide("NormalReels"), Show("FreeReels")));

    static Node[] Plate(string name, int level)
    {
        var box = FirstPlate.Moved(right: level * PlatePitch);
        return
        [
            Image($"Plate{level}", $"{Sprites.Panel}plate-{name}").Place(box),
            Text($"jackpotLevel{level + 1}", "", Styles.White(24)).Place(box.Resized(170, 32).Moved(down: 10)),
        ];
    }

    /// <summary>
    /// The art shrinks from 2.6 times its size to 1 in .25 s and is fully faded in halfway, at .125
    /// s. The scrap waits until WildLands, so that it bursts out on the landing and not during the
    /// fall.
    /// </summary>
    static Node LockedWild() => Staged("Slot_111008_SCwild", order: 0,
        Image("Plate", Sprites.Panel + "locked-wild"),
        Image("Art", Symbols.SpriteOf(Symbols.Wild), width: 140),
        Image("Ring", Effects.Ring, Window.Cell.X).Tinted(Effects.Gold).Hidden(),
        Hall.Scrap("Scrap", radius: 190, count: 8).Hidden())
        .Plays(
            Loop("LockWild_Normal", Pulse("Art")),
            Then("LockWild", next: "LockWild_Normal",
                Grow("Plate", time: WildLands),
                Scale("Art", new Key(0, 2.6f), new Key(WildLands, 1, KeyCurve.In)),
                FadeIn("Art", time: WildLands / 2),
                Flare("Ring", to: 2),
                Show("Scrap", from: WildLands, until: WildLands + Effects.BurstTime)));

    static Node WinFrame() => Spot("Slot_111008_Frame",
        Light(Window.Cell.Y).Twinkling(WinMoves.Time, dimmest: .45f).OnStage(layer: Layers.SlotSymbol));

    static Node AnticipationFrame() => Window.AnticipationFrame("Slot_111008_0_DrumMode", Light(Window.Height), sparks: 16);

    /// <summary>
    /// Always one cell wide. The height tells the use: a single cell for a win, the whole window
    /// for anticipation.
    /// </summary>
    static Node Light(float height) => Effects.Outline("Light", Window.Cell.X, height, thickness: 6);
}
