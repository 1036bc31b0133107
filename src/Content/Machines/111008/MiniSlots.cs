using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>The slot machines that the robots open into, each as large as a cell, and the board that tells their pays.</summary>
static class MiniSlots
{
    public const int Star = 2000, FirstWild = 2005;

    const float WinY = -61, SignY = 61;
    const float OpeningHeight = 88;
    const float OpenTime = .25f;
    const float JackpotTime = 2.4f;

    // Along the pay board, in pixels from its middle.
    const float StarsX = -308, JackpotX = -182, FirstPayX = -52, PayPitch = 104, MixedX = 352;
    const float TimesX = 50;
    const float BoardSymbolSize = 26, BoardSymbolPitch = 22;

    /// <summary>A little taller than the cabinet's opening, so that the symbols have room between them.</summary>
    static readonly ReelWindow Window = new(X: 0, Y: 0, Width: 150, Height: 96, Rows: [3, 3, 3]) { Dims = false };
    static readonly Box BoardBox = Box.Around(690, 92, 900, 80);

    /// <summary>What three of a symbol pay in total bets, the best first.</summary>
    public static readonly OrderedDictionary<int, int> Pays = PayTable.Odds.At<OrderedDictionary<int, int>>("miniSlots/pays");
    public static readonly int MixedPay = PayTable.Odds.At<int>("miniSlots/mixedPay");

    public static IEnumerable<Node> All =>
    [
        .. Respins.Kinds.Select(Cabinet),
        .. Enumerable.Range(Star, FirstWild + Respins.Kinds.Length - Star).Select(MiniSymbol),
    ];

    public static Node PayBoards() => Staged("Slot_111008_Paytable", Orders.Sign, Respins.Kinds.Select(PayBoard)).Hidden();

    static Node Cabinet(string kind, int index) => Spot($"Slot_111008_Wheel_{index + 1}",
        Staged("Drums", Orders.Cabinet, Window.EachReel(reel => Image($"Drum{reel}", Sprites.Panel + "mini-reel"))),
        InFront(Image("Cabinet", $"{Sprites.Panel}cabinet-{kind}")),
        InFront(Effects.Outline("Spinning", Reels.Window.Cell.X, Reels.Window.Cell.Y, thickness: 7).Twinkling(time: .4f, dimmest: .6f)),
        InFront(Shade("Collected", "#70061820").Pinned(.5f, .5f).Sized(Window.Width, OpeningHeight)).Hidden(),
        InFront(Text("GameObject_Text", "", Styles.Gold(25), width: 126).At(0, WinY)),
        InFront(Effects.Burst("Burst", radius: 110, count: 8).Tinted("#ffe070")).Hidden(),
        InFront(Effects.CoinFountain("Coins", height: 260, handful: 12, rate: 9)).Hidden(),
        InFront(Field("JackpotSign", 184, 46).With(Text("Text", "JACKPOT", Styles.Gold(34), width: 164)).At(0, SignY)).Hidden())
        .With(Window.Nodes())
        .Plays(
            Once("Normal", Grow(from: .5f, time: OpenTime)),
            Once("Win", Won()),
            Once("Jackpot", Won(), Show("JackpotSign"), Grow("JackpotSign", from: 3, time: .5f), Show("Coins", until: JackpotTime)),
            Once("Collect", Hide("Spinning"), Show("Collected"), Bump(to: 1.12f), Bump("GameObject_Text", to: 1.6f)));

    static Track[] Won() =>
        [.. Hide("Spinning"), .. Show("Burst", until: Effects.BurstTime), .. Bump("GameObject_Text", to: 1.9f, time: .8f)];

    static Node InFront(Node piece) => piece.OnStage(ReelWindow.CoverOrder, Layers.SlotSymbol);

    /// <summary>Without the sparks of the large symbols, which would hide it.</summary>
    static Node MiniSymbol(int id) => Staged($"Slot_111008_S{id}", order: 0,
        Image("Art", Symbols.SpriteOf(id)),
        Image("Rolling", $"{Symbols.SpriteOf(id)}-rolling").Hidden())
        .Plays(Once("Normal"), Once("Win", Blink("Art")));

    static Node PayBoard(string kind, int index) => Area($"paytable_{index + 1}",
    [
        Image("Board", $"{Sprites.Panel}pay-board-{kind}"),
        Three(Star).At(StarsX, 0),
        Text("Text", "", Styles.Gold(28), width: 170).At(JackpotX, 0),
        .. Pays.Select((pay, place) => Pay(Three(pay.Key), pay.Value).At(FirstPayX + place * PayPitch, 0)),
        Pay(Text("Any", "ANY", Styles.Lilac(22), width: 50).At(10, 0), MixedPay).At(MixedX, 0),
    ]).Place(BoardBox).Plays(Once("Appear", Move("", Channel.ScaleY, new Key(0, 0), new Key(.3f, 1, KeyCurve.Back))));

    static Node Pay(Node line, int times) => Area("Pay", line, Text("Times", $"x{times}", Styles.White(24), width: 34).At(TimesX, 0));

    static Node Three(int id) => Area("Three",
        Enumerable.Range(-1, 3).Select(place => Image("Symbol", Symbols.SpriteOf(id), BoardSymbolSize).At(place * BoardSymbolPitch, 0)));
}
