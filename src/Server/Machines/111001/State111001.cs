using System.Text.Json.Serialization;
using Parlune.Server.Slots;

namespace Parlune.Server.Machines;

/// <summary>What the machine remembers of a player.</summary>
public sealed record State111001
{
    /// <summary>Free-spin series won since the last super one; the tenth is super.</summary>
    public int Marks { get; init; }

    /// <summary>Paid spins in that time, and what they cost: super free spins are played at their average.</summary>
    public long Spins { get; init; }
    public long Staked { get; init; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public FeatureRun? FreeSpins { get; init; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public FeatureRun? SuperBonus { get; init; }

    /// <summary>Super-bonus spins still to play of each kind of star.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int[]? StarSpins { get; init; }

    /// <summary>The jackpot ticker when the super bonus was won. It stands still until the bonus is over.</summary>
    public double JackpotValue { get; init; }
}
