/*
 * Builds the templates of the respins: towers with their sockets, the gems at rest and in flight,
 * the counter and the stone slabs. Nearly everything is made by running over Levels, whose index
 * picks both the jackpot and the column, so each reel belongs to one jackpot. Column cuts either
 * Row or Reels.LinkGlass by that index, which keeps towers, sockets and slabs in line with the
 * reels. GemsFor reads from the odds how many sockets a tower gets.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Stonehiss;

/// <summary>The respins: a tower of sockets over each reel, their gems, the counter, and the slabs for reels that have won.</summary>
static class Towers
{
    /// <summary>
    /// Sockets are placed in squares of SocketGap, so with equal values a gem is as large as its
    /// socket and neighbouring sockets touch. Change the two together.
    /// </summary>
    const float SocketGap = 44, GemSize = 44;
    const float SlabFallTime = .45f;

    /// <summary>The game stands the two views here.</summary>
    static readonly Box GemNode = Box.Around(384, 482, 0, 0), BonusNode = Box.Around(384, 746, 0, 0);
    static readonly Box Counter = Box.Around(384, 270, 360, 70);
    /// <summary>
    /// Keeps the left edge and the width of the reels, so that the columns match. It ends at 602,
    /// just above the glass of the link panel at 616.
    /// </summary>
    static readonly Box Row = Reels.LinkGlass with { Y = 302, Height = 300 };

    static IEnumerable<int> Levels => Enumerable.Range(0, Jackpots.Levels.Length);

    public static IEnumerable<Node> All =>
    [
        Spot("Slot_112006_GemCollect", [.. Levels.Select(Tower), Spot("position", Levels.Select(Sockets))]),
        Spot("Slot_112006_WheelBonus", [RespinCounter(), .. Levels.Select(Slab)]),
        .. Levels.Select(Gem),
        .. Levels.Select(level => Effects.Flying($"{GemName(level)}_Fly", GemSprite(level), size: 70, Color(level), spins: false)),
    ];

    /// <summary>
    /// The index goes into the path, "towers/2/gems" for Major, so the list in the odds must have
    /// the order of Jackpots.Levels. PayTable prints the same counts.
    /// </summary>
    public static int GemsFor(int level) => MachineFiles.Odds(112006).At<int>($"towers/{level}/gems");

    public static string GemSprite(int level) => Symbols.SpriteOf(Symbols.FirstGem + level);

    /// <summary>
    /// Names both the resting gem and, with "_Fly" added, its flying likeness: Slot_112006_GemMini
    /// and Slot_112006_GemMini_Fly.
    /// </summary>
    static string GemName(int level) => $"Slot_112006_Gem{Jackpots.Levels[level].Name}";

    static string Color(int level) => Jackpots.Levels[level].Color;

    static Box Column(Box row, int level) => row.Column(level, Jackpots.Levels.Length);

    /// <summary>It glows when one gem is missing, and sparkles when it is full.</summary>
    static Node Tower(int level) => Area(Jackpots.Levels[level].Name,
        Image("Stone", $"{Sprites.Panel}tower-{Jackpots.Lower(level)}"),
        Image("Light", Effects.Halo, 170, 330).Tinted(Color(level)).At(0, -14).Hidden(),
        Effects.Glitter("Sparks", 110, 260, rate: 9).Hidden())
        .Place(Column(Row, level), within: GemNode)
        .Plays(
            Once("Normal"),
            Once("Hit", Flare("Light", to: 1.1f)),
            Loop("Nearly", Show("Light"), Through("Light", Channel.Alpha, .9f, .15f, .7f, .15f)),
            Once("Full", Show("Light"), Show("Sparks")))
        .OnStage(Orders.Board);

    /// <summary>From the bottom up: in one column where they fit, else in pairs.</summary>
    static Node Sockets(int level)
    {
        const int mostRows = 5;
        int count = GemsFor(level);
        // Two columns are the most, so more than ten gems would give more than five rows.
        int columns = count > mostRows ? 2 : 1;
        // Rounds up: 8 gems in 2 columns take (8 + 1) / 2 = 4 rows, and 9 take 5, with the last
        // socket alone on the left.
        int rows = (count + columns - 1) / columns;
        var field = Column(Row, level).Moved(down: 14).Resized(SocketGap, SocketGap);
        // The remainder picks the column and the whole quotient the row, both measured from the
        // middle of the field. With 8 gems, socket 0 lies 22 left and 66 down, and socket 7 lies
        // 22 right and 66 up. The divisions by 2f keep the halves; whole numbers would push an
        // even count off centre.
        Box Socket(int i) =>
            field.Moved(right: (i % columns - (columns - 1) / 2f) * SocketGap, down: ((rows - 1) / 2f - i / columns) * SocketGap);
        return Staged($"All{Jackpots.Levels[level].Name}", Orders.Board,
            Enumerable.Range(0, count).Select(i => Image($"Socket{i}", Sprites.Panel + "socket").Place(Socket(i), within: GemNode)));
    }

    static Node Gem(int level) => Staged(GemName(level), Orders.Sign, Image("Art", GemSprite(level), GemSize))
        .Plays(Once("Appear", Bump("Art", to: 1.5f)));

    /// <summary>
    /// The two numbers are placed from the middle of the counter picture, so they move with
    /// Counter.
    /// </summary>
    static Node RespinCounter() => Staged("UI", Orders.Sign,
        Image("Counter", Sprites.Panel + "counter").Place(Counter, within: BonusNode),
        Text("Num1", "1", Styles.Gold(38)).Place(Counter.Resized(50, 50).Moved(right: 22), within: BonusNode),
        Text("Num2", "1", Styles.Gold(38)).Place(Counter.Resized(50, 50).Moved(right: 122), within: BonusNode));

    /// <summary>
    /// The node is named in capitals, Slot_112006_WheelBonus_MINI, while its sprite name is in
    /// lower case. The stone drops from 140 above its place and lands at SlabFallTime; the dust
    /// appears at that same moment, so both must keep using the constant. The dust stands half the
    /// glass height below the middle, at the foot of the reel.
    /// </summary>
    static Node Slab(int level) => Area($"Slot_112006_WheelBonus_{Jackpots.Levels[level].Name.ToUpperInvariant()}",
        Image("Stone", $"{Sprites.Panel}slab-{Jackpots.Lower(level)}").With(
            Image("Gem", GemSprite(level), 68).At(0, 20).Plays(Loop("Idle", Pulse(to: 1.1f, time: 1.2f)))),
        CutScenes.Scatter("Dust", "shard", new(120, 10), count: 10, speed: 260).At(0, -Reels.LinkGlass.Height / 2).Hidden())
        .Place(Column(Reels.LinkGlass, level), within: BonusNode)
        .Plays(Once("Fall",
            Move("Stone", Channel.Y, new Key(0, 140), new Key(SlabFallTime, 0, KeyCurve.In)),
            FadeIn("Stone"),
            Show("Dust", from: SlabFallTime)))
        .Hidden()
        .OnStage(ReelWindow.CoverOrder, Layers.SlotSymbol);
}
