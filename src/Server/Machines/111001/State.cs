using System.Text.Json.Nodes;
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.SevensAglow;

/// <summary>What the machine saves for a player.</summary>
sealed record State : MachineState
{
    /// <summary>Free-spin series won since the last super one; the tenth is super.</summary>
    public int Marks { get; init; }

    /// <summary>
    /// The spins that lit those marks, and the sum of their bets. Super free spins are played at the average, so each
    /// mark is worth a tenth of its own bet, and no way of changing the bet pays better than another.
    /// </summary>
    public long Spins { get; init; }
    public long Staked { get; init; }

    /// <summary>Super-bonus spins still to play of each kind of star.</summary>
    public int[]? StarSpins { get; init; }

    /// <summary>Version 0 had its own name for the bonus and counted every paid spin. Their average now stands for the lit marks.</summary>
    public static void FromVersion0(JsonObject saved)
    {
        if (saved.Remove("SuperBonus", out var bonus))
            saved["Bonus"] = bonus;
        if ((long?)saved["Spins"] is > 0 and long spins)
        {
            long marks = (long)saved["Marks"]!;
            saved["Staked"] = (long)saved["Staked"]! / spins * marks;
            saved["Spins"] = marks;
        }
    }
}
