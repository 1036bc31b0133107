/*
 * Groups the machine's settings into one record whose own members are all required and init-only:
 * construction has to set each of them, and none can be assigned again, though array elements stay
 * writable.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.ThreeRoofs;

/// <summary>What the machine pays and how often; Odds_112004.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required StackOdds Stacks { get; init; }
    public required WarningOdds Warning { get; init; }
    public required int[] SpinsWon { get; init; }
    public required int[] SpinsAdded { get; init; }
    public required Weighted<double>[][] HousePrizes { get; init; }
    public required Weighted<double>[] BrickCoins { get; init; }

    public sealed record StackOdds(int[] Symbols, double SameChance);

    public sealed record WarningOdds(double Chance, int LeastWin);
}
