using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ThreeRoofs;

/// <summary>The symbols by their ids in the machine file, and how each moves when it wins.</summary>
static class Symbols
{
    public const int Wild = 1, Scatter = 2, Wolf = 1000, Apples = 1004, Tools = 1005;

    const float CoinTime = 1.2f;

    static readonly int[] Pigs = [1001, 1002, 1003];
    static readonly int[] Ranks = [1006, 1007, 1008, 1009, 1010];

    public static IEnumerable<Node> All =>
    [
        Make(Wild, WinMove.Gleam, shines: true),
        Kettle(),
        Make(Wolf, WinMove.Shake, shines: true),
        .. Pigs.Select(id => Make(id, WinMove.Hop)),
        Make(Apples, WinMove.Swing),
        Make(Tools, WinMove.Swing),
        .. Ranks.Select(id => Make(id, WinMove.Pulse)),
    ];

    public static string SpriteOf(int id) => $"{Sprites.Symbols}S{id}";

    static Node Make(int id, WinMove move, bool shines = false) => Symbol($"Slot_112004_S{id}", SpriteOf(id), move, shines);

    /// <summary>The scatter. In its state "Coin" it is the heap of coins that pops out of a brick house.</summary>
    static Node Kettle() => Symbol("Slot_112004_SClogo", SpriteOf(Scatter), WinMove.Swing, shines: true)
        .With(Area("CCNode",
            Effects.Burst("Burst", radius: 130).Tinted(Effects.Gold),
            Area("Node",
                Image("Heap", Sprites.Feature + "prize"),
                Houses.Amount("CoinText")))
            .Hidden()
            .OnStage())
        .AlsoPlays(Once("Coin",
            Hide("Art"),
            Show("CCNode"),
            Scale("CCNode/Node", new Key(0, .3f), new Key(.3f, 1.25f, KeyCurve.Back)),
            Move("CCNode/Node", Channel.Y, new Key(0, 0), new Key(CoinTime, 30, KeyCurve.Out)),
            FadeOut("CCNode/Node", at: CoinTime - .15f, time: .15f)));
}
