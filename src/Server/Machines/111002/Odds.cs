using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Plumepaw;

/// <summary>What the machine pays and how often; Odds_111002.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required DuelOdds Duel { get; init; }
    public required BattleOdds Battle { get; init; }

    public sealed record DuelOdds(int[] Ring, double[] JackpotChances, double JackpotAndFight, Weighted<int>[][] Prizes);

    public sealed record BattleOdds(int[][] Queues, int Ambush, decimal[][] Ladders);
}
