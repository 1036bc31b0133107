/*
 * Answers questions about levels, bets and VIP levels from the tables of Progress.json, which are
 * loaded when the object is made. Level finds the two rows around a level and interpolates between
 * them, and NextBetLevel builds on it to look for a row with more open bets. The lookups rely on
 * the rows standing in ascending order of level.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Players;

/// <summary>Levels, bets and VIP levels from Progress.json.</summary>
sealed class Progress
{
    readonly ProgressTable table = JsonTable.Load<ProgressTable>("Progress.json");

    public long[] BaseBets => table.BaseBets;
    public int BetChoiceLevel => table.BetChoiceLevel;
    public VipLevel[] VipLevels => table.VipLevels;

    public Player NewPlayer(long now) => new() { Chips = table.StartChips, Created = now, LastLogin = now };

    /// <summary>What a level asks for and gives, interpolated between the rows of the table.</summary>
    public LevelRow Level(long level)
    {
        // The first row must not lie above the asked level, or next - 1 would fall outside the
        // array.
        int next = Array.FindIndex(table.Levels, row => row.Level > level);
        if (next < 0)
            return table.Levels[^1];
        var (last, coming) = (table.Levels[next - 1], table.Levels[next]);
        // Between rows for levels 10 and 20, level 15 gives 0.5, so stakes of 10,000 and 25,000
        // become 17,500, rounded to 18,000.
        double way = (double)(level - last.Level) / (coming.Level - last.Level);
        // Level, VipPoints and OpenBets stay those of the lower row, so bets open at a row and not
        // between two.
        return last with
        {
            Stake = Between(last.Stake, coming.Stake, way),
            Chips = Between(last.Chips, coming.Chips, way),
        };
    }

    /// <summary>The level that opens the next bet; 0 when all are open.</summary>
    public long NextBetLevel(long level)
    {
        int open = Level(level).OpenBets;
        return table.Levels.FirstOrDefault(row => row.OpenBets > open)?.Level ?? 0;
    }

    /// <summary>
    /// VIP levels count from 1; one beyond the table gets the last entry.
    /// </summary>
    public VipLevel Vip(int level) => table.VipLevels[Math.Min(level, table.VipLevels.Length) - 1];

    public bool IsHighestVip(int level) => level >= table.VipLevels.Length;

    // To full thousands, as the sums are shown to the player.
    static long Between(long from, long to, double way) => (long)Math.Round((from + (to - from) * way) / 1000) * 1000;
}

sealed record ProgressTable
{
    public long StartChips { get; init; }
    public required long[] BaseBets { get; init; }
    public int BetChoiceLevel { get; init; }
    public required LevelRow[] Levels { get; init; }
    public required VipLevel[] VipLevels { get; init; }
}

sealed record LevelRow(long Level, long Stake, long Chips, int VipPoints, int OpenBets);

sealed record VipLevel
{
    public required string VipName { get; init; }
    public long LevelVipPoints { get; init; }
    public double CoinPackagesMultiple { get; init; }
    public double LevelUpCoinsMultiple { get; init; }
    public double DailyWheelMultiple { get; init; }
    public double WonderSlotsMultiple { get; init; }
    public double LuxurySlotsMultiple { get; init; }
    public double StatusPointsMultiple { get; init; }
    public double StoreBonusMultiple { get; init; }
    public double PiggyBankMultiple { get; init; }
    public double RewardKeyMultiple { get; init; }
    public long VipGiftChips { get; init; }
}
