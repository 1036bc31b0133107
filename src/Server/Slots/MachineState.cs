namespace Parlune.Server.Slots;

/// <summary>What every machine saves for a player. A machine's own state derives from it and adds meters, picks and the like.</summary>
public abstract record MachineState
{
    public FeatureRun? FreeSpins { get; init; }

    /// <summary>A game inside the round: respins, picks, a wheel, or a waiting choice. It is played before any free spins.</summary>
    public FeatureRun? Bonus { get; init; }

    /// <summary>The jackpot ticker when the bonus was won. It stands still until the bonus is over.</summary>
    public double JackpotValue { get; init; }
}
