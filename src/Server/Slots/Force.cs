namespace Parlune.Server.Slots;

/// <summary>
/// One step of an outcome that is forced while developing. It waits for the first request of the right kind, which is
/// then played again and again until its result fits.
/// </summary>
/// <param name="Hint">For results too rare to wait for: tells the rules, in their own words, what to lay on the reels.</param>
/// <param name="Amount">A number that goes with the hint.</param>
public sealed record Force(SpinKind When, Func<Turn, bool> Fits, string Hint = "", int Amount = 0)
{
    public const SpinKind MainReels = SpinKind.Paid | SpinKind.Free;

    /// <summary>The hint of the big wins; its amount is the win level.</summary>
    public const string BigWin = "big win";

    /// <summary>Outcomes that every machine has.</summary>
    public static readonly IReadOnlyDictionary<string, Force[]> Wins = new Dictionary<string, Force[]>
    {
        ["loss"] = [new(MainReels, IsLoss)],
        ["small_win"] = [new(MainReels, turn => PlainWinLevel(turn) is 1 or 2)],
        ["big_win"] = WinOfLevel(5),
        ["mega_win"] = WinOfLevel(6),
        ["epic_win"] = WinOfLevel(7),
        ["ultra_win"] = WinOfLevel(8),
    };

    public static readonly Force FreeSpins = new(SpinKind.Paid, turn => turn.Panel.FreeSpinInfo is not null);
    public static readonly Force Retrigger = new(SpinKind.Free, turn => turn.Panel.FreeSpinInfo!.NewCount > 0);
    public static readonly Force LostFreeSpin = new(SpinKind.Free, IsLoss);

    /// <summary>Where a machine has several bonus games: waits for a request of the one with this type.</summary>
    public int? BonusType { get; init; }

    /// <summary>A spin that triggers the bonus game of this type.</summary>
    public static Force Bonus(int type, string hint = "", int amount = 0) =>
        new(MainReels, turn => turn.State.Bonus?.Type == type, hint, amount);

    /// <summary>A request that wins the jackpot of this level.</summary>
    public static Force Jackpot(SpinKind when, int level, string hint = "", int amount = 0) =>
        new(when, turn => !turn.StartsFeature && turn.Gains.Any(gain => gain.JackpotLevel == level), hint, amount);

    /// <summary>A spin whose only scatters stand on these two reels, so that the next one is awaited in vain.</summary>
    public static Force Anticipation(SpinKind when, int firstReel, int secondReel) => new(when, turn => !turn.StartsFeature
        && turn.Grid.CellsOf(Symbol.Scatter) is [var first, var second] && (first.Col, second.Col) == (firstReel, secondReel));

    /// <summary>This step for so many requests in a row.</summary>
    public IEnumerable<Force> Times(int count) => Enumerable.Repeat(this, count);

    public bool IsDue(SpinKind kind, MachineState state) => (When & kind) != 0 && (BonusType is null || BonusType == state.Bonus?.Type);

    static bool IsLoss(Turn turn) => !turn.StartsFeature && turn.Gains.Length == 0;

    static Force[] WinOfLevel(int level) => [new(MainReels, turn => PlainWinLevel(turn) == level, BigWin, level)];

    static int? PlainWinLevel(Turn turn) =>
        turn.StartsFeature || turn.Gains.Any(gain => gain.JackpotLevel is not null) ? null : turn.Panel.TotalWinInfo?.WinLevel;
}
