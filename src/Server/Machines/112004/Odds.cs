using Parlune.Server.Slots;

namespace Parlune.Server.Machines.ThreeRoofs;

/// <summary>What the machine pays and how often; Odds_112004.json explains them.</summary>
sealed record Odds
{
    public required Jackpot Jackpot { get; init; }
    public required long[] UnlockTotalBets { get; init; }
    public required Dictionary<int, int[]> Pays { get; init; }
    public required StackOdds Stacks { get; init; }
    public required WarningOdds Warning { get; init; }
    public required int[] SpinsWon { get; init; }
    public required int[] SpinsAdded { get; init; }
    public required Weighted<double>[][] HousePrizes { get; init; }
    public required Weighted<double>[] BrickCoins { get; init; }

    public static double JackpotPrize(int level) => -1 - level;
    public static int? JackpotLevel(double prize) => prize < 0 ? -1 - (int)prize : null;

    public sealed record StackOdds(int[] Symbols, double SameChance);

    public sealed record WarningOdds(double Chance, int LeastWin);
}
