/*
 * Holds the numbers behind the free spins, the map and the pick game, with one nested record for
 * each.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.ElevenChimes;

/// <summary>What the machine pays and how often; Odds_111007.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required FreeSpinOdds FreeSpins { get; init; }
    public required MapOdds Map { get; init; }
    public required PickOdds Picks { get; init; }

    public sealed record FreeSpinOdds(int Clocks, int Won, int ClocksForMore, int Added);
    public sealed record MapOdds(int Slippers, Weighted<double>[] Coins, double LastMeterWeight);
    /// <summary>
    /// Each entry of Rows lists the gifts of one pick, before shuffling; an index drawn from Wheel
    /// is a jackpot level.
    /// </summary>
    public sealed record PickOdds(ItemType[][] Rows, Weighted<double>[] Chips, Weighted<int>[] Multipliers, int[] Wheel);
}
