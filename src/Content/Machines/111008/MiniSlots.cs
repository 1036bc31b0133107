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
    const float JackpotTime = 2.4f;
    const float LeverX = 96, LeverY = -14;

    /// <summary>Seconds for which every other bulb round a mini slot is lit.</summary>
    const float BulbTime = .18f;

    // Along the pay board, in pixels from its middle. Each line of symbols has its pay below it.
    const float JackpotX = -250, FirstPayX = -96, PayPitch = 98;
    const float LineY = 12, PayY = -16;
    const float BoardSymbolSize = 30, BoardSymbolPitch = 28;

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

    /// <summary>The game shows "Spotlight" while it has the mini slot enlarged.</summary>
    static Node Cabinet(string kind, int index) => Spot($"Slot_111008_Wheel_{index + 1}",
        Spotlight().OnStage(Orders.BehindCabinet).Hidden(),
        Window.Look("Drums", Sprites.Panel + "mini-reel"),
        OverDrums(Image("Cabinet", $"{Sprites.Panel}cabinet-{kind}")),
        OverDrums(Effects.Patch("Collected", "#a0102c58", Window.Width, OpeningHeight)).Hidden(),
        OverDrums(Effects.Burst("Burst", radius: 150, count: 10).Tinted(Effects.Gold).Scaled(.6f).At(0, WinY)).Hidden(),
        OverDrums(Text("GameObject_Text", "", Styles.Gold(25), width: 126).At(0, WinY)),
        OverDrums(Effects.CoinFountain("Coins", height: 200, handful: 6, rate: 5).Scaled(.6f).At(0, SignY)).Hidden(),
        OverDrums(JackpotSign(kind).At(0, SignY)).Hidden())
        .With(Window.Nodes())
        .Plays(
            Once("Normal"),
            Once("Win", Won()),
            Once("Jackpot", Won(), Show("JackpotSign"), Grow("JackpotSign", from: 2, time: .4f), Show("Coins", until: JackpotTime)),
            Once("Collect", Show("Collected"), Bump(to: 1.12f), Bump("GameObject_Text", to: 1.6f)));

    static Node Spotlight() => Area("Spotlight",
        Image("Lever", Sprites.Panel + "lever").At(LeverX, LeverY)
            .Plays(Once("Pull", Through("", Channel.ScaleY, time: .9f, 1, 1, -.8f, 1))),
        Image("Bulbs", Sprites.Panel + "mini-lights-1")
            .Plays(Loop("Chase", Frames("", BulbTime, Sprites.Panel + "mini-lights-1", Sprites.Panel + "mini-lights-2"))));

    static Node JackpotSign(string kind) =>
        Field("JackpotSign", 184, 42).With(Text("Text", $"{kind.ToUpperInvariant()} JACKPOT", Styles.Gold(28), width: 164));

    static Track[] Won() => [.. Show("Burst", until: Effects.BurstTime), .. Bump("GameObject_Text", to: 1.5f, time: .6f)];

    static Node OverDrums(Node piece) => piece.OnStage(ReelWindow.CoverOrder, Layers.SlotSymbol);

    /// <summary>Without the sparks of the large symbols, which would hide it.</summary>
    static Node MiniSymbol(int id) => Staged($"Slot_111008_S{id}", order: 0,
        Image("Art", Symbols.SpriteOf(id)),
        Image("Rolling", $"{Symbols.SpriteOf(id)}-rolling").Hidden())
        .Plays(Once("Normal"), Once("Win", Blink("Art")));

    static Node PayBoard(string kind, int index)
    {
        Node[] pays =
        [
            .. Pays.Select(pay => Pay(Three(pay.Key), $"{pay.Value} x BET")),
            Pay(Text("Any", "ANY", Styles.Cyan(24), width: PayPitch), $"{MixedPay} x BET"),
            Pay(Image("Wild", Symbols.SpriteOf(FirstWild + index), BoardSymbolSize), "WILD"),
        ];
        return Area($"paytable_{index + 1}",
        [
            Image("Board", $"{Sprites.Panel}pay-board-{kind}"),
            Three(Star).At(JackpotX, LineY + 2),
            Text("Text", "", Styles.Gold(26), width: 196).At(JackpotX, PayY + 2),
            .. pays.Select((pay, place) => pay.At(FirstPayX + place * PayPitch, 0)),
        ]).Place(BoardBox).Plays(Once("Appear", Move("", Channel.ScaleY, new Key(0, 0), new Key(.3f, 1, KeyCurve.Back))));
    }

    static Node Pay(Node line, string pay) => Area("Pay",
        line.At(0, LineY),
        Text("Times", pay, Styles.White(20), PayPitch).At(0, PayY));

    static Node Three(int id) => Area("Three",
        Enumerable.Range(-1, 3).Select(place => Image("Symbol", Symbols.SpriteOf(id), BoardSymbolSize).At(place * BoardSymbolPitch, 0)));
}
