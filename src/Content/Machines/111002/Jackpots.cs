/*
 * Lays out the four jackpot plates and the board of unlocking bets, and builds the bursts for a
 * plate that unlocks. A jackpot is known by its level, from 0 for the mini to 3 for the grand, and
 * the level picks its picture, place and bet. Shades with padlocks and effect areas are built
 * hidden, and for levels 1 to 3 only, because the mini is open at every bet.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Plumepaw;

/// <summary>The four jackpots over the reels, and the board that tells which of them a bet unlocks.</summary>
static class Jackpots
{
    const float Pitch = 226;
    const float TipPitch = 62;
    const float PadlockWidth = 44;

    static readonly string[] Names = ["mini", "minor", "major", "grand"];
    static readonly Box Mini = Box.Around(Box.Landscape.MiddleX + 1.5f * Pitch, 100, 220, 72);

    /// <summary>Over the cat, since the widgets take the other side.</summary>
    static readonly Box Board = new(8, 76, 224, 266);
    /// <summary>
    /// Heading and MinorTip are computed from Board, and static fields are set in the order they
    /// are written, so Board has to come first.
    /// </summary>
    static readonly Box Heading = Box.Around(Board.MiddleX, Board.Y + 40, 160, 32);
    static readonly Box MinorTip = Box.Around(Board.MiddleX, Board.Bottom - 52, 176, 56);

    static IEnumerable<int> Levels => Enumerable.Range(0, Names.Length);
    static IEnumerable<int> Lockable => Levels.Skip(1);

    /// <summary>
    /// Each is built for one plate but fits the others of its row or board, since those differ only
    /// in position.
    /// </summary>
    public static IEnumerable<Node> Templates =>
        [Unlocking("Slot_111002_JackpotUnlockParticle", Mini), Unlocking("Slot_111002_BetVsTitleUnlockParticle", MinorTip)];

    public static Node Title() => Staged("jackpotTitle", Orders.Sign,
    [
        .. Levels.Select(level => Image($"Plate{level}", PlateOf(level)).Place(PlaceOf(level))),
        .. Levels.Select(Sum),
        .. Lockable.Select(level => Locked($"mask_{level}", level, PlaceOf(level))),
        .. Lockable.Select(level => Area($"effect_{level}").Place(PlaceOf(level)).Hidden()),
    ]);

    /// <summary>
    /// The node names count differently: plates, bets and effects use the level itself, while the
    /// cats start from 0, so the minor has Plate1 but cat0.
    /// </summary>
    public static Node BetTips() => Staged("betVsTitle", Orders.Sign,
    [
        Image("Board", Sprites.Board).BordersScaled(.5f).Place(Board),
        Text("Heading", "UNLOCK AT BET", Styles.White(22)).Place(Heading),
        .. Lockable.Select(level => Image($"Plate{level}", PlateOf(level)).Place(TipOf(level))),
        .. Lockable.Select(level => Text($"Bet{level}", PayTable.UnlockBet(level), Styles.Gold(22)).Place(TipOf(level).Moved(down: 7))),
        .. Lockable.Select(level => Locked($"cat{level - 1}", level, TipOf(level))),
        .. Lockable.Select(level => Area($"effect_{level}").Place(TipOf(level)).Hidden()),
    ]).Hidden();

    public static string ArmsOf(int level) => $"{Sprites.Panel}arms-{Names[level]}";

    static string PlateOf(int level) => $"{Sprites.Panel}jackpot-{Names[level]}";

    /// <summary>
    /// Levels run from right to left: the mini is 339 right of the middle, the minor 113, the major
    /// 113 left of it and the grand 339.
    /// </summary>
    static Box PlaceOf(int level) => Mini.Moved(right: -level * Pitch);

    /// <summary>
    /// The minor is lowest. Level 2 moves down by -62 and level 3 by -124, which is upwards.
    /// </summary>
    static Box TipOf(int level) => MinorTip.Moved(down: (1 - level) * TipPitch);

    static Node Sum(int level) =>
        Text($"jackpotLevel{level + 1}", "", Styles.Gold(26)).Place(PlaceOf(level).Resized(168, 34).Moved(down: 9));

    /// <summary>
    /// Puts the lock's left edge on that of the plate: for a width of 220 the lock's middle goes to
    /// -88, and half its 44 reaches to -110.
    /// </summary>
    static Node Padlock(Box plate) => Image("Lock", Sprites.Panel + "lock", PadlockWidth).At((PadlockWidth - plate.Width) / 2, 0);

    /// <summary>
    /// The shade is the plate's own picture, tinted, so it keeps the plate's outline.
    /// </summary>
    static Node Locked(string name, int level, Box plate) => Area(name,
        Image("Shade", PlateOf(level), plate.Width, plate.Height).Tinted("#80100828"),
        Padlock(plate))
        .Place(plate)
        .Hidden();

    static Node Unlocking(string name, Box plate) => Area(name,
        Image("Light", "glow", plate.Width * 1.3f, plate.Height * 2).Hidden(),
        Padlock(plate).Hidden(),
        Effects.Burst("Burst", radius: plate.Width / 2).Tinted(Effects.Gold))
        .DrawnAt(0, Layers.LocalFx)
        .Plays(Once("BGLight", Flare("Light", time: .6f), Flare("Lock", to: 2.2f, time: .6f), Show("Burst", until: Effects.BurstTime)));
}
