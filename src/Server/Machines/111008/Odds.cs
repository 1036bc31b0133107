/*
 * Holds the numbers behind the free spins, the locked wilds, the respins and the mini slots.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Boltbelly;

/// <summary>What the machine pays and how often; Odds_111008.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required int[] FreeSpins { get; init; }
    public required Weighted<int>[] LockedWilds { get; init; }
    public required RobotOdds Robots { get; init; }
    public required MiniSlotOdds MiniSlots { get; init; }

    public sealed record RobotOdds(int Trigger, int Respins, double Landing, int[] Kinds);

    /// <summary>
    /// Reels has one array of weights for each reel; Pays is keyed by symbol id, with MixedPay for
    /// everything else.
    /// </summary>
    public sealed record MiniSlotOdds(int[][] Reels, Dictionary<int, int> Pays, int MixedPay, int[] Multipliers);
}
