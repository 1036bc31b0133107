using Parlune.Server.Slots;

namespace Parlune.Server.Machines.SevensAglow;

/// <summary>What the machine pays and how often; Odds_111001.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required StackOdds Stacks { get; init; }
    public required FreeSpinOdds FreeSpins { get; init; }
    public required RapidHitOdds RapidHit { get; init; }
    public required SuperBonusOdds SuperBonus { get; init; }

    /// <summary>Rapid hits and stars alternate in the list of jackpot levels; one bet unlocks one of each.</summary>
    public static int RapidHitLevel(int rank) => 2 * rank;
    public static int StarLevel(int kind) => 2 * kind + 1;
    public long JackpotBet(int level) => UnlockTotalBets[level / 2];

    public sealed record StackOdds(int[] Base, int[] Free, int[] Super);

    public sealed record FreeSpinOdds(int[] Won, int[] Added);

    public sealed record RapidHitOdds(int[] Idle, double[] Returns);

    public sealed record SuperBonusOdds
    {
        public double Chance { get; init; }
        public double ChanceInFreeSpins { get; init; }
        public required int[] Stars { get; init; }
        public required int[] Kinds { get; init; }
        public double JackpotReturn { get; init; }
        public int LastSpinDraws { get; init; }
        public required int[] Symbols { get; init; }
        public required double[] Prizes { get; init; }
    }
}
