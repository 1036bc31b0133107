/*
 * Builds the jackpot plates and three counters that can slide: spins, respins and the eggs of the
 * super bonus. Sliding sets a counter's node at its starting X and puts it behind the cabinet,
 * while its parts are placed against InUse, the panel shifted by the same distance. The two shifts
 * cancel when the node stands at InUseX, so the boxes can be read as plain places on the panel.
 * The jackpots don't slide and use the panel itself.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.EmberRoost;

/// <summary>What stands round the reels: the jackpots, the counters of spins and respins, and the eggs of the super bonus.</summary>
static class Counters
{
    /// <summary>By level.</summary>
    public static readonly string[] JackpotNames = ["Mini", "Minor", "Major", "Grand"];

    /// <summary>The game slides a counter between these two places; in pixels from the panel's middle.</summary>
    const float InUseX = 460, AwayX = 330;
    /// <summary>
    /// Counts upwards from the middle of the board, so the figures stand 29 below it. Number flips
    /// the sign, because Moved counts down.
    /// </summary>
    const float NumberY = -29;
    const int Eggs = 10;
    /// <summary>
    /// Pixels between neighbouring eggs, and how far the lowest row lies below the middle of the
    /// meter.
    /// </summary>
    const float EggPitchX = 54, EggPitchY = 48, LowestEggs = 124;

    static readonly Box Plates = new(242, 54, 896, 80);
    static readonly Box Counter = Box.Around(120, 220, 160, 144);
    static readonly Box Meter = Box.Around(1276, 436, 150, 350);

    /// <summary>What a counter's parts are measured from.</summary>
    static readonly Box InUse = Reels.Panel.Moved(right: InUseX);

    /// <summary>
    /// The place in JackpotNames is handed to Plate as the level. Each part gets the order itself,
    /// to stand above the frame of the wheels.
    /// </summary>
    public static Node Jackpots() => Spot("Slot_111006_Title_Jackpot",
        JackpotNames.SelectMany(Plate).Select(part => part.OnStage(Wheels.OverFrame, Layers.SlotSymbol)));

    public static Node Spins() => Sliding("Slot_111006_Spin_Counter", InUseX,
        Image("Board", Sprites.Panel + "counter-spins").Place(Counter, InUse),
        Text("TxtSpinCount", "0", Styles.Gold(34)).Place(Number(right: -29), InUse),
        Text("Of", "/", Styles.White(28)).Place(Number(right: 0), InUse),
        Text("TxtSpinTotalCount", "10", Styles.White(28)).Place(Number(right: 27), InUse),
        Effects.Glitter("Sparks", Counter.Width, Counter.Height, rate: 10).Place(Counter, InUse).Hidden())
        .Plays(
            Once("Count", Bump("TxtSpinCount", 1.35f)),
            Loop("Last", Pulse("TxtSpinCount", 1.25f, time: .5f), Show("Sparks")));

    /// <summary>
    /// Starts at AwayX, 460 - 330 = 130 to the left of its place in use. The number is a child of
    /// the board, so Reset bumps both together, whereas the spin counter bumps its figure alone.
    /// </summary>
    public static Node Respins() => Sliding("Slot_111006_Respin_Counter", AwayX,
        Image("Respin_Counter_bg", Sprites.Panel + "counter-respins").Place(Counter, InUse).With(
            Text("SpinRemaining_number", "3", Styles.Gold(38), width: 100).At(0, NumberY)),
        Area("Slot_111006_RespinTitleParticle",
            Area("Node", Effects.Burst("Burst", radius: 130, count: 20).Tinted("#ffd860"))).Place(Counter, InUse))
        .Plays(
            Once("Rest"),
            Once("Reset", Bump("Respin_Counter_bg", 1.25f)));

    public static Node SuperBonus() => Sliding("Slot_111006_Super_Bonus_Counter", InUseX,
    [
        Image("Board", Sprites.Panel + "meter").Place(Meter, InUse),
        .. Enumerable.Range(0, Eggs).Select(Egg),
    ]);

    /// <summary>
    /// Takes any sequence as its parts, so callers may list them or pass a collection.
    /// </summary>
    static Node Sliding(string name, float x, params IEnumerable<Node> parts) => Staged(name, Orders.BehindCabinet, parts).At(Units(x), 0);

    static Box Number(float right) => Counter.Resized(46, 44).Moved(right, down: -NumberY);

    /// <summary>They fill from below, two in a row.</summary>
    static Node Egg(int index) => Area($"Item{index}",
        Image("Slot_111006_Super_Bonus_Counter_Item", Sprites.Panel + "meter-egg").Plays(Once("Appear", Grow(time: .4f))))
        .Place(Meter.Resized(50, 50).Moved(right: (index % 2 - .5f) * EggPitchX, down: LowestEggs - index / 2 * EggPitchY), InUse);

    static Node[] Plate(string name, int level)
    {
        // The mini, level 0, takes the last column and the grand the first. The sums are named
        // from 1, so the grand's is jackpotLevel4.
        var plate = Plates.Column(JackpotNames.Length - 1 - level, JackpotNames.Length);
        return
        [
            Image(name, $"{Sprites.Panel}plate-{name.ToLowerInvariant()}").Place(plate, Reels.Panel),
            Text($"jackpotLevel{level + 1}", "", Styles.Gold(26)).Place(plate.Resized(180, 34).Moved(down: 12), Reels.Panel),
        ];
    }
}
