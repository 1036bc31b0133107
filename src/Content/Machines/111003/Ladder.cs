/*
 * Builds the jackpot ladder beside the reels: the board with its rungs, the chili counts, the
 * prize texts, a pointer and a glitter for new prizes. Positions are given for the lowest rung
 * only, and On lifts a piece to its own rung. The pointer's clips use the same Height, which keeps
 * it level with the rungs. Node and clip names contain the rung's chili count.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>The ladder of eight jackpots. Its rungs are called by their chili counts.</summary>
static class Ladder
{
    /// <summary>
    /// Both ends count, which makes eight rungs. Colors has to grow with them: rung 15 would ask
    /// for index 4, past its end. PayTable quotes both numbers in its rules.
    /// </summary>
    public const int Lowest = 7, Highest = 14;

    const string Selection = "Slot_111003_JackPotColumnFX";
    /// <summary>
    /// One more than a rung's height, so a thin line stays free between rungs.
    /// </summary>
    const float Pitch = 53;

    /// <summary>The game puts the ladder's origin here.</summary>
    static readonly Box Origin = Box.Around(970, 620, 0, 0);

    static readonly Box Board = new(990, 62, 288, 520);
    static readonly Box LowestRung = Box.Around(1134, 537, 256, 52);
    static readonly Box LowestCount = Box.Around(1040, 537, 56, 56);
    static readonly Box LowestPrize = Box.Around(1162, 537, 172, 40);

    /// <summary>One for each two rungs, from the bottom.</summary>
    static readonly string[] Colors = ["green", "cyan", "purple", "red"];

    static IEnumerable<int> Rungs => Enumerable.Range(Lowest, Highest - Lowest + 1);

    public static Node Make() => Spot("Slot_111003_JackPot",
        Spot("Content",
        [
            Back().OnStage(Orders.Board),
            Area("lajiao", Rungs.Select(Count)).OnStage(Orders.Sign),
            .. Rungs.Select(rung => Text($"{rung}-Text", "", Styles.Gold(27)).On(LowestPrize, rung).OnStage(Orders.Sign)),
        ]),
        Pointer().OnStage(Orders.Board),
        Refresh().OnStage(Orders.Sign));

    /// <summary>
    /// Box positions grow downwards, so a higher rung needs a negative move: rung 9 goes up by 106.
    /// </summary>
    static Node On(this Node piece, Box lowest, int rung) => piece.Place(lowest.Moved(down: -Height(rung)), within: Origin);

    static float Height(int rung) => (rung - Lowest) * Pitch;

    /// <summary>In the bonus the rungs get darker, so that the marked one stands out.</summary>
    static Node Back() => Area("tmp_switch",
        Image("Board", Sprites.Panel + "ladder").Place(Board, within: Origin),
        Area("Rungs", Rungs.Select(Rung)))
        .Plays(Once("Switch_Normal"), Once("Switch_Link", Through("Rungs", Channel.Alpha, time: .4f, 1, .6f)));

    /// <summary>
    /// Whole-number division pairs the rungs: 7 and 8 get index 0, green, and 13 and 14 get index
    /// 3, red.
    /// </summary>
    static Node Rung(int rung) => Image($"Rung{rung}", $"{Sprites.Panel}rung-{Colors[(rung - Lowest) / 2]}").On(LowestRung, rung);

    static Node Count(int rung) => Image($"lajiao_{rung}", $"{Sprites.Panel}lajiao_{rung}").On(LowestCount, rung)
        .Plays(Once("Rest"), Once("NumZoom", Bump(to: 1.6f)));

    /// <summary>
    /// Rests on the lowest rung. BeginTo clips come down from the highest rung to the target in 1
    /// s, so BeginTo14 stays where it is. Step clips run from 7To8 to 13To14, and Skip(1) is there
    /// because nothing lies below rung 7. 14ToBegin has no tracks.
    /// </summary>
    static Node Pointer() => Area("PointRoot",
        Area(Selection,
            Image("Focus", "glow", width: 420, height: 170).Twinkling(time: .3f).Hidden(),
            Image("Light", Sprites.Panel + "rung-light"),
            Image("Arrow", Sprites.Panel + "rung-pointer").At(-150, 0).Plays(Loop("Point", Through("", Channel.X, time: .8f, 0, -10, 0))))
            .On(LowestRung, Lowest)
            .Hidden())
        .Plays(
        [
            Once($"{Highest}ToBegin"),
            .. Rungs.Select(rung => Once($"BeginTo{rung}", Slide(Highest, rung, time: 1, KeyCurve.InOut))),
            .. Rungs.Skip(1).Select(rung => Once($"{rung - 1}To{rung}", Slide(rung - 1, rung, time: .4f, KeyCurve.Back))),
        ]);

    static Node Refresh() => Area("ReFreshFX", Effects.Glitter("Sparks", Board.Width, Board.Height, rate: 30))
        .Place(Board, within: Origin)
        .Hidden()
        .Plays(Once("JackPotRefresh", FadeIn()));

    /// <summary>
    /// Heights are measured from the lowest rung, where the pointer rests, so rung 7 is 0 and rung
    /// 10 is 159.
    /// </summary>
    static Track[] Slide(int from, int to, float time, KeyCurve curve) =>
        Move(Selection, Channel.Y, new Key(0, Height(from)), new Key(time, Height(to), curve));
}
